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

// No layout asks for a text as small as this. But one that others have written may be longer than its place, and then
// it is better than lines that cover their neighbours.
constexpr int LAST_RESORT = 14;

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

// The first ones, and that there were more.
void Shorten(std::vector<Character>& all, std::size_t count, Font* font) {
    const auto isBlank = [](const Character& last) {
        return IsSpace(last.style.character) || last.style.character == '\n';
    };
    all.resize(count);
    while (all.size() > 1 && isBlank(all.back())) all.pop_back();
    all.push_back(all.back());
    all.back().style.character = U'…';
    if (font) all.back().glyph = font->Find(U'…');
}

// The text at one size, or so much of it.
TextLayout LayOutPlain(std::string_view text, const TextStyle& style, std::size_t most = std::string::npos) {
    TextLayout layout;
    layout.text = text;
    layout.style = style;
    std::vector<Character>& all = layout.characters;
    const StyledCharacter plain{0, style.size, std::nullopt, style.isBold, false};
    for (const StyledCharacter& character : ReadMarkup(text, plain, style.isRich))
        all.push_back({character, style.font ? style.font->Find(character.character) : Glyph(), Vec2(0)});
    if (all.empty()) return layout;
    if (most < all.size()) Shorten(all, most, style.font.Get());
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

// Whether it reaches into what is around it. One line does that only at its sides: above and below it there is air.
bool IsTooLong(const TextLayout& layout) {
    constexpr float AIR = 0.25f;
    if (layout.characters.empty()) return false;
    const bool hasLines = layout.characters.front().pen.y != layout.characters.back().pen.y;
    const Vec2 box = layout.style.box, over = layout.size - box;
    return (box.x > 0 && over.x > TOLERANCE) || (box.y > 0 && hasLines && over.y > AIR * layout.style.size);
}

// The last number from `good` on, below `end`, for which that holds.
template<class Test>
int LastThat(int good, int end, Test test) {
    while (good + 1 < end) {
        const int middle = (good + end) / 2;
        (test(middle) ? good : end) = middle;
    }
    return good;
}

int SizeThatFits(std::string_view text, TextStyle style) {
    const auto layOutAt = [&](int size) {
        style.size = float(size);
        return LayOutPlain(text, style);
    };
    const int smallest = int(style.smallestSize), largest = std::max(int(style.size), smallest);
    int size = LastThat(smallest, largest + 1, [&](int larger) { return Fits(layOutAt(larger)); });
    const auto isCrowded = [](const TextLayout& layout) { return layout.cutsWords || IsTooLong(layout); };
    if (size == smallest && style.box.x > 0 && style.box.y > 0)
        while (size > LAST_RESORT && isCrowded(layOutAt(size))) --size;
    return size;
}

}

TextLayout LayOut(std::string_view text, const TextStyle& style) {
    TextStyle sized = style;
    if (style.smallestSize > 0) sized.size = float(SizeThatFits(text, style));
    TextLayout layout = LayOutPlain(text, sized);
    if (style.cutsOff && IsTooLong(layout)) {
        const auto hasRoomFor = [&](int count) { return !IsTooLong(LayOutPlain(text, sized, std::size_t(count))); };
        layout = LayOutPlain(text, sized, std::size_t(LastThat(1, int(layout.characters.size()), hasRoomFor)));
    }
    layout.style = style;
    return layout;
}

}
