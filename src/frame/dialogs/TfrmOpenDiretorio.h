#pragma once

#include "frame/dialogs/TForm.h"

class QFileSystemModel;
class QLabel;
class QTreeView;

// Picks a folder, and can make and remove one on the way.
class TfrmOpenDiretorio final : public TForm
{
    Q_OBJECT
public:
    explicit TfrmOpenDiretorio(QWidget *parent = nullptr);

    QString DiretorioSelecionado; // with a separator at its end; empty when nothing was chosen

    void showFolder(const QString &path);

private:
    void choose();
    void leave();
    void makeFolder();
    void removeFolder();

    QFileSystemModel *m_folders;
    QTreeView *RzShellTree1;
    QLabel *m_path; // shown in RzStatusBar1
};
