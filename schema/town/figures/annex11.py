"""RREO annex 11, sold assets and what their money was spent on, for the whole year."""
from decimal import Decimal

from books import YEAR_END, rows, total
from tables import add_totals, write_page, write_table

COLUMNS = ["PREV_INICIAL", "ALTERACAO", "PREV_ATUAL", "ACUMULADA", "EMPENHADAS", "PAGAS", "RP_NAO_PROCESSADOS",
           "RP_PAGOS", "SALDO"]
TITLES = {1: "**Receitas de alienação**", 3: "Bens móveis", 4: "Bens imóveis", 7: "**Aplicação**", 8: "Investimentos",
          9: "Inversões financeiras", 10: "Amortização da dívida", 15: "**Saldo a aplicar**"}
REVENUE = {3: "221", 4: "222"}
EXPENSE = {8: "4.4", 9: "4.5", 10: "4.6"}
LINKS = "12"  # the groups from which sold assets are paid, unless the accountant lists others


def amounts(**given):
    return dict.fromkeys(COLUMNS, Decimal(0)) | {column: Decimal(amount) for column, amount in given.items()}


def disposal_table(book):
    def year(movements, column):
        return total(movements, column, "01-01", YEAR_END)

    table = {line: amounts() for line in (12, 13)}  # the pension fund spends nothing from those groups
    for line, code in REVENUE.items():
        own = [m for m in book.movements if m.account and book.accounts[m.account].code.startswith(code)]
        forecast, changes, collected = (year(own, column) for column in ("forecast", "changes", "collected"))
        table[line] = amounts(PREV_INICIAL=forecast, ALTERACAO=changes, PREV_ATUAL=forecast + changes,
                              ACUMULADA=collected, SALDO=forecast + changes - collected)
    for line, nature in EXPENSE.items():
        own = [m for m in book.movements if m.budget_line and book.budget_lines[m.budget_line].source.startswith(LINKS)
               and book.budget_lines[m.budget_line].nature.startswith(nature)]
        updated, committed, liquidated, paid = (
            year(own, "budget") + year(own, "credits"), year(own, "committed"), year(own, "liquidated"),
            year(own, "paid"))
        table[line] = amounts(PREV_ATUAL=updated, EMPENHADAS=committed, ACUMULADA=liquidated, PAGAS=paid,
                              RP_NAO_PROCESSADOS=committed - liquidated, SALDO=updated - paid)
    add_totals(table, [(1, [3, 4]), (2, [3, 4]), (7, [8, 9, 10]), (6, [8, 9, 10]), (11, [12])], COLUMNS)
    opening = sum(row["SALDOINICIAL"] for row in rows("cash.sql", "DESCON") if row["VINGRUPO"].startswith(LINKS))
    result = table[1]["ACUMULADA"] - table[7]["PAGAS"] - table[7]["RP_PAGOS"]
    table[15] = amounts(PREV_ATUAL=opening, ACUMULADA=result, SALDO=opening + result)
    return table


def write(town):
    table = disposal_table(town.year)
    write_table("annex11.tsv", ["ORDEM"], COLUMNS, table)
    shown = {"updated": "PREV_ATUAL", "committed": "EMPENHADAS", "collected, liquidated": "ACUMULADA", "paid": "PAGAS",
             "not liquidated": "RP_NAO_PROCESSADOS", "balance": "SALDO"}
    lines = ["| line |  | " + " | ".join(shown) + " |", "|---|---|" + "---:|" * len(shown)]
    for line, title in TITLES.items():
        lines.append(f"| {line} | {title} | " + " | ".join(f"{table[line][c]:,.0f}" for c in shown.values()) + " |")
    write_page("annex11.md", {"Annex 11": "\n".join(lines)})
