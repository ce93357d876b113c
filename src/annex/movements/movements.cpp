#include "annex/movements/movements.h"

using namespace Qt::StringLiterals;

namespace {

Movements::Join budgetLine(const QString &name = u"DESDIS"_s)
{
    return {name, u"DESDIS"_s, u"FICHA"_s, u"FICHA"_s};
}

Movements ofAccounts(const QString &table, const QString &amount, const QString &deducted)
{
    return {.rows = table,
            .amount = amount,
            .date = u"DTLAN"_s,
            .names = {table},
            .joins = {{u"RECDIS"_s, u"RECDIS"_s, u"FICHA"_s, u"FICHA"_s, true},
                      {u"R"_s, u"RECDIS"_s, u"FICHA"_s, u"FICHA"_s},
                      {u"T"_s, u"RECDIS"_s, u"FICHA"_s, deducted}}};
}

Movements commitmentRows(const QString &rows, const QString &amount, const QString &date)
{
    return {.rows = rows,
            .amount = amount,
            .date = date,
            .ofCommitments = rows != "DESPES"_L1,
            .names = {u"DESPES"_s},
            .joins = {budgetLine(), {u"ANULADO"_s, u"DESPES"_s, u"PKEMP"_s, u"PKEMPA"_s}}};
}

} // namespace

Days monthDays(int year, int month)
{
    const QDate first(year, month, 1);
    return {first, first.addMonths(1).addDays(-1)};
}

QString sqlDate(QDate date)
{
    return u"DATE '%1'"_s.arg(date.toString(Qt::ISODate));
}

Movements forecast(const QString &table)
{
    return {.rows = table, .amount = u"TOTOR"_s, .names = {u"RECDIS"_s, u"R"_s}};
}

Movements forecastChanges()
{
    return ofAccounts(u"RECALP"_s, u"VALOR"_s, u"FICHA_DEDUZ"_s);
}

Movements receipts()
{
    return ofAccounts(u"RECEIT"_s, u"VAREC"_s, u"FICHADEDUZ"_s);
}

Movements appropriations(const QString &table)
{
    return {.rows = table, .amount = u"DOTAC"_s, .names = {u"DESPES"_s, u"DESDIS"_s}};
}

Movements credits()
{
    return {.rows = u"DESALD"_s,
            .amount = u"VALOR"_s,
            .date = u"DTLAN"_s,
            .names = {u"DESALD"_s},
            .joins = {budgetLine(), budgetLine(u"DESPES"_s)}};
}

Movements commitments()
{
    return commitmentRows(u"DESPES"_s, u"VADEM"_s, u"DATAE"_s);
}

Movements liquidations()
{
    return commitmentRows(u"VIEWLIQ"_s, u"VADEM"_s, u"DATAE"_s);
}

Movements payments()
{
    return commitmentRows(u"VIEWVAPAG"_s, u"VAPAG"_s, u"DTPAG"_s);
}

Movements stillToPay(QDate day, const QString &amount)
{
    return commitmentRows(u"CALCULA_APAGAR("_s + sqlDate(day) + u')', amount, {});
}

Movements journal()
{
    return {.rows = u"CONDIA_TCE"_s,
            .amount = u"COALESCE(CREDI, 0) - COALESCE(DEBIT, 0)"_s,
            .date = u"DATAE"_s,
            .names = {u"CONDIA_TCE"_s},
            .joins = {{u"CONPLA_TCE"_s, u"CONPLA_TCE"_s, u"BALCO"_s, u"BALCO"_s, true},
                      {u"TABEMPRESA"_s, u"TABEMPRESA"_s, u"EMPRESA"_s, u"UG"_s, true}}};
}

QString isChosenAccount(const QString &ANEXO, const QString &item, ChosenAccounts which)
{
    const QString sign = which == ChosenAccounts::Added        ? u" AND S.SUBTRAIR IS NULL"_s
                         : which == ChosenAccounts::Subtracted ? u" AND S.SUBTRAIR = 'SIM'"_s
                                                               : QString();
    return u"CONDIA_TCE.BALCO IN (SELECT S.BALCO FROM STN_SQL S WHERE S.ANEXO = '%1' AND S.ITEM = %2"
           " AND S.TIPO IN ('U', 'S')%3 AND S.EXERCICIO = (SELECT FIRST 1 MEXER FROM CADCLI))"_s.arg(
               ANEXO, item, sign);
}
