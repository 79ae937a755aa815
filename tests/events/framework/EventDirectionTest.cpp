/*
 * Checks the scenery behind an event's top: how drags and flicks move the view, how a background
 * names its sounds, and how one direction gives way to another. The small fixtures describe a
 * template in code and step the view by hand, while EventDirectionTest loads event_top from a
 * bundle, sets it up with the data built in SetUp and starts its opening. From there fingers are
 * played through Input, and the tests read the outcome from whichever direction is current.
 * OpenTop has to come before Models, View or Stands, since all three go through top.
 */
#include "assets/AssetBundleLoader.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "events/framework/direction/EventDirectionInputManager.h"
#include "events/framework/direction/EventDraggableDirectionBase.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/framework/kit/EventPommEquipmentController.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "outgame/chara/team/TeamWorld.h"

using namespace Orbwell;

namespace {

// ---- The view

class SpinningView : public EventDraggableDirectionBase {
public:
    using EventDraggableDirectionBase::UpdateDrag;
    REFLECT(SpinningView, EventDraggableDirectionBase)
};

class DragTest : public TestWorld {
protected:
    // The fields are spliced as raw JSON behind bgCollider, so they must neither begin nor end
    // with a comma. The camera's distance of 10, its field of view of 90 and the border's width of
    // 60 are what the flick test works out its edge from.
    Ref<SpinningView> Make(const std::string& fields) {
        world.templates.Describe("View",
                                 R"({"SpinningView": {"target": "Rig", "bgCollider": "Border", )" + fields + R"(},
            "children": [
                {"name": "Rig", "children": [{"name": "Camera", "Transform": {"position": [0, 0, -10]}, "Camera": {"isOrthographic": false, "fieldOfView": 90}}]},
                {"name": "Border", "BoxCollider3D": {"isEnabled": false, "size": [60, 24, 0]}}
            ]})");
        return Instantiate("View", scene).GetComponent<SpinningView>();
    }
    // Calls UpdateDrag directly, which the using line in SpinningView makes public, so the glide
    // advances by an exact number of steps without the world's frames.
    static void Steps(SpinningView& view, int count) {
        while (count-- > 0) view.UpdateDrag();
    }
};

TEST_F(DragTest, AFlickGlidesToTheBorderAndNoFurther) {
    const auto view = Make(R"("dragMode": "Position", "positionDragMode": "Horizontal", "speedAtten": 0.5)");
    const auto flick = [&](float way) {
        view->OnBeginDrag({100, 100});
        Frames(3);
        view->OnDrag({100 + way, 100}, {0, 0});
        view->OnEndDrag({100 + way, 100});
    };
    flick(100);  // too short
    Steps(*view, 5);
    EXPECT_EQ(view->TargetPosition(), Vec2(0));
    // Pulling the finger to the left sends the view to the right, so a way of -300 has to give a
    // positive x.
    flick(-300);
    Steps(*view, 10);
    const float once = view->TargetPosition().x;
    EXPECT_GT(once, 3);
    Steps(*view, 200);
    EXPECT_LT(view->TargetPosition().x, 30);
    // Nine more flicks with 60 steps each are meant to bring the view up against the border, so
    // that the checks below measure the clamp and not the speed. The 50 in y has to be dropped, as
    // the drag mode is Horizontal.
    for (int i = 0; i < 9; ++i) view->AddSpeedByFlick({-100, 50}), Steps(*view, 60);
    // The border is 60 wide and so ends 30 from the middle. At a distance of 10, a field of view
    // of 90 degrees shows 10 * tan(45) = 10 upwards and 10 * aspect sideways, and the view must
    // stop that much earlier. An aspect of 0.5 would give 30 - 5 = 25.
    const float edge = 30 - 10 * view->BgCamera()->Aspect();
    EXPECT_NEAR(view->TargetPosition().x, edge, 0.01f);
    EXPECT_EQ(view->TargetPosition().y, 0);
    EXPECT_NEAR(view->Object().Find("Rig")->Transform().WorldPosition().x, edge, 0.1f);
}

TEST_F(DragTest, AnglesAreClampedOnTheNearerSide) {
    const auto view = Make(
        R"("dragMode": "Rotation", "rotationDragMode": "Free", "rotationLimit": {"X": {"Enable": true, "range": [10, 80]}}, "dragSpeedRate": 1)");
    view->Object().Find("Rig")->Transform().SetEulerAngles({5, 0, 0});
    view->OnBeginDrag({0, 0});
    Frames(1);
    view->OnDrag({0, 10}, {0, 10});  // to 350 degrees
    Steps(*view, 60);
    // 350 degrees is 20 away from 10 but 90 away from 80 when counted around the circle, so the
    // angle must settle at 10. A plain clamp of the number 350 to the range would end at 80.
    EXPECT_NEAR(view->Object().Find("Rig")->Transform().EulerAngles().x, 10, 0.2f);

    EventDraggableDirectionBase::Limit limit;
    limit.Set(200, 100);
    // An upper end below the lower one is raised to it, so 200 and 100 leave the single value 200
    // and the range never runs backwards.
    EXPECT_EQ(limit.range, Vec2(200, 200));
}

// ---- What is behind it

struct BackGroundTest : TestWorld {};

// The sounds have to be gathered from objects that are switched off too: Water is one of the
// backGroundObjects, and hiding comes before the question.
TEST_F(BackGroundTest, ABackgroundTellsItsSoundsAlsoWhileItIsHidden) {
    world.templates.Describe("Brook", R"({
        "EventTopBackGroundBase": {"backGroundObjects": ["Water"]},
        "children": [{"name": "Water", "EventTopSoundEffectPlayer": {"effectSE_ID": 5001}}]})");
    const auto brook = Instantiate("Brook", scene).GetComponent<EventTopBackGroundBase>();
    brook->HideBackGround();
    EXPECT_EQ(brook->GetUsedSE(), std::vector<std::uint32_t>{5001});
}

// ---- A small event: the plaza that all begin with

class EventDirectionTest : public TeamWorld {
protected:
    void SetUp() override {
        TeamWorld::SetUp();
        response->Event = std::make_shared<Net::GameEvent>(Net::GameEvent{.Id = EVENT});
        data.UiLayoutAssetPathArray = {{"Normal", "event_top_layout"}};
        data.UiPartsAssetPathArray = {
            {"BackToMap", "event_part_back"}, {"GameStart", "event_part_start"}, {"StandByPomms", "event_part_standby"},
            {"MyPomm", "event_part_team"},    {"Help", "event_part_help"},       {"MissionList", "event_part_missions"},
            {"Hide", "event_part_hide"}};
        // The tests address these by their position: 0 is the normal direction, 1 has no asset,
        // and 2 is the opening. A new entry belongs at the end, or OpenningIndex and the
        // ChangeDirection calls below have to move with it.
        data.ModelDirectionAssetPathArray = {{"Normal", "event_direction"}, {"End", ""}, {"Opening", "event_opening"}};
        data.IsPlayOpenning = false;
    }

    // Waits for the copy and for Setup, but not for Open: its handle stays in opening, so that a
    // test can look at the top while the opening still runs.
    void OpenTop() {
        AssetBundleLoader::I()->Load<GameObject>("event_top", [this](Ref<GameObject> pattern) {
            top = Copy(*pattern, scene).GetComponent<EventTopManagerBase>();
        });
        ASSERT_TRUE(Await([&] { return bool(top); }));
        const RoutineHandle setUp = Hub().StartRoutine(top->Setup(scene, response, data));
        ASSERT_TRUE(Await([&] { return !setUp.IsRunning(); }));
        opening = Hub().StartRoutine(top->Open());
    }

    EventTopModelManagerBase& Models() { return *top->EventTopModelManager(); }
    // Looked up afresh at each call, because ChangeDirection puts another object in this place. A
    // reference kept across a change would point to the former one.
    EventDraggableDirectionBase& View() { return *Ref<EventDraggableDirectionBase>::From(Models().CurrentDirection()); }
    int Stands(std::string_view place) {
        return View().Object().Find(place)->FindComponent<EventPommController>()->CharaID();
    }

    // The frame runs first, so that the world sees the input given just before, and only then does
    // BeginFrame start the next round of input.
    void Step() {
        Frames(1);
        Input::I().BeginFrame();
    }
    // Moves in equal parts and ends exactly on the goal: 4 frames stand at 1/4, 1/2, 3/4 and 1 of
    // the way. The casts to float matter, as whole numbers would give 0 until the last frame. With
    // the same point twice it is a tap.
    void Drag(Vec2 from, Vec2 to, int frames) {
        Input::I().Press(from);
        Step();
        for (int i = 1; i <= frames; ++i) Input::I().Move(glm::mix(from, to, float(i) / float(frames))), Step();
        Input::I().Release();
        Step();
    }

    // Assets owns the data and the fixture holds only a reference. Each test has a fixture of its
    // own, so a test may change the data before OpenTop without touching the others.
    EventTopDataBase& data = Assets::I().Keep(std::make_unique<EventTopDataBase>());
    Shared<Net::EventTopResponse> response = std::make_shared<Net::EventTopResponse>();
    Ref<EventTopManagerBase> top;
    RoutineHandle opening;
};

TEST_F(EventDirectionTest, ThePartnerStandsOnThePlazaWithOthersByDayAndByNight) {
    OpenTop();
    ASSERT_TRUE(Await([&] { return !opening.IsRunning(); }));
    Frames(60);
    TakeScreenshot("events/scenery");
    const int partner = All().User().CharaId;
    EXPECT_EQ(Stands("Partner"), partner);
    EXPECT_NE(Stands("Left"), partner);
    EXPECT_NE(Stands("Left"), Stands("Right"));

    // A finger moves the view, and a flick lets it glide to the border.
    const Vec2 size = View().BgCamera()->PixelSize();
    Drag(size * Vec2(0.7f, 0.6f), size * Vec2(0.4f, 0.6f), 20);
    EXPECT_GT(View().TargetPosition().x, 0.3f);
    Frames(20);
    TakeScreenshot("events/scenery-dragged");
    // These are flicks by their speed: 0.65 of the width in 4 frames is about 0.16 a frame,
    // against 0.015 for the slow drag above.
    for (int i = 0; i < 3; ++i) Drag(size * Vec2(0.75f, 0.5f), size * Vec2(0.1f, 0.5f), 4), Frames(40);
    Frames(60);
    TakeScreenshot("events/scenery-border");
    const float edge = View().TargetPosition().x;
    EXPECT_GT(edge, 2);

    // The lantern changes day into night.
    const auto lantern = View().Object().Find("Lantern")->GetComponent<EventTapableGameObject>();
    lantern->onTapUpEvent.Add([&](Vec2) { View().StartRoutine(View().ChangeDirectionState({1, 1})); });
    // Worked out only now, after the view has come to rest, because the place on the screen
    // depends on where the camera stands.
    const Vec2 place =
        View().BgCamera()->WorldToScreen(lantern->Object().Transform().WorldPosition() + Vec3(0, 0.7f, 0));
    Drag(place, place, 2);
    Frames(12);
    TakeScreenshot("events/scenery-tapped");
    Frames(50);
    TakeScreenshot("events/scenery-dusk");
    Frames(160);
    TakeScreenshot("events/scenery-night");
    EXPECT_EQ(View().GetDirectionStateInfo().BgState, 1);
    // One child means that the day's background has gone and only the night's is left.
    EXPECT_EQ(View().Object().Find("Back")->Children().size(), 1u);

    // Another partner takes over the place, and the hat.
    const int next = Stranger();
    All().User().CharaId = next;
    top->OnUpdateCharacter();
    // The loading is asked about first, so Stands looks at the new partner only once the assets
    // are there.
    ASSERT_TRUE(Await([&] { return View().IsLoadAssetsOver() && Stands("Partner") == next; }));
    View().Move({0, 0}, 0, 0.5f);
    EXPECT_TRUE(Models().Input()->IsInputBlock());
    Frames(10);
    View().KillMove(false);
    // A move that is broken off has to lift the input block itself, or the view would stay deaf to
    // fingers.
    EXPECT_FALSE(Models().Input()->IsInputBlock());
    Frames(60);
    TakeScreenshot("events/scenery-partner");
    EXPECT_EQ(
        View().Object().Find("Partner")->FindComponent<EventPommEquipmentController>()->CurrentPommEquipmentIndex(), 0);
}

TEST_F(EventDirectionTest, TheOpeningPlaysOnceAndLeadsOnToTheTop) {
    data.IsPlayOpenning = true;
    data.OpenningIndex = 2;
    OpenTop();
    EXPECT_EQ(Models().CurrentDirectionEnumIndex(), 2);
    // The opening counts as played from its start: it is already noted here, while the check
    // further down finds it still running.
    EXPECT_TRUE(EventUtilityBase::IsPlayedOp(EVENT));
    Frames(150);
    TakeScreenshot("events/opening");
    EXPECT_TRUE(opening.IsRunning());
    ASSERT_TRUE(Await([&] { return !opening.IsRunning(); }));
    EXPECT_EQ(Models().CurrentDirectionEnumIndex(), 0);
    EXPECT_TRUE(Models().CurrentDirectionPlayed() && top->EventTopUiManager()->IsOpened());

    int calls = 0;
    Models().ChangeDirection(1, {.onComplete = [&] { ++calls; }});  // there is none
    // The entry has an empty path, so onComplete runs within the call, without a frame passing,
    // and direction 0 stays.
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(Models().CurrentDirectionEnumIndex(), 0);

    // One that makes room for another while it plays is over when that stands.
    int shown = -1;
    // The callback notes which direction is current when it is called. Starting from -1, shown can
    // become 0 only if direction 2 reports its end after direction 0 has taken over.
    Models().ChangeDirection(2, {.onComplete = [&] { shown = Models().CurrentDirectionEnumIndex(); }});
    ASSERT_TRUE(Await([&] { return Models().CurrentDirectionEnumIndex() == 2; }));
    Models().ChangeDirection(0);
    EXPECT_TRUE(Await([&] { return shown == 0; }));
}

}
