#include "engine/web/http_request.h"

#include <strings.h>

#include <algorithm>
#include <cstring>
#include <set>
#include <utility>

#include "base/clock.h"
#include "base/file.h"
#include "base/log.h"
#include "base/number_text.h"

namespace {

// With the clock driven by hand a request may take this long by the real clock before it counts as failed.
constexpr float kHandDrivenPatience = 60;

// A fast line brings a whole title at once, and taking it in would hold up that frame. This is 8 MB a
// second.
constexpr size_t kMostBytesAFrame = 128 << 10;

size_t ReadForm(char* buffer, size_t size, size_t count, void* data) {
    auto& request = *static_cast<HttpRequest*>(data);
    const size_t length = std::min(size * count, request.form.size() - request.formSent);
    std::memcpy(buffer, request.form.data() + request.formSent, length);
    request.formSent += length;
    return length;
}

// Called when a kept connection has closed without an answer and the library wants to post again. The server
// may have booked the first post already.
int RefuseSecondPost(void*, curl_off_t, int) {
    return CURL_SEEKFUNC_FAIL;
}

size_t TakeBody(char* data, size_t size, size_t count, void* user) {
    auto& request = *static_cast<HttpRequest*>(user);
    const size_t length = size * count;
    if (request.answer.body.size() + length > request.limit) {
        request.answer.error = "The answer is too large";
        return 0;
    }
    request.isPaused = request.takenThisFrame >= kMostBytesAFrame && !Clock::IsManual();
    if (request.isPaused) return CURL_WRITEFUNC_PAUSE;
    request.takenThisFrame += length;
    curl_off_t whole = 0;
    curl_easy_getinfo(request.easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
    if (whole > 0) request.answer.body.reserve(std::min(size_t(whole), request.limit));
    request.answer.body.append(data, length);
    return length;
}

size_t TakeHeader(char* data, size_t size, size_t count, void* user) {
    static constexpr std::string_view kHold = "X-Hold:";
    const std::string_view line(data, size * count);
    if (line.size() > kHold.size() && strncasecmp(line.data(), kHold.data(), kHold.size()) == 0)
        static_cast<HttpRequest*>(user)->hold = ReadNumber<float>(line.substr(kHold.size()));
    return line.size();
}

void SetUpPost(HttpRequest& request) {
    curl_easy_setopt(request.easy, CURLOPT_POST, 1L);
    curl_easy_setopt(request.easy, CURLOPT_READFUNCTION, ReadForm);
    curl_easy_setopt(request.easy, CURLOPT_READDATA, &request);
    curl_easy_setopt(request.easy, CURLOPT_SEEKFUNCTION, RefuseSecondPost);
    request.headers = curl_slist_append(request.headers, "Transfer-Encoding: chunked");
    request.headers = curl_slist_append(request.headers, "Expect:");
}

void SetUpTimeout(HttpRequest& request) {
    const float seconds = Clock::IsManual() ? kHandDrivenPatience : request.timeout;
    if (request.isPost) {
        curl_easy_setopt(request.easy, CURLOPT_TIMEOUT_MS, long(seconds * 1000));
        return;
    }
    curl_easy_setopt(request.easy, CURLOPT_CONNECTTIMEOUT_MS, long(seconds * 1000));
    curl_easy_setopt(request.easy, CURLOPT_LOW_SPEED_TIME, std::max(1L, long(seconds)));
    curl_easy_setopt(request.easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
}

// The game tries again and again behind its spinner, so this is said once, until the server has answered.
void WarnOfSilentServer(const std::string& url, CURLcode result) {
    static std::set<std::string> silent;
    const std::string server = url.substr(0, url.find('/', url.find("//") + 2));
    if (result == CURLE_OK) silent.erase(server);
    const bool isMissing = result == CURLE_COULDNT_CONNECT || result == CURLE_COULDNT_RESOLVE_HOST;
    if (isMissing && silent.insert(server).second)
        LogWarn("The server at " + server + " does not answer. Start it, or name another with --server.");
}

HttpAnswer AnswerFromFile(const std::string& path) {
    HttpAnswer answer;
    if (auto data = ReadFile(path, &answer.error)) {
        answer.body = std::move(*data);
        answer.arrived = true;
        answer.status = 200;
    }
    return answer;
}

}  // namespace

HttpRequest::~HttpRequest() {
    if (easy) curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
}

void HttpRequest::Prepare() {
    easy = curl_easy_init();
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy, CURLOPT_URL, target.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
    curl_easy_setopt(easy, CURLOPT_TCP_NODELAY, 1L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, problem);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, TakeBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, TakeHeader);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, this);
    if (isPost) {
        SetUpPost(*this);
    } else {
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    }
    SetUpTimeout(*this);
    if (Clock::IsManual()) headers = curl_slist_append(headers, ("X-Time: " + Clock::Date().Text()).c_str());
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
}

void HttpRequest::BeginFrame() {
    takenThisFrame = 0;
    if (std::exchange(isPaused, false) && !inHand) curl_easy_pause(easy, CURLPAUSE_CONT);
}

// With the clock driven by hand it is read at once, so that a script plays the same every time.
bool HttpRequest::ReadAnswerFile() {
    const auto when = Clock::IsManual() ? std::launch::deferred : std::launch::async;
    if (!reading.valid()) reading = std::async(when, AnswerFromFile, target);
    if (reading.wait_for(std::chrono::seconds(0)) == std::future_status::timeout) return false;
    answer = reading.get();
    inHand = true;
    return true;
}

void HttpRequest::TakeResult(CURLcode result) {
    WarnOfSilentServer(target, result);
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    answer.status = int(status);
    // The library's result leaves out a part that was refused as too large at the end of a pause.
    answer.arrived = result == CURLE_OK && answer.error.empty();
    answer.sent = answer.arrived || formSent > 0;
    if (!answer.arrived) {
        if (answer.error.empty()) answer.error = *problem ? problem : curl_easy_strerror(result);
        answer.body.clear();
        hold = 0;
    }
    inHand = true;
}

// An answer that is held for longer than its time-out never comes.
bool HttpRequest::IsDue() {
    if (!inHand) return false;
    if (hold <= 0) return true;
    const double waited = double(Clock::Ticks() - sentAt) / DateTime::kTicksPerSecond;
    if (waited < std::min(hold, timeout)) return false;
    if (hold > timeout) answer = {.sent = true, .error = "Timeout was reached"};
    return true;
}
