#pragma once

#include <string>
#include <string_view>

// The 20 bytes of the checksum that web sockets use. Too weak for secrets.
std::string Sha1(std::string_view bytes);
