#pragma once

#include "frame/cipher/ECripto.h"
#include "frame/dialogs/TForm.h"
#include "frame/launcher/suite_windows.h"

#include <array>

class Tdm;

// What the suite's main module says about its user.
struct Login
{
    QString user;
    std::array<QString, 5> texts;
    QString DB;
    bool answered = false;
    bool authorised = false;
    bool permitted = false; // may open this module
    bool loggedIn = false;
};

// Asks the suite's main module whether its user may open this program. Both know each other by a word that
// travels enciphered; without the launcher's settings nobody is let in.
//
// This program opens without asking. It is here for those of the suite that ask.
class TfrmQMKModulo final : public TForm
{
    Q_OBJECT
public:
    TfrmQMKModulo(Tdm &dm, SuiteWindows &windows, QWidget *parent = nullptr);

    bool MODULO_LIBERADO();
    void WMCopyData(const QByteArray &record); // the main module's answer

    const Login &login() const { return m_login; }

private:
    void enterAsDeveloper();
    QString developersDatabase();
    void askMainModule();

    Tdm &m_dm;
    SuiteWindows &m_windows;
    TEvCriptografa CripAutentica;
    QString m_token; // sent with the request; only the main module can return it. Empty: nothing was asked
    Login m_login;
};
