"""RREO annex 9, credit operations against capital expense."""
from decimal import Decimal

from books import BIMESTERS, YEAR_END, total
from tables import page_table, write_page, write_table

COLUMNS = ["PREV_ATUAL", "EMPENHADO", "PERIODO", "ACUMULADA", "SALDO"]
TITLES = {1: "Operações de crédito (I)", 2: "Despesas de capital", 5: "**Despesas de capital líquidas (II)**",
          6: "**Resultado (III)**"}


def golden_rule(book, bimester):
    end = BIMESTERS[bimester][1]
    borrowed = [m for m in book.movements if m.account and book.accounts[m.account].code.startswith("21")]
    invested = [m for m in book.movements if m.budget_line and book.budget_lines[m.budget_line].nature[0] == "4"]

    def so_far(movements, *columns):
        return sum(total(movements, column, "01-01", end) for column in columns)

    credits = {"PREV_ATUAL": so_far(borrowed, "forecast", "changes"), "EMPENHADO": None, "PERIODO": Decimal(0),
               "ACUMULADA": so_far(borrowed, "collected")}
    credits["SALDO"] = credits["PREV_ATUAL"] - credits["ACUMULADA"]
    capital = {"PREV_ATUAL": so_far(invested, "budget", "credits"), "EMPENHADO": so_far(invested, "committed"),
               "PERIODO": so_far(invested, "liquidated")}
    capital["ACUMULADA"] = capital["EMPENHADO"] - capital["PERIODO"] if end == YEAR_END else Decimal(0)
    capital["SALDO"] = capital["PREV_ATUAL"] - capital["EMPENHADO"]
    result = {column: credits[column] - capital[column] for column in ("PREV_ATUAL", "SALDO")}
    result |= {"EMPENHADO": None, "PERIODO": Decimal(0),
               "ACUMULADA": credits["ACUMULADA"] - capital["EMPENHADO"]}
    nothing = dict.fromkeys(COLUMNS, Decimal(0))
    return {1: credits, 2: capital, 3: nothing, 4: nothing, 5: capital, 6: result}


def write(town):
    tables = {bimester: golden_rule(town.year, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex09_bimester{bimester}.tsv", ["ORDEM"], COLUMNS, table)
    write_page("annex09.md", {"Annex 9": page_table(
        TITLES, tables[1], tables[6], {},
        {"updated": "PREV_ATUAL", "committed": "EMPENHADO", "liquidated": "PERIODO", "so far": "ACUMULADA"})})
