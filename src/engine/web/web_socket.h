#pragma once

#include <memory>

#include "engine/web/text_socket.h"

// A secure web socket. It works whenever it is asked for texts, without ever waiting.
class WebSocket final : public TextSocket {
  public:
    // wss://host:port. The server's certificate must come from an authority that the system trusts, or from
    // one in the file that is named in their place.
    explicit WebSocket(const std::string& url, const std::string& authoritiesFile = {});
    ~WebSocket() override;

    State GetState() const override;
    void Send(std::string_view text) override;
    std::optional<std::string> Receive() override;

  private:
    struct Line;
    std::unique_ptr<Line> mLine;
};
