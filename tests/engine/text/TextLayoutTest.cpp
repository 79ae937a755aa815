/*
 * Checks where LayOut breaks lines, how large and where it sets them, how it shrinks or cuts off a
 * text that has too little room, and how ReadMarkup turns tags into styled characters. The tests
 * change one shared style and pass it to LayOut with a short text. The expected numbers rest on
 * two measures: a Chinese character is as wide as its size, and a line is 1.2 times as high.
 */
#include "TestWorld.h"
#include "engine/base/Utf8.h"
#include "engine/text/Fonts.h"
#include "engine/text/TextLayout.h"

using namespace Engine;

namespace {

class TextLayoutTest : public TestWorld {
protected:
    // Ten Chinese characters wide.
    TextLayoutTest() : style{.font = Fonts::I().Standard(), .size = 20, .box = {200, 0}} {}

    // Its lines, parted by "|".
    std::string Lines(std::string_view text) {
        std::string lines;
        // A lower pen than that of the character before means a new line. Line ends take part in
        // this though they aren't written out, so an empty line between two others shows as "||".
        float y = INFINITY;
        for (const auto& character : LayOut(text, style).characters) {
            if (character.pen.y < y && !lines.empty()) lines += '|';
            y = character.pen.y;
            if (character.style.character != '\n') Utf8::Append(lines, character.style.character);
        }
        return lines;
    }

    TextStyle style;
};

TEST_F(TextLayoutTest, BreaksLinesWhereReadersExpectIt) {
    // A full line holds ten Chinese characters. In the third case 。 may not begin a line and so
    // takes 十 along, and 九 follows them down.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"一二三四五六七八九十一二", "一二三四五六七八九十|一二"},
        {"一二三四五六七八九十。一二", "一二三四五六七八九|十。一二"},  // never first
        {"一二三四五六七八九十。", "一二三四五六七八|九十。"},          // and none is left alone
        {"一二三四五六七八九十一\n二", "一二三四五六七八九|十一|二"},
        {"一二三四五六七八九「十」", "一二三四五六七八九|「十」"},  // never last
        {"ああああああああああーっ", "あああああああああ|あーっ"},
        {"These are many more words", "These are many |more words"},
        {"一二三四五六七八1,000", "一二三四五六七八|1,000"},
        {"一二三四五六七八九10次哦", "一二三四五六七八九|10次哦"},  // with what it counts
        {"一\n\n二", "一||二"},
        {"MMMMMMMMMMMMMMMMMM", "MMMMMMMMMMMM|MMMMMM"},  // longer than a line
    };
    for (const auto& [text, lines] : cases) EXPECT_EQ(Lines(text), lines);
}

TEST_F(TextLayoutTest, CompanyForTheLastCharacterTakesNoFurtherLine) {
    // Two characters fit on a line. 一二三 needs two lines in any case, so 二 can go down to keep 三
    // company. With 。 at the end that would make three characters below and so a third line.
    style.box.x = 40;
    EXPECT_EQ(Lines("一二三。"), "一二|三。");
    EXPECT_EQ(Lines("一二三"), "一|二三");
}

TEST_F(TextLayoutTest, FitsIntoItsOwnSize) {
    const std::string_view text = "A text of 一二三 <size=30>three</size> sizes\nand lines";
    style.box = {0, 0};
    const Vec2 size = LayOut(text, style).size;
    // The measured size is used as the box. If it were even slightly too small, the text would
    // wrap or be cut and the second size would differ.
    style.box = size;
    style.cutsOff = true;
    EXPECT_EQ(LayOut(text, style).size, size);
    style.cutsOff = false;
    // A line end at the very end opens one more line, 1.2 * 20 = 24 high.
    EXPECT_EQ(LayOut(std::string(text) + "\n", style).size.y, size.y + 24);
}

TEST_F(TextLayoutTest, MakesOneLineOfDashes) {
    const auto width = [this](std::string_view text) { return LayOut(text, style).size.x; };
    // Two hyphens and three both become one long dash, while a single one stays short.
    EXPECT_EQ(width("--pt"), width("—pt"));
    EXPECT_EQ(width("---"), width("—"));
    EXPECT_LT(width("-"), width("—"));
}

TEST_F(TextLayoutTest, HangsOnItsAnchor) {
    style.box = {0, 0};
    style.anchor = TextAnchor::LowerRight;
    const TextLayout layout = LayOut("一\n一一", style);
    const auto& all = layout.characters;
    // With a lower right anchor the origin is the lower right corner, so a line of one character
    // begins at -20 and one of two at -40. Index 1 is the line end.
    EXPECT_FLOAT_EQ(all[0].pen.x, -20);
    EXPECT_FLOAT_EQ(all[2].pen.x, -40);
    EXPECT_GT(all[2].pen.y, 0);
    EXPECT_FLOAT_EQ(all[0].pen.y - all[2].pen.y, 24);
    style.anchor = TextAnchor::UpperLeft;
    // From the upper left corner the same text hangs below the origin, lower by its whole height.
    EXPECT_FLOAT_EQ(LayOut("一\n一一", style).characters[0].pen.y, all[0].pen.y - layout.size.y);
}

TEST_F(TextLayoutTest, TakesTheLargestSizeThatFits) {
    style.size = 60;
    style.smallestSize = 10;
    style.box = {100, 50};
    const auto sizeOf = [&](std::string_view text) { return LayOut(text, style).characters[0].style.size; };
    // 41 * 1.2 = 49.2 fits into 50, while 42 * 1.2 = 50.4 does not.
    EXPECT_EQ(sizeOf("一"), 41);            // as high as the box
    // On one line the width would allow only 16. Two lines of three allow 20, as 2 * 24 = 48 still
    // fits the height.
    EXPECT_EQ(sizeOf("一二三四五六"), 20);  // two lines
    // This fits at no permitted size, so the smallest one stays.
    EXPECT_EQ(sizeOf(std::string(500, 'm')), 10);
    EXPECT_LT(sizeOf("marshmallows"), 20);  // in one piece
}

TEST_F(TextLayoutTest, ATextThatIsTooLongGetsSmallerThanAnyLayoutWants) {
    style.smallestSize = 18;
    style.box = {100, 20};
    const auto sizeOf = [&](std::string_view text) { return LayOut(text, style).characters[0].style.size; };
    // The line is 18 * 1.2 = 21.6 high in a box of 20, which is accepted rather than going below
    // the smallest size.
    EXPECT_EQ(sizeOf("一二三四五"), 18);  // a little too high for the box
    // Six characters at 18 are 108 wide and would need a second line. At 16 they are 96 wide and
    // 19.2 high, which fits.
    EXPECT_EQ(sizeOf("一二三四五六"), 16);
    EXPECT_EQ(sizeOf("一二三四五六七八九十"), 14);
    style.box.y = 40;
    // Two lines of five are 43.2 high in a box of 40, again close enough to keep 18.
    EXPECT_EQ(sizeOf("一二三四五六七八九十"), 18);
}

TEST_F(TextLayoutTest, EndsWithDotsWhereThereIsNoMoreRoom) {
    style.cutsOff = true;
    // Room for two lines, which are 48 high.
    style.box = {200, 50};
    EXPECT_EQ(Lines("1\n2"), "1|2");
    EXPECT_EQ(Lines("1\n2\n3"), "1|2…");
    // The dots need a place of their own, so the last 十 that would fit gives way to them.
    EXPECT_EQ(Lines("一二三四五六七八九十一二三四五六七八九十一"), "一二三四五六七八九十|一二三四五六七八九…");
    style.box.y = 5;
    EXPECT_EQ(Lines("1\n2\n3"), "1…");  // one line is there in any case
    style.wraps = false;
    EXPECT_EQ(Lines("一二三四五六七八九十一"), "一二三四五六七八九…");
}

TEST_F(TextLayoutTest, ReadsTags) {
    const StyledCharacter plain{0, 20, std::nullopt, false, false};
    // Writes each character with its size, then c, b and i for a colour, bold and italic. The cast
    // to char limits it to ASCII.
    const auto describe = [&](std::string_view text) {
        std::string result;
        for (const StyledCharacter& c : ReadMarkup(text, plain, true))
            result += fmt::format("{}{}{}{}{} ", char(c.character), c.size, c.color ? "c" : "", c.isBold ? "b" : "",
                                  c.isItalic ? "i" : "");
        return result;
    };
    // A closing tag ends the latest open tag of its own kind, even if another was opened in
    // between: </size> leaves the colour on.
    EXPECT_EQ(describe("a<size=30>b<color=red>c</size>d</color>e"), "a20 b30 c30c d20c e20 ");
    EXPECT_EQ(describe("<SIZE=8><b>a<i>b</b>c"), "a8b b8bi c8i ");
    EXPECT_EQ(describe("<size=8>a<size=9>b</size>c"), "a8 b9 c8 ");
    // Unknown tags, closing tags with nothing to close and a lone < are shown as text.
    EXPECT_EQ(describe("<x></b><"), "<20 x20 >20 <20 /20 b20 >20 <20 ");
    EXPECT_EQ(describe("<size=x>"), "<20 s20 i20 z20 e20 =20 x20 >20 ");
    EXPECT_EQ(ReadMarkup("<color=#FF8800>a", plain, true)[0].color, Rgb(0xff8800));
}

TEST_F(TextLayoutTest, ShowsWhatSomebodyWroteAsItIs) {
    for (const std::string name : {"<size=99>Ann", "Ann</color>", "<3", "a<", "<<b>>", "<>", "安安"}) {
        std::string shown;
        // The name stands inside a real tag, so a name that could open or close tags would change
        // its own size or carry the colour wrongly. Only the ! after it may be without colour.
        for (const auto& character : ReadMarkup("<color=red>" + EscapeTags(name) + "</color>!", {.size = 20}, true)) {
            Utf8::Append(shown, character.character);
            EXPECT_EQ(character.size, 20);
            EXPECT_EQ(character.color.has_value(), character.character != '!') << name;
        }
        EXPECT_EQ(shown, name + "!");
    }
}

}
