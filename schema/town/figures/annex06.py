"""RREO annex 6, the primary result."""
from decimal import Decimal

from books import BIMESTERS, YEAR_END, total
from tables import page_table, write_page, write_table

# Which accounts an accountant finds in each line. The codes that deduct from the FPM and the ICMS stand beside them,
# those of the other transfers among the others (38).
REVENUE = {3: [1], 4: [3], 5: [2], 6: [4], 7: [5, 6], 8: [7], 9: [],
           11: [8, 66, 67, 201, 202], 12: [9, 10, 11],
           21: [12, 13, 14, 15, 16, 17, 18, 203, 204, 205, 206, 207], 22: [13, 14],
           31: [36], 32: [33], 33: [41], 34: [27, 901], 35: [34, 904], 36: [35], 37: [28],
           38: [29, 30, 31, 32, 37, 38, 39, 40, 42, 902, 903, 905, 906, 915],
           41: [47], 42: [19, 20, 21, 22, 23, 24, 25, 26, 68, 43, 44, 45, 46, 48, 49, *range(208, 229)],
           50: [*range(50, 66), 69], 51: [50, 51, 64, 65], 52: [54], 53: [52, 53, 69], 61: [60],
           62: [55, 56, 57, 58, 59], 70: [61, 62, 63]}
NET = [3, 4, 5, 6, 7, 21, 22, 33]  # what is given back, or will be, is taken away here
EXPENSE = {151: "3.1", 152: "3.2", 153: "3.3", 156: "4.4", 160: "4.5", 161: "4.6"}
CONTINGENCY, PENSIONS, EARLIER, GOAL = 163, 165, 190, 200

# A negative line is taken away.
TOTALS = [(2, [3, 4, 5, 6, 7, 8, 9]), (10, [11, 12]), (20, [21, -22]), (30, [31, 32, 33, 34, 35, 36, 37, 38]),
          (40, [41, 42]), (1, [2, 10, 20, 30, 40]), (60, [61, 62]), (80, [50, -51, -52, -53]), (90, [1, 80]),
          (150, [151, 152, 153]), (154, [150, -152]), (157, [158, 159, 160]), (155, [156, 157, 161]),
          (162, [155, -158, -159, -161]), (170, [154, 162, 163, 165]), (180, [90, -170])]
AMOUNTS = ["PREV_INICIAL", "PREV_ATUAL", "EMPENHO_PER", "EMPENHO", "PERIODO", "ACUMULADA", "RP_NAO_PROCESSADO"]
BEFORE = {"ACUMULADA": "ACUM_ANTER", "EMPENHO": "EMPENHO_ANTER", "RP_NAO_PROCESSADO": "RP_NAO_PROCESSADO_ANTER"}


def nothing(*known):
    return {column: Decimal(0) if column in known or not known else None for column in AMOUNTS}


def year_table(book, bimester):
    start, end = BIMESTERS[bimester]
    table = {line: nothing() for line in (158, 159, GOAL)}

    def so_far(movements, *columns):
        return sum(total(movements, column, "01-01", end) for column in columns)

    for line, accounts in REVENUE.items():
        own = [m for m in book.movements if m.account in accounts or (
            line in NET and m.account and book.accounts[m.account].deducts_from in accounts and
            book.accounts[m.account].code[:2] not in ("95", "97", "99"))]
        table[line] = nothing() | {
            "PREV_INICIAL": so_far(own, "forecast"), "PREV_ATUAL": so_far(own, "forecast", "changes"),
            "PERIODO": total(own, "collected", start, end), "ACUMULADA": so_far(own, "collected")}
    for line, nature in EXPENSE.items():
        own = [m for m in book.movements
               if m.budget_line and book.budget_lines[m.budget_line].nature.startswith(nature)]
        table[line] = {
            "PREV_INICIAL": so_far(own, "budget"), "PREV_ATUAL": so_far(own, "budget", "credits"),
            "EMPENHO_PER": total(own, "committed", start, end),
            "EMPENHO": so_far(own, "committed"),
            "PERIODO": total(own, "liquidated", start, end), "ACUMULADA": so_far(own, "liquidated"),
            "RP_NAO_PROCESSADO": so_far(own, "committed") - so_far(own, "liquidated")
            if end == YEAR_END else Decimal(0)}

    def reserved_for(pensions):
        return so_far([m for m in book.movements if m.budget_line and
                       book.budget_lines[m.budget_line].nature[0] in "79" and
                       (book.budget_lines[m.budget_line].kind == "PR") == pensions], "budget", "credits")
    table[CONTINGENCY] = nothing("PREV_ATUAL") | {"PREV_ATUAL": reserved_for(False)}
    table[PENSIONS] = nothing("PREV_ATUAL") | {"PREV_ATUAL": reserved_for(True)}
    surplus = so_far(book.movements, "surplus")
    table[EARLIER] = nothing("ACUMULADA") | {"ACUMULADA": surplus, "EMPENHO": surplus}
    for line, parts in TOTALS:
        table[line] = {column: sum((table[abs(p)][column] or 0) * (1 if p > 0 else -1) for p in parts)
                       for column in AMOUNTS}
    return table


def primary_result(town, bimester):
    table = year_table(town.year, bimester)
    before = year_table(town.previous_year, bimester)
    year_ends = BIMESTERS[bimester][1] == YEAR_END
    for line, row in table.items():
        for column, of_before in BEFORE.items():
            only_expense = column != "ACUMULADA"
            unknown = line == GOAL or (only_expense and line <= 90)
            row[of_before] = Decimal(0) if unknown else before[line][column] or Decimal(0)
        if not year_ends and line in (CONTINGENCY, PENSIONS, EARLIER):
            row["RP_NAO_PROCESSADO_ANTER"] = None
    revenue, expense = table[90], table[170]
    table[180] |= {"EMPENHO": revenue["ACUMULADA"] - expense["EMPENHO"],
                   "EMPENHO_ANTER": revenue["ACUM_ANTER"] - expense["EMPENHO_ANTER"]}
    return table


TITLES = {1: "**Receitas primárias correntes (I)**", 2: "*Receita tributária*", 10: "*Contribuições*",
          20: "*Patrimonial líquida*", 21: "Patrimonial", 22: "Aplicações financeiras", 30: "*Transferências correntes*",
          34: "FPM", 35: "ICMS", 38: "Outras transferências", 40: "*Demais receitas correntes*",
          50: "Receitas de capital (II)", 51: "Operações de crédito (III)", 52: "Amortização de empréstimos (IV)",
          53: "Alienação de bens (V)", 80: "**Receitas primárias de capital (VI)**",
          90: "**Receita primária total (VII)**", 150: "Despesas correntes (VIII)", 152: "Juros (IX)",
          154: "**Despesas primárias correntes (X)**", 155: "Despesas de capital (XI)", 161: "Amortização (XIV)",
          162: "**Despesas primárias de capital (XV)**", 163: "Reserva de contingência (XVI)",
          165: "Reserva do RPPS (XVII)", 170: "**Despesa primária total (XVIII)**",
          180: "**Resultado primário (XIX)**", 190: "Saldos de exercícios anteriores"}


def write(town):
    tables = {bimester: primary_result(town, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex06_bimester{bimester}.tsv", ["ORDEM"], AMOUNTS + list(BEFORE.values()), table)
    shown = [{line: table[line] for line in TITLES} for table in tables.values()]
    write_page("annex06.md", {"Annex 6": page_table(
        TITLES, *shown, {"not liquidated 6": "RP_NAO_PROCESSADO"},
        {"updated": "PREV_ATUAL", "committed": "EMPENHO", "so far": "ACUMULADA", "the year before": "ACUM_ANTER"})})
