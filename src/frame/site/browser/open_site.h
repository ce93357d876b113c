#pragma once

class QDialog;
class QWidget;
class Tdm;

// Builds the town's publication pages anew and gives the form that shows them. Where there is none to show,
// the user has been told why, and Abort is thrown: templates are missing, or the pages opened in the
// desktop's own browser.
QDialog *openPublicationSite(Tdm &dm, QWidget *parent);
