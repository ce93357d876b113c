/*
 * Looks up the template files by year. The years up to 2009 share one set, while 2010 and those
 * after 2015 get empty names, by which the site's build knows that there are no templates.
 */
#include "frame/site/template_names.h"

using namespace Qt::StringLiterals;

TemplateNames templatesOf(int year)
{
    if (year <= 2009)
        return {u"STN575.XML"_s, u"575.XML"_s, u"574.XML"_s, {u"575.XML"_s}};
    switch (year) {
    case 2011:
        return {u"STN462.XML"_s, u"462RREO.XML"_s, u"462RGF.XML"_s, {u"462RGF.XML"_s}};
    case 2012:
        return {u"STN407.XML"_s, u"407RREO.XML"_s, u"407RGF.XML"_s, {u"407RGF.XML"_s}};
    case 2013:
        return {u"STN637.XML"_s, u"637RREO.XML"_s, u"637RGF.XML"_s, {u"637RGF.XML"_s}};
    case 2014:
        // Shares the report templates of 2013; only the site template is its own.
        return {u"STN637_2014.XML"_s,
                u"637RREO.XML"_s,
                u"637RGF.XML"_s,
                {u"637RGF.XML"_s, u"STN637_2014.XML"_s},
                u"STN637_2014.XML"_s};
    case 2015:
        return {u"STN553.XML"_s, u"553RREO.XML"_s, u"553RGF.XML"_s, {u"STN553.XML"_s}, u"STN553.XML"_s};
    default:
        return {};
    }
}
