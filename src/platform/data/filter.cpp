/*
 * Turns a filter text into a tree of conditions and tests table rows against it, with a value
 * comparison that sorting uses as well. The parser has one method per level of precedence:
 * alternatives() joins with OR, conditions() with AND, and condition() reads NOT, parentheses or a
 * single comparison. The tree is not changed after parsing, so copies of a filter share it. A text
 * that does not fit ends in a DatasetError before a row is looked at.
 */
#include "platform/data/filter.h"

#include <QDate>

using namespace Qt::StringLiterals;

namespace {

enum class Comparison { Equal, Different, Less, Greater, LessOrEqual, GreaterOrEqual };

QStringView withoutTrailingBlanks(QStringView text)
{
    while (text.endsWith(u' '))
        text.chop(1);
    return text;
}

bool isNumeric(const QVariant &value)
{
    return value.typeId() != QMetaType::QString && value.canConvert<double>();
}

template <typename Type>
int order(const Type &left, const Type &right)
{
    return left < right ? -1 : (right < left ? 1 : 0);
}

} // namespace

// Gives a negative number, 0 or a positive one. Null, number, date and text are tried in turn. One
// number is enough to compare both sides as numbers, so the text '10' comes after 9, although as
// text it would come before it; for dates the left side decides.
int compareValues(const QVariant &left, const QVariant &right)
{
    // Swapped, because false sorts before true: a null on the left alone gives order(false, true),
    // which is -1.
    if (left.isNull() || right.isNull())
        return order(right.isNull(), left.isNull());
    if (isNumeric(left) || isNumeric(right))
        return order(left.toDouble(), right.toDouble());
    if (left.typeId() == QMetaType::QDate || left.typeId() == QMetaType::QDateTime)
        return order(left.toDateTime(), right.toDateTime());
    const QString a = left.toString();
    const QString b = right.toString();
    return order(withoutTrailingBlanks(a), withoutTrailingBlanks(b));
}

// And and Or use both branches, Not only the left one, and Compare the last three members.
struct Filter::Node
{
    enum Kind { And, Or, Not, Compare } kind = Compare;
    std::shared_ptr<const Node> left;
    std::shared_ptr<const Node> right;
    QString column;
    Comparison comparison = Comparison::Equal;
    QVariant value;

    bool compare(const Table &table, int row) const
    {
        const QVariant &cell = table.value(row, column);
        // Unknown is not kept as a third outcome: NOT (A = 1) lets a row through whose A is null,
        // while A <> 1 does not.
        if (cell.isNull() || value.isNull())
            return false;
        int result = 0;
        if (value.typeId() == QMetaType::Bool) {
            const Field truth{{}, FieldType::Boolean};
            result = toFieldType(cell, truth).toBool() == value.toBool() ? 0 : 1;
        } else if (value.typeId() == QMetaType::QString && value.toString().endsWith(u'*')) {
            // Beginnings ignore case, unlike whole texts: 'ab*' matches ABC, but 'abc' does not.
            // The result tells only match or no match, not an order.
            result = cell.toString().startsWith(value.toString().chopped(1), Qt::CaseInsensitive) ? 0 : 1;
        } else {
            result = compareValues(cell, value);
        }
        switch (comparison) {
        case Comparison::Equal:
            return result == 0;
        case Comparison::Different:
            return result != 0;
        case Comparison::Less:
            return result < 0;
        case Comparison::Greater:
            return result > 0;
        case Comparison::LessOrEqual:
            return result <= 0;
        case Comparison::GreaterOrEqual:
            return result >= 0;
        }
        return false;
    }

    bool accepts(const Table &table, int row) const
    {
        switch (kind) {
        case And:
            return left->accepts(table, row) && right->accepts(table, row);
        case Or:
            return left->accepts(table, row) || right->accepts(table, row);
        case Not:
            return !left->accepts(table, row);
        case Compare:
            return compare(table, row);
        }
        return false;
    }
};

namespace {

using NodePointer = std::shared_ptr<const Filter::Node>;

class Parser
{
public:
    explicit Parser(const QString &text)
        : m_text(text)
        , m_rest(text)
    {
    }

    NodePointer parse()
    {
        NodePointer root = alternatives();
        skipBlanks();
        if (!m_rest.isEmpty())
            fail();
        return root;
    }

private:
    // Only a reference, and m_rest looks into the same text, so the text must outlive the parser.
    const QString &m_text;
    QStringView m_rest;

    [[noreturn]] void fail() const { throw DatasetError(u"Filter expression is not valid: "_s + m_text); }

    void skipBlanks() { m_rest = m_rest.trimmed(); }

    bool take(QStringView symbol)
    {
        skipBlanks();
        if (!m_rest.startsWith(symbol))
            return false;
        m_rest = m_rest.sliced(symbol.size());
        return true;
    }

    QString word()
    {
        skipBlanks();
        qsizetype length = 0;
        while (length < m_rest.size() &&
               (m_rest[length].isLetterOrNumber() || m_rest[length] == u'_' || m_rest[length] == u'.'))
            ++length;
        const QString result = m_rest.first(length).toString();
        m_rest = m_rest.sliced(length);
        return result;
    }

    // Compares a whole word and puts it back when it is another one, so a column ORDEM is not
    // taken for OR.
    bool takeWord(QStringView expected)
    {
        const QStringView before = m_rest;
        if (word().compare(expected, Qt::CaseInsensitive) == 0)
            return true;
        m_rest = before;
        return false;
    }

    static NodePointer join(Filter::Node::Kind kind, NodePointer left, NodePointer right)
    {
        return std::make_shared<Filter::Node>(
            Filter::Node{.kind = kind, .left = std::move(left), .right = std::move(right)});
    }

    NodePointer alternatives()
    {
        // AND binds tighter because its level is read whole before OR is looked for: A = 1 OR B =
        // 2 AND C = 3 becomes A = 1 OR (B = 2 AND C = 3).
        NodePointer left = conditions();
        while (takeWord(u"OR"))
            left = join(Filter::Node::Or, left, conditions());
        return left;
    }

    NodePointer conditions()
    {
        NodePointer left = condition();
        while (takeWord(u"AND"))
            left = join(Filter::Node::And, left, condition());
        return left;
    }

    NodePointer condition()
    {
        // NOT takes just the next condition: NOT A = 1 AND B = 2 negates only the first part.
        if (takeWord(u"NOT"))
            return join(Filter::Node::Not, condition(), nullptr);
        if (take(u"(")) {
            NodePointer inner = alternatives();
            if (!take(u")"))
                fail();
            return inner;
        }
        Filter::Node node;
        node.column = take(u"[") ? bracketed() : word();
        if (node.column.isEmpty())
            fail();
        node.comparison = comparison();
        node.value = literal();
        return std::make_shared<Filter::Node>(node);
    }

    QString bracketed()
    {
        QString name = word();
        if (!take(u"]"))
            fail();
        return name;
    }

    Comparison comparison()
    {
        // Longer symbols come first: if < were tried before <=, the = would be left over and fail
        // as a literal.
        if (take(u"<>"))
            return Comparison::Different;
        if (take(u"<="))
            return Comparison::LessOrEqual;
        if (take(u">="))
            return Comparison::GreaterOrEqual;
        if (take(u"="))
            return Comparison::Equal;
        if (take(u"<"))
            return Comparison::Less;
        if (take(u">"))
            return Comparison::Greater;
        fail();
    }

    QVariant literal()
    {
        if (take(u"'"))
            return quoted();
        const bool negative = take(u"-");
        const QString text = word();
        if (text.compare("TRUE"_L1, Qt::CaseInsensitive) == 0)
            return true;
        if (text.compare("FALSE"_L1, Qt::CaseInsensitive) == 0)
            return false;
        bool ok = false;
        const double number = text.toDouble(&ok);
        if (!ok)
            fail();
        return negative ? -number : number;
    }

    // A doubled quote stands for one.
    QString quoted()
    {
        // Works on m_rest directly, since take() would drop blanks that belong to the text. 'A''B'
        // adds A, then a quote, then B, and returns at the quote that no other follows.
        QString result;
        for (;;) {
            const qsizetype end = m_rest.indexOf(u'\'');
            if (end < 0)
                fail();
            result += m_rest.first(end);
            m_rest = m_rest.sliced(end + 1);
            if (!m_rest.startsWith(u'\''))
                return result;
            result += u'\'';
            m_rest = m_rest.sliced(1);
        }
    }
};

} // namespace

Filter::Filter(const QString &text)
    : m_text(text)
{
    if (!text.trimmed().isEmpty())
        m_root = Parser(text).parse();
}

bool Filter::accepts(const Table &table, int row) const
{
    return !m_root || m_root->accepts(table, row);
}
