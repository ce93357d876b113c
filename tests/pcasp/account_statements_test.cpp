/*
 * Asks TPCASP for its SQL texts for 27 states and the years 2013 to 2024, and lets the sample
 * database judge them. forEachPlan makes a service for each state and year, the tests place its
 * texts in full statements, and prepare() runs these and notes refusals by name. The statements
 * contain WHERE 1 = 0, so the database must resolve tables and columns but returns no stored rows.
 * Each test ends by comparing the refused names with an exact list, so a text that starts to work
 * shows up as well as one that breaks.
 */
#include "pcasp/TPCASP.h"
#include "support/sample_town.h"

#include <QRegularExpression>
#include <QTest>

using namespace Qt::StringLiterals;

// Every text that the service answers must be one that the database takes, in a query of the caller's that
// has the tables which the text names.
class AccountStatementsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void init() { m_refused.clear(); }
    void takesTheColumnsOfEveryChart();
    void takesTheMatrixOfEveryState();
    void takesTheConditionsOfEveryState();

private:
    template <typename Work>
    void forEachPlan(Work work);
    // Each text once; the statement is made around it. Empty texts are none.
    void prepare(const QString &name, const QString &text, const std::function<QString()> &statement);
    QByteArray refusals() const; // what the database said to them

    SampleTown m_town;
    // Not cleared between tests, unlike m_refused. A text that several states share is run once
    // and reported under the name that came first.
    QSet<QString> m_prepared;
    // The keys come out sorted, so the expected lists must be in the same order. A second refusal
    // under one name replaces the first.
    QMap<QString, QString> m_refused; // by name
};

namespace {

// How a caller's query has the tables beside the journal.
struct JoinedTable
{
    // The name is what a text writes before the point, which may be an alias: DF_CONTR and DF_CONC
    // both stand for DESFOR, joined once more.
    QStringView name;
    QStringView join;
};

constexpr JoinedTable joinedTables[] = {
    {u"CONPLA_TCE", u"CONPLA_TCE ON CONPLA_TCE.BALCO = CONDIA_TCE.BALCO"},
    {u"VINCODIGO",
     u"VINCODIGO ON VINCODIGO.VINGRUPO = CONDIA_TCE.VINGRUPO AND VINCODIGO.VINCODIGO = CONDIA_TCE.VINCODIGO"},
    {u"DESCON", u"DESCON ON DESCON.CONTA = CONDIA_TCE.CONTA"},
    {u"DESCON_DETALHE", u"DESCON_DETALHE ON DESCON_DETALHE.CONTA = CONDIA_TCE.CONTA"},
    {u"DESFOR", u"DESFOR ON DESFOR.CODIF = CONDIA_TCE.CODIF"},
    {u"DF_CONTR", u"DESFOR DF_CONTR ON DF_CONTR.CODIF = CONDIA_TCE.CODIF"},
    {u"DF_CONC", u"DESFOR DF_CONC ON DF_CONC.CODIF = CONDIA_TCE.CODIF"},
    {u"FONGRUPO", u"FONGRUPO ON FONGRUPO.FONGRUPO = CONDIA_TCE.FONGRUPO"},
    {u"TABUNIDADE", u"TABUNIDADE ON TABUNIDADE.CODLO = CONDIA_TCE.CODLO"},
    {u"RECTAB", u"RECTAB ON RECTAB.CODRENUMERO = CONDIA_TCE.CODRE"}};

// Joins just those tables that the text mentions, so a column of a table left out of the list is
// refused by the database.
QString journalWith(const QString &text)
{
    QString from = u" FROM CONDIA_TCE"_s;
    for (const JoinedTable &table : joinedTables) {
        // The point must follow the name at once, so DESCON is not found in
        // "DESCON_DETALHE.CONTA". The look-behind rules out names that are the end of a longer
        // word or stand after a point.
        if (text.contains(QRegularExpression(u"(?<![.\\w])%1\\."_s.arg(table.name))))
            from += u" LEFT JOIN "_s + table.join.toString();
    }
    return from;
}

// An answer that holds something other than a text becomes an empty one, which prepare() passes
// over.
QString textOf(const ColumnAnswer &answer)
{
    const QString *text = std::get_if<QString>(&answer);
    return text ? *text : QString();
}

} // namespace

void AccountStatementsTest::initTestCase()
{
    // Runs once, before a service is made, and without a WHERE so that it reaches every state in
    // the table.
    m_town.catalogue().execute(u"UPDATE ESTADOS_PCASP SET UTILIZA_RECEITA_PADRAO = 'N',"
                               " UTILIZA_DESPESA_PADRAO = 'N', UTILIZA_PLANO_PADRAO = 'N'"_s);
}

template <typename Work>
void AccountStatementsTest::forEachPlan(Work work)
{
    const Transaction year(m_town.workingYear()); // each query in one of its own would take seconds in all
    const Transaction catalogue(m_town.catalogue());
    const Table states = m_town.catalogue().query(u"SELECT UF FROM ESTADOS_PCASP"_s);
    // Without this count an empty table would let the loops run zero times. With it, 27 states by
    // 12 years make 324 services.
    QCOMPARE(states.count(), 27);
    for (const int row : states.rows()) {
        for (int exercise = 2013; exercise <= 2024; ++exercise) {
            const QString UF = states.text(row, u"UF");
            TPCASP service(
                {.Estado = UF, .Exercicio = QString::number(exercise)},
                std::make_unique<TPCASPDataVELT>([this]() -> Connection & { return m_town.workingYear(); },
                                                 [this]() -> Connection & { return m_town.catalogue(); }));
            work(service, UF, exercise);
        }
    }
}

void AccountStatementsTest::prepare(const QString &name, const QString &text,
                                    const std::function<QString()> &statement)
{
    // A repeated text is dropped before its statement is built, which is why the statement comes
    // as a function. The many equal answers for neighbouring years then cost next to nothing.
    if (text.isEmpty() || m_prepared.contains(text))
        return;
    m_prepared << text;
    const QString sql = statement();
    // The error is kept instead of passed on, so one run shows all refusals together. Other kinds
    // of exception still end the test.
    try {
        m_town.workingYear().query(sql);
    } catch (const DatabaseError &error) {
        m_refused[name] = error.message() + u'\n' + sql;
    }
}

QByteArray AccountStatementsTest::refusals() const
{
    QString text;
    for (auto each = m_refused.begin(); each != m_refused.end(); ++each)
        text += each.key() + u": "_s + each.value() + u"\n\n"_s;
    return text.toUtf8();
}

void AccountStatementsTest::takesTheColumnsOfEveryChart()
{
    // The year is left out of the name, since the same text tends to return for many years and
    // runs only once.
    forEachPlan([this](const TPCASP &service, const QString &UF, int /*year*/) {
        for (int code = 0; code < 100; ++code) {
            for (const QString &mode : {u"S"_s, u"TCES"_s, u"G"_s, u"TCEG"_s}) {
                const QString text = textOf(service.RetornaCamposInfComplementar(code, mode));
                prepare(u"%1 %2 %3"_s.arg(UF).arg(code).arg(mode), text, [&] {
                    const QString where = journalWith(text) + u" WHERE 1 = 0 "_s;
                    // Modes ending in S give columns to select, and the other two give columns to
                    // group by. The latter are tried behind GROUP BY with a mere count in front.
                    return mode.endsWith(u'S') ? u"SELECT "_s + text + where
                                               : u"SELECT COUNT(*)"_s + where + u"GROUP BY "_s + text;
                });
            }
        }
    });
    // Guards against passing on empty answers. This test runs first, so the set holds its own
    // texts alone at this point.
    QVERIFY2(m_prepared.size() > 400, qPrintable(QString::number(m_prepared.size())));
    // Pernambuco's text for the account brings its alias, so it can only be selected.
    QVERIFY2(m_refused.keys() == QStringList{u"PE 0 G"_s}, refusals().constData());
}

void AccountStatementsTest::takesTheMatrixOfEveryState()
{
    QStringList withoutRevenue;
    forEachPlan([&](const TPCASP &service, const QString &UF, int year) {
        // Fetches the same columns in three forms: S for the select list, L for the joins they
        // need and G for the grouping. The three must fit together in one statement.
        const auto test = [this](const QString &name,
                                 const std::function<QString(const QString &)> &columns) {
            const QString select = columns(u"S"_s);
            const QString joins = columns(u"L"_s);
            prepare(name, select + joins, [&] {
                // No commas are added here, so a select list must end with its own and a grouping
                // must begin with one. The aliases A, X and B are those that the texts may use.
                return u"SELECT "_s + select +
                       u" COUNT(*) FROM CONDIA_TCE A LEFT JOIN CONPLA_TCE X ON X.BALCO = A.BALCO"
                       " LEFT JOIN CONPLA_TCE B ON B.BALCO = A.BALCO "_s +
                       joins + u" WHERE 1 = 0 GROUP BY A.UG "_s + columns(u"G"_s);
            });
        };
        for (int code = 0; code < 10; ++code) {
            const QString name = u"%1 %2 %3"_s.arg(UF).arg(year).arg(code);
            test(name, [&](const QString &mode) { return textOf(service.RetornaCamposMSC(code, mode)); });
            test(u"local "_s + name,
                 [&](const QString &mode) { return textOf(service.RetornaCamposMSCFonro(code, mode)); });
        }
        // Only the first plan with seven levels is noted: later ones bring the same text, which
        // prepare() does not run again. The name ends in 6, the code of the revenue column.
        if (withoutRevenue.isEmpty() && service.QuantidadeNiveis() == 7)
            withoutRevenue << u"%1 %2 6"_s.arg(UF).arg(year);
    });
    // Revenue codes of seven levels, which ended with 2017, have no relation to the matrix.
    QVERIFY2(m_refused.keys() == withoutRevenue, refusals().constData());
}

void AccountStatementsTest::takesTheConditionsOfEveryState()
{
    forEachPlan([&](const TPCASP &service, const QString &UF, int year) {
        const QString name = u"%1 %2"_s.arg(UF).arg(year);
        // The alias Q handed to the service must be the one given to the table here, or its
        // columns would not be found.
        const auto onJournal = [&](const QString &condition) {
            prepare(name, condition,
                    [&] { return u"SELECT 1 FROM CONDIA_TCE Q WHERE 1 = 0 AND "_s + condition; });
        };
        onJournal(service.RetornaFiltroFonteEstado(u"Q"_s));
        for (int category = 0; category < 3; ++category)
            onJournal(service.FiltroCategoriaRecurso3(u"Q"_s, category, nullptr));
        for (int category = 0; category < 8; ++category)
            onJournal(service.FiltroCategoriaRecurso8(u"Q"_s, category, nullptr));
        // Offers the budget's row as W and its detail as Q, joined by FICHA, so a condition may
        // use either.
        const auto onBudget = [&](const QString &of, const QString &condition) {
            prepare(of, condition, [&] {
                return u"SELECT 1 FROM DESPES W INNER JOIN DESDIS Q ON Q.FICHA = W.FICHA WHERE 1 = 0 AND "_s +
                       condition;
            });
        };
        for (int category = 0; category < 16; ++category) {
            // The same category is asked for with the detail alone, then with both aliases, and
            // below with the budget's row alone. The first two must be accepted throughout.
            onBudget(name, service.FiltroCategoriaRecurso16(u"Q"_s, {}, category, {}));
            onBudget(name, service.FiltroCategoriaRecurso16(u"Q"_s, u"W"_s, category, {}));
            // The text of category 3 differs from 2021 on. It gets a name of its own because the
            // older text is expected to be refused and the newer one is not.
            const bool sinceChange = category == 3 && year >= 2021;
            onBudget(
                u"alone %1%2"_s.arg(category, 2, 10, '0'_L1).arg(sinceChange ? u" since 2021"_s : QString()),
                service.FiltroCategoriaRecurso16({}, u"W"_s, category, {}));
        }
    });
    // Carried-over commitments alone: most categories know by the budget's row that one was brought forward.
    QStringList alone;
    // Two digits make the sorted names follow the numbers, so this list matches the order of the
    // map's keys. Category 10 is missing because its text must be accepted, which leaves 15
    // refusals.
    for (int category = 0; category < 16; ++category) {
        if (category != 10)
            alone << u"alone %1"_s.arg(category, 2, 10, '0'_L1);
    }
    QVERIFY2(m_refused.keys() == alone, refusals().constData());
}

QTEST_GUILESS_MAIN(AccountStatementsTest)
#include "account_statements_test.moc"
