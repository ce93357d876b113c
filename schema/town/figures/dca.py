"""The yearly accounts of 2016: the amount of each row of the Treasury's workbook that takes one."""
import re
from collections import defaultdict
from decimal import Decimal

from annex07 import carried_over_commitments
from books import SCRIPTS, YEAR_END, rows, total
from journal import CHAMBER, OWED, booked_as, journal
from tables import write_page, write_table

COLUMNS = list("BCDEF")
FUNDEB = range(901, 907)
INTRA = "intra"


def stem(code):
    return re.sub(r"(\.0+)+$", "", code) + "."


# Codes whose groups are not the Treasury's.
RELATED = {"111150600": "1.1.1.1.1", "112400000": "1.1.2.4.1", "35211": "3.5.2.2.4", "36411": "3.6.4.0.1",
           "42111": "4.2.1.1.1.02", "42311": "4.2.3.0.1", "45211": "4.5.2.1.3", "45221": "4.5.2.2.4",
           "45231": "4.5.2.3.3", "2211.01": "2.2.1.9", "04.092": "FU04", "12.306": "FU12"}


def related(local, code):
    return next((other for beginning, other in RELATED.items() if local.startswith(beginning)), code)


class Sheet:
    """Amounts by the code of the row that takes them; codes with others below them only add these up."""
    def __init__(self, codes):
        path = SCRIPTS.parent / "siconfi" / f"SICONFI_{codes}_2016_v3.tsv"
        lines = [line.split("\t") for line in path.read_text(encoding="utf-8").splitlines()]
        self.titles = {code: title for code, title, _ in lines
                       if not any(other != code and stem(other).startswith(stem(code)) for other, *_ in lines)}
        self.table = defaultdict(lambda: [Decimal(0)] * 5)

    def add(self, code, *amounts):
        row = code if code == INTRA else max((c for c in self.titles if stem(code).startswith(stem(c))), key=len)
        sign = -1 if "(-)" in self.titles.get(row, "") else 1
        self.table[row] = [a + sign * b for a, b in zip(self.table[row], [*amounts, *[0] * 5])]


def revenue(town):
    sheet = Sheet("C")
    for m in town.year.movements:
        if m.column == "collected":
            account = town.year.accounts[m.account]
            column = 0
            if account.deducts_from:
                account = town.year.accounts[account.deducts_from]
                column = 1 if m.account in FUNDEB else 2
            code = account.code
            amounts = [0, 0, 0]
            amounts[column] = m.amount if column == 0 else -m.amount
            sheet.add(related(code, f"{code[0]}.{code[1]}.{code[2]}.{code[3:]}"), *amounts)
    return sheet


def function_code(nature, function, subfunction):
    code = f"{function}.{subfunction}"
    return INTRA if nature[4:6] == "91" else related(code, code)


def expense(town):
    natures, functions = Sheet("D"), Sheet("E")
    for key, line in town.year.budget_lines.items():
        movements = [m for m in town.year.movements if m.budget_line == key]
        committed, liquidated, paid = (total(movements, column, "01-01", YEAR_END)
                                       for column in ("committed", "liquidated", "paid"))
        if committed:
            amounts = committed, liquidated, paid, committed - liquidated, liquidated - paid
            natures.add(line.nature, *amounts)
            functions.add(function_code(line.nature, f"{line.function:02}", f"{line.subfunction:03}"), *amounts)
    return natures, functions


def carried_over():
    natures, functions = Sheet("D"), Sheet("E")
    for commitment, line, happened in carried_over_commitments(f"2016-{YEAR_END}"):
        amounts = [Decimal(happened["PAID_ON"]), Decimal(-happened["ANNULMENT"])]
        if line["RPROC"] == "S":
            amounts = [0, 0, *amounts]
        nature, programme = commitment["CATEC_ANT"], commitment["CFPRO_ANT"]
        natures.add(nature, *amounts)
        functions.add(function_code(nature, programme[:2], programme[3:6]), *amounts)
    return natures, functions


def balances(town):
    """Debits less credits of each account when the year has been adjusted, before its result is closed."""
    accounts = defaultdict(Decimal)
    for entry in journal(town):
        if entry.account != OWED:  # carried over in the end
            accounts[entry.account] -= entry.credit
    for row in rows("journal.sql", "ENTRIES"):
        if row.get("IE") == 33:
            accounts[row["DEBITED"]] += row["AMOUNT"]
            accounts[row["CREDITED"]] -= row["AMOUNT"]
    # What earlier years committed is spent when it is liquidated.
    account_of = booked_as()
    for commitment, line, happened in carried_over_commitments(f"2016-{YEAR_END}"):
        if line["RPROC"] != "S":
            accounts[account_of(commitment["CATEC_ANT"])] += happened["LIQUIDATED_ON"]
            accounts["spent"] -= happened["LIQUIDATED_ON"]
    # The administration gives the chamber what that pays.
    given = sum(m.amount for m in town.year.movements
                if m.column == "paid" and town.year.budget_lines[m.budget_line].entity == CHAMBER)
    given += sum(happened["PAID_ON"] for _, line, happened in carried_over_commitments(f"2016-{YEAR_END}")
                 if line["EMPRESA"] == CHAMBER)
    accounts["351120100"] += given
    accounts["451120100"] -= given
    return {account: balance for account, balance in accounts.items() if balance}


def wealth(accounts):
    balance_sheet, variations = Sheet("AB"), Sheet("HI")
    result = sum(balance for account, balance in accounts.items() if account[0] in "34")
    for account, balance in [*accounts.items(), ("237110100", result)]:
        code = related(account, ".".join(account[:5]))
        if account[0] in "12" or account[:3] in ("811", "812"):
            balance_sheet.add(code, balance if account[0] == "1" else -balance)
        elif account[0] in "34":
            variations.add(code, balance if account[0] == "3" else -balance)
    return balance_sheet, variations


def write(town):
    accounts = balances(town)
    balance_sheet, variations = wealth(accounts)
    sheets = {"I-AB": balance_sheet, "I-C": revenue(town)}
    sheets["I-D"], sheets["I-E"] = expense(town)
    sheets["I-F"], sheets["I-G"] = carried_over()
    sheets["I-HI"] = variations
    pages = {}
    for name, sheet in sheets.items():
        table = {code: dict(zip(COLUMNS, amounts)) for code, amounts in sheet.table.items() if any(amounts)}
        write_table(f"dca_{name}.tsv", ["CODIGO"], COLUMNS, table)
        used = [c for c in COLUMNS if any(row[c] for row in table.values())]
        lines = ["| code |  | " + " | ".join(used) + " |", "|---|---|" + "---:|" * len(used)]
        lines += ["| " + " | ".join([code, sheet.titles.get(code, "Intraorçamentárias"),
                                     *(f"{row[c]:,.0f}" for c in used)]) + " |"
                  for code, row in sorted(table.items())]
        pages[f"Sheet {name}"] = "\n".join(lines)
    write_page("dca.md", pages)
