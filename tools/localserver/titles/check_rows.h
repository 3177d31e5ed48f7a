#pragma once

#include <string>
#include <string_view>

// The game takes what is no number for 0, so the server looks at a title's tables before it gives them away.
// `fields` says what a row holds: 'n' for a number, 't' for a text. Throws std::runtime_error, which names
// the file, the row and the word.
void CheckRows(const std::string& path, std::string_view text, std::string_view fields);
