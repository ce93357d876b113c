"""RREO annex 5, the nominal result."""
from decimal import Decimal

from books import rows
from tables import add_totals, page_table, write_page, write_table

TOWN, FUND = 1, 3
# The accounts of each line as an accountant lists them, and whose they are; what the town owes counts positive.
OWED = {1: (["212110100", "212210100", "222110100", "222110200", "222110300", "222210100", "222210200", "221110500",
             "224110100", "221430100"], TOWN),
        5: (["213110400"], TOWN), 8: (["228910100"], TOWN),
        20: (["227210100"], FUND), 21: (["228910100"], FUND), 27: (["213110400"], FUND), 29: (["228910100"], FUND)}
OWNED = {3: (["111110100", "111111900", "111115000"], TOWN), 4: (["113110100", "113810600"], TOWN),
         24: (["111150600"], FUND), 25: (["114110900", "114111000"], FUND), 26: (["113110100"], FUND)}
PRIVATISATIONS = 7
TOTALS = [(19, [20, 21])]
COLUMNS = ["EXER_ANT", "BIM_ANT", "BIM_ATUAL"]


def balances(entries, bimester):
    """Credits less debits when the year began, before the bimester and at its end."""
    def until(month):
        return sum((Decimal(e["CREDI"] - e["DEBIT"]) for e in entries if int(e["DATAE"][5:7]) <= month), Decimal(0))

    opening = sum((Decimal(e["CREDI"] - e["DEBIT"]) for e in entries if e["IE"] <= 3), Decimal(0))
    return dict(zip(COLUMNS, [opening, opening if bimester == 1 else until(2 * bimester - 2), until(2 * bimester)]))


def difference(table, *lines):
    """The first line and those with a positive number, less the others."""
    return {c: sum(table[abs(line)][c] * (1 if line > 0 else -1) for line in lines) for c in COLUMNS}


def nominal_table(journal, bimester):
    table = {}
    for sign, listed in ((1, OWED), (-1, OWNED)):
        for line, (accounts, entity) in listed.items():
            own = [e for e in journal if e["BALCO"] in accounts and e["UG"] == entity]
            table[line] = {c: sign * amount + 0 for c, amount in balances(own, bimester).items()}
    sold = [e for e in journal if e["BALCO"] == "621200000" and e.get("CODRE", "").startswith("221101")]
    table[PRIVATISATIONS] = balances(sold, bimester)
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


def write(_):
    journal = rows("journal.sql", "CONDIA_TCE")
    tables = {bimester: nominal_table(journal, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex05_bimester{bimester}.tsv", ["SEQ"], COLUMNS, table)
    write_page("annex05.md", {
        "Annex 5": page_table(TITLES, tables[1], tables[6], {"opening": "EXER_ANT"},
                              {"before": "BIM_ANT", "at the end": "BIM_ATUAL"})})
