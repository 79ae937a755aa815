/*
 * Splits a text into characters that each carry their own style. ReadMarkup walks through the text
 * and hands what stands between "<" and the next ">" to readTag, which keeps a list of the open
 * tags and the style that they add up to. EscapeTags prepares foreign text so that this walk shows
 * it unchanged.
 */
#include "engine/text/Markup.h"
#include <charconv>
#include "engine/base/Text.h"
#include "engine/base/Utf8.h"

namespace Engine {

namespace {

struct Tag {
    std::string name;
    std::string value;

    // As size=24 or size="24".
    explicit Tag(std::string_view text) {
        // Without "=" the end is the whole length, so the name is everything and the value is
        // empty.
        const std::size_t end = std::min(text.find('='), text.size());
        name = text.substr(0, end);
        value = text.substr(std::min(end + 1, text.size()));
        if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
        name = ToLower(name);
        value = ToLower(value);
    }

    // False when it is no tag of ours.
    bool Apply(StyledCharacter& style) const {
        if (name == "size") {
            const char* end = value.data() + value.size();
            return std::from_chars(value.data(), end, style.size).ptr == end && style.size > 0;
        }
        if (name == "color") {
            const auto color = ReadColor(value);
            if (color) style.color = color;
            return color.has_value();
        }
        if (name == "b") return style.isBold = true;
        if (name == "i") return style.isItalic = true;
        return false;
    }
};

}

// Between "<" and what follows it stands an empty tag, so that the two make none.
constexpr std::string_view NO_TAG = "<>";

std::string EscapeTags(std::string_view text) {
    std::string escaped;
    for (const char letter : text) {
        escaped += letter;
        // "<b>" becomes "<<>b>". The reader finds no known tag in the first "<" and shows it,
        // drops the empty tag, then shows "b>".
        if (letter == '<') escaped += NO_TAG;
    }
    return escaped;
}

std::vector<StyledCharacter> ReadMarkup(std::string_view text, const StyledCharacter& plain, bool hasTags) {
    std::vector<StyledCharacter> characters;
    std::vector<Tag> open;
    StyledCharacter style = plain;

    const auto readTag = [&](std::string_view tag) {
        if (tag.empty()) return true;
        if (!tag.starts_with('/')) {
            open.emplace_back(tag);
            if (open.back().Apply(style)) return true;
            open.pop_back();
            return false;
        }
        const std::string name = Tag(tag.substr(1)).name;
        const auto closed = std::find_if(open.rbegin(), open.rend(), [&](const Tag& one) { return one.name == name; });
        if (closed == open.rend()) return false;
        // A reverse iterator's base is one element further on; next makes it point at the found
        // tag itself.
        open.erase(std::next(closed).base());
        // Tags don't keep what they replaced, so the style is built anew from those still open.
        // After "<b><size=30></b>" the size stays 30.
        style = plain;
        for (const Tag& one : open) one.Apply(style);
        return true;
    };

    while (!text.empty()) {
        const std::size_t end = hasTags && text.starts_with('<') ? text.find('>') : text.npos;
        if (end != text.npos && readTag(text.substr(1, end - 1))) {
            text.remove_prefix(end + 1);
        } else {
            // After a refused tag only its "<" is taken, so in "< <b>" the second one is still
            // read as a tag.
            style.character = Utf8::Take(text);
            characters.push_back(style);
        }
    }
    return characters;
}

}
