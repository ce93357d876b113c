"""RGF annex 2, the consolidated debt, at the end of the second and the third quadrimester."""
from decimal import Decimal

from books import BIMESTERS
from journal import PENSION_FUND, balance, journal, listed
from tables import page_table, percentage, write_page, write_table

# What the tests say that annex 3 of the RREO found, for the end of 2015 and of each quadrimester.
REVENUE = [Decimal(9_000_000), Decimal(9_200_000), Decimal(9_600_000), Decimal(10_000_000)]

# (block, line, row of the court of Maranhão): the title, and what the line adds (+) and takes away (-), or whether its
# accounts hold what the town owes or owns.
TOWN = {
    (1, 1, 0): ("**Dívida consolidada (I)**", [2, 3, 6, 7]),
    (1, 2, 13): ("Mobiliária", "owes"),
    (1, 3, 0): ("*Contratual*", [4, 5]),
    (1, 4, 15): ("Interna", "owes"),
    (1, 5, 16): ("Externa", "owes"),
    (1, 6, 17): ("Precatórios desde 05/05/2000", "owes"),
    (1, 7, 18): ("Outras", "owes"),
    (1, 20, 0): ("**Deduções (II)**", [21, 22, -23]),
    (1, 21, 20): ("Caixa bruta", "owns"),
    (1, 22, 21): ("Demais haveres", "owns"),
    (1, 23, 22): ("(-) Restos a pagar processados", "owes"),
    (2, 30, 0): ("**Dívida consolidada líquida (III)**", [1, -20]),
    (1, 80, 0): ("**Dívida contratual (IV)**", [85, 90, 96, 100]),
    (1, 85, 33): ("PPP (V)", []),
    (1, 90, 0): ("*Parcelamentos (VI)*", [91, 92, 95, 95.1]),
    (1, 91, 35): ("De tributos", "owes"),
    (1, 92, 0): ("*De contribuições sociais*", [93, 94]),
    (1, 93, 37): ("Previdenciárias", "owes"),
    (1, 94, 38): ("Demais", "owes"),
    (1, 95, 39): ("Do FGTS", "owes"),
    (1, 95.1, 40): ("Com instituição não financeira", "owes"),
    (1, 96, 0): ("*Com instituição financeira (VII)*", [97, 98]),
    (1, 97, 42): ("Interna", "owes"),
    (1, 98, 43): ("Externa", "owes"),
    (1, 100, 44): ("Demais (VIII)", "owes"),
    (1, 120, 48): ("Precatórios antes de 05/05/2000", "owes"),
    (1, 121, 49): ("Precatórios desde 05/05/2000", "owes"),
    (1, 130, 0): ("Insuficiência financeira", []),
    (1, 140, 51): ("Depósitos", "owes"),
    (1, 150, 52): ("Restos a pagar processados", "owes"),
    (1, 160, 53): ("ARO", "owes"),
}
PENSIONS = {
    (1, 1, 0): ("**Dívida previdenciária (IX)**", [2, 3]),
    (1, 2, 59): ("Passivo atuarial", "owes"),
    (1, 3, 60): ("Outras", "owes"),
    (1, 4, 0): ("**Deduções (X)**", [5, 6, 7, -8]),
    (1, 5, 0): ("Caixa bruta", "owns"),
    (1, 6, 63): ("Investimentos", "owns"),
    (1, 7, 64): ("Demais haveres", "owns"),
    (1, 8, 65): ("(-) Restos a pagar processados", "owes"),
    (3, 9, 0): ("**Dívida líquida (XI)**", [1, -4]),
}


def lines(plan, key, entries, months):
    """What stands in each line when the year began and at the end of each month given."""
    lists = listed(key)
    days = ["", *(BIMESTERS[month // 2][1] for month in months)]

    def amounts(line):
        source = next(source for (_, number, _), (_, source) in plan.items() if number == line)
        if isinstance(source, str):
            own = [e for e in entries if e.account in lists.get(float(line), []) and
                   (e.entity == PENSION_FUND) == (key == "RGF02_PR")]
            return [balance(own, day) * (1 if source == "owes" else -1) + 0 for day in days]
        parts = [(1 if part > 0 else -1, amounts(abs(part))) for part in source]
        return [sum((sign * part[i] for sign, part in parts), Decimal(0)) for i in range(len(days))]

    return {place: amounts(place[1]) for place in plan}


def as_table(found, columns, later):
    empty = dict.fromkeys(columns, later)
    return {(block, int(line), row): empty | dict(zip(columns, amounts)) for (block, line, row), amounts in found.items()}


def page(plan, found, months):
    heads = ["line", "", "2015"] + [f"{month:02}/2016" for month in months]
    table = ["| " + " | ".join(heads) + " |", "|---|---|" + "---:|" * (len(heads) - 2)]
    for place, (title, _) in plan.items():
        if any(found[place]):
            table.append("| " + " | ".join([str(place[1]), title] + [f"{a:,.0f}" for a in found[place]]) + " |")
    return "\n".join(table)


def write(town):
    entries = journal(town)
    debt_columns = ["EXER_ANT", "QUADR1", "QUADR2", "QUADR3"]
    pension_columns = ["EXERC_ANT", "QUAD1", "QUAD2", "QUAD3"]
    for quadrimester in (2, 3):
        months = [4, 8, 12][:quadrimester]
        debt = lines(TOWN, "RGF02", entries, months)
        pensions = lines(PENSIONS, "RGF02_PR", entries, months)
        write_page("rgf02.md", {"RGF annex 2, consolidated debt": page(TOWN, debt, months),
                                "Pension system": page(PENSIONS, pensions, months)})

        revenue = REVENUE[:quadrimester + 1]
        debt[3, 40, 24] = revenue
        debt[4, 50, 0] = [percentage(amount, whole) for amount, whole in zip(debt[1, 1, 0], revenue)]
        debt[5, 60, 0] = [percentage(amount, whole) for amount, whole in zip(debt[2, 30, 0], revenue)]
        # The limits for the end of the period stand in the first column.
        debt[6, 70, 0] = [Decimal(0), revenue[-1] * 120 / 100]
        debt[7, 71, 0] = [Decimal(0), revenue[-1] * 108 / 100]
        write_table(f"rgf02_quadrimester{quadrimester}.tsv", ["GRUPO", "ORDEM", "LINHAMA"], debt_columns,
                    as_table(debt, debt_columns, Decimal(0)))
        write_table(f"rgf02_pension_quadrimester{quadrimester}.tsv", ["GRUPO", "SEQ", "LINHAMA"], pension_columns,
                    as_table(pensions, pension_columns, None))
