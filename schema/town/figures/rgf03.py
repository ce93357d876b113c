"""RGF annex 3, the guarantees, for the last two quadrimesters and the second semester."""
from decimal import Decimal

from books import rows
from journal import Entry, journal
from rgf02 import REVENUE
from tables import percentage, write_page, write_table

COLUMNS = ["EXER_ANT", "QUADR1", "QUADR2", "QUADR3"]
# The last month of each column but the first, and the revenues that the columns show.
PERIODS = {
    "quadrimester2": ([4, 8], REVENUE[:3]),
    "quadrimester3": ([4, 8, 12], REVENUE),
    "semester2": ([6, 12], [REVENUE[0], Decimal(9_400_000), REVENUE[3]]),
}

# (block, line, row of the court of Maranhão): the title, and the lines that it adds or the journal and its accounts.
LINES = {
    (1, 5, 16): ("Avais internos", "CONDIA_TCE", ["8111"]),
    (1, 6, 17): ("Outras garantias internas", "CONDIA", ["812"]),
    (1, 4, 0): ("*Internas (II)*", [5, 6]),
    (2, 7, 0): ("**Garantias concedidas (III)**", [4]),
    (7, 13, 27): ("Avais externos", "CONDIA_TCE", ["7121401", "7121402"]),
    (7, 14, 28): ("Outras externas", "CONDIA_TCE", ["7121499", "7121403"]),
    (7, 12, 0): ("*Externas (V)*", [13, 14]),
    (7, 16, 30): ("Avais internos", "CONDIA_TCE", ["7121301", "7121302"]),
    (7, 17, 31): ("Outras internas", "CONDIA_TCE", ["7121399", "7121303"]),
    (7, 15, 0): ("*Internas (VI)*", [16, 17]),
    (8, 18, 0): ("**Contragarantias recebidas (VII)**", [12, 15]),
}
EMPTY = [(1, 1, 0), (1, 2, 13), (1, 3, 14)]  # abroad the town answers for nobody


def balance(entries, accounts, last):
    """What stands on the accounts after that day (month and day), in the way in which they grow."""
    return sum((-e.credit if e.account.startswith("7") else e.credit for e in entries
                if e.account.startswith(tuple(accounts)) and e.day <= last), Decimal(0))


def write(town):
    own_journal = [Entry(e["BALCO"], e["EMPRESA"], e["DATAE"][5:], Decimal(e["CREDI"] - e["DEBIT"]))
                   for e in rows("journal.sql", "CONDIA")]
    journals = {"CONDIA_TCE": journal(town), "CONDIA": own_journal}
    for period, (months, revenue) in PERIODS.items():
        days = dict(zip(COLUMNS, ["01-01", *(f"{month:02}-31" for month in months)]))
        table = {place: dict.fromkeys(COLUMNS, Decimal(0)) for place in [*EMPTY, *LINES]}
        for place, (_, source, *accounts) in LINES.items():
            if accounts:
                table[place] |= {column: balance(journals[source], accounts[0], day) for column, day in days.items()}
            else:
                table[place] = {c: sum(row[c] for (_, line, _), row in table.items() if line in source) for c in COLUMNS}

        titles = {place[1]: title for place, (title, *_) in LINES.items()}
        heads = ["line", "", "2015", *(f"{period[:-1]} {number + 1}" for number in range(len(months)))]
        page = [f"| {' | '.join(heads)} |", "|---|---|" + "---:|" * len(days)]
        page += [f"| {line} | {titles[line]} | {' | '.join(f'{row[column]:,.0f}' for column in days)} |"
                 for (_, line, _), row in sorted(table.items()) if line in titles]
        write_page("rgf03.md", {f"RGF annex 3, guarantees, {period[:-1]} {period[-1]}": "\n".join(page)})

        # The Senate's limit is 22 % of the revenue, the alert nine tenths of it.
        followed = dict(zip(COLUMNS, revenue))
        for place, amount in {(3, 8, 19): lambda whole, _: whole, (4, 9, 0): lambda whole, part: percentage(part, whole),
                              (5, 10, 21): lambda whole, _: whole * 22 / 100,
                              (6, 11, 0): lambda whole, _: whole * 198 / 1000}.items():
            table[place] = {c: amount(followed.get(c, Decimal(0)), table[2, 7, 0][c]) for c in COLUMNS}
        write_table(f"rgf03_{period}.tsv", ["GRUPO", "SEQ", "LINHAMA"], COLUMNS, table)
