"""RGF annex 5, the cash at the end of 2016 and what has still to be paid from it, without the chamber."""
from collections import defaultdict
from decimal import Decimal

from annex07 import carried_over_commitments
from books import rows, total
from journal import CHAMBER, MAIN_ACCOUNT, journal, passed_on, paying_account, receiving_accounts
from tables import write_page, write_table

AMOUNTS = ["CAIXA", "SALDO_ANT_FINAL_PR", "INSC_PR", "SALDO_ANT_FINAL_NP", "DEPOSITOS", "DISPONIBILIDADE", "INSC_NP"]
HEADS = ["cash (a)", "earlier, liquidated (b)", "of 2016, liquidated (c)", "earlier, not liquidated (d)",
         "held for others (e)", "left (f)", "of 2016, not liquidated"]
NO_LINK = "001"


def cash(town, carried_over):
    """By fund link. What is spent for a link leaves its own bank account, or the main one where it has none."""
    accounts = {row["CONTA"]: row for row in rows("cash.sql", "DESCON")}
    balances = defaultdict(Decimal)
    for row in accounts.values():
        balances[row["VINGRUPO"]] += row["SALDOINICIAL"]

    receiving = receiving_accounts()
    for m in town.year.movements + town.year.passing_through:
        if m.column == "collected":
            balances[accounts[receiving.get(m.account, MAIN_ACCOUNT)]["VINGRUPO"]] += m.amount
        elif m.column == "paid":
            balances[accounts[paying_account(town.year.budget_lines[m.budget_line].source)]["VINGRUPO"]] -= m.amount
    for link, happened in carried_over:
        balances[accounts[paying_account(link)]["VINGRUPO"]] -= happened["PAID_ON"]
    for bimesters in passed_on(town.year):
        balances[accounts[MAIN_ACCOUNT]["VINGRUPO"]] -= sum(bimesters)
    return balances


def statement(town):
    table = defaultdict(lambda: dict.fromkeys(AMOUNTS, Decimal(0)))
    earlier = list(carried_over_commitments("2016-12-31"))
    for link, amount in cash(town, [(c["VINGRUPO"], happened) for c, _, happened in earlier]).items():
        table[link]["CAIXA"] = amount
    for entry in journal(town):
        if entry.account.startswith("2188"):
            table[entry.link or NO_LINK]["DEPOSITOS"] += entry.credit

    for key, line in town.year.budget_lines.items():
        if line.entity == CHAMBER:
            continue
        committed, liquidated, paid = (total((m for m in town.year.movements if m.budget_line == key), column, "01-01",
                                             "12-31") for column in ("committed", "liquidated", "paid"))
        table[line.source]["INSC_PR"] += liquidated - paid
        table[line.source]["INSC_NP"] += committed - liquidated
    for c, line, happened in earlier:
        if line["EMPRESA"] == CHAMBER:
            continue
        committed = c["VADEM"] + happened["ANNULMENT"]
        liquidated = committed if line["RPROC"] == "S" else happened["LIQUIDATED_ON"]
        table[c["VINGRUPO"]]["SALDO_ANT_FINAL_PR"] += liquidated - happened["PAID_ON"]
        table[c["VINGRUPO"]]["SALDO_ANT_FINAL_NP"] += committed - liquidated

    for row in table.values():
        row["DISPONIBILIDADE"] = row["CAIXA"] - sum(row[weight] for weight in AMOUNTS[1:5])
    return {int(link): row for link, row in table.items()}


def write(town):
    table = statement(town)
    write_table("rgf05_links.tsv", ["VINGRUPO"], AMOUNTS, table)
    # Each link has a fund source with the same number; an amount without a link has no fund source either.
    write_table("rgf05_sources.tsv", ["FONCODIGO"], AMOUNTS,
                {0 if link == int(NO_LINK) else link: row for link, row in table.items()})

    names = {int(row["VINGRUPO"]): row["VINCODIGONOME"].capitalize()
             for row in rows("fund-sources.sql", "VINCODIGO") if row["VINCODIGO"] == "000"}
    lines = ["| link |  | " + " | ".join(HEADS) + " |", "|---|---|" + "---:|" * len(HEADS)]
    for link in sorted(link for link, row in table.items() if any(row.values())):
        cells = [f"{link:03}", names.get(link, "Without a link")] + [f"{table[link][column]:,.0f}" for column in AMOUNTS]
        lines.append("| " + " | ".join(cells) + " |")
    write_page("rgf05.md", {"RGF annex 5, cash at the end of 2016": "\n".join(lines)})
