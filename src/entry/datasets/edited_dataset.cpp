/*
 * Saves a table edited here together with what others stored under the same name in the meantime.
 * m_table holds the edited values and m_base the stored values they started from; takeOver
 * compares both with the table stored now, matching rows by the key columns. save repeats this
 * until no clash is left or the user goes on typing. settle carries the user's answer into the two
 * tables, and show makes the saved result the new starting point.
 */
#include "entry/datasets/edited_dataset.h"

#include "entry/datasets/typed_formulas.h"
#include "platform/base/amount_text.h"
#include "platform/base/messages.h"
#include "platform/data/layout.h"

using namespace Qt::StringLiterals;

namespace {

using RowsByKey = QHash<QString, int>;

// With the columns "A;B", the values 3 and 7 give the key "3;7".
QString keyOf(const Table &table, int row, const QString &columns)
{
    QStringList values;
    for (const QString &column : columns.split(u';'))
        values << table.text(row, column);
    return values.join(u';');
}

RowsByKey rowsByKey(const Table &table, const QString &columns)
{
    RowsByKey rows;
    for (const int row : table.rows()) {
        // Of equal keys the first is the one that reports read.
        if (const QString key = keyOf(table, row, columns); !rows.contains(key))
            rows.insert(key, row);
    }
    return rows;
}

// A stored table does not tell an empty text from none.
bool same(const QVariant &left, const QVariant &right)
{
    // An amount of 0 has the text "0", so it still differs from an empty one.
    return left == right || (left.toString().isEmpty() && right.toString().isEmpty());
}

QString shown(const QVariant &value)
{
    if (value.isNull())
        return u"(vazio)"_s;
    if (value.typeId() == QMetaType::QDate)
        return value.toDate().toString(u"dd/MM/yyyy"_s);
    return value.typeId() == QMetaType::Double ? formatAmount(value.toDouble()) : value.toString();
}

} // namespace

EditedDataset::EditedDataset(StoredDatasets &store, QString name, const Table &stored, Rules rules)
    : m_store(store)
    , m_name(std::move(name))
    , m_rules(std::move(rules))
    , m_table(stored.clone())
    , m_base(stored.clone())
{
    // takeOver reads the row state to tell whether a row was edited here, so each row has to start
    // as Unchanged.
    m_table.acceptChanges();
}

bool EditedDataset::save()
{
    // Others may store again while the question is open, so after an answer the merge starts anew
    // from what is stored then.
    for (;;) {
        std::vector<Clash> clashes;
        Table merged;
        m_store.change(m_name, [&](const std::optional<Table> &stored) -> std::optional<Table> {
            merged = m_table.clone();
            if (stored) {
                Table theirs = withLayout(*stored, merged.fields());
                if (m_rules.identify)
                    m_rules.identify(theirs, m_base);
                clashes = takeOver(merged, theirs);
            }
            if (!clashes.empty())
                return std::nullopt;
            // Runs after the merge, so that computed values can take in what others stored.
            if (m_rules.compute)
                m_rules.compute(merged);
            return merged;
        });
        if (clashes.empty()) {
            show(merged);
            return true;
        }
        if (!settle(clashes))
            return false;
    }
}

// Gives the table what others stored where nothing was typed here; tells where both were.
std::vector<EditedDataset::Clash> EditedDataset::takeOver(Table &merged, const Table &stored) const
{
    const RowsByKey mine = rowsByKey(merged, m_rules.key);
    const RowsByKey known = rowsByKey(m_base, m_rules.key);
    const RowsByKey others = rowsByKey(stored, m_rules.key);
    for (const auto &[key, row] : mine.asKeyValueRange()) {
        const bool removedThere = known.contains(key) && !others.contains(key);
        // A row that others removed goes here too, unless it was edited here; then it stays and is
        // stored again.
        if (removedThere && merged.state(row) == RowState::Unchanged)
            merged.remove(row);
    }
    std::vector<Clash> clashes;
    // The order of a QHash is arbitrary, so rows that others added are appended in no fixed order.
    for (const auto &[key, theirRow] : others.asKeyValueRange()) {
        std::vector<QVariant> theirs = stored.values(theirRow);
        theirs.resize(merged.fields().size());
        if (!mine.contains(key)) {
            if (!known.contains(key)) // else it was removed here
                merged.appendRow(std::move(theirs));
            continue;
        }
        const int row = mine.value(key);
        for (int column = 0; const QVariant &value : theirs) {
            // Both may have added the same row.
            const QVariant before = known.contains(key) ? m_base.value(known.value(key), column) : QVariant();
            const QVariant &typed = merged.value(row, column);
            // With 100 before, typed 100 and stored 120 takes 120, typed 150 and stored 100 keeps
            // 150, and typed 150 and stored 120 is a clash. In a computed row an amount that
            // differs on both sides is no clash: the one from here stays until compute runs.
            if (!same(value, before) && !same(value, typed)) {
                if (same(typed, before))
                    merged.set(row, column, value);
                else if (!isComputed(merged, row) ||
                         merged.fields()[static_cast<std::size_t>(column)].type != FieldType::Currency)
                    clashes.push_back({row, column, value});
            }
            ++column;
        }
    }
    return clashes;
}

bool EditedDataset::settle(const std::vector<Clash> &clashes)
{
    constexpr std::size_t mostShown = 10;
    QString list;
    for (std::size_t i = 0; i < std::min(clashes.size(), mostShown); ++i)
        list += u'\r' + describe(clashes[i]);
    // With 13 clashes the list shows 10 and ends in "... e mais 3".
    if (clashes.size() > mostShown)
        list += u"\r... e mais %1"_s.arg(clashes.size() - mostShown);
    const Answer answer = messages().ask(
        {.text = u"Outra estação de trabalho gravou estes dados enquanto você digitava, com valores"
                 " diferentes dos seus:\r%1\r\rQuais valores devem ficar gravados?"_s.arg(list),
         .icon = Icon::Warning,
         .buttons = {Answer::Yes, Answer::No, Answer::Cancel},
         .preset = Answer::Cancel,
         .buttonCaptions = {u"Os &meus"_s, u"Os da &outra"_s, u"Continuar &digitando"_s}});
    if (answer != Answer::Yes && answer != Answer::No)
        return false;

    // Whatever the answer, the stored value becomes the base value, so the next pass no longer
    // sees it as a change by others: with Yes the typed value wins, and with No the table has the
    // stored one already.
    RowsByKey known = rowsByKey(m_base, m_rules.key);
    for (const Clash &clash : clashes) {
        const QString key = keyOf(m_table, clash.row, m_rules.key);
        // A row that both sides added has no base row yet. Entering the new one in `known` lets
        // further clashes of the same row use it.
        if (!known.contains(key))
            known.insert(key, m_base.appendRow(m_table.values(clash.row)));
        m_base.set(known.value(key), clash.column, clash.stored);
        if (answer == Answer::No)
            m_table.set(clash.row, clash.column, clash.stored);
    }
    return true;
}

QString EditedDataset::describe(const Clash &clash) const
{
    const QString column = m_table.fields()[static_cast<std::size_t>(clash.column)].name;
    QString line = m_table.has(u"NOCAT") ? m_table.text(clash.row, u"NOCAT").trimmed()
                                         : keyOf(m_table, clash.row, m_rules.key);
    if (!m_rules.name.isEmpty())
        line = shown(m_table.value(clash.row, m_rules.name));
    return u"%1, %2: %3 aqui, %4 gravado"_s.arg(line, m_rules.titles.value(column, column),
                                                shown(m_table.value(clash.row, clash.column)),
                                                shown(clash.stored));
}

void EditedDataset::show(const Table &saved)
{
    // Relies on a clone keeping the row numbers, so that those of `saved` can be matched with
    // those of m_table, and on rows() being ascending, which binary_search needs.
    const std::vector<int> known = m_table.rows();
    const std::vector<int> left = saved.rows();
    for (const int row : known) {
        if (!std::ranges::binary_search(left, row))
            m_table.remove(row);
    }
    for (const int row : saved.rows()) {
        const std::vector<QVariant> &values = saved.values(row);
        if (std::find(known.begin(), known.end(), row) == known.end()) {
            m_table.appendRow(values);
            continue;
        }
        for (int column = 0; const QVariant &value : values) {
            if (m_table.value(row, column) != value)
                m_table.set(row, column, value);
            ++column;
        }
    }
    m_table.acceptChanges();
    // The next save compares with this state, so only what others store from now on counts as
    // their change.
    m_base = m_table.clone();
}
