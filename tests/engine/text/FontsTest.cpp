/*
 * Checks how a font finds glyphs through its fallbacks, what is reported when a character or a
 * file can't be had, how printed texts share a page, and how deep a distance field says a point
 * lies. Fonts come from the one Fonts instance, and expected failures are taken back with
 * TakeError, one message per call, in the order in which the search met them.
 */
#include "TestWorld.h"
#include "engine/base/Utf8.h"
#include "engine/text/DistanceField.h"
#include "engine/text/Fonts.h"

using namespace Engine;

namespace {

using FontsTest = TestWorld;

TEST_F(FontsTest, TakesWhatItLacksFromFallbacks) {
    Font& font = *Fonts::I().Standard();
    EXPECT_EQ(font.Find('A').font, Ref(font));
    EXPECT_EQ(font.Find(U'中').font, font.fallbacks[0]);
    EXPECT_EQ(font.Find(U'中').advance, Glyph::PIXELS);
    for (const char32_t character : std::u32string(U"❤☺✨⭐☕✌"))
        EXPECT_NE(font.Find(character).index, 0);  // in players' names
    EXPECT_FALSE(font.Find('\n').font);

    Font own;
    own.file = font.file;
    // The new font names a file but no fallbacks, so 中 is found only if the standard font is given
    // the usual ones.
    Fonts::I().SetStandard(own);
    EXPECT_EQ(Fonts::I().Standard()->Find(U'中').font, font.fallbacks[0]);
}

TEST_F(FontsTest, ShowsABoxForWhatNoFontHas) {
    Font& font = *Fonts::I().Standard();
    EXPECT_FALSE(font.Outline(font.Find(U'\U0001FAE0').index).empty());
    font.Find(U'\U0001FAE0');
    EXPECT_EQ(TakeError(), "no font has 🫠 (U+1FAE0)");
}

TEST_F(FontsTest, NamesAFileThatCannotBeRead) {
    Font missing, damaged;
    missing.file = "Nowhere.ttf";
    damaged.name = "Broken";
    damaged.Unpack({1, 2, 3});
    missing.fallbacks = {damaged, Fonts::I().Standard()};
    // The font itself is asked first, then its fallbacks in their order. Both broken ones are
    // passed over with a message each, and the third answers.
    EXPECT_EQ(missing.Find('A').font, Fonts::I().Standard());
    EXPECT_EQ(TakeError(), "there is no font file Nowhere.ttf");
    EXPECT_EQ(TakeError(), "font Broken is damaged");
}

TEST_F(FontsTest, StartsANewPageWhenOneIsFull) {
    Fonts& fonts = Fonts::I();
    const auto print = [&](char32_t first, int count) {
        std::string text;
        for (int i = 0; i < count; ++i) Utf8::Append(text, first + i);
        return fonts.Print(LayOut(text, {.font = fonts.Standard()}));
    };
    const PrintedText small = print(U'一', 5);
    // 1255 different characters still share the first page. The 200 of the next text no longer fit
    // beside them, so that text goes to a new page as a whole.
    const PrintedText large = print(0x5000, 1250);
    EXPECT_EQ(large.page, small.page);
    const PrintedText next = print(0x6000, 200);
    EXPECT_NE(next.page, small.page);
    EXPECT_EQ(next.cells.size(), 200);
    // The first text has to be printed anew, on the page now in use.
    EXPECT_EQ(print(U'一', 5).page, next.page);

    // More than even an empty page holds, so the result has no cells at all rather than some of
    // them.
    EXPECT_TRUE(print(0x5000, 3000).cells.empty());
    EXPECT_EQ(TakeError(), "a text has more different characters than fit on a page");
}

TEST(DistanceFieldTest, MeasuresFromTheEdge) {
    // A square of 20 pixels.
    const std::vector<Edge> square = {{{0, 0}, {0, 20}}, {{0, 20}, {20, 20}}, {{20, 20}, {20, 0}}, {{20, 0}, {0, 0}}};
    // A byte of 0 stands for 8 pixels outside, 255 for 8 pixels inside and 127.5 for the edge
    // itself.
    const auto depth = [&](float growth, int x, int y) {
        const DistanceField field(square, growth);
        return float(field.values.at((y - field.bottom) * field.width + x - field.left)) / 127.5f * 8 - 8;
    };
    // One step of a byte is 8 / 127.5, about 0.063 pixels.
    constexpr float STEP = 0.07f;  // of a value
    // Depth is measured at the middle of a pixel: row 0 has its middle at 0.5, half a pixel
    // inside.
    EXPECT_NEAR(depth(0, 10, 0), 0.5f, STEP);
    EXPECT_NEAR(depth(0, 10, -1), -0.5f, STEP);
    EXPECT_NEAR(depth(0, 3, 10), 3.5f, STEP);
    // The middle is 9.5 pixels deep, which is cut to the largest value, 8.
    EXPECT_NEAR(depth(0, 10, 10), 8, STEP);
    EXPECT_NEAR(depth(0, -4, -5), -std::hypot(3.5f, 4.5f), STEP);
    // The middle of pixel 22 is 2.5 outside the edge at 20, and a growth of 1 moves the edge
    // towards it.
    EXPECT_NEAR(depth(1, 22, 10), -1.5f, STEP);
}

}
