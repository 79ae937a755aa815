/*
 * Checks a cover that follows whether a button can be used, and a handler that tells a drag from a
 * tap. Both get their links through reflection, as a template would set them, and the handler's
 * events are bound by name to a component that adds up what it hears.
 */
#include "engine/ui/Graphic.h"
#include "engine/ui/UiWorld.h"
#include "engine/ui/control/Selectable.h"
#include "unneeded/ui/input/ButtonInteractable.h"
#include "unneeded/ui/input/DragEventHandler.h"

using namespace Orbwell;

namespace {

// What templates bind events to.
class Ear : public Behaviour {
public:
    void OnMoved(Vec2 by) { moved += by; }
    void OnTapped() { ++taps; }
    Vec2 moved{0};
    int taps = 0;
    REFLECT(Ear, Behaviour)
    METHODS(OnMoved, OnTapped)
};

using TouchTest = UiWorld;

TEST_F(TouchTest, AButtonIsCoveredWhileItCantBeUsed) {
    auto& cover = Instantiate<ButtonInteractableCover>(top);
    Ref<Button> button;
    Ref<Image> image;
    for (const Field& field : FieldsOf(cover).all) {
        // Sets the field and the test's own variable to the same button, so that the test can
        // switch it later.
        if (field.name == "button") field.As<Ref<Button>>() = button = top.AddChild("b").AddComponent<Button>();
        if (field.name == "coverImage") field.As<Ref<Image>>() = image = top.AddChild("c").AddComponent<Image>();
    }
    Frames(1);
    EXPECT_FALSE(image->IsEnabled());
    button->isInteractable = false;
    // The cover follows the button with the next frame.
    Frames(1);
    EXPECT_TRUE(image->IsEnabled());
    cover.SetInteractable(true);
    // A direct call works at once, without waiting for a frame.
    EXPECT_FALSE(image->IsEnabled());
}

TEST_F(TouchTest, APressIsADragOrATap) {
    auto& handler = Add<DragEventHandler>(top, {{0, 0}, {600, 600}});
    handler.Object().AddComponent<Image>();
    auto& ear = handler.Object().AddComponent<Ear>();
    for (const Field& field : FieldsOf(handler).all) {
        // Binds by the method's name, so the names here must match those that Ear lists in
        // METHODS.
        const auto bind = [&](const char* method) { field.As<std::vector<Binding>>() = {{ear.Object(), method, {}}}; };
        if (field.name.find("onDragEvent") != field.name.npos) bind("OnMoved");
        if (field.name.find("noDragEvent") != field.name.npos) bind("OnTapped");
    }
    Tap({50, 50});
    EXPECT_EQ(ear.taps, 1);
    const auto drag = [&](float way) {
        Press({50, 50});
        // Goes in two steps, so that the handler sees a movement under way and not just its end.
        Move({50 + way / 2, 50});
        Move({50 + way, 50});
        Release();
    };
    drag(300);
    // Letting go after a drag must not count as a tap, so the number stays at 1.
    EXPECT_EQ(ear.taps, 1);
    // Asks for a good part of the 300 only, not for the exact way.
    EXPECT_GT(ear.moved.x, 100);
}

}
