/*
 * Tests of the jigsaw event, from its plain model up to the running screen. The first ones build
 * an event top by hand and read from it which picture is due and how many of its pieces lie;
 * others save opened pieces, load a board or set up a row on their own. The rest enter the event
 * from the map through EventGate, with StandIn answering as the server, and wait until
 * EventJigsawTopManager can be left, the sign that loading and directions are over. Answers that
 * are to differ have to be prepared before the request that reads them.
 */
#include "Screenshot.h"
#include "core/util/SceneObjects.h"
#include "data/DataWorld.h"
#include "data/cache/JigsawData.h"
#include "engine/content/HeavyAssets.h"
#include "engine/draw/Model.h"
#include "events/EventWorld.h"
#include "events/jigsaw/JigsawParser.h"
#include "events/jigsaw/JigsawSaveData.h"
#include "events/jigsaw/assists/UIJigsawEventSupportFriendDialog.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/jigsaw/pictures/UIEventJigsawListDialog.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/EventPlay.h"
#include "model/event/EventTop.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/social/FriendRequest.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/attraction/EventGate.h"
#include "standin/AskStandIn.h"
#include "standin/events/Calendar.h"

using namespace Orbwell;

namespace {

constexpr int JIGSAWS = 80001;

// ---- Where the player stands

// Three pictures of four pieces, with the ids 11 to 13.
Net::JigsawEventTop TopAt(int group, int stage, int points, bool isComplete, bool isPlayed) {
    Net::JigsawEventTop top{.IsPlayedDirection = isPlayed};
    for (int g = 1; g <= 3; ++g) {
        Net::JigsawEventStageGroup picture{.Id = 10 + g, .Group = g};
        for (int s = 1; s <= 4; ++s) picture.Stages.Add(Net::JigsawEventStage{.Stage = s});
        top.StageGroups.Add(picture);
    }
    // Stage is the piece the player works for, counted from 1, so Stage - 1 pieces lie already:
    // group 2 with stage 3 reads as "12:2/4".
    top.UserJigsawEventStatus = std::make_shared<Net::UserJigsawEventStatus>(Net::UserJigsawEventStatus{
        .StageGroup = group,
        .Stage = stage,
        .StageProgress = std::make_shared<Net::ProgressValue>(Net::ProgressValue{.CurrentValue = points}),
        .IsComplete = isComplete});
    return top;
}

// Puts id, opened pieces and their maximum into one string, so that a failed comparison shows all
// three.
std::string Tell(const UserJigsaw& board) {
    return fmt::format("{}:{}/{}", board.Id, board.CurrentIndex, board.MaxCount);
}

TEST(JigsawEventTopTest, AFinishedPictureStaysUntilThereArePointsForTheNext) {
    struct Case {
        int group, stage, points;
        bool isComplete, isPlayed;
        std::string shown, current;
    };
    // Before the direction has played, the shown board is one piece behind: 12:1/4 against 12:2/4.
    // At stage 1 that piece is the last one of the picture before, hence 11:3/4. Once played, the
    // full picture 11 stays with 0 points and gives way to 12 with 120. Group 1 has no picture
    // before it, so it shows its own empty board. A completed event shows the last picture,
    // whatever group and stage say.
    for (const Case& each : {Case{2, 3, 9, false, false, "12:1/4", "12:2/4"},
                             {2, 1, 0, false, false, "11:3/4", "12:0/4"},
                             {2, 1, 0, false, true, "11:4/4", "12:0/4"},
                             {2, 1, 120, false, true, "12:0/4", "12:0/4"},
                             {1, 1, 0, false, true, "11:0/4", "11:0/4"},
                             {1, 1, 0, true, false, "13:3/4", "13:3/4"},
                             {1, 1, 0, true, true, "13:4/4", "13:4/4"}}) {
        const auto top = TopAt(each.group, each.stage, each.points, each.isComplete, each.isPlayed);
        EXPECT_EQ(Tell(top.PerformanceUserJigsaw()), each.shown);
        EXPECT_EQ(Tell(top.CurrentUserJigsaw()), each.current);
    }
}

TEST(JigsawEventTopTest, TheNextRewardIsThatOfAPieceOrOfTheWholePicture) {
    auto top = TopAt(2, 1, 0, false, true);
    const auto reward = std::make_shared<Net::JigsawEventReward>();
    top.Rewards = {{.Group = 2,
                    .StageRewards = {{.Stage = 2, .Reward = reward}, {.Stage = 3, .Reward = reward}},
                    .GroupReward = reward}};
    // Stages 2 and 3 have rewards of their own, so from stage 1 the next one is at 2. Stage 4 has
    // none, and there the reward of the whole picture counts, told as that of its last piece.
    for (const auto& [stage, next] : {std::pair(1, 2), {2, 2}, {3, 3}, {4, 4}}) {
        top.UserJigsawEventStatus->Stage = stage;
        EXPECT_EQ(top.GetNextReward()->Stage, next);
    }
    // Group 1 has no entry among the rewards, which gives null and not the reward of a later
    // group.
    top.UserJigsawEventStatus->StageGroup = 1;
    EXPECT_FALSE(top.GetNextReward());
}

struct JigsawSaveTest : DataWorld {};

TEST_F(JigsawSaveTest, NewPiecesAreKeptUntilTheyHaveBeenShown) {
    JigsawSaveData::SaveJigsawIndex(7, 1, {5});
    JigsawSaveData::SaveJigsawIndex(7, 1, {3});
    EXPECT_EQ(JigsawSaveData::GetOpenInfo(7).BeforeNew().CurrentIndex, 3);
    // Releasing doesn't empty the list at once: both indexes can still be read, in the order in
    // which they were saved. Only the save with 2 below leaves nothing of them, nor of its own
    // index 0.
    JigsawSaveData::Released(JigsawSaveData::GetOpenInfo(7));
    EXPECT_EQ(JigsawSaveData::GetOpenInfo(7).OpenedIndexes, (std::vector{5, 3}));
    EXPECT_TRUE(JigsawSaveData::GetOpenInfo(8).OpenedIndexes.empty());
    JigsawSaveData::SaveJigsawIndex(7, 2, {0});
    EXPECT_TRUE(JigsawSaveData::GetOpenInfo(7).OpenedIndexes.empty());
}

// ---- The board and the top

class JigsawTopTest : public EventWorld {
protected:
    // Ends a stage by the request alone, without playing one, so that the next opening of the top
    // has a new piece to put.
    static void Finish() {
        Net::EventFinishApi api;
        api.Param.EventId = JIGSAWS;
        AskStandIn(api);
    }
    bool Opens() {
        EventGate::OpenEventList(JIGSAWS);
        // The manager exists before its entry is over, so both are asked for.
        return Within(30, [] { return EventJigsawTopManager::I() && EventJigsawTopManager::I()->CanEscape(); });
    }
    // Returns void because ASSERT_TRUE leaves a function with a plain return.
    void GoBack() {
        PressBack();
        ASSERT_TRUE(ComesToMap());
    }
};

TEST_F(JigsawTopTest, ABorrowedPieceComesBackToItsPlaceWhereverTheBoardIs) {
    // The board finds its picture through this table by the id that Load gets, so the entry has to
    // be there first.
    Data().Jigsaw.Save(std::make_shared<Net::Jigsaw>(Net::Jigsaw{.Id = 3, .Path = "jigsaw_sea"}));
    const Ref<JigsawController> board = JigsawController::Create(OutGameUI::I()->Object());
    const RoutineHandle loading = board->StartRoutine(board->Load({.Id = 3, .CurrentIndex = 2}, 5));
    ASSERT_TRUE(Within(5, [&] { return !loading.IsRunning(); }));
    EXPECT_EQ(board->PieceCount(), 6);
    const Ref<GameObject> piece = board->GetPiece(1)->Object();
    // With CurrentIndex 2 the pieces 0 and 1 lie, and piece 2 is the first hidden one.
    EXPECT_TRUE(piece->IsActive());
    EXPECT_FALSE(board->GetPiece(2)->Object().IsActive());
    // Kept as a local position, since the board itself is moved below and the world position of
    // the place moves with it.
    const Vec3 place = piece->Transform().LocalPosition();
    piece->SetParent(OutGameUI::I()->Object(), Keep::LocalValues);
    piece->Transform().scale = Vec3(9);
    board->Object().Transform().position.x = 77;
    // Called for its effect: asking for a piece puts it back under the board, with its old place
    // and scale.
    board->GetPiece(1);
    EXPECT_EQ(piece->Transform().LocalPosition(), place);
    EXPECT_EQ(piece->Transform().scale, Vec3(1));
    // The indexes run from 0 to 5, and one past the end gives null.
    EXPECT_FALSE(board->GetPiece(6));

    Frames(500);
    HeavyAssets::I().MakeRoom(0);  // as for who comes back from a stage
    // Piece 5 lies beyond the opened ones. Its mesh must still be there after room was made down
    // to 0, as it may be needed at any later moment.
    board->GetPiece(5)->SetRatio(0.5f);
    EXPECT_FALSE(HeavyAssets::I().HasGone(*board->GetPiece(5)->Object().GetComponent<MeshRenderer>()->mesh));
}

TEST_F(JigsawTopTest, TheNewestPieceIsPutIntoPlaceOnce) {
    ASSERT_TRUE(GoToEvent("80001"));
    ASSERT_TRUE(Opens());
    GoBack();

    Finish();
    // Opens() would return only when the direction is over, so the top is opened by hand and
    // caught while it shows.
    EventGate::OpenEventList(JIGSAWS);
    ASSERT_TRUE(Within(30, [] {
        const auto top = EventJigsawTopManager::I();
        return top && top->EventTopModelManager()->IsDirectionShow();
    }));
    EXPECT_FALSE(EventJigsawTopManager::I()->Event().IsPlayedDirection);
    // Eight rounds of 25 frames with a picture after each, spread over 200 frames of the motion.
    for (int i = 0; i < 8; ++i) Frames(25), TakeScreenshot(fmt::format("jigsaw/put-{}", i));
    ASSERT_TRUE(Within(30, [] { return EventJigsawTopManager::I()->CanEscape(); }));
    EXPECT_TRUE(EventJigsawTopManager::I()->Event().IsPlayedDirection);
    EXPECT_TRUE(EventJigsawTopManager::I()->Jigsaw()->GetPiece(0)->Object().IsActive());
    GoBack();
    // A second visit finds the direction played already and doesn't repeat it.
    ASSERT_TRUE(Opens());
    EXPECT_TRUE(EventJigsawTopManager::I()->Event().IsPlayedDirection);
}

TEST_F(JigsawTopTest, ASignTellsThatOnePieceIsMissing) {
    StandIn::I().Also<Net::EventTopApi>([](auto&, Net::EventTopResponse& response) {
        // Tops of other events come through here too and carry no jigsaw.
        if (!response.JigsawEvent) return;
        // Stage 4 means three pieces, and as the direction hasn't been played, the third is still
        // to be put when the top opens.
        response.JigsawEvent->UserJigsawEventStatus->Stage = 4;
        response.JigsawEvent->IsPlayedDirection = false;
    });
    ASSERT_TRUE(GoToEvent("80001"));
    EventGate::OpenEventList(JIGSAWS);
    // Being there isn't enough: the sign has to have grown beyond 1.25 before the picture is
    // taken.
    ASSERT_TRUE(Within(60, [this] {
        const auto sign = FindRecursively(world.Root(), "OneMissing");
        return sign && sign->Transform().scale.x > 1.25f;
    }));
    TakeScreenshot("jigsaw/one-missing");
    EXPECT_TRUE(Within(30, [] { return EventJigsawTopManager::I()->CanEscape(); }));
}

TEST_F(JigsawTopTest, PicturesHideWhileTheyGlideAndComeBackWhenTheyRest) {
    ASSERT_TRUE(GoToEvent("80001:ended"));
    ASSERT_TRUE(Opens());
    Press("拼图集");
    ASSERT_TRUE(WaitsFor("2 / 3"));
    Frames(MOTION);
    const auto isSeen = [this] {
        return FindRecursively(Find<UIEventJigsawSnapView>()->Object(), "Board")->IsActive();
    };
    const Vec2 middle = Device::I().screenSize / 2.f;
    // The finger goes 450 to the left in two moves. The board stays visible while it is held,
    // hides at the release when the list glides on, and is back within two seconds on the third
    // picture.
    Press(middle + Vec2(200, 0));
    MoveTo(middle + Vec2(100, 0));
    MoveTo(middle - Vec2(250, 0));
    EXPECT_TRUE(isSeen());
    Release();
    EXPECT_FALSE(isSeen());
    EXPECT_TRUE(Within(2, isSeen));
    EXPECT_TRUE(Says("3 / 3"));
}

// ---- Help for friends

TEST_F(JigsawTopTest, AFriendCanBeHelpedAgainWhenHisTimeIsOverUnlessAPresentIsBack) {
    using Status = Net::JigsawEventAssistStatus;
    auto& dialog = Instantiate<UIJigsawEventSupportFriendDialog>(OutGameUI::I()->Object());
    auto& row = Instantiate<UIJigsawEventSupportFriendListItem>(OutGameUI::I()->Object());
    struct Case {
        Status before;
        int secondsToReturn, secondsToInterval;
        Status now;
    };
    // 60 is still to come and -1 has just passed. An assisting friend becomes free when the
    // interval is over, unless ReturnAt has passed as well: then Returned wins, so that the
    // present can be taken. For a waiting friend only the interval counts, and Returned stays as
    // it is.
    for (const Case& each : {Case{Status::Assisting, 60, 60, Status::Assisting},
                             {Status::Assisting, 60, -1, Status::None},
                             {Status::Assisting, -1, -1, Status::Returned},
                             {Status::Waiting, -1, 60, Status::Waiting},
                             {Status::Waiting, -1, -1, Status::None},
                             {Status::Returned, -1, -1, Status::Returned}}) {
        const auto user = std::make_shared<Net::JigsawEventUser>();
        user->CharaId = 1;
        user->Status = each.before;
        user->ReturnAt = All().Now().AddSeconds(each.secondsToReturn);
        user->IntervalAt = All().Now().AddSeconds(each.secondsToInterval);
        // Setup writes the new status into the user it is given, so the shared object itself is
        // checked.
        row.Setup(user, dialog);
        EXPECT_EQ(user->Status, each.now);
    }
}

TEST_F(JigsawTopTest, WhatTheServerRefusesInTheHistoryCanBeTriedAgain) {
    ASSERT_TRUE(GoToEvent("80001"));
    ASSERT_TRUE(Opens());
    Press("帮好友");
    ASSERT_TRUE(WaitsFor("还能帮忙的次数"));
    Press("帮忙记录");
    ASSERT_TRUE(WaitsFor("加好友"));

    const Ref<Button> ask = Seen("加好友", true)->Object().FindComponentAbove<Button>();
    // A refusal serves one request: the second click below gets through though nothing removes the
    // entry here.
    refusals[Net::FriendRequestSendApi().Path] = {.message = "busy"};
    ask->Click();
    ASSERT_TRUE(WaitsFor("busy"));
    PressBack();
    // The refused button has to be free again, while after success it disappears.
    EXPECT_TRUE(ask->isInteractable);
    ask->Click();
    Frames(2 * MOTION);
    PressBack();
    EXPECT_FALSE(ask->Object().IsActive());

    // Leaving the history asks for the state of the help anew. If that fails, the whole dialog
    // closes and the header returns, so that the player can open it again.
    refusals[Net::EventJigsawAssistInfoApi().Path] = {.message = "busy"};
    PressBack();
    ASSERT_TRUE(WaitsFor("busy"));
    PressBack();
    EXPECT_FALSE(Says("还能帮忙的次数"));
    EXPECT_TRUE(OutGameUI::I()->Header()->IsShow());
    Press("帮好友");
    EXPECT_TRUE(WaitsFor("还能帮忙的次数"));
}

}
