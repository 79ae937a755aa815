/*
 * Plays with buttons, toggles, sliders, scroll views and input fields as a finger and a keyboard
 * would, and checks their values and what they tell their listeners. Press, Move, Release and Tap
 * go through the event system, so hit testing, drag thresholds and groups take part, and Frames
 * lets fades, throws and springs run. Many fixtures collect what listeners hear in a member, where
 * the number and order of messages count as much as the final value.
 */
#include "engine/draw/Camera.h"
#include "engine/template/TemplateReader.h"
#include "engine/template/Templates.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/UiWorld.h"
#include "engine/ui/control/Controls.h"
#include "engine/ui/control/Writing.h"

using namespace Engine;

namespace {

using ButtonTest = UiWorld;

TEST_F(ButtonTest, TellsAClickOnlyWhileItCanBeUsed) {
    auto& button = Add<Button>(top, {{0, 0}, {100, 100}});
    button.Object().AddComponent<Image>();
    auto& raw = button.Object().AddComponent<PointerEvents>();
    int clicks = 0;
    int touches = 0;
    button.onClick.Add([&] { ++clicks; });
    raw.onClick.Add([&](Pointer&) { ++touches; });
    auto& group = top.AddComponent<CanvasGroup>();

    // Of the five attempts only these two count, a tap and a call of Click. Later the button's own
    // switch stops one tap, and the group's switch stops a tap and a call.
    Tap({50, 50});
    button.Click();
    EXPECT_EQ(clicks, 2);
    button.isInteractable = false;
    Tap({50, 50});
    button.isInteractable = true;
    group.isInteractable = false;
    Tap({50, 50});
    button.Click();
    EXPECT_EQ(clicks, 2);
    // Three taps reached the object. Click calls the button directly and is no touch.
    EXPECT_EQ(touches, 3);  // who wants to know hears of every click
}

TEST_F(ButtonTest, ShowsItsState) {
    auto& button = Add<Button>(top, {{0, 0}, {100, 100}});
    auto& image = button.Object().AddComponent<Image>();
    Press({50, 50});
    EXPECT_TRUE(button.IsPressed());
    // The tint fades to its new colour, so some frames have to pass before it can be compared.
    Frames(10);
    EXPECT_EQ(image.tint, button.pressedColor);
    // The finger is still down but has left the button, which is enough to let it go.
    Move({50, 200});
    Frames(10);
    EXPECT_FALSE(button.IsPressed());
    EXPECT_EQ(image.tint, WHITE);
    button.isInteractable = false;
    Frames(3);
    // Partway through the fade, alpha has not arrived yet.
    EXPECT_NEAR(image.tint.a, 0.75f, 0.01f);
    Frames(10);
    EXPECT_EQ(image.tint, button.disabledColor);
    // States change the tint alone, so a colour that was set on the image is kept.
    EXPECT_EQ(image.color, WHITE);
}

// METHODS makes Press and Drag callable by name, as a template needs it. Drag notes how far the
// finger moved since the last event.
class Palm : public Behaviour {
public:
    std::string felt;
    void Press() { felt += "press "; }
    void Drag(const Pointer& pointer) { felt += std::to_string(int(pointer.delta.y)) + " "; }
    REFLECT(Palm, Behaviour)
    METHODS(Press, Drag)
};

TEST_F(ButtonTest, TemplatesCanBindPressesAndDrags) {
    GameObject& area = Add<Image>(top, {{0, 0}, {100, 100}}).Object();
    // An empty target means the object that the events are on. The move from y = 20 to 90 arrives
    // as a delta of 70.
    ReadTemplate(R"({"Palm": {}, "PointerEvents": {"onDown": [{"target": "", "method": "Press"}]},
                     "DragEvents": {"onDrag": [{"target": "", "method": "Drag"}]}})",
                 area);
    Press({50, 20});
    Move({50, 90});
    EXPECT_EQ(area.GetComponent<Palm>()->felt, "press 70 ");
}

class ToggleTest : public UiWorld {
protected:
    ToggleTest() {
        for (Ref<Toggle>& toggle : toggles) {
            toggle = top.AddChild("toggle").AddComponent<Toggle>();
            // The group is set while the toggle is disabled, so that enabling it again finds the
            // group in place.
            toggle->SetEnabled(false);
            toggle->group = group;
            toggle->SetEnabled(true);
            toggle->onValueChanged.Add(
                [this, &toggle](bool on) { heard += std::to_string(&toggle - &toggles[0]) + (on ? "+" : "-"); });
        }
    }

    std::string heard;
    ToggleGroup& group = top.AddComponent<ToggleGroup>();
    std::array<Ref<Toggle>, 3> toggles;
};

TEST_F(ToggleTest, OneOfAGroupIsOn) {
    toggles[2]->SetIsOn(true);
    // Setting what is already set tells nothing.
    toggles[2]->SetIsOn(true);
    toggles[0]->SetIsOn(true);
    // The toggle that was on goes off before the new one is told.
    EXPECT_EQ(heard, "2+2-0+");
    // Refused without a message, so what was heard stays the same until the group allows none.
    toggles[0]->SetIsOn(false);  // the group wants one
    EXPECT_EQ(group.Active(), toggles[0]);
    group.allowsNone = true;
    toggles[0]->SetIsOn(false);
    EXPECT_EQ(group.Active(), nullptr);
    EXPECT_EQ(heard, "2+2-0+0-");
}

class SliderTest : public UiWorld {
protected:
    SliderTest() {
        slider.Object().AddComponent<Image>();
        slider.handle = RectOf(AddRect(slider.Object(), "handle", {{0, 0}, {20, 0}}));
        slider.handle->pivot = Vec2(0.5f);
        slider.onValueChanged.Add([this](float value) {
            ++changes;
            // Setting the value from within its own message must work, and the inner value has to
            // win.
            if (value == 1) slider.SetValue(0.9f);  // from inside, too
        });
    }

    Slider& slider = Add<Slider>(top, {{100, 0}, {300, 40}});
    int changes = 0;
};

TEST_F(SliderTest, FollowsTheFinger) {
    EventSystem::I().dragThreshold = 50;
    Press({200, 20});
    // The slider reaches from x = 100 to 300, and a press moves it at once: (200 - 100) / 200.
    EXPECT_FLOAT_EQ(slider.Value(), 0.5f);
    Move({198, 20});
    // It follows a move of 2 pixels although the threshold for a drag is 50.
    EXPECT_FLOAT_EQ(slider.Value(), 0.49f);
    Move({150, 200});
    // Only x counts. The value stays 0.25 whatever the height of the finger, so this move is no
    // fourth change.
    Move({150, 100});
    EXPECT_FLOAT_EQ(slider.Value(), 0.25f);
    EXPECT_EQ(changes, 3);
    Move({900, 20});
    // Past its end the value is held at 1, and the listener then sets it to 0.9.
    EXPECT_FLOAT_EQ(slider.Value(), 0.9f);
    Release();

    slider.direction = Slider::Direction::RightToLeft;
    slider.minValue = 10;
    slider.maxValue = 20;
    slider.isWhole = true;
    // From the right this is (300 - 130) / 200 = 0.85, so 10 + 8.5 = 18.5.
    Press({130, 20});
    EXPECT_EQ(slider.Value(), 19);  // 18.5 is rounded
    // 19 lies a tenth of the range away from the maximum, which is on the left now.
    EXPECT_FLOAT_EQ(slider.handle->anchorMin.x, 0.1f);
}

class ScrollViewTest : public UiWorld {
protected:
    ScrollViewTest() {
        view.Object().AddComponent<TouchArea>();
        RectTransform& content = RectOf(view.Object().AddChild("content"));
        // The content hangs from the upper edge and is 1000 high in a view of 200, so its offset
        // runs from 0 at the top to 800 at the end.
        content.anchorMin = {0, 1};
        content.anchorMax = {1, 1};
        content.pivot = {0.5f, 1};
        content.sizeDelta = {0, 1000};
        view.content = content;
        view.isHorizontal = false;
        view.onValueChanged.Add([this](Vec2 position) { told = position; });
    }

    float Offset() const { return view.content->AnchoredPosition().y; }

    ScrollView& view = Add<ScrollView>(top, {{0, 0}, {200, 200}});
    // Outside the range of 0 to 1, so a message that never came would be noticed.
    Vec2 told{-1};
};

TEST_F(ScrollViewTest, MovesWithTheFingerAndOn) {
    // Normalized positions count from below: 1 is the top and 0 the end.
    EXPECT_EQ(view.NormalizedPosition().y, 1);
    Press({100, 20});
    Move({100, 30});
    Move({100, 70});
    EXPECT_NEAR(Offset(), 45, 0.1f);  // the first 5 pixels only make it a drag
    EXPECT_NEAR(told.y, 1 - 45 / 800.f, 0.001f);
    Move({100, 110});
    Release();
    // The last moves were 40 pixels in a frame each, and the list keeps that speed when it's let
    // go.
    EXPECT_GT(view.velocity.y, 1000);
    const float released = Offset();
    Frames(60);
    EXPECT_GT(Offset(), released + 300);
    EXPECT_LT(view.velocity.y, 400);

    const float caught = Offset();
    // A finger put down on a running list holds it still.
    Press({100, 50});
    Frames(3);
    EXPECT_EQ(Offset(), caught);
    Release();
}

// The finger is there for 70 ms, of which the game sees two frames or four.
TEST_F(ScrollViewTest, AFlickThrowsItAsFarWithHalfTheFrames) {
    // Long enough that neither throw reaches the end, which would make them look alike.
    view.content->sizeDelta.y = 5000;
    EventSystem::I().dragThreshold = 50;
    const auto flick = [&](float rate) {
        const float from = Offset();
        const auto frame = [&] {
            world.Frame(1 / rate);
            Input::I().BeginFrame();
        };
        Input::I().Press({100, 20});
        frame();
        // The finger moves at 2000 pixels a second of real time, so both rates see the same
        // movement, only sampled more or less often.
        for (float time = 1 / rate; time < 0.07f; time += 1 / rate) {
            Input::I().Move({100, 20 + 2000 * time});
            frame();
        }
        Input::I().Release();
        // Two seconds for the list to run out. The second flick begins where the first one ended,
        // hence the difference from its own start.
        for (int i = 0; i < 2 * int(rate); ++i) frame();
        return Offset() - from;
    };
    const float usual = flick(60);
    EXPECT_GT(usual, 400);
    EXPECT_NEAR(flick(30), usual, usual / 3);
}

TEST_F(ScrollViewTest, AFingerThatRestsBeforeItLetsGoThrowsNothing) {
    Press({100, 20});
    for (int y = 30; y < 150; y += 20) Move({100, y});
    // Moves without a distance, so that the speed measured before fades away while the finger is
    // still down.
    for (int i = 0; i < 20; ++i) Move({100, 130});
    Release();
    const float released = Offset();
    Frames(60);
    EXPECT_NEAR(Offset(), released, 2);
}

TEST_F(ScrollViewTest, SpringsBackFromItsEnds) {
    Press({100, 180});
    // Pulls the content down though it's at its top already. 110 pixels of the finger become an
    // offset between -30 and -60.
    Move({100, 170});
    Move({100, 70});
    EXPECT_LT(Offset(), -30);
    EXPECT_GT(Offset(), -60);  // it follows less than the finger moves
    EXPECT_GT(view.NormalizedPosition().y, 1);
    Release();
    Frames(60);
    EXPECT_NEAR(Offset(), 0, 0.1f);

    view.velocity.y = 3000;
    float furthest = 0;
    for (int i = 0; i < 120; ++i) Frames(1), furthest = std::max(furthest, Offset());
    // Thrown against its end, the content runs past 800 and then comes back to it.
    EXPECT_GT(furthest, 810);
    EXPECT_NEAR(Offset(), 800, 0.1f);

    // Clamped content stops at the end without running past it.
    view.movement = ScrollView::Movement::Clamped;
    view.velocity.y = 3000;
    Frames(1);
    EXPECT_EQ(Offset(), 800);
}

TEST_F(ScrollViewTest, RestsWhereLittleContentHangs) {
    // The content is smaller than the view and has no way to go, so even a request for the lower
    // end leaves it at the top.
    view.content->sizeDelta.y = 50;
    view.SetNormalizedPosition({0, 0});
    Frames(60);
    EXPECT_NEAR(Offset(), 0, 0.1f);
}

TEST_F(ScrollViewTest, ATapStopsAThrownListAndPressesNothing) {
    auto& row = view.content->Object().AddChild("row").AddComponent<Button>();
    row.Object().AddComponent<TouchArea>();
    RectOf(row.Object()).sizeDelta = {200, 1000};
    int clicks = 0;
    row.onClick.Add([&] { ++clicks; });
    view.velocity.y = 500;
    // This tap only stops the list. Its click is withheld, as the row under the finger is there by
    // chance.
    Tap({100, 100});
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(view.velocity.y, 0);
    Tap({100, 100});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, MovesItsBarAndWithIt) {
    auto& bar = Add<Scrollbar>(top, {{200, 0}, {210, 200}});
    bar.Object().AddComponent<Image>();
    bar.handle = RectOf(bar.Object().AddChild("handle"));
    bar.handle->sizeDelta = Vec2(0);
    // The bar is set while the view is disabled, and enabling the view connects the two.
    view.SetEnabled(false);
    view.verticalBar = bar;
    view.SetEnabled(true);
    Frames(1);
    // 200 of 1000 are seen, a fifth, so the handle is 40 pixels high and reaches from 160 to 200.
    EXPECT_FLOAT_EQ(bar.Size(), 0.2f);
    EXPECT_EQ(bar.Value(), 1);
    Press({205, 180});  // in the middle of the handle
    // The handle has 200 - 40 = 160 pixels to go. Moved by 80 it is halfway, which is 400 of the
    // 800.
    Move({205, 100});
    EXPECT_NEAR(Offset(), 400, 0.1f);
    EXPECT_NEAR(bar.Value(), 0.5f, 0.001f);
}

class InputFieldTest : public UiWorld {
protected:
    InputFieldTest() {
        RectOf(field.Object()).SetOffsets({0, 0}, {400, 60});
        field.onValueChanged.Add([this](std::string text) { changes.push_back(text); });
        field.onEndEdit.Add([this](std::string text) { ends.push_back(text); });
    }
    // The lists that the listeners write to are members of this class and are gone before UiWorld
    // takes its objects down.
    ~InputFieldTest() override { field.onEndEdit.RemoveAll(); }  // the end of the world ends the edit

    void Type(const std::string& text) {
        Touch([&](Input& input) { input.Type(text); });
    }
    void Key(const std::string& key) {
        // Replaces the keys of the frame, so each call is a single key press.
        Touch([&](Input& input) { input.keys = {key}; });
    }

    InputField& field = Instantiate<InputField>(top);
    std::vector<std::string> changes, ends;
};

TEST_F(InputFieldTest, IsWrittenInWhileItHasTheFocus) {
    const Vec2 place = Vec2(320, 568);
    // Without the focus, letters go nowhere and aren't kept for later.
    Type("lost");
    EXPECT_EQ(field.Text(), "");
    Tap(place);
    EXPECT_TRUE(field.IsFocused());
    Type("名字");
    // The cursor now stands between the two characters. The a goes in there, Backspace takes it
    // out again and Delete removes 字 behind the cursor.
    Key("Left");
    Type("a");
    Key("Backspace");
    Key("Delete");
    EXPECT_EQ(field.Text(), "名");
    EXPECT_EQ(changes, (std::vector<std::string>{"名字", "名a字", "名字", "名"}));
    EXPECT_EQ(field.label->text, "名");
    EXPECT_FALSE(field.placeholder->IsEnabled());

    Tap({335, 598});  // before the first character
    Type("a");
    EXPECT_EQ(field.Text(), "a名");
    Key("Backspace");
    Tap({5, 5});
    EXPECT_FALSE(field.IsFocused());
    // The end is told once, when a tap elsewhere takes the focus, and not for each change.
    EXPECT_EQ(ends, std::vector<std::string>{"名"});

    field.Activate();
    Type("x");
    // On a single line Escape brings back the text from before the edit. With several lines it
    // only ends the edit and keeps what was written.
    Key("Escape");
    EXPECT_EQ(field.Text(), "名");
    EXPECT_FALSE(Input::I().IsBackKeyDown());  // else the window would close, too
    field.isMultiLine = true;
    field.Activate();
    Type("x");
    Key("Escape");
    EXPECT_EQ(field.Text(), "名x");
    field.isMultiLine = false;
    field.Activate();
    Key("Return");
    // The tap elsewhere, the two Escapes and the Return each ended one edit.
    EXPECT_EQ(ends.size(), 4);
}

TEST_F(InputFieldTest, TellsWhereInputMethodsShowTheirWords) {
    canvas.camera = scene.AddChild("Camera").AddComponent<Camera>();
    Frames(1);
    // An empty rectangle means that nothing is being written, both before the edit and after it.
    EXPECT_EQ(Writing::I().Place(), Rect());
    field.Activate();
    const Rect place = Writing::I().Place();
    // The field's own rectangle on the screen, 400 by 60 from its lower left corner.
    EXPECT_LT(glm::distance(place.min, Vec2(320, 568)), 1);
    EXPECT_LT(glm::distance(place.max, Vec2(720, 628)), 1);
    field.Deactivate();
    EXPECT_EQ(Writing::I().Place(), Rect());
}

TEST_F(InputFieldTest, TakesOnlyWhatItMay) {
    // Characters are judged one by one: refused ones are left out and the others stay. A minus
    // counts only at the front, and only the first point of a decimal number is taken, so -1.2.5
    // becomes -1.25. A limit of 0 is no limit.
    const struct {
        InputField::Content content;
        int limit;
        const char* typed;
        const char* text;
    } CASES[] = {
        {InputField::Content::Standard, 3, "a𠮷b", "a𠮷"},  // rare ones count twice
        {InputField::Content::Whole, 0, "-1-2.5x", "-125"},
        {InputField::Content::Decimal, 0, "-1.2.5", "-1.25"},
        {InputField::Content::Alphanumeric, 0, "a b_2字", "ab2"},
        {InputField::Content::Email, 0, "a b@c.de", "ab@c.de"},
        {InputField::Content::Standard, 0, "a\nb\t", "ab"},
        {InputField::Content::Password, 0, "a b_2字！", "a b_2"},
    };
    for (const auto& [content, limit, typed, text] : CASES) {
        field.content = content;
        field.characterLimit = limit;
        field.SetText("");
        field.Activate();
        Type(typed);
        EXPECT_EQ(field.Text(), text);
    }
    // A filter returns the character to take, or 0 for none. At place 0 a becomes b, at place 1 b
    // becomes c, and at place 2 the c is refused.
    field.filter = [](const std::string&, int place, char32_t added) { return place > 1 ? 0 : added + 1; };
    field.SetText("");
    Type("abc");
    EXPECT_EQ(field.Text(), "bc");
}

TEST_F(InputFieldTest, TakesLettersAndKeysOfOneFrameInTheirOrder) {
    field.Activate();
    // Letters and keys come in one frame here. If all letters were taken before the keys,
    // Backspace would remove the c and leave "ab".
    Touch([](Input& input) {
        input.Type("ab");
        input.keys.push_back("Backspace");
        input.Type("c");
    });
    EXPECT_EQ(field.Text(), "ac");
}

TEST_F(InputFieldTest, ALongTextMovesUpUntilTheLineThatIsWrittenIsSeen) {
    field.isMultiLine = true;
    field.label->alignment = TextAnchor::UpperLeft;
    field.Activate();
    const auto isSeen = [&] {
        // The caret is compared with the field's own rectangle, from its lower to its upper edge,
        // with a little room for rounding.
        const auto caret = RectOf(*field.label->Object().Find("Caret")).WorldCorners();
        const auto room = field.Rectangle().WorldCorners();
        return caret[0].y > room[0].y - 0.01f && caret[1].y < room[1].y + 0.01f;
    };
    for (int line = 0; line < 9; ++line) {
        Type("line");
        Key("Return");
        EXPECT_TRUE(isSeen()) << line;
    }
    // Nine lines are far higher than the field's 60, so the label has to move up inside it.
    EXPECT_GT(field.label->Rectangle().AnchoredPosition().y, 100);
    // Home goes to the beginning of the whole text and not just of the line, so the label returns
    // to where it began.
    Key("Home");
    EXPECT_TRUE(isSeen());
    EXPECT_NEAR(field.label->Rectangle().AnchoredPosition().y, 0, 0.01f);
}

TEST_F(InputFieldTest, ShowsThePartOfALongLineThatIsWritten) {
    field.Activate();
    Type(std::string(100, 'm') + "end");
    // The label holds just the part that fits around the cursor, here the end of the line, and
    // after Home its beginning.
    EXPECT_TRUE(field.label->text.ends_with("end"));
    EXPECT_LE(field.label->PreferredWidth(), field.label->Rectangle().Size().x);
    Key("Home");
    EXPECT_TRUE(field.label->text.starts_with("mmm"));
    EXPECT_LE(field.label->PreferredWidth(), field.label->Rectangle().Size().x);
    field.content = InputField::Content::Password;
    field.SetText("abc");
    // The label shows a star for each character in place of the password.
    EXPECT_EQ(field.label->text, "***");
}

}
