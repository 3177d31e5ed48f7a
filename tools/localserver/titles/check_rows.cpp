/*
 * Reads a table word by word and throws at the first row that doesn't fit `fields`, naming the
 * path, row and word. With the fields "nn", a row such as "5 7 end" passes.
 */
#include "titles/check_rows.h"

#include <stdexcept>

#include "base/format.h"
#include "base/number_text.h"
#include "base/string_parser.h"

void CheckRows(const std::string& path, std::string_view text, std::string_view fields) {
    CStringParser parser;
    if (!parser.ParseFromMemory(text) || !parser.SkipDefaultHeader())
        throw std::runtime_error(path + " has no first row that ends with \"end\"");
    auto word = parser.GetString();
    for (int row = 1; word; row++, word = parser.GetString()) {
        auto refuse = [&](std::string_view problem) {
            throw std::runtime_error(
                Format("{0}, row {1} after the header: \"{2}\" {3}", path, row, word.value_or(""), problem));
        };
        for (char field : fields) {
            // A field with another letter than 'n' may hold any word.
            if (field == 'n' && !ReadInteger(word.value_or(""), INT32_MIN, INT32_MAX)) refuse("is no number");
            word = parser.GetString();
        }
        // Text that breaks off within a row can end up here too, since a missing word isn't equal
        // to "end".
        if (word != "end") refuse("stands where \"end\" should");
    }
}
