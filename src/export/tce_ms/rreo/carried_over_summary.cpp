#include "export/tce_ms/rreo/carried_over_summary.h"

#include "annex/movements/movements.h"

using namespace Qt::StringLiterals;

namespace {

// What takes a part of a commitment back may have no classification: it has that of the commitment. "+ 0"
// keeps the database from reading all days of the year for each commitment, whose own payments are few.
const QString statement = uR"(
SELECT TIPO, GRUPO, ESTADO,
       SUM(IIF(DATAE < :ANTERIOR, VADEM, 0)) INSCANTERIOR,
       SUM(IIF(DATAE >= :ANTERIOR AND DATAE < :EXERCICIO, VADEM, 0)) INSCDEZ,
       SUM(IIF(VADEM < 0 AND DATAE >= :EXERCICIO AND DATAE <= :FIM, -VADEM, 0)) CANC,
       SUM(PAGO) PAGO,
       SUM(LIQUIDADO) LIQUIDADO
  FROM (SELECT CASE WHEN SUBSTRING(COALESCE(NULLIF(C.CATEC_ANT, ''), O.CATEC_ANT) FROM 5 FOR 2) = '91' THEN 'I'
                    WHEN E.ADM = 'I' THEN 'EI'
                    WHEN E.TIPO = 2 THEN 'L'
                    ELSE 'ED' END TIPO,
               SUBSTRING(COALESCE(NULLIF(C.CATEC_ANT, ''), O.CATEC_ANT) FROM 3 FOR 1) GRUPO,
               IIF(D.RPROC = 'S', 'PR', 'NP') ESTADO, C.DATAE, C.VADEM,
               COALESCE((SELECT SUM(P.VALOR) FROM RATEIO_PAGAMENTO P
                          WHERE P.PKEMP = C.PKEMP AND P.DTLAN + 0 <= :FIM), 0) PAGO,
               COALESCE((SELECT SUM(L.VADEM) FROM VIEWLIQ L
                          WHERE L.PKEMP = C.PKEMP AND L.DATAE + 0 <= :FIM), 0) LIQUIDADO
          FROM DESPES C
         INNER JOIN DESDIS D ON D.FICHA = C.FICHA
          LEFT JOIN DESPES O ON O.PKEMP = C.PKEMPA
          LEFT JOIN TABEMPRESA E ON E.EMPRESA = D.EMPRESA
         WHERE D.BALCO STARTING WITH '3211'
           AND %1)
 GROUP BY 1, 2, 3)"_s.arg(isCommitted(u"C"_s));

// The lines of all groups, with the kinds of owner that they count; the six groups follow some of them.
struct OwnerLine
{
    // Lines by expense group get this number plus the group's code.
    int ORDEM;
    QStringView DESCRICAO;
    // TIPO values of the query, separated by commas.
    QStringView kinds;
    bool byGroup = false;
};
// The lines overlap on purpose: 2 covers 3 and 10, 1 covers 2 and 17, and 26 covers 1 and 25. A
// new kind in the query must be added to each line that should count it.
constexpr OwnerLine owners[] = {
    {1, u"RESTOS A PAGAR (Exceto Intra-Orçamentários) (I)", u"ED,EI,L"},
    {2, u"EXECUTIVO (Exceto Intra)", u"ED,EI"},
    {3, u"Administração Direta", u"ED", true},
    {10, u"Administração Indireta", u"EI", true},
    {17, u"LEGISLATIVO (Exceto Intra)", u"L"},
    {18, u"Administracao Direta", u"L", true},
    {25, u"INTRA ORÇAMENTARIO", u"I"},
    {26, u"TOTAL", u"ED,EI,L,I"},
};
constexpr int groups = 6;

std::vector<Field> fields()
{
    std::vector<Field> fields{{u"ORDEM"_s, FieldType::Integer}, {u"DESCRICAO"_s, FieldType::Text, 100}};
    // The names are a state, an underscore and an amount, and count puts them together in the same
    // way. Only NP has a LIQUIDADO.
    for (const QString &amount : {u"PR_INSCANTERIOR"_s, u"PR_INSCDEZ"_s, u"PR_PAGO"_s, u"PR_CANC"_s,
                                  u"PR_APAGAR"_s, u"NP_INSCANTERIOR"_s, u"NP_LIQUIDADO"_s, u"NP_PAGO"_s,
                                  u"NP_CANC"_s, u"NP_APAGAR"_s, u"NP_INSCDEZ"_s})
        fields.push_back({amount, FieldType::Decimal, 0, 2});
    return fields;
}

// Keeps a reference to the movements, which must outlive it, and owns the table of lines that it
// builds.
class Summary
{
public:
    explicit Summary(const Table &movements)
        : m_movements(movements)
        , m_lines(fields())
    {
    }

    // An empty group counts them all.
    void add(int ORDEM, const QString &DESCRICAO, QStringView kinds, const QString &group = {})
    {
        const int line = m_lines.append({{u"ORDEM", ORDEM}, {u"DESCRICAO", DESCRICAO}});
        // The amounts start at zero because count adds to what is there, and a line without
        // movements still shows zeros.
        for (const Field &field : m_lines.fields()) {
            if (field.type == FieldType::Decimal)
                m_lines.set(line, field.name, 0);
        }
        for (const int row : m_movements.rows()) {
            // TIPO is trimmed since its literals differ in length and may come padded. Whole
            // entries are compared, so "I" does not match "EI".
            if (kinds.split(u',').contains(m_movements.text(row, u"TIPO").trimmed()) &&
                (group.isEmpty() || m_movements.text(row, u"GRUPO") == group))
                count(line, row);
        }
    }

    const Table &lines() const { return m_lines; }

private:
    void count(int line, int row)
    {
        // "PR" becomes "PR_", which with "PAGO" gives the column PR_PAGO.
        const QString state = m_movements.text(row, u"ESTADO").trimmed() + u'_';
        const auto add = [&](const QString &column, double amount) {
            m_lines.set(line, state + column, m_lines.amount(line, state + column) + amount);
        };
        const auto amount = [&](QStringView column) { return m_movements.amount(row, column); };
        for (const QString &column : {u"INSCANTERIOR"_s, u"INSCDEZ"_s, u"PAGO"_s, u"CANC"_s})
            add(column, amount(column));
        if (state == "NP_"_L1)
            add(u"LIQUIDADO"_s, amount(u"LIQUIDADO"));
        // What is left of 100 and 50 after 10 cancelled and 60 paid is 80. Each movement adds its
        // own balance, so the sum over the movements is the balance of the line.
        add(u"APAGAR"_s, amount(u"INSCANTERIOR") + amount(u"INSCDEZ") - amount(u"CANC") - amount(u"PAGO"));
    }

    const Table &m_movements;
    Table m_lines;
};

} // namespace

Table carriedOverSummary(Connection &year, QDate last)
{
    const QDate exercise(last.year(), 1, 1);
    // With a last day in 2016, commitments dated before 2015 go to INSCANTERIOR and those of 2015
    // to INSCDEZ. Negative amounts dated in 2016 up to the last day become CANC with the sign
    // turned; earlier negative ones lower the two inscribed sums.
    const Table movements = year.query(
        statement, {{u"ANTERIOR"_s, exercise.addYears(-1)}, {u"EXERCICIO"_s, exercise}, {u"FIM"_s, last}});
    const Table names = year.query(u"SELECT GRUPO, NOME FROM TABGRUPO"_s);
    Summary summary(movements);
    for (const OwnerLine &owner : owners) {
        summary.add(owner.ORDEM, owner.DESCRICAO.toString(), owner.kinds);
        for (int group = 1; owner.byGroup && group <= groups; ++group) {
            const QString code = QString::number(group);
            QString name;
            // A code without a name in TABGRUPO still gets its line, with an empty description.
            for (const int row : names.rows()) {
                if (names.text(row, u"GRUPO").trimmed() == code)
                    name = names.text(row, u"NOME");
            }
            summary.add(owner.ORDEM + group, name, owner.kinds, code);
        }
    }
    // The return by value copies the table, so it outlives the local Summary.
    return summary.lines();
}
