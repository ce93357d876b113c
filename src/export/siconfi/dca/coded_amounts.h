#pragma once

#include <QHash>
#include <QString>

#include <array>
#include <vector>

// Amounts under the Treasury's codes. A row of a sheet takes all that stand under its code or one below it.
class CodedAmounts
{
public:
    static constexpr int columns = 5;
    using Amounts = std::array<double, columns>;

    void add(const QString &code, const Amounts &amounts);

    Amounts within(const QString &code) const;
    const Amounts &total() const { return m_total; }
    // The codes with an amount for which `rows` has neither the code nor one above it.
    QStringList outside(const QSet<QString> &rows) const; // rows are written without zero groups

private:
    Amounts m_total{};
    QHash<QString, Amounts> m_own;
    QHash<QString, Amounts> m_within; // with all that is below the code
};
