/*
 * Runs downloads, form posts and file reads side by side and hands their answers to callbacks from
 * Pump. A request stays in the list until its answer is delivered; once it has finished, its id
 * joins the arrived list, from which TakeDue picks those that are due. With a manual clock nothing
 * starts on being added: Pump then performs the transfers one by one and blocks until each is
 * done.
 */
#include "engine/web/http.h"

#include <algorithm>

#include "base/clock.h"
#include "engine/web/http_request.h"
#include "engine/web/percent_encode.h"

namespace {

constexpr size_t kPostAnswerLimit = 16 << 20;

}  // namespace

struct Http::State {
    State() { multi = curl_multi_init(); }
    // The handles leave the multi handle before the requests are freed, and the multi handle goes
    // last, as libcurl wants it. Callbacks of open requests are not called.
    ~State() {
        for (auto& request : requests)
            if (request->easy) curl_multi_remove_handle(multi, request->easy);
        requests.clear();
        curl_multi_cleanup(multi);
    }

    HttpId Add(std::unique_ptr<HttpRequest> request) {
        // Ids start at 1, so 0 is not given to a request.
        request->id = ++lastId;
        request->sentAt = Clock::Ticks();
        if (!request->isFile) request->Prepare();
        requests.push_back(std::move(request));
        if (!requests.back()->isFile && !Clock::IsManual()) Start(*requests.back());
        return lastId;
    }

    void Start(HttpRequest& request) {
        curl_multi_add_handle(multi, request.easy);
        // Adding a handle transfers nothing by itself; this begins the work without waiting for
        // the next Pump.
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
            HttpRequest* request = nullptr;
            // Read before the handle is removed, as libcurl's message does not outlive that.
            const CURLcode result = message->data.result;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &request);
            request->TakeResult(result);
            curl_multi_remove_handle(multi, request->easy);
            arrived.push_back(request->id);
        }
    }

    void ReadFiles() {
        for (auto& request : requests)
            if (request->isFile && !request->inHand && request->ReadAnswerFile())
                arrived.push_back(request->id);
    }

    // One after the other, each over the same connection.
    void WaitForAnswers() {
        for (auto& request : requests) {
            if (request->inHand) continue;
            Start(*request);
            for (Collect(); !request->inHand; Collect()) {
                // Sleeps until something happens on the connection, for a second at most, instead
                // of spinning.
                curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
                Perform();
            }
        }
    }

    std::unique_ptr<HttpRequest> TakeDue() {
        for (auto id = arrived.begin(); id != arrived.end(); ++id) {
            // Found without a check for the end: an id in arrived has its request in the list, and
            // Cancel removes both together.
            const auto found = Find(*id);
            // One that is not due yet stays in its place and does not hold up those behind it.
            if (!(*found)->IsDue()) continue;
            auto request = std::move(*found);
            requests.erase(found);
            arrived.erase(id);
            return request;
        }
        return nullptr;
    }

    std::vector<std::unique_ptr<HttpRequest>>::iterator Find(HttpId id) {
        return std::find_if(requests.begin(), requests.end(),
                            [id](auto& request) { return request->id == id; });
    }

    CURLM* multi = nullptr;
    std::vector<std::unique_ptr<HttpRequest>> requests;  // in the order of sending
    std::vector<HttpId> arrived;                         // in the order of coming
    HttpId lastId = 0;
};

Http& Http::Get() {
    static Http http;
    return http;
}

Http::Http() {
    // Has to come before the State, whose constructor already creates a multi handle.
    curl_global_init(CURL_GLOBAL_DEFAULT);
    mState = std::make_unique<State>();
}

Http::~Http() = default;

HttpId Http::PostForm(const std::string& url, const FormFields& fields, float timeout,
                      Callback<HttpAnswer&> done) {
    auto request = std::make_unique<HttpRequest>();
    request->target = url;
    request->isPost = true;
    for (auto& [key, value] : fields) {
        if (!request->form.empty()) request->form += '&';
        // Encoding keeps a separator inside a value from splitting the field: a with "b&c" becomes
        // a=b%26c.
        request->form += PercentEncode(key) + '=' + PercentEncode(value);
    }
    request->timeout = timeout;
    request->limit = kPostAnswerLimit;
    request->done = std::move(done);
    return mState->Add(std::move(request));
}

HttpId Http::Fetch(const std::string& url, float timeout, size_t limit, Callback<HttpAnswer&> done) {
    auto request = std::make_unique<HttpRequest>();
    request->target = url;
    request->timeout = timeout;
    request->limit = limit;
    request->done = std::move(done);
    return mState->Add(std::move(request));
}

HttpId Http::FetchFile(const std::string& path, Callback<HttpAnswer&> done) {
    auto request = std::make_unique<HttpRequest>();
    request->target = path;
    request->isFile = true;
    request->done = std::move(done);
    return mState->Add(std::move(request));
}

void Http::Cancel(HttpId id) {
    const auto found = mState->Find(id);
    if (found == mState->requests.end()) return;
    // A post still runs to its end and counts in Open until then; only its callback is dropped.
    // Other requests are broken off and forgotten at once.
    if ((*found)->isPost) {
        (*found)->done = {};
        return;
    }
    if ((*found)->easy) curl_multi_remove_handle(mState->multi, (*found)->easy);
    mState->requests.erase(found);
    std::erase(mState->arrived, id);
}

float Http::Progress(HttpId id) const {
    const auto found = mState->Find(id);
    if (found == mState->requests.end()) return 0;
    // Finished but perhaps not delivered yet. After delivery the id is unknown and gives 0 again.
    if ((*found)->inHand) return 1;
    if (!(*found)->easy) return 0;
    // Stays -1 if the server names no length, and the progress is then 0 until the end. 25 bytes
    // of 100 give 0.25; a body larger than announced is held at 1.
    curl_off_t length = -1;
    curl_easy_getinfo((*found)->easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
    return length > 0 ? std::min(1.0f, float((*found)->answer.body.size()) / float(length)) : 0;
}

int Http::Open() const {
    return int(mState->requests.size());
}

void Http::Pump() {
    if (mState->requests.empty()) return;
    for (auto& request : mState->requests)
        request->BeginFrame();
    mState->ReadFiles();
    if (Clock::IsManual())
        mState->WaitForAnswers();
    else
        mState->Perform();
    // The one Collect of a Pump, ahead of the callbacks: a transfer that they start cannot get
    // into arrived before the next.
    mState->Collect();
    // What a callback asks for is answered in the next frame at the earliest.
    while (auto request = mState->TakeDue())
        request->done.Fire(request->answer);
}

void Http::Reset() {
    // Drops the open requests without calling back. Ids start from 1 again, so one kept from
    // before may name a new request.
    mState = std::make_unique<State>();
}
