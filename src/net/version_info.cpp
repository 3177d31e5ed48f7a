/*
 * Turns version rows, from the built-in table or from the server, into the file name of a bundle.
 * ParseFrom makes the built-in row, UpdateVersion may replace its version, and GetVersionName
 * joins the parts.
 */
#include "net/version_info.h"

#include "base/format.h"
#include "base/number_text.h"
#include "base/string_parser.h"

const RecordType CMobileVersionInfo::kRecord{"CMobileVersionInfo",
                                             {{"name", &CMobileVersionInfo::name},
                                              {"year", &CMobileVersionInfo::year},
                                              {"month", &CMobileVersionInfo::month},
                                              {"day", &CMobileVersionInfo::day},
                                              {"ver", &CMobileVersionInfo::ver},
                                              {"mver", &CMobileVersionInfo::mver}}};

const RecordType CMobileVersionResult::kRecord{
    "CMobileVersionResult",
    {{"ret", &CMobileVersionResult::ret}, {"versionList", &CMobileVersionResult::versionList}}};

int CMobileVersionInfo::GetVerNumber() const {
    // Text that is no number from 0 to INT32_MAX gives -1, so the cast can't lose digits.
    return static_cast<int>(ReadInteger(ver, 0, INT32_MAX).value_or(-1));
}

CVersionInfo CVersionInfo::ParseFrom(std::string name, CStringParser& parser) {
    CVersionInfo info{.ver_filename = std::move(name)};
    // The list follows the column order of the table, since each read takes the next field.
    for (std::string* part : {&info.ver_year, &info.ver_month, &info.ver_day, &info.version}) {
        *part = parser.GetString().value_or("");
    }
    info.localFile = parser.GetInt() == 1;
    return info;
}

void CVersionInfo::UpdateVersion(const CMobileVersionInfo& row) {
    ver_year = row.year;
    ver_month = row.month;
    ver_day = row.day;
    version = row.ver;
    localFile = false;
}

std::string CVersionInfo::GetVersionName() const {
    // The parts stay text to keep their leading zeros: top, 2019, 11, 05 and 2 make
    // top201911052.asb.
    return Format("{0}{1}{2}{3}{4}.asb", ver_filename, ver_year, ver_month, ver_day, version);
}
