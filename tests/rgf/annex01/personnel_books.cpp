/*
 * Fills a scratch database with the entities, commitments, liquidations and receipts that the
 * tests compute from, and turns computed lines into short texts to compare. The constructor walks
 * the table of movements and writes a row for each into DESDIS, DESPES and LIQUIDACAO under a
 * common key. Tests change rows by that key before they compute, so the order of the movements
 * matters to them.
 */
#include "personnel_books.h"

using namespace Qt::StringLiterals;

namespace {

struct Movement
{
    int entity;
    const char *kind;
    const char *nature;
    int amount;
    // Cut after the third character: "010101" is stored as VINGRUPO 010 and VINCODIGO 101.
    const char *link = "100000";
    QDate due = {2016, 4, 25};
};

// The place in this table, counted from 1, becomes FICHA, PKEMP and PKLIQ. FICHA = 3 means the 30,
// so a movement put in between would shift the rows that tests change.
const Movement movements[] = {
    {1, "NV", "3.1.90.11.01", 1000, "010101"},
    {3, "PR", "3.1.90.01.01", 200},
    {1, "NV", "3.1.90.08.01", 30},
    {3, "PR", "3.1.90.08.01", 7},
    {1, "NV", "3.3.90.34.01", 50000},
    {1, "NV", "3.3.50.34.01", 60000},
    {1, "NV", "3.1.90.94.01", 400},
    {1, "NV", "3.1.90.94.16", 500},
    {1, "NV", "3.1.90.91.01", 600},
    {1, "NV", "3.1.90.92.01", 800},
    {1, "NV", "3.1.91.92.01", 900, "100000", {2015, 3, 31}},
    {2, "CE", "3.1.90.11.01", 2000},
    {1, "NV", "3.1.90.16.01", 3000},
    {1, "NV", "3.1.90.11.42", 4000},
};

} // namespace

PersonnelBooks::PersonnelBooks()
{
    Transaction all(year);
    year.execute(u"INSERT INTO CADCLI (EMPRESA, MEXER, EST) VALUES (1, '2016', 'GO')"_s);
    year.execute(u"INSERT INTO PARAMORC (EMPENHADOSPR, ANX_DP_ELEMENTO_34) VALUES ('N', 'N')"_s);
    for (const auto &[entity, kind] : {std::pair{1, 1}, {2, 2}, {3, 8}}) {
        year.execute(u"INSERT INTO TABEMPRESA (EMPRESA, NOME, TIPO) VALUES (:E, 'ENTIDADE', :T)"_s,
                     {{u"E"_s, entity}, {u"T"_s, kind}});
    }
    int key = 0;
    for (const Movement &movement : movements) {
        const QString link = QString::fromLatin1(movement.link);
        const Parameters values{{u"KEY"_s, ++key},
                                {u"ENTITY"_s, movement.entity},
                                {u"KIND"_s, QString::fromLatin1(movement.kind)},
                                {u"NATURE"_s, QString::fromLatin1(movement.nature)},
                                {u"AMOUNT"_s, movement.amount},
                                {u"GROUP"_s, link.left(3)},
                                {u"CODE"_s, link.mid(3)},
                                {u"DUE"_s, movement.due}};
        year.execute(u"INSERT INTO DESDIS (FICHA, EMPRESA, TIPO) VALUES (:KEY, :ENTITY, :KIND)"_s, values);
        // Twice the amount liquidated below, so at the year's end as much again is still open.
        year.execute(u"INSERT INTO DESPES (PKEMP, FICHA, DATAE, CATEC, VADEM, VINGRUPO, VINCODIGO) VALUES "
                     "(:KEY, :KEY, '2016-04-01', :NATURE, :AMOUNT * 2, :GROUP, :CODE)"_s,
                     values);
        year.execute(u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, DATAE, VENCI, VADEM) VALUES (:KEY, :KEY, "
                     "'2016-04-10', :DUE, :AMOUNT)"_s,
                     values);
    }
    // It has the link 010101 of the first movement, so a deduction by link finds either 1000 spent
    // or 160 received.
    year.execute(u"INSERT INTO RECDIS (FICHA, CODRE, EMPRESA, VINGRUPO, VINCODIGO) VALUES (1, "
                 "'1112.04.31.01', 1, '010', '101')"_s);
    year.execute(u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN) VALUES (1, 1, 160, '2016-04-10')"_s);
    // The pension fund's own revenue, on the court's chart of São Paulo.
    year.execute(u"INSERT INTO CONPLA_TCE (BALCO) VALUES ('451320101')"_s);
    // Credit less debit leaves 45.
    year.execute(u"INSERT INTO CONDIA_TCE (SEQUENCIA, BALCO, UG, IE, DATAE, CREDI, DEBIT) VALUES (1, "
                 "'451320101', 3, 3, '2016-04-10', 50, 5)"_s);
    all.commit();
}

QString PersonnelBooks::amounts(const Table &lines, const QString &key, const QString &column, int lastLine)
{
    QStringList texts;
    for (const int row : lines.rows()) {
        if (lines.integer(row, key) <= lastLine && lines.amount(row, column) != 0)
            texts << u"%1=%2"_s.arg(lines.text(row, key)).arg(lines.amount(row, column), 0, 'f', 0);
    }
    return texts.join(u' ');
}
