#pragma once

#include <QString>

// What each installation decides for itself, secrets among it. Read from the environment, as
// VELT_DATABASE_USER, or from section VELT of velt-settings.ini in the INI folder, as database_user. Only its
// owner should be able to read that file: the program warns when others can. An empty setting means that its
// feature is off.
namespace settings {

QString databaseUser();
QString databasePassword();
QString developerWord();
QString administratorName();
QString cipherKey();
QString launcherKey();  // cipher key that the launcher and this program share
QString launcherWord(); // text by which they know each other
// The number by which the launcher knows this program, kept in section MODULOS under the program's file name.
QString launcherModule(const QString &program);
QString pdfAuthor();
// CNPJs of the entities whose pension system leaves out what is taken back from its earnings.
QString withoutDeductedEarnings();
// The same of those whose budgeted deductions from the FPM count only where they name a deducting account.
QString onlyReferencedDeductions();
// CNPJ of the entity of Minas Gerais whose fund sources until 2017 are their group and code.
QString fundSourceByGroup();
QString productTitle();
QString updateAddress();
QString helpAddress();
QString analyticsAddress();
QString analyticsIdentifier();
QString analyticsApplication();

} // namespace settings
