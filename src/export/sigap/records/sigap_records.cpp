/*
 * Builds the records of one court file and turns them into XML. The constructor reads the layout
 * once into a list of element names and a parallel list of starting values; add() copies the
 * values, set() overwrites them by element name, and file() prints them in the layout's order.
 * Records refer to the shared name list by pointer, so they must not outlive their SigapRecords.
 * An element nobody sets still appears in the file with its starting value.
 */
#include "export/sigap/records/sigap_records.h"

#include "frame/routines/rounding.h"
#include "platform/files/latin1_xml.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

QByteArray line(const QByteArray &text)
{
    return text + "\r\n";
}

} // namespace

QString sigapAmount(long double value)
{
    const double rounded = roundedAsPrinted(value, 2);
    // -0.004 rounds to a negative zero, which would be printed as "-0.00". It compares equal to 0
    // and is replaced by the plain one.
    return QString::number(rounded == 0 ? 0 : rounded, 'f', 2);
}

QString sigapAmount(const QVariant &value)
{
    bool isNumber = true;
    // Null and blank text count as 0.00, while text such as "abc" throws.
    const double amount = value.isNull() ? 0 : value.toDouble(&isNumber);
    if (!isNumber && !value.toString().trimmed().isEmpty())
        throw ConversionError(u"'%1' não é um valor"_s.arg(value.toString()));
    return sigapAmount(static_cast<long double>(amount));
}

QString sigapShare(const QVariant &value)
{
    // 998.99 stays as it is, and 999 becomes "0.00".
    return value.toDouble() >= 999 ? sigapAmount(0.0L) : sigapAmount(value);
}

qsizetype SigapRecord::place(QStringView element) const
{
    // A name that the layout lacks throws, so a misspelt element can't pass unnoticed.
    const qsizetype found = m_elements->indexOf(element);
    if (found < 0)
        throw DatasetError(u"%1: elemento inexistente"_s.arg(element));
    return found;
}

const QString &SigapRecord::value(QStringView element) const
{
    return m_values.at(place(element));
}

void SigapRecord::set(QStringView element, const QString &text)
{
    m_values[place(element)] = text;
}

void SigapRecord::take(const StoredLine &line, std::initializer_list<SigapAmount> amounts, bool isDeduction)
{
    for (const auto &[element, column] : amounts) {
        // As a deduction 12.50 becomes "-12.50" and 0 becomes "-0.00"; "-3.00" already has its
        // minus and doesn't get a second.
        const QString text = sigapAmount(line.value(column));
        set(element, isDeduction && !text.startsWith(u'-') ? u'-' + text : text); // zero, too
    }
}

void SigapRecord::takeSums(const std::vector<StoredLine> &lines, std::initializer_list<SigapAmount> amounts)
{
    // Adds first and rounds once in set(), so the sum has no rounding errors of single lines.
    for (const auto &[element, column] : amounts)
        set(element, sumOf(lines, column));
}

SigapRecords::SigapRecords(const SigapRun &run, const SigapLayout &layout)
    : m_keepsOrder(layout.keepsOrder)
{
    const bool isQuadrimester = run.period.kind == RunPeriod::Kind::Quadrimester;
    const bool isSemester = run.period.kind == RunPeriod::Kind::Semester;
    const QString number = QString::number(run.number());
    // The keys are element names without the prefix of the file. Quadrimestre and Semestre stay
    // empty for other kinds of period, but Bimestre gets the number for any kind.
    const QHash<QString, QString> common = {
        {u"CodigoEntidade"_s, QString::number(run.CodigoEntidade)},
        {u"Bimestre"_s, number},
        {u"Quadrimestre"_s, isQuadrimester ? number : QString()},
        {u"Semestre"_s, isSemester ? number : QString()},
        {u"Periodo"_s, run.Periodo()},
        {u"MesAnoMovimento"_s, run.MesAnoMovimento()},
        {u"Exercicio"_s, QString::number(run.period.last.year())},
        {u"ContaLRF"_s, {}},
        {u"DescricaoContaLRF"_s, {}},
    };

    QStringList elements;
    for (const QString &entry : layout.elements.toString().split(u' ', Qt::SkipEmptyParts)) {
        const QString element = entry.section(u'=', 0, 0);
        // "booCodigoEntidade" less its last 14 letters gives the prefix "boo". The length is cut
        // off unchecked, so the first element of a layout has to end in CodigoEntidade.
        if (elements.isEmpty()) // every record begins with the entity
            m_prefix = element.chopped("CodigoEntidade"_L1.size());
        elements << element;
        const bool hasOwn = entry.contains(u'=');
        const QString part = element.startsWith(m_prefix) ? element.mid(m_prefix.size()) : QString();
        // A value behind "=" wins. Otherwise "booBimestre" is looked up as "Bimestre", and what
        // isn't found, or lacks the prefix, starts as "0.00".
        m_start << (hasOwn ? entry.section(u'=', 1) : common.value(part, u"0.00"_s));
    }
    // On the heap, so that the list keeps its address when the SigapRecords is moved and the
    // records' pointers stay right.
    m_elements = std::make_unique<const QStringList>(std::move(elements));
}

SigapRecord &SigapRecords::add()
{
    // A deque doesn't move its elements when it grows at the end, so references given out earlier
    // stay valid. A vector would break them.
    return m_records.emplace_back(*m_elements, m_start);
}

SigapRecord &SigapRecords::add(const QString &ContaLRF, const QString &DescricaoContaLRF)
{
    SigapRecord &record = add();
    record.set(m_prefix + "ContaLRF"_L1, ContaLRF);
    const QString description = m_prefix + "DescricaoContaLRF"_L1;
    if (m_elements->contains(description)) // the simplified statement has none
        record.set(description, DescricaoContaLRF);
    return record;
}

void SigapRecords::add(std::span<const SigapTitle> titles)
{
    for (const SigapTitle &title : titles)
        add(title);
}

void SigapRecords::addMissing(std::span<const SigapTitle> titles)
{
    for (const SigapTitle &title : titles) {
        // Records added in this loop are found too, so a code that occurs twice among the titles
        // gets one record.
        if (!find(title.code))
            add(title);
    }
}

SigapRecord *SigapRecords::find(QStringView ContaLRF)
{
    const QString account = m_prefix + "ContaLRF"_L1;
    // Compares the text exactly, without trimming, and gives null when no record has the account.
    const auto found = std::ranges::find_if(
        m_records, [&](const auto &record) { return record.value(account) == ContaLRF; });
    return found == m_records.end() ? nullptr : &*found;
}

QByteArray SigapRecords::file(const QString &name) const
{
    std::vector<const SigapRecord *> records;
    for (const SigapRecord &record : m_records)
        records.push_back(&record);
    const QString account = m_prefix + "ContaLRF"_L1;
    // Sorts pointers, so the records themselves stay in place. Accounts are compared as text, and
    // records with the same account keep the order in which they were added.
    if (!m_keepsOrder && m_elements->contains(account))
        std::ranges::stable_sort(records, {}, [&](const auto *record) { return record->value(account); });

    const QByteArray root = name.toLatin1();
    // Without records the file is still well formed: the root element with nothing in it.
    QByteArray file = line(R"(<?xml version="1.0" encoding="ISO-8859-1"?>)") + line('<' + root + '>');
    for (const SigapRecord *record : records) {
        file += line("<Elem" + root + '>');
        for (qsizetype i = 0; i < m_elements->size(); ++i) {
            const QByteArray element = m_elements->at(i).toLatin1();
            file += line('<' + element + '>' + latin1Xml(record->values()[i]) + "</" + element + '>');
        }
        file += line("</Elem" + root + '>');
    }
    return file + line("</" + root + '>');
}
