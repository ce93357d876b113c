"""RREO annex 8, revenue and expense of education."""
from decimal import Decimal

from books import BIMESTERS, YEAR_END, rows, total
from tables import page_table, percentage, write_page, write_table

# Report line -> the accounts of revenue.sql that it sums.
RECEIVED = {3: [1], 4: [43], 5: [47], 6: [44], 11: [2], 21: [3], 31: [4], 51: [27], 54: [34], 55: [33], 56: [36],
            57: [28], 58: [35], 63: [31], 65: [32], 88: [37]}
GIVEN_BACK = {7: [911]}
KEPT_FOR_FUNDEB = {81: [901], 82: [904], 83: [903], 84: [906], 85: [902], 86: [905]}
# Report line -> the lines of the budget in expense.sql. 3 and 31 pay the teachers, 4 the crèche.
SPENT = {94: [3, 31], 96: [4], 122: [4], 126: [16], 128: [3, 31], 129: [15, 23]}
FUNDEB = [3, 31, 4]

LINES = [*range(1, 8), *range(10, 16), *range(20, 26), *range(30, 36), *range(40, 46), *range(49, 69), *range(70, 76),
         *range(80, 99), 100, 101, 102, 105, 106, 107, 108, *range(110, 114), 115, 116, 118, *range(120, 141), 142, 143,
         144, 145, *range(150, 156), 160, 161, 162, *range(165, 172)]
COLUMNS = ["PREV_INICIAL", "PREV_ATUAL", "EMPENHADO_PER", "EMPENHADO_ACUM", "PERIODO", "ACUMULADO", "RESTOS"]
SHARES = ["PERCENTUAL", "PERCENTUAL_EMP"]
TOTALS = [(2, [3, 4, 5, 6, -7]), (10, [11]), (20, [21]), (30, [31]), (40, [41]), (1, [2, 10, 20, 30, 40]), (50, [51]),
          (49, [50, 54, 55, 56, 57, 58]), (60, [1, 49]), (62, [63, 65]), (75, [62]), (80, [81, 82, 83, 84, 85, 86]),
          (87, [88]), (91, [88, -80]), (92, [94]), (95, [96]), (98, [92, 95]), (110, [98]), (121, [122]), (124, [126]),
          (120, [121, 124]), (127, [128, 129]), (134, [120, 127]), (155, [134])]


def line_table(town, bimester):
    start, end = BIMESTERS[bimester]
    year = town.year

    def amounts(**columns):
        return dict.fromkeys(COLUMNS + SHARES, Decimal(0)) | columns

    def revenue(accounts, sign=1):
        entries = [m for m in year.movements if m.account in accounts]
        forecast = total(entries, "forecast", "01-01", end)
        return amounts(PREV_INICIAL=sign * forecast,
                       PREV_ATUAL=sign * (forecast + total(entries, "changes", "01-01", end)),
                       PERIODO=sign * total(entries, "collected", start, end),
                       ACUMULADO=sign * total(entries, "collected", "01-01", end))

    def expense(budget_lines):
        entries = [m for m in year.movements if m.budget_line in budget_lines and m.column != "surplus"]
        budget = total(entries, "budget", "01-01", end)
        row = amounts(PREV_INICIAL=budget, PREV_ATUAL=budget + total(entries, "credits", "01-01", end),
                      EMPENHADO_PER=total(entries, "committed", start, end),
                      EMPENHADO_ACUM=total(entries, "committed", "01-01", end),
                      PERIODO=total(entries, "liquidated", start, end),
                      ACUMULADO=total(entries, "liquidated", "01-01", end))
        if end == YEAR_END:
            row["RESTOS"] = row["EMPENHADO_ACUM"] - row["ACUMULADO"]
        return row

    table = {line: amounts() for line in LINES}
    table |= {line: revenue(accounts) for line, accounts in RECEIVED.items()}
    table |= {line: revenue(accounts, -1) for line, accounts in (GIVEN_BACK | KEPT_FOR_FUNDEB).items()}
    table |= {line: expense(budget_lines) for line, budget_lines in SPENT.items()}
    for line, parts in TOTALS:
        table[line] |= {c: sum(table[abs(p)][c] * (1 if p > 0 else -1) for p in parts) for c in COLUMNS}
    for row in table.values():
        row["PERCENTUAL"] = percentage(row["ACUMULADO"], row["PREV_ATUAL"])
        row["PERCENTUAL_EMP"] = percentage(row["EMPENHADO_ACUM"], row["PREV_ATUAL"])
    add_indicators(table)

    # School transport of 2015, paid on 11 April.
    open_until = "04-11"
    table[161]["PERIODO"] = table[160]["PERIODO"] = Decimal(12000 if end < open_until else 0)
    add_fundeb_cash(table, year, end)
    return table


def add_indicators(table):
    """The minimums, and what doesn't count for them. No commitment lacked money in the FUNDEB account."""
    def to_date(line):
        return table[line]["ACUMULADO"]

    table[111]["ACUMULADO"] = percentage(to_date(92), to_date(87))
    table[112]["ACUMULADO"] = percentage(to_date(95), to_date(87))
    table[113]["ACUMULADO"] = percentage(to_date(87) - to_date(92) - to_date(95), to_date(87))
    for column in ("PREV_INICIAL", "PREV_ATUAL", "PERIODO", "ACUMULADO"):
        table[118][column] = table[60][column] / 4
    table[118]["PERCENTUAL"] = table[60]["PERCENTUAL"]
    table[135]["ACUMULADO"] = table[143]["ACUMULADO"] = to_date(91)

    counted = table[144]
    counted |= {column: table[120][column] + table[127][column] for column in COLUMNS}
    counted["ACUMULADO"] -= to_date(143)
    counted["PERCENTUAL"] = percentage(counted["ACUMULADO"], counted["PREV_ATUAL"])
    counted["PERCENTUAL_EMP"] = percentage(counted["EMPENHADO_ACUM"], counted["PREV_ATUAL"])
    # In December what is not yet liquidated counts too; RESTOS is 0 before.
    counted["ACUMULADO"] += counted["RESTOS"]
    minimum = percentage(counted["ACUMULADO"], to_date(60))
    table[145] |= dict.fromkeys(("PREV_INICIAL", "PREV_ATUAL", "PERIODO", "ACUMULADO", "PERCENTUAL"), minimum)


def add_fundeb_cash(table, year, end):
    """The bank account 1018-1: its opening balance, what came in and what was paid."""
    opening = next(row["SALDOINICIAL"] for row in rows("cash.sql", "DESCON") if row["TIPO"] == "FU")
    paid = total([m for m in year.movements if m.budget_line in FUNDEB], "paid", "01-01", end)
    received = table[88]["ACUMULADO"]
    for line, amount in {165: opening, 166: received, 167: paid, 168: paid, 171: opening + received - paid}.items():
        table[line]["ACUMULADO"] = Decimal(amount)


def write(town):
    tables = {bimester: line_table(town, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex08_bimester{bimester}.tsv", ["SEQ"], COLUMNS + SHARES, table)
    titles = {60: "**Impostos e transferências (3)**", 88: "Transferências do FUNDEB", 80: "Destinado ao FUNDEB",
              92: "Profissionais do magistério", 120: "Educação infantil", 127: "Ensino fundamental",
              143: "Deduções para o limite", 144: "**Despesas para o limite**", 145: "**Mínimo de 25%**",
              111: "**Mínimo de 60% do FUNDEB**"}
    shown = {bimester: {line: table[line] for line in titles} for bimester, table in tables.items()}
    write_page("annex08.md", {"Annex 8": page_table(titles, shown[1], shown[6], {"not liquidated 6": "RESTOS"},
                                                    {"to date": "ACUMULADO"})})
