#pragma once

#include <QProcess>
#include <QTemporaryDir>

// A spreadsheet program without windows and with a profile of its own, for the workbooks of one test. It ends
// with the test, however that ends.
class TestOffice
{
public:
    TestOffice();
    ~TestOffice();

    // A copy of a sample workbook, free to be written.
    QString sample(const QString &name) const;

    // "STOP" freezes the program until "CONT".
    void signal(const QByteArray &name);

private:
    QTemporaryDir m_folder;
    QProcess m_guard;
};
