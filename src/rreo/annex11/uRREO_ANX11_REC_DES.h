#pragma once

#include "annex/lines/fund_links.h"
#include "annex/movements/line_sums.h"
#include "platform/base/progress.h"

namespace disposal {

// The fund links whose expense the town pays from sold assets, as its accountant has listed them.
inline const QString chosenLinks = QStringLiteral("RREO_ANEXO11_PAR.XML");
std::vector<Field> chosenLinksFields();
// Until then: all groups that begin with 12.
Table usualLinks();

// GRUPO in the table.
enum Block { Revenue = 1, Application = 3, Balance = 5 };

} // namespace disposal

// What the town got for assets that it sold, what it bought from that money, and what is left of it.
class TRREO_ANX11_REC_DES
{
public:
    struct Input
    {
        QString UF;
        QDate DATA_FINAL;
        std::optional<Table> chosenLinks = {};
    };

    // Reads the books. The lines can then be had in either unit.
    TRREO_ANX11_REC_DES(Connection &year, const Input &input, Progress &progress);

    Table GeraQuadro(int DIVISOR = 1) const;

private:
    using Shares = std::vector<LineSums::Share>;

    void readRevenue(Connection &year, Progress &progress);
    void readExpense(Connection &year, Progress &progress);
    void readBudget(Connection &year);
    void readOpen(Connection &year);
    void readBalance(Connection &year);
    // For each line of the application, with the condition of its commitments.
    void readApplied(Connection &year, const Movements &movements,
                     const std::function<void(Shares &, int line, const QString &condition)> &addShares);
    bool hasAny(const QString &column) const;

    QDate m_last;
    FundLinks m_links;
    LineSums m_sums;
    QHash<int, QString> m_queries; // FILTRO of the lines
};
