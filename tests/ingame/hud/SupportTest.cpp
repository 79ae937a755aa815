/*
 * Checks the helpers' effects in two stages. The first tests use the dispatcher alone and note
 * which effects it reports for a combo, a shot or a passing second. The others set the combo in a
 * loaded stage and count what lies in the field once the directions have played. Effects are told
 * apart by their amounts, which is why these differ within a test.
 */
#include "LoadedStageWorld.h"
#include "ingame/AutoPlayer.h"
#include "ingame/support/PuzzleSupportEffectEventDispatcher.h"
#include "model/event/jigsaw/JigsawEventUser.h"

using namespace Orbwell;
using Net::InGameType;
using Type = Net::PuzzleSupportEffectType;

namespace {

class SupportTest : public LoadedStageWorld {
protected:
    // The parameter combo is the trigger count in general: with another trigger type it means
    // shots or seconds.
    static Net::PuzzleSupportEffect Gifts(Type type, int combo, int amount) {
        Net::PuzzleSupportEffect effect{.Type = type,
                                        .TriggerCount = combo,
                                        .DestAmount = amount,
                                        .DestType = Net::PuzzleSupportDestType::Item,
                                        .EffectDataAsset = "Support_Gift"};
        Make(effect.DestItem).ItemId = GIFT;
        return effect;
    }

    static Net::PuzzleSupportEffectList ByCombo(Net::List<Net::PuzzleSupportEffect> effects) {
        return {.TriggerType = Net::PuzzleSupportTriggerType::Combo, .List = effects};
    }

    // Empty bubbles, gifts and pomms in the field.
    static std::array<int, 3> Field() {
        std::array<int, 3> counts{};
        for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
            const auto item = Ref<BubbleItem>::From(bubble);
            // The place is 2 for what isn't an item, 1 for a gift and 0 for any other item.
            // Bubbles that don't count in the field add 0.
            counts[!item ? 2 : item->ItemId() == GIFT] += bubble->IsCountingInField();
        }
        return counts;
    }
};

TEST_F(SupportTest, EachEffectIsReportedOnceWhenItsCountIsReached) {
    Play();
    PuzzleSupportEffectEventDispatcher dispatcher(
        ByCombo({Gifts({}, 10, 1), Gifts({}, 0, 2), Gifts({}, 5, 3), Gifts({}, 10, 4), Gifts({}, 3, 5)}));
    std::vector<std::vector<int>> batches;
    dispatcher.OnConsumed.Add([&](const SupportBatch& batch) {
        batches.emplace_back();
        for (const auto& effect : batch) batches.back().push_back(effect->DestAmount);
    });
    // Combo 2 reaches nothing and 4 reaches the count of 3. Then 12 reaches 5 and both tens,
    // reported together in list order and not by count. The effect with count 0 isn't reported,
    // and after the reset a second 12 brings nothing new.
    for (const int combo : {2, 4, 12, 0, 12}) Game()->SetCurrentCombo(combo);
    EXPECT_EQ(batches, (std::vector<std::vector<int>>{{5}, {1, 3, 4}}));
}

TEST_F(SupportTest, ShotsCountWhenTheyLandAndSecondsWhenTheyAreOver) {
    Play();
    using enum Net::PuzzleSupportTriggerType;
    PuzzleSupportEffectEventDispatcher shots({.TriggerType = Shot, .List = {Gifts({}, 1, 1)}}),
        seconds({.TriggerType = TimeSec, .List = {Gifts({}, 3, 1)}});
    bool hasShot = false, hasWaited = false;
    shots.OnConsumed.Add([&](const SupportBatch&) { hasShot = true; });
    seconds.OnConsumed.Add([&](const SupportBatch&) { hasWaited = true; });
    // ShootOnce() has fired when the next line looks, but the shot isn't counted yet.
    ASSERT_TRUE(PlayUntil(CanShoot) && ShootOnce());
    EXPECT_FALSE(hasShot);
    ASSERT_TRUE(PlayUntil([&] { return hasShot; }, 120));
    EXPECT_FALSE(hasWaited);
    // Waits longer than the three seconds need. The elapsed time then shows that the effect came
    // neither early nor late.
    ASSERT_TRUE(PlayUntil([&] { return hasWaited; }, 240));
    EXPECT_NEAR(Game()->ElapsedTime(), 3, 0.1);
}

TEST_F(SupportTest, FriendsActAtTheirCueOneBatchAfterTheOther) {
    InGameEventParam& event = Event(InGameType::JigsawEvent);
    event.jigsawSupportUsers = {{.Name = "小美", .CharaId = 1005, .IsBestFriend = true},
                                {.Name = "阿杰", .CharaId = 1004}};
    // The second list would bring 9 gifts, an amount that would show in the counts below if it
    // were played.
    Make(event.jigsawEventPrepare).PuzzleSupportEffectLists = {
        ByCombo({Gifts(Type::EmptyBubbleSwitch, 1, 3), Gifts(Type::AppendToBottom, 2, 2)}),
        ByCombo({Gifts(Type::Appear, 1, 9)})};
    AddDirection("friend_support");
    Play();
    PutItem(EMPTY);
    // Both combos come without a frame between them, so the second batch has to wait for the
    // first.
    Game()->SetCurrentCombo(1);
    Game()->SetCurrentCombo(2);
    Frames(20);
    // The direction has begun, but its cue hasn't come, so the empty bubble is still there.
    EXPECT_EQ(Field(), (std::array{1, 0, 0}));
    Frames(90);
    // One empty bubble has given way to three gifts. The second batch then adds two, which makes
    // 5.
    EXPECT_EQ(Field(), (std::array{0, 3, 0}));
    Frames(150);
    EXPECT_EQ(Field(), (std::array{0, 5, 0}));
}

TEST_F(SupportTest, APartysPommSkipsWhatItCantShow) {
    // The amounts 9, 2 and 4 tell the effects apart. The first names effect data that doesn't
    // exist and must be passed over without stopping the other two.
    Net::PuzzleSupportEffect unknown = Gifts(Type::Appear, 1, 9), switching = Gifts(Type::CharaBubbleSwitch, 1, 4);
    unknown.EffectDataAsset = "nothing";
    switching.TriggerAttribute = "False|false";
    Make(Event(InGameType::TotalPointEvent).partyEventPrepare).PuzzleSupportEffectLists = {
        ByCombo({unknown, Gifts(Type::Appear, 1, 2), switching})};
    AddDirection("party_support", "1004");
    Play();
    EXPECT_TRUE(HasMissed("nothing"));
    Put(0);
    Put(1);
    Game()->SetCurrentCombo(1);
    Frames(200);
    // Two gifts appear and one pomm is switched, which makes 3. The switch could take 4 but finds
    // just one that it may change.
    EXPECT_EQ(Field(), (std::array{0, 3, 1}));  // the player's own pomm is spared
    EXPECT_TRUE(TakeError().ends_with("Can't find the effectdata(name : nothing)."));
}

TEST_F(SupportTest, ATrickWithoutAnAnimationDoesntHoldUpTheOthers) {
    using Look = Net::PuzzleSupportEffectDirectionType;
    Net::List<Net::PuzzleSupportEffect> tricks{Gifts(Type::Appear, 1, 9), Gifts(Type::Appear, 1, 3),
                                               Gifts(Type::EmptyBubbleSwitch, 1, 4)};
    tricks[0].DirectionType = Look::CharaSmile;
    tricks[1].DirectionType = Look::CharaTrick;
    tricks[2].DirectionType = Look::CharaSad;
    // The same event type as in the test before, but here the effects come from the event's own
    // record.
    Make(Event(InGameType::TotalPointEvent).totalPointEventPrepare).PuzzleSupportEffectLists = {ByCombo(tricks)};
    AddDirection("trickster", "1001");
    Play();
    PutItem(EMPTY, -2);
    PutItem(EMPTY, 2);
    Game()->SetCurrentCombo(1);
    Frames(300);
    // The nine gifts of the first trick are missing, while the three of the second are there and
    // both empty bubbles are gone.
    EXPECT_EQ(Field(), (std::array{0, 3, 2}));
    EXPECT_TRUE(TakeError().starts_with("unsupported PuzzleSupportEffectDirectionType"));
}

}
