"""RREO annex 12, the town's own expense on health. Link 114 stands for the money of SUS."""
from decimal import Decimal

from books import BIMESTERS, YEAR_END, total
from tables import page_table, percentage, write_page, write_table

COLUMNS = ["PREV_INICIAL", "PREV_ATUAL", "PERIODO", "ACUMULADA", "NPROCESSADO", "ALTERACAO"]
SHARES = ["PERC_EMP", "PERC"]

# Report line -> the accounts of revenue.sql that it sums.
RECEIVED = {2: [1], 3: [2], 4: [3], 5: [4], 7: [43], 8: [47], 9: [44], 21: [27], 22: [28], 23: [35], 24: [34], 25: [36],
            31: [33], 51: [29]}
GIVEN_BACK = {2: [911]}
NATURES = {101: "3.1", 102: "3.2", 103: "3.3", 111: "4.4", 112: "4.5", 113: "4.6"}
# 301 to 306 come first, whatever else the town spends on; the last row is for what has no subfunction.
SUBFUNCTIONS = {401: 301, 402: 302, 403: 303, 404: 304, 405: 305, 406: 306, 407: 122}

EMPTY = [6, 32, 52, 53, 54, 60, 70, 80, 130, 131, 134, 135, 140, 145, 150, 155, 260, 300, 301, 350, 408]
TOTALS = [(1, range(2, 10)), (30, [31, 32]), (20, [21, 22, 23, 24, 25, 30]), (40, [1, 20]), (50, range(51, 55)),
          (90, [50, 60, 70, 80]), (100, [101, 102, 103]), (110, [111, 112, 113]), (124, [100, 110]),
          (132, [133, 134, 135]), (160, [130, 131, 132]), (170, [124, -160]), (250, [201]), (450, range(401, 409))]


def line_table(town, bimester):
    end = BIMESTERS[bimester][1]
    year = town.year

    def to_date(entries, column):
        return total(entries, column, "01-01", end)

    def amounts(**columns):
        return dict.fromkeys(COLUMNS + SHARES, Decimal(0)) | columns

    def revenue(line):
        entries = [m for m in year.movements if m.account in RECEIVED[line] + GIVEN_BACK.get(line, [])]
        received = to_date(entries, "collected")
        forecast, changes = to_date(entries, "forecast"), to_date(entries, "changes")
        return amounts(PREV_INICIAL=forecast, PREV_ATUAL=forecast + changes, ALTERACAO=changes, PERIODO=received,
                       ACUMULADA=received)

    def expense(counts, shows_changes=False):
        """What one entity of the town pays to another (nature x.x.91) doesn't count."""
        lines = [n for n, b in year.budget_lines.items() if b.function == 10 and b.nature[4:6] != "91" and counts(b)]
        entries = [m for m in year.movements if m.budget_line in lines]
        budget, changes = to_date(entries, "budget"), to_date(entries, "credits")
        committed, liquidated = to_date(entries, "committed"), to_date(entries, "liquidated")
        return amounts(PREV_INICIAL=budget, PREV_ATUAL=budget + changes, PERIODO=committed, ACUMULADA=liquidated,
                       ALTERACAO=changes if shows_changes else Decimal(0),
                       NPROCESSADO=committed - liquidated if end == YEAR_END else Decimal(0))

    table = {line: amounts() for line in EMPTY}
    table |= {line: revenue(line) for line in RECEIVED}
    table |= {line: expense(lambda b, n=nature: b.nature.startswith(n), True) for line, nature in NATURES.items()}
    table[133] = expense(lambda b: b.source == "114")
    table |= {line: expense(lambda b, s=subfunction: b.subfunction == s) for line, subfunction in SUBFUNCTIONS.items()}
    # Medicine of 2015: 30000, of which 20000 came in February and 4000 were annulled in September.
    annulled = Decimal(4000 if end > "09-30" else 0)
    table[201] = amounts(PREV_INICIAL=Decimal(30000), PREV_ATUAL=annulled, PERIODO=Decimal(20000),
                         ACUMULADA=10000 - annulled)
    for line, parts in TOTALS:
        table[line] = amounts(**{c: sum(table[abs(p)][c] * (1 if p > 0 else -1) for p in parts) for c in COLUMNS})
    add_shares(table)

    # The minimum: 15 % of the taxes. In December what is committed counts.
    spent = table[170]["PERIODO" if end == YEAR_END else "ACUMULADA"]
    taxes = table[40]["ACUMULADA"]
    left_over = table[124]["PERC_EMP"]
    table[180] = amounts(ACUMULADA=percentage(spent, taxes), ALTERACAO=spent, PERC_EMP=left_over)
    table[190] = amounts(ACUMULADA=spent - taxes * 15 / 100, PERC_EMP=left_over)
    return table


def add_shares(table):
    whole = table[124]
    for line, row in table.items():
        if 130 <= line <= 170 or 400 < line:
            row["PERC_EMP"] = percentage(row["PERIODO"], whole["PERIODO"])
            row["PERC"] = percentage(row["ACUMULADA"], whole["ACUMULADA"])
        elif line < 130:
            row["PERC_EMP"] = percentage(row["PERIODO"], row["PREV_ATUAL"])
            row["PERC"] = percentage(row["ACUMULADA"] + row["NPROCESSADO"], row["PREV_ATUAL"])


def write(town):
    tables = {bimester: line_table(town, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex12_bimester{bimester}.tsv", ["ORDEM"], COLUMNS + SHARES, table)
    titles = {40: "**Impostos e transferências (III)**", 51: "Transferências do SUS", 124: "**Despesas com saúde (IV)**",
              133: "Custeadas pelo SUS", 170: "**Despesas próprias (VI)**", 180: "**Percentual aplicado**",
              190: "Acima do mínimo de 15%", 201: "Restos de 2015", 401: "Atenção básica",
              402: "Assistência hospitalar", 407: "Administração geral"}
    shown = {bimester: {line: table[line] for line in titles} for bimester, table in tables.items()}
    write_page("annex12.md", {"Annex 12": page_table(titles, shown[1], shown[6], {"not liquidated 6": "NPROCESSADO"},
                                                     {"committed": "PERIODO", "to date": "ACUMULADA"})})
