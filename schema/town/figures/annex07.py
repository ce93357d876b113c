"""RREO annex 7, the commitments carried over by power and organ."""
from decimal import Decimal

from books import BIMESTERS, calls, rows
from tables import page_table, write_page, write_table

AMOUNTS = ["RP_ANT", "RP_EXER", "RP_CANC", "RP_PAGO", "RP_APAGAR", "RPN_ANT", "RPN_EXER", "RPN_LIQUIDADO", "RPN_PAGO",
           "RPN_CANC", "RPN_APAGAR"]
BEFORE = "2015"
# Blocks and their rows: 0 total, 1 power, 2 organ, 9 power between the town's entities, 99 both.
ORDINARY, INTRA, BOTH = 1, 9, 99


def carried_over_commitments(end):
    """Each with its line of the budget and what happened to it up to a day."""
    script = "carried-over.sql"
    lines = {line["FICHA"]: line for line in rows(script, "DESDIS")}
    commitments = {c["PKEMP"]: c for c in rows(script, "DESPES")}
    happened = {key: {"LIQUIDATED_ON": 0, "PAID_ON": 0, "ANNULMENT": 0} for key in commitments}
    for procedure, (key, *_, day, amount) in calls(script):
        of = _[0] if procedure == "ANNULMENT" else key
        if day <= end:
            happened[of][procedure] += amount
    return [(c, lines[c["FICHA"]], happened[key]) for key, c in commitments.items()]


def carried_over(bimester):
    table = {}
    for c, line, happened in carried_over_commitments(f"2016-{BIMESTERS[bimester][1]}"):
        kind = "RP" if line["RPROC"] == "S" else "RPN"
        unit, paid, annulled = c["CODLO_ANT"], happened["PAID_ON"], happened["ANNULMENT"]
        amounts = {f"{kind}_{'EXER' if c['DATAE'][:4] == BEFORE else 'ANT'}": c["VADEM"], f"{kind}_PAGO": paid,
                   f"{kind}_CANC": annulled, f"{kind}_APAGAR": c["VADEM"] + annulled - paid}
        if kind == "RPN":
            amounts["RPN_LIQUIDADO"] = happened["LIQUIDATED_ON"]
        if c["CATEC_ANT"][4:6] == "91":
            owners = [(INTRA, 9, int(unit[:2])), (INTRA, 0, 0), (BOTH, 99, 0)]
        else:
            owners = [(ORDINARY, 2, int(unit[:4])), (ORDINARY, 1, int(unit[:2])), (ORDINARY, 0, 0), (BOTH, 99, 0)]
        # Whoever carried anything over has a row, and each power one in both blocks.
        known = [(ORDINARY, 2, int(unit[:4])), (ORDINARY, 1, int(unit[:2])), (INTRA, 9, int(unit[:2]))]
        for owner in known + owners:
            table.setdefault(owner, dict.fromkeys(AMOUNTS, Decimal(0)))
        for owner in owners:
            for column, amount in amounts.items():
                table[owner][column] += amount
    for row in table.values():
        row["SALDO_TOTAL"] = row["RP_APAGAR"] + row["RPN_APAGAR"]
    return table


TITLES = {(1, 0, 0): "**Exceto intra-orçamentários (I)**", (1, 1, 1): "*Legislativo*", (1, 1, 2): "*Executivo*",
          (1, 2, 101): "Câmara", (1, 2, 202): "Finanças", (1, 2, 203): "Educação", (1, 2, 204): "Saúde",
          (1, 2, 205): "Obras", (9, 0, 0): "**Intra-orçamentários (II)**", (9, 9, 1): "Legislativo",
          (9, 9, 2): "Executivo", (99, 99, 0): "**Total (III)**"}


def write(_):
    tables = {bimester: carried_over(bimester) for bimester in (1, 6)}
    for bimester, table in tables.items():
        write_table(f"annex07_bimester{bimester}.tsv", ["ORDEM", "GRUPO", "ORGAO"], AMOUNTS + ["SALDO_TOTAL"], table)
    write_page("annex07.md", {"Annex 7": page_table(
        TITLES, tables[1], tables[6],
        {"processed, earlier": "RP_ANT", "of 2015": "RP_EXER", "unprocessed, earlier": "RPN_ANT",
         "not processed, of 2015": "RPN_EXER"},
        {"paid": "RP_PAGO", "unprocessed paid": "RPN_PAGO", "cancelled": "RPN_CANC", "balance": "SALDO_TOTAL"})})
