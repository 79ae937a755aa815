/*
 * Plays the two windows that can follow the last shot: the offer to continue the stage and the
 * display of the experience gained. The tests of the offer start the stage, set the remaining
 * shots to 0 and wait for the window. From there they follow the continue request through
 * refusals, payments and lost answers until shots arrive or the stage is over. The tests of
 * experience write levels into the player's cached data, fill the window from matching gains and
 * read its labels before and after the gauges run.
 */
#include "ResultWorld.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/http/Latency.h"
#include "ingame/hud/UIManager.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/skill/SkillManager.h"
#include "model/player/UserChara.h"
#include "model/shop/YbPayments.h"
#include "model/social/Friend.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/stage/ContinueItem.h"
#include "net/NetworkManager.h"
#include "outgame/shop/order/PurchaseManager.h"
#include "result/dialogs/UIStepOutDialog.h"
#include "result/exp/UICharaExpWindow.h"
#include "result/exp/UIResultMyCharaExp.h"
#include "standin/phone/Phone.h"

using namespace Orbwell;

namespace {

// ---- The offer to go on

class ContinueTest : public ResultWorld {
protected:
    using Items = Net::List<Net::ContinueItem>;

    void RunOutOfShots(int type, Items items) {
        // A test that needs a certain state, such as a ready skill, calls Begin itself first, and
        // its stage is kept.
        if (!stage) Begin();
        // The handlers copy type and items, since they are called long after this method has
        // returned. The server promises and later gives the same list.
        StandIn::I().On<Net::AttractionFailureOptionsApi>([=](auto&, Net::AttractionFailureOptionsResponse& offer) {
            offer = {
                .Type = type, .Count = "30", .ProductId = "continue_6", .CurrentGold = "320", .WillGetItems = items};
        });
        StandIn::I().On<Net::AttractionProceedApi>([=, this](auto& request, auto& response) {
            asked = request;
            response.GotItems = items;
        });
        // With no shots left the stage asks the server for its offer, so both handlers have to be
        // in place by now.
        GameManager::I()->SetRestShootCount(0);
        ASSERT_TRUE(Offers("结束这一局"));
    }

    static bool IsOver() { return GameManager::I()->CurrentMode() == GameManager::Mode::GAME_OVER; }

    // The last request that reached the handler for continuing, kept for comparison after the
    // stage has gone on.
    Net::AttractionProceedRequest asked;
};

TEST_F(ContinueTest, ARefusedContinueIsOfferedAgainAndTheNextOneGivesItsBoosts) {
    // The items are told apart by their middle number: 1 brings 5 shots, 99 a combo of 20 and 4 a
    // full skill gauge, as the checks below show.
    RunOutOfShots(2, {{{}, 1, 5}, {{}, 99, 20}, {{}, 4, 0}});
    Picture("continue");
    EXPECT_FALSE(Says("免费继续") || Says("队长分数"));
    // A refusal is used up by one request, so the second press on the same button goes through.
    refusals["/api/attraction/proceed"] = {.message = "钻石不足"};
    Press("继续");
    Press("确定");
    ASSERT_TRUE(Offers("继续"));
    Press("继续");

    GameManager& game = *GameManager::I();
    // The count of the offer is the text "30" and returns to the server as a number.
    EXPECT_EQ(std::tuple(asked.StageId, asked.Type, asked.Count), std::tuple(game.StageId(), 2, 30));
    EXPECT_EQ(game.RestShootCount(), 5);
    EXPECT_EQ(game.MaxCombo(), 20);
    EXPECT_EQ(game.CurrentComboGaugeFillRate(), 1);
    EXPECT_TRUE(game.IsShootable());

    for (int kind = 0; kind < 4; ++kind) game.SetBubbleCharaChainCount(kind, 99);  // or chains might win the stage
    game.SetRestShootCount(0);
    // The boost has filled the gauge, and a skill that can still be used holds the next offer
    // back. Using it lets the stage run out.
    SkillManager::I()->DoSkill();
    ASSERT_TRUE(Offers("结束这一局"));
    Press("结束这一局");
    // The refused and the accepted continue don't count here, only the press that ended the stage.
    EXPECT_EQ(GlobalDataManager::I()->StepDialogCloseTimes, 1);
    EXPECT_TRUE(Comes(IsOver));
}

TEST_F(ContinueTest, ALastShotThatIsStillToChainIsntInterruptedByTheOffer) {
    Begin();
    GameManager& game = *GameManager::I();
    bool stirs = true;
    // The holder reports movement on each twentieth call, so the stage is never quiet for long
    // during the 240 frames. Once stirs is false it reports nothing more.
    game.finishHolders.push_back([&, frame = 0]() mutable { return stirs && ++frame % 20 == 0; });
    game.SetRestShootCount(0);
    Frames(240);
    // The server isn't even asked while something moves, so this counts requests and not windows.
    EXPECT_EQ(Asked("/api/attraction/failure-options"), 0);
    stirs = false;
    EXPECT_TRUE(Offers("结束这一局"));
}

class WonBehindTheOfferTest : public ContinueTest, public testing::WithParamInterface<bool> {};

TEST_P(WonBehindTheOfferTest, NothingIsPaid) {
    RunOutOfShots(2, {{{}, 1, 5}});
    const bool isTaken = GetParam();  // and the window still closes
    // The button is clicked directly, so that the win below comes while the accepted offer is
    // still on its way.
    if (isTaken) Seen("继续", true)->Object().FindComponentAbove<Button>()->Click();
    // This value fulfils the mission, and the win has to take precedence over the offer, whether
    // it was accepted or not.
    MissionManager::I()->ProgressRecorder().SetMissionValue(1000);
    EXPECT_TRUE(Comes(IsOver));
    Frames(MOTION);
    EXPECT_FALSE(Says("结束这一局"));
    EXPECT_EQ(Asked("/api/attraction/proceed"), 0);
}

INSTANTIATE_TEST_SUITE_P(Continue, WonBehindTheOfferTest, testing::Bool());

TEST_F(ContinueTest, ASkillThatIsFullIsNotSoldOnceMore) {
    Begin();
    // The skill is made ready before the shots run out, because the window decides by the state of
    // the gauge which items it shows.
    SkillManager::I()->SetSkillReady();
    RunOutOfShots(2, {{{}, 1, 5}, {{}, 4, 0}});
    Picture("continue_full_skill");
    EXPECT_TRUE(Says("发射次数"));
    EXPECT_FALSE(Says("充满"));
}

TEST_F(ContinueTest, AContinueThatBringsNoShotsLeavesNobodyWaiting) {
    // The item of kind 5 adds 1000 points and no shots. Without a shot or a skill to use, the
    // stage has to end by itself.
    RunOutOfShots(1, {{{}, 5, 1000}});
    const int score = GameManager::I()->MyCharaData()->Score;
    Press("免费继续");
    EXPECT_EQ(GameManager::I()->MyCharaData()->Score, score + 1000);
    EXPECT_TRUE(Comes(IsOver));
}

TEST_F(ContinueTest, AContinueThatBringsOnlyASkillWaitsForItsUse) {
    RunOutOfShots(1, {{{}, 4, 0}});
    Press("免费继续");
    // The stage must neither end nor offer again during these frames, since the full skill is a
    // move that is left.
    Frames(180);
    ASSERT_FALSE(IsOver());
    ASSERT_FALSE(Says("免费继续"));
    SkillManager::I()->DoSkill();
    // What the skill does to the stage isn't fixed here, so a finished stage and a new offer both
    // count.
    EXPECT_TRUE(Comes([this] { return IsOver() || Says("免费继续"); }));
}

TEST_F(ContinueTest, APurchaseIsTheLastOfferOfAStage) {
    RunOutOfShots(3, {{{}, 1, 5}});
    Phone::I().choices[Phone::Topic::Pay] = Phone::NO;
    Press("购买并继续");
    ASSERT_TRUE(WaitsFor("订单支付失败"));
    Press("确定");
    ASSERT_TRUE(Offers("购买并继续"));
    Phone::I().choices.clear();
    Press("购买并继续");
    ASSERT_TRUE(WaitsFor("订单成功！"));
    // The refusal is set before the success message is confirmed, as that confirmation sends the
    // request to continue.
    refusals["/api/attraction/proceed"] = {.message = "忙碌中"};
    Press("确定");
    ASSERT_TRUE(WaitsFor("忙碌中"));
    Press("确定");
    ASSERT_TRUE(Offers("购买并继续"));
    Press("购买并继续");
    // The first order was declined on the phone and the second one paid. The last press uses the
    // paid one again instead of creating a third.
    EXPECT_EQ(Asked("/api/yb-payments/create-order"), 2) << "it was paid for";
    EXPECT_EQ(asked.OrderId, PurchaseManager::I()->currentOrderId);
    EXPECT_EQ(GameManager::I()->RestShootCount(), 5);
    // After a bought continue there is no further offer, so running out ends the stage at once.
    GameManager::I()->SetRestShootCount(0);
    EXPECT_TRUE(Comes(IsOver));
}

TEST_F(ContinueTest, APaymentThatTheServerHearsOfLateIsNotMadeAgain) {
    RunOutOfShots(3, {{{}, 1, 5}});
    bool hasArrived = false;
    // The handler reads the variable at each request. The order looks unpaid at first and paid
    // once hasArrived is set.
    StandIn::I().On<Net::YbPaymentsSearchOrderApi>(
        [&](const auto&, auto& response) { response.PayResult = hasArrived; });
    Press("购买并继续");
    ASSERT_TRUE(Comes([this] { return Says("订单支付失败"); }));
    Frames(MOTION);
    hasArrived = true;
    Press("确定");
    ASSERT_TRUE(Offers("购买并继续"));
    // This press looks up the old order first, finds it paid and continues with it, so the count
    // of created orders stays at 1.
    Press("购买并继续");
    EXPECT_TRUE(Comes([] { return GameManager::I()->RestShootCount() == 5; }));
    EXPECT_EQ(Asked("/api/yb-payments/create-order"), 1);
}

TEST_F(ContinueTest, AnOrderThatTheServerDoesNotKnowIsMadeAnew) {
    RunOutOfShots(3, {{{}, 1, 5}});
    Phone::I().choices[Phone::Topic::Pay] = Phone::FAILURE;
    Press("购买并继续");
    Press("确定");
    Phone::I().choices.clear();
    ASSERT_TRUE(Offers("购买并继续"));
    // The order from the failed payment is looked up before a new one is made. As the server
    // refuses to find it, the next purchase starts from the beginning.
    refusals["/api/yb-payments/search-order"] = {.message = "没有这个订单"};
    Press("购买并继续");
    Press("确定");
    EXPECT_TRUE(WaitsFor("订单成功！"));
    EXPECT_EQ(Asked("/api/yb-payments/create-order"), 2);
}

TEST_F(ContinueTest, OnlyARefusalAfterALostAnswerEndsAPaidOrder) {
    RunOutOfShots(3, {{{}, 1, 5}});
    Press("购买并继续");
    ASSERT_TRUE(WaitsFor("订单成功！"));
    // Sends one continue that is refused, reads the message away and tells whether the offer came
    // back. The key differs because the first request follows the success message and later ones
    // the offer.
    const auto isRefusedAfter = [this](const char* key) {
        refusals["/api/attraction/proceed"] = {.message = "不能继续"};
        Press(key);
        const bool isTold = WaitsFor("不能继续");
        Press("确定");
        return isTold && Offers("购买并继续");
    };
    ASSERT_TRUE(isRefusedAfter("确定"));
    ASSERT_TRUE(isRefusedAfter("购买并继续"));
    // The long latency keeps the answer under way until Reset drops it. From then on it is open
    // whether the server has used the order.
    Latency::I().frames = 200;
    Press("购买并继续");
    Net::NetworkManager::I()->Reset();  // nobody hears the answer
    Latency::I().frames = 1;
    ASSERT_TRUE(Offers("购买并继续"));
    // A plain refusal kept the order twice above. This one follows the lost answer, so the order
    // is given up.
    ASSERT_TRUE(isRefusedAfter("购买并继续"));
    EXPECT_EQ(Asked("/api/yb-payments/create-order"), 1);
    // The order is gone, so this press pays anew and the success message appears again, unlike at
    // the presses before.
    Press("购买并继续");
    EXPECT_TRUE(WaitsFor("订单成功！"));
}

TEST_F(ContinueTest, TheOfferKeepsThePlayerInTheStageAndEndsWithIt) {
    Begin();
    // The slow answer leaves a gap between the last shot and the offer, in which the back key must
    // not open the pause menu.
    Latency::I().frames = 100;
    GameManager::I()->SetRestShootCount(0);
    ASSERT_TRUE(Comes([] { return CommonUIManager::I()->IsFadeShown(); }));
    PressBack();
    EXPECT_FALSE(UIManager::I()->IsPauseOpen());
    ASSERT_TRUE(Offers("结束这一局"));
    SceneManager::I()->ChangeScene({SceneType::OutGame, true}, {}, true);
    ASSERT_TRUE(Reaches(SceneType::OutGame));
    // Leaving the stage from outside has to close the window, too, since nobody has answered it.
    EXPECT_FALSE(Find<UIStepOutDialog>()->IsOpen());
}

TEST_F(ContinueTest, TheRowsTellWhatIsOffered) {
    RunOutOfShots(3, {});
    EXPECT_TRUE(Says("购买并继续"));
    // The text holds the amounts of the visible rows, then a plus for each visible sign. In the
    // first case four items give three rows and the two signs between them. In the third the 5
    // stands before the 1000, although the list has them the other way round.
    const std::pair<Items, std::string> CASES[] = {
        {{{{}, 1, 5}, {{}, 2, 3}, {{}, 4, 0}, {{}, 5, 9}}, "+3 充满 +9 + + "},
        {{{{}, 1, 2}, {{}, 3, 0}}, ""},
        {{{{}, 3, 0}, {{}, 99, 1000}, {{}, 99, 5}}, "+5 +1000 + "},
        {{{{}, 99, 7}}, ""},
        {{}, ""},
    };
    const GameObject& box = *Find<UIStepOutDialog>()->Object().Find("Box");
    for (const auto& [items, rows] : CASES) {
        // The items are set directly and the window is filled again, so the cases need neither the
        // server nor a new stage.
        Net::ContinueItem::willGetItems = items;
        CommonUIManager::I()->StepOutDialogDialog(Action<bool>());
        std::string shown;
        for (const auto& row : box.Find("Boosts")->Children())
            if (row->IsActive()) shown += row->Find("Amount")->GetComponent<Label>()->text + " ";
        for (const auto& sign : box.Find("Signs")->Children())
            if (sign->IsActive()) shown += "+ ";
        EXPECT_EQ(shown, rows);
    }
}

// ---- Experience

class ExperienceTest : public ResultWorld {
protected:
    // From level 1, which ends at 100, to that level. The levels above are 100 long, too.
    static Net::AttractionUserCharaExp Gain(int charaId, int from, int to, int maxLevel = 50) {
        // This is a reference into the cache, so each call also changes the player's own data. For
        // a gain up to 230 that means level 3, reaching from 200 to 300.
        Net::UserChara& own = *GlobalDataManager::I()->Data.UserChara.Get(charaId);
        own.Level = to / 100 + 1;
        own.ExpPrev = to / 100 * 100;
        own.ExpNext = own.ExpPrev + 100;
        own.MaxLevel = maxLevel;
        // The pair at the end holds two scores, 120 without and 140 with a level gained, of which
        // the window shows one.
        return {{}, charaId, 0, 100, from, to, 1, own.Level, to - from, {120, 140}, nullptr};
    }

    std::string TextOfRow(std::size_t row, const char* path) {
        return window->Object()
            .FindComponents<UIResultCharaExp>()
            .at(row)
            ->Object()
            .Find(path)
            ->GetComponent<Label>()
            ->text;
    }

    // Has to be set before TextOfRow is used, which searches below it.
    Ref<UICharaExpWindow> window;
};

TEST_F(ExperienceTest, TheGaugesRunAndTheWindowClosesByItself) {
    Begin();
    const Net::AttractionUserCharaExp ofFriend{.CharaId = 1004, .Friend = Record<Net::Friend>({})};
    ofFriend.Friend->Name = "小雨";
    ofFriend.Friend->CharaId = 1004;
    window = Instantiate<UICharaExpWindow>(GameManager::I()->Object());
    window->CachedCanvas()->camera = GameManager::I()->UICamera();
    // The first list gives the order of the rows, the second the gains in any order. 1005 has no
    // gain and is shown as not owned, and 1004 belongs to the friend.
    window->Set({1001, 1005, 1002, 1003, 1004},
                {Gain(1001, 80, 230), Gain(1002, 10, 55), Gain(1003, 90, 105, 2), ofFriend});
    window->Open();
    // The rows start with what is missing at the old experience: 100 - 80 = 20 and 100 - 90 = 10.
    EXPECT_EQ(TextOfRow(0, "Values/Gauge/Next"), "20");
    EXPECT_EQ(TextOfRow(3, "Values/Gauge/Next"), "10");
    EXPECT_TRUE(Says("尚未获得") && Says("小雨的天天"));
    Frames(110);
    Picture("experience");

    const auto rows = window->Object().FindComponents<UIResultMyCharaExp>();
    ASSERT_TRUE(Comes([&] { return window->IsClosed(); }, 5));
    EXPECT_TRUE(TextOfRow(0, "Values/Level/Text").ends_with("3"));
    // At 230 the level ends at 300, so 70 are missing. The chara at 55 stays in level 1 and lacks
    // 45.
    EXPECT_EQ(TextOfRow(0, "Values/Gauge/Next"), "70");
    EXPECT_EQ(TextOfRow(0, "Values/Score"), "140");
    EXPECT_EQ(TextOfRow(2, "Values/Gauge/Next"), "45");
    EXPECT_EQ(TextOfRow(2, "Values/Score"), "120");
    // 105 reaches level 2, which is the maximum given for this chara, so there is no next level to
    // count towards.
    EXPECT_EQ(TextOfRow(3, "Values/Gauge/Next"), "MAX");
    EXPECT_TRUE(rows[0]->IsPlayedLevelUp() && !rows[2]->IsPlayedLevelUp());
}

}
