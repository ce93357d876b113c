/*
 * Repeats a whole interactive run of annex 1 in one process and compares memory and database
 * attachments before and after. Both are measured between runs, when no form exists, so what
 * remains belongs to the process or the desk.
 */
#include "rreo/annex01/URREO01.h"
#include "support/annex_desk.h"

#include <malloc.h>

using namespace Qt::StringLiterals;

// A day of work: what a run takes it gives back.
class EnduranceTest : public QObject
{
    Q_OBJECT

private slots:
    void hundredRunsLeaveNothingBehind();
};

namespace {

qint64 bytesInUse()
{
    malloc_trim(0); // what was freed may still be kept for the next allocation
    // The second field of statm is the resident size in pages.
    QFile status(u"/proc/self/statm"_s);
    if (!status.open(QIODevice::ReadOnly))
        return 0;
    constexpr int pageSize = 4096;
    return status.readAll().split(' ').at(1).toLongLong() * pageSize;
}

int attachments(Tdm &dm)
{
    return dm.Conexao().value(u"SELECT COUNT(*) FROM MON$ATTACHMENTS"_s).toInt();
}

} // namespace

void EnduranceTest::hundredRunsLeaveNothingBehind()
{
    AnnexDesk desk;
    const auto run = [&desk](int times) {
        for (int i = 0; i < times; ++i) {
            TFrmRREO01 form(desk.dm);
            form.show();
            desk.print(form, u"1"_s);
            desk.click(form, u"btncancel"_s);
            QCOMPARE(desk.previews.size(), 1);
            // The desk outlives the runs, so its recordings would otherwise count as growth.
            desk.previews.clear();
            desk.boxes.shown.clear();
        }
    };
    // Warm-up: what is set up once and then kept must be there before the first measurement.
    run(10);
    const int attachmentsBefore = attachments(desk.dm);
    const qint64 bytesBefore = bytesInUse();
    run(100);
    QCOMPARE(attachments(desk.dm), attachmentsBefore);
    const qint64 grown = bytesInUse() - bytesBefore;
    // The limit allows about 50,000 bytes for each of the 100 runs.
    QVERIFY2(grown < 5'000'000, qPrintable(u"%1 bytes more"_s.arg(grown)));
}

int main(int argc, char **argv)
{
    EnduranceTest test;
    return runAsPublisher(test, argc, argv);
}

#include "endurance_test.moc"
