/*
 * Rewrites JSON with comments in one even layout. Reader descends through the text and builds a
 * tree of Parts, which keeps words as they were written, along with comments, blank lines and
 * whether a part began a line. Writer walks that tree and puts a part onto one line where it fits
 * and has no comments inside. Text that can't be parsed ends in an exception with the line's
 * number, before Writer starts.
 */
#include "Tidy.h"
#include <algorithm>
#include <cstring>
#include <stdexcept>
#include <vector>

namespace Pack {

namespace {

constexpr std::size_t WIDTH = 140;
constexpr std::size_t STEP = 4;

// The bracket in value also tells the kind. It can't be mistaken for a text, since texts keep
// their quotes.
struct Part {
    std::vector<std::string> above;  // comments, and "" for a blank line
    bool beginsLine = false;
    std::string key;    // with its colon; only the parts of a record have one
    std::string value;  // as it was written, or the bracket that opens
    std::vector<Part> parts;
    std::vector<std::string> below;  // comments behind the last part

    bool IsList() const { return value == "["; }
    bool IsRecord() const { return value == "{"; }
    char End() const { return IsList() ? ']' : '}'; }
};

// Counts UTF-8 characters by leaving out continuation bytes, so "é" with its two bytes is one
// letter.
std::size_t LettersOf(std::string_view text) {
    return std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; });
}

class Reader {
public:
    explicit Reader(std::string_view text) : text(text) {}

    Part ReadAll() {
        Part part = ReadPart(ReadSpace(), false, false);
        part.below = ReadSpace();
        if (at < text.size()) Fail();
        return part;
    }

private:
    Part ReadPart(std::vector<std::string> above, bool beginsLine, bool hasKey) {
        Part part{.above = std::move(above), .beginsLine = beginsLine};
        if (hasKey) {
            part.key = ReadWord() + ": ";
            // Part has no place for a comment between key and colon or between colon and value, so
            // one there is refused, and so is a blank line.
            if (!ReadSpace().empty() || !Take(':')) Fail();
            if (!ReadSpace().empty()) Fail();
        }
        if (Take('{')) part.value = "{";
        else if (Take('[')) part.value = "[";
        else part.value = ReadWord();
        if (!part.IsList() && !part.IsRecord()) return part;

        for (bool isFirst = true;; isFirst = false) {
            const std::size_t end = at;
            std::vector<std::string> between = ReadSpace();
            if (Take(part.End())) {
                std::erase(between, "");
                part.below = std::move(between);
                return part;
            }
            // The closing bracket was looked for before the comma, so it can't follow one: after
            // the comma in "[1,]" ReadWord finds nothing and fails.
            if (!isFirst) {
                if (!Take(',')) Fail();
                std::ranges::move(ReadSpace(), std::back_inserter(between));
            }
            // The gap covers both sides of the comma. A comment in it runs to a line break, so a
            // part with comments above it begins a line, and WriteParts relies on that.
            const bool beginsLine = text.substr(end, at - end).find('\n') != text.npos;
            part.parts.push_back(ReadPart(std::move(between), beginsLine, part.IsRecord()));
        }
    }

    // A text with its quotes, a number, true, false or null.
    std::string ReadWord() {
        const std::size_t begin = at;
        if (!Take('"')) at = std::min(text.find_first_of(" \t\r\n,:]}[{\"/", at), text.size());
        else
            while (!Take('"')) {
                // A backslash is stepped over together with what it escapes, so an escaped quote
                // doesn't end the text.
                at += text.substr(at).starts_with('\\') ? 2 : 1;
                if (at >= text.size()) Fail();
            }
        if (at == begin) Fail();
        return std::string(text.substr(begin, at - begin));
    }

    std::vector<std::string> ReadSpace() {
        std::vector<std::string> comments;
        // The second line break makes a blank line. Further ones raise the count past two, so a
        // run of them leaves a single "".
        for (int lines = 0; at < text.size(); ++at) {
            if (text.substr(at).starts_with("//")) {
                const std::size_t end = std::min(text.find('\n', at), text.size());
                comments.emplace_back(text.substr(at, end - at));
                at = end;
                lines = 0;
            } else if (text[at] == '\n' && ++lines == 2) comments.emplace_back();
            else if (!std::strchr(" \t\r\n", text[at])) break;
        }
        return comments;
    }

    bool Take(char letter) {
        if (at >= text.size() || text[at] != letter) return false;
        ++at;
        return true;
    }

    [[noreturn]] void Fail() const {
        const std::size_t line = 1 + std::ranges::count(text.substr(0, at), '\n');
        throw std::runtime_error("line " + std::to_string(line) + " can't be read");
    }

    std::string_view text;
    std::size_t at = 0;
};

class Writer {
public:
    std::string WriteAll(const Part& top) {
        WriteComments(top.above);
        Write(top, 0);
        text += '\n';
        WriteComments(top.below);
        return std::move(text);
    }

private:
    // What stands above the part itself doesn't count, because that is written on lines of its own
    // before the part.
    static bool HasComments(const Part& part) {
        return !part.below.empty() ||
               std::ranges::any_of(part.parts, [](const Part& one) { return !one.above.empty() || HasComments(one); });
    }

    static std::string OnOneLine(const Part& part) {
        std::string line = part.key + part.value;
        for (const Part& one : part.parts) line += (&one == &part.parts.front() ? "" : ", ") + OnOneLine(one);
        if (part.IsList() || part.IsRecord()) line += part.End();
        return line;
    }

    // Whether it stands on one line, with the comma that may follow.
    static bool IsFlat(const Part& part, std::size_t column) {
        if (part.parts.empty()) return !HasComments(part);
        // Only a break before the first part keeps the brackets open by itself. At column 4 a part
        // may have 135 letters, which with its comma makes 140.
        return !part.parts.front().beginsLine && !HasComments(part) && column + LettersOf(OnOneLine(part)) < WIDTH;
    }

    void Write(const Part& part, std::size_t indent) {
        if (IsFlat(part, indent)) {
            text += OnOneLine(part);
            return;
        }
        text += part.key + part.value;
        WriteParts(part, indent + STEP);
        text += '\n' + std::string(indent, ' ') + part.End();
    }

    void WriteParts(const Part& part, std::size_t indent) {
        std::size_t column = WIDTH;  // where the line could go on
        for (const Part& one : part.parts) {
            const bool isFirst = &one == &part.parts.front();
            const std::size_t length = LettersOf(OnOneLine(one));
            if (!isFirst) text += ',';
            if (!one.beginsLine && column + 1 + length < WIDTH && IsFlat(one, column + 1)) {
                text += ' ' + OnOneLine(one);
                // Counts the space before the part and the comma after it: from column 8, a part
                // of 3 letters leads to 13.
                column += 2 + length;
                continue;
            }
            text += '\n';
            WriteComments(one.above, indent);
            text += std::string(indent, ' ');
            // After a part that has lines of its own, the next one must start a new line.
            column = IsFlat(one, indent) ? indent + length + 1 : WIDTH;
            Write(one, indent);
        }
        if (part.below.empty()) return;
        text += '\n';
        WriteComments(part.below, indent);
        // Write adds the break before the closing bracket itself.
        text.pop_back();
    }

    void WriteComments(const std::vector<std::string>& comments, std::size_t indent = 0) {
        for (const std::string& comment : comments)
            text += (comment.empty() ? "" : std::string(indent, ' ') + comment) + '\n';
    }

    std::string text;
};

}

std::string Tidy(std::string_view text) { return Writer().WriteAll(Reader(text).ReadAll()); }

}
