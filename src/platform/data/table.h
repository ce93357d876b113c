#pragma once

#include "platform/base/errors.h"

#include <QObject>
#include <QVariant>

#include <memory>
#include <optional>
#include <vector>

enum class FieldType {
    Text,      // cut to its size without a word, as stored layouts rely on
    FixedText, // as Text, for columns that the database pads
    Integer,
    LargeInteger,
    Float,
    Currency, // four decimals
    Decimal,  // `decimals` decimals
    Boolean,
    Date,
    Time,
    DateTime,
    Memo,
    Bytes,
    Nested // a Table in each row
};

struct Field
{
    QString name;
    FieldType type = FieldType::Text;
    int size = 0; // characters of a text; 0 is no limit
    int decimals = 0;
    bool required = false;
};

// The value as the field's type holds it; null stays null. Throws ConversionError.
QVariant toFieldType(const QVariant &value, const Field &field);

enum class RowState { Unchanged, Inserted, Changed, Deleted };

// Tells views of a table what happened to it.
class TableEvents : public QObject
{
    Q_OBJECT
signals:
    void rowChanged(int row);
    void rowsChanged(); // rows came, went or were replaced
};

struct CellValue
{
    QStringView column;
    QVariant value;
};

// A table in memory. Copies share their rows, so that several cursors and windows see one state;
// clone() makes an independent one.
//
// Rows have numbers that never change: a removed row leaves a gap. rows() lists the living ones in the order
// in which they came. Column names are compared without regard to case.
class Table
{
public:
    Table()
        : Table(std::vector<Field>{})
    {
    }
    explicit Table(std::vector<Field> fields, QString name = {});

    Table clone() const;

    // The name that error messages use.
    const QString &name() const;
    void setName(const QString &name);

    const std::vector<Field> &fields() const;
    std::optional<int> findColumn(QStringView name) const;
    int column(QStringView name) const; // throws DatasetError when there is none
    bool has(QStringView name) const { return findColumn(name).has_value(); }
    void addField(const Field &field); // null in every row

    std::vector<int> rows() const;
    int count() const;
    bool isEmpty() const { return count() == 0; }
    // First row, or nothing: for queries that give one row at the most.
    std::optional<int> firstRow() const;

    const QVariant &value(int row, int column) const;
    const QVariant &value(int row, QStringView column) const { return value(row, this->column(column)); }
    const std::vector<QVariant> &values(int row) const; // one a column
    QString text(int row, QStringView column) const { return value(row, column).toString(); }
    // Null counts as 0.
    double amount(int row, QStringView column) const { return value(row, column).toDouble(); }
    int integer(int row, QStringView column) const { return value(row, column).toInt(); }

    void set(int row, int column, const QVariant &value);
    void set(int row, QStringView column, const QVariant &value) { set(row, this->column(column), value); }
    int append(std::initializer_list<CellValue> values = {});
    int appendRow(std::vector<QVariant> values); // one value a column, of the columns' types already
    void remove(int row);
    void clear(); // removes every row for good, with the memory of changes

    // What happened since the last acceptChanges(); a table starts with nothing to tell.
    RowState state(int row) const;
    std::vector<int> changedRows() const; // the removed ones among them
    const QVariant &originalValue(int row, int column) const;
    void acceptChanges();
    void undo(int row); // takes back an insertion, change or removal

    TableEvents &events() const;

private:
    struct Store;
    std::shared_ptr<Store> m_store;
};

Q_DECLARE_METATYPE(Table)
