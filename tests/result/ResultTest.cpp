/*
 * Ends a stage with a made-up result and follows the result screen from there to the map or into
 * another play. A test first shapes `finish` and `result`, by hand or with AddReward(),
 * AddTreasures() and ScoreAttack(), then calls End(), which shows them. After that it waits for
 * steps or captions, presses buttons and compares texts, server requests and player data. What the
 * screen is to show has to be set before End(), while a test that needs the running stage earlier
 * calls Begin() itself.
 */
#include "ResultWorld.h"
#include "data/ServerDataManager.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "model/player/TicketRecovery.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionFailed.h"
#include "model/treasure/ResultTreasure.h"
#include "outgame/map/MapManager.h"
#include "outgame/treasure/PommShooter.h"
#include "platform/share/ShareManager.h"
#include "result/dialogs/UIRetryTicketRecoverDialog.h"
#include "tutorial/LocalTutorials.h"

using namespace Orbwell;

namespace {

class ResultTest : public ResultWorld {
protected:
    // Adds to `finish`, which End() copies, so a reward added after End() would not reach the
    // screen.
    void AddReward(Net::ItemType type, const std::string& name, int amount) {
        const auto item = std::make_shared<Net::Item>();
        static_cast<Net::IItemIconData&>(*item) = {type, amount, "", name};
        finish.Rewards.Add({.Item = item, .Message = "首次通关奖励"});
    }

    // Twelve on the shelf, of which the last two are new and the first ones open.
    void AddTreasures(std::initializer_list<Net::OpenTreasure> opened) {
        // Replaces the whole treasure record, so changes to `result->Treasure` belong after this
        // call. An empty list means that bubbles were won but none has been opened.
        result->Treasure = Record<Net::ResultTreasure>({.OpenTreasures = opened});
        for (std::uint64_t id = 1; id <= 12; ++id) {
            // Ids 1, 4, 7 and 10 hold coins and the others characters; odd ids get rarity 2 and
            // even ones rarity 1.
            const Net::UserTreasure bubble{.Id = id,
                                           .Type = id % 3 == 1 ? Net::TreasureType::Coin : Net::TreasureType::Chara,
                                           .Rarity = Net::TreasureRarity(1 + id % 2)};
            result->Treasure->DrawingTreasures.Add(bubble);
            if (id > 10) result->Treasure->GetTreasures.Add(bubble);
        }
    }

    static Shared<Net::ScoreAttackTitle> Title(const std::string& name, const std::string& badge) {
        return Record<Net::ScoreAttackTitle>({{}, 1, name, 0, "A", "#ffffff", "#fff3ae", "#553099", badge});
    }

    // Makes the finished stage a score attack that beats the old record of 100000 and the friend's
    // 120000, as BaseScore is 128450. The score is copied here, so a changed BaseScore has to be
    // set beforehand. The returned reference lets a test alter single fields before End().
    Net::ScoreAttackResult& ScoreAttack() {
        finish.InGameType = Net::InGameType::ScoreAttack;
        result->ScoreAttackResult = Record<Net::ScoreAttackResult>(
            {.Score = result->BaseScore,
             .PrevHighScore = 100000,
             .PrevTitle = "见习",
             .Title = "高手",
             .PrevScoreAttackTitle = Title("见习弹射手", "castle_title_mint"),
             .ScoreAttackTitle = Title("云上高手", "castle_title_plum"),
             .Ranking = Record<Net::ScoreAttackResultRanking>(
                 {.FriendRanking = 3, .FriendCharaId = 1002, .FriendHighScore = 120000, .FriendName = "小雨"})});
        return *result->ScoreAttackResult;
    }

    GameObject& ShareKey() { return *screen->Object().Find("Share"); }

    static constexpr auto COINS = Net::ItemType::Coin;
};

// The full course of a won stage: stars, numbers, rewards, then the way out by the back key.
TEST_F(ResultTest, AWonStageCountsUpAndLeadsToTheMap) {
    AddReward(Net::ItemType::Gold, "钻石", 5);
    AddReward(COINS, "金币", 1500);
    AddTreasures({});
    End();
    ASSERT_TRUE(ComesTo(Step::StarResult));
    Frames(75);
    Picture("stars");
    ASSERT_TRUE(ComesTo(Step::StageResult));

    // Each star brings a third of the coins.
    std::set<std::string> coins;
    // The comma expression notes the coin text on every frame and then asks whether the button is
    // active, so the set holds each value that was shown. With 642 coins and three stars these
    // include 214, 428 and 642.
    ASSERT_TRUE(
        Comes([&] { return coins.insert(screen->stageResultParam.coinText->text), screen->IsOkButtonActive(); }));
    EXPECT_TRUE(coins.contains("214") && coins.contains("428") && coins.contains("642"));
    // The confirming button is already active at this moment, but the retry still has to appear.
    EXPECT_FALSE(Says("再来一次"));
    ASSERT_TRUE(Offers("再来一次"));
    for (const char* text : {"第1关", "通关啦", "128,450", "37", "金币\u00A0×1,500"}) EXPECT_TRUE(Says(text)) << text;
    // Comes() collects the steps while it waits, so this compares their order and that none came
    // twice.
    EXPECT_EQ(steps, (Steps{Step::StarResult, Step::StageResult, Step::Reward}));
    Picture("won");

    PressBack();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(ResultTest, HoweverMuchIsWonStaysOnTheScreen) {
    // Five rewards and, after the loop below, ten won bubbles crowd both rows.
    for (int i = 0; i < 5; ++i) AddReward(COINS, "金币", 1500);
    AddTreasures({});
    while (result->Treasure->GetTreasures.size() < 10) result->Treasure->GetTreasures.Add({.Id = 1});
    End();
    ASSERT_TRUE(Offers("再来一次"));
    Picture("much-won");
    for (const char* row : {"Rewards", "Treasures"})
        for (const auto& won : screen->Object().Find(row)->Children()) {
            const RectTransform& rect = RectOf(*won);
            // The corners are converted to the screen object's own space, where the visible width
            // runs from -320 to 320. Checking the left edge of the minimum and the right edge of
            // the maximum covers the whole child, with its scale.
            const Placement place = rect.PlacementWithin(screen->Object());
            EXPECT_GE(place.At(Vec3(rect.LocalRect().min, 0)).x, -320) << row;
            EXPECT_LE(place.At(Vec3(rect.LocalRect().max, 0)).x, 320) << row;
        }
}

TEST_F(ResultTest, AWonStageCanBeSharedAndNoOtherScreenHearsOfThat) {
    End();
    ASSERT_TRUE(Offers("再来一次"));
    bool isCounted = false;
    ShareManager& share = *ShareManager::Instance();
    // This callback stands for another screen that had asked to hear of shares. The share from the
    // result must not call it, though the share itself succeeds and lowers the remaining count
    // from 2 to 1.
    share.SetShareSucceed([&](const std::string&) { isCounted = true; }, {});
    Data().RemainShareCount = 2;
    ASSERT_TRUE(ShareKey().IsActive());
    ShareKey().GetComponent<Button>()->Click();
    Frames(MOTION);
    EXPECT_TRUE(share.IsOpen());
    EXPECT_EQ(std::tuple(share.ScoreCaptionStr, share.IntClearStarNum), std::tuple("第1关", 3));
    Picture("share");
    share.ShareQQScreenShot();
    ASSERT_TRUE(WaitsFor("分享成功"));
    EXPECT_TRUE(TakeError().starts_with("the SDK answers a share"));
    EXPECT_FALSE(isCounted);
    EXPECT_EQ(Data().RemainShareCount, 1);

    // Neither press may leave the result: afterwards the share window is closed and the screen is
    // still in its last step.
    PressBack();
    PressBack();
    EXPECT_FALSE(share.IsOpen());
    EXPECT_EQ(screen->CurrentStep(), Step::Reward);
}

TEST_F(ResultTest, TouchesBringAllAtOnce) {
    End();
    ASSERT_TRUE(ComesTo(Step::StarResult));
    // The first touch ends the star step at once. The star's character must then already be in its
    // final place, or the skipped motion would leave it halfway.
    Tap();
    EXPECT_EQ(screen->CurrentStep(), Step::StageResult);
    const Ref<GameObject> pomm = screen->starResultParam.clearStars[0].Chara();
    EXPECT_EQ(pomm->Parent()->Transform().position, Vec3(164, -970, -200));
    // The second touch cuts the counting short, so the numbers must stand at their final values
    // after 40 frames.
    Tap();
    Frames(40);
    EXPECT_EQ(screen->CurrentStep(), Step::Reward);
    for (const char* text : {"128,450", "37", "642"}) EXPECT_TRUE(Says(text)) << text;
}

TEST_F(ResultTest, ANumberRunsEvenlyUntilItIsSkipped) {
    End();
    ASSERT_TRUE(Offers("确定"));
    int shown = 0;
    // Both routines run on the screen itself and obey the same skip flag. After five frames each
    // value lies strictly between its ends; one frame after the skip each is exactly at its goal,
    // without a rounding remainder.
    screen->StartRoutine(screen->IEUpdateTextInt(100, 90000, [&](int number) { shown = number; }));
    float rate = 0;
    screen->StartRoutine(screen->IEUpdateTextFloat(1, 1.25f, [&](float number) { rate = number; }));
    Frames(5);
    EXPECT_TRUE(shown > 100 && shown < 90000) << shown;
    EXPECT_TRUE(rate > 1 && rate < 1.25f) << rate;
    screen->SetSkip(true);
    Frames(1);
    EXPECT_EQ(std::tuple(shown, rate), std::tuple(90000, 1.25f));
}

TEST_F(ResultTest, ALostStageHasNoStars) {
    // The clear flag and the star count are separate fields, so a lost stage sets both. The 642
    // coins stay and are still shown.
    finish.IsClear = false;
    result->ClearStarAmount = 0;
    End();
    ASSERT_TRUE(Offers("再来一次"));
    EXPECT_TRUE(Says("再接再厉") && Says("642"));
    EXPECT_FALSE(Says("通关啦") || ShareKey().IsActive());
    Picture("lost");
}

TEST_F(ResultTest, WithoutAResultItGoesToTheMap) {
    // The screen still has to be found by End(), and then leaves by itself, without a press.
    finish.Result = nullptr;
    End();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(ResultTest, AKindOfStageThatNobodyKnowsCanBeLeft) {
    finish.InGameType = Net::InGameType(77);
    End();
    ASSERT_TRUE(Offers("确定"));
    // The unknown type is reported as an error, yet the confirming button is offered all the same,
    // so the player isn't stuck.
    EXPECT_EQ(TakeError(), "unsupported InGameType: 77");
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

// Confirming the result opens the castle's question instead of leaving at once.
TEST_F(ResultTest, TheCastleIsOfferedOnTheWayOut) {
    finish.IsOpenCastleDialog = true;
    End();
    ASSERT_TRUE(Offers("确定"));
    Press("确定");
    Picture("castle");
    Press("去城堡");
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

// ---- Treasures

TEST_F(ResultTest, TreasuresAreShotOpenAndOnlyTheLastOffersARetry) {
    Net::OpenTreasure pomm{.Id = 2, .TreasureRarity = Net::TreasureRarity::Rarity1, .Type = Net::ItemType::Chara};
    pomm.CharaId = 1005;
    pomm.IsNew = true;
    // The order matters: the coins are opened first by a tap, the character second by the skip
    // button. The retry may appear with the second alone, since another treasure still waits
    // before that.
    AddTreasures({{.Id = 1, .TreasureRarity = Net::TreasureRarity::Rarity2, .Type = COINS, .Amount = 3000}, pomm});
    End();
    ASSERT_TRUE(Offers("确定"));
    EXPECT_FALSE(Says("再来一次"));
    Press("确定");
    Frames(22);
    Picture("strap");
    ASSERT_TRUE(WaitsFor("点一下"));
    Picture("shelf");
    Tap();
    ASSERT_TRUE(WaitsFor("金币 ×3,000"));
    EXPECT_FALSE(Says("再来一次"));
    Picture("coins");
    Press("确定");

    ASSERT_TRUE(WaitsFor("再开一个"));
    Picture("remain");
    // Skipping goes straight to what was in the bubble, and the shooter has to be gone by then.
    Press("跳过");
    ASSERT_TRUE(WaitsFor("珊珊"));
    EXPECT_FALSE(Find<PommShooter>());
    EXPECT_TRUE(Says("再来一次"));
    Picture("pomm");
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(ResultTest, ABubbleWithAKnownPommIsExplainedBeforeHeGoesOn) {
    AddTreasures({});
    // The first won bubble, number 11, is turned into one whose character is fixed beforehand.
    result->Treasure->GetTreasures[0].Type = Net::TreasureType::DefinedChara;
    result->Treasure->GetTreasures[0].CharaId = 1002;
    Begin();
    // Clearing the bits comes after Begin(), which runs TeachPlayer(), and before End(), so that
    // the explanation is still due when the result appears. End() finds the stage begun and
    // doesn't start another.
    LocalTutorials::SetBitsOf(LocalTutorials::DOMAINS[0], 0);
    End();
    ASSERT_TRUE(WaitsFor("你已经有的噗噗"));
    EXPECT_FALSE(Says("再来一次"));
    Picture("known-pomm");
    Press("知道了");
    EXPECT_TRUE(Offers("再来一次"));
}

// The longest way to a retry: the result, the failed attraction's words, then one opened treasure.
// Once the new play runs, the treasure's text must be gone.
TEST_F(ResultTest, ARetryFromATreasureLeavesNothingOfItBehind) {
    finish.Failed = std::make_shared<Net::AttractionFailed>();
    AddTreasures({{.Id = 99,
                   .TreasureType = Net::TreasureType::Coin,
                   .TreasureRarity = Net::TreasureRarity::Rarity1,
                   .Type = COINS,
                   .Amount = 5}});
    // A header that can't be loaded must not hold up the treasure; the errors it logs are dropped
    // at the end.
    result->Treasure->HeaderAssetPath = "no_such_header";
    End();
    ASSERT_TRUE(Offers("确定"));
    Press("确定");
    EXPECT_TRUE(Says("别灰心"));
    ASSERT_TRUE(Offers("跳过"));
    EXPECT_TRUE(Says("幸运时刻"));
    Press("跳过");
    ASSERT_TRUE(Offers("再来一次"));
    Press("再来一次");
    Press("出发");
    ASSERT_TRUE(Comes([] { return GameManager::I() && GameManager::I()->IsPlayingMode(); }));
    EXPECT_FALSE(Says("金币 ×5"));
    ForgetMissingBundles();
}

// ---- The score attack

TEST_F(ResultTest, AHighScoreBringsATitleAndOvertakesAFriend) {
    ScoreAttack();
    result->KoloTimeLine = Record<Net::KoloTimeLine>({.Type = Net::KoloTimelineType::ScoreAttackResult});
    End();
    // The old title is awaited before the new one, so the change itself is seen and not just its
    // outcome.
    ASSERT_TRUE(WaitsFor("见习弹射手"));
    ASSERT_TRUE(Comes([&] { return Says("云上高手"); }));
    Frames(20);
    Picture("title");
    ASSERT_TRUE(Offers("再来一次"));
    // The gain over the old record is 128450 - 100000 = 28,450.
    EXPECT_TRUE(Says("28,450") && Says("新纪录"));
    Picture("scoreattack");

    Press("确定");
    const auto heightOf = [&](const char* name) { return Seen(name)->Rectangle().WorldPosition().y; };
    // A larger y is higher up. The third place starts below the fourth and has risen above it 80
    // frames later, which is the overtaking.
    EXPECT_LT(heightOf("第3名"), heightOf("第4名"));
    Frames(80);
    EXPECT_GT(heightOf("第3名"), heightOf("第4名"));
    EXPECT_FALSE(Says("再来一次"));
    Picture("ranking");

    Press("确定");
    EXPECT_TRUE(Says(Message::SCORE_ATTACK_HIGHT_SCORE_SHARE));
    PressBack();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(ResultTest, ATrainingCountsForNoRecordAndMissingPicturesHoldNothingUp) {
    Net::ScoreAttackResult& attack = ScoreAttack();
    // The score of 128450 would beat the record of 100000, but a training must not announce one.
    attack.IsFriendCharaTraining = true;
    attack.PrevScoreAttackTitle->IconBackgroundAssetName = "no_such_badge";
    End();
    ASSERT_TRUE(Offers("确定"));
    EXPECT_TRUE(Says("见习弹射手") && Says("不计入最高分"));
    ForgetMissingBundles();
    EXPECT_FALSE(Says("新纪录"));
    Press("确定");
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

// ---- Once more

TEST_F(ResultTest, ARefusedRetryLeavesTheButtonsAndTheNextOneBeginsTheStage) {
    End();
    ASSERT_TRUE(Offers("再来一次"));
    // The entry isn't taken out again before the second try, which nevertheless has to go through.
    refusals["/api/attraction/prepare"] = {.message = "closed"};
    Press("再来一次");
    Picture("ticket");
    Press("出发");
    // The buttons stay locked until the refusal's message is confirmed. Then the fade and the
    // map's flag must be reset too, or the screen would be left half on its way out.
    EXPECT_FALSE(screen->IsOkButtonActive());
    Press("确定");
    EXPECT_TRUE(screen->IsOkButtonActive());
    EXPECT_FALSE(CommonUIManager::I()->IsFadeShown());
    EXPECT_FALSE(MapManager::TongGuaning);

    Press("再来一次");
    Press("出发");
    ASSERT_TRUE(Comes([] { return GameManager::I() && GameManager::I()->IsPlayingMode(); }));
    // The reference turns empty once the result screen is destroyed. The new play runs on the same
    // parameter object as the first, now marked as a retry.
    EXPECT_FALSE(screen);
    EXPECT_EQ(GameManager::I()->Param(), stage);
    EXPECT_TRUE(stage->isRetry);
    // One start belongs to Begin() and one to the second try; the refused try must not get as far
    // as this request.
    EXPECT_EQ(Asked("/api/attraction/start"), 2);
}

TEST_F(ResultTest, AScoreAttackIsTriedAgainWithANewDeckAndNoLongerAsATraining) {
    Begin(SCORE_ATTACK_SHORTCUT);
    // Begin() comes first because `stage` is null before it. The friend's id marks the training
    // that the retry has to drop.
    stage->friendUserId = 7;
    ScoreAttack();
    End();
    ASSERT_TRUE(Offers("再来一次"));
    Press("再来一次");
    Press("出发");
    EXPECT_TRUE(Comes([] { return GameManager::I() && GameManager::I()->IsPlayingMode(); }));
    // One deck was drawn for the first play and another for the retry.
    EXPECT_EQ(Asked(Net::ScoreAttackLotDeckCharasApi().Path), 2);
    EXPECT_EQ(stage->friendUserId, 0);
}

TEST_F(ResultTest, WithoutTicketsSomeCanBeBoughtForTheRetry) {
    End();
    ASSERT_TRUE(Offers("再来一次"));
    Player().TicketRemaining = 0;
    // Recovery starts now, so no ticket has come back by waiting when the retry is pressed.
    Player().TicketRecoveryStartedAt = GlobalDataManager::I()->Now();
    Press("再来一次");
    ASSERT_TRUE(Offers("补充"));
    PressBack();
    EXPECT_TRUE(screen->IsOkButtonActive()) << "closing it tries nothing";

    Press("再来一次");
    ASSERT_TRUE(Offers("补充"));
    const int coins = Player().Coin;
    // Seven presses ask for more than can be had: five tickets are the most that the checks below
    // allow.
    for (int i = 0; i < 7; ++i)
        Seen("补充门票")->Object().Parent()->Parent()->Find("Can/Plus")->GetComponent<Button>()->Click();
    Picture("recover");
    const auto shop = Find<UIRetryTicketRecoverDialog>();
    // Two quick presses and a close while the request is on its way must lead to one purchase, and
    // the retry must still go on after it.
    shop->OnClickRecoverFromCoin();
    shop->OnClickRecoverFromCoin();
    shop->OnClickClose();
    ASSERT_TRUE(WaitsFor("补充了5张门票"));
    EXPECT_EQ(Asked(Net::TicketRecoverApi().Path), 1);
    EXPECT_EQ(Player().Coin, coins - 5 * GlobalDataManager::I()->RequiredCoinPerTicket);
    Press("确定");
    EXPECT_TRUE(Comes([] { return GameManager::I() && GameManager::I()->IsPlayingMode(); }));
}

}
