"""RREO annex 5, the nominal result."""
from decimal import Decimal

from books import BIMESTERS, total
from journal import PENSION_FUND, balance, journal, listed
from tables import add_totals, page_table, write_page, write_table

# Whose accounts count in each line that chart.sql lists; what the town owes counts positive.
OWED = {1: False, 5: False, 8: False, 20: True, 21: True, 27: True, 29: True}
OWNED = {3: False, 4: False, 24: True, 25: True, 26: True}
PRIVATISATIONS, SHARES = 7, "2211.01"
TOTALS = [(19, [20, 21])]
COLUMNS = ["EXER_ANT", "BIM_ANT", "BIM_ATUAL"]


def days(bimester):
    """The opening, the end of the bimester before and that of this one."""
    return dict(zip(COLUMNS, ["", BIMESTERS[bimester - 1][1] if bimester > 1 else "", BIMESTERS[bimester][1]]))


def difference(table, *lines):
    """The first line and those with a positive number, less the others."""
    return {c: sum(table[abs(line)][c] * (1 if line > 0 else -1) for line in lines) for c in COLUMNS}


def nominal_table(town, entries, bimester):
    table = {}
    accounts = listed("RREO05")
    for sign, lines in ((1, OWED), (-1, OWNED)):
        for line, of_fund in lines.items():
            own = [e for e in entries if e.account in accounts[line] and (e.entity == PENSION_FUND) == of_fund]
            table[line] = {c: sign * balance(own, day) + 0 for c, day in days(bimester).items()}
    sold = [m for m in town.year.movements if m.account and town.year.accounts[m.account].code.startswith(SHARES)]
    table[PRIVATISATIONS] = {c: total(sold, "collected", "01-01", day) for c, day in days(bimester).items()}
    add_totals(table, TOTALS, COLUMNS)
    table[2] = {c: max(amount, Decimal(0)) for c, amount in difference(table, 3, 4, -5).items()}
    table[6] = difference(table, 1, -2)
    table[9] = difference(table, 6, 7, -8)
    fiscal_debt = table[9]
    table[10] = {"EXER_ANT": Decimal(0), "BIM_ANT": fiscal_debt["BIM_ATUAL"] - fiscal_debt["BIM_ANT"],
                 "BIM_ATUAL": fiscal_debt["BIM_ATUAL"] - fiscal_debt["EXER_ANT"]}
    table[23] = difference(table, 24, 25, 26, -27)
    table[28] = difference(table, 19, -23)
    table[30] = difference(table, 28, -29)
    return table


TITLES = {1: "**Dívida consolidada (I)**", 2: "**Deduções (II)**", 3: "Caixa", 4: "Demais haveres",
          5: "Restos a pagar processados", 6: "**Dívida consolidada líquida (III)**", 7: "**Privatizações (IV)**",
          8: "**Passivos reconhecidos (V)**", 9: "**Dívida fiscal líquida**", 10: "**Resultado nominal**",
          19: "**Dívida previdenciária (VII)**", 20: "Passivo atuarial", 21: "Demais dívidas",
          23: "**Deduções (VIII)**", 24: "Caixa", 25: "Investimentos", 26: "Demais haveres",
          27: "Restos a pagar processados", 28: "**Dívida líquida previdenciária (IX)**",
          29: "**Passivos reconhecidos (X)**", 30: "**Dívida fiscal previdenciária (XI)**"}


def write(town):
    entries = journal(town)
    tables = {bimester: nominal_table(town, entries, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex05_bimester{bimester}.tsv", ["SEQ"], COLUMNS, table)
    write_page("annex05.md", {
        "Annex 5": page_table(TITLES, tables[1], tables[6], {"opening": "EXER_ANT"},
                              {"before": "BIM_ANT", "at the end": "BIM_ATUAL"})})
