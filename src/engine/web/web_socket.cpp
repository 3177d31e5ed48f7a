/*
 * Runs the client's end of a web socket over a connection that libcurl opens. Receive drives
 * everything: each call runs Line::Update, which connects, greets, moves bytes both ways and cuts
 * what has come into texts, and then hands out one of them. Send only puts a frame into the buffer
 * of outgoing bytes, which goes out at the next Receive, so an owner that stops calling Receive
 * stops the sending too. Texts received before the end can still be fetched once the state is
 * Closed.
 */
#include "engine/web/web_socket.h"

#include <curl/curl.h>

#include <utility>
#include <vector>

#include "base/base64.h"
#include "base/format.h"
#include "base/log.h"
#include "base/secure_random.h"
#include "engine/web/web_socket_frame.h"

namespace {

constexpr long kConnectTime = 30;         // seconds
constexpr size_t kMostWaiting = 1 << 20;  // bytes of a text that never ends
constexpr std::string_view kHeaderEnd = "\r\n\r\n";

}  // namespace

// The connection: libcurl makes it secure, the rest is done here.
struct WebSocket::Line {
    // The steps only go forward. Closed can follow each of the others and is final; a new
    // connection needs a new WebSocket.
    enum Step { Connecting, Greeting, Open, Closed };

    Line(const std::string& url, const std::string& authoritiesFile);
    ~Line();

    void Update();
    void Connect();
    void Greet();
    bool Transfer();  // false when the server has hung up
    void ReadGreeting();
    void ReadFrames();
    void Write(int kind, std::string data);
    void Close(std::string_view why);

    CURLM* multi = curl_multi_init();
    CURL* easy = curl_easy_init();
    Step step = Connecting;
    std::string host, key;
    std::string in, out;     // bytes that have come, and that wait to be sent
    std::string unfinished;  // a text whose end hasn't come
    std::vector<std::string> received;
};

WebSocket::Line::Line(const std::string& url, const std::string& authoritiesFile)
    : key(EncodeBase64(SecureRandomBytes(16))) {
    host = url.substr(url.find("://") + 3);
    std::string address = (url.starts_with("wss") ? "https://" : "http://") + host;
    curl_easy_setopt(easy, CURLOPT_URL, address.c_str());
    // libcurl stops once the connection stands, TLS included, and sends no request of its own.
    // From then on Transfer moves the raw bytes.
    curl_easy_setopt(easy, CURLOPT_CONNECT_ONLY, 1L);
    // Else HTTP/2 is offered too, and a server that takes it can't read the greeting.
    curl_easy_setopt(easy, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
    // The file takes the place of libcurl's default authorities and does not add to them.
    if (!authoritiesFile.empty()) curl_easy_setopt(easy, CURLOPT_CAINFO, authoritiesFile.c_str());
    curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT, kConnectTime);
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    curl_multi_add_handle(multi, easy);
}

WebSocket::Line::~Line() {
    curl_multi_remove_handle(multi, easy);
    curl_easy_cleanup(easy);
    curl_multi_cleanup(multi);
}

// What came together with the end of the connection is still read.
void WebSocket::Line::Update() {
    if (step == Connecting) Connect();
    if (step == Connecting || step == Closed) return;
    const bool isAlive = Transfer();
    if (step == Greeting) ReadGreeting();
    if (step == Open) ReadFrames();
    if (step != Closed && !isAlive) Close("the server has closed it");
    if (step != Closed && in.size() + unfinished.size() > kMostWaiting) Close("too long a text");
}

// Never waits: curl_multi_perform does what can be done now, and the step stays Connecting until a
// message says how it ended. After a success Update goes straight on, so the greeting is sent in
// the same call.
void WebSocket::Line::Connect() {
    int count = 0;
    curl_multi_perform(multi, &count);
    while (CURLMsg* message = curl_multi_info_read(multi, &count)) {
        if (message->msg != CURLMSG_DONE) continue;
        if (message->data.result != CURLE_OK) return Close(curl_easy_strerror(message->data.result));
        Greet();
    }
}

void WebSocket::Line::Greet() {
    step = Greeting;
    out = Format(
        "GET / HTTP/1.1\r\nHost: {0}\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
        "Sec-WebSocket-Key: {1}\r\nSec-WebSocket-Version: 13\r\n\r\n",
        host, key);
}

bool WebSocket::Line::Transfer() {
    size_t count = 0;
    // The socket may take only part of the bytes. The rest stays in front of the buffer and is
    // tried again at the next Update, so frames keep their order.
    while (!out.empty() && curl_easy_send(easy, out.data(), out.size(), &count) == CURLE_OK)
        out.erase(0, count);
    char buffer[4096];
    CURLcode result = CURLE_OK;
    while ((result = curl_easy_recv(easy, buffer, sizeof(buffer), &count)) == CURLE_OK && count > 0)
        in.append(buffer, count);
    // CURLE_AGAIN means that nothing more is there for now. An end of the connection shows as
    // success with 0 bytes, and other results are failures; both count as hung up.
    return result == CURLE_AGAIN;
}

void WebSocket::Line::ReadGreeting() {
    size_t end = in.find(kHeaderEnd);
    if (end == in.npos) return;
    std::string_view header = std::string_view(in).substr(0, end);
    // The server must answer with the value computed from this connection's own key, which shows
    // that it took up the web socket and isn't just any HTTP server.
    bool isRight =
        header.starts_with("HTTP/1.1 101") && header.find(WebSocketFrame::AcceptKey(key)) != header.npos;
    if (!isRight) return Close("this is no web socket");
    // Frames may have come right behind the greeting, so only the greeting is cut off and Update
    // reads the rest at once. The header view points into this buffer and must not be used after
    // this.
    in.erase(0, end + kHeaderEnd.size());
    step = Open;
}

void WebSocket::Line::ReadFrames() {
    while (auto frame = WebSocketFrame::Take(in)) {
        if (frame->kind == WebSocketFrame::kClose) return Close("the server has closed it");
        // The pong carries the ping's data back, as the protocol asks. It is only queued here and
        // leaves with the next Transfer.
        if (frame->kind == WebSocketFrame::kPing) Write(WebSocketFrame::kPong, frame->data);
        // The first piece of a text has kind 1 and the later ones kind 0, so both are joined. A
        // ping between two pieces leaves the unfinished text as it is.
        if (frame->kind > WebSocketFrame::kText) continue;
        unfinished += frame->data;
        if (frame->isLast) received.push_back(std::exchange(unfinished, {}));
    }
}

void WebSocket::Line::Write(int kind, std::string data) {
    WebSocketFrame frame{.kind = kind, .data = std::move(data)};
    out += frame.Write(SecureRandomBelow(UINT32_MAX));
}

void WebSocket::Line::Close(std::string_view why) {
    step = Closed;
    LogInfo(Format("web socket closed : {0}", why));
}

WebSocket::WebSocket(const std::string& url, const std::string& authoritiesFile)
    : mLine(std::make_unique<Line>(url, authoritiesFile)) {}

// A closing frame is offered to the socket once, without waiting for the server's reply. Before
// the greeting is answered no frame may be sent, so then the connection is just dropped.
WebSocket::~WebSocket() {
    if (mLine->step != Line::Open) return;
    mLine->Write(WebSocketFrame::kClose, {});
    mLine->Transfer();
}

// The greeting still counts as Connecting, since Send drops texts until the server has accepted.
TextSocket::State WebSocket::GetState() const {
    return mLine->step == Line::Closed ? State::Closed
           : mLine->step == Line::Open ? State::Open
                                       : State::Connecting;
}

void WebSocket::Send(std::string_view text) {
    if (mLine->step == Line::Open) mLine->Write(WebSocketFrame::kText, std::string(text));
}

std::optional<std::string> WebSocket::Receive() {
    mLine->Update();
    if (mLine->received.empty()) return std::nullopt;
    std::string text = std::move(mLine->received.front());
    mLine->received.erase(mLine->received.begin());
    return text;
}
