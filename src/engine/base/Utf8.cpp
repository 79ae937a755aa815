/*
 * Reads and writes UTF-8 one character at a time. Decode, Length and Cut all go through Take,
 * which removes at least one byte per call, so their loops end on broken text too. Length and Cut
 * count UTF-16 units, while the views they walk through are measured in bytes.
 */
#include "engine/base/Utf8.h"

namespace Engine::Utf8 {

namespace {

int Units(char32_t character) { return character < 0x10000 ? 1 : 2; }

}

char32_t Take(std::string_view& text) {
    const auto byte = [&](std::size_t i) { return static_cast<unsigned char>(text[i]); };
    const unsigned first = byte(0);
    // The first byte tells the size. 0 marks bytes that can't begin a character: those that only
    // continue one, and those that would start a form too long or a value too high.
    const std::size_t size = first < 0x80   ? 1
                             : first < 0xc2 ? 0
                             : first < 0xe0 ? 2
                             : first < 0xf0 ? 3
                             : first < 0xf5 ? 4
                                            : 0;
    // The mask drops the size bits, and each further byte adds six: e2 82 ac goes from 2 to 0x82
    // to 0x20ac.
    char32_t character = size == 1 ? first : first & (0x7f >> size);
    bool isWhole = size > 0 && size <= text.size();
    for (std::size_t i = 1; isWhole && i < size; ++i) {
        isWhole = (byte(i) & 0xc0) == 0x80;
        character = character << 6 | (byte(i) & 0x3f);
    }
    // Longer forms than needed, halves of UTF-16 pairs, and what lies beyond the last character.
    if (size == 3) isWhole = isWhole && character >= 0x800 && (character < 0xd800 || character > 0xdfff);
    if (size == 4) isWhole = isWhole && character >= 0x10000 && character <= 0x10ffff;
    // A broken start costs only one byte, and the next call tries the byte after it: e2 82 at the
    // end of a text gives BROKEN twice.
    text.remove_prefix(isWhole ? size : 1);
    return isWhole ? character : BROKEN;
}

void Append(std::string& text, char32_t character) {
    if (character < 0x80) {
        text += char(character);
        return;
    }
    const int following = character < 0x800 ? 1 : character < 0x10000 ? 2 : 3;
    // The cast keeps the low byte: with two bytes following, 0xff00 >> 3 leaves e0, the mark of a
    // three-byte character.
    text += char(0xff00 >> (following + 1) | character >> 6 * following);
    for (int i = following - 1; i >= 0; --i) text += char(0x80 | (character >> 6 * i & 0x3f));
}

std::u32string Decode(std::string_view text) {
    std::u32string characters;
    characters.reserve(text.size());
    while (!text.empty()) characters += Take(text);
    return characters;
}

std::string Encode(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters) Append(text, character);
    return text;
}

int Length(std::string_view text) {
    int length = 0;
    while (!text.empty()) length += Units(Take(text));
    return length;
}

std::string_view Cut(std::string_view text, int length) {
    std::string_view rest = text;
    while (!rest.empty()) {
        const std::string_view before = rest;
        length -= Units(Take(rest));
        // A character that doesn't fit is left out whole, so an emoji cut to length 1 gives an
        // empty text.
        if (length < 0) return text.substr(0, text.size() - before.size());
    }
    return text;
}

// The longest length only decides whether to cut. The ending comes on top of what is kept:
// "abcdef" with 5, 3 and "..." becomes "abc...", which has 6 units.
std::string Shorten(std::string_view text, int longest, int kept, std::string_view ending) {
    return Length(text) <= longest ? std::string(text) : std::string(Cut(text, kept)).append(ending);
}

}
