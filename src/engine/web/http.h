#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/callback.h"

using FormFields = std::vector<std::pair<std::string, std::string>>;

struct HttpAnswer {
    bool arrived = false;  // a whole answer came, of whatever status
    bool sent = false;     // if not, the server has heard nothing of it
    int status = 0;
    std::string error;  // This says why no answer came.
    std::string body;
    bool Ok() const { return arrived && status >= 200 && status < 300; }
};

using HttpId = uint64_t;  // 0 is none

// Requests that run beside the frame loop; answers arrive inside Pump, in the order of their coming. A post
// is sent once: when a kept connection closes without an answer, that is an error and no second post.
//
// With the clock driven by hand a frame waits until every open request has its answer in hand, over one
// connection, so that answers come in the order of sending. The time-outs count game time, and each request
// carries the game's date as "X-Time".
//
// An answer with the header "X-Hold: 3" is handed out 3 seconds of game time after its request was sent.
class Http {
  public:
    static Http& Get();

    HttpId PostForm(const std::string& url, const FormFields& fields, float timeout,
                    Callback<HttpAnswer&> done);
    // The time-out counts from the last byte that came. An answer above the limit is an error.
    HttpId Fetch(const std::string& url, float timeout, size_t limit, Callback<HttpAnswer&> done);
    // A file on this phone, answered like a request: never within this call.
    HttpId FetchFile(const std::string& path, Callback<HttpAnswer&> done);
    void Cancel(HttpId request);           // its answer is dropped; a post still reaches the server
    float Progress(HttpId request) const;  // 0..1 of the answer's body
    int Open() const;                      // requests on their way

    void Pump();   // once a frame, before the updates
    void Reset();  // drops everything, connections too

  private:
    Http();
    ~Http();
    struct State;
    std::unique_ptr<State> mState;
};
