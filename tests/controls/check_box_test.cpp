/*
 * Drives a check box through key, mouse and setter calls and checks its clicks, its pictures and
 * its height. Each test builds its own box, so they share no state. Pictures are plain squares of
 * one colour, which lets a single pixel of a grabbed image tell which one was drawn.
 */
#include "controls/TEvCheckBox.h"

#include <QSignalSpy>
#include <QTest>

using namespace Qt::StringLiterals;

class CheckBoxTest : public QObject
{
    Q_OBJECT

private slots:
    void onlyTheUserClicks();
    void showsThePictureOfItsState();
    void growsWithItsPictures();
};

namespace {

QPixmap picture(const QColor &colour, int size = 24)
{
    QPixmap result(size, size);
    result.fill(colour);
    return result;
}

} // namespace

void CheckBoxTest::onlyTheUserClicks()
{
    TEvCheckBox box(u"&Retorno ao Limite (DTP)"_s);
    QSignalSpy clicks(&box, &TEvCheckBox::OnClick);
    box.setChecked(true);
    QCOMPARE(clicks.count(), 0);
    QTest::keyClick(&box, Qt::Key_Space);
    QTest::mouseClick(&box, Qt::LeftButton, {}, box.rect().bottomRight());
    QCOMPARE(clicks.count(), 2);
    QVERIFY(box.Checked());

    // A press inside that is let go outside leaves the state as it was.
    QTest::mousePress(&box, Qt::LeftButton);
    QTest::mouseRelease(&box, Qt::LeftButton, {}, QPoint(-5, -5));
    QVERIFY(box.Checked());
}

void CheckBoxTest::showsThePictureOfItsState()
{
    TEvCheckBox box;
    box.resize(60, 32);
    box.setGlyphs({picture(Qt::green), picture(Qt::red), picture(Qt::blue)});
    // A 24-pixel picture centred in a height of 32 begins at y = 4, so (12, 16) is its middle.
    const auto shown = [&box] { return box.grab().toImage().pixelColor(12, 16); };
    QCOMPARE(shown(), QColor(Qt::red));
    box.setChecked(true);
    QCOMPARE(shown(), QColor(Qt::green));
    box.setDown(true);
    QCOMPARE(shown(), QColor(Qt::blue));
    box.setShowTranslate(false);
    QCOMPARE(shown(), QColor(Qt::green));
    box.setCaptionAtLeft(true);
    QCOMPARE(box.grab().toImage().pixelColor(47, 16), QColor(Qt::green));
    // Three pictures have the indexes 0 to 2, so 3 picks none and green must vanish.
    box.setIndexChecked(3);
    QVERIFY(box.grab().toImage().pixelColor(47, 16) != QColor(Qt::green));
}

void CheckBoxTest::growsWithItsPictures()
{
    TEvCheckBox box;
    box.resize(60, 32);
    box.setGlyphs({picture(Qt::green)});
    QCOMPARE(box.height(), 32);
    box.setGlyphs({picture(Qt::green, 40)});
    QCOMPARE(box.height(), 40);
}

QTEST_MAIN(CheckBoxTest)
#include "check_box_test.moc"
