#include "annex/form/annex_outputs.h"

#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/BaseDados.h"
#include "frame/data/parameters.h"
#include "frame/printing/printing.h"
#include "frame/routines/publication_header.h"
#include "platform/base/messages.h"
#include "platform/files/ini_file.h"
#include "platform/files/paths.h"

#include <QDir>

using namespace Qt::StringLiterals;

QString writePublishedPdf(const Tdm &dm, const Report &report, const QString &name)
{
    const QString folder = nativePath(RetornaDiretorio(u"AP"_s) + "PAGINA\\"_L1 + dm.ANO_PUBLICACAO + u'\\');
    if (!QDir().mkpath(folder))
        throw Error(u"Não é possível criar o diretório: "_s + folder);
    const QString path = QDir(folder).filePath(name + ".PDF"_L1);
    ImprimeParaArquivo(report, u"PDF"_s, path);
    return path;
}

void fillWorkbook(const QString &path, const std::function<void(const QString &path)> &fill)
{
    const QString file = nativePath(path);
    if (QFile::exists(file))
        fill(file);
    else
        messages().ask({.text = u"O Caminho da Planilha informado não existe !"_s, .icon = Icon::Error});
}

void offerCourtWorkbook(const QString &path, const std::function<void(const QString &path)> &fill)
{
    const Answer answer =
        messages().ask({.text = u"Deseja Exportar os Dados para a Planilha do TCE ?\r\r"
                                "Obs: Antes de Exportar Verifique se a Planilha esta Fechada"_s,
                        .icon = Icon::Question,
                        .buttons = {Answer::Yes, Answer::No}});
    if (answer == Answer::Yes)
        fillWorkbook(path, fill);
}

QString publisherFolder(Tdm &dm)
{
    if (!reportParameters(dm.Conexao()).EXPORTLRF)
        return {};
    const IniFile installation(nativePath(RetornaDiretorioIni() + "VELT.INI"_L1));
    const QString folder = installation.read(u"EXPORTACAO"_s, u"PUBLICA"_s);
    const QString native = nativePath(folder);
    return !folder.isEmpty() && QDir(native).exists() ? native : QString();
}

QString publisherHeader(Tdm &dm, QDate periodEnd)
{
    const Cabecalho entity = dm.cdsCabRel();
    const QVariant type = dm.Conexao().value(u"SELECT TIPO FROM TABEMPRESA WHERE EMPRESA = :EMPRESA"_s,
                                             {{u"EMPRESA"_s, entity.EMPRESA}});
    return publicationHeaderRREO({.entityName = entity.CLNT1,
                                  .entityType = type.toInt(),
                                  .city = entity.CID,
                                  .exercise = entity.MEXER,
                                  .administrator = settings::administratorName(),
                                  .now = QDateTime::currentDateTime(),
                                  .periodEnd = periodEnd});
}
