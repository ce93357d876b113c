"""RREO annex 4, the pension system."""
from decimal import Decimal

from books import BIMESTERS, YEAR_END, rows, total
from tables import add_totals, page_table, write_page, write_table

# Which accounts and budget lines of the pension fund an accountant finds in each line.
REVENUE = {5: [8], 6: [66], 7: [67], 14: [12], 15: [14], 16: [18], 17: [68], 19: [46], 20: [49], 23: [54], 24: [63],
           26: [201, 203, 208, 227, 231, 233, 241],
           84: [201], 93: [203], 94: [208], 95: [227], 97: [231], 98: [233], 99: [241]}
EXPENSE = {32: [44], 33: [45], 36: [6], 37: [7], 46: [46], 111: [46]}
RESERVE = {70: [29, 30]}
ASSETS = {75: ["2002-2"], 76: ["2000-2"], 77: ["2001-2"], 78: ["2003-2"]}
EMPTY = [9, 10, 11, 12, 22, 38, 40, 41, 42, 44, 45, 62, 63, 64, 66, 67, 68, 85, 86, 88, 89, 90, 91, 92, 112]

TOTALS = [(4, [5, 6, 7]), (8, [9, 10, 11]), (3, [4, 8]), (13, [14, 15, 16]), (18, [19, 20]), (2, [3, 12, 13, 17, 18]),
          (21, [22, 23, 24]), (1, [2, 21]), (27, [1, 26]),
          (31, [32, 33]), (35, [36, 37, 38]), (39, [40, 41, 42]), (43, [44, 45]), (34, [35, 39, 43]), (30, [31, 34]),
          (47, [30, 46]), (61, [62, 63, 64]), (65, [66, 67, 68]), (60, [61, 65]),
          (83, [84, 85, 86]), (87, [88, 89, 90]), (82, [83, 87]), (81, [82, 91, 92]), (80, [81, 93, 94, 95]),
          (96, [97, 98, 99]), (101, [80, 96]), (110, [111, 112]), (113, [110])]
INTRA_BUDGET_EXPENSE = 111

AMOUNTS = ["PREV_INICIAL", "PREV_ATUAL", "EMPENHADO_PER", "EMPENHADO", "PERIODO", "ACUMULADO", "RP_NAO_PROCESSADO"]
BOTH_YEARS = ["EMPENHADO", "ACUMULADO", "RP_NAO_PROCESSADO"]
COLUMNS = AMOUNTS + [f"{column}_ANT" for column in BOTH_YEARS]


def opening_balance(account):
    return Decimal(next(row["SALDOINICIAL"] for row in rows("cash.sql", "DESCON") if row["CONTA"] == account))


def balance(book, account, end):
    """What an account of the fund holds: its opening balance, what came in and what was paid from it."""
    opening = opening_balance(account)
    investments = [14]
    if account == "2001-2":
        received = investments
    elif account == "2000-2":
        received = {a for accounts in REVENUE.values() for a in accounts if a not in investments} | {48}
    else:
        return opening
    collected = [m for m in book.movements if m.account in received]
    paid = [m for m in book.movements if m.budget_line and book.budget_lines[m.budget_line].source == "103"]
    return opening + total(collected, "collected", "01-01", end) - \
        (total(paid, "paid", "01-01", end) if account == "2000-2" else 0)


def year_table(book, bimester):
    start, end = BIMESTERS[bimester]
    table = {line: dict.fromkeys(AMOUNTS, Decimal(0)) for line in EMPTY}

    def amounts(movements, column):
        return total(movements, column, "01-01", end)

    for line, accounts in REVENUE.items():
        own = [m for m in book.movements if m.account in accounts]
        table[line] = dict.fromkeys(AMOUNTS, Decimal(0)) | {
            "PREV_INICIAL": amounts(own, "forecast"), "PREV_ATUAL": amounts(own, "forecast") + amounts(own, "changes"),
            "PERIODO": total(own, "collected", start, end), "ACUMULADO": amounts(own, "collected")}
    for line, budget_lines in EXPENSE.items():
        own = [m for m in book.movements if m.budget_line in budget_lines]
        table[line] = {
            "PREV_INICIAL": amounts(own, "budget"), "PREV_ATUAL": amounts(own, "budget") + amounts(own, "credits"),
            "EMPENHADO_PER": total(own, "committed", start, end), "EMPENHADO": amounts(own, "committed"),
            "PERIODO": total(own, "liquidated", start, end), "ACUMULADO": amounts(own, "liquidated"),
            "RP_NAO_PROCESSADO": amounts(own, "committed") - amounts(own, "liquidated")
            if end == YEAR_END and line != INTRA_BUDGET_EXPENSE else Decimal(0)}
    for line, budget_lines in RESERVE.items():
        own = [m for m in book.movements if m.budget_line in budget_lines]
        table[line] = dict.fromkeys(AMOUNTS, Decimal(0)) | {
            "PREV_INICIAL": amounts(own, "budget"), "ACUMULADO": amounts(own, "budget") + amounts(own, "credits")}
    for line, accounts in ASSETS.items():
        before = "00-00" if bimester == 1 else f"{2 * bimester - 1:02}-31"  # the last month opens the period
        table[line] = dict.fromkeys(AMOUNTS, Decimal(0)) | {
            "PREV_ATUAL": sum(balance(book, account, before) for account in accounts),
            "ACUMULADO": sum(balance(book, account, end) for account in accounts)}
    return table


def pension_table(town, bimester):
    table = year_table(town.year, bimester)
    before = year_table(town.previous_year, bimester)
    for line, row in table.items():
        for column in BOTH_YEARS:
            row[f"{column}_ANT"] = before[line][column]
        if line in RESERVE:
            row["ACUMULADO_ANT"] = Decimal(0)
        if line in ASSETS:  # the year before ended as this one opened
            row["ACUMULADO_ANT"] = sum(opening_balance(account) for account in ASSETS[line])
    add_totals(table, TOTALS, COLUMNS)
    revenue, expense = table[27], table[47]
    table[50] = {column: revenue[column] - expense[column] for column in COLUMNS}
    table[50] |= {"PERIODO": revenue["ACUMULADO"] - expense["PERIODO"],
                  "EMPENHADO": revenue["ACUMULADO"] - expense["EMPENHADO"],
                  "EMPENHADO_ANT": revenue["ACUMULADO_ANT"] - expense["EMPENHADO_ANT"]}
    return table


TITLES = {1: "**Receitas (I)**", 5: "Contribuições dos ativos", 6: "dos inativos", 7: "dos pensionistas",
          14: "Receitas imobiliárias", 15: "Valores mobiliários", 16: "Outras patrimoniais", 17: "Serviços",
          19: "Compensação previdenciária", 20: "Demais receitas correntes", 23: "Amortização de empréstimos",
          24: "Outras de capital", 26: "**Receitas intra-orçamentárias (II)**", 27: "**Total das receitas (III)**",
          30: "**Despesas (IV)**", 32: "Administração, correntes", 33: "Administração, de capital",
          36: "Aposentados", 37: "Pensões", 46: "**Despesas intra-orçamentárias (V)**",
          47: "**Total das despesas (VI)**", 50: "**Resultado (VII)**", 70: "Reserva orçamentária",
          75: "Caixa", 76: "Bancos", 77: "Investimentos", 78: "Outros bens", 101: "**Total das receitas (X)**",
          113: "**Total das despesas (XII)**"}


def write(town):
    tables = {bimester: pension_table(town, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex04_bimester{bimester}.tsv", ["SEQ"], COLUMNS, table)
    shown = [{line: table[line] for line in TITLES} for table in tables.values()]
    write_page("annex04.md", {
        "Annex 4": page_table(TITLES, *shown, {"budget": "PREV_INICIAL", "not liquidated 6": "RP_NAO_PROCESSADO"},
                              {"updated": "PREV_ATUAL", "committed so far": "EMPENHADO", "so far": "ACUMULADO",
                               "the year before": "ACUMULADO_ANT"})})
