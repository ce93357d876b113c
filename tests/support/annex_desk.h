#pragma once

#include "frame/data/BaseDados.h"
#include "frame/printing/printing.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QApplication>
#include <QComboBox>
#include <QPushButton>
#include <QTest>
#include <QTimer>

// A desk in the sample town, at which annex forms are run: what they preview and say is kept.
struct AnnexDesk
{
    explicit AnnexDesk(const QString &state = QStringLiteral("GO"))
    {
        town.workingYear().execute(QStringLiteral("UPDATE CADCLI SET EST = :EST"),
                                   {{QStringLiteral("EST"), state}});
        town.workingYear().close();
    }

    // The one whose text begins so: "1", or "03" for a month.
    static void choosePeriod(const QWidget &form, const QString &code)
    {
        QComboBox *list = nullptr;
        for (const char *name : {"combomes", "comboM", "comboQ", "comboS"}) {
            auto *offered = form.findChild<QComboBox *>(QLatin1StringView(name));
            if (offered && !offered->isHidden())
                list = offered;
        }
        list->setCurrentIndex(list->findText(code, Qt::MatchStartsWith));
        emit list->activated(list->currentIndex());
    }

    static void click(const QWidget &form, const QString &button)
    {
        form.findChild<QAbstractButton *>(button)->click();
    }

    // The second of two choices.
    static void chooseOther(const QWidget &form, const QString &group)
    {
        form.findChild<QWidget *>(group)->findChildren<QAbstractButton *>().at(1)->click();
    }

    // Opens the form's parameters, types one amount after the other with Enter behind each, and confirms.
    static void typeParameters(QWidget &form, const QStringList &amounts)
    {
        QTimer::singleShot(0, &form, [&amounts] {
            QWidget *parameters = QApplication::activeModalWidget();
            QTRY_COMPARE(QApplication::activeWindow(), parameters);
            for (const QString &amount : amounts) {
                for (const QChar key : amount) // the first one opens the editor, which takes the others
                    QTest::keyClicks(QApplication::focusWidget(), key);
                QTest::keyClick(QApplication::focusWidget(), Qt::Key_Return);
            }
            click(*parameters, QStringLiteral("btnConfirmar"));
        });
        click(form, QStringLiteral("BitBtn1"));
    }

    void print(const QWidget &form, const QString &period)
    {
        choosePeriod(form, period);
        click(form, QStringLiteral("BtnImprimir"));
    }

    Table stored(const QString &name) { return dm.store.LOAD_XML_DB(name + QStringLiteral(".XML")).value(); }

    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    std::vector<Report> previews;
    PreviewReplaced preview{[this](const Report &report) { previews.push_back(report); }};
};

// The texts of the first row with that title, "SAÚDE|2.920.000,00|...".
inline QString rowOf(const Section &section, const QString &title)
{
    for (const Row &row : section.rows) {
        if (row.cells.front().text.trimmed() != title)
            continue;
        QStringList texts;
        for (const Cell &cell : row.cells)
            texts << cell.text.trimmed();
        return texts.join(u'|');
    }
    return {};
}

inline QString textsOf(const std::vector<Paragraph> &paragraphs)
{
    QStringList texts;
    for (const Paragraph &paragraph : paragraphs)
        texts << paragraph.text + paragraph.right;
    return texts.join(u'|');
}

// Runs a test as the user MARIA, who may publish on the transparency portal.
inline int runAsPublisher(QObject &test, int argc, char **argv)
{
    QByteArray program(argv[0]), launcher("velt"), user("MARIA");
    std::vector<char *> arguments{program.data(), launcher.data(), user.data()};
    int count = static_cast<int>(arguments.size());
    const QApplication application(count, arguments.data());
    return QTest::qExec(&test, argc, argv);
}
