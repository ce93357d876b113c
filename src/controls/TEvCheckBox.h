#pragma once

#include <QCheckBox>
#include <QPixmap>

// A check box that can show pictures of its own in place of the desktop's box. It is one of the controls that
// the suite's programs share; no form of this one has it.
class TEvCheckBox : public QCheckBox
{
    Q_OBJECT
    Q_PROPERTY(bool Checked READ Checked WRITE setChecked)

public:
    explicit TEvCheckBox(QWidget *parent = nullptr);
    explicit TEvCheckBox(const QString &caption, QWidget *parent = nullptr);

    bool Checked() const { return isChecked(); }

    // Whether the caption stands at the left of the box.
    bool CaptionAtLeft() const { return m_captionAtLeft; }
    void setCaptionAtLeft(bool on);

    // The pictures for checked, unchecked and pressed, in this order unless the indexes say otherwise. A
    // state without a picture has the desktop's box.
    void setGlyphs(const QList<QPixmap> &glyphs);
    void setIndexChecked(int index);
    void setIndexUnchecked(int index);
    void setIndexTranslate(int index);
    // Whether the box changes while the mouse button or the space bar is down.
    void setShowTranslate(bool on);

    QSize sizeHint() const override;
    QSize minimumSizeHint() const override { return sizeHint(); }

signals:
    void OnClick(); // by the user; writing Checked does not fire it

protected:
    void initStyleOption(QStyleOptionButton *option) const override;
    bool hitButton(const QPoint &place) const override { return rect().contains(place); }
    void paintEvent(QPaintEvent *event) override;
    void changeEvent(QEvent *event) override;

private:
    QPixmap glyph() const;
    QSize boxSize() const;
    int validIndex(int index) const;
    void growToContents();

    QList<QPixmap> m_glyphs;
    int m_checked = -1;
    int m_unchecked = -1;
    int m_pressed = -1;
    bool m_showPressed = true;
    bool m_captionAtLeft = false;
};
