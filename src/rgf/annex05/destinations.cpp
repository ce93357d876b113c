/*
 * Works out the destination under which a row's amount counts, by fund link or by fund source. The
 * constructor loads only the lookup tables that the chosen grouping needs; after that, of passes
 * each row to ofLink or ofFundSource, which fill in missing parts by state and origin and look up
 * the name and the linked flag. The texts form the key of a line, so a filler of 0 instead of 00
 * makes a different line.
 */
#include "rgf/annex05/destinations.h"

using namespace Qt::StringLiterals;

namespace {

QString orElse(const QString &text, const QString &missing)
{
    return text.isEmpty() ? missing : text;
}

// Older commitments write the lack of a fund source in several ways.
bool isNone(const QString &text)
{
    return text.isEmpty() || QStringList{u"0"_s, u"00"_s, u"000"_s}.contains(text);
}

// Pads on the left and cuts to two characters: 5 becomes 05, 110 becomes 10, and an empty text
// becomes 00.
QString lastTwo(const QString &text)
{
    return (u"00"_s + text).right(2);
}

} // namespace

Destinations::Destinations(Connection &connection, const QString &UF, bool byFundSource)
    : m_state(UF)
    , m_byFundSource(byFundSource)
{
    if (!byFundSource) {
        const Table links =
            connection.query(u"SELECT VINGRUPO, VINCODIGO, VINCODIGONOME, TIPO FROM VINCODIGO"_s);
        for (const int row : links.rows()) {
            // A blank TIPO counts as R, which means not linked; any other value makes the link a
            // linked one.
            m_links.insert(links.text(row, u"VINGRUPO") + u'.' + links.text(row, u"VINCODIGO"),
                           {links.text(row, u"VINCODIGONOME"),
                            orElse(links.text(row, u"TIPO").trimmed(), u"R"_s) != "R"_L1});
        }
        return;
    }
    const Table codes = connection.query(u"SELECT FONCODIGO, FONCODIGODESC, VINCULADO FROM FONCODIGO"_s);
    for (const int row : codes.rows()) {
        // Only an N makes a code not linked; an empty VINCULADO counts as linked.
        m_codes.insert(codes.text(row, u"FONCODIGO"),
                       {codes.text(row, u"FONCODIGODESC"), codes.text(row, u"VINCULADO") != "N"_L1});
    }
    const Table details = connection.query(u"SELECT FONRO, DESCRICAO FROM FONRO"_s);
    for (const int row : details.rows())
        m_details.insert(details.text(row, u"FONRO"), details.text(row, u"DESCRICAO"));
}

Destination Destinations::of(const Table &rows, int row, Origin origin) const
{
    return m_byFundSource ? ofFundSource(rows, row, origin) : ofLink(rows, row, origin);
}

Destination Destinations::ofLink(const Table &rows, int row, Origin origin) const
{
    Destination link{.VINGRUPO = rows.text(row, u"VINGRUPO").trimmed(),
                     .VINCODIGO = rows.text(row, u"VINCODIGO").trimmed()};
    // Only a journal entry with both parts empty gets a default link, 110.000 in SP and 001.001
    // elsewhere. If just one part is missing, it stays empty.
    if (origin == Origin::Entry && link.VINGRUPO.isEmpty() && link.VINCODIGO.isEmpty()) {
        link.VINGRUPO = m_state == "SP"_L1 ? u"110"_s : u"001"_s;
        link.VINCODIGO = m_state == "SP"_L1 ? u"000"_s : u"001"_s;
    }
    const QString code = link.VINGRUPO + u'.' + link.VINCODIGO;
    // A link that is not in the table keeps a null name and counts as not linked, against the
    // default of Named.
    const Named known = m_links.value(code, {.linked = false});
    if (!known.name.isNull())
        link.name = u"(%1) %2"_s.arg(code, known.name);
    link.linked = known.linked;
    return link;
}

Destinations::FundSource Destinations::read(const Table &rows, int row, const QString &prefix)
{
    const auto part = [&](const QString &column) { return rows.text(row, prefix + column).trimmed(); };
    return {part(u"FONINDUSO"_s), part(u"FONGRUPO"_s), part(u"FONCODIGO"_s), part(u"FONRO"_s)};
}

// Keeps two codes apart: source.code goes into the key, while code finds the name and the linked
// flag.
Destination Destinations::ofFundSource(const Table &rows, int row, Origin origin) const
{
    const bool isRondonia = m_state == "RO"_L1;
    FundSource source = read(rows, row, origin == Origin::Allocation ? u"L_"_s : QString());
    QString code = source.code; // that says what the source is called, and whether it is linked
    // A commitment without a usable code borrows that of its budget line. With 00 of its own and
    // 05 in the budget, it is described and classed by 05; its key becomes 05 in RO but stays 00
    // elsewhere.
    if (origin == Origin::Commitment) {
        const FundSource allocation = read(rows, row, u"L_"_s);
        if (isNone(code))
            code = allocation.code;
        if (isRondonia) {
            source.code = code;
            if (isNone(source.group))
                source.group = orElse(allocation.group, missingGroup(Origin::Allocation));
        }
    }
    code = orElse(code, u"00"_s);

    // Outside RO a commitment with an empty code is keyed 0, where the other origins get 00.
    const bool keepsNone = origin == Origin::Commitment && !isRondonia;
    Destination destination{.FONGRUPO = orElse(source.group, missingGroup(origin)),
                            .FONCODIGO = orElse(source.code, keepsNone ? u"0"_s : u"00"_s)};
    // Elsewhere these two keep their defaults, so that differences in usage or detail do not split
    // a line.
    if (isRondonia) {
        destination.FONINDUSO = orElse(source.usage, u"0"_s);
        destination.FONRO = orElse(source.detail, u"0"_s);
    }
    destination.name = nameOf(destination, code, orElse(source.detail, u"0"_s));
    // For an unknown code, value returns a default Named, so the money counts as linked, unlike an
    // unknown link in ofLink.
    destination.linked = m_codes.value(code).linked;
    return destination;
}

// Gives the group for a row that has none. In RO it is 01 for a budget line and 00 otherwise; in
// the other states it is 1 for a budget line, 00 for an account in SP, and 0 for the rest.
QString Destinations::missingGroup(Origin origin) const
{
    if (m_state == "RO"_L1)
        return origin == Origin::Allocation ? u"01"_s : u"00"_s;
    if (origin == Origin::Allocation)
        return u"1"_s;
    return m_state == "SP"_L1 && origin == Origin::Account ? u"00"_s : u"0"_s;
}

// Without a description the whole name is missing.
QString Destinations::nameOf(const Destination &destination, const QString &code, const QString &detail) const
{
    const QString ofCode = m_codes.value(code).name;
    const QString ofDetail = m_details.value(detail);
    if (m_state == "RO"_L1) {
        // In RO the description of the detail comes before that of the code; in the other states
        // it is the reverse.
        const QString description = ofDetail.isNull() ? ofCode : ofDetail;
        return description.isNull()
                   ? QString()
                   : u"(%1.%2.%3.%4) %5"_s.arg(lastTwo(destination.FONINDUSO), lastTwo(destination.FONGRUPO),
                                               lastTwo(destination.FONCODIGO), lastTwo(destination.FONRO),
                                               description);
    }
    const QString description = ofCode.isNull() ? ofDetail : ofCode;
    // The group has two digits in SP and one elsewhere: group 1 with code 110 starts the name with
    // (01.10) in SP and with (1.10) in other states.
    const QString group = lastTwo(destination.FONGRUPO).right(m_state == "SP"_L1 ? 2 : 1);
    return description.isNull() ? QString()
                                : u"(%1.%2)%3"_s.arg(group, lastTwo(destination.FONCODIGO), description);
}
