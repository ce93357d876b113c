/*
 * Writes annex 2 as fixed-width text records for publication. Ordinary rows come first as "Des",
 * then the intra-budget functions and subfunctions as "Dio", and one "Con" record closes the list.
 * Both runs of rows go through the same lambda, which differs only in filter, kind and the way the
 * function code is padded.
 */
#include "rreo/annex02/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "frame/routines/funcoes_tce.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

QStringList annex02::publicationRecords(const Table &lines, const QDate &start, const QDate &end)
{
    constexpr int unusedWidth = 47;
    QStringList records;
    const auto appendRecords = [&](const QString &filter, const QString &kind, const auto &functionCode) {
        Cursor cursor(lines);
        cursor.setFilter(filter);
        cursor.setOrder(u"ORDEM"_s);
        for (const int row : cursor.rows()) {
            // A period that starts in January carries DOT_INICIAL, one that starts in March
            // carries 0. The month in the record is that of the end date.
            records << FixedRecord()
                           .literal("02"_L1 + kind + functionCode(lines.text(row, u"FUNCAO")))
                           .literal(ZerosEsquerda(lines.text(row, u"CODIGO"), 3))
                           .yearAndMonth(end)
                           // The budget itself is told once a year.
                           .amount(start.month() == 1 ? lines.amount(row, u"DOT_INICIAL") : 0)
                           .amount(lines.amount(row, u"CRED_ADD"))
                           .amount(lines.amount(row, u"DLIQ_PER"))
                           .amount(lines.amount(row, u"DEMP_ACUM"))
                           .blanks(unusedWidth)
                           .line();
        }
    };
    // Group 1 holds ordinary functions and subfunctions. A LINHAMA of 0 means tceMaRow() found no
    // row, so subfunctions that have one are left out.
    appendRecords(u"grupo = 1 and linhama = 0"_s, u"Des"_s,
                  [](const QString &code) { return ZerosEsquerda(code, 2); });
    // Rows of group 3 have an empty LINHAMA, not 0, so the test used above would not fit them.
    appendRecords(u"grupo = 3"_s, u"Dio"_s, [](const QString &code) { return CompletaEspacos(2, code); });
    // Written whatever the filters found, so the list has at least this record.
    return records << FixedRecord()
                          .literal(u"02Con"_s)
                          .text(15, u"SUPERAVIT"_s)
                          .yearAndMonth(end)
                          .amount(0)
                          .amount(0)
                          .amount(0)
                          .line();
}
