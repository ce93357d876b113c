#pragma once

#include <QString>

// What each installation decides for itself, secrets among it. Read from the environment (VELT_ and the key
// in upper case) or from velt-settings.ini in the INI folder, which only its owner may read. An empty setting
// means that its feature is off.
namespace settings {

QString databaseUser();
QString databasePassword();
QString developerWord();
QString administratorName();
QString cipherKey();
QString pdfAuthor();
QString productTitle();
QString updateAddress();
QString helpAddress();
QString analyticsAddress();
QString analyticsIdentifier();
QString analyticsApplication();

} // namespace settings
