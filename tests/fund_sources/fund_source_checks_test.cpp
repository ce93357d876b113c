/*
 * Tests the checks of fund source codes against a sample town's database, first with the catalogue
 * alone and then with a court's rules set on top. EvenCodes plays the court, with a rule simple
 * enough to tell its answers from those of the catalogue. Each check takes the code as text, and a
 * text that is not a number raises an error instead of counting as unknown.
 */
#include "fund_sources/TVerificacoesCadastro.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

namespace {

// A court that accepts only even codes, and only from GO in 2016.
class EvenCodes final : public FundSourceRules
{
public:
    bool accepts(FundSourcePart part, int code, const QString &UF, int Mexer) override
    {
        return part == FundSourcePart::FONRO && code % 2 == 0 && coversCourt(UF, Mexer);
    }
    bool coversCourt(const QString &UF, int Mexer) const override { return UF == "GO"_L1 && Mexer == 2016; }
};

} // namespace

class FundSourceChecksTest : public QObject
{
    Q_OBJECT
private slots:
    void withoutACourtsRulesTheCatalogueDecides();
    void aCodeEnteredMeanwhileIsFound();
    void aCourtsRulesComeBeforeTheCatalogue();
    void aTextThatIsNoNumberIsAnError();

private:
    // Must stay before m_checks, whose initializer already asks the town for its address. All
    // tests share both members.
    SampleTown m_town;
    TVerificacoesCadastro m_checks{m_town.workingYear().address()};
};

void FundSourceChecksTest::withoutACourtsRulesTheCatalogueDecides()
{
    QVERIFY(!m_checks.knowsCourtRules());
    QVERIFY(m_checks.VALIDA_CODIGO_FR(u"0101"_s));
    // The catalogue is searched by number, so a missing leading zero makes no difference.
    QVERIFY(m_checks.VALIDA_CODIGO_FR(u"101"_s));
    QVERIFY(!m_checks.VALIDA_CODIGO_FR(u"7777"_s));
    QVERIFY(m_checks.VALIDA_GRUPO_FR(u"001"_s));
    QVERIFY(!m_checks.VALIDA_GRUPO_FR(u"101"_s));
    QVERIFY(m_checks.VALIDA_IDUSO_FR(u"0"_s));
}

void FundSourceChecksTest::aCodeEnteredMeanwhileIsFound()
{
    // This failed look-up comes first on purpose: a miss must not be remembered once the code has
    // been entered.
    QVERIFY(!m_checks.VALIDA_CODIGO_FR(u"5555"_s));
    m_town.workingYear().execute(u"INSERT INTO FONCODIGO (FONCODIGO) VALUES ('5555')"_s);
    QVERIFY(m_checks.VALIDA_CODIGO_FR(u"5555"_s));
}

void FundSourceChecksTest::aCourtsRulesComeBeforeTheCatalogue()
{
    // A checker of its own, because the rules set below would otherwise remain for tests that
    // expect none.
    TVerificacoesCadastro checks(m_town.workingYear().address());
    QVERIFY(checks.VALIDA_FONRO_FR(u"1"_s));
    checks.setRules(std::make_unique<EvenCodes>());
    QVERIFY(checks.knowsCourtRules());
    // The catalogue took this code three lines earlier, but 1 is odd, so the court's answer wins.
    // 8888 is even and passes.
    QVERIFY(!checks.VALIDA_FONRO_FR(u"1"_s));
    QVERIFY(checks.VALIDA_FONRO_FR(u"8888"_s));
}

void FundSourceChecksTest::aTextThatIsNoNumberIsAnError()
{
    QVERIFY_THROWS_EXCEPTION(ConversionError, m_checks.VALIDA_CODIGO_FR(u"1.500"_s));
    QVERIFY_THROWS_EXCEPTION(ConversionError, m_checks.VALIDA_CODIGO_FR({}));
}

QTEST_GUILESS_MAIN(FundSourceChecksTest)
#include "fund_source_checks_test.moc"
