// What the plan of the entity's state is like in its exercise, and how far the catalogue and the books are.

#include "pcasp/TPCASP.h"
#include "platform/base/sql_text.h"

using namespace Qt::StringLiterals;

namespace {

// A query that finds a month's movement in one of the books: up to the entity's condition, and behind it.
struct Movement
{
    // Ends inside its where clause, so that further conditions can follow with 'and'. %1 stands
    // for the exercise.
    QStringView query;
    QStringView month;  // of what date
    QStringView entity; // the entity's column
};

// Each asks for a single row with an amount above zero, which is enough to prove movement.
constexpr Movement movements[] = {
    {u"select first 1 a.reg from ordcai a inner join descon_detalhe b on b.conta = a.conta and b.contad = "
     u"a.contad inner join descon c on c.conta = a.conta where a.dtlan > '01.01.%1' and (cast(a.debit as "
     u"numeric(14,2)) > 0 or cast(a.credi as numeric(14,2)) > 0)",
     u"a.dtlan", u"c.empresa"},
    {u"select first 1 a.pkemp from despes a inner join desdis b on b.ficha = a.ficha where b.extra = 'N' and "
     u"cast(a.vadem as numeric(14,2)) > 0",
     u"a.datae", u"b.empresa"},
    {u"select first 1 v.pkemp from viewliq v inner join despes a on a.pkemp = v.pkemp inner join desdis b on "
     u"b.ficha = a.ficha where b.extra = 'N' and cast(v.vadem as numeric(14,2)) > 0",
     u"v.datae", u"b.empresa"},
    {u"select first 1 a.nlanc from desald a inner join desdis b on b.ficha = a.ficha where b.extra = 'N' and "
     u"cast(a.valor as numeric(14,2)) > 0",
     u"a.dtlan", u"b.empresa"},
    {u"select first 1 a.nlanc from recalp a inner join recdis b on b.ficha = a.ficha where b.extra = 'N' and "
     u"cast(a.valor as numeric(14,2)) > 0",
     u"a.dtlan", u"b.empresa"}};

} // namespace

int TPCASP::GetVersaoEvento()
{
    // Neither a missing row nor a null version is an error: both count as 0. A failing query is
    // passed on to the caller.
    const Table version =
        m_data->ConsultaPCASP(u"SELECT FIRST 1 COALESCE(NROVERSAOEVENTO,0) VERSAO FROM VERSAO"_s);
    return version.isEmpty() ? 0 : version.integer(*version.firstRow(), u"VERSAO");
}

bool TPCASP::VersaoEventoMinima(int version)
{
    try {
        // A version that can't be read counts as too old.
        return version <= GetVersaoEvento();
    } catch (const std::exception &) {
        return false;
    }
}

bool TPCASP::GetUtilizaPcasp()
{
    // Worked out once and kept, for the state and exercise that the entity has then.
    if (!m_usesChart) {
        if (m_entity.Exercicio == "2014"_L1 && isIn(u"PA") && m_keepsChart) {
            m_usesChart = true;
        } else {
            const Table state = m_data->ConsultaPCASP(
                u"select exerc_inicial from ESTADOS_PCASP where uf = "_s + quoted(m_entity.Estado));
            // A state without a first exercise always had it.
            const QString first =
                state.isEmpty() ? QString() : state.text(*state.firstRow(), u"EXERC_INICIAL");
            // Compares texts, which agrees with the order of the numbers for years of four digits:
            // 2013 is up to 2014, 2015 isn't. An empty first exercise sorts before them all.
            m_usesChart = first <= m_entity.Exercicio;
        }
    }
    return *m_usesChart;
}

bool TPCASP::UtilizaPcaspEstadual()
{
    return GetUtilizaPcasp() && isIn(u"PR TO RO MT AL RS PA");
}

bool TPCASP::UtilizaLayout2018() const
{
    // In 2018 TO still follows the older layout, so QuantidadeNiveis sends it through its first
    // branch.
    return year() >= (isIn(u"TO") ? 2019 : 2018);
}

bool TPCASP::UtilizaLayout2022() const
{
    return year() >= 2022 &&
           u"AL CE ES GO MA MG MS MT PA PB PI PR RO RR RS SP TO"_s.split(u' ').contains(F_UF_PLANO);
}

int TPCASP::QuantidadeNiveis() const
{
    // The lowest results, 7 before the layout of 2018 and 8 since, are the figures that
    // MascaraReceita subtracts; they have to be changed together.
    if (!UtilizaLayout2018()) {
        if (isIn(u"TO AL"))
            return 11;
        if (isIn(u"RO RS"))
            return 10;
        if (isIn(u"PR"))
            return 9;
        return isIn(u"MT PA AC") ? 8 : 7;
    }
    if (isIn(u"RS MT TO RO PR AL"))
        return 11;
    if (isIn(u"BA") || (isIn(u"MS") && year() >= 2021))
        return 10;
    if (isIn(u"AC CE PA RN"))
        return 9;
    // Looks at F_UF_RECEITA instead of asking isIn, and so can give 9 where the tests above found
    // nothing.
    const bool longerPlan = QStringList{u"SP"_s, u"ES"_s, u"MA"_s}.contains(F_UF_RECEITA);
    return longerPlan && year() >= 2019 ? 9 : 8;
}

QString TPCASP::MascaraReceita() const
{
    // Behind the levels that every plan has, each further one adds two digits.
    const bool layout2018 = UtilizaLayout2018();
    const QString shortest = layout2018 ? u"0000\\.00\\.0\\.0\\.00"_s : u"0000\\.00\\.00\\.00"_s;
    // For PR in 2017 there are 9 levels, 2 beyond the 7 of the mask, which gives
    // 0000\.00\.00\.00\.00\.00;1;_ in the end.
    const int further = QuantidadeNiveis() - (layout2018 ? 8 : 7);
    return shortest + u"\\.00"_s.repeated(further) + u";1;_"_s;
}

QString TPCASP::MascaraFonte() const
{
    const bool withDetail = year() >= 2019 && year() <= 2021;
    return withDetail ? u"9.999.9999;1;"_s : u"9.999;1;"_s;
}

QVariant TPCASP::RetornaArquivoAuxiliar(const QString &name)
{
    // The name is looked up in upper case. An invalid QVariant tells that there is no such file.
    const Table file = m_data->ConsultaPCASP(u"select codigo,dados from arq_aux where nomearq = "_s +
                                             quoted(name.toUpper()));
    return file.isEmpty() ? QVariant() : file.value(*file.firstRow(), u"DADOS");
}

Table TPCASP::RetornaCatecPadrao()
{
    // Asked anew at each call, unlike standardNatures.
    return m_data->ConsultaPCASP(u"select CATEC,DESCRICAO,TIPO FROM TABCATEC WHERE UF = 'ZZ' AND ANO = "_s +
                                 quoted(m_entity.Exercicio));
}

bool TPCASP::PossuiMovimento(int period, const QString &entity)
{
    const auto ofEntity = [&entity](QStringView column) {
        // A blank entity adds no condition, so the question is put for all of them.
        return entity.trimmed().isEmpty() ? QString() : u" and %1 = %2"_s.arg(column, quoted(entity));
    };
    const auto finds = [this](const QString &query) { return !m_data->ConsultaBase(query).isEmpty(); };
    if (period == 0) {
        // Period 0 is the opening: it needs an entity that had begun by 1 January and hadn't ended
        // before that day. Missing dates count as open ends, and a missing abertura_diario as S.
        const QString newYear = quoted(u"01.01."_s + m_entity.Exercicio);
        return finds(
            u"select first 1 a.empresa from tabempresa a where coalesce(a.abertura_diario, 'S') = 'S'"
            " and (cast(a.data_ext as date) >= "_s +
            newYear + u" or a.data_ext is null) and (cast(a.data_inicio as date) <= "_s + newYear +
            u" or a.data_inicio is null)"_s + ofEntity(u"a.empresa"));
    }
    if (period < 1 || period > 12) // the closing periods have no movement of their own
        return false;
    return std::ranges::any_of(movements, [&](const Movement &movement) {
        // Just the first query holds %1. replace() leaves the others as they are, where arg()
        // would warn of a missing place. The exercise stands between quotes there, hence the
        // doubling.
        return finds(movement.query.toString().replace(u"%1"_s, quotesDoubled(m_entity.Exercicio)) +
                     ofEntity(movement.entity) +
                     u" and extract(month from %1) = %2"_s.arg(movement.month, QString::number(period)));
    });
}

bool TPCASP::ElementoMaterialConsumo(const QString &CATEC) const
{
    const QString code = QString(CATEC).remove(u'.');
    const QString element = code.mid(4, 2);
    if (code.mid(2, 2) == "71"_L1) // done by a consortium
        return false;
    return element == "30"_L1 || (element == "32"_L1 && isIn(u"MT") && year() >= 2020);
}
