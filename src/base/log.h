#pragma once

#include <string>
#include <string_view>
#include <vector>

// The program's log. Any thread may write; nothing secret and no player's data belongs into it.
void LogInfo(std::string_view line);
void LogWarn(std::string_view line);
void LogError(std::string_view line);

struct LogSetup {
    std::string file;      // empty: no file
    bool console = true;   // warnings and errors to the standard error output
    bool verbose = false;  // information to the console too
};
void OpenLog(const LogSetup& setup);  // once, at start

// While one lives, it holds all lines in place of the log's usual targets. For tests.
class LogCapture {
  public:
    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    std::vector<std::string> Lines() const;
    bool Has(std::string_view part) const;

  private:
    std::vector<std::string> mLines;
    std::vector<std::string>* mPrevious;
};
