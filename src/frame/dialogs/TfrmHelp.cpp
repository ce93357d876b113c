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
    // Without an address in the settings there is nothing to open.
    const QString name = u"Arquivo de Ajuda no Formato XLS (Excel)"_s;
    auto *link =
        heading(address.isEmpty() ? name : u"<a href=\"%1\">%2</a>"_s.arg(address.toHtmlEscaped(), name));
    link->setObjectName(u"link"_s);
    link->setEnabled(!address.isEmpty());
    link->setTextInteractionFlags(Qt::LinksAccessibleByMouse | Qt::LinksAccessibleByKeyboard);
    connect(link, &QLabel::linkActivated, this,
            [](const QString &target) { QDesktopServices::openUrl(QUrl(target)); });

    auto *picture = new QLabel;
    picture->setPixmap(style()->standardIcon(QStyle::SP_MessageBoxQuestion).pixmap(64));

    auto *texts = new QVBoxLayout;
    texts->addWidget(heading(u"Clique no Link abaixo e Faça Download o Arquivo de Ajuda!"_s));
    texts->addWidget(link);
    auto *layout = new QHBoxLayout(this);
    layout->setContentsMargins(20, 20, 20, 20);
    layout->setSpacing(24);
    layout->addLayout(texts, 1);
    layout->addWidget(picture);
}

void AbreAjuda(const QString & /*topic*/)
{
    TfrmHelp(settings::helpAddress(), QApplication::activeWindow()).exec();
}
