/*
 * Writes the edited rows of a table to the database in one transaction. Each round puts deletions
 * first, turns a changed row into at most one INSERT, UPDATE or DELETE, and collects the failures
 * when there is a rule to judge them. A round with failures ends by an exception instead of a
 * commit, and the rule is then asked about the failed rows; if it cancelled all of them, another
 * round begins. The table is marked as saved only after the work has gone through.
 */
#include "platform/database/apply_changes.h"

#include "platform/database/occupied.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// Builds and runs the statement for one row at a time. It only reads the table: new keys are
// handed back, because the transaction may still be undone after write() returns.
class Save
{
public:
    Save(Connection &connection, const Table &table, const SaveTarget &target)
        : m_connection(connection)
        , m_table(table)
        , m_target(target)
    {
        if (target.keys.isEmpty())
            throw DatasetError(u"%1: no key to save by"_s.arg(target.table));
    }

    // Keys that the database gave to a new row come back.
    std::optional<Table> write(int row)
    {
        m_parameters.clear();
        switch (m_table.state(row)) {
        case RowState::Inserted:
            return insert(row);
        case RowState::Changed:
            update(row);
            break;
        case RowState::Deleted:
            // itsKey() adds its values to m_parameters while the text is built; execute() takes
            // the list by reference and so sees them.
            requireOne(m_connection.execute(u"DELETE FROM %1 WHERE %2"_s.arg(m_target.table, itsKey(row)),
                                            m_parameters));
            break;
        case RowState::Unchanged:
            break;
        }
        return std::nullopt;
    }

private:
    QString parameter(const QVariant &value)
    {
        const QString name = u"P%1"_s.arg(m_parameters.size());
        m_parameters.push_back({name, value});
        return u':' + name;
    }

    bool isStored(const Field &field) const
    {
        return m_target.columns.isEmpty() || m_target.columns.contains(field.name, Qt::CaseInsensitive);
    }

    // Null values are left out, so that the database's defaults hold.
    Table insert(int row)
    {
        QStringList names;
        QStringList values;
        for (int column = 0; const Field &field : m_table.fields()) {
            const QVariant &value = m_table.value(row, column++);
            if (value.isNull() || !isStored(field))
                continue;
            names << field.name;
            values << parameter(value);
        }
        return m_connection.query(
            u"INSERT INTO %1 (%2) VALUES (%3) RETURNING %4"_s.arg(
                m_target.table, names.join(u", "_s), values.join(u", "_s), m_target.keys.join(u", "_s)),
            m_parameters);
    }

    void update(int row)
    {
        QStringList assignments;
        for (int column = 0; const Field &field : m_table.fields()) {
            const QVariant &value = m_table.value(row, column);
            const QVariant &original = m_table.originalValue(row, column++);
            // A null and an empty text can compare equal as QVariant, so a change between them
            // shows only in isNull().
            const bool changed = value != original || value.isNull() != original.isNull();
            if (isStored(field) && (changed || m_target.together))
                assignments << field.name + u" = "_s + parameter(value);
        }
        if (assignments.isEmpty())
            return;
        // The assignments take the first numbers and the key the next: with NAME edited and CODE
        // as key it reads SET NAME = :P0 WHERE CODE = :P1.
        const QString changes = assignments.join(u", "_s);
        requireOne(m_connection.execute(
            u"UPDATE %1 SET %2 WHERE %3"_s.arg(m_target.table, changes, itsKey(row)), m_parameters));
    }

    // Takes the key as it was before editing, since the stored row still has that one when the key
    // itself was changed.
    QString itsKey(int row)
    {
        QStringList conditions;
        for (const QString &key : m_target.keys)
            conditions << key + u" = "_s + parameter(m_table.originalValue(row, m_table.column(key)));
        return conditions.join(u" AND "_s);
    }

    static void requireOne(int count)
    {
        if (count == 0)
            throw DatasetError(u"Record/Key deleted"_s);
    }

    Connection &m_connection;
    const Table &m_table;
    const SaveTarget &m_target;
    Parameters m_parameters;
};

struct Failure
{
    int row;
    QString message;
};

// Ends a save that is to store nothing.
struct Undone
{
};

// Commits when there is no failure.
std::vector<Failure> tryToSave(Connection &connection, Table &table, const SaveTarget &target, bool tellsAll)
{
    // A key that was freed may be given again in the same save.
    std::vector<int> rows = table.changedRows();
    // Rows 2 (new), 5 (deleted) and 7 (changed) become 5, 2, 7: the others keep their order.
    std::stable_partition(rows.begin(), rows.end(),
                          [&table](int row) { return table.state(row) == RowState::Deleted; });

    Save save(connection, table, target);
    std::vector<std::pair<int, Table>> given;
    std::vector<Failure> failures;
    // transact() may run this more than once, so it begins by dropping what an undone run
    // collected.
    const auto writeAll = [&] {
        given.clear();
        failures.clear();
        for (const int row : rows) {
            try {
                if (const auto keys = save.write(row))
                    given.emplace_back(row, *keys);
            } catch (const Occupied &) {
                // Not a failure of the row: transact() has to see it to undo the work and begin
                // again.
                throw;
            } catch (const Error &error) {
                if (!tellsAll)
                    throw;
                failures.push_back({row, error.message()});
            }
        }
        // Thrown only after the last row, so that one round finds all failures; leaving transact()
        // this way prevents the commit.
        if (!failures.empty())
            throw Undone();
    };
    try {
        transact(connection, writeAll);
    } catch (const Undone &) {
        return failures;
    }
    // Keys go in before acceptChanges(), so that they do not count as new edits.
    for (const auto &[row, keys] : given) {
        for (const QString &key : target.keys)
            table.set(row, key, keys.value(0, key));
    }
    table.acceptChanges();
    return {};
}

} // namespace

bool applyChanges(Connection &connection, Table &table, const SaveTarget &target,
                  const FailureRule &onFailure)
{
    for (;;) {
        const auto failures = tryToSave(connection, table, target, onFailure != nullptr);
        if (failures.empty())
            return true;
        // Cancel, Skip, Cancel takes two changes back and returns false; only when each answer is
        // Cancel does the loop try again with what is left, which may bring new failures.
        bool allCancelled = true;
        for (const Failure &failure : failures) {
            const OnFailure decision = onFailure(table, failure.row, failure.message);
            if (decision == OnFailure::Abort)
                return false;
            if (decision == OnFailure::Cancel)
                table.undo(failure.row);
            allCancelled = allCancelled && decision == OnFailure::Cancel;
        }
        if (!allCancelled)
            return false;
    }
}
