/*
 * Sends lines to the console, to a file or to a capture. LogInfo and its like meet in Write, which
 * gives a line to the innermost LogCapture if there is one and otherwise to the current logger.
 * OpenLog swaps that logger without a lock, so it belongs before other threads log.
 */
#include "base/log.h"

#include <spdlog/sinks/basic_file_sink.h>
#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

#include <algorithm>
#include <mutex>

namespace {

std::mutex sCaptureMutex;
std::vector<std::string>* sCaptured = nullptr;

spdlog::sink_ptr ConsoleSink(bool verbose) {
    auto sink = std::make_shared<spdlog::sinks::stderr_color_sink_mt>();
    // The limit is the console's own; the file sink still takes the infos.
    sink->set_level(verbose ? spdlog::level::info : spdlog::level::warn);
    return sink;
}

std::shared_ptr<spdlog::logger> MakeLogger(std::vector<spdlog::sink_ptr> sinks) {
    auto logger = std::make_shared<spdlog::logger>("casino", sinks.begin(), sinks.end());
    logger->flush_on(spdlog::level::info);  // a phone ends an app without warning
    return logger;
}

std::shared_ptr<spdlog::logger>& Logger() {
    // Made on first use, so lines before OpenLog reach the console, from warnings up.
    static std::shared_ptr<spdlog::logger> logger = MakeLogger({ConsoleSink(false)});
    return logger;
}

void Write(spdlog::level::level_enum level, std::string_view line) {
    {
        std::lock_guard lock(sCaptureMutex);
        if (sCaptured) {
            sCaptured->emplace_back(line);
            return;
        }
    }
    // Passed as finished text, so braces in it are not read as marks.
    Logger()->log(level, line);
}

}  // namespace

void LogInfo(std::string_view line) {
    Write(spdlog::level::info, line);
}
void LogWarn(std::string_view line) {
    Write(spdlog::level::warn, line);
}
void LogError(std::string_view line) {
    Write(spdlog::level::err, line);
}

void OpenLog(const LogSetup& setup) {
    std::vector<spdlog::sink_ptr> sinks;
    if (setup.console) sinks.push_back(ConsoleSink(setup.verbose));
    std::string problem;
    if (!setup.file.empty()) {
        try {
            sinks.push_back(std::make_shared<spdlog::sinks::basic_file_sink_mt>(setup.file));
        } catch (const spdlog::spdlog_ex& error) {
            problem = error.what();
        }
    }
    Logger() = MakeLogger(std::move(sinks));
    // Comes after the swap, so that the warning goes through the new logger.
    if (!problem.empty()) LogWarn("No log file: " + problem);
}

LogCapture::LogCapture() {
    std::lock_guard lock(sCaptureMutex);
    // Captures nest, so they must end in reverse order; an inner one hides its lines from the
    // outer.
    mPrevious = sCaptured;
    sCaptured = &mLines;
}

LogCapture::~LogCapture() {
    std::lock_guard lock(sCaptureMutex);
    sCaptured = mPrevious;
}

std::vector<std::string> LogCapture::Lines() const {
    std::lock_guard lock(sCaptureMutex);
    return mLines;
}

bool LogCapture::Has(std::string_view part) const {
    // Lines takes the lock and gives a copy; a lock here too would take the mutex twice, which it
    // doesn't allow.
    return std::ranges::any_of(Lines(),
                               [&](const std::string& line) { return line.find(part) != line.npos; });
}
