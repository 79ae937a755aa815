/*
 * Runs scripts of tutorial steps in a street and checks what they take from the player, what they
 * show him and what they give back. A test enters the street first, then starts a script or does
 * what sets a lesson off, lets frames pass and looks at the state. Several scripts end in a long
 * WaitSeconds, which keeps the lesson playing while its effects are checked.
 * ForceFinishInstruction then ends it early, and what the lesson had changed has to be as it was.
 * TutorialManager::I() is shared by all of this: lessons are started, watched and ended through
 * it.
 */
#include "data/cache/UserBuildingData.h"
#include "model/player/UserBuilding.h"
#include "model/town/ResponseCharaQuest.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "town/StreetWorld.h"
#include "town/pomm/TownPommParts.h"
#include "town/quest/UI_FriendPommQuest.h"
#include "town/quest/UI_TownPommQuestItemDetail.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/street/StreetVisit.h"
#include "town/street/deco/StreetDecoManager.h"
#include "town/street/deco/StreetDecoModel.h"
#include "town/street/slot/StreetSlotRow.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_TownExtendIcon.h"
#include "tutorial/LessonOf.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "tutorial/ui/TutorialCommonUIManager.h"
#include "ui/marker/Marker.h"
#include "ui/screen/OutGamePanel.h"

using namespace Orbwell;

namespace {

class StreetLessonTest : public StreetWorld {};

TEST_F(StreetLessonTest, WhatTwoStepsTakeIsTakenUntilTheEnd) {
    Enter();
    Instructions script;
    // Tracking begins twice but ends once, and the two stops have no counterpart at all. So the
    // player is still held when the script reaches its wait, and what remains has to be given back
    // by the end of the script itself.
    ReadFields(R"({"instructions": [
        {"type": "StreetCameraTrackingPomm", "panTime": 0.2}, {"type": "StreetCameraTrackingPomm", "panTime": 0.2},
        {"type": "EndStreetCameraTrackingPomm"}, {"type": "StreetCameraMoveStop"}, {"type": "StreetCameraMoveStop"},
        {"type": "SetFreeClearFrinedQuest", "SetValue": true}, {"type": "WaitSeconds", "time": 9}]})",
               script);
    const auto lessons = TutorialManager::I();
    lessons->StartInstruction(script);
    // The step that sets this flag stands behind the camera steps, so once it is true they have
    // had their turn. A fixed number of frames would depend on panTime instead.
    ASSERT_TRUE(Await([=] { return lessons->IsFreeClearFriendQuest; }));
    EXPECT_FALSE(Street()->Player()->MoveEnable);
    lessons->ForceFinishInstruction();
    // No frame runs in between: movement has to be back by the time ForceFinishInstruction
    // returns.
    EXPECT_TRUE(Street()->Player()->MoveEnable);
}

TEST_F(StreetLessonTest, ADecorationFromTheShelfIsExplainedAsSoonAsThatCloses) {
    Enter();
    const auto lessons = TutorialManager::I();
    ASSERT_FALSE(lessons->IsTutorialPlaying);
    constexpr int DECO_LESSON = 1 << 26;
    // Sets each bit but the 26th, so of the lessons in this domain the one under test alone is
    // left unmarked, and no other can start in its place.
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[0], ~DECO_LESSON);
    Data().UserDeco.Clear();
    Data().UserDeco.Save(std::make_shared<Net::UserDeco>(Net::UserDeco{.Id = 1, .Location = -1}));
    Hub().AddPanel(OutGameUI::Panel::Treasure, Instantiate<OutGamePanel>(Hub().Object()));
    Hub().ToTreasure(OutGameUI::Panel::Treasure);
    // Gives the panel about a second to open, so that what follows is the closing of an open
    // window.
    Frames(60);
    Hub().CloseTreasure();
    EXPECT_TRUE(Await([=] { return lessons->IsTutorialPlaying; }));
}

// Locked with all else, he couldn't close it.
TEST_F(StreetLessonTest, NothingIsLockedBeforeThePlayerHasClosedWhatHeHasOpened) {
    Enter();
    Hub().AddPanel(OutGameUI::Panel::Treasure, Instantiate<OutGamePanel>(Hub().Object()));
    Hub().ToTreasure(OutGameUI::Panel::Treasure);
    // The lock stands behind WaitIsBlockerEnable, so whether AreLocking() holds tells whether that
    // first step has let the script go on. The last step keeps the lock in place long enough to be
    // seen.
    TutorialManager::I()->StartInstruction(
        LessonOf(R"({"type": "WaitIsBlockerEnable"}, {"type": "AllLockUI"}, {"type": "WaitSeconds", "time": 9})"));
    Frames(60);
    EXPECT_FALSE(Lessons::AreLocking());
    Hub().CloseTreasure();
    ASSERT_TRUE(Await([] { return !StreetVisit::IsCovered(); }));
    // A gap of two frames between two windows is too short to count as the player being done. If
    // the first step went on as soon as nothing covers the street, the lock would fall here and
    // the check after the second window would fail.
    Frames(2);
    Hub().ToTreasure(OutGameUI::Panel::Treasure);  // as one window leads to another
    Frames(60);
    EXPECT_FALSE(Lessons::AreLocking());
    Hub().CloseTreasure();
    EXPECT_TRUE(Await([] { return Lessons::AreLocking(); }));
}

// Fingers reach the street meanwhile, and the lesson would lock the keys with which that ends.
TEST_F(StreetLessonTest, NothingIsLockedWhileThePlayerMovesAHouse) {
    Enter();
    // The view stays taken over for as long as this guard holds it. GiveBack ends that at a chosen
    // moment, so the lock can be checked on both sides of it.
    Guard moving = StreetView{.blur = false, .touch = true}.TakeOver();
    TutorialManager::I()->StartInstruction(
        LessonOf(R"({"type": "WaitIsBlockerEnable"}, {"type": "AllLockUI"}, {"type": "WaitSeconds", "time": 9})"));
    Frames(60);
    EXPECT_FALSE(Lessons::AreLocking());
    moving.GiveBack();
    EXPECT_TRUE(Await([] { return Lessons::AreLocking(); }));
}

// And not only until the guide has said so.
TEST_F(StreetLessonTest, TheFirstGuestCostsNothingForAsLongAsHisWindowIsOpen) {
    Enter();
    const auto lessons = TutorialManager::I();
    // A fresh parameter object, in which the lesson notes that it was played; its
    // IsTutorialFriendOrder is read after the window has closed.
    lessons->TutorialCharaQuestParam = std::make_shared<Net::TutorialCharaQuest>();
    EXPECT_FALSE(StreetTutorials::CanPlayFriendOrderTutorial());  // he has served one while another lesson played
    Street()->HasServedGuests = false;
    EXPECT_TRUE(StreetTutorials::CanPlayFriendOrderTutorial());
    Pomms().GetPommsByType(TownPomm::PommType::FriendPomm).back()->OnStrollTap();
    UI_FriendPommQuest& window = Opened<UI_FriendPommQuest>("lessons/first-guest");
    const auto guide = [] { return TutorialCommonUIManager::I().NowGuideDialog(); };
    // The dialog may not exist yet, so it is tested before it is asked whether it is open. Closing
    // it sooner would call into nothing.
    ASSERT_TRUE(Await([&] { return guide() && guide()->IsOpened(); }));
    guide()->EscapeClose();
    Frames(60);
    // The guide has been gone for about a second here while the window is still open, so a price
    // that was free only during his speech would already show its amount.
    EXPECT_EQ(TextAt(window, "Board/Shops/Goods/Price/Amount"), "0");
    window.OnClickClose();
    EXPECT_TRUE(Await([=] { return !lessons->IsTutorialPlaying; }));
    // Closing the window ends the lesson and also marks it in the parameter, which is what the
    // second visit below starts from.
    EXPECT_TRUE(lessons->TutorialCharaQuestParam->IsTutorialFriendOrder);

    // Nor when he is tapped again, though another lesson waits for the player, and ends before he has chosen.
    Frames(60);
    // Started before the tap, so the window opens while a lesson that isn't its own is playing.
    // Its 99 seconds can't run out by themselves during the test.
    lessons->StartInstruction(LessonOf(R"({"type": "WaitSeconds", "time": 99})"));
    Pomms().GetPommsByType(TownPomm::PommType::FriendPomm).back()->OnStrollTap();
    Opened<UI_FriendPommQuest>("lessons/first-guest-again");
    lessons->ForceFinishInstruction();
    const auto goods = window.Object().FindComponent<UI_TownPommQuestItemDetail>();
    // Fills in the same shop again after the other lesson has ended. A price worked out from
    // whether any lesson is playing would turn from 0 to the real one at this point.
    goods->SetUp(goods->Shop(), false);
    EXPECT_EQ(TextAt(window, "Board/Shops/Goods/Price/Amount"), "0");
}

// Also among those who play with decorations.
TEST_F(StreetLessonTest, WhoIsMeantIsTheOnlyOneInTheStreetUntilTheEnd) {
    Enter();
    const auto deco = Street()->Deco()->GetDecos().at(0);
    // Without a pomm at the first decoration, GetPomm(0) below would have nothing to return, so
    // the test stops here.
    ASSERT_GT(deco->DecoModel().PommCount(), 0);
    const auto isSeen = [=] { return deco->DecoModel().GetPomm(0)->parts->IsShow(); };
    ASSERT_TRUE(isSeen());
    const auto lessons = TutorialManager::I();
    lessons->StartInstruction(LessonOf(R"({"type": "HideOtherPomm"}, {"type": "WaitSeconds", "time": 9})"));
    EXPECT_TRUE(Await([=] { return !isSeen(); }));
    lessons->ForceFinishInstruction();
    EXPECT_TRUE(isSeen());
}

// Other cameras look there, too, and see nothing of it.
TEST_F(StreetLessonTest, TheLightLiesOnWhatStandsBesideTheRoad) {
    Enter();
    // The camera first brings the sign into view, then the light is put on the same marker with an
    // offset of zero, so the middle of the light and the marker should meet on the screen.
    TutorialManager::I()->StartInstruction(
        LessonOf(R"({"type": "StreetMarkerFocus", "markerName": "StreetLandSign", "panTime": 0.1},
                    {"type": "ShowSpotLight", "MarkerName : ※以Undefined直接指定坐标": "StreetLandSign", "Offset": [0, 0]},
                    {"type": "WaitSeconds", "time": 9})"));
    const auto light = [] { return TutorialCommonUIManager::I().AssistantSpotLight(); };
    ASSERT_TRUE(Await([&] { return bool(light()); }));
    Frames(2);
    const Transform& mark = light()->Object().Find("Mark")->Transform();
    // The light hangs in a canvas and the sign stands in the street, each seen by its own camera.
    // World positions can't be compared, so both are projected to the screen, where a distance
    // below 2 counts as the same place.
    const Vec2 place(light()->CachedCanvas()->ActiveCamera()->WorldToScreen(mark.WorldPosition()));
    const auto sign = CommonUIManager::I()->GetMarker(MarkerName::StreetLandSign);
    const Vec2 wanted(Street()->Camera()->Main()->WorldToScreen(sign->GetWorldPosition()));
    EXPECT_LT(glm::distance(place, wanted), 2);
}

// Else the player would walk out of it by the first sign.
TEST_F(StreetLessonTest, WhileALessonWantsAPlotNothingElseBesideTheRoadCanBeTapped) {
    Enter();
    // Lists what can be tapped: the objects of the slot rows by name, and the buttons of the
    // extend icon and the parade point all as "Key". Two lists are therefore equal when the same
    // objects are open in the same order and as many buttons are enabled.
    const auto reachable = [] {
        std::vector<std::string> names;
        for (const auto& row : Street()->Object().FindComponents<StreetSlotRow>())
            for (const auto& object : row->AllObjects())
                if (object->IsColliderEnabled()) names.push_back(object->Object().name);
        for (const Ref<Component> holder :
             {Ref<Component>(*Street()->UI()->ExtendIcon()), Ref<Component>(*Header().ParadePoint())})
            for (const auto& key : holder->Object().FindComponents<Button>())
                if (key->IsEnabled()) names.push_back("Key");
        return names;
    };
    const auto before = reachable();
    const auto lessons = TutorialManager::I();
    lessons->StartInstruction(
        LessonOf(R"({"type": "AllLockUI"}, {"type": "WaitClickMarker", "MarkerName": "StreetLandSign"})"));
    Frames(5);
    // One name and no "Key": the wanted sign is open although AllLockUI ran before it, and the
    // other signs and both sets of buttons are shut.
    EXPECT_EQ(reachable(), std::vector<std::string>{"StreetLandSign"});
    lessons->ForceFinishInstruction();
    Frames(5);
    // Compared with the list from before the lesson and not with a fixed one, since some things
    // may have been closed to begin with and must not be opened by the clean-up.
    EXPECT_EQ(reachable(), before);
}

}
