"""RGF annex 1, the personnel expense of twelve months against its limits."""
from decimal import Decimal

from annex03 import NET, revenue_table, twelve_months
from books import YEAR_END, total
from tables import add_totals, write_page, write_table

CHAMBER, PENSION_FUND = 2, 3
# Whose expense counts, and the share of the revenue that it may reach.
POWERS = {"executive": (lambda entity: entity != CHAMBER, 54), "chamber": (lambda entity: entity == CHAMBER, 6),
          "municipality": (lambda entity: True, 60)}
ACTIVE, INACTIVE, OUTSOURCED = 2, 3, 4
ELEMENTS = {6: ["94"], 7: ["91"], 8: ["92"]}
PENSIONS = 9
EXTRAORDINARY_SESSIONS = 10  # of the chamber, which has held none
GROSS, DEDUCTED, NET_EXPENSE, REVENUE, SHARE = 1, 5, 30, 50, 60
TITLES = {1: "**Despesa bruta (I)**", 2: "Pessoal ativo", 3: "Inativos e pensionistas", 4: "Terceirização",
          5: "**Não computadas (II)**", 6: "Indenizações", 7: "Decisões judiciais", 8: "Exercícios anteriores",
          9: "Inativos com recursos vinculados", 30: "**Despesa líquida (III)**", 50: "Receita corrente líquida",
          60: "**Despesa total**", 70: "Limite máximo", 80: "Limite prudencial", 90: "Limite de alerta"}


def lines_of(budget_line):
    """The lines that an expense of that nature feeds."""
    element = budget_line.nature[7:9]
    if budget_line.nature.startswith("3.3") and element == "34":
        return [OUTSOURCED]
    if not budget_line.nature.startswith("3.1"):
        return []
    if element in ("01", "03", "05", "09"):
        return [INACTIVE] + ([PENSIONS] if budget_line.entity == PENSION_FUND else [])
    return [ACTIVE] + [line for line, elements in ELEMENTS.items() if element in elements]


def sums(book, counts, column, first, last):
    """By line, from one month to another."""
    found = dict.fromkeys([ACTIVE, INACTIVE, OUTSOURCED, *ELEMENTS, PENSIONS], Decimal(0))
    for number, line in book.budget_lines.items():
        own = [m for m in book.movements if m.budget_line == number and m.commitment]
        for target in lines_of(line) if counts(line.entity) else []:
            found[target] += total(own, column, f"{first:02}-01", f"{last:02}-31")
    return found


def statement(town, power, last):
    counts, limit = POWERS[power]
    before = sums(town.previous_year, counts, "liquidated", last + 1, 12)
    year = sums(town.year, counts, "liquidated", 1, last)
    unpaid = dict.fromkeys(year, Decimal(0))
    if last == int(YEAR_END[:2]):
        committed = sums(town.year, counts, "committed", 1, 12)
        # That of the pensions is their last month's expense.
        unpaid = {line: committed[line] - year[line] if line < PENSIONS and line != 8 else Decimal(0) for line in year}
    else:
        year_before = sums(town.previous_year, counts, "committed", 1, 12)
        spent = sums(town.previous_year, counts, "liquidated", 1, 12)
        before = {line: before[line] + (year_before[line] - spent[line] if line != 8 else 0) for line in before}

    table = {line: {"TOTAL": before[line] + year[line], "RESTOS": unpaid[line], "PREV_ATUAL": None} for line in year}
    if power == "chamber":
        table[EXTRAORDINARY_SESSIONS] = dict.fromkeys(("TOTAL", "RESTOS"), Decimal(0))
    add_totals(table, [(GROSS, [2, 3, 4]), (DEDUCTED, [6, 7, 8, 9])], ["TOTAL", "RESTOS"])
    table[NET_EXPENSE] = {c: table[GROSS][c] - table[DEDUCTED][c] for c in ("TOTAL", "RESTOS")}
    revenue = twelve_months(revenue_table(town), last)[NET]["TOTAL"]
    table[REVENUE] = {"TOTAL": revenue}
    spent = table[NET_EXPENSE]["TOTAL"] + table[NET_EXPENSE]["RESTOS"]
    table[SHARE] = {"TOTAL": spent, "PREV_ATUAL": (spent / revenue * 100).quantize(Decimal("0.0001"))}
    for line, part in ((70, 100), (80, 95), (90, 90)):
        share = Decimal(limit * part) / 100
        table[line] = {"TOTAL": revenue * share / 100, "PREV_ATUAL": share}
    return {line: {"TOTAL": None, "RESTOS": None, "PREV_ATUAL": None} | row for line, row in table.items()}


def page(columns):
    rows = ["| line |  | " + " | ".join(columns) + " |", "|---|---|" + "---:|" * len(columns)]
    for line, title in TITLES.items():
        amounts = [table[line]["TOTAL"] for table in columns.values()]
        if any(amounts):
            rows.append("| " + " | ".join([str(line), title] + [f"{amount:,.0f}" for amount in amounts]) + " |")
    shares = [f"{table[SHARE]['PREV_ATUAL']:.2f}" for table in columns.values()]
    return "\n".join(rows + ["|  | **% da receita** | " + " | ".join(shares) + " |"])


def write(town):
    shown = {}
    for power, last in (("executive", 4), ("executive", 12), ("chamber", 12), ("municipality", 12)):
        table = statement(town, power, last)
        write_table(f"rgf01_{power}_{last:02}.tsv", ["SEQ"], ["TOTAL", "RESTOS", "PREV_ATUAL"], table)
        shown[f"{power} {last:02}/2016"] = table
    write_page("rgf01.md", {"RGF annex 1, personnel expense": page(shown)})
