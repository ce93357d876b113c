/*
 * Turns what the user has typed into the records of three files. Each builder gets its lines from
 * recordsOf, which narrows a table shared by all entities and periods to those of the run, and
 * adds one record for each line left. Plain texts and dates go through takeTexts, codes and
 * registration numbers are brought into shape first, and amounts go through take. No line for the
 * entity and date means a file without records.
 */
#include "export/sigap/builders/typed_records.h"

#include "frame/routines/funcoes_tce.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout publication{
    .elements =
        u"pubCodigoEntidade pubMesAnoMovimento pubDescricao= pubDataPublicacao= pubTipoMeioComunicacao= "
        u"pubTipoRelatorioFiscal= pubPeriodo= pubLinkTransparencia= pubLocalPublicacao="};

constexpr SigapLayout projection{
    .elements = u"prtCodigoEntidade prtMesAnoMovimento prtPeriodo= prtDataAvaliacao= prtDataEnvioaoMPS= "
                u"prtProfResponsavel= prtRegProfissional= prtHipotese= prtValor"};

constexpr SigapLayout chamberSpending{
    .elements =
        u"incCodigoEntidade incQuadrimestre incSemestre incMesAnoMovimento incDotFinal incRecDevolvidos "
        u"incGastFoPag incDespInativos"};

// The table's columns begin as the elements do.
std::vector<StoredLine> recordsOf(const SigapRun &run, const QString &stored, const QString &prefix)
{
    std::vector<StoredLine> lines = storedLines(run.source.require(stored));
    std::erase_if(lines, [&](const StoredLine &line) {
        return line.value(prefix + u"CodigoEntidade"_s).isNull() ||
               line.integer(prefix + u"CodigoEntidade"_s) != run.CodigoEntidade ||
               line.value(prefix + u"MesAnoMovimento"_s).toDate() != run.period.last;
    });
    return lines;
}

// Works only where the column is named as the element is. Dates are written as 2015-04-30 and lose
// their time of day; a null value gives an empty text.
void takeTexts(SigapRecord &record, const StoredLine &line, std::initializer_list<QStringView> elements)
{
    for (const QStringView element : elements) {
        const QVariant &value = line.value(element);
        const bool isDate = value.typeId() == QMetaType::QDate || value.typeId() == QMetaType::QDateTime;
        record.set(element, isDate ? value.toDate().toString(Qt::ISODate) : value.toString());
    }
}

} // namespace

SigapRecords Publicidade(const SigapRun &run)
{
    SigapRecords records(run, publication);
    for (const StoredLine &line : recordsOf(run, typedPublications, u"pub"_s)) {
        SigapRecord &record = records.add();
        takeTexts(record, line,
                  {u"pubDescricao", u"pubDataPublicacao", u"pubLinkTransparencia", u"pubLocalPublicacao"});
        // Element and column are passed apart because the names differ for one of the codes below.
        // Blanks are trimmed first, so that they don't count towards the two places.
        const auto takeCode = [&](QStringView element, QStringView column) {
            record.set(element, ZerosEsquerda(line.text(column).trimmed(), 2));
        };
        takeCode(u"pubTipoMeioComunicacao", u"pubTipoMeioComunicacao");
        takeCode(u"pubTipoRelatorioFiscal", u"pubTipoRelatorioFical"); // stored so
        takeCode(u"pubPeriodo", u"pubPeriodo");
    }
    return records;
}

SigapRecords ProjecaoAtuarial(const SigapRun &run)
{
    SigapRecords records(run, projection);
    for (const StoredLine &line : recordsOf(run, typedProjections, u"prt"_s)) {
        SigapRecord &record = records.add();
        takeTexts(record, line,
                  {u"prtPeriodo", u"prtDataAvaliacao", u"prtDataEnvioaoMPS", u"prtProfResponsavel",
                   u"prtHipotese"});
        // Whatever is not a digit is taken out before the number is brought to six places; the
        // other way round, dots and dashes would count as places.
        record.set(u"prtRegProfissional", ZerosEsquerda(SoNumeros(line.text(u"prtRegProfissional")), 6));
        record.take(line, {{u"prtValor", u"prtValor"}});
    }
    return records;
}

SigapRecords ArqContCM(const SigapRun &run)
{
    SigapRecords records(run, chamberSpending);
    for (const StoredLine &line : recordsOf(run, typedChamberSpending, u"inc"_s)) {
        SigapRecord &record = records.add();
        // The element of the kind of period that is not being run gets a zero. The two tests
        // exclude each other, and for any other kind neither element is set here.
        if (run.period.kind == RunPeriod::Kind::Quadrimester)
            record.set(u"incSemestre", u"0"_s);
        if (run.period.kind == RunPeriod::Kind::Semester)
            record.set(u"incQuadrimestre", u"0"_s);
        record.take(line, {{u"incDotFinal", u"incDotFinal"},
                           {u"incRecDevolvidos", u"incRecDevolvidos"},
                           {u"incGastFoPag", u"incGastFoPag"},
                           {u"incDespInativos", u"incDespInativos"}});
    }
    return records;
}
