#include "Screenshot.h"
#include "data/cache/UserCharaData.h"
#include "model/player/TicketRecovery.h"
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/social/Friend.h"
#include "model/social/FriendCharaTraining.h"
#include "model/social/FriendRequest.h"
#include "outgame/hub/HubWorld.h"
#include "outgame/hub/header/UITicketCheckDialog.h"
#include "social/training/FriendCharaTrainingDialog.h"
#include "social/training/FriendCharaTrainingHistoryDialog.h"
#include "social/training/FriendCharaTrainingItem.h"
#include "social/training/FriendCharaTrainingPlayConfiremDialog.h"
#include "social/training/FriendCharaTrainingReturnCharaDialog.h"
#include "social/training/FriendCharaTrainingSetCharaViewer.h"
#include "social/training/UserCharaIntervals.h"
#include "social/training/select/FriendCharaTrainingCharaSelect.h"
#include "standin/StandIn.h"
#include "standin/training/Training.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"
#include "ui/message/ImageDialog.h"

using namespace Orbwell;

namespace {

class TrainingTest : public HubWorld {
protected:
    // A dialog may be found and yet not be opened, so both are asked. Where none is found the
    // answer is false, so a test may ask before the dialog has ever been shown.
    template<class T>
    static bool IsOpen() {
        const auto dialog = Hub().OutgameDialog()->Find<T>();
        return dialog && dialog->IsOpened();
    }

    // Takes back the flag first, because some tests open the training twice and the second opening
    // must not pass on the closing of the first.
    void Open() {
        *hasClosed = false;
        // The callback holds its own share of the flag and not the fixture, so a late call writes
        // to memory that still exists.
        Hub().OutgameDialog()->OpenFriendCharaTraining({}, [closed = hasClosed] { *closed = true; });
        Frames(60);
    }

    // The next time it opens.
    static void OfferStrangers() {
        // The shared flag lives as long as the handler does. The first answer finds it false, sets
        // it and brings the offer. The later ones find it true and stay as they are, so a second
        // opening shows the friends again.
        StandIn::I().Also<Net::FriendCharaTrainingTopApi>([isOver = std::make_shared<bool>()](auto&, auto& response) {
            if (std::exchange(*isOver, true)) return;
            response.FriendRequestAutoSend = std::make_shared<Net::FriendRequestAutoSend>();
            response.FriendRequestAutoSend->IsShow = true;
            response.FriendRequestAutoSend->SendCount = 5;
            response.FriendRequestAutoSend->ImageAssetPath = "friend_offer";
        });
    }

    // The game still calls back while the world ends.
    const std::shared_ptr<bool> hasClosed = std::make_shared<bool>(false);
};

TEST_F(TrainingTest, AnOpeningThatFailsEndsAndTheNextOneWorks) {
    bool refuses = true;
    // Read by reference at each call: the same handler spoils the first answer and leaves the
    // second alone once refuses is false.
    StandIn::I().Also<Net::FriendCharaTrainingTopApi>([&](auto&, auto& response) {
        if (refuses) response.CampaignInfo = nullptr;
    });
    Open();
    // Whoever opened the training hears of its end even where no dialog came up.
    EXPECT_TRUE(*hasClosed);
    EXPECT_FALSE(IsOpen<FriendCharaTrainingDialog>());
    refuses = false;
    Open();
    EXPECT_TRUE(IsOpen<FriendCharaTrainingDialog>());
}

TEST_F(TrainingTest, WhatItHasLedToClosesWithIt) {
    Open();
    const auto training = Hub().OutgameDialog()->Find<FriendCharaTrainingDialog>();
    ASSERT_TRUE(training);
    training->Object().FindComponent<FriendCharaTrainingItem>()->OnClick();
    Frames(60);
    EXPECT_TRUE(IsOpen<FriendCharaTrainingPlayConfiremDialog>());
    // Closes the training itself while the question it has led to is still on top, which must go
    // with it.
    training->CloseDialog();  // as a refused play does
    Frames(60);
    EXPECT_FALSE(IsOpen<FriendCharaTrainingPlayConfiremDialog>());
    EXPECT_TRUE(*hasClosed);
}

TEST_F(TrainingTest, WhoLeavesForTicketsHasLeftTheTraining) {
    StandIn::I().On<Net::TicketAvailableAmountsApi>(
        [](auto&, auto& sources) { sources.AvailableTicketType = Net::ReceivableTicketType::Present; });
    bool isThere = false;
    // Takes the place of the present box, so that arriving there only sets the flag.
    Hub().features.Add(Feature::PresentBox, Header(), [&](auto&) { isThere = true; });
    // With no ticket left, and the recovery starting just now, none can have come back by the time
    // he presses play, and the ticket dialog has to appear.
    All().User().TicketRemaining = 0;
    All().User().TicketRecoveryStartedAt = All().Now();
    Open();
    Hub()
        .OutgameDialog()
        ->Find<FriendCharaTrainingDialog>()
        ->Object()
        .FindComponent<FriendCharaTrainingItem>()
        ->OnClick();
    Frames(60);
    Hub().OutgameDialog()->Find<FriendCharaTrainingPlayConfiremDialog>()->OnClickPlay();
    ASSERT_TRUE(Await([] { return IsOpen<UITicketCheckDialog>(); }));
    TakeScreenshot("friends/training-tickets");
    Tap(*Hub().OutgameDialog()->Find<UITicketCheckDialog>(), "Box/Go");
    // He has arrived and the training has reported its end. Had it stayed open, it would lie
    // beneath the page he went to.
    EXPECT_TRUE(isThere && *hasClosed);
    EXPECT_FALSE(IsOpen<FriendCharaTrainingPlayConfiremDialog>());
}

TEST_F(TrainingTest, TheQuestionTellsTheWholeStayAndClosesWithTheRest) {
    // 3 * 60 * 60 = 10800 seconds, which the question has to show as 3 hours.
    StandIn::I().Also<Net::FriendCharaTrainingTopApi>(
        [](auto&, auto& response) { response.NeedTimeSecond = 3 * 60 * 60; });
    Open();
    const auto training = Hub().OutgameDialog()->Find<FriendCharaTrainingDialog>();
    training->Object().FindComponent<FriendCharaTrainingSetCharaViewer>()->OnClickSetChara();
    Frames(60);
    Hub().OutgameDialog()->Find<FriendCharaTrainingCharaSelect>()->OnCallButton();
    Frames(180);
    ASSERT_TRUE(IsOpen<FriendCharaTrainingCharaSelectConfiremDialog>());
    const auto question = Hub().OutgameDialog()->Find<FriendCharaTrainingCharaSelectConfiremDialog>();
    EXPECT_EQ(TextAt(*question, "Box/Time"), "特训会持续3小时");
    training->CloseDialog();  // as at the end of the campaign
    Frames(60);
    // Asks the very dialog that was found before, as a new search might find none and would prove
    // less.
    EXPECT_FALSE(question->IsOpen());
}

TEST_F(TrainingTest, WhoHasNoFriendsIsOfferedSome) {
    // By reference, so that the friends are forgotten in the roster itself and not in a copy.
    for (OtherPlayer& other : Roster::I().Players)
        if (other.IsFriend()) other.Forget();
    Open();
    const auto training = Hub().OutgameDialog()->Find<FriendCharaTrainingDialog>();
    EXPECT_FALSE(training->Object().FindComponent<FriendCharaTrainingItem>());
    TakeScreenshot("friends/training-offer");
    // Counted before and after, since the roster may already hold people he has asked. What
    // matters is the difference of 3.
    const auto asked = [] { return Roster::I().Those(Relation::WeAsk).size(); };
    const auto before = asked();
    training->OnClickRandomRequest();
    Frames(30);
    // Looked at before the dialog is awaited: the shield must not be filled after these 30 frames.
    EXPECT_FALSE(Hub().Shield()->IsFilled());
    ASSERT_TRUE(Await([] { return IsOpen<ImageDialog>(); }));
    TakeScreenshot("friends/training-asked");
    EXPECT_EQ(asked(), before + 3);
    Hub().OutgameDialog()->Find<ImageDialog>()->OnClickOk();
    Frames(60);
    training->OnClickClose();
    Frames(60);
    EXPECT_TRUE(*hasClosed);
}

TEST_F(TrainingTest, WhoHasComeAgainKeepsHisFriendsInViewWhenAllStrangersAreAsked) {
    OfferStrangers();
    Open();
    const auto training = Hub().OutgameDialog()->Find<FriendCharaTrainingDialog>();
    training->OnClickRandomRequest();
    // Too short on purpose: he leaves while the requests may still be under way, so that their
    // outcome meets the second opening.
    Frames(10);
    training->OnClickClose();
    Frames(40);
    ASSERT_TRUE(*hasClosed);
    Open();
    EXPECT_TRUE(training->Object().FindComponent<FriendCharaTrainingItem>());
    // Time enough for what is left of the first visit to arrive. It must neither switch to the
    // empty view nor bring up the dialog about the requests.
    Frames(240);
    EXPECT_FALSE(training->Object().Find("Box/Empty")->IsActive());
    EXPECT_FALSE(IsOpen<ImageDialog>());
}

TEST_F(TrainingTest, RequestsThatHaveAllFailedAreNotCalledSent) {
    OfferStrangers();
    // Refuses each request, so that not one succeeds and the title has to speak of failure.
    StandIn::I().Also<Net::FriendRequestSendApi>([](auto&, auto&) { throw StandIn::Refusal{}; });
    Open();
    Hub().OutgameDialog()->Find<FriendCharaTrainingDialog>()->OnClickRandomRequest();
    ASSERT_TRUE(Await([] { return IsOpen<ImageDialog>(); }));
    EXPECT_EQ(TextAt(*Hub().OutgameDialog()->Find<ImageDialog>(), "Box/Title/Text"), "申请好友失败");
}

TEST_F(TrainingTest, AfterTheCampaignThePlayerGetsHisPommBackAndThenTheHistory) {
    Training& campaign = Training::I();
    const int charaId = ThePlayer().UserCharas[0].CharaId;
    Term{.name = "training", .days = 12}.BeginAnew(10);  // it has ended yesterday
    campaign.CharaId = charaId;
    // The return lies two hours back, so the stay is complete and the opening leads to the result
    // instead of the training.
    campaign.ReturnAt = DateTime::Now().AddHours(-2);
    // Copied before the opening, which already adds the experience to the player's data.
    const int before = All().Data.UserChara.Get(charaId)->Exp;
    Open();
    EXPECT_FALSE(IsOpen<FriendCharaTrainingDialog>());
    ASSERT_TRUE(IsOpen<FriendCharaTrainingReturnCharaDialog>());
    EXPECT_GT(All().Data.UserChara.Get(charaId)->Exp, before);
    const auto result = Hub().OutgameDialog()->Find<FriendCharaTrainingReturnCharaDialog>();
    // The comma presses close and then yields whether the dialog is gone, so each try presses anew
    // until a press is taken.
    ASSERT_TRUE(Await([&] { return result->OnClickClose(), !result->IsOpened(); }));
    ASSERT_TRUE(Await([] { return IsOpen<FriendCharaTrainingHistoryDialog>(); }));
    // The history still belongs to the same opening. The callback has to wait until that is closed
    // too.
    EXPECT_FALSE(*hasClosed);
    Frames(60);
    Hub().OutgameDialog()->Find<FriendCharaTrainingHistoryDialog>()->OnClickClose();
    Frames(60);
    EXPECT_TRUE(*hasClosed);
}

TEST_F(TrainingTest, APommRestsAsLongAsTheServerSays) {
    Net::UserCharaInterval rest;
    const auto pomm = All().Data.UserChara.GetByIndex(0);
    rest.UserCharaId = pomm->Id;
    // A rest that ended a second ago no longer counts, although its entry is there. The entry
    // names the player's own copy by Id, while the question is asked by CharaId.
    rest.RefleshAt = All().Now().AddSeconds(-1);
    UserCharaIntervals intervals({rest});
    EXPECT_FALSE(intervals.IsInterval(pomm->CharaId));
    rest.RefleshAt = All().Now().AddSeconds(60);
    // The second entry for the same pomm replaces the first, so the time that comes back is the
    // one 60 seconds ahead.
    intervals.AddOrUpdate(std::make_shared<Net::UserCharaInterval>(rest));
    EXPECT_EQ(intervals.TryGetRefreshAt(pomm->CharaId), rest.RefleshAt);
    // An answer may bring no interval. Null has to be accepted, and a pomm without an entry
    // doesn't rest.
    intervals.AddOrUpdate(nullptr);
    EXPECT_FALSE(intervals.IsInterval(All().Data.UserChara.GetByIndex(1)->CharaId));
}

}
