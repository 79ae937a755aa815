/*
 * Plays touches into a small UI tree and checks who is told what, and in which order. Listener
 * components write their notices into one shared string, which the tests compare with the expected
 * text. Reading that log also empties it, so an expectation covers just what has happened since
 * the one before. The fixture lays a row over the lowest quarter of a list, so a touch at {10, 10}
 * lies in both and the search from child to parent can be seen. The frames between touches matter,
 * since some of the rules go by time.
 */
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics2D.h"
#include "engine/physics/Physics3D.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ReadFirst.h"
#include "engine/ui/UiWorld.h"
#include "engine/ui/control/Selectable.h"

using namespace Engine;

namespace {

// Shared by all listeners, so that the order of notices between different objects shows. Each
// notice ends with a space, which is why the expected texts do too.
std::string heard;

// What each is told, as "name:notice".
class PointerListener : public Behaviour {
protected:
    void Hear(const std::string& notice) const { heard += Object().name + ":" + notice + " "; }
    REFLECT(PointerListener, Behaviour)
};

class PressListener : public PointerListener, public IPointerDown, public IPointerUp, public IPointerClick {
    void OnPointerDown(Pointer&) override { Hear("down"); }
    void OnPointerUp(Pointer&) override { Hear("up"); }
    void OnPointerClick(Pointer&) override { Hear("click"); }
    REFLECT(PressListener, PointerListener)
};

class DragListener : public PointerListener, public IPointerDrag {
    void OnBeginDrag(Pointer&) override { Hear("begin"); }
    // The format drops needless zeros: a delta of 2 reads as "2", not "2.000000".
    void OnDrag(Pointer& pointer) override { Hear(fmt::format("drag({:g},{:g})", pointer.delta.x, pointer.delta.y)); }
    void OnEndDrag(Pointer&) override { Hear("end"); }
    REFLECT(DragListener, PointerListener)
};

class PointerVisitor : public PointerListener, public IPointerEnter, public IPointerExit {
    void OnPointerEnter(Pointer&) override { Hear("enter"); }
    void OnPointerExit(Pointer&) override { Hear("exit"); }
    REFLECT(PointerVisitor, PointerListener)
};

class EventSystemTest : public UiWorld {
protected:
    // The log is global and outlives a test, so what a failed one left in it must go.
    EventSystemTest() { heard.clear(); }

    GameObject& AddArea(GameObject& parent, const std::string& name, const Rect& place) {
        GameObject& object = AddRect(parent, name, place);
        object.AddComponent<TouchArea>();
        return object;
    }

    static std::string Heard() { return std::exchange(heard, {}); }

    // The row is made inside the list, so the list has to be declared first: members are
    // initialised in this order.
    GameObject& list = AddArea(top, "list", {{0, 0}, {200, 200}});
    GameObject& row = AddArea(list, "row", {{0, 0}, {200, 50}});
};

TEST_F(EventSystemTest, TellsTheNearestWhoWantsToKnow) {
    list.AddComponent<PressListener>();
    row.AddComponent<PointerVisitor>();
    Tap({10, 10});
    // The row listens for enter and exit only, so the press climbs to its parent while the visit
    // stays with the row.
    EXPECT_EQ(Heard(), "row:enter list:down list:up list:click row:exit ");
    row.AddComponent<PressListener>();
    row.AddComponent<PressListener>();
    Frames(20);
    Tap({10, 10});
    // Both listeners on the row are told, one after the other, and the list below no longer hears
    // anything.
    EXPECT_EQ(Heard(), "row:enter row:down row:down row:up row:up row:click row:click row:exit ");
    // Switches off the first of the two, so each notice comes once from here on.
    row.GetComponent<PressListener>()->SetEnabled(false);
    Press({10, 10});
    Move({10, 100});  // off the row, but not off the list
    Release();
    // The up goes to whoever took the press, wherever the finger is by then. There is no click, as
    // the finger had left the row, and the list doesn't inherit one.
    EXPECT_EQ(Heard(), "row:enter row:down row:exit row:up ");
}

TEST_F(EventSystemTest, ADragTakesThePressAwayFromWhatIsBelow) {
    row.AddComponent<PressListener>();
    list.AddComponent<DragListener>();
    Press({10, 10});
    Move({13, 10});
    // Three units from the press are still a tap. The next move makes it five, which starts the
    // drag.
    EXPECT_EQ(Heard(), "row:down ");
    Move({15, 10});
    Move({15, 10});
    Release();
    // The row gets its up without a click as soon as the list takes over. The delta counts from
    // the last move, 15 - 13 = 2, and the second move to the same place adds no notice.
    EXPECT_EQ(Heard(), "row:up list:begin list:drag(2,0) list:end ");

    row.AddComponent<DragListener>();
    Press({10, 10});
    Move({20, 10});
    Release();
    // Here the row itself wants both press and drag. It keeps its press until the finger leaves,
    // but the drag still costs it the click.
    EXPECT_EQ(Heard(), "row:down row:begin row:drag(10,0) row:up row:end ");

    // With the threshold above the 10 units moved, the same gesture is a tap again.
    EventSystem::I().dragThreshold = 50;
    Press({10, 10});
    Move({20, 10});
    Release();
    EXPECT_EQ(Heard(), "row:down row:up row:click ");
}

TEST_F(EventSystemTest, AKeyInAListKeepsItsTapWhereTheThumbSlips) {
    list.AddComponent<DragListener>();
    row.AddComponent<Button>().onClick.Add([] { heard += "key "; });
    Press({10, 10});
    // About 22 units from the press, far more than the 5 that started a drag from a plain
    // listener, and still a tap for the button. The 30 units further down are too many: the list
    // drags and the button isn't clicked.
    Move({30, 20});
    Release();
    EXPECT_EQ(Heard(), "key ");
    Press({10, 10});
    Move({40, 10});
    Release();
    EXPECT_EQ(Heard(), "list:begin list:drag(30,0) list:end ");
}

TEST_F(EventSystemTest, FollowsSeveralFingersUnlessToldNotTo) {
    row.AddComponent<PressListener>();
    GameObject& other = AddArea(top, "other", {{300, 0}, {400, 100}});
    other.AddComponent<PressListener>();
    // The second finger comes down while the first is still held, so the two presses overlap.
    const auto both = [&] {
        Press({10, 10}, 1);
        Press({310, 10}, 2);
        Release(1);
        Release(2);
        return Heard();
    };
    EXPECT_EQ(both(), "row:down other:down row:up row:click other:up other:click ");
    Input::I().isMultiTouch = false;
    // The second finger is ignored from press to release, and the first one goes on undisturbed.
    EXPECT_EQ(both(), "row:down row:up row:click ");

    // Two thumbs in turn: the next one comes down as the last one leaves.
    Press({10, 10}, 1);
    // Both changes are made in one go, so there is no moment without a finger between them. The
    // new finger must not be taken for a second one.
    Touch([](Input& input) {
        input.Release(1);
        input.Press({310, 10}, 2);
    });
    Release(2);
    Release(2);
    EXPECT_EQ(Heard(), "row:down row:up row:click other:down other:up other:click ");

    // One that has only rested on the edge gives way. One that plays doesn't.
    const auto whileHeldAt = [&](Vec2 place) {
        Press({10, 10}, 1);
        for (int i = 0; i < 70; ++i) Move(place, 1);
        Press({310, 10}, 2);
        Release(2);
        Release(1);
        Release(1);
        return Heard();
    };
    EXPECT_EQ(whileHeldAt({12, 10}), "row:down row:up other:down other:up other:click ");
    EXPECT_EQ(whileHeldAt({60, 10}), "row:down row:up row:click ");

    // Also one that lay there beside others, before they were told not to.
    Input::I().isMultiTouch = true;
    Press({10, 10}, 1);
    Press({310, 10}, 2);
    Input::I().isMultiTouch = false;
    // A finger that was down before the switch is still followed to its click. Only the next press
    // makes the resting one give way.
    Release(2);
    for (int i = 0; i < 70; ++i) Move({10, 10}, 1);
    Press({310, 10}, 2);
    Release(2);
    Release(2);
    EXPECT_EQ(Heard(), "row:down other:down other:up other:click row:up other:down other:up other:click ");
}

TEST_F(EventSystemTest, LetsGoWhenItIsSwitchedOff) {
    row.AddComponent<PressListener>();
    Press({10, 10});
    EventSystem::I().isEnabled = false;
    Frames(1);
    // Switching off ends the press with an up but no click, without waiting for the finger. The
    // release and the tap after it reach nobody.
    EXPECT_EQ(Heard(), "row:down row:up ");
    Release();
    Tap({10, 10});
    EXPECT_EQ(Heard(), "");
}

TEST_F(EventSystemTest, HitsWhatIsDrawnInFront) {
    const auto hit = [](Vec2 place) {
        const auto object = EventSystem::I().HitAt(place);
        return object ? object->name : "nothing";
    };
    EXPECT_EQ(hit({10, 10}), "row");
    EXPECT_EQ(hit({10, 60}), "list");
    EXPECT_EQ(hit({10, 260}), "nothing");

    // A later child of the same parent is drawn over the earlier ones, so it hides the list and
    // its row.
    GameObject& cover = AddArea(top, "cover", {{0, 0}, {100, 100}});
    EXPECT_EQ(hit({10, 10}), "cover");
    auto& inner = list.AddComponent<Canvas>();
    // A canvas with its own sorting lifts the list and all below it over the cover. Switched off,
    // it lets them fall back.
    inner.overrideSorting = true;
    inner.sortingOrder = 1;
    EXPECT_EQ(hit({10, 10}), "row");
    inner.SetEnabled(false);
    EXPECT_EQ(hit({10, 10}), "cover");
    inner.SetEnabled(true);

    auto& receiver = list.AddComponent<TouchReceiver>();
    // A receiver that is switched off shuts out its whole canvas, though a canvas without one can
    // be hit, as the check before shows.
    receiver.SetEnabled(false);
    EXPECT_EQ(hit({10, 10}), "cover");
    receiver.SetEnabled(true);

    row.GetComponent<Graphic>()->isTouchTarget = false;
    EXPECT_EQ(hit({10, 10}), "list");
    list.AddComponent<CanvasGroup>().blocksTouches = false;
    EXPECT_EQ(hit({10, 10}), "cover");
    // Half the size about the middle leaves 25 to 75, which holds {30, 30} but not {10, 10}.
    RectOf(cover).scale = Vec3(0.5f);
    EXPECT_EQ(hit({10, 10}), "nothing");
    EXPECT_EQ(hit({30, 30}), "cover");
    list.AddComponent<Mask>();
    cover.SetParent(list, Keep::LocalValues);
    list.GetComponent<CanvasGroup>()->blocksTouches = true;
    // The cover keeps its half scale under the new parent and now spans 175 to 225. The mask ends
    // with the list at 200, so only the part up to there can be hit.
    RectOf(cover).SetAnchoredPosition({200, 200});
    EXPECT_EQ(hit({190, 190}), "cover");
    EXPECT_EQ(hit({210, 210}), "nothing");  // cut off
}

TEST_F(EventSystemTest, AFingerHitsASmallKeyFromBesideIt) {
    GameObject& eye = scene.AddChild("Eye");
    eye.tag = "MainCamera";
    eye.Transform().position.z = -10;
    eye.AddComponent<Camera>();
    Frames(1);
    const auto addKey = [&](GameObject& parent, const std::string& name, const Rect& place) -> GameObject& {
        GameObject& key = AddArea(parent, name, place);
        key.AddComponent<Button>();
        return key;
    };
    addKey(top, "small", {{300, 300}, {333, 333}});
    addKey(top, "twin", {{343, 300}, {376, 333}});
    GameObject& large = addKey(top, "large", {{300, 340}, {400, 440}});
    addKey(large, "inner", {{0, 50}, {33, 83}});
    addKey(top, "covered", {{500, 300}, {533, 333}});
    AddArea(top, "cover", {{480, 280}, {560, 360}});
    // A key 33 wide is hit from 14 units beside it but not from 16. Between two keys the nearer
    // wins: 337 is 4 from "small" and 6 from "twin". A direct hit on "large" beats the margin of a
    // neighbour, but not that of "inner", its own child, which ends at 333. At 495 the covered key
    // is only 5 away, yet what lies over it takes the touch.
    const std::pair<Vec2, const char*> cases[] = {
        {{286, 310}, "small"}, {{284, 310}, "nothing"}, {{337, 310}, "small"},
        {{339, 310}, "twin"},  {{320, 336}, "small"},   {{320, 342}, "large"},  // which lies beside it
        {{345, 400}, "inner"}, {{350, 400}, "large"},                           // on which it lies
        {{495, 310}, "cover"},
    };
    for (const auto& [place, name] : cases) {
        const auto hit = EventSystem::I().HitAt(place);
        EXPECT_EQ(hit ? hit->name : "nothing", name) << place.x << " " << place.y;
    }
}

TEST_F(EventSystemTest, AQuickSecondTapIsNotForWhatHasJustCome) {
    row.AddComponent<PressListener>();
    Tap({10, 10});
    Tap({10, 10});
    // Nothing new has come between these two, so both count, however quick.
    EXPECT_EQ(Heard(), "row:down row:up row:click row:down row:up row:click ");

    GameObject& window = AddArea(top, "window", {{0, 0}, {400, 400}});
    window.AddComponent<PressListener>();
    window.AddComponent<DragListener>();
    Frames(5);
    Tap({14, 10});
    // The window is five frames old and the tap nearly where the last one was, so it was probably
    // meant for the row. Neither of them gets it.
    EXPECT_EQ(Heard(), "");
    Press({14, 10});
    Move({24, 10});
    Release();
    // A drag can't be a leftover tap, so it goes through at once, though without down and up.
    EXPECT_EQ(Heard(), "window:begin window:drag(10,0) window:end ");
    // Far from the last tap, so it can't be its repetition and counts at once.
    Tap({200, 10});
    EXPECT_EQ(Heard(), "window:down window:up window:click ");

    window.SetActive(false);
    Frames(1);
    Tap({10, 10});
    EXPECT_EQ(Heard(), "row:down row:up row:click ") << "who wanted it the first time may want it again";
    window.SetActive(true);
    Frames(20);
    Tap({10, 10});
    EXPECT_EQ(Heard(), "window:down window:up window:click ");

    GameObject& question = AddArea(top, "question", {{0, 0}, {400, 400}});
    question.AddComponent<PressListener>();
    // Makes the question wait longer than the window, for which 20 frames were enough.
    question.AddComponent<ReadFirst>();
    Frames(30);
    Tap({10, 10});
    EXPECT_EQ(Heard(), "") << "nobody has read it so soon";
    Frames(40);
    Tap({10, 10});
    EXPECT_EQ(Heard(), "") << "nor who goes on tapping";
    Frames(50);
    Tap({10, 10});
    EXPECT_EQ(Heard(), "question:down question:up question:click ");

    question.SetActive(false);
    Frames(20);
    Tap({10, 10});
    EXPECT_EQ(Heard(), "window:down window:up window:click ");
    // After so long a pause no tap counts as a quick second one. What holds the next one back is
    // that the question itself has just come.
    Frames(200);
    question.SetActive(true);
    Frames(20);
    Tap({10, 10});
    EXPECT_EQ(Heard(), "") << "it may come late";
    // These taps go on for more than 540 frames, so time alone doesn't open the question: each
    // comes too soon after the one before. With 28 frames between them, instead of 18, at least
    // one of two gets through.
    for (int taps = 0; taps < 30; ++taps, Frames(18)) Tap({10, 10});
    EXPECT_EQ(Heard(), "") << "who hammers doesn't read at all";
    for (int taps = 0; taps < 2; ++taps, Frames(28)) Tap({10, 10});
    EXPECT_NE(Heard(), "") << "but who taps on in peace means it";
}

TEST_F(EventSystemTest, AQuickSecondTapIsStillForTheWindowThatHasGone) {
    row.AddComponent<PressListener>();
    Tap({10, 10});
    row.SetActive(false);  // the window shrinks, and then goes
    // Longer than the 20 frames that suffice below, so it is the going of the list that counts,
    // not that of the row.
    Frames(30);
    list.SetActive(false);
    Frames(5);
    Tap({10, 10});
    // Nothing is left at this place, but the tap still counts as one on the UI, so that it isn't
    // taken for one on what lies behind.
    EXPECT_TRUE(EventSystem::I().IsOverUi());
    Frames(20);
    Tap({10, 10});
    EXPECT_FALSE(EventSystem::I().IsOverUi());
}

TEST_F(EventSystemTest, ReachesTheCollidersThatACameraSees) {
    auto& eye = scene.AddChild("Eye").AddComponent<Camera>();
    eye.Object().Transform().position.z = -10;
    eye.Object().tag = "MainCamera";
    GameObject& ball = scene.AddChild("ball");
    ball.AddComponent<SphereCollider3D>();
    ball.AddComponent<PressListener>();
    GameObject& gate = scene.AddChild("gate");
    gate.Transform().position = {0, 3, 0};
    gate.AddComponent<BoxCollider2D>();
    gate.AddComponent<PressListener>();
    Tap({320, 568});
    // The ball is in the middle of the view, but without a receiver on the camera its collider
    // can't be touched.
    EXPECT_EQ(Heard(), "");
    auto& receiver = eye.Object().AddComponent<TouchReceiver>();
    Tap({320, 568});
    EXPECT_EQ(Heard(), "ball:down ball:up ball:click ");
    // A hit on a collider is not a hit on the UI, even though the same listeners are told.
    EXPECT_FALSE(EventSystem::I().IsOverUi());
    Tap({320, 868});
    EXPECT_EQ(Heard(), "gate:down gate:up gate:click ");
    // Has no listener, but covers the whole screen and so keeps the tap from the ball behind it.
    AddArea(top, "shield", {{0, 0}, {640, 1136}});
    Tap({320, 568});
    EXPECT_EQ(Heard(), "");
    EXPECT_TRUE(EventSystem::I().IsOverUi());
    // The shield has to go as well, or the silence would prove nothing about the receiver.
    top.SetActive(false);
    receiver.SetEnabled(false);
    Tap({320, 568});
    EXPECT_EQ(Heard(), "");
}

}
