#pragma once

#include <QString>

// The pocket calculator behind the calculator forms: each key changes what the display shows.
class Calculation
{
public:
    enum class Operator { None, Add, Subtract, Multiply, Divide };

    explicit Calculation(double value = 0);

    const QString &display() const { return m_display; }
    bool hasFailed() const;

    // A digit, the decimal separator or Backspace.
    void type(QChar character);
    void clearEntry();
    void clearAll();
    // These throw ConversionError, and change nothing, while the entry holds no digit.
    void press(Operator pressed);
    void result();
    void percent();
    void changeSign();

private:
    double entryValue() const;
    void applyPending();

    double m_total = 0;
    QString m_entry;
    Operator m_pending = Operator::None;
    bool m_typed = false; // since the last operator
    QString m_display;
};
