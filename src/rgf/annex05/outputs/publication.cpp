/*
 * Turns the lines of the annex into fixed-width text records, one for each line that has at least
 * one amount other than 0. The kind of link (A, B or C) picks the name in the record and the order
 * of the groups; within a group the lines follow VINCODIGONOME.
 */
#include "rgf/annex05/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

QStringList rgf05::publicationRecords(const Table &lines, QDate end)
{
    QStringList records;
    // The publisher knows no free money of the pension fund.
    for (const auto &[VINCULADO, record] :
         {std::pair(u"A"_s, u"RecVincDis"_s), {u"B"_s, u"RecNVinDis"_s}, {u"C"_s, u"RecDisRPPS"_s}}) {
        Cursor sent(lines);
        sent.setFilter(
            u"(VINCULADO = '%1') AND ((CAIXA <> 0) OR (OBRIGACOES <> 0) OR (LIQUIDO <> 0))"_s.arg(VINCULADO));
        sent.setOrder(u"VINCODIGONOME"_s);
        for (const int line : sent.rows()) {
            // The group followed by the code identifies the link; the record carries it twice, in
            // a field of 10 and in one of 15.
            const QString link = lines.text(line, u"VINGRUPO") + lines.text(line, u"VINCODIGO");
            records << FixedRecord()
                           .literal(u"05"_s)
                           .blanks(3)
                           .text(15, record)
                           .yearAndMonth(end)
                           .amount(lines.amount(line, u"CAIXA"))
                           .amount(lines.amount(line, u"OBRIGACOES"))
                           .text(10, link)
                           .text(15, link)
                           .text(80, lines.text(line, u"VINCODIGONOME"))
                           .line();
        }
    }
    return records;
}
