"""The town's books, read from the text of its scripts."""
import re
from decimal import Decimal
from pathlib import Path
from typing import NamedTuple

SCRIPTS = Path(__file__).resolve().parent.parent
YEAR_END = "12-31"
BIMESTERS = {n: (f"{2 * n - 1:02}-01", end)
             for n, end in enumerate(("02-29", "04-30", "06-30", "08-31", "10-31", YEAR_END), 1)}

HEADING = re.compile(r"-- line (\d+)(?: \[(\w+)\])? ([^=\n]+?)(?: = [\d| -]+)?$")
CALL = re.compile(r"EXECUTE PROCEDURE (\w+)\((.*)\);$")
INSERT = re.compile(r"INSERT INTO (\w+) \(([^)]*)\)\s+VALUES \(([^)]*)\);")


class Account(NamedTuple):
    """A revenue account."""
    code: str
    deducts_from: int | None


class BudgetLine(NamedTuple):
    """A line of the budget, as the procedure BUDGET has it."""
    entity: int
    unit: str
    nature: str
    function: int
    subfunction: int
    kind: str
    source: str


class Commitment(NamedTuple):
    budget_line: int
    detail: str  # the two last digits of its nature
    creditor: int


class Movement(NamedTuple):
    """One amount, from its day on. Columns: forecast, changes, collected; budget, credits, surplus, committed,
    liquidated, paid; reserved for what commitments only keep free."""
    column: str
    day: str  # month and day, "02-29"
    amount: Decimal
    account: int | None = None  # of revenue
    budget_line: int | None = None
    commitment: int | None = None


class Block(NamedTuple):
    """The rows below some headings; each heading names a line of the budget balance."""
    script: str
    headings: list
    movements: list


class Book:
    """The revenue and the expense of a year."""
    def __init__(self, *scripts):
        self.blocks = []
        self.accounts = {}
        self.budget_lines = {}
        self.commitments = {}
        self.reservations = set()
        self.passing_through = []  # what only passes through the town's hands
        for script in scripts:
            self.read(script)

    @property
    def movements(self):
        return [m for block in self.blocks for m in block.movements]

    def read(self, script):
        self.blocks.append(Block(script, [], []))
        below = self.blocks[-1].movements
        headings_open = False
        for text in (SCRIPTS / script).read_text(encoding="utf-8").splitlines():
            if text.startswith("-- no line"):
                below = self.passing_through
            heading = HEADING.match(text)
            if heading:
                if not headings_open:
                    self.blocks.append(Block(script, [], []))
                    below = self.blocks[-1].movements
                headings_open = True
                self.blocks[-1].headings.append(heading)
            call = CALL.match(text)
            if call:
                headings_open = False
                below.extend(getattr(self, call[1])(*values(call[2])))

    def REVENUE(self, account, code, forecast, *bimesters, deducts_from=None):
        self.accounts[account] = Account(code, deducts_from)
        return [Movement("forecast", "01-01", Decimal(forecast or 0), account)] + \
            halves("collected", 10, bimesters, account=account)

    def DEDUCTION(self, account, code, deducts_from, forecast, *bimesters):
        return self.REVENUE(account, code, forecast, *bimesters, deducts_from=deducts_from)

    def REVENUE_ON(self, account, day, amount):
        return [Movement("collected", day[5:], Decimal(amount), account)]

    def FORECAST_CHANGE(self, account, _, day, amount):
        return [Movement("changes", day[5:], Decimal(amount), account)]

    def BUDGET(self, line, entity, unit, nature, functional, kind, source, amount):
        self.budget_lines[line] = BudgetLine(entity, unit, nature, int(functional[:2]), int(functional[3:6]), kind,
                                             source)
        return [Movement("budget", "01-01", Decimal(amount or 0), budget_line=line)]

    def CREDIT(self, line, day, amount, why):
        credit = Movement("credits", day[5:], Decimal(amount), budget_line=line)
        next(b for b in self.blocks if any(m.budget_line == line for m in b.movements)).movements.append(credit)
        return [credit._replace(column="surplus")] if why == 3 else []

    def COMMITMENT(self, key, line, detail, kind, creditor, day, amount):
        self.commitments[key] = Commitment(line, detail, creditor)
        if kind == "RD":
            self.reservations.add(key)
            return [self.spent("reserved", key, day, amount)]
        return [self.spent("committed", key, day, amount)]

    def ANNULMENT(self, _, annulled, day, amount):
        return [self.spent("reserved" if annulled in self.reservations else "committed", annulled, day, amount)]

    def LIQUIDATED(self, key, *bimesters):
        return self.execution("liquidated", 25, key, bimesters)

    def PAID(self, key, *bimesters):
        return self.execution("paid", 27, key, bimesters)

    def LIQUIDATED_ON(self, key, day, amount):
        return [self.spent("liquidated", key, day, amount)]

    def PAID_ON(self, key, day, amount):
        return [self.spent("paid", key, day, amount)]

    def spent(self, column, key, day, amount):
        return Movement(column, day[5:], Decimal(amount), budget_line=self.commitments[key].budget_line,
                        commitment=key)

    def execution(self, column, day, key, bimesters):
        if key not in self.commitments:  # not the town's own money
            return []
        return halves(column, day, bimesters, budget_line=self.commitments[key].budget_line, commitment=key)


def halves(column, day, bimesters, **of):
    return [Movement(column, f"{month:02}-{day}", Decimal(bimesters[(month - 1) // 2]) / 2, **of)
            for month in range(1, 13)]


def values(sql):
    """What stands between parentheses: whole numbers, texts without a comma and None."""
    parts = [part.strip() for part in sql.split(",")]
    return [part.strip("'") if part.startswith("'") else None if part == "NULL" else int(part) for part in parts]


def calls(script):
    """The procedures that a script executes, each with its values."""
    for text in (SCRIPTS / script).read_text(encoding="utf-8").splitlines():
        if call := CALL.match(text):
            yield call[1], values(call[2])


def rows(script, table):
    """The rows that a script inserts into a table, each as {column: value}."""
    text = (SCRIPTS / script).read_text(encoding="utf-8")
    return [dict(zip((column.strip() for column in columns.split(",")), values(inserted)))
            for name, columns, inserted in INSERT.findall(text) if name == table]


class Town:
    def __init__(self):
        self.year = Book("revenue.sql", "expense.sql")
        self.previous_year = Book("previous-year.sql")


def total(movements, column, start, end):
    """The days count: total(m, "collected", "01-01", "02-29")."""
    return sum((m.amount for m in movements if m.column == column and start <= m.day <= end), Decimal(0))
