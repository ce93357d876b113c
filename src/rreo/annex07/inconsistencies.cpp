/*
 * Looks through the carried-over commitments of positive value for missing or invalid
 * classification codes, and shows the findings as text lines or as a printed report. A Search
 * reads the commitments once and appends to the caller's list, first the empty codes, then the
 * unknown units, then the remaining checks commitment by commitment. Both outputs depend on that
 * order, because a title with advice is printed once over neighbouring findings of the same kind.
 */
#include "rreo/annex07/inconsistencies.h"

#include "platform/base/amount_text.h"

#include <QSet>

using namespace Qt::StringLiterals;

namespace {

// Compared as numbers, so leading zeros do not matter: \"001\" matches 1.
constexpr int linkGroups[] = {1,   100, 110, 111, 120, 121, 130, 131, 200, 210, 211, 220, 221, 230, 231,
                              240, 241, 250, 251, 252, 253, 300, 310, 311, 320, 330, 340, 400, 410, 411,
                              420, 430, 440, 450, 460, 470, 500, 510, 511, 600, 610, 611, 612, 620};

// An empty code counts as 0.
int number(const QString &code)
{
    // As 0 is neither a valid source nor in linkGroups, examine reports an empty code as invalid.
    if (code.trimmed().isEmpty())
        return 0;
    bool ok = false;
    const int number = code.trimmed().toInt(&ok);
    // A code that is not a number ends the whole search; it does not become a finding.
    if (!ok)
        throw ConversionError(u"\"%1\" não é um número."_s.arg(code));
    return number;
}

// Holds a reference to the caller's list, which must outlive it. All passes walk the same rows, so
// findings of one kind keep the order of the query.
class Search
{
public:
    Search(Connection &connection, std::vector<Inconsistency> &found)
        : m_chart(connection)
        , m_found(found)
        , m_rows(connection.query(
              u"SELECT DESPES.NEMPG, DESPES.DATAE, DESFOR.NOME, DESPES.VADEM, DESPES.FRG, DESPES.VINGRUPO,"
              " DESPES.CODLO_ANT, DESPES.CATEC_ANT, DESPES.CFPRO_ANT FROM DESPES"
              " INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA"
              " INNER JOIN DESFOR ON DESFOR.CODIF = DESPES.CODIF"
              " WHERE DESDIS.BALCO LIKE '3211%' AND DESPES.VADEM > 0"_s))
    {
        // A unit is valid here when DESORC has a row for it.
        const Table units = connection.query(u"SELECT DISTINCT CODLO FROM DESORC"_s);
        for (const int row : units.rows())
            m_units.insert(units.text(row, u"CODLO"));
    }

    // Each kind with advice gets a pass of its own over all rows. Joining these passes into one
    // loop would mix the kinds, and the title and advice would be repeated whenever the kind
    // changed.
    void run()
    {
        findEmpty(u"CODLO_ANT", u"<<  EMPENHOS SEM UNIDADE ORÇAMENTÁRIA  >> "_s,
                  u"PARA CORRIGIR OS ERROS ABAIXO CLIQUE SOBRE A LINHA DO EMPENHO E ESPECIFIQUE A UNIDADE "
                  "ORÇAMENTÁRIA DOS EMPENHOS A SEGUIR..."_s,
                  u" "_s);
        findEmpty(u"CFPRO_ANT", u"<<  EMPENHOS SEM FUNCIONAL PROGRAMÁTICA  >> "_s,
                  u"PARA CORRIGIR OS ERROS ABAIXO CLIQUE SOBRE A LINHA DO EMPENHO E ESPECIFIQUE A FUNCIONAL "
                  "DOS EMPENHOS A SEGUIR..."_s,
                  u"  "_s);
        findEmpty(u"CATEC_ANT", u"<<  EMPENHOS SEM CATEGORIA ECÔNOMICA  >> "_s,
                  u"PARA CORRIGIR OS ERROS ABAIXO CLIQUE SOBRE A LINHA DO EMPENHO E ESPECIFIQUE A CATEGORIA "
                  "DOS EMPENHOS A SEGUIR..."_s,
                  u"  "_s);
        for (const int row : m_rows.rows()) {
            const QString unit = m_rows.text(row, u"CODLO_ANT");
            // Empty units were already listed by the first pass.
            if (unit.isEmpty() || m_units.contains(unit))
                continue;
            add(row, u"<<  EMPENHOS COM UNIDADE ORÇAMENTÁRIA INVÁLIDA >> "_s, u"  "_s,
                u"PARA CORRIGIR OS ERROS ABAIXO CLIQUE SOBRE A LINHA DO EMPENHO E ESPECIFIQUE A UNIDADE "
                "ORÇAMENTÁRIA VÁLIDA PARA O EXERCÍCIO .. "_s);
            // add has just appended this finding, so it is the last one. The mark puts blank lines
            // around the title in inconsistencyLines.
            m_found.back().apart = true;
        }
        for (const int row : m_rows.rows())
            examine(row);
    }

private:
    // Takes the advice before the found text, while add takes them the other way round; both are
    // strings, so the compiler would not notice a swap.
    void findEmpty(QStringView column, const QString &title, const QString &advice, const QString &found)
    {
        for (const int row : m_rows.rows()) {
            if (m_rows.text(row, column).isEmpty())
                add(row, title, found, advice);
        }
    }

    // The tests do not exclude each other: one commitment can yield a finding for its source, its
    // link, its category and its functional code. None of these has advice, so each finding gets
    // its own title.
    void examine(int row)
    {
        const QString FRG = m_rows.text(row, u"FRG");
        const int source = number(FRG);
        // Accepts 1 to 7 and 91 to 97: \"05\" and \"95\" pass, \"08\" and \"90\" are reported.
        if (!(source >= 1 && source <= 7) && !(source >= 91 && source <= 97))
            add(row, u"<<  F.R. INVÁLIDA (Grupo da fonte de recurso inválido) >> "_s,
                u"  F.R."_s + FRG + u"  "_s);
        const QString VINGRUPO = m_rows.text(row, u"VINGRUPO");
        if (std::ranges::find(linkGroups, number(VINGRUPO)) == std::end(linkGroups))
            add(row, u"<<  C.A. INVÁLIDA (Grupo do código de Aplicação inválido) >> "_s,
                u"  C.A."_s + VINGRUPO + u"  "_s);

        const QString category = u"  "_s + m_rows.text(row, u"CATEC_ANT") + u"  "_s;
        const AudespChart::Finding finding = m_chart.look(m_rows.text(row, u"CATEC_ANT"));
        if (finding == AudespChart::Finding::TooCoarse)
            add(row, u"<<  CATEGORIA INVÁLIDA (Informe o subelemento) >> "_s, category);
        else if (finding == AudespChart::Finding::Unknown)
            add(row, u"<<  CATEGORIA INVÁLIDA (NÃO EXISTE NA TABELA AUDESP) >> "_s, category);

        constexpr int withProject = 13;
        const QString CFPRO = m_rows.text(row, u"CFPRO_ANT");
        // Counts what is left without separators: \"12.361.0001.2001\" leaves 13 characters and
        // passes, \"12.361.0001\" leaves 9 and is reported.
        if (QString(CFPRO).remove(u'.').remove(u'-').remove(u'/').trimmed().size() < withProject)
            add(row, u"<<  FUNCIONAL INVÁLIDA ("_s + CFPRO + u") >> "_s, category);
    }

    // Copies the texts out of the row, so the findings remain usable after the Search and its
    // table are gone.
    void add(int row, const QString &title, const QString &found, const QString &advice = {})
    {
        m_found.push_back({.title = title,
                           .advice = advice,
                           .number = m_rows.text(row, u"NEMPG"),
                           .date = m_rows.value(row, u"DATAE").toDate(),
                           .found = found,
                           .amount = m_rows.amount(row, u"VADEM"),
                           .supplier = m_rows.text(row, u"NOME")});
    }

    AudespChart m_chart;
    std::vector<Inconsistency> &m_found;
    Table m_rows;
    QSet<QString> m_units;
};

// Whether the title stands over this one, or already over those before it.
bool beginsKind(const std::vector<Inconsistency> &found, std::size_t place)
{
    // Without advice, every finding begins a kind. With advice, only the first of a run with the
    // same title does: of three neighbours, the second and third go without. The test for place 0
    // comes before the look at the previous finding, which does not exist there.
    return found[place].advice.isEmpty() || place == 0 || found[place - 1].title != found[place].title;
}

} // namespace

// Appends without clearing, so findings already in the list stay in front.
void findInconsistencies(Connection &connection, std::vector<Inconsistency> &found)
{
    Search(connection, found).run();
}

QStringList inconsistencyLines(const std::vector<Inconsistency> &found)
{
    QStringList lines;
    for (std::size_t i = 0; i < found.size(); ++i) {
        const Inconsistency &each = found[i];
        if (beginsKind(found, i)) {
            if (each.apart)
                lines << QString();
            lines << each.title;
            if (!each.advice.isEmpty())
                lines << each.advice;
            if (each.apart)
                lines << QString();
        }
        // The number is padded to 10 characters and the amount to 15 to line up in a fixed-width
        // font. Longer texts are not cut; they push the rest of the line to the right.
        lines << u" EMPENHO N ->"_s + each.number.leftJustified(10) + u' ' +
                     each.date.toString(u"dd/MM/yyyy"_s) + each.found +
                     formatAmount(each.amount).rightJustified(15) + u' ' + each.supplier
              << QString();
    }
    return lines;
}

Report inconsistencyReport(const std::vector<Inconsistency> &found, const QString &entity)
{
    const auto centred = [](const QString &text, double points) {
        return Paragraph{.text = text, .align = Align::Center, .bold = true, .points = points};
    };
    // The widths add up to 100: 12, 11, 17, 16 and 44.
    Section section{.heading = {centred(entity, 10), centred(u"INCONSISTENCIAS - AUDESP"_s, 9),
                                centred(u"RESTOS A PAGAR"_s, 9),
                                centred(u"PRINCIPAIS CORREÇÕES À SEREM FEITAS NOS RESTOS A PAGAR"_s, 8)},
                    .columns = {{.head = u"Empenho"_s, .width = 12, .align = Align::Left},
                                {.head = u"Data"_s, .width = 11, .align = Align::Center},
                                {.head = u"Informado"_s, .width = 17, .align = Align::Left},
                                {.head = u"Valor"_s, .width = 16},
                                {.head = u"Fornecedor"_s, .width = 44, .align = Align::Left}},
                    .closing = {centred(u"F I M"_s, 9)}};
    // Counts the titles and ties each title, its advice and its findings together as one group.
    // The first finding always begins a kind, so the groups start at 1.
    int kind = 0;
    for (std::size_t i = 0; i < found.size(); ++i) {
        const Inconsistency &each = found[i];
        if (beginsKind(found, i)) {
            section.rows.push_back({.cells = {{each.title.trimmed()}}, .bold = true, .group = ++kind});
            if (!each.advice.isEmpty())
                section.rows.push_back({.cells = {{each.advice.trimmed()}}, .group = kind});
        }
        // The blanks around the found text only serve the text lines, so they are trimmed for the
        // cell.
        section.rows.push_back({.cells = {{each.number},
                                          {each.date.toString(u"dd/MM/yyyy"_s)},
                                          {each.found.trimmed()},
                                          amountCell(each.amount),
                                          {each.supplier}},
                                .group = kind});
    }
    return {.title = u"INCONSISTENCIAS - AUDESP"_s, .paper = Paper::Letter, .sections = {std::move(section)}};
}
