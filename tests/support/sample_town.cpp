/*
 * Gives a test its own copy of the sample town and compares computed tables with figures kept in
 * files. The constructor copies the folder, points the INI file at the copy, sets VELT_HOME and
 * gives the three connections their addresses; the destructor puts VELT_HOME back.
 * differencesFromBooks works apart from that, on any table and the file of the given name.
 */
#include "support/sample_town.h"

#include <QDirIterator>
#include <QFile>

using namespace Qt::StringLiterals;

namespace {

void copyInto(const QString &target, const QString &source)
{
    QDirIterator entries(source, QDir::Files, QDirIterator::Subdirectories);
    while (entries.hasNext()) {
        const QString file = entries.next();
        // Both folders must end in a slash: what follows the source in the path is appended to the
        // target as it is.
        const QString copy = target + file.sliced(source.size());
        if (!QDir().mkpath(QFileInfo(copy).path()) || !QFile::copy(file, copy))
            qFatal("cannot copy %s", qUtf8Printable(file));
    }
}

// The INI file names its folder; the copy must not lead back to the original.
void pointTo(const QString &target, const QString &source)
{
    QFile ini(target + "VELT.INI"_L1);
    if (!ini.open(QIODevice::ReadWrite))
        qFatal("the sample town has no VELT.INI");
    const QByteArray text = ini.readAll().replace(source.toLatin1(), target.toLatin1());
    // Without this the new text would be written behind the old one, as reading has moved the
    // position to the end.
    ini.resize(0);
    ini.write(text);
}

// Amounts are compared as people read them.
QString shown(const QVariant &amount)
{
    // Null becomes an empty text and zero "0.00", so the two count as different.
    return amount.isNull() ? QString() : QString::number(amount.toDouble(), 'f', 2);
}

} // namespace

// The former VELT_HOME is read before the body replaces it.
SampleTown::SampleTown()
    : m_formerHome(qgetenv("VELT_HOME"))
{
    const QString original = QStringLiteral(VELT_SAMPLE_TOWN) + u'/';
    copyInto(folder(), original);
    pointTo(folder(), original);
    // copyInto creates only folders that hold files, so this one is made separately.
    QDir().mkpath(folder() + "VELT_8/PUBLICA"_L1);
    qputenv("VELT_HOME", QFile::encodeName(folder()));

    const auto address = [this](const QString &file) {
        return DatabaseAddress{.database = folder() + "VELT_8/"_L1 + file, .user = u"SYSDBA"_s};
    };
    m_workingYear.setAddress(address(u"DADOS/ARQ2016/VELT2016.FDB"_s));
    m_previousYear.setAddress(address(u"DADOS/ARQ2015/VELT2015.FDB"_s));
    m_catalogue.setAddress(address(u"TABDEF/TCE_PCASP.FDB"_s));
}

SampleTown::~SampleTown()
{
    // Null means the variable was not set before, so it is removed rather than set to nothing.
    if (m_formerHome.isNull())
        qunsetenv("VELT_HOME");
    else
        qputenv("VELT_HOME", m_formerHome);
}

QString SampleTown::folder() const
{
    return m_folder.path() + u'/';
}

// Returns one line for each difference, and an empty text when all agree. The file needs a heading
// line with the column names, separated by tabs.
QString differencesFromBooks(const Table &report, const QString &name)
{
    QFile file(QStringLiteral(VELT_TOWN_FIGURES "/") + name + ".tsv"_L1);
    if (!file.open(QIODevice::ReadOnly))
        return file.fileName() + " is missing"_L1;
    const QStringList lines = QString::fromUtf8(file.readAll()).split(u'\n', Qt::SkipEmptyParts);
    const QStringList columns = lines.first().split(u'\t');
    // The leading columns identify a line: three if there is a GRUPO column, otherwise one.
    const qsizetype keys = columns.contains(u"GRUPO"_s) ? 3 : 1;

    const auto keyOf = [&](int row) {
        QStringList key;
        for (const QString &column : columns.first(keys)) {
            const QString text = report.text(row, column);
            bool isNumber = false;
            const int number = text.toInt(&isNumber); // totals have null where the books have 0
            // Numbers are rewritten in plain form and an empty text becomes "0", so a total with
            // null in the second key column can match "9/0/0" in the books.
            key << (isNumber || text.isEmpty() ? QString::number(number) : text);
        }
        return key;
    };
    QHash<QStringList, int> rows;
    for (const int row : report.rows())
        rows.insert(keyOf(row), row);

    QStringList differences;
    for (const QString &line : lines.sliced(1)) {
        const QStringList cells = line.split(u'\t');
        const QStringList key = cells.first(keys);
        if (!rows.contains(key)) {
            differences << "line %1 is missing"_L1.arg(key.join(u'/'));
            continue;
        }
        // Taking the row out leaves in the hash just the rows that the books do not have, which
        // are reported at the end.
        const int row = rows.take(key);
        for (qsizetype i = keys; i < columns.size(); ++i) {
            const QString booked = shown(cells[i].isEmpty() ? QVariant() : QVariant(cells[i].toDouble()));
            const QString reported = shown(report.value(row, columns[i]));
            if (reported != booked)
                differences << "line %1, %2: \"%3\", in the books \"%4\""_L1.arg(key.join(u'/'), columns[i],
                                                                                 reported, booked);
        }
    }
    for (const QStringList &key : rows.keys())
        differences << "line %1 is not in the books"_L1.arg(key.join(u'/'));
    return differences.join(u'\n');
}
