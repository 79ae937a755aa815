/*
 * Checks the numbers that pop up in the game: their digits, their place, their font and how they
 * are reused. The helpers look at the digit objects below a number, without the template that
 * those are made from. The animations are over after 70 frames, which the tests wait for where the
 * end matters.
 */
#include "TestWorld.h"
#include "engine/text/Fonts.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "unneeded/ui/number/UIActiveNumber.h"
#include "unneeded/ui/number/UIComboAnimation.h"
#include "unneeded/ui/number/UINumber.h"
#include "unneeded/ui/number/UINumberAnimation.h"

using namespace Orbwell;

namespace {

class NumberTest : public TestWorld {
protected:
    NumberTest() { scene.AddComponent<Canvas>(); }

    // The first one below it is the template.
    static std::vector<Ref<UINumber>> Digits(UIDelayNumberAnimation& number) {
        std::vector<Ref<UINumber>> digits;
        for (const auto& child : number.Object().Children())
            if (const auto digit = child->GetComponent<UINumber>()) digits.push_back(digit);
        // Needs at least the template among the children, as erasing from an empty vector is
        // undefined.
        digits.erase(digits.begin());
        return digits;
    }

    static std::string Shown(UIDelayNumberAnimation& number) {
        std::string text;
        for (const auto& digit : Digits(number)) text += digit->Object().FindComponent<Label>()->text;
        return text;
    }
};

TEST_F(NumberTest, ShowsAsManyDigitsAsThereAre) {
    auto& number = Instantiate<UIDelayNumberAnimation>(scene);
    int ends = 0;
    // The one call with a callback. Three more numbers follow before a frame passes, and it still
    // has to run once.
    number.ShowNumber(42, [&] { ++ends; });
    EXPECT_EQ(Shown(number), "42");
    EXPECT_TRUE(number.IsPlaying());
    // The lengths go from 2 to 1 to 5, so a digit left over from an earlier number or one too few
    // would show in the text.
    number.ShowNumber(-7);
    EXPECT_EQ(Shown(number), "-7");
    number.ShowNumber(5);
    EXPECT_EQ(Shown(number), "5");
    number.ShowNumber(12345);
    EXPECT_EQ(Shown(number), "12345");
    Frames(70);
    EXPECT_FALSE(number.IsPlaying());
    EXPECT_EQ(ends, 1);
}

TEST_F(NumberTest, StaysInTheField) {
    auto& number = Instantiate<UIDelayNumberAnimation>(scene);
    const float y = number.Rectangle().position.y;
    for (const float side : {-1.f, 1.f}) {
        // Puts the number right on the edge of a field that reaches from -320 to 320.
        number.Rectangle().position.x = side * 320;
        number.ShowNumber(88);
        const float digit = Digits(number)[0]->GetWidth();
        // It is moved inwards by the width of both digits: with digits 30 wide, to 260 or -260.
        EXPECT_NEAR(number.Rectangle().position.x, side * (320 - 2 * digit), 0.1f);
    }
    // Compared after both calls, which together leave it 100 higher.
    EXPECT_EQ(number.Rectangle().position.y, y + 100);
}

TEST_F(NumberTest, AHigherComboHasALargerFont) {
    for (const char* name : {"Low", "Middle", "High"}) {
        // The template below refers to the fonts by name, so they have to be kept before it is
        // instantiated.
        Font& font = Assets::I().Keep(std::make_unique<Font>());
        font.name = name;
        font.file = Fonts::I().Standard()->file;
    }
    world.templates.Describe("Combo", R"({
        "UIComboAnimation": {"comboNumberTemplate": "Digit", "pool": "Pool",
                             "lowFont": "Low", "middleFont": "Middle", "highFont": "High"},
        "children": [{"name": "Digit", "Label": {}, "UINumber": {"numberText": "Digit"}},
                     {"name": "Pool", "RectTransform": {}}]})");
    auto& combo = *Instantiate("Combo", scene).GetComponent<UIComboAnimation>();
    // The counts on both sides of each change of font, at 10 and at 20.
    const std::pair<int, const char*> CASES[] = {{9, "Low"}, {10, "Middle"}, {19, "Middle"}, {20, "High"}};
    for (const auto& [count, font] : CASES) {
        combo.ShowNumber(count);
        EXPECT_EQ(Digits(combo)[0]->Object().GetComponent<Label>()->font->name, font) << count;
    }
}

TEST_F(NumberTest, MakesAnotherWhenAllAreBusy) {
    auto& numbers = Instantiate<UIActiveNumber>(scene);
    // Includes inactive ones, as a number that is over may be hidden but is still there to be used
    // again.
    const auto count = [&] { return numbers.Object().FindComponents<UINumberAnimation>(Inactive::Include).size(); };
    const std::size_t before = count();
    numbers.ShowNumber({.Number = 1});
    // The first number takes an animation that was there already.
    EXPECT_EQ(count(), before);
    numbers.ShowNumber({.Number = 2});
    // No frame has passed, so the first is still busy and a second one has to be made.
    EXPECT_EQ(count(), before + 1);
    Frames(70);
    EXPECT_FALSE(numbers.IsActive());
    numbers.ShowNumber({.Number = 3});
    // Both are free again, so the third number adds none.
    EXPECT_EQ(count(), before + 1);
}

}
