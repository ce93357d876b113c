#pragma once

#include <QDateTime>

// What the first line of a publisher's text file tells about its sender.
struct PublicationHeader
{
    QString entityName;
    int entityType = 0; // TABEMPRESA.TIPO; 0 when there is none
    QString city;
    QString exercise;
    QString administrator; // user name of the suite's administrator account
    QDateTime now;
    QDate periodEnd;
};

QString publicationHeaderRREO(const PublicationHeader &header);
QString publicationHeaderRGF(const PublicationHeader &header);
