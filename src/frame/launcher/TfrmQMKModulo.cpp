/*
 * Decides whether this module may open, by asking the main module's window about the user.
 * MODULO_LIBERADO() either fills m_login itself for a developer or sends a request with a token
 * through askMainModule(). The answer must reach WMCopyData() while copyData() is still running,
 * and counts only if it brings the same token back. Opening needs both authorised and permitted.
 */
#include "frame/launcher/TfrmQMKModulo.h"

#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/BaseDados.h"
#include "frame/data/command_line.h"
#include "frame/launcher/launcher_records.h"
#include "platform/base/messages.h"
#include "platform/files/ini_file.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QLabel>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

void refuse(const QString &reason)
{
    messages().ask({.text = reason, .icon = Icon::Warning});
}

void refuseStranger()
{
    refuse(u"Este Módulo só poderá ser aberto pelo Módulo Principal!!!\rOperação Cancelada!!!"_s);
}

} // namespace

TfrmQMKModulo::TfrmQMKModulo(Tdm &dm, SuiteWindows &windows, QWidget *parent)
    : TForm(parent)
    , m_dm(dm)
    , m_windows(windows)
    , CripAutentica(settings::launcherKey())
{
    setObjectName(u"frmQMKModulo"_s);
    CripAutentica.setText(settings::launcherWord());
    auto *label = new QLabel(u"Verificando Usuário"_s);
    QFont font(u"Tahoma"_s);
    font.setPixelSize(24);
    font.setBold(true);
    label->setFont(font);
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(label);
}

bool TfrmQMKModulo::MODULO_LIBERADO()
{
    // permitted stays false unless an answer or the developer's entry sets it, so silence from the
    // main module ends in a refusal.
    m_login.answered = m_login.permitted = false;
    try {
        if (isDeveloper())
            enterAsDeveloper();
        else
            askMainModule();
    } catch (const std::exception &) {
        // A failure on the way counts as a refusal and goes no further than this method.
        refuseStranger();
        return false;
    }
    if (m_login.authorised && !m_login.answered)
        refuse(u"Efetue a atualização do Módulo Principal para a Versão 8.21.14.418 ou superior!!!"_s);
    else if (!m_login.authorised || !m_login.permitted)
        refuse(u"Usuário não tem permissão para abrir o Módulo!!!"_s);
    return m_login.authorised && m_login.permitted;
}

void TfrmQMKModulo::enterAsDeveloper()
{
    const QString name = settings::administratorName();
    // Fills in what an answer would have brought, so MODULO_LIBERADO() passes without a message.
    m_login = {.user = name,
               .texts = {QString(), name, QString(), u"1"_s, QString()},
               .DB = developersDatabase(),
               .answered = true,
               .authorised = true,
               .permitted = true,
               .loggedIn = true};
}

// Takes the configured database only if TABDB lists it, else the first in order: with 01 and 02
// listed and 07 wanted, the result is 01. An error gives an empty name and does not keep the
// developer out.
QString TfrmQMKModulo::developersDatabase()
{
    try {
        const QString wanted = installationIni().read(u"VELT"_s, u"DebugDB"_s);
        Connection &connection = m_dm.Conexao();
        const QVariant found = wanted.isEmpty() ? QVariant()
                                                : connection.value(u"SELECT DB FROM TABDB WHERE DB = :DB"_s,
                                                                   {{u"DB"_s, wanted}});
        if (!found.isNull())
            return found.toString();
        return connection.value(u"SELECT FIRST 1 DB FROM TABDB ORDER BY DB"_s).toString();
    } catch (const std::exception &) {
        return {};
    }
}

void TfrmQMKModulo::askMainModule()
{
    const QString &word = CripAutentica.Text();
    const bool canAsk = !CripAutentica.Key().isEmpty() && !word.isEmpty();
    // Zero covers both cases in which nothing can be asked: no key or word is configured, or the
    // main module's window was not found.
    const quintptr mainModule = canAsk ? m_windows.find(u"TFrmPrincipalVELT8"_s) : 0;
    if (mainModule == 0) {
        m_login.authorised = false;
        m_login.answered = true;
        refuseStranger();
        return;
    }
    // winId() makes the native window if there is none yet; the main module needs its handle to
    // reply, even though the form may not be showing.
    const quintptr own = winId();
    const QString handle = QString::number(own);
    const QString program = QFileInfo(QCoreApplication::applicationFilePath()).fileName().toUpper();
    // The word ABC and the handle 1234 give the token ABC1234. It is set before copyData() because
    // WMCopyData() compares against it during that call.
    m_token = word + handle;
    m_windows.copyData(
        mainModule, own,
        launcher::request(CripAutentica, {handle, m_token, settings::launcherModule(program)}));
    m_token.clear(); // an answer that comes later was not asked for
}

void TfrmQMKModulo::WMCopyData(const QByteArray &record)
{
    // Even a record that cannot be read counts as an answer, so MODULO_LIBERADO() does not ask for
    // an update as well.
    m_login.answered = true;
    if (isDeveloper())
        return;
    const auto answer = launcher::readAnswer(CripAutentica, record);
    // An empty token means that no request is under way, so a record that arrives unasked is
    // refused.
    m_login.authorised = answer && !m_token.isEmpty() && answer->token == m_token;
    if (!m_login.authorised) {
        refuseStranger();
    } else if (answer->loggedIn == "F"_L1) {
        m_login.authorised = false;
        refuse(u"Entre com o Usuário e Senha no Módulo Principal!!!\rOperação Cancelada!!!"_s);
    }
    // A readable record is copied even when it was refused above. authorised is false then, which
    // is enough for MODULO_LIBERADO() to return false whatever permitted says.
    if (!answer)
        return;
    m_login.user = answer->user;
    m_login.texts = answer->texts;
    m_login.DB = answer->DB;
    m_login.permitted = answer->permission == "T"_L1;
    m_login.loggedIn = answer->loggedIn == "T"_L1;
}
