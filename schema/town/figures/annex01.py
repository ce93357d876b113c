"""RREO annex 1, the budget balance. The headings of the year's scripts name the lines that their rows feed."""
import re
from decimal import Decimal

from books import BIMESTERS, SCRIPTS, YEAR_END, total
from tables import EXPENSE_COLUMNS, SPENT_COLUMNS, add_totals, page_table, percentage, spending, \
    write_page, write_table

REVENUE, EXPENSE = "revenue.sql", "expense.sql"

# Every total adds the lines named, in the order in which the reports compute them.
REVENUE_TOTALS = [
    (3, [4, 5, 6]), (10, [11, 12, 13]), (20, [21, 22, 23, 24, 25, 26, 27]), (30, [31, 32, 33]),
    (40, [41, 42, 43, 44]), (50, [51]), (60, [61, 62, 63, 64, 65, 66]), (70, [71, 72, 73, 74, 75]),
    (2, [3, 10, 20, 30, 40, 50, 60, 70]),
    (81, [82, 83]), (90, [91, 92]), (110, [111, 112, 113, 114, 115, 116, 117]), (120, [121, 122, 123]),
    (80, [81, 90, 100, 110, 120]), (1, [2, 80]), (130, [131, 132, 133, 134]), (140, [1, 130]),
    (151, [152, 153]), (160, [161, 162]), (150, [151, 160]), (170, [140, 150])]
INTRA_TOTALS = [
    (1003, [1004, 1005, 1006]), (1010, [1011, 1012]), (1020, [1021, 1022, 1023, 1024, 1025]),
    (1030, [1031, 1032, 1033]), (1040, [1041, 1042, 1043, 1044]), (1050, [1051]),
    (1060, [1061, 1062, 1063, 1064, 1065]), (1070, [1071, 1072, 1073, 1074]),
    (1002, [1003, 1010, 1020, 1030, 1040, 1050, 1060, 1070]), (1081, [1082, 1083]), (1090, [1091, 1092]),
    (1110, [1111, 1112, 1113, 1114, 1115, 1116, 1117]), (1120, [1121, 1122, 1123]),
    (1080, [1081, 1090, 1100, 1110, 1120]), (1001, [1002, 1080])]
EXPENSE_TOTALS = [(2, [3, 4, 5]), (10, [11, 12, 13]), (1, [2, 10, 20, 30]), (50, [1, 40]), (61, [62, 63]),
                  (70, [71, 72]), (60, [61, 70]), (80, [50, 60])]
DETAILED_EXPENSE_TOTALS = [(1002, [1003, 1004, 1005]), (1010, [1011, 1012, 1013]), (1001, [1002, 1010, 1020, 1030])]


def detailed_totals():
    """The detailed layout splits the taxes, has services as one line and the intra-budget block in place of 130."""
    changed = {50: None, 40: [42, 43, 44], 140: [1, 1001]}
    totals = [(4, [4001, 4002, 4003, 4004])]
    for line, parts in REVENUE_TOTALS:
        if line == 130:
            totals += INTRA_TOTALS
        elif changed.get(line, parts):
            totals.append((line, changed.get(line, parts)))
    return totals


def lines_fed(book, script, detailed):
    """Report line -> the movements below its headings."""
    result = {}
    for block in book.blocks:
        for number, detail, _ in (h.groups() for h in block.headings if block.script == script):
            if detailed and detail == "none":
                continue
            line = int(detail) if detailed and detail else int(number)
            result.setdefault(line, []).extend(block.movements)
    return result


REVENUE_COLUMNS = ["PREV_INICIAL", "PREV_ATUAL", "PERIODO", "ACUMULADA", "AREALIZAR"]


def revenue_table(book, bimester, detailed):
    start, end = BIMESTERS[bimester]
    table = {line: dict.fromkeys(REVENUE_COLUMNS, Decimal(0)) for line in (25, 117, 153, 162)}
    for line, fed in lines_fed(book, REVENUE, detailed).items():
        row = {"PREV_INICIAL": total(fed, "forecast", "01-01", end),
               "PERIODO": total(fed, "collected", start, end),
               "ACUMULADA": total(fed, "collected", "01-01", end)}
        row["PREV_ATUAL"] = row["PREV_INICIAL"] + total(fed, "changes", "01-01", end)
        row["AREALIZAR"] = row["PREV_ATUAL"] - row["ACUMULADA"]
        table[line] = row
    if detailed:
        table.update({line: dict.fromkeys(REVENUE_COLUMNS, Decimal(0)) for line in (1115, 1117)})
    add_totals(table, detailed_totals() if detailed else REVENUE_TOTALS, REVENUE_COLUMNS)

    # At the end of the year what is committed and not liquidated counts as spent.
    outlay = total(book.movements, "committed" if end == YEAR_END else "liquidated", "01-01", end)
    deficit = max(outlay - table[170]["ACUMULADA"], Decimal(0))
    empty = dict.fromkeys(REVENUE_COLUMNS)
    table[180] = empty | {"ACUMULADA": deficit or None}
    add_totals(table, [(190, [170, 180])], REVENUE_COLUMNS)
    for row in table.values():
        row["PERC1"] = row["PREV_ATUAL"] is not None and percentage(row["PERIODO"], row["PREV_ATUAL"])
        row["PERC2"] = row["PREV_ATUAL"] is not None and percentage(row["ACUMULADA"], row["PREV_ATUAL"])
    table[180] |= {"PERC1": None, "PERC2": None}
    surplus = total(book.movements, "surplus", "01-01", end)
    for line, used in ((200, surplus), (201, surplus), (202, Decimal(0))):
        table[line] = empty | {"PREV_ATUAL": Decimal(0), "ACUMULADA": used, "PERC1": None, "PERC2": None}
    return table


def expense_table(book, bimester, detailed):
    table = {line: dict.fromkeys(EXPENSE_COLUMNS, Decimal(0)) for line in [71, 72] + [1020, 1030] * detailed}
    for line, fed in lines_fed(book, EXPENSE, detailed).items():
        table[line] = spending(fed, bimester)
    totals = list(EXPENSE_TOTALS)
    if detailed:
        at = totals.index((50, [1, 40]))
        totals[at:at + 1] = DETAILED_EXPENSE_TOTALS + [(50, [1, 1001])]
    add_totals(table, totals, EXPENSE_COLUMNS)
    income = total(book.movements, "collected", "01-01", BIMESTERS[bimester][1])
    surplus = max(income - table[80]["DLIQ_ACUM"], Decimal(0))
    table[90] = dict.fromkeys(EXPENSE_COLUMNS) | {"DLIQ_ACUM": surplus or None}
    add_totals(table, [(100, [80, 90])], EXPENSE_COLUMNS)
    for line, row in table.items():
        known = line not in (90, 100)
        row["DEMP_PERC"] = percentage(row["DEMP_ACUM"], row["DOT_ATUAL"]) if known else None
        row["DLIQ_PERC"] = percentage(row["DLIQ_ACUM"], row["DOT_ATUAL"]) if known else None
    table[100] |= {"SALDO": None, "SALDOEMP": None}
    return table


TITLES = {
    "revenue": {1: "**Receitas exceto intra-orçamentárias (I)**", 2: "**Receitas correntes**",
                3: "*Receita tributária*",
                10: "*Receita de contribuições*", 20: "*Receita patrimonial*", 30: "*Receita agropecuária*",
                40: "*Receita industrial*", 50: "*Receita de serviços*",
                60: "*Transferências correntes*",
                70: "*Outras receitas correntes*", 80: "**Receitas de capital**", 81: "*Operações de crédito*",
                90: "*Alienação de bens*", 110: "*Transferências de capital*", 120: "*Outras receitas de capital*",
                130: "**Receitas intra-orçamentárias (II)**", 140: "**Subtotal (III)**",
                150: "**Refinanciamento (IV)**",
                151: "*Internas*", 160: "*Externas*", 170: "**Subtotal com refinanciamento (V)**",
                180: "**Déficit (VI)**",
                190: "**Total (VII)**", 200: "**Saldos de exercícios anteriores**", 201: "Superávit financeiro"},
    "expense": {1: "**Despesas exceto intra-orçamentárias (VIII)**", 2: "*Despesas correntes*",
                10: "*Despesas de capital*",
                40: "**Despesas intra-orçamentárias (IX)**", 50: "**Subtotal (X)**", 60: "**Refinanciamento (XI)**",
                61: "*Dívida interna*", 80: "**Subtotal com refinanciamento (XII)**", 90: "**Superávit (XIII)**",
                100: "**Total (XIV)**"}}


def line_titles(book, script):
    result = {}
    for block in book.blocks:
        for h in block.headings if block.script == script else []:
            result.setdefault(int(h[1]), re.split("[:,]", h[3])[0])
    return result


def revenue_sums(movements):
    return [total(movements, "forecast", "01-01", YEAR_END), total(movements, "changes", "01-01", YEAR_END),
            total(movements, "collected", *BIMESTERS[1]), total(movements, "collected", "01-01", YEAR_END)]


def expense_sums(movements):
    return [total(movements, "budget", "01-01", YEAR_END)] + \
        [total(movements, c, "01-01", end) for end in ("02-29", YEAR_END) for c in ("committed", "liquidated", "paid")]


def write_headings(book, script, sums):
    path = SCRIPTS / script
    text = path.read_text(encoding="utf-8")
    for block in book.blocks:
        for h in block.headings if block.script == script else []:
            detail = f" [{h[2]}]" if h[2] else ""
            amounts = " | ".join(str(int(s)) for s in sums(block.movements))
            text = text.replace(h[0] + "\n", f"-- line {h[1]}{detail} {h[3]} = {amounts}\n", 1)
    path.write_text(text, encoding="utf-8")


def write(town):
    write_headings(town.year, REVENUE, revenue_sums)
    write_headings(town.year, EXPENSE, expense_sums)
    summary = []
    for bimester in (1, 6):
        for layout in ("", "_detailed"):
            income = revenue_table(town.year, bimester, bool(layout))
            outlay = expense_table(town.year, bimester, bool(layout))
            write_table(f"annex01_revenue{layout}_bimester{bimester}.tsv", ["ORDEM"],
                        ["PREV_INICIAL", "PREV_ATUAL", "PERIODO", "PERC1", "ACUMULADA", "PERC2", "AREALIZAR"], income)
            write_table(f"annex01_expense{layout}_bimester{bimester}.tsv", ["ORDEM"],
                        EXPENSE_COLUMNS + ["DEMP_PERC", "DLIQ_PERC"], outlay)
            if not layout:
                summary.append((income, outlay))

    (income1, outlay1), (income6, outlay6) = summary
    write_page("annex01.md", {
        "Annex 1, revenue": page_table(
            line_titles(town.year, REVENUE) | TITLES["revenue"], income1, income6, {"forecast": "PREV_INICIAL"},
            {"updated": "PREV_ATUAL", "collected": "PERIODO", "so far": "ACUMULADA"}),
        "Annex 1, expense": page_table(
            line_titles(town.year, EXPENSE) | TITLES["expense"], outlay1, outlay6,
            {"budget": "DOT_INICIAL", "not liquidated 6": "RP_NAO_PROCESSADO"},
            SPENT_COLUMNS | {"paid so far": "DPAG_ACUM"})})
