#pragma once

#include <QString>

// The folder of the program, where its INI file lies; VELT_HOME names another one.
QString executableFolder();

// The folder of the INI files, ending in a separator.
QString RetornaDiretorioIni(const QString &FileName = QStringLiteral("VELT.INI"), bool ForceCopy = false);

// The folder or database path of a location code: "D" data of the working year, "DA" of the one before, "AP"
// publication, "B" and "BA" databases, "TD" and "TB" table definitions ...
QString RetornaDiretorio(const QString &Code);

// Whether a trial connection to the database in the folder of that code opens.
bool TestaConexaoBanco(const QString &FileName, const QString &Code);

QString LeVariavelAmbiente(const QString &Name);
