#pragma once

#include <optional>
#include <string>
#include <string_view>

// A connection on which both sides send texts at any time. Its owner asks each frame for what has come.
class TextSocket {
  public:
    enum class State { Connecting, Open, Closed };

    virtual ~TextSocket() = default;
    virtual State GetState() const = 0;
    virtual void Send(std::string_view text) = 0;      // nothing happens unless it is open
    virtual std::optional<std::string> Receive() = 0;  // the next text, or none yet
};
