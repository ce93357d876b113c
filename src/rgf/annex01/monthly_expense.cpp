/*
 * Builds a table of personnel expense with a row for each printed line and a column for each of
 * twelve months. Calcula_Despesa reads the one or two years that the window touches, and
 * takeTypedMonths can then lay typed amounts over the months of the earlier year.
 * Calcula_Totais_DP_MES has to follow them, because it derives net expense, shares and limits from
 * what the rows hold by then. monthsInThousands comes last and works on a copy. Tipo ties the
 * parts together: it numbers the rows, the conditions and the sums read with them.
 */
#include "rgf/annex01/monthly_expense.h"

#include "annex/lines/report_line.h"
#include "frame/data/parameters.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rgf/annex01/personnel_conditions.h"
#include "rgf/annex01/personnel_entities.h"
#include "rgf/annex01/personnel_statement.h"
#include "rgf/annex01/personnel_sums.h"

#include <future>

using namespace Qt::StringLiterals;

namespace {

using enum LineOwner;

// Tipo is the key by which rowOf finds a row, so no scope may take two lines with the same one.
struct Line
{
    int Tipo, pagina, grupo, linhama;
    QStringView sigaplrf_ro;
    QStringView Descricao;
    LineOwner owner = Everybody;
    QStringView state = {}; // empty: every state
    int typedAs = 0;        // SEQ of the line in the typed data; 0: it is worked out
};

// These numbers are used both in the lines and in conditionsOf. Changing one side alone would part
// a row from its amounts.
enum { outsourced = 4, pensions = 9 };

// A number can mean different lines in different states, and typedAs follows the state: 11 is
// typed as 14 in MA, as 13 in RO and as 11 in PR.
constexpr Line lines[] = {
    {1, 1, 1, 0, u"0201010100000000", u"DESPESA BRUTA COM PESSOAL (I)"},
    {2, 1, 1, 18, u"0201010101000000", u"     Pessoal Ativo", Everybody, u"", 2},
    {3, 1, 1, 19, u"0201010102000000", u"     Pessoal Inativo e Pensionistas", Everybody, u"", 3},
    {outsourced, 1, 1, 20, u"0201010103000000",
     u"     Outras desp. pessoal decorrentes de contratos de terceirização ", Everybody, u"", 4},
    {5, 1, 1, 0, u"0201010200000000", u"DESPESAS NÃO COMPUTADAS (art. 19, § 1º da LRF) (II)"},
    {6, 1, 1, 23, u"0201010201000000", u"     Indenizações por Demissão e Incentivos à Demissão Voluntária",
     Everybody, u"", 6},
    {7, 1, 1, 24, u"0201010202000000", u"     Decorrentes Decisão Judiciais", Everybody, u"", 7},
    {8, 1, 1, 25, u"0201010203000000", u"     Despesas de Exercícios Anteriores", Everybody, u"", 8},
    {pensions, 1, 1, 26, u"0201010204000000", u"     Inativos e Pensionistas com Recursos Vinculados",
     Everybody, u"", 9},
    {10, 1, 1, 0, notExported, u"     Convocação Extraordinária (inciso II, § 6º, art. 57 da CF)", Chamber,
     u"", 10},
    {11, 1, 1, 22, notExported, u"     Decisão PL –TCE nº 15/2004", Court, u"MA", 14},
    {11, 1, 1, 0, u"0201010205000000", u"     IRRF Pessoal ativo(Parecer Prévio nº056/2002/TCE-RO)", Court,
     u"RO", 13},
    {12, 1, 1, 0, u"0201010206000000", u"     PACS/PSF (Parecer Prévio nº177/2003/TCE-RO)", Court, u"RO", 14},
    {13, 1, 1, 0, u"0201010207000000",
     u"     Verbas Indenizadoras (Subs, abono, férias, licençam 1/3 de férias)", Court, u"RO", 19},
    {12, 1, 1, 0, u"0201010206000000", u"     Programas com Saúde(Acordão 1.153/2014 TCE-PI)", Court, u"PI",
     14},
    {11, 1, 1, 0, notExported, u"     Despesas com Recursos Vinculados - Acordão TCE/PR 1509/06", Court,
     u"PR", 11},
    {16, 1, 1, 0, notExported, u"   Pensionistas", Court, u"PR", 17},
    {17, 1, 1, 0, notExported, u"   IRRF", Court, u"PR", 18},
    {15, 1, 1, 0, notExported, u"  INSTRUÇÃO NORMATIVA TCE/PR 56/2011", Court, u"PR", 15},
    {80, 3, 40, 30, notExported, u"RECEITA CORRENTE LÍQUIDA - RCL"},
    {18, 1, 5, 0, u"0201020000000000", u"DESPESA LÍQUIDA COM PESSOAL (III) = (I-II)"},
    {90, 3, 50, 0, notExported, u"% DA DESPESA SOBRE A RCL"},
    {20, 2, 10, 31, u"0201040000000000", u"RECEITA CORRENTE LÍQUIDA - RCL (IV)"},
    {30, 2, 15, 0, u"0201050000000000", u"DESPESA TOTAL COM PESSOAL - DTP (V) = (IIIa+IIIb)"},
    {40, 2, 20, 0, u"0201060000000000", u"LIMITE MÁXIMO (VI) (incisos I, II e III, art. 20 da LRF)"},
    {50, 2, 25, 0, u"0201070000000000",
     u"LIMITE PRUDENCIAL (VII) = (0,95 x VI) (parágrafo único do art.22 da LRF)"},
    {60, 2, 30, 0, u"0201080000000000",
     u"LIMITE DE ALERTA (VIII) = (0,90 x VI) (inciso II do § 1º do art.59 da LRF)"},
};

// The lines on the limits tell the twelve months together.
bool hasMonths(int pagina)
{
    return pagina != 2;
}

// The place counts from the start of the window and is not the calendar month: place 0 gives
// valor02 and place 11 gives valor13.
QString column(int place)
{
    return u"valor%1"_s.arg(place + 2, 2, 10, '0'_L1);
}

Table emptyTable()
{
    std::vector<Field> fields{{u"Descricao"_s, FieldType::Text, 150}};
    for (int place = 0; place < 12; ++place)
        fields.push_back({column(place), FieldType::Float});
    fields.push_back({u"valorRP"_s, FieldType::Float});
    fields.push_back({u"Total"_s, FieldType::Float});
    for (const QString &name : {u"grupo"_s, u"Tipo"_s, u"pagina"_s})
        fields.push_back({name, FieldType::Integer});
    fields.push_back({u"sigaplrf_ro"_s, FieldType::Text, 30});
    fields.push_back({u"linhama"_s, FieldType::Integer});
    fields.push_back({u"perc"_s, FieldType::Float});
    return Table(std::move(fields));
}

// Gives -1 for a line that the scope left out.
int rowOf(const Table &months, int Tipo)
{
    Cursor cursor(months);
    return cursor.locate(u"Tipo"_s, {Tipo}) ? cursor.row() : -1;
}

// Quadrimesters have conditions of their own (uRGF_ANX1.cpp), on purpose: both are prescribed. Among other
// things, single months always count what is liquidated, deduct nothing of it that is a reservation, and also
// deduct what earlier years' expense leaves unpaid.
std::vector<PersonnelLine> conditionsOf(const PersonnelScope &scope, int year, bool withoutElement34)
{
    const QString real = u"REAL = 1"_s;
    const QString personnel = u"DESPES.CATEC LIKE '3.1%'"_s;
    const QString scheme = elements({u"01"_s, u"03"_s, u"05"_s, u"08"_s, u"09"_s});
    const QString contracts = outsourcing(scope, year, withoutElement34);
    // With no condition for contracts this has to stay empty too, since a bare NOT would make the
    // SQL invalid.
    const QString notContracts = contracts.isEmpty() ? QString() : u"NOT "_s + contracts;
    const QString active = both({personnel, u"NOT "_s + inactivePersonnel(), notContracts});
    const QString extraordinary = elements({u"11"_s, u"13"_s, u"94"_s}) + u" AND DESDIS.TIPO = 'CE'"_s;

    // Each entry has the number of its line, then the condition for what was spent and the one for
    // what is left unpaid.
    std::vector<PersonnelLine> all{
        {2, active, active},
        {3, both({inactivePersonnel(), real}), inactivePersonnel()},
        {outsourced, contracts, contracts},
        {6, both({dismissals(scope), counted(), u"DESPES.TPEM <> 'CE'"_s}), dismissals(scope)},
        {7, both({elements({u"91"_s}), counted()}), elements({u"91"_s})},
        {.number = 8,
         .spent = both({elements({u"92"_s}), real}),
         .unpaid = elements({u"92"_s}),
         .overdue = scope.UF == "RO"_L1},
        {pensions,
         scope.PASEP ? both({pensionsInSaoPaulo(), pensionFund(), counted()})
                     : both({scheme, pensionFund(), u"DESDIS.TIPO <> 'NV'"_s, counted()}),
         both({scheme, pensionFund()})},
    };
    if (scope.power == Power::Chamber)
        all.push_back({10, both({extraordinary, counted()}), extraordinary});
    if (scope.follows(u"PR")) {
        all.push_back(incomeTaxLine(15, scope, year));
        all.push_back(incomeTaxLine(17, scope, year));
    }
    // The numbers have to match Tipo in the lines of the same state: RO and MA fill 11 from income
    // tax, while RO and PI fill 12 from the excluded links.
    if (scope.follows(u"RO") || scope.follows(u"MA"))
        all.push_back(incomeTaxLine(11, scope, year));
    if (scope.follows(u"RO") || scope.follows(u"PI"))
        all.push_back(excludedLinksLine(12, scope));
    if (scope.follows(u"RO"))
        all.push_back(indemnitiesLine(13));
    // This works on the list as a whole, so it has to come after the lines of chamber and states
    // were added.
    deductOnce(all, scope.PASEP ? int(pensions) : 12);
    return all;
}

// The amounts of the lines in one of the years that the window touches.
PersonnelSums readYear(Connection &connection, const PersonnelScope &scope, const PersonnelWindow &window,
                       int year, Progress &progress)
{
    // The parameter comes from the database of the year being read, so the two years of a window
    // can have different conditions.
    std::vector<PersonnelLine> read =
        conditionsOf(scope, year, reportParameters(connection).ANX_DP_ELEMENTO_34);
    // A year still running has no closing balance of unpaid commitments yet. For May 2015 to April
    // 2016, the conditions on unpaid amounts are kept for 2015 and cleared for 2016.
    if (year == window.last.year() && !window.endsTheYear()) {
        for (PersonnelLine &line : read)
            line.unpaid.clear();
    }
    PersonnelSums sums(connection, scope, window, year, read, progress);
    // The revenue is taken off the pension line, so the sums must have been read first.
    if (scope.PASEP)
        sums.subtractPensionRevenue(connection, scope, year, pensions);
    return sums;
}

// A total of other lines, month by month and unpaid.
void addUp(Table &months, int total, std::initializer_list<int> parts)
{
    QStringList columns{u"valorRP"_s};
    for (int place = 0; place < 12; ++place)
        columns << column(place);
    // Unlike the parts, the total itself must exist in every scope, since its row is used without
    // a test.
    const int target = rowOf(months, total);
    for (const QString &name : columns) {
        double sum = 0;
        for (const int part : parts) {
            const int row = rowOf(months, part);
            // A part that the scope does not take adds nothing, which lets one list of parts serve
            // all states.
            if (row >= 0)
                sum += months.amount(row, name);
        }
        months.set(target, name, ArredondaValor(sum, 2));
    }
}

// Has to run again whenever months of the parts change, as takeTypedMonths does after its overlay.
void addTotals(Table &months)
{
    addUp(months, monthly::grossExpense, {2, 3, 4});
    addUp(months, monthly::notComputed, {6, 7, 8, 9, 10, 11, 12, 13, 15});
}

// What is unpaid stays out of this total; it has its own column.
void addMonths(Table &months, int row)
{
    double total = 0;
    for (int place = 0; place < 12; ++place)
        total += months.amount(row, column(place));
    months.set(row, u"Total", ArredondaValor(total, 2));
}

} // namespace

// Amounts go into the table by place in the window, but are asked of the sums by calendar month.
// The net expense and the shares are not worked out yet when the table is returned.
Table Calcula_Despesa(const RunDatabases &databases, const PersonnelScope &scope,
                      const PersonnelWindow &window, const TwelveMonths &revenue, Progress &progress)
{
    const int exercise = window.last.year();
    // The task below refers to local values, so this must be declared after them: should the
    // current year fail, the destructor waits for the task before they are gone.
    std::future<PersonnelSums> before;
    // A window that ends in December lies within one year, so the earlier one is not needed.
    if (!window.endsTheYear() && databases.previous) {
        before = std::async(std::launch::async, [&] {
            // The task has a progress of its own, so that two threads never report to the caller's
            // at once.
            Progress unseen;
            return readYear(*databases.previous, scopeIn(*databases.previous, scope), window, exercise - 1,
                            unseen);
        });
    }
    const PersonnelSums current = readYear(databases.year, scope, window, exercise, progress);
    // get waits for the task and passes on its exception, if there was one. Without an earlier
    // year, empty sums take its place.
    const PersonnelSums previous = before.valid() ? before.get() : PersonnelSums();

    Table months = emptyTable();
    for (const Line &line : lines) {
        if (!scope.has(line.owner, line.state))
            continue;
        const int row = months.append(
            {{u"Descricao", line.Descricao.toString() +
                                (line.Tipo == outsourced && scope.PASEP ? u" (PASEP)"_s : QString())},
             {u"grupo", line.grupo},
             {u"Tipo", line.Tipo},
             {u"pagina", line.pagina},
             {u"sigaplrf_ro", line.sigaplrf_ro.toString()},
             {u"linhama", line.linhama}});
        // Page 2 gets just its texts here; its totals and percentages come from
        // Calcula_Totais_DP_MES.
        if (!hasMonths(line.pagina))
            continue;
        // The unpaid amount belongs to the last full year in the window: the current one if it
        // ends there, or else the one before.
        const double unpaid = (window.endsTheYear() ? current : previous).unpaid(line.Tipo);
        months.set(row, u"valorRP", window.endsTheYear() ? ArredondaValor(unpaid, 2) : 0);
        for (int place = 0; place < 12; ++place) {
            const QDate month = window.first().addMonths(place);
            const bool isPrevious = month.year() < exercise;
            double amount = (isPrevious ? previous : current).month(line.Tipo, month.month());
            // For May 2015 to April 2016, with 100.00 liquidated in December 2015 and 20.00 left
            // unpaid, December shows 120.00 and valorRP stays 0. If the window ends the year, no
            // month is of an earlier one, so the amount appears in valorRP alone and is not
            // counted twice.
            if (isPrevious && month.month() == 12)
                amount += unpaid; // what last year left open was its expense
            // Revenue is not among the personnel sums; the caller hands it in, ordered from the
            // first month of the window.
            if (line.Tipo == monthly::revenue)
                amount = revenue[static_cast<std::size_t>(place)];
            months.set(row, column(place), ArredondaValor(amount, 2));
        }
    }
    addTotals(months);
    return inOrder(months, u"Tipo;grupo"_s);
}

// The scope must be the one that Calcula_Despesa had, since the row of each line taken here is
// expected to exist.
void takeTypedMonths(Table &months, const Table &typed, const PersonnelScope &scope,
                     const PersonnelWindow &window)
{
    Cursor lineOf(typed);
    for (const Line &line : lines) {
        if (line.typedAs == 0 || !scope.has(line.owner, line.state) ||
            !lineOf.locate(u"SEQ"_s, {line.typedAs}))
            continue;
        const int row = rowOf(months, line.Tipo);
        // A window that ends in April has 12 - 4 = 8 months of the year before, May to December.
        // One that ends in December has none, and nothing is laid over.
        for (int place = 0; place < 12 - window.last.month(); ++place) {
            const int month = window.last.month() + place + 1; // of the year before
            // The typed columns are named by calendar month, so May comes from VALOR05 and goes to
            // valor02 when the window starts in May.
            const double amount = lineOf.amount(u"VALOR%1"_s.arg(month, 2, 10, '0'_L1));
            // Zero counts as not typed and leaves the booked amount in place.
            if (amount != 0)
                months.set(row, column(place), amount);
        }
    }
    addTotals(months);
}

// The revenue of the twelve months is handed in and not added up from the monthly row. It is the
// base of the percentage and of the three limits.
void Calcula_Totais_DP_MES(Table &months, const PersonnelScope &scope, const PersonnelWindow &window,
                           double revenue)
{
    const int gross = rowOf(months, monthly::grossExpense);
    const int deducted = rowOf(months, monthly::notComputed);
    const int net = rowOf(months, monthly::netExpense);
    const int shares = rowOf(months, monthly::shareOfRevenue);
    const int revenues = rowOf(months, monthly::revenue);
    const auto subtract = [&](const QString &name) {
        const double rest = months.amount(gross, name) - months.amount(deducted, name);
        months.set(net, name, ArredondaValor(rest, 2));
    };
    subtract(u"valorRP"_s);
    for (int place = 0; place < 12; ++place) {
        const QString name = column(place);
        // The net expense of the month has to be set before the share, which reads it back.
        subtract(name);
        months.set(shares, name,
                   ArredondaQuociente(months.amount(net, name), months.amount(revenues, name), 100));
    }
    for (const int row : months.rows()) {
        // Twelve percentages have no meaningful sum, so the share line gets no total.
        if (hasMonths(months.integer(row, u"pagina")) && row != shares)
            addMonths(months, row);
    }

    // This needs the loop above, which has just added up the months of the net line. At the end of
    // the year the unpaid part counts as well: 480,000.00 in the months and 20,000.00 unpaid make
    // 500,000.00.
    double total = months.amount(net, u"Total");
    if (window.endsTheYear())
        total += months.amount(net, u"valorRP");
    const auto show = [&months](int Tipo, double amount, const QVariant &share) {
        const int row = rowOf(months, Tipo);
        months.set(row, u"Total", ArredondaValor(amount, 4));
        months.set(row, u"perc", share);
    };
    const PersonnelLimits limits = limitsOf(scope.power);
    // The share stays empty because revenue is the base, and the report prints a dash there.
    show(monthly::revenueOfTwelveMonths, revenue, {});
    // Without revenue the share is 0, which avoids a division by zero. With 500,000.00 of expense
    // on 1,000,000.00 of revenue it is 50.
    show(monthly::totalExpense, total, revenue == 0 ? 0 : total / revenue * 100);
    // The limits are percentages of revenue, so a maximum of 54 on 1,000,000.00 gives 540,000.00.
    // The percentage itself goes into perc.
    show(monthly::maximumLimit, revenue * limits.maximum / 100, limits.maximum);
    show(monthly::prudentialLimit, revenue * limits.prudential / 100, limits.prudential);
    show(monthly::alertLimit, revenue * limits.alert / 100, limits.alert);
}

// The table handed in keeps its full amounts, so it can still serve other outputs.
Table monthsInThousands(const Table &months)
{
    QStringList columns{u"valorRP"_s, u"Total"_s};
    for (int place = 0; place < 12; ++place)
        columns << column(place);
    Table page = months.clone();
    for (const int row : page.rows()) {
        // Shares of revenue are percentages and stay as they are; so does perc, which is not among
        // the columns.
        if (page.integer(row, u"Tipo") != monthly::shareOfRevenue)
            bringIntoThousands(page, row, columns);
    }
    return page;
}
