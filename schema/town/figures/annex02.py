"""RREO annex 2, the expense by function and subfunction."""
import re

from books import SCRIPTS
from tables import EXPENSE_COLUMNS, SPENT_COLUMNS, page_table, percentage, spending, write_page, write_table

TITLES = {(0, 0, 0): "**Exceto intra-orçamentárias (I)**", (2, 0, 0): "**Intra-orçamentárias (II)**",
          (4, 0, 0): "**Total (III)**"}


def function_table(book, bimester):
    """(kind, function, code) -> amounts: kind 0, 2, 4 totals, 1 ordinary expense, 3 intra-budget expense."""
    groups = {(0, 0, 0): [], (2, 0, 0): [], (4, 0, 0): []}
    for m in book.movements:
        if m.budget_line:
            line = book.budget_lines[m.budget_line]
            kind = 3 if line.nature[4:6] == "91" else 1
            for key in ((kind - 1, 0, 0), (kind, line.function, line.function), (kind, line.function, line.subfunction),
                        (4, 0, 0)):
                groups.setdefault(key, []).append(m)
    table = {key: spending(groups[key], bimester) for key in sorted(groups)}
    whole = table[4, 0, 0]
    for row in table.values():
        for kind in ("DEMP", "DLIQ"):
            row[f"{kind}_PERC"] = percentage(row[f"{kind}_ACUM"], row["DOT_ATUAL"])
            row[f"{kind}_TPERC"] = percentage(row[f"{kind}_ACUM"], whole[f"{kind}_ACUM"])
    return table


def function_titles(keys):
    codes = (SCRIPTS / "expense-codes.sql").read_text(encoding="utf-8")
    function = dict(re.findall(r"TABFUNCAO .*\('(\d+)', '(.*)'\)", codes))
    subfunction = dict(re.findall(r"TABSUBFUNCAO .*\('(\d+)', '(.*)'\)", codes))
    return {k: f"*{function[f'{k[1]:02}']}*" if k[1] == k[2] else subfunction[f"{k[2]:03}"] for k in keys if k[1]}


def write(town):
    tables = {bimester: function_table(town.year, bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex02_bimester{bimester}.tsv", ["GRUPO", "FUNCAO", "CODIGO"],
                    [c for c in EXPENSE_COLUMNS if c != "DPAG_ACUM"] +
                    ["DEMP_PERC", "DEMP_TPERC", "DLIQ_PERC", "DLIQ_TPERC"], table)
    write_page("annex02.md", {
        "Annex 2": page_table(function_titles(tables[1]) | TITLES, tables[1], tables[6],
                              {"budget": "DOT_INICIAL", "not liquidated 6": "RP_NAO_PROCESSADO"}, SPENT_COLUMNS)})
