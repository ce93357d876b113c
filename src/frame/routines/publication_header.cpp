/*
 * Composes the first line of a publisher's file from a fixed sequence of fields. The two public
 * functions share record() and differ only in the report family's code.
 */
#include "frame/routines/publication_header.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

namespace {

// The publisher's own code for the types 1 to 10; empty for any other.
QString typeCode(int entityType)
{
    // Type 3 takes one character from index 2, "9". Zero and below ask for no characters, and 11
    // and above start past the end.
    return u"1592439699"_s.mid(entityType - 1, entityType > 0 ? 1 : 0);
}

QString record(const QString &reportFamily, const PublicationHeader &header)
{
    const QDate today = header.now.date();
    // The order of these calls is the layout. text() forces a width but literal() does not, so the
    // length of the exercise, or an empty type code, shifts the fields behind it.
    return FixedRecord()
        .text(5, u"00"_s)
        .text(80, header.entityName)
        .literal(u"00000"_s)
        .literal(header.exercise)
        .literal(u"0112"_s)
        .literal(reportFamily)
        .date(today)
        .date(today)
        .time(header.now.time())
        .date(today)
        .literal(u"00001"_s)
        .literal(u"WIN"_s)
        .text(40, header.administrator)
        .literal(typeCode(header.entityType))
        .text(40, header.city)
        .literal(u"2NN"_s)
        .date(header.periodEnd)
        .date(header.periodEnd)
        .literal(u"01"_s)
        .line();
}

} // namespace

QString publicationHeaderRREO(const PublicationHeader &header)
{
    return record(u"575"_s, header);
}

QString publicationHeaderRGF(const PublicationHeader &header)
{
    return record(u"574"_s, header);
}
