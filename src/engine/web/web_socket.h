#pragma once

#include <memory>

#include "engine/web/text_socket.h"

// A secure web socket. It works whenever it is asked for texts, without ever waiting.
class WebSocket final : public TextSocket {
  public:
    explicit WebSocket(const std::string& url);  // wss://host:port
    ~WebSocket() override;

    State GetState() const override;
    void Send(std::string_view text) override;
    std::optional<std::string> Receive() override;

  private:
    struct Line;
    std::unique_ptr<Line> mLine;
};
