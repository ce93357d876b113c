/*
 * Declares a form that works in two states: choosing what to type, and typing it. The combo boxes
 * hold the choice, setTyping() switches between the states, and the dataset and grid come from
 * TypingForm.
 */
#pragma once

#include "entry/typed/typed_annexes.h"
#include "entry/typed/typing_form.h"

class CalculatedFieldsHelp;
class QComboBox;
class QFrame;
class QLabel;
class QPushButton;
class QToolButton;
class Tdm;

// Types the figures of the previous exercise that no database can give.
class TFrmDigita final : public TypingForm
{
    Q_OBJECT
public:
    explicit TFrmDigita(Tdm &dm, QWidget *parent = nullptr);

private:
    void build();
    QFrame *buildWorkPanel();
    void fillChoices();
    void listen();

    void cmbAnexosChange();
    void cmbAnoChange();
    void showLines();
    void btnokClick();
    void btncancelClick();
    void bntArquivosClick();
    void setTyping(bool typing);

    TypedAnnex annex() const;
    // Matters only for the primary result, the one annex with two tables.
    bool isExpense() const;
    QString entity() const;
    bool lacksEntity(); // tells the user

    Tdm &m_dm;
    QComboBox *cmbAnexos;
    QComboBox *cmbEntidade;
    // Offers a single year; choosing it opens the lines.
    QComboBox *cmbAno;
    QComboBox *cmbTipo;
    QLabel *m_entityLabel;
    QLabel *m_quadroLabel;
    QLabel *m_besideLastYear;
    CalculatedFieldsHelp *m_help;
    QFrame *m_workPanel;
    QPushButton *btnok;
    QPushButton *btncancel;
    QToolButton *bntArquivos;
    QToolButton *SpeedButton1;
};
