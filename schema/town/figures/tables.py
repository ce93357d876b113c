"""How the figures of an annex are worked out and written."""
import re
from decimal import Decimal, ROUND_HALF_UP
from pathlib import Path

from books import BIMESTERS, SCRIPTS, YEAR_END, total

EXPECTED = SCRIPTS.parent.parent / "tests" / "town"


def rounded(number):
    return number.quantize(Decimal("0.01"), ROUND_HALF_UP)


def percentage(part, whole):
    return rounded(part / whole * 100) if part and whole else Decimal(0)


def add_totals(table, totals, columns):
    """Every total adds the lines named, in the order in which the reports compute them: (3, [4, 5, 6])."""
    for line, parts in totals:
        table[line] = {c: sum((table[p][c] or 0 for p in parts if p in table), Decimal(0)) for c in columns}


EXPENSE_COLUMNS = ["DOT_INICIAL", "CRED_ADD", "DOT_ATUAL", "DEMP_PER", "DEMP_ACUM", "SALDOEMP", "DLIQ_PER", "DLIQ_ACUM",
                   "SALDO", "RP_NAO_PROCESSADO", "DPAG_ACUM"]
SPENT_COLUMNS = {"updated": "DOT_ATUAL", "committed": "DEMP_PER", "so far": "DEMP_ACUM", "liquidated": "DLIQ_PER",
                 "liq. so far": "DLIQ_ACUM"}


def spending(movements, bimester):
    start, end = BIMESTERS[bimester]

    def so_far(column):
        return total(movements, column, "01-01", end)

    row = {"DOT_INICIAL": so_far("budget"), "CRED_ADD": so_far("credits"),
           "DEMP_PER": total(movements, "committed", start, end), "DEMP_ACUM": so_far("committed"),
           "DLIQ_PER": total(movements, "liquidated", start, end), "DLIQ_ACUM": so_far("liquidated"),
           "DPAG_ACUM": so_far("paid")}
    row["DOT_ATUAL"] = row["DOT_INICIAL"] + row["CRED_ADD"]
    row["SALDOEMP"] = row["DOT_ATUAL"] - row["DEMP_ACUM"]
    row["SALDO"] = row["DOT_ATUAL"] - row["DLIQ_ACUM"]
    row["RP_NAO_PROCESSADO"] = row["DEMP_ACUM"] - row["DLIQ_ACUM"] if end == YEAR_END else Decimal(0)
    return row


def text(value):
    if value is None or value is False:
        return ""
    return f"{value:f}".rstrip("0").rstrip(".") if "." in f"{value:f}" else f"{value:f}"


def write_table(name, keys, columns, table):
    """A file of tests/town: the table's keys are one number or as many as there are key columns."""
    lines = ["\t".join(keys + columns)]
    for key in sorted(table):
        lines.append("\t".join([str(k) for k in (key if isinstance(key, tuple) else (key,))] +
                               [text(table[key][c]) for c in columns]))
    (EXPECTED / name).write_text("\n".join(lines) + "\n", encoding="utf-8")


def page_table(titles, first, last, once, each):
    """Both bimesters side by side; lines without any amount are left out."""
    heads = ["line", ""] + list(once) + [f"{head} {bimester}" for bimester in (1, 6) for head in each]
    lines = ["| " + " | ".join(heads) + " |", "|---|---|" + "---:|" * (len(heads) - 2)]
    for key in sorted(first):
        amounts = [last[key][c] for c in once.values()] + [row[key][c] for row in (first, last) for c in each.values()]
        if any(amounts):
            number = "/".join(str(k) for k in key) if isinstance(key, tuple) else str(key)
            cells = [number, titles.get(key, "")] + [f"{a:,.0f}" if a is not None else "" for a in amounts]
            lines.append("| " + " | ".join(cells) + " |")
    return "\n".join(lines)


def write_page(name, tables):
    """A page of this folder: each table follows its own title, and what people wrote between them stays."""
    path = Path(__file__).with_name(name)
    page = path.read_text(encoding="utf-8") if path.exists() else ""
    for title, table in tables.items():
        if f"# {title}\n" not in page:
            page += ("\n" if page else "") + f"# {title}\n\n"
        place = rf"(?m)(^# {re.escape(title)}\n(?:(?!\||# ).*\n)*)(?:\|.*\n)*"
        page = re.sub(place, lambda m: m[1] + table + "\n", page)
    path.write_text(page, encoding="utf-8")
