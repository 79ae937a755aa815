/*
 * Drives the street's view with scripted fingers and counted frames. The fixture builds player,
 * input and camera from one template, and Play runs them by hand in a fixed order: input, player,
 * then camera control. Tests hand pointer events straight to the input manager or call the player,
 * and then read positions, blocks or what a thing has heard.
 */
#include "TestWorld.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Physics3D.h"
#include "engine/template/Templates.h"
#include "town/street/StreetPlayer.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"

using namespace Orbwell;

namespace {

// A street that is seen from 10 units away, with a thing to tap in the middle.
class TownViewTest : public TestWorld {
protected:
    TownViewTest() {
        world.templates.Describe("Town", R"({
            "StreetPlayer": {"townInput": "", "townCamera": ""},
            "TownInputManager": {"townCamera": "", "player": ""},
            "TownCameraManager": {"mainCamera": "Rig/Camera", "uiCamera": "Rig/Camera", "control": "Rig",
                "blur": "Rig/Camera"},
            "children": [
                {"name": "Rig", "TownCameraControl": {"player": "", "targetCameras": ["Rig/Camera"],
                    "minDepthPos": [0, 0, -10], "maxDepthPos": [0, 10, -10], "maxDepthTilt": 45,
                    "minDepthFov": 30, "maxDepthFov": 40},
                 "children": [{"name": "Camera", "Camera": {"isOrthographic": false, "fieldOfView": 30}, "GaussBlur": {}}]}
            ]})");
        GameObject& town = Instantiate("Town", scene);
        player = town.GetComponent<StreetPlayer>();
        input = town.GetComponent<TownInputManager>();
        camera = town.GetComponent<TownCameraManager>();
        player->CalcLimits(5, 8);
        Play(1);
    }

    void Play(int frames) {
        while (frames-- > 0) {
            input->Update();
            player->Update();
            camera->Control()->OnExecute();
            Frames(1);
            // Comes last, so what a test has pressed before Play is still there for the first
            // round.
            Input::I().BeginFrame();
        }
    }

    Vec2 Middle() const { return camera->Main()->PixelSize() / 2.f; }

    Pointer finger;
    Ref<StreetPlayer> player;
    Ref<TownInputManager> input;
    Ref<TownCameraManager> camera;
};

TEST_F(TownViewTest, TheViewGlidesAfterAFlickAndStopsAtTheEnds) {
    EXPECT_FLOAT_EQ(player->PosLimitRight(), 18);
    EXPECT_FLOAT_EQ(player->PosLimitLeft(), -33.8f);
    player->AddSpeedByFlick(-20);
    Play(10);
    EXPECT_GT(player->Position, 0);
    EXPECT_LT(player->TargetPosition, 3);
    Play(60);
    const float rest = player->TargetPosition;
    // With a braking of 40 units per second squared, a speed of 15 runs out after 15 * 15 / (2 *
    // 40) = 2.81 units.
    EXPECT_NEAR(rest, 15 * 15 / 80.f, 0.2f);
    for (int i = 0; i < 9; ++i) player->AddSpeedByFlick(-40);  // no faster than 35
    Play(60);
    // The capped speed adds 35 * 35 / 80 = 15.31, which makes about 18.13. The limit of 18 is
    // within the tolerance of 0.4.
    EXPECT_NEAR(player->TargetPosition, rest + 35 * 35 / 80.f, 0.4f);
    player->AddSpeedByFlick(-40);
    Play(60);
    EXPECT_FLOAT_EQ(player->TargetPosition, 18);
}

TEST_F(TownViewTest, AFingerDragsTheRoadAlong) {
    finger.position = Middle();
    input->OnBeginDrag(finger);
    finger.delta = {-camera->Main()->PixelSize().x, 0};
    input->OnDrag(finger);
    // The width of the road seen from 10 units away: a view angle of 30 degrees shows 2 * 10 *
    // tan(15 degrees) = 5.36 units of height, times the aspect. A drag across the whole screen
    // must move just that far, or the road would slip under the finger.
    const float seen = 2 * 10 * std::tan(glm::radians(15.f)) * camera->Main()->Aspect();
    EXPECT_NEAR(player->TargetPosition, seen, 0.01f);
}

TEST_F(TownViewTest, AMoveKeepsFingersAwayHoweverItEnds) {
    int ends = 0;
    player->Move(10, 1, 0.5f, [&] { ++ends; });
    EXPECT_TRUE(input->IsInputBlock());
    Play(60);
    EXPECT_FALSE(input->IsInputBlock());
    EXPECT_EQ(ends, 1);
    EXPECT_NEAR(player->Position, 10, 0.01f);
    EXPECT_NEAR(camera->Main()->fieldOfView, 50, 0.1f);  // far away it sees more

    player->Move(0, 0, 0.5f, [&] { ++ends; });
    // Breaks the move off at once: the input is free without another frame, but the callback isn't
    // called, so ends stays at 1.
    player->KillMove(false);
    EXPECT_FALSE(input->IsInputBlock());
    EXPECT_EQ(ends, 1);
}

TEST_F(TownViewTest, TheCameraGoesToAFixedPoseAndBack) {
    // Each way takes 0.5 seconds, and 40 frames are about 0.67. A fixed pose may lie beyond the
    // limit of 18; the way back ends on it.
    player->FixedMove({30, 2, -5}, Quat(1, 0, 0, 0), 0.5f);
    Play(40);
    EXPECT_NEAR(camera->Main()->Object().Transform().WorldPosition().y, 2, 0.01f);
    EXPECT_FLOAT_EQ(player->Position, 30);  // beyond the road
    player->FixedMoveEnd(0.5f, Ease::Linear);
    Play(40);
    EXPECT_FLOAT_EQ(player->Position, 18);
    EXPECT_FLOAT_EQ(player->Depth, 0.4f);
    EXPECT_FALSE(player->EnableOverflow);
}

TEST_F(TownViewTest, ATapIsShortAndAFingerThatStaysDrags) {
    GameObject& thing = scene.AddChild("thing");
    thing.AddComponent<BoxCollider3D>().size = Vec3(2);
    TownTapEvent& events = thing.AddComponent<TownTapEvent>();
    std::string heard;
    events.onTapDownAction = [&] { heard += "down "; };
    events.onTapLeaveAction = [&] { heard += "leave "; };
    events.onTapUpAction = [&] { heard += "up "; };
    events.onDragStartAction = [&] { heard += "drag "; };
    events.onDragEndAction = [&] { heard += "dropped "; };

    const auto press = [&](int frames) {
        finger.position = Middle();
        Input::I().Press(finger.position);
        input->OnPointerDown(finger);
        Play(frames);
    };
    const auto release = [&] {
        input->OnPointerUp(finger);
        Input::I().Release();
        Play(2);
        return std::exchange(heard, "");
    };
    // At 60 frames a second, 5 frames make a tap, while 25 are too long for a tap and too short
    // for a drag. After 50 the drag has begun, and its end is told instead of an up.
    press(5);
    EXPECT_EQ(release(), "down leave up ");
    press(25);
    EXPECT_EQ(release(), "down leave ");
    press(50);
    EXPECT_EQ(release(), "down drag leave dropped ");
    press(5);
    // The block comes while the finger is down: the thing is still left, but no tap counts. A
    // press under the block isn't heard at all.
    const Guard blocked = input->Block();
    EXPECT_EQ(release(), "down leave ");
    press(5);
    EXPECT_EQ(release(), "");
}

TEST_F(TownViewTest, AFingerMeetsWhatIsSeenInFrontHoweverFarAwayItIs) {
    std::string met;
    const auto stand = [&](const std::string& name, float distance, int order) {
        GameObject& thing = scene.AddChild(name);
        thing.Transform().position.z = distance;
        thing.AddComponent<BoxCollider3D>().size = Vec3(2, 2, 0.1f);
        thing.AddComponent<SpriteRenderer>().sortingOrder = order;
        thing.AddComponent<TownTapEvent>().onTapDownAction = [&met, name] { met += name; };
    };
    const auto touch = [&] {
        finger.position = Middle();
        input->OnPointerDown(finger);
        input->OnPointerUp(finger);
        return std::exchange(met, "");
    };
    // Seen from z = -10 the cart is nearest, yet its order of -64 puts it behind the sign. The
    // house has the same order as the sign, so there the nearer one wins, 0.5 before 1.
    stand("cart", 0, -64);
    stand("sign", 1, 0);
    EXPECT_EQ(touch(), "sign");
    stand("house", 0.5f, 0);
    EXPECT_EQ(touch(), "house");
}

}
