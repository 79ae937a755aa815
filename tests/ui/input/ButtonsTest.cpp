/*
 * Touches buttons and checks how they swell, when they accept a click and how a switch goes
 * through its states. The first two tests send touches through UiWorld, with Rest or Frames
 * letting time pass between them; the switch is clicked by direct calls.
 */
#include "engine/ui/Label.h"
#include "engine/ui/UiWorld.h"
#include "ui/input/ButtonExtension.h"
#include "ui/input/ButtonReaction.h"
#include "ui/input/UI_SwitchButton.h"

using namespace Orbwell;

namespace {

class ButtonsTest : public UiWorld {
protected:
    // In which the finger does nothing new.
    void Rest(int frames) {
        while (frames-- > 0) Touch([](Input&) {});
    }
};

TEST_F(ButtonsTest, SwellUnderTheFingerAndBounceBack) {
    auto& button = Add<Button>(top, {{0, 0}, {100, 100}});
    button.Object().AddComponent<Image>();
    button.Object().AddComponent<ButtonReaction>();
    const RectTransform& rect = RectOf(button.Object());
    Press({50, 50});
    Rest(20);
    EXPECT_NEAR(rect.Size().x, 105, 0.01f);
    Release();
    float smallest = 100;
    float largest = 0;
    for (int i = 0; i < 20; ++i) {
        Rest(1);
        smallest = std::min(smallest, rect.Size().x);
        // Counted only once the button has shrunk below 94. Otherwise the 105 it still has at the
        // release would pass for the bounce to 103.5.
        if (smallest < 94) largest = std::max(largest, rect.Size().x);
    }
    EXPECT_NEAR(smallest, 93.5f, 0.2f);
    EXPECT_NEAR(largest, 103.5f, 0.2f);
    EXPECT_NEAR(rect.Size().x, 100, 0.01f);

    button.isInteractable = false;
    Press({50, 50});
    Rest(20);
    EXPECT_NEAR(rect.Size().x, 100, 0.01f);
}

TEST_F(ButtonsTest, TakeOneClickInHalfASecond) {
    auto& button = Add<ButtonExtension>(top, {{0, 0}, {100, 100}});
    button.Object().AddComponent<Image>();
    int clicks = 0;
    // Set twice to show that the second action replaces the first: one tap must count 1, not 2.
    for (int i = 0; i < 2; ++i) button.SetClickAction([&] { ++clicks; });
    Tap({50, 50});
    Tap({50, 50});
    EXPECT_EQ(clicks, 1);
    // Time without interaction does not count towards the pause: the tap right after these 60
    // frames is still refused, and 30 more are needed.
    button.SetInteractable(false);
    Frames(60);  // the pause stands still
    Tap({50, 50});
    button.SetInteractable(true);
    Tap({50, 50});
    EXPECT_EQ(clicks, 1);
    Frames(30);
    Tap({50, 50});
    EXPECT_EQ(clicks, 2);
}

TEST_F(ButtonsTest, SwitchFromStateToState) {
    auto& button = Instantiate<UI_SwitchButton>(top);
    // The states are reached by the reflected field's name. If no field is called that, nothing is
    // set and the checks below fail.
    for (const Field& field : FieldsOf(button).all)
        if (field.name == "stateList")
            field.As<std::vector<UI_SwitchButton::ButtonState>>() = {
                {.stateText = "up"}, {.stateText = "down"}, {.stateText = "by name"}};
    std::vector<int> told;
    for (int i = 0; i < 2; ++i) button.SetOnButtonClickEvent([&](int state) { told.push_back(state); });
    button.Init(0);
    for (int i = 0; i < 3; ++i) button.OnButtonClick();
    // Init(0) is not reported, and the third click wraps from state 2 to 0. Two handlers that were
    // both kept would make six entries.
    EXPECT_EQ(told, (std::vector{1, 2, 0}));
    EXPECT_EQ(button.Object().FindComponent<Label>()->text, "up");
}

}
