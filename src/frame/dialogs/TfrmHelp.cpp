/*
 * Shows a small window with a link to the help workbook, or a notice when no address is set.
 * AbreAjuda() takes the address from the settings and runs the window modally over the active one.
 * Following the link hands the address to the desktop to open.
 */
#include "frame/dialogs/TfrmHelp.h"

#include "frame/config/settings.h"
#include "platform/ui/form_parts.h"

#include <QApplication>
#include <QDesktopServices>
#include <QHBoxLayout>
#include <QLabel>
#include <QStyle>
#include <QUrl>

using namespace Qt::StringLiterals;

TfrmHelp::TfrmHelp(const QString &address, QWidget *parent)
    : Form(u"Download do Arquivo de Ajuda"_s, parent)
{
    setObjectName(u"frmHelp"_s);
    auto *texts = new QVBoxLayout;
    if (address.isEmpty()) {
        texts->addWidget(heading(u"O endereço do Arquivo de Ajuda não está configurado."_s));
    } else {
        // A bare quotation mark in the address would end the attribute early, so it is escaped.
        // The label gives the plain address back in linkActivated.
        auto *link = heading(
            u"<a href=\"%1\">Arquivo de Ajuda no Formato XLS (Excel)</a>"_s.arg(address.toHtmlEscaped()));
        link->setObjectName(u"link"_s);
        link->setTextInteractionFlags(Qt::LinksAccessibleByMouse | Qt::LinksAccessibleByKeyboard);
        connect(link, &QLabel::linkActivated, this,
                [](const QString &target) { QDesktopServices::openUrl(QUrl(target)); });
        texts->addWidget(heading(u"Clique no Link abaixo e Faça Download o Arquivo de Ajuda!"_s));
        texts->addWidget(link);
    }

    auto *picture = new QLabel;
    picture->setPixmap(style()->standardIcon(QStyle::SP_MessageBoxQuestion).pixmap(64));

    auto *layout = new QHBoxLayout(this);
    layout->setContentsMargins(20, 20, 20, 20);
    layout->setSpacing(24);
    layout->addLayout(texts, 1);
    layout->addWidget(picture);
}

// Does nothing while the help window is the active one, so that F1 does not stack a second on top.
void AbreAjuda(const QString & /*topic*/)
{
    // F1 works in this window too.
    if (!qobject_cast<TfrmHelp *>(QApplication::activeWindow()))
        TfrmHelp(settings::helpAddress(), QApplication::activeWindow()).exec();
}
