/*
 * Plays served stages and checks what comes of them: the score against its log, the verdict, the
 * gimmicks, the party's helper and the ways in which a stage can end. A test calls Begin() with
 * the number of a stage and uses the managers once that has succeeded. It then runs frames itself
 * or leaves the shooting to PlayOut(), and Verdict() gives the result to look at. Where the server
 * has to answer in a special way, a handler is given to StandIn before the request is due, which
 * for the preparation means before Begin().
 */
#include "ServedStage.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Text.h"
#include "ingame/item/Gimmick.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/mission/MultiProgressRecorder.h"
#include "model/event/EventItemResult.h"
#include "model/event/party/PartyEventResult.h"
#include "model/map/AttractionDirection.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/InGameUpdateProgressApi.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/puzzle/PuzzlePlayLog.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionResult.h"
#include "result/dialogs/UIStepOutDialog.h"
#include "standin/ingame/Play.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

// Entries are "reason:score:...", where they tell of a score.
int SumOfScores(std::string_view sequence) {
    using Reason = Net::PlayInfoReason;
    int sum = 0;
    while (!sequence.empty()) {
        // CutItem takes the piece before the separator off the front of the view, so the loop ends
        // when the log is used up, and a second cut from an entry gives what follows its reason.
        std::string_view entry = CutItem(sequence, ',');
        const Reason reason{*ReadNumber<int>(CutItem(entry, ':'))};
        // The range relies on the order of the enum: a reason that is put between Skill and Combo
        // must have a number as its second item too.
        if (reason >= Reason::Skill && reason <= Reason::Combo) sum += *ReadNumber<int>(CutItem(entry, ':'));
    }
    return sum;
}

class WholeStageTest : public ServedStage, public testing::WithParamInterface<int> {};

TEST_P(WholeStageTest, EndsAndItsScoreIsTheSumOfItsLog) {
    ASSERT_TRUE(Begin(GetParam()));
    // Nothing is shot in these frames, so a score after them could only come from bubbles that
    // broke on their own.
    Frames(180);
    GameManager& game = *GameManager::I();
    EXPECT_EQ(game.Score(), 0) << "the first bubbles break by themselves";
    // Numbers from SCORE_ATTACK_SHORTCUT up leave two tickets and the others three. The same bound
    // decides at the end whether the verdict is Continue.
    EXPECT_EQ(ThePlayer().User->TicketRemaining, GetParam() >= SCORE_ATTACK_SHORTCUT ? 2 : 3);
    ASSERT_TRUE(PlayOut());
    // Kept before Verdict() goes on with the stage, so that points given while the field is
    // cleared would show as a difference.
    const int score = game.Score();
    EXPECT_GT(score, 0);
    EXPECT_EQ(SumOfScores(game.CreatePuzzlePlayLog()->PlayInfoSequence), score);
    EXPECT_EQ(UIManager::I()->Score(), score);

    const auto verdict = Verdict();
    ASSERT_TRUE(verdict);
    EXPECT_EQ(verdict->Result->BaseScore, score);
    EXPECT_EQ(game.Score(), score) << "clearing the field has scored";
    EXPECT_EQ(verdict->StageResultType == StageResultType::Continue, GetParam() >= SCORE_ATTACK_SHORTCUT);
}

INSTANTIATE_TEST_SUITE_P(StandIn, WholeStageTest,
                         testing::Values(101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 112, 113, 114, 115, 116,
                                         117, 118, 119, 120, 121, 122, 123, 124, 125, 126, 127, 128,
                                         SCORE_ATTACK_SHORTCUT, PARTY_SHORTCUT));

// Whose field is hard, or whose goal is far, gets more than one try.
using LaterStageTest = testing::TestWithParam<int>;

TEST_P(LaterStageTest, CanBeWon) {
    bool isWon = false;
    // A lost try is no failure: the seeds 1 to 5 are played in turn until one of them wins, but a
    // stage that can't be begun or played out ends the test at once.
    for (int seed = 1; seed <= 5 && !isWon; ++seed) {
        // Each try gets a fixture of its own, which is gone at the end of the round. TestBody has
        // to be there because it is pure virtual in testing::Test. As gtest doesn't run this
        // object, it calls neither SetUp nor TearDown for it.
        struct : ServedStage {
            void TestBody() override {}
        } play;
        ASSERT_TRUE(play.Begin(GetParam(), seed));
        ASSERT_TRUE(play.PlayOut(AimCarefully));
        // Read before play goes out of scope, since the stage that is asked about belongs to it.
        isWon = MissionManager::I()->ProgressRecorder().IsClearStage();
    }
    EXPECT_TRUE(isWon);
}

INSTANTIATE_TEST_SUITE_P(StandIn, LaterStageTest,
                         testing::Values(107, 108, 109, 110, 111, 112, 113, 114, 115, 116, 117, 118, 119, 120, 121, 122,
                                         123, 124, 125, 126, 127, 128));

std::string LogOfOnePlay(int seed) {
    struct : ServedStage {
        void TestBody() override {}
    } play;
    // A play that fails gives an empty log, which the test below has to tell from a real one.
    if (!play.Begin(106, seed) || !play.PlayOut()) return "";
    return GameManager::I()->CreatePuzzlePlayLog()->PlayInfoSequence;
}

TEST(SeededPlayTest, TheSameSeedGivesTheSameLog) {
    const std::string log = LogOfOnePlay(5);
    // Without this, two plays that both failed would pass as equal.
    EXPECT_GT(log.size(), 100u);
    EXPECT_EQ(LogOfOnePlay(5), log);
    // Shows that the seed matters at all: if it were ignored, the line before would hold just as
    // well.
    EXPECT_NE(LogOfOnePlay(6), log);
}

class GimmickStageTest : public ServedStage, public testing::WithParamInterface<int> {};

TEST_P(GimmickStageTest, ABubbleOfThreeRisesBetweenEachGimmickAndItsWall) {
    ASSERT_TRUE(Begin(GetParam()));
    FieldManager& field = *FieldManager::I();
    // Walks a copy of the list, so that a release which changes the field's own list can't upset
    // the loop.
    for (const auto& bubble : std::vector(field.BubbleObjectList())) bubble->Release();
    ASSERT_FALSE(field.GimmickList().empty());
    for (const auto& gimmick : field.GimmickList()) {
        const float x = gimmick->CachedTransform().LocalPosition().x;
        const auto bubble = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->MyCharaData(), 3);
        // The bubble starts on the gimmick's side of the field: x = -1.2 gives -2.5, and x = 0
        // gives 2.5. Both lie within the walls at 3.2 and -3.2.
        bubble->Emit({std::copysign(2.5f, x), 3}, Vec2(0));
        EXPECT_TRUE(Comes([&] { return bubble->CachedTransform().LocalPosition().y > 9; }, 5)) << "at " << x;
        // Reaching the top isn't enough: a bubble that gets stuck can lose pomms and slip through
        // smaller, so the three must still be there.
        EXPECT_EQ(bubble->InnerCount(), 3);
        // Cleared away so that it can't get in the way of the bubble for the next gimmick.
        bubble->Release();
    }
}

INSTANTIATE_TEST_SUITE_P(StandIn, GimmickStageTest,
                         testing::Values(104, 105, 106, 111, 112, 113, 117, 121, 123, 126, 128));

using GimmickTest = ServedStage;

TEST_F(GimmickTest, ALargeBubbleThatIsWedgedLosesPommsUntilItGetsThroughAndKeepsTheRest) {
    ASSERT_TRUE(Begin(105));
    for (const auto& bubble : std::vector(FieldManager::I()->BubbleObjectList())) bubble->Release();
    // Five pomms start at the place from which three pass unharmed in the test above, so here the
    // size alone makes the bubble stick.
    const auto bubble = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->MyCharaData(), 5);
    bubble->Emit({2.5f, 3}, Vec2(0));
    EXPECT_TRUE(Comes([&] { return bubble->CachedTransform().LocalPosition().y > 9; }));
    const int left = bubble->InnerCount();
    // It has to lose some pomms but stop losing them once it fits, so neither five nor a single
    // one may be left.
    EXPECT_GT(left, 1);
    EXPECT_LT(left, 5);
    Frames(8 * 60);
    EXPECT_EQ(bubble->InnerCount(), left) << "below the ceiling nothing squeezes it";
}

TEST_F(GimmickTest, AGimmickShowsEachHitThatItHasTaken) {
    ASSERT_TRUE(Begin(104));
    const Ref<Gimmick> gimmick = FieldManager::I()->GimmickList().front();
    std::set<const Sprite*> shells;
    // The sprites are gathered before each hit, so the rounds see the gimmick after 0, 1 and 2
    // hits. The set counts a sprite once however often it is seen: one arrow, one shadow and three
    // rings make 5.
    for (int hits = 1; hits <= 3; ++hits) {
        for (const auto& part : gimmick->Object().FindComponents<SpriteRenderer>()) shells.insert(part->sprite.Get());
        gimmick->Hit({});
        Frames(90);
    }
    // The Ref turns false when its object is gone, which the third hit has to bring about.
    EXPECT_FALSE(gimmick);
    EXPECT_EQ(shells.size(), 5u) << "its arrow, a shadow, and a ring for each hit that it takes";
}

TEST_F(GimmickTest, ACrossBreaksWhatLiesAlongItsBeams) {
    ASSERT_TRUE(Begin(117));
    for (const auto& bubble : std::vector(FieldManager::I()->BubbleObjectList())) bubble->Release();
    const Ref<Gimmick> cross = FieldManager::I()->GimmickList().front();
    // Puts a single pomm at an offset from the cross and returns a check to be called later. The
    // check holds pomm by value, because the local variable ends with this call.
    const auto isLeft = [&](Vec2 way) {
        const auto pomm = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->MyCharaData(), 1);
        pomm->Emit(Vec2(cross->CachedTransform().LocalPosition()) + way, Vec2(0));
        return [pomm] { return pomm->IsValidInField(); };
    };
    // Both pomms are in place before the hit. The beams of this cross run aslant, so the one at
    // (-2, 2) breaks while the one straight above it stays.
    const auto above = isLeft({0, 2}), aslant = isLeft({-2, 2});
    cross->Hit({});
    Frames(30);
    EXPECT_TRUE(above());
    EXPECT_FALSE(aslant());
}

// ---- The party's helper

using PartyStageTest = ServedStage;

TEST_F(PartyStageTest, TheHelperBringsBombsAndPommsOfTheLeadersKindAsTimePasses) {
    ASSERT_TRUE(Begin(PARTY_SHORTCUT));
    const auto bombs = [] {
        return std::ranges::count_if(FieldManager::I()->BubbleObjectList(), [](const auto& bubble) {
            // From gives an empty Ref for a bubble of another kind, so it is tested before the
            // effect is asked for.
            const auto item = Ref<BubbleItem>::From(bubble);
            return item && item->EffectType() == Net::PuzzleEffectType::Bomb;
        });
    };
    const auto leaders = [] {
        return std::ranges::count_if(FieldManager::I()->BubbleObjectList(), [](const auto& bubble) {
            const auto chara = Ref<BubbleChara>::From(bubble);
            return chara && chara->CharaIndex() == 0;
        });
    };
    // The counts are taken after the first bubbles have come, so that what follows can be put down
    // to the helper.
    Frames(120);
    const auto bombsBefore = bombs(), leadersBefore = leaders();
    // The counts are compared for equality, so the steps have to be met one after the other: two
    // bombs, four pomms of the leader's kind, then three more bombs. Five bombs at once would
    // never show as two and would fail here.
    EXPECT_TRUE(Comes([&] { return bombs() == bombsBefore + 2; }, 15));
    EXPECT_TRUE(Comes([&] { return leaders() == leadersBefore + 4; }, 20));
    EXPECT_TRUE(Comes([&] { return bombs() == bombsBefore + 5; }, 20));
}

// ---- The ends

using StageEndTest = ServedStage;

TEST_F(StageEndTest, AFirstWinBringsStarsARewardAndATreasure) {
    ASSERT_TRUE(Begin(11001));
    // The verdict's reward goes into the same User, so the coins from before the play are needed
    // to compare with.
    const int coins = GlobalDataManager::I()->User().Coin;
    ASSERT_TRUE(PlayOut());
    const auto verdict = Verdict();
    ASSERT_TRUE(verdict);
    EXPECT_EQ(verdict->StageResultType, StageResultType::Clear);
    EXPECT_EQ(verdict->Rewards.size(), 1u);
    EXPECT_EQ(verdict->GetCharas.size(), 1u);
    EXPECT_EQ(verdict->CharaExps.size(), 4u);
    EXPECT_EQ(verdict->Direction->StageId, 11001);
    EXPECT_TRUE(verdict->Direction->IsFirstClear());
    EXPECT_GT(GlobalDataManager::I()->User().Coin, coins + 500);
}

TEST_F(StageEndTest, ALostStageGivesAHintAndNoReward) {
    ASSERT_TRUE(Begin(11001));
    // With no shots from the outset the play has to end as a loss.
    GameManager::I()->SetRestShootCount(0);
    ASSERT_TRUE(PlayOut());
    const auto verdict = Verdict();
    ASSERT_TRUE(verdict);
    EXPECT_EQ(verdict->StageResultType, StageResultType::Fail);
    EXPECT_TRUE(verdict->Failed);
    EXPECT_TRUE(verdict->Rewards.empty());
}

TEST_F(StageEndTest, AStageWithoutShotsGoesOnForFreeThenForGoldUntilThePlayerGivesUp) {
    ASSERT_TRUE(Begin(11001));
    GameManager& game = *GameManager::I();
    UIStepOutDialog& offer = CommonUIManager::I()->Common<UIStepOutDialog>();
    // Uses up the shots and tells whether the offer came. The frames before and after give the
    // dialog time to finish closing from the last round and opening for the next click.
    const auto runOut = [&] {
        Frames(60);
        game.SetRestShootCount(0);
        const bool isOffered = Comes([&] { return offer.IsOpen(); });
        Frames(60);
        return isOffered;
    };
    const auto hasShots = [&] { return game.RestShootCount() == 5; };
    const int gold = GlobalDataManager::I()->User().Gold;

    ASSERT_TRUE(runOut());
    offer.OnClickcontinue_free();
    EXPECT_TRUE(Comes(hasShots));
    ASSERT_TRUE(runOut());
    offer.OnClickcontinueDiam();
    EXPECT_TRUE(Comes(hasShots));
    // The gold was read before both offers, so this also shows that the first one cost nothing and
    // the second took the whole 30.
    EXPECT_EQ(GlobalDataManager::I()->User().Gold, gold - 30);
    ASSERT_TRUE(runOut());
    // Running out of shots doesn't end the stage by itself: it is still being played while the
    // offer is open, and its record is fixed once the offer is closed.
    EXPECT_TRUE(game.IsPlayingMode());
    offer.OnClickClose();
    EXPECT_TRUE(Comes([&] { return game.HasRecordFixed(); }));
}

TEST_F(StageEndTest, AStageThatIsWonWhileItsOfferIsOnTheWayNeedsNone) {
    ASSERT_TRUE(Begin(11001));
    // The goal is reached while the request for the options is being answered, which is after the
    // last shot and before the offer could open.
    StandIn::I().On<Net::AttractionFailureOptionsApi>(
        [](auto&, auto&) { MissionManager::I()->ProgressRecorder().SetMissionValue(1000); });
    GameManager::I()->SetRestShootCount(0);
    EXPECT_TRUE(Comes([] { return GameManager::I()->HasRecordFixed(); }));
}

TEST_F(StageEndTest, APuzzleSceneWithoutAStageIsAnErrorAndNoMore) {
    // Has to be set before Common is loaded, which then opens the puzzle scene without the
    // parameter that a stage would have given it.
    Options::I().scene = "InGamePuzzle";
    world.LoadScene("Common");
    EXPECT_TRUE(Comes([&] { return !errors.empty(); }));
    EXPECT_EQ(TakeError(), "what opens a page: there is no Orbwell::InGameParam");
    Frames(60);
}

TEST_F(StageEndTest, AFinishThatIsRefusedLeavesTheStage) {
    ASSERT_TRUE(Begin(101));
    StandIn::I().On<Net::AttractionFinishApi>([](auto&, auto&) { throw StandIn::Refusal{.message = "closed"}; });
    GameManager::I()->SetRestShootCount(0);
    ASSERT_TRUE(PlayOut());
    EXPECT_TRUE(Comes([] {
        // This runs each time the condition is asked, so dialogs that open one after another all
        // get their OK until the stage is gone.
        for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
            if (dialog->IsOpen()) dialog->OnClickOk();
        return !GameManager::I();
    }));
    EXPECT_TRUE(Reaches(SceneType::OutGame));
}

TEST_F(StageEndTest, AStartWhoseTicketHasGoneSinceThePreparationLeadsToTheMap) {
    // The ticket goes while the preparation is answered, so it is the start after it that finds
    // none, and Begin() reports false.
    StandIn::I().Also<Net::AttractionPrepareApi>([](auto&, auto&) { ThePlayer().User->TicketRemaining = 0; });
    EXPECT_FALSE(Begin(11001));
    for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
        if (dialog->IsOpen()) dialog->OnClickOk();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_EQ(GlobalDataManager::I()->TicketCount(), 0);
}

TEST_F(StageEndTest, APartyWaitsForItsTimeAndCountsAllMembers) {
    ASSERT_TRUE(Begin(PARTY_SHORTCUT));
    GameManager& game = *GameManager::I();
    game.SetRestShootCount(0);
    ASSERT_TRUE(Comes([&] { return game.HasRecordFixed(); }));
    // The player's own record is fixed by now, but the others play on, so no result may be handed
    // over until the party's time is up.
    Frames(20 * 60);
    EXPECT_FALSE(game.Param()->subSceneParam);
    EXPECT_GT(MissionManager::I()->ProgressRecorder().CurrentTotalMissionValue(), 20);

    const auto verdict = Verdict();
    ASSERT_TRUE(verdict);
    EXPECT_TRUE(game.IsTimeOver());
    EXPECT_EQ(verdict->Result->EventResult->PartyEventResult->PartyProgress->InGameMissionProgresses.size(), 4u);
}

TEST_F(StageEndTest, APartyThatGoesOnWithoutThePlayerSendsHimBackToItsEvent) {
    ASSERT_TRUE(Begin(PARTY_SHORTCUT));
    int asked = 0;
    // Refuses each request for progress and counts them. The count must still be 1 after 600
    // frames, which shows that the client stops asking after such an answer.
    StandIn::I().On<Net::InGameUpdateProgressApi>([&](auto&, auto&) {
        ++asked;
        throw StandIn::Refusal{.type = Net::ExceptionType::Custom, .message = "gone", .code = 104};
    });
    Frames(10 * 60);
    EXPECT_EQ(asked, 1);
    for (const Ref<Dialog>& dialog : CommonUIManager::I()->Object().FindComponents<Dialog>())
        if (dialog->IsOpen()) dialog->OnClickOk();
    EXPECT_TRUE(Reaches(SceneType::OutGame));
    EXPECT_TRUE(Comes([] { return SceneManager::I()->GetSubSceneType(true) == SceneType::EventTop; }));
}

}
