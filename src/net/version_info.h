#pragma once

#include <string>
#include <vector>

#include "base/record.h"

inline namespace G_UTIL {
class CStringParser;
}  // namespace G_UTIL

// One row of the server's version list: a bundle, or the client app itself.
struct CMobileVersionInfo {
    static constexpr int kClientApp = 100000;

    std::string name;
    std::string year;  // of the client app: 1 makes its update a must
    std::string month;
    std::string day;
    std::string ver;
    int mver = 0;

    static const RecordType kRecord;

    bool IsClientApp() const { return mver == kClientApp; }
    int GetVerNumber() const;  // -1 when it is none
};

struct CMobileVersionResult {
    int ret = 0;
    std::vector<CMobileVersionInfo> versionList;

    static const RecordType kRecord;
};

// Which version of a bundle belongs to this client, and whether it lies in the app's own folder.
struct CVersionInfo {
    std::string ver_filename;
    std::string ver_year;
    std::string ver_month;
    std::string ver_day;
    std::string version;
    bool localFile = false;

    static CVersionInfo ParseFrom(std::string name, CStringParser& parser);  // a row of the built-in table
    void UpdateVersion(const CMobileVersionInfo& row);  // and from now on it is downloaded
    std::string GetVersionName() const;                 // top201911052.asb
};
