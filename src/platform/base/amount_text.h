#pragma once

#include <QString>

#include <optional>

// Amounts as people read and type them: "1.234,56".

// The format is that of the report and grid columns, as "#,0.00;-#,0.00": "0" is a digit that always shows,
// "#" one that shows when needed, "," parts thousands. The second and third part, if any, are for negative
// amounts and for zero. A 5 in the first dropped decimal rounds the magnitude up.
QString formatAmount(double value, QStringView format = u"#,0.00");

// Understands "1.234,56", plain "1234.56", "R$ 1.234,56", "55,50%" and the accountant's "(1.234,56)" and "-"
// for zero. Where a point alone can be read both ways it parts thousands: "1.234" is 1234. Nothing for any
// other text.
std::optional<double> parseAmount(QStringView text);
// The same amount as "-1234.56", with every digit that was typed.
std::optional<QString> plainAmount(QStringView text);
