"""The entries of the town's journal that its balances are made of: those written out in journal.sql, and those that
follow from revenue and expense."""
import re
from decimal import Decimal
from typing import NamedTuple

from annex07 import carried_over_commitments
from books import SCRIPTS, YEAR_END, calls, rows

ADMINISTRATION, CHAMBER, PENSION_FUND = 1, 2, 3
MAIN_ACCOUNT = "1000-1"
ON_THE_CHART = {"1000-1": "111111900", "1014-1": "111115000", "1018-1": "111115000", "2000-2": "111150600",
                "2001-2": "114111000", "2002-2": "111150600", "2003-2": "113810600"}
LOANS = {"2114": "812320100", "2123": "812320200"}  # are contracts as well
OWED, CARRIED_OVER = "owed", "213110400"


class Entry(NamedTuple):
    account: str
    entity: int
    day: str  # month and day; what the year opened with has none
    credit: Decimal  # less what was debited
    link: str | None = None


def receiving_accounts():
    """The bank accounts of the revenues that don't go to the main one."""
    text = (SCRIPTS / "purposes.sql").read_text(encoding="utf-8")
    account = {int(revenue): "2000-2" for listed in re.findall(r"SET EMPRESA = 3.*?IN \(([\d, ]+)\)", text, re.DOTALL)
               for revenue in listed.split(",")}
    account.update((int(revenue), name) for name, revenue in
                   re.findall(r"SET CONTA = '([\d-]+)' WHERE FICHA = (\d+)", text))
    return account


def paying_account(link):
    """Payments leave the account of their money's source, where it has one."""
    own = sorted(row["CONTA"] for row in rows("cash.sql", "DESCON") if row["VINGRUPO"] == link)
    return own[0] if own else MAIN_ACCOUNT


def passed_on(year):
    """What is paid of the money held for others: the amounts of each bimester."""
    for procedure, (commitment, *bimesters) in calls("expense.sql"):
        if procedure == "PAID" and commitment not in year.commitments:
            yield bimesters


def booked_as():
    """Finds the account on which a code of revenue or expense is booked."""
    accounts = {row["CODE"]: row["BALCO"] for row in rows("journal.sql", "BOOKED_AS")}
    return lambda code: accounts[max((known for known in accounts if code.startswith(known)), key=len)]


def written_out():
    for _, (entity, day, debited, credited, amount) in calls("journal.sql"):
        yield entity, day[5:], debited, credited, Decimal(amount), None
    for row in rows("journal.sql", "ENTRIES"):
        if row.get("LINK"):
            yield row["ENTITY"], row["ON_DAY"][5:], row["DEBITED"], row["CREDITED"], Decimal(row["AMOUNT"]), row["LINK"]


def from_the_books(town):
    account_of = booked_as()
    receiving = receiving_accounts()
    year = town.year
    for m in year.movements + year.passing_through:
        if m.column == "collected":
            bank = receiving.get(m.account, MAIN_ACCOUNT)
            entity = PENSION_FUND if bank.startswith("2") else ADMINISTRATION
            held = "900" if m.account in (951, 952) else None
            code = year.accounts[m.account].code
            yield entity, m.day, ON_THE_CHART[bank], account_of(code), m.amount, held
            if code[:4] in LOANS:
                yield entity, m.day, "712320000", LOANS[code[:4]], m.amount, None
        elif m.column in ("liquidated", "paid"):
            line = year.budget_lines[m.budget_line]
            if m.column == "liquidated":
                yield line.entity, m.day, account_of(line.nature), OWED, m.amount, None
            else:
                bank = ON_THE_CHART[paying_account(line.source)]
                yield line.entity, m.day, OWED, bank, m.amount, None
    for bimesters in passed_on(year):
        for bimester, amount in enumerate(bimesters):
            for month in (2 * bimester + 1, 2 * bimester + 2):
                yield ADMINISTRATION, f"{month:02}-27", "218810100", "111111900", Decimal(amount) / 2, "900"


def from_earlier_years():
    for month in range(1, 13):
        day = f"{month:02}-28"
        now, before = (carried_over_commitments(f"2016-{m:02}-31") for m in (month, month - 1))
        for (commitment, line, so_far), (_, _, until_then) in zip(now, before):
            paid = Decimal(so_far["PAID_ON"] - until_then["PAID_ON"])
            liquidated = Decimal(so_far["LIQUIDATED_ON"] - until_then["LIQUIDATED_ON"])
            owed = CARRIED_OVER if line["RPROC"] == "S" else OWED
            if month == 1 and line["RPROC"] == "S":
                yield line["EMPRESA"], "01-01", "237110200", owed, Decimal(commitment["VADEM"]), None
            yield line["EMPRESA"], day, "spent", OWED, liquidated, None
            yield line["EMPRESA"], day, owed, ON_THE_CHART[paying_account(commitment["VINGRUPO"])], paid, None


def journal(town):
    entries = []
    for entity, day, debited, credited, amount, link in [*written_out(), *from_the_books(town), *from_earlier_years()]:
        for account, credit in ((debited, -amount), (credited, amount)):
            # The chamber pays from the administration's banks.
            owner = ADMINISTRATION if entity == CHAMBER and account.startswith("1111") else entity
            entries.append(Entry(account, owner, "" if day == "01-01" else day, credit, link))
    # On the last day, what is still owed joins what was carried over.
    for entity in (ADMINISTRATION, CHAMBER, PENSION_FUND):
        left = sum(e.credit for e in entries if e.entity == entity and e.account in (OWED, "213110100"))
        entries.append(Entry(CARRIED_OVER, entity, YEAR_END, left))
    return entries


def balance(entries, last):
    """Credits less debits to the end of a day; "" is the opening."""
    return sum((e.credit for e in entries if e.day <= last), Decimal(0))


def listed(report):
    """The accounts that chart.sql lists for the lines of a report."""
    lists = {}
    for name, line, account in re.findall(r"SELECT \d+, '(\w+)', MEXER, ([\d.]+), '(\d+)', 'S' FROM CADCLI;",
                                          (SCRIPTS / "chart.sql").read_text(encoding="utf-8")):
        if name == report:
            lists.setdefault(float(line), set()).add(account)
    return lists
