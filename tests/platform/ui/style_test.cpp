/*
 * Checks TEvXPStyle by what it paints and by the palette it produces. One test uses it as the
 * application's style, changes a named colour and samples pixels of grabbed edits; the other
 * polishes palettes of a light and a dark desktop and measures the contrast of text against its
 * background.
 */
#include "platform/ui/TEvXPStyle.h"

#include <QApplication>
#include <QLineEdit>
#include <QTest>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

class StyleTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase();
    void aChangedColourShowsInEveryEditButTheSkipped();
    void textCanBeReadOnEveryBackground_data();
    void textCanBeReadOnEveryBackground();
};

void StyleTest::initTestCase()
{
    auto *style = new TEvXPStyle;
    style->SkipTag = 99;
    QApplication::setStyle(style);
}

void StyleTest::aChangedColourShowsInEveryEditButTheSkipped()
{
    QWidget window;
    auto *layout = new QVBoxLayout(&window);
    auto *styled = new QLineEdit;
    auto *panel = new QWidget;
    // The tag sits on the panel and not on the edit, so the style must also leave alone what lies
    // inside a skipped parent.
    panel->setProperty("Tag", 99);
    auto *skipped = new QLineEdit;
    (new QVBoxLayout(panel))->addWidget(skipped);
    layout->addWidget(styled);
    layout->addWidget(panel);

    // Samples the middle of the top pixel row, where the border runs.
    const auto borderOf = [](QWidget *edit) {
        return edit->grab().toImage().pixelColor(edit->width() / 2, 0);
    };
    // An unknown name must not hinder the change that follows.
    TEvXPStyle::ChangeColor(u"clUnknown"_s, Qt::red);
    TEvXPStyle::ChangeColor(u"clEditBorder"_s, Qt::red);
    QCOMPARE(borderOf(styled), QColor(Qt::red));
    QVERIFY(borderOf(skipped) != QColor(Qt::red));
}

// Relative luminance as in WCAG, from 0 for black to 1 for white; the sRGB parts are made linear
// before they are weighted.
static double luminance(const QColor &colour)
{
    const auto part = [](double value) {
        return value <= 0.03928 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * part(colour.redF()) + 0.7152 * part(colour.greenF()) + 0.0722 * part(colour.blueF());
}

void StyleTest::textCanBeReadOnEveryBackground_data()
{
    QTest::addColumn<QPalette>("palette");
    QTest::newRow("light desktop") << QPalette(Qt::lightGray, Qt::white);
    QTest::newRow("dark desktop") << QPalette(Qt::darkGray, Qt::black);
}

void StyleTest::textCanBeReadOnEveryBackground()
{
    QFETCH(QPalette, palette);
    TEvXPStyle().polish(palette);
    using Role = QPalette::ColorRole;
    for (const auto &[text, background] : std::initializer_list<std::pair<Role, Role>>{
             {QPalette::WindowText, QPalette::Window},
             {QPalette::Text, QPalette::Base},
             {QPalette::Text, QPalette::AlternateBase},
             {QPalette::PlaceholderText, QPalette::Base},
             {QPalette::ButtonText, QPalette::Button},
             {QPalette::HighlightedText, QPalette::Highlight},
             {QPalette::Link, QPalette::Window},
             {QPalette::ToolTipText, QPalette::ToolTipBase},
         }) {
        double light = luminance(palette.color(text));
        double dark = luminance(palette.color(background));
        // The lighter of the two goes on top, so the ratio is at least 1 on either desktop: black
        // and white give 1.05 / 0.05 = 21.
        if (light < dark)
            std::swap(light, dark);
        QVERIFY2((light + 0.05) / (dark + 0.05) >= 4.5, qPrintable(u"role %1"_s.arg(text)));
    }
}

QTEST_MAIN(StyleTest)
#include "style_test.moc"
