#include "engine/text/TextLayout.h"

namespace Engine {

namespace {

// What a line reaches above and below its base line, in sizes of its largest character. Chosen so that both capitals
// and Chinese characters look centred.
constexpr float ASCENT = 0.97f;
constexpr float DESCENT = 0.23f;

constexpr std::u32string_view NEVER_FIRST =
    U"!%),.:;?]}"
    U"’”…‰′″℃、。々〉》」』】〕〗〞ぁぃぅぇぉっゃゅょゎゝゞァィゥェォッャュョヮヵヶ・ーヽヾ！％），．：；？］｝～｡｣､･ｧｨ"
    U"ｩｪｫｬｭｮｯｰ";
constexpr std::u32string_view NEVER_LAST = U"$([{£¥‘“〈《「『【〔〖〝＄（［｛｢￡￥";

bool IsSpace(char32_t c) { return c == ' ' || c == '\t' || c == U'\u3000'; }

// Chinese, Japanese, full-width forms and emoji: a line may end after any of them.
bool IsWide(char32_t c) { return c >= 0x2e80; }

bool MayBreak(char32_t before, char32_t after) {
    if (IsSpace(before) || IsSpace(after)) return !IsSpace(after);
    if (!IsWide(before) && !IsWide(after)) return false;
    if (before >= '0' && before <= '9') return false;  // from what it counts
    return NEVER_LAST.find(before) == NEVER_LAST.npos && NEVER_FIRST.find(after) == NEVER_FIRST.npos;
}

constexpr float TOLERANCE = 0.01f;  // a text fits into its own preferred width

using Character = TextLayout::Character;

float Advance(const Character& character) { return character.style.size * character.glyph.advance / Glyph::PIXELS; }

// Before every character but the first of a line.
float Spacing(const Character& character, const TextStyle& style) {
    return character.glyph.font ? character.style.size * style.characterSpacing / 100 : 0;
}

// Whether this one, with its mark, would be all that a paragraph's last line has.
bool IsLeftAlone(const std::vector<Character>& all, std::size_t i) {
    const auto isEnd = [&](std::size_t next) { return next == all.size() || all[next].style.character == '\n'; };
    const auto character = [&](std::size_t at) { return all[at].style.character; };
    if (!IsWide(character(i)) || isEnd(i + 1)) return IsWide(character(i));
    return !MayBreak(character(i), character(i + 1)) && isEnd(i + 2);
}

float RestOfParagraph(const std::vector<Character>& all, std::size_t begin, const TextStyle& style) {
    float x = Advance(all[begin]);
    for (std::size_t i = begin + 1; i < all.size() && all[i].style.character != '\n'; ++i)
        x += Advance(all[i]) + Spacing(all[i], style);
    return x;
}

// Where the line that starts there ends. It may end within a word that is longer than all of it.
std::size_t EndOfLine(const std::vector<Character>& all, std::size_t begin, const TextStyle& style, bool& cutsWords) {
    const float width = style.wraps && style.box.x > 0 ? style.box.x + TOLERANCE : INFINITY;
    std::size_t wordStart = begin, wordBefore = begin;
    float x = 0;
    for (std::size_t i = begin; i < all.size(); ++i) {
        const char32_t character = all[i].style.character;
        if (character == '\n') return i + 1;
        if (i > begin && MayBreak(all[i - 1].style.character, character)) wordBefore = std::exchange(wordStart, i);
        x += Advance(all[i]) + (i > begin ? Spacing(all[i], style) : 0);
        if (x <= width || i == begin || IsSpace(character)) continue;
        cutsWords |= wordStart == begin;
        if (wordStart == begin) return i;
        const bool hasCompany = wordBefore > begin && IsWide(all[wordBefore].style.character) &&
                                IsLeftAlone(all, wordStart) && RestOfParagraph(all, wordBefore, style) <= width;
        return hasCompany ? wordBefore : wordStart;
    }
    return all.size();
}

// From left to right, with the anchor at 0. Gives the width, without spaces at the end.
float PlaceLine(std::span<Character> line, const TextStyle& style) {
    float x = 0, width = 0;
    for (Character& character : line) {
        if (&character != line.data()) x += Spacing(character, style);
        character.pen.x = x;
        x += Advance(character);
        if (!IsSpace(character.style.character)) width = x;
    }
    for (Character& character : line) character.pen.x -= width * style.Anchor().x;
    return width;
}

// "--" is one long dash: the outlines of two would look like links of a chain.
void JoinDashes(std::vector<Character>& all, Font& font) {
    const auto isDash = [&](std::size_t i) { return i < all.size() && all[i].style.character == '-'; };
    for (std::size_t i = 0; i + 1 < all.size(); ++i)
        if (isDash(i) && isDash(i + 1)) {
            all[i].glyph = font.Find(U'\u2014');
            while (isDash(i + 1)) all[++i].glyph = Glyph();
        }
}

// The text at one size.
TextLayout LayOutPlain(std::string_view text, const TextStyle& style) {
    TextLayout layout;
    layout.text = text;
    layout.style = style;
    std::vector<Character>& all = layout.characters;
    const StyledCharacter plain{0, style.size, std::nullopt, style.isBold, false};
    for (const StyledCharacter& character : ReadMarkup(text, plain, style.isRich))
        all.push_back({character, style.font ? style.font->Find(character.character) : Glyph(), Vec2(0)});
    if (all.empty()) return layout;
    if (style.font) JoinDashes(all, *style.font);

    float baseLine = 0;
    float below = 0;  // what the last line reaches below its base line
    const bool endsEmpty = all.back().style.character == '\n';
    for (std::size_t begin = 0; begin < all.size() + endsEmpty;) {
        const std::size_t end = EndOfLine(all, begin, style, layout.cutsWords);
        const std::span line(all.begin() + begin, all.begin() + end);
        float size = line.empty() ? all.back().style.size : 0;
        for (const Character& character : line) size = std::max(size, character.style.size);

        const float next = baseLine - (begin ? (below + size * ASCENT) * style.lineSpacing : size * ASCENT);
        const float height = size * DESCENT - next;
        if (begin && style.cutsOff && style.box.y > 0 && height > style.box.y + TOLERANCE) {
            all.resize(begin);
            break;
        }
        baseLine = next;
        below = size * DESCENT;
        for (Character& character : line) character.pen.y = baseLine;
        layout.size = {std::max(layout.size.x, PlaceLine(line, style)), height};
        begin = std::max(end, begin + 1);
    }
    for (Character& character : all) character.pen.y += layout.size.y * style.Anchor().y;
    return layout;
}

bool Fits(const TextLayout& layout) {
    const Vec2 left = layout.style.box - layout.size;
    return !layout.cutsWords && left.x > -TOLERANCE && left.y > -TOLERANCE;
}

}

TextLayout LayOut(std::string_view text, const TextStyle& style) {
    if (style.smallestSize <= 0) return LayOutPlain(text, style);

    int smallest = int(style.smallestSize), largest = std::max(int(style.size), smallest);
    const auto layOutAt = [&](int size) {
        TextStyle sized = style;
        sized.size = float(size);
        return LayOutPlain(text, sized);
    };
    while (smallest < largest) {
        const int middle = (smallest + largest + 1) / 2;
        if (Fits(layOutAt(middle))) smallest = middle;
        else largest = middle - 1;
    }
    TextLayout layout = layOutAt(smallest);
    layout.style = style;
    return layout;
}

}
