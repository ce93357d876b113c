"""RREO annex 3, the net current revenue: each account by its code, month by month over two years."""
from decimal import Decimal

from books import total
from tables import add_totals, page_table, write_page, write_table

# The accounts of a line begin with one of these codes; lines 7 and 21 take what the others of 11 and 17 leave.
CODES = {3: ["1112.02"], 4: ["1113.05"], 5: ["1112.08"], 6: ["1112.04"], 7: ["11"], 8: ["12"], 9: ["13"], 10: ["14"],
         11: ["15"], 12: ["16"], 14: ["1721.01.02", "1721.01.03", "1721.01.04"], 15: ["1722.01.01"],
         16: ["1722.01.02"], 17: ["1721.01.05"], 18: ["1721.36"], 19: ["1722.01.04"], 20: ["1724"], 21: ["17"],
         22: ["19"], 34: ["1210.29.07", "1210.29.09", "1210.29.11"], 37: ["1922.10"], 38: ["95", "97"]}
REST = {7: range(3, 7), 21: range(14, 21)}
TAXES, PROPERTY, FUNDEB = range(3, 8), 9, 38
TOTALS = [(2, range(3, 8)), (13, range(14, 22)), (1, [2, 8, 9, 10, 11, 12, 13, 22]), (30, [34, 37, 38])]
NET = 45
MONTHS = [f"VALOR{n:02}" for n in range(1, 25)]
TITLES = {1: "**Receitas correntes (I)**", 2: "*Receita tributária*", 3: "IPTU", 4: "ISS", 5: "ITBI", 6: "IRRF",
          7: "Outras receitas tributárias", 8: "*Receita de contribuições*", 9: "*Receita patrimonial*",
          10: "*Receita agropecuária*", 11: "*Receita industrial*", 12: "*Receita de serviços*",
          13: "*Transferências correntes*", 14: "FPM", 15: "ICMS", 16: "IPVA", 17: "ITR", 18: "LC 87/1996",
          19: "LC 61/1989", 20: "FUNDEB", 21: "Outras transferências correntes", 22: "*Outras receitas correntes*",
          30: "**Deduções (II)**", 34: "Contribuição dos servidores", 37: "Compensação entre regimes",
          38: "Formação do FUNDEB", 45: "**Receita corrente líquida (I) - (II)**"}


def has_code(line, code):
    return code.startswith(tuple(CODES[line])) and not any(has_code(other, code) for other in REST.get(line, ()))


def deducts_from(line, book, account):
    return account.deducts_from and has_code(line, book.accounts[account.deducts_from].code)


def entries(book, line):
    """Discounts and refunds lower taxes and property income, though they are booked to accounts of their own."""
    def counts(account):
        return has_code(line, account.code) or deducts_from(line, book, account) and (
            line == PROPERTY or line in TAXES and account.code[:2] not in ("95", "97", "99"))
    return [m for m in book.movements if m.account and counts(book.accounts[m.account])]


def collected(book, line):
    own = entries(book, line)
    return [total(own, "collected", f"{month:02}-01", f"{month:02}-31") for month in range(1, 13)]


def forecast(book, line):
    return sum((m.amount for m in entries(book, line) if m.column in ("forecast", "changes")), Decimal(0))


def revenue_table(town):
    table = {}
    for line in CODES:
        sign = -1 if line == FUNDEB else 1  # deductions are shown as positive amounts
        months = collected(town.previous_year, line) + collected(town.year, line)
        table[line] = {column: sign * amount for column, amount in zip(MONTHS, months)}
        table[line]["PREV_ATUAL"] = sign * forecast(town.year, line)
    columns = MONTHS + ["PREV_ATUAL"]
    add_totals(table, TOTALS, columns)
    table[NET] = {column: table[1][column] - table[30][column] for column in columns}
    return table


def twelve_months(table, last):
    """The months that end with one of this year."""
    return {line: row | {"TOTAL": sum(row[column] for column in MONTHS[last:last + 12])} for line, row in table.items()}


def write(town):
    table = revenue_table(town)
    write_table("annex03.tsv", ["SEQ"], MONTHS + ["PREV_ATUAL"], table)
    write_page("annex03.md", {"Annex 3": page_table(TITLES, twelve_months(table, 2), twelve_months(table, 12),
                                                    {"forecast": "PREV_ATUAL"}, {"twelve months": "TOTAL"})})
