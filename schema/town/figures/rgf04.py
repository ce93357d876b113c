"""RGF annex 4, the credit operations, for the second quadrimester and the second semester."""
from decimal import Decimal

from journal import journal, listed
from rgf02 import REVENUE
from tables import percentage, write_page, write_table

COLUMNS = ["PERIODO", "ACUMULADO"]
PERIODS = {"quadrimester2": ("05", "08", REVENUE[2]), "semester2": ("07", "12", REVENUE[3])}

# Line: the row of the court of Maranhão, its title, and for a total the lines that it adds.
LINES = {
    1: (0, "**Sujeitas ao limite (I)**", [2, 5]), 2: (0, "*Mobiliária*", [3, 4]), 3: (19, "Externas"),
    4: (18, "Internas"), 5: (0, "*Contratual*", [6, 16]), 6: (0, "*Internas*", [7, 8, 11, 14, 15]),
    7: (22, "Abertura de crédito"), 8: (0, "*Aquisição financiada*", [9, 10]), 9: (24, "PPP"),
    10: (25, "Demais aquisições"), 11: (0, "*Antecipação de receita*", [12, 13]), 12: (27, "Venda a termo"),
    13: (28, "Demais antecipações"), 14: (29, "Assunção de dívidas"), 15: (30, "Outras"), 16: (31, "Externa"),
    20: (0, "**Não sujeitas ao limite (II)**", [21, 27, 28, 29]), 21: (0, "*Parcelamentos*", [22, 23, 26]),
    22: (35, "De tributos"), 23: (0, "*De contribuições*", [24, 25]), 24: (37, "Previdenciárias"), 25: (38, "Demais"),
    26: (39, "Do FGTS"), 27: (40, "Melhoria da administração"), 28: (41, "RELUZ"), 29: (42, "Outras"),
}


def write(town):
    entries, lists = journal(town), listed("RGF04")

    def contracted(line, first, last):
        if len(LINES[line]) == 3:
            return sum(contracted(part, first, last) for part in LINES[line][2])
        return sum((e.credit for e in entries if e.account in lists.get(line, []) and first <= e.day[:2] <= last),
                   Decimal(0))

    for period, (first, last, revenue) in PERIODS.items():
        found = {line: (contracted(line, first, last), contracted(line, "01", last)) for line in LINES}
        page = ["| line |  | period | so far |", "|---|---|---:|---:|"]
        page += [f"| {line} | {LINES[line][1]} | {now:,.0f} | {so_far:,.0f} |"
                 for line, (now, so_far) in found.items() if so_far]
        write_page("rgf04.md", {f"RGF annex 4, credit operations, {period[:-1]} {period[-1]}": "\n".join(page)})

        # Without typed operations: what is compared with the limit are the lines I, and II with them below.
        table = {(1, line, LINES[line][0]): dict(zip(COLUMNS, amounts)) for line, amounts in found.items()}
        subject, all_of_them = found[1][1], found[1][1] + found[20][1]
        for place, amount, share in [((2, 30, 46), revenue, 100), ((3, 40, 47), 0, 0), ((4, 41, 0), 0, 0),
                                     ((5, 42, 0), 0, 0), ((6, 50, 0), subject, percentage(subject, revenue)),
                                     ((7, 60, 0), revenue * 16 / 100, 16),
                                     ((8, 70, 0), revenue * 144 / 1000, Decimal("14.4")), ((9, 80, 51), 0, 0),
                                     ((10, 90, 52), revenue * 7 / 100, 7),
                                     ((11, 100, 0), all_of_them, percentage(all_of_them, revenue))]:
            table[place] = dict(zip(COLUMNS, (Decimal(amount), Decimal(share))))
        write_table(f"rgf04_{period}.tsv", ["GRUPO", "ORDEM", "LINHAMA"], COLUMNS, table)
