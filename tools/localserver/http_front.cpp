/*
 * Turns HTTP requests into calls of ServerWorld, and its answers into responses. The constructor
 * sets the options and registers the routes; after that Bind must come before Run, which blocks
 * its thread. A game request passes through ReadBody, ParseForm and ServerWorld::Ask, and Send
 * then delivers the answer or spoils it as its fault demands. Handlers run on a pool of threads,
 * so the world can be called from several at once.
 */
#include "http_front.h"

#include <httplib.h>

#include <charconv>

#include "base/file.h"
#include "base/format.h"
#include "base/text.h"
#include "portrait.h"
#include "server_world.h"

namespace {

constexpr const char* kHost = "127.0.0.1";
constexpr size_t kLongestBody = 1'000'000;
constexpr const char* kPage = "<title>Lumo Casino</title><h1>Lumo Casino</h1><p>Play coins only.</p>";
constexpr const char* kJson = "application/json; charset=utf-8";

// Read here and not by the library, which takes no form of more than 8 kB.
std::string ReadBody(const httplib::ContentReader& read) {
    std::string body;
    read([&](const char* data, size_t length) {
        body.append(data, length);
        // False tells the library to stop reading, which bounds the memory that a body can take.
        return body.size() <= kLongestBody;
    });
    return body;
}

// Blanks travel as "+", and other odd characters as "%2F".
std::string DecodeForm(std::string_view text) {
    std::string decoded;
    for (size_t i = 0; i < text.size(); i++) {
        const char* digits = text.data() + i + 1;
        unsigned char code = 0;
        // Two characters must follow the "%", and from_chars must consume both as hex digits;
        // otherwise the "%" stays as it is. "a%2Fb+c" becomes "a/b c", while "%2G" is left alone.
        const bool isCode = text[i] == '%' && text.size() - i > 2 &&
                            std::from_chars(digits, digits + 2, code, 16).ptr == digits + 2;
        decoded += isCode ? char(code) : text[i] == '+' ? ' ' : text[i];
        if (isCode) i += 2;
    }
    return decoded;
}

std::map<std::string, std::string> ParseForm(const std::string& body) {
    std::map<std::string, std::string> form;
    // Split first and decode afterwards, so that an encoded "&" or "=" inside a value doesn't cut
    // it. A field without "=" gets an empty value, and of a repeated name the first one stays.
    for (std::string_view field : Split(body, '&')) {
        const size_t end = field.find('=');
        const std::string_view value = end == field.npos ? "" : field.substr(end + 1);
        form.emplace(DecodeForm(field.substr(0, end)), DecodeForm(value));
    }
    return form;
}

// The library's own choice would let several servers share a port.
void AllowOneServer(int socket) {
    const int yes = 1;  // a port that was just left can be taken again at once
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
}

// The connection ends in the middle of the answer.
void Lose(httplib::Response& response) {
    // The header promises 100 bytes, but the provider gives up before it writes one.
    response.set_content_provider(100, kJson, [](size_t, size_t, httplib::DataSink&) { return false; });
}

void Send(const ServerWorld::Answer& answer, httplib::Response& response) {
    switch (answer.fault.kind) {
        case Fault::Lost:
            return Lose(response);
        case Fault::Broken:
            // Unlike a lost answer this one is complete as HTTP, with a length that fits; only its
            // JSON breaks off halfway.
            return response.set_content(answer.body.substr(0, answer.body.size() / 2), kJson);
        case Fault::Late:  // it comes at once; the game holds it back on its own clock
            response.set_header("X-Hold", Format("{0:0.###}", answer.fault.seconds));
            break;
        default:
            break;
    }
    response.set_content(answer.body, kJson);
}

void SendBundle(const std::string& file, httplib::Response& response) {
    if (auto bundle = ReadFile(file))
        response.set_content(*bundle, "application/octet-stream");
    else
        response.status = 404;
}

}  // namespace

struct HttpFront::Server : httplib::Server {};

HttpFront::HttpFront(ServerWorld& world, const std::string& downloads) : mServer(std::make_unique<Server>()) {
    mServer->set_socket_options(AllowOneServer);
    // Small answers leave at once instead of waiting to be joined with more data.
    mServer->set_tcp_nodelay(true);
    mServer->set_keep_alive_max_count(1'000'000);
    mServer->set_keep_alive_timeout(600);  // longer than the client keeps a connection
    // In httplib a connection that is kept open holds its thread between requests, so this is also
    // the number of connections served at once. The library deletes the pool.
    mServer->new_task_queue = [] { return new httplib::ThreadPool(32); };

    ServeGame(world);
    ServeBundles(downloads);
    ServeNeighbours();
    if (world.HasControl()) ServeControl(world);
}

void HttpFront::ServeGame(ServerWorld& world) {
    mServer->Post("/NewGame/(.+)", [&world](const httplib::Request& request, httplib::Response& response,
                                            const httplib::ContentReader& read) {
        const std::string path = request.matches[1].str(), body = ReadBody(read);
        // Noted before it is answered, and decoded as a whole, so the note is for reading and not
        // for parsing.
        if (world.HasControl()) world.NoteRequest(path, DecodeForm(body));
        Send(world.Ask(path, ParseForm(body), request.get_header_value("X-Time")), response);
    });
}

// A bundle's version is part of its name.
void HttpFront::ServeBundles(const std::string& downloads) {
    // The pattern allows no slash and no dot in front, so a name stays within the folder itself.
    // The handler holds its own copy of `downloads`, as it outlives the constructor's argument.
    mServer->Get("/lumo/(?:lobby|game)/and/([A-Za-z0-9_-][A-Za-z0-9._-]*)",
                 [downloads](const httplib::Request& request, httplib::Response& response) {
                     SendBundle(downloads + "/" + request.matches[1].str(), response);
                 });
    // What the developers' scene "TestScene" asks for.
    mServer->Get("/WEBGL/testa", [downloads](const httplib::Request&, httplib::Response& response) {
        SendBundle(downloads + "/testa.asb", response);
    });
}

// The social network's pictures, the support's mailbox, and pages that open in the phone's browser.
void HttpFront::ServeNeighbours() {
    mServer->Get("/([^/]+)/picture", [](const httplib::Request& request, httplib::Response& response) {
        response.set_content(DrawPortrait(request.matches[1].str()), "image/png");
    });
    mServer->Post("/(?:support|slog)/", [](const httplib::Request&, httplib::Response& response,
                                           const httplib::ContentReader& read) {
        // Nothing uses the body, but it must be taken off the connection, where the next request
        // follows it.
        ReadBody(read);
        response.set_content(Success().Dump(), kJson);
    });
    mServer->Get("/pages/[a-z]+", [](const httplib::Request&, httplib::Response& response) {
        response.set_content(kPage, "text/html; charset=utf-8");
    });
}

void HttpFront::ServeControl(ServerWorld& world) {
    mServer->Post("/control/([a-z]+)",
                  [&world](const httplib::Request& request, httplib::Response& response) {
                      // A body that isn't JSON counts as an empty value.
                      Json values = Json::Parse(request.body).value_or(Json());
                      response.set_content(world.Control(request.matches[1].str(), values).Dump(), kJson);
                  });
}

// Defined here because unique_ptr needs the complete Server to delete it, and the header only
// declares it.
HttpFront::~HttpFront() = default;

int HttpFront::Bind(int port) {
    if (port == 0) return mServer->bind_to_any_port(kHost);
    return mServer->bind_to_port(kHost, port) ? port : -1;
}

void HttpFront::Run() {
    mServer->listen_after_bind();
}

void HttpFront::Stop() {
    mServer->stop();
}
