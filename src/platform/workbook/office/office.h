#pragma once

#include "platform/base/errors.h"

#include <com/sun/star/frame/XDesktop2.hpp>

// UNO texts and ours.
inline rtl::OUString toUno(const QString &text)
{
    return {reinterpret_cast<const sal_Unicode *>(text.utf16()), static_cast<sal_Int32>(text.size())};
}

inline QString fromUno(const rtl::OUString &text)
{
    return QString(reinterpret_cast<const QChar *>(text.getStr()), text.getLength());
}

// The running spreadsheet program; started at the first call and again when the user has closed it since.
// VELT_OFFICE_PIPE names the pipe of one that already listens, and has no windows.
com::sun::star::uno::Reference<com::sun::star::frame::XDesktop2> officeDesktop();

// The user may cancel what is done from the first call on; the second one throws Abort then.
void beginWork();
void continueWork();
