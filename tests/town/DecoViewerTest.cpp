/*
 * Opens the deco viewer from the hub and checks its finger control, the swapping of pomms, the
 * handing out of rewards and the ways out. Look makes the parameters, Enter starts the scene and
 * waits until the viewer is prepared, and EnterAndWait waits further until the fingers may take
 * over. The helpers ask for DecoViewerManager anew on each use, because a quest or a button can
 * replace one viewer with another in the middle of a test.
 */
#include "Screenshot.h"
#include "engine/animation/Animator.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/EventSystem.h"
#include "model/player/Badge.h"
#include "model/town/CollectionRoom.h"
#include "outgame/hub/HubWorld.h"
#include "standin/inbox/Presents.h"
#include "town/decoviewer/DecoViewerCameraControl.h"
#include "town/decoviewer/DecoViewerDecoManager.h"
#include "town/decoviewer/DecoViewerManager.h"
#include "town/decoviewer/DecoViewerPommManager.h"
#include "town/decoviewer/DecoViewerUIManager.h"
#include "town/decoviewer/dialogs/DecoViewerPommReplaceDialog.h"
#include "town/rooms/collection/CollectionRoomManager.h"
#include "town/street/deco/StreetDecoModel.h"

using namespace Orbwell;

namespace {

class DecoViewerTest : public HubWorld {
protected:
    static Shared<SceneDecoViewer::Param> Look(int decoId, bool receives = false) {
        const auto param = std::make_shared<SceneDecoViewer::Param>();
        param->decoId = decoId;
        // The order counts: the tests expect 1002 to be served first, with 1003 and 1001 looking
        // on.
        for (const auto& [charaId, wanted] : {std::pair(1002, 2), std::pair(1003, 1), std::pair(1001, 2)})
            param->decoRewards.Add(Net::DecoReward{.CharaId = charaId, .DecoId = wanted});
        param->receiveReward = receives;
        return param;
    }
    void Enter(Shared<SceneDecoViewer::Param> param) {
        const auto scene = SceneOutGame::Current();
        scene->StartRoutine(scene->LoadDecoViewerSceneAsync(false, {}, param));
        ASSERT_TRUE(Await([] { return Viewer() && Viewer()->IsPrepared(); }));
    }
    // Not for a test that watches a reward, which comes before the fingers are let in.
    void EnterAndWait(Shared<SceneDecoViewer::Param> param) {
        Enter(param);
        ASSERT_TRUE(Await([] { return Viewer()->Control()->ControlEnabled; }));
        Frames(30);
    }
    static Ref<DecoViewerManager> Viewer() { return DecoViewerManager::I(); }
    static StreetDecoModel& Model() { return *Viewer()->Deco()->Model(); }
    // The parameter is half the gap: 60 puts the fingers 120 from each other.
    static std::vector<Vec2> Thumbs(float apart) {
        const Vec2 middle = Device::I().screenSize / 2.f;
        return {middle - Vec2(apart, 0), middle + Vec2(apart, 0)};
    }
    static std::vector<int> Onlookers() {
        std::vector<int> charas;
        for (const auto& pomm : Viewer()->Pomm()->GetAllPomm()) charas.push_back(pomm->CharaId());
        return charas;
    }
};

TEST_F(DecoViewerTest, FingersTurnLiftAndBringItNearer) {
    EnterAndWait(Look(2));
    TakeScreenshot("viewer");
    const Transform& deco = Viewer()->Deco()->Object().Transform();
    const Transform& eye = Viewer()->Control()->Object().Transform();
    Input& input = Input::I();
    // The last step is 19/20 of the way, so {220, 0} moves the finger by 209. The frames after the
    // release let the motion settle before anything is read.
    const auto drag = [&](Vec2 way) {
        input.Press(Device::I().screenSize / 2.f);
        for (int i = 0; i < 20; ++i) {
            Frames(1);
            input.BeginFrame();
            input.Move(Device::I().screenSize / 2.f + way * float(i) / 20.f);
        }
        input.Release();
        Frames(1);
        input.BeginFrame();
        Frames(60);
    };
    drag({220, 0});
    EXPECT_GT(std::abs(ToEuler(deco.rotation).y), 30);
    TakeScreenshot("viewer_turned");
    const float height = eye.position.y;
    drag({0, -200});
    EXPECT_GT(eye.position.y, height + 0.3f);

    const float distance = eye.position.z;
    // The gap widens from 120 to 468 in 30 steps, as 60 + 6 * 29 is 234 to each side. Both fingers
    // stay down for the change of scene below.
    for (int id = 0; id < 2; ++id) input.Press(Thumbs(60)[std::size_t(id)], id);
    for (int i = 0; i < 30; ++i) {
        Frames(1);
        input.BeginFrame();
        for (int id = 0; id < 2; ++id) input.Move(Thumbs(60 + 6 * float(i))[std::size_t(id)], id);
    }
    EXPECT_GT(eye.position.z, distance + 0.5f);
    // EventSystem outlives the viewer, so leaving in the middle of a pinch has to switch it back
    // on, or the street would be left with it disabled.
    EXPECT_FALSE(EventSystem::I().isEnabled);
    TakeScreenshot("viewer_pinched");
    Viewer()->MoveTo(SceneType::Street);  // in the middle of it
    EXPECT_TRUE(Await([] { return SceneManager::I()->GetSubSceneType() == SceneType::Street; }));
    EXPECT_TRUE(EventSystem::I().isEnabled);
}

TEST_F(DecoViewerTest, APommChangesPlacesInMidMotion) {
    EnterAndWait(Look(1));
    // Only the first two of Look's three wishes are on show.
    EXPECT_EQ(Onlookers(), (std::vector{1002, 1003}));
    const StreetDecoPomm& rider = *Model().GetPomm(0);
    const int other = Model().GetPomm(1)->charaId;
    const auto state = [&] { return rider.GetAnimator()->CurrentState(); };
    // Starting between 0.3 and 0.6 gives the check below its meaning: a motion begun again from 0
    // would be more than 0.15 off, and 0.6 + 0.15 still ends before the motion does.
    ASSERT_TRUE(Await([&] { return state().normalizedTime > 0.3f && state().normalizedTime < 0.6f; }));
    const auto before = state();
    const int event = Model().CurrentEvent();
    // Neither routine is waited for, so the second overlaps the first and the later choice has to
    // win.
    Viewer()->StartRoutine(Viewer()->Deco()->ReplaceChara(0, 1004));
    Viewer()->StartRoutine(Viewer()->Deco()->ReplaceChara(0, 1005));  // the player has thought better of it
    ASSERT_TRUE(Await([&] { return rider.charaId == 1005; }));
    EXPECT_EQ(state().hash, before.hash);
    EXPECT_NEAR(state().normalizedTime, before.normalizedTime, 0.15f);
    EXPECT_EQ(Model().CurrentEvent(), event);
    EXPECT_EQ(Model().GetPomm(1)->charaId, other);
    Frames(8);
    TakeScreenshot("viewer_replaced");
    // A chara that can't be loaded leaves the one before in place, model included.
    Viewer()->StartRoutine(Viewer()->Deco()->ReplaceChara(0, 999999));
    Frames(60);
    EXPECT_EQ(rider.charaId, 1005);
    EXPECT_TRUE(rider.model);
    PressOk();
}

TEST_F(DecoViewerTest, ARewardFliesToTheMenuAndTheNextPommWishes) {
    const int presents = int(Presents::I().Waiting.size());
    Enter(Look(2, true));
    EXPECT_EQ(Model().GetPomm(0)->charaId, 1002);
    EXPECT_EQ(Onlookers(), (std::vector{1003, 1001}));
    Frames(170);
    TakeScreenshot("viewer_reward");
    Frames(60);
    TakeScreenshot("viewer_reward_flies");
    EXPECT_TRUE(Await([] { return Viewer()->Control()->ControlEnabled; }));
    EXPECT_EQ(Data().Badge->PresentCount, presents + 1);

    // 1003 wishes for decoration 1, so the quest opens another viewer with 1003 on the first seat.
    // The id tells the new viewer from the old one, which is prepared too but shows decoration 2.
    // With 1002 and 1003 served, only 1001 is left of the three wishes.
    Viewer()->Pomm()->GetAllPomm().front()->DoQuest();
    EXPECT_TRUE(Await([] { return Viewer() && Viewer()->IsPrepared() && Viewer()->DecoId() == 1; }));
    EXPECT_EQ(Viewer()->Deco()->CharaIds().front(), 1003);
    EXPECT_EQ(Viewer()->AvailableDecoRewards().size(), 1u);
    EXPECT_TRUE(Await([] { return !Hub().Shield()->IsFilled(); }));

    // Those two are content for a while.
    Viewer()->MoveTo(SceneType::CollectionRoom);
    EXPECT_TRUE(Await([] { return CollectionRoomManager::I() && CollectionRoomManager::I()->IsPrepared(); }));
    // 1004 isn't among Look's wishes, so the room doesn't take its own from the viewer's
    // parameters.
    EXPECT_EQ(CollectionRoomManager::I()->CurrentAvailableDecoReward()->CharaId, 1004);
    EXPECT_TRUE(CollectionRoomManager::I()->NextAvailableDecoRewards().empty());
}

TEST_F(DecoViewerTest, ARefusedRewardGoesOnBeingWishedFor) {
    StandIn::I().On<Net::CollectionRoomReceiveDecoRewardApi>(
        [](auto&, auto&) { throw StandIn::Refusal{.message = "no"}; });
    // Started by hand rather than through Enter, because the refusal brings a message that has to
    // be closed on the way in. PressOk is tried once a frame, for at most 300 frames, until there
    // is a button to press.
    const auto scene = SceneOutGame::Current();
    scene->StartRoutine(scene->LoadDecoViewerSceneAsync(false, {}, Look(2, true)));
    for (int i = 0; i < 300 && !PressOk(); ++i) Frames(1);
    ASSERT_TRUE(Await([] { return Viewer() && Viewer()->IsPrepared() && Viewer()->Control()->ControlEnabled; }));
    EXPECT_EQ(Viewer()->CurrentAvailableDecoReward()->CharaId, 1002);
    EXPECT_EQ(Onlookers().front(), 1002);
}

TEST_F(DecoViewerTest, TheScreenHidesAndItsDialogsLeadOn) {
    EnterAndWait(Look(1));
    DecoViewerUIManager& ui = *Viewer()->UI();
    ui.HideAll();
    Frames(90);
    TakeScreenshot("viewer_hidden");
    const auto isVisitorShown = [] { return Viewer()->Pomm()->GetAllPomm().front()->IsShow(); };
    EXPECT_FALSE(Header().IsShow() || isVisitorShown());
    Input::I().Press(Device::I().screenSize / 2.f);
    Frames(2);
    Input::I().BeginFrame();
    Input::I().Release();
    Frames(2);
    Input::I().BeginFrame();
    Frames(90);
    EXPECT_TRUE(Header().IsShow() && isVisitorShown());

    ui.OnClickReplacePomm();
    Frames(40);
    TakeScreenshot("viewer_places");
    Tap(ui, "Places/Box/Second/Swap");
    Frames(40);
    TakeScreenshot("viewer_choice");
    EXPECT_FALSE(isVisitorShown());

    ui.Object().Find("Choice")->GetComponent<DecoViewerPommReplaceDialog>()->OnClickClose();
    EXPECT_TRUE(isVisitorShown());  // while it still closes
    Frames(40);
    ui.OpenPommPlayDialog();
    Frames(40);
    TakeScreenshot("viewer_wish");
    // The wish is for decoration 2, so playing it replaces the viewer of decoration 1.
    Tap(ui, "PlayOther/Box/Play");
    EXPECT_TRUE(Await([] { return Viewer() && Viewer()->IsPrepared() && Viewer()->DecoId() == 2; }));
}

TEST_F(DecoViewerTest, WithoutADecorationThePlayerGoesBack) {
    const auto scene = SceneOutGame::Current();
    // Enter would wait for a prepared viewer, while 77 is expected to lead to the collection room
    // instead. The shield must be lifted as well, or it would cover the room.
    scene->StartRoutine(scene->LoadDecoViewerSceneAsync(false, {}, Look(77)));
    EXPECT_TRUE(Await([] { return SceneManager::I()->GetSubSceneType() == SceneType::CollectionRoom; }));
    EXPECT_TRUE(Await([] { return !Hub().Shield()->IsFilled(); }));
}

}
