// Lists of resource categories, and the condition that joins those which the user has chosen.

#include "pcasp/TPCASP.h"
#include "pcasp/resource_texts.h"

using namespace Qt::StringLiterals;

namespace {

const QStringList &captionsOf3()
{
    // The place of a caption is the number of its category in resourceOf3: ticking row 0 asks for
    // category 0.
    static const QStringList captions{u"COVID-19"_s, u"Transf.União Emenda Parlam. individual"_s,
                                      u"Transf.União Emenda Parlam. bancada"_s};
    return captions;
}

const QStringList &captionsOf8()
{
    // The order is bound to the numbers in the texts of resourceOf8, where the pandemic is 4. A
    // caption moved alone would bring up another category's condition.
    static const QStringList captions{u"Ensino R.Próprios (25%)"_s,
                                      u"Ensino Vinculado (100%)"_s,
                                      u"Fundeb Magistério"_s,
                                      u"Fundeb Outros"_s,
                                      u"COVID-19"_s,
                                      u"Saúde R.Próprios (15%)"_s,
                                      u"Saúde Vínculado (100%)"_s,
                                      u"Recurso não Vinculado"_s};
    return captions;
}

const QStringList &captionsOf16()
{
    // Same bond with resourceOf16: 10 is the pandemic, 14 and 15 the amendments. The length
    // matters as well, since filter derives its two special numbers from it.
    static const QStringList captions{u"Ensino Infantil - Creche (R.Próprios-25%)"_s,
                                      u"Ensino Infantil - Pré-Escola (R.Próprios-25%)"_s,
                                      u"Ensino Fundamental (R.Próprios-25%)"_s,
                                      u"Ensino Vinculado (100%)"_s,
                                      u"Fundeb Prof. Educação Básica - Infantil - Creche"_s,
                                      u"Fundeb Prof. Educação Básica - Infantil - Pré-Escola"_s,
                                      u"Fundeb Prof .Educação Básica - Fundamental"_s,
                                      u"Fundeb Outros - Infantil - Creche"_s,
                                      u"Fundeb Outros - Infantil - Pré-Escola"_s,
                                      u"Fundeb Outros - Fundamental"_s,
                                      u"COVID-19"_s,
                                      u"Saúde (R.Próprios-15%)"_s,
                                      u"Saúde Vínculado(100%)"_s,
                                      u"Recurso não Vinculado"_s,
                                      u"Transf.União Emenda Parlam. individual"_s,
                                      u"Transf.União Emenda Parlam. bancada"_s};
    return captions;
}

void fill(const CategoryChoice &list, const QStringList &captions)
{
    // A choice given as numbers, or a null model, has nothing to fill and is passed over.
    QAbstractItemModel *const *model = std::get_if<QAbstractItemModel *>(&list);
    if (!model || !*model)
        return;
    setItems(**model, captions);
    // Gives the rows a check state, all off, so that chosen finds nothing before the user ticks a
    // row. It has to follow setItems, which supplies the rows.
    for (int row = 0; row < captions.size(); ++row)
        (*model)->setData((*model)->index(row, 0), Qt::Unchecked, Qt::CheckStateRole);
}

QList<int> chosen(const CategoryChoice &list)
{
    // Numbers are taken as they come, without a test of their range.
    if (const auto *numbers = std::get_if<QList<int>>(&list))
        return *numbers;
    QList<int> ticked;
    QAbstractItemModel *const *model = std::get_if<QAbstractItemModel *>(&list);
    if (model && *model) {
        for (int row = 0; row < (*model)->rowCount(); ++row) {
            if ((*model)->index(row, 0).data(Qt::CheckStateRole).toInt() == Qt::Checked)
                ticked << row;
        }
    }
    return ticked;
}

// With 8 captions, 0 to 7 stand for one category, 8 for those chosen in the list and 9 for filling
// the list, which returns an empty condition. Other numbers fit no category and also end in an
// empty condition.
template <typename Condition>
QString filter(int category, const CategoryChoice &list, const QStringList &captions, Condition condition)
{
    QStringList conditions;
    if (category == captions.size() + 1)
        fill(list, captions);
    else
        for (const int each : category == captions.size() ? chosen(list) : QList<int>{category})
            conditions << condition(each);
    // A category without a text for the year yields an empty string, and joining it would leave an
    // OR with nothing beside it. Comparison with QString() holds for null and empty strings alike.
    conditions.removeAll(QString());
    return conditions.isEmpty() ? QString() : u'(' + conditions.join(u" OR "_s) + u')';
}

} // namespace

QString TPCASP::FiltroCategoriaRecurso3(const QString &alias, int category, QAbstractItemModel *list) const
{
    return filter(category, list, captionsOf3(), [&](int each) {
        return resourceOf3({.alias = alias, .year = year(), .state = m_entity.Estado}, each);
    });
}

QString TPCASP::FiltroCategoriaRecurso8(const QString &alias, int category, QAbstractItemModel *list) const
{
    return filter(category, list, captionsOf8(), [&](int each) {
        return resourceOf8({.alias = alias, .year = year(), .state = m_entity.Estado}, each);
    });
}

QString TPCASP::FiltroCategoriaRecurso16(const QString &alias, const QString &carriedOver, int category,
                                         const CategoryChoice &list) const
{
    // Both names of tables go in, as this list alone can also choose carried-over commitments.
    return filter(category, list, captionsOf16(), [&](int each) {
        return resourceOf16(
            {.alias = alias, .carriedOver = carriedOver, .year = year(), .state = m_entity.Estado}, each);
    });
}
