/*
 * Sends posts and fetches through libcurl without blocking, reads local files the same way, and
 * hands each answer to its callback from the pump. A request waits in a shared list; once its
 * result is in hand, its id joins a second list, from which due answers are taken in order of
 * arrival. The pump must be called regularly, since transfers advance and callbacks fire there.
 * With the clock driven by hand, it instead blocks until all requests have a result.
 */
#include "engine/http.h"

#include <curl/curl.h>
#include <strings.h>

#include <algorithm>
#include <cstring>

#include "base/clock.h"
#include "base/file.h"
#include "base/number_text.h"
#include "engine/percent_encode.h"

namespace {

// 16 MiB, counted in bytes of the body.
constexpr size_t kPostAnswerLimit = 16 << 20;
// With the clock driven by hand a request may take this long by the real clock before it counts as failed.
constexpr float kHandDrivenPatience = 60;

// One request from sending to callback. The curl handle keeps raw pointers to this object and its
// error buffer, so it must not move in memory; the lists therefore hold it by unique_ptr.
struct Request {
    ~Request() {
        // The handle goes first, because curl doesn't copy the header list and may refer to it as
        // long as the handle lives.
        if (easy) curl_easy_cleanup(easy);
        curl_slist_free_all(headers);
    }

    HttpId id = 0;
    std::string target;  // an address, or the path of a file
    bool isPost = false, isFile = false;
    std::string form;
    // Bytes of the form already given to curl. It is the read position, and after a failure it
    // tells whether the post may have reached the server.
    size_t formSent = 0;
    float timeout = 0;
    size_t limit = 0;
    Callback<HttpAnswer&> done;

    int64_t sentAt = 0;  // by the clock's ticks
    // Seconds after sending until the answer may be delivered, from the server's X-Hold header; 0
    // delivers it at once.
    float hold = 0;
    // The result is known, good or bad, but may still be held back.
    bool inHand = false;
    HttpAnswer answer;

    CURL* easy = nullptr;
    curl_slist* headers = nullptr;
    char problem[CURL_ERROR_SIZE] = "";
};

size_t ReadForm(char* buffer, size_t size, size_t count, void* data) {
    auto& request = *static_cast<Request*>(data);
    // At the end of the form this becomes 0, which tells curl that there is no more to send.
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
    auto& request = *static_cast<Request*>(user);
    const size_t length = size * count;
    // A body of exactly the limit still passes. Returning 0 for a piece that isn't empty makes
    // curl abort the transfer, and the text set here is kept by TakeResult in place of curl's own.
    if (request.answer.body.size() + length > request.limit) {
        request.answer.error = "The answer is too large";
        return 0;
    }
    request.answer.body.append(data, length);
    return length;
}

size_t TakeHeader(char* data, size_t size, size_t count, void* user) {
    static constexpr std::string_view kHold = "X-Hold:";
    const std::string_view line(data, size * count);
    // The line isn't null-terminated, so its length is checked before comparing. Header names are
    // matched in any case.
    if (line.size() > kHold.size() && strncasecmp(line.data(), kHold.data(), kHold.size()) == 0) {
        std::string_view value = line.substr(kHold.size());
        while (!value.empty() && (value.back() == '\r' || value.back() == '\n'))
            value.remove_suffix(1);
        static_cast<Request*>(user)->hold = ReadNumber<float>(value);
    }
    // Any other number would make curl abort the transfer, so lines of no interest are accepted
    // too.
    return line.size();
}

void SetUpPost(Request& request) {
    curl_easy_setopt(request.easy, CURLOPT_POST, 1L);
    curl_easy_setopt(request.easy, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.form.size()));
    curl_easy_setopt(request.easy, CURLOPT_READFUNCTION, ReadForm);
    curl_easy_setopt(request.easy, CURLOPT_READDATA, &request);
    curl_easy_setopt(request.easy, CURLOPT_SEEKFUNCTION, RefuseSecondPost);
    // An empty value removes the header, so curl doesn't wait for the server's consent before it
    // sends a larger form.
    request.headers = curl_slist_append(request.headers, "Expect:");
}

void SetUpTimeout(Request& request) {
    const float seconds = Clock::IsManual() ? kHandDrivenPatience : request.timeout;
    // A post has a limit on its whole duration. A fetch is limited only while connecting and when
    // it stalls below 1 byte per second for that long, so a large download may take longer than
    // its time-out as long as data flows.
    if (request.isPost) {
        curl_easy_setopt(request.easy, CURLOPT_TIMEOUT_MS, long(seconds * 1000));
        return;
    }
    curl_easy_setopt(request.easy, CURLOPT_CONNECTTIMEOUT_MS, long(seconds * 1000));
    // Whole seconds only: 0.5 would become 0, which switches the check off, so at least 1 is used.
    curl_easy_setopt(request.easy, CURLOPT_LOW_SPEED_TIME, std::max(1L, long(seconds)));
    curl_easy_setopt(request.easy, CURLOPT_LOW_SPEED_LIMIT, 1L);
}

void SetUp(Request& request) {
    request.easy = curl_easy_init();
    CURL* easy = request.easy;
    curl_easy_setopt(easy, CURLOPT_PRIVATE, &request);
    curl_easy_setopt(easy, CURLOPT_URL, request.target.c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
    curl_easy_setopt(easy, CURLOPT_TCP_NODELAY, 1L);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, request.problem);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, TakeBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, &request);
    curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, TakeHeader);
    curl_easy_setopt(easy, CURLOPT_HEADERDATA, &request);
    if (request.isPost) {
        SetUpPost(request);
    } else {
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
    }
    SetUpTimeout(request);
    if (Clock::IsManual())
        request.headers = curl_slist_append(request.headers, ("X-Time: " + Clock::Date().Text()).c_str());
    // Set last, after all headers have been appended, since the list's first node may not exist
    // before that.
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, request.headers);
}

void ReadAnswerFile(Request& request) {
    if (auto data = ReadFile(request.target, &request.answer.error)) {
        request.answer.body = std::move(*data);
        request.answer.arrived = true;
        request.answer.status = 200;
    }
    // Set after a failure too, so that the file isn't tried again and the error gets delivered.
    request.inHand = true;
}

// An HTTP error such as 404 still counts as arrived, with its status. Only a failed transfer
// doesn't, and then a post counts as sent as soon as curl has taken any of its form.
void TakeResult(Request& request, CURLcode result) {
    HttpAnswer& answer = request.answer;
    long status = 0;
    curl_easy_getinfo(request.easy, CURLINFO_RESPONSE_CODE, &status);
    answer.status = int(status);
    answer.arrived = result == CURLE_OK;
    answer.sent = answer.arrived || request.formSent > 0;
    if (!answer.arrived) {
        if (answer.error.empty())
            answer.error = *request.problem ? request.problem : curl_easy_strerror(result);
        // Half a body is of no use to the caller, and a failure is reported without the hold.
        answer.body.clear();
        request.hold = 0;
    }
    request.inHand = true;
}

// An answer that is held for longer than its time-out never comes.
bool IsDue(Request& request) {
    if (!request.inHand) return false;
    if (request.hold <= 0) return true;
    const double waited = double(Clock::Ticks() - request.sentAt) / DateTime::kTicksPerSecond;
    // With a time-out of 10, a hold of 5 delivers the answer after 5 seconds, while a hold of 20
    // gives the time-out error after 10.
    if (waited < std::min(request.hold, request.timeout)) return false;
    if (request.hold > request.timeout) {
        request.answer = {.sent = true, .error = "Timeout was reached"};
    }
    return true;
}

}  // namespace

struct Http::State {
    State() { multi = curl_multi_init(); }
    ~State() { DropAll(); }

    void DropAll() {
        // Handles must leave the multi handle before they are cleaned up, and it is cleaned up
        // last.
        for (auto& request : requests)
            if (request->easy) curl_multi_remove_handle(multi, request->easy);
        requests.clear();
        curl_multi_cleanup(multi);
    }

    HttpId Add(std::unique_ptr<Request> request) {
        request->id = ++lastId;
        request->sentAt = Clock::Ticks();
        if (!request->isFile) SetUp(*request);
        requests.push_back(std::move(request));
        // By the real clock the request starts now rather than at the next pump. By the manual
        // clock it waits for WaitForAnswers.
        if (!requests.back()->isFile && !Clock::IsManual()) Start(*requests.back());
        return lastId;
    }

    void Start(Request& request) {
        curl_multi_add_handle(multi, request.easy);
        Perform();
    }

    void Perform() {
        int running = 0;
        curl_multi_perform(multi, &running);
    }

    void Collect() {
        int left = 0;
        while (CURLMsg* message = curl_multi_info_read(multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            Request* request = nullptr;
            // Copied now, because removing the handle below makes the message invalid.
            const CURLcode result = message->data.result;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &request);
            TakeResult(*request, result);
            curl_multi_remove_handle(multi, request->easy);
            arrived.push_back(request->id);
        }
    }

    void ReadFiles() {
        for (auto& request : requests)
            if (request->isFile && !request->inHand) ReadAnswerFile(*request), arrived.push_back(request->id);
    }

    // One after the other, each over the same connection.
    void WaitForAnswers() {
        for (auto& request : requests) {
            if (request->inHand) continue;
            Start(*request);
            // Collect runs before each check, since only it sets inHand. The poll sleeps until
            // there is traffic or a second has passed.
            for (Collect(); !request->inHand; Collect()) {
                curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
                Perform();
            }
        }
    }

    // Returns the first arrived request that is due, already out of both lists, so its callback
    // can add or cancel others. One that is held doesn't block those behind it.
    std::unique_ptr<Request> TakeDue() {
        for (auto id = arrived.begin(); id != arrived.end(); ++id) {
            const auto found = Find(*id);
            if (found != requests.end() && !IsDue(**found)) continue;
            arrived.erase(id);
            // The id belongs to a cancelled request. Erasing it has invalidated the iterator, so
            // the search starts again.
            if (found == requests.end()) return TakeDue();
            auto request = std::move(*found);
            requests.erase(found);
            return request;
        }
        return nullptr;
    }

    std::vector<std::unique_ptr<Request>>::iterator Find(HttpId id) {
        return std::find_if(requests.begin(), requests.end(),
                            [id](auto& request) { return request->id == id; });
    }

    CURLM* multi = nullptr;
    std::vector<std::unique_ptr<Request>> requests;  // in the order of sending
    std::vector<HttpId> arrived;                     // in the order of coming
    HttpId lastId = 0;
};

Http& Http::Get() {
    static Http http;
    return http;
}

Http::Http() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    // Made only after curl's global set-up, as it opens a multi handle.
    mState = std::make_unique<State>();
}

Http::~Http() = default;

HttpId Http::PostForm(const std::string& url, const FormFields& fields, float timeout,
                      Callback<HttpAnswer&> done) {
    auto request = std::make_unique<Request>();
    request->target = url;
    request->isPost = true;
    for (auto& [key, value] : fields) {
        if (!request->form.empty()) request->form += '&';
        request->form += PercentEncode(key) + '=' + PercentEncode(value);
    }
    request->timeout = timeout;
    request->limit = kPostAnswerLimit;
    request->done = std::move(done);
    return mState->Add(std::move(request));
}

HttpId Http::Fetch(const std::string& url, float timeout, size_t limit, Callback<HttpAnswer&> done) {
    auto request = std::make_unique<Request>();
    request->target = url;
    request->timeout = timeout;
    request->limit = limit;
    request->done = std::move(done);
    return mState->Add(std::move(request));
}

// Time-out and size limit stay 0, as neither is applied to files.
HttpId Http::FetchFile(const std::string& path, Callback<HttpAnswer&> done) {
    auto request = std::make_unique<Request>();
    request->target = path;
    request->isFile = true;
    request->done = std::move(done);
    return mState->Add(std::move(request));
}

void Http::Cancel(HttpId id) {
    const auto found = mState->Find(id);
    if (found == mState->requests.end()) return;
    // A post runs on to its end and only loses its callback; a fetch is broken off. An id left in
    // the arrived list is dropped by TakeDue.
    if ((*found)->isPost) {
        (*found)->done = {};
        return;
    }
    if ((*found)->easy) curl_multi_remove_handle(mState->multi, (*found)->easy);
    mState->requests.erase(found);
}

// From 0 to 1: 500 of 2000 bytes give 0.25. It stays 0 while the length is unknown, and is 1 for
// an answer that is in hand but held.
float Http::Progress(HttpId id) const {
    const auto found = mState->Find(id);
    if (found == mState->requests.end()) return 0;
    if ((*found)->inHand) return 1;
    if (!(*found)->easy) return 0;
    curl_off_t length = -1;
    curl_easy_getinfo((*found)->easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
    return length > 0 ? std::min(1.0f, float((*found)->answer.body.size()) / float(length)) : 0;
}

int Http::Open() const {
    return int(mState->requests.size());
}

void Http::Pump() {
    if (mState->requests.empty()) return;
    mState->ReadFiles();
    if (Clock::IsManual())
        mState->WaitForAnswers();
    else
        mState->Perform();
    mState->Collect();
    // What a callback asks for is answered in the next frame at the earliest.
    while (auto request = mState->TakeDue())
        request->done.Fire(request->answer);
}

// Drops all requests without firing their callbacks. Ids start from 1 again.
void Http::Reset() {
    mState = std::make_unique<State>();
}
