/*
 * Keeps named text values and puts them into texts in place of braces. Variables::Fill walks a
 * text from brace to brace: a name that is set gives its value directly, and anything else goes to
 * Sum, which works it out as a number and looks names up in the same Variables. Sum reads by
 * recursive descent, ReadSum over ReadProduct over ReadValue, each eating its part from the front
 * of mRest, which is what ranks "*" above "+".
 */
#include "bundler/variables.h"

#include <cctype>
#include <cmath>

#include "bundler/names.h"

namespace {

// Sums and products of numbers and names, read from the left by the usual rules.
class Sum {
  public:
    Sum(std::string_view text, const Variables& variables) : mRest(text), mVariables(variables) {}

    bool Work(double& value, std::string& problem) {
        value = ReadSum();
        SkipBlanks();
        // What is left after a full sum could not be read. An earlier problem is kept, since it is
        // nearer the cause.
        if (mProblem.empty() && !mRest.empty()) mProblem = "can't read \"" + std::string(mRest) + "\"";
        problem = mProblem;
        return problem.empty();
    }

  private:
    void SkipBlanks() {
        while (!mRest.empty() && mRest.front() == ' ')
            mRest.remove_prefix(1);
    }
    bool Take(char wanted) {
        SkipBlanks();
        if (mRest.empty() || mRest.front() != wanted) return false;
        mRest.remove_prefix(1);
        return true;
    }
    double ReadSum() {
        double value = ReadProduct();
        // Looping groups from the left: 10-4-3 is 3, not 9.
        while (true) {
            if (Take('+'))
                value += ReadProduct();
            else if (Take('-'))
                value -= ReadProduct();
            else
                return value;
        }
    }
    double ReadProduct() {
        double value = ReadValue();
        while (true) {
            if (Take('*'))
                value *= ReadValue();
            else if (Take('/'))
                value /= ReadValue();
            else if (Take('%'))
                value = std::fmod(value, ReadValue());
            else
                return value;
        }
    }
    double ReadValue() {
        if (Take('-')) return -ReadValue();
        if (Take('(')) {
            double value = ReadSum();
            if (!Take(')')) mProblem = "a \")\" is missing";
            return value;
        }
        SkipBlanks();
        size_t length = 0;
        // The dot belongs to a word, for 1.5 as for size.x; "-" does not, so it ends a name.
        while (length < mRest.size() && (std::isalnum(static_cast<unsigned char>(mRest[length])) ||
                                         mRest[length] == '.' || mRest[length] == '_'))
            ++length;
        std::string_view word = mRest.substr(0, length);
        mRest.remove_prefix(length);
        double value = 0;
        return ParseDouble(word, value) ? value : ReadName(word);
    }
    // "size" or, of a pair, "size.x" and "size.y". "pays.count" is how many words it has.
    double ReadName(std::string_view word) {
        constexpr std::string_view kCount = ".count";
        // With bell.pays as "100 20 5", bell.pays.count is 3. If nothing sets the part before the
        // suffix, the whole word is looked up instead.
        if (word.ends_with(kCount))
            if (const std::string* text = mVariables.Find(word.substr(0, word.size() - kCount.size())))
                return double(SplitWords(*text).size());
        bool first = word.ends_with(".x"), second = word.ends_with(".y");
        if (first || second) word.remove_suffix(2);
        const std::string* text = mVariables.Find(word);
        if (!text) {
            if (mProblem.empty()) mProblem = "nothing sets \"" + std::string(word) + "\"";
            return 0;
        }
        std::vector<std::string> parts = SplitWords(*text);
        // Of "120 40", .x and the bare name give 120 and .y gives 40; a single number serves as
        // both.
        size_t part = second && parts.size() > 1 ? 1 : 0;
        double value = 0;
        if (parts.empty() || !ParseDouble(parts[part], value))
            mProblem = std::string(word) + " is \"" + *text + "\", which is no number";
        return value;
    }

    // Points into the caller's text, which must outlive the Sum.
    std::string_view mRest;
    const Variables& mVariables;
    std::string mProblem;
};

// "{0}" and "{1:n0}".
bool IsForTheCode(const std::string& inside) {
    // "{2*i}" is worked out, for no ":" follows its digits; empty braces are left alone like
    // "{0}".
    size_t digits = inside.find_first_not_of("0123456789");
    return digits == std::string::npos || (digits > 0 && inside[digits] == ':');
}

}  // namespace

void Variables::Set(const std::string& name, std::string value) {
    for (auto& [known, old] : mValues)
        if (known == name) {
            old = std::move(value);
            return;
        }
    mValues.emplace_back(name, std::move(value));
}

const std::string* Variables::Find(std::string_view name) const {
    // The pointer leads into mValues, so a later Set may change the value or move it away.
    for (auto& [known, value] : mValues)
        if (known == name) return &value;
    return nullptr;
}

// On failure the text keeps the values that were filled in before the bad braces.
bool Variables::Fill(std::string& text, std::string& problem) const {
    size_t open = 0;
    while ((open = text.find('{', open)) != std::string::npos) {
        size_t close = text.find('}', open);
        if (close == std::string::npos) return true;
        std::string inside = text.substr(open + 1, close - open - 1);
        if (IsForTheCode(inside)) {
            open = close;
            continue;
        }
        if (inside.find('{') != std::string::npos) {
            problem = "\"" + inside + "}\" has a \"{\" within \"{}\"";
            return false;
        }
        std::string value;
        // The whole name is tried first, so a pair or a value that is no number goes in unchanged.
        if (const std::string* whole = Find(inside)) {
            value = *whole;
        } else {
            double number = 0;
            if (!Sum(inside, *this).Work(number, problem)) return false;
            value = NumberText(number);
        }
        text.replace(open, close - open + 1, value);
        // Goes on behind the value, so braces within it are not filled in turn.
        open += value.size();
    }
    return true;
}
