#pragma once

#include "platform/database/connection.h"
#include "platform/files/ini_file.h"

// The folder of the program, where its INI file lies; VELT_HOME names another one. Ends in a separator.
QString executableFolder();

// The folder of the INI files, ending in a separator.
QString RetornaDiretorioIni(const QString &FileName = QStringLiteral("VELT.INI"), bool ForceCopy = false);

// What the installation says of itself: VELT.INI.
IniFile installationIni();

// Where the workbooks of the audit courts lie: corfoco.ini.
IniFile courtWorkbookIni();

// What the forms of this program remember of their user's choices: parSTN.ini.
IniFile stnIni();

// The year that the program works in, from VELT.INI. There the suite moves all stations to a new one, also
// while they work: after keepWorkingYear() it stays what it is now, wherever a place is named by it.
QString workingYear();
void keepWorkingYear();

// The folder or database path of a location code: "D" data of the working year, "DA" of the one before, "AP"
// publication, "B" and "BA" databases, "TD" and "TB" table definitions ... Written as VELT.INI writes it, so
// a folder goes through nativePath() before it is opened.
QString RetornaDiretorio(const QString &Code);

// Where and how to open a database in the folder of a database code: "B", "BA" or "TB".
DatabaseAddress databaseAddress(const QString &fileName, const QString &code);

// Whether a trial connection to the database opens; a "D" in the code stands for "B". For the suite's other
// programs: this one keeps the connection that it tried.
bool TestaConexaoBanco(const QString &FileName, const QString &Code);

QString LeVariavelAmbiente(const QString &Name);
