#pragma once

#include "export/sigap/records/sigap_run.h"
#include "export/sigap/records/stored_lines.h"

#include <deque>
#include <span>

// The records of a file as the court's manual describes them.
struct SigapLayout
{
    // Of one record, in their order. An element starts as the run has it ("booBimestre"), else as "0.00" or
    // as what stands behind its name: "opcTipoOperacao=05".
    QStringView elements;
    bool keepsOrder = false; // the records stay as they were added; else they are ordered by account
};

struct SigapTitle
{
    QStringView code;
    QStringView text;
};

// An element and the column of a stored table that fills it.
struct SigapAmount
{
    QStringView element;
    QStringView column;
};

// Two decimals behind a point. Null is 0.00; so is what rounds to it, of either sign.
QString sigapAmount(const QVariant &value);
QString sigapAmount(long double value);
// A share of 999 % or more says nothing: 0.00.
QString sigapShare(const QVariant &value);

class SigapRecord
{
public:
    SigapRecord(const QStringList &elements, QStringList values)
        : m_elements(&elements)
        , m_values(std::move(values))
    {
    }

    const QString &value(QStringView element) const;
    void set(QStringView element, const QString &text);
    void set(QStringView element, long double amount) { set(element, sigapAmount(amount)); }
    // A deduction has a minus before all its amounts.
    void take(const StoredLine &line, std::initializer_list<SigapAmount> amounts, bool isDeduction = false);
    void takeSums(const std::vector<StoredLine> &lines, std::initializer_list<SigapAmount> amounts);

    const QStringList &values() const { return m_values; }

private:
    qsizetype place(QStringView element) const;

    const QStringList *m_elements;
    QStringList m_values;
};

// The records of one file. What add() gives stays valid as long as they live.
class SigapRecords
{
public:
    SigapRecords(const SigapRun &run, const SigapLayout &layout);
    SigapRecords(SigapRecords &&) = default;

    SigapRecord &add(const QString &ContaLRF, const QString &DescricaoContaLRF);
    SigapRecord &add(); // of a file without accounts
    SigapRecord &add(const StoredLine &line) { return add(line.code(), line.text(u"NOME")); }
    SigapRecord &add(const SigapTitle &title) { return add(title.code.toString(), title.text.toString()); }
    void add(std::span<const SigapTitle> titles);
    void addMissing(std::span<const SigapTitle> titles); // those whose account has no record yet

    // The first one with that account.
    SigapRecord *find(QStringView ContaLRF);

    int count() const { return static_cast<int>(m_records.size()); }
    QByteArray file(const QString &name) const; // "RREOBalancoOrcamentario", which names its elements too

private:
    QString m_prefix;
    bool m_keepsOrder;
    std::unique_ptr<const QStringList> m_elements; // the records refer to it
    QStringList m_start;
    std::deque<SigapRecord> m_records;
};
