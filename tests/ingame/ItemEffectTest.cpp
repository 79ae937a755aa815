/*
 * Breaks one item with a given effect amid a known set of bubbles and compares what is left in the
 * field. Fill writes the item table, starts the stage and places the surroundings; Hit then puts
 * the item at CENTER, breaks it with a shot of a known kind and waits; Field turns the outcome
 * into a short text. That order is needed, since Fill begins a new stage. Tests of timing call Hit
 * with few frames, to look at an effect or step in while it is under way.
 */
#include "ItemWorld.h"
#include "ingame/item/Gimmick.h"

using namespace Orbwell;
using Net::PuzzleEffectType;

namespace {

constexpr int EMPTY = BubbleManager::BubbleItemEmptyId;
// Ids of items start above the deck places, because Fill tells the two apart by id < 5.
constexpr int OWNER = 7, STAR = 8, OTHER = 9;
constexpr Vec2 CENTER{0, 5};

struct Bubble {
    int id;  // of an item, or the place in the deck
    Vec2 place;
    // Counts for pomms only; Fill ignores it for items.
    int count = 1;
};

class ItemEffectTest : public ItemWorld {
protected:
    void Fill(PuzzleEffectType type, const std::string& params, const std::vector<Bubble>& bubbles) {
        // Starts from an empty table, so that a loop over cases doesn't pile up items with the
        // same ids.
        param->puzzle->Items = {};
        Add(EMPTY, PuzzleEffectType::None, "");
        Add(OWNER, type, params);
        Add(STAR, PuzzleEffectType::Score, "1,500");
        Add(OTHER, PuzzleEffectType::None, "");
        Play();
        // Places are relative to CENTER, where OWNER will stand. It is missing until Hit, so the
        // first bubble listed here is the front of the field's list.
        for (const auto& [id, place, count] : bubbles) {
            if (id < 5) Put(id, CENTER + place, count);
            else PutItem(id, CENTER + place);
        }
    }

    // Shoots the third pomm of the deck at the item, and lets all come to rest.
    void Hit(int frames = 120) {
        // The shot travels inside the damage and is never placed in the field, so it doesn't show
        // in Field. Its kind, 2, is the one that effects such as ChangeCharaType turn pomms into.
        const auto shot =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->DeckCharaDataList()[2], 1);
        PutItem(OWNER, CENTER).Hit({DamageType::Shot, 1, shot, {}});
        Frames(frames);
    }

    // "0 2x3 i8": one pomm of the first kind, three of the third kind in one bubble, and an item. What leaves the field
    // doesn't count.
    static std::string Field() {
        std::vector<std::string> found;
        for (const auto& bubble : FieldManager::I()->BubbleObjectList()) {
            if (!bubble->IsValidInField()) continue;
            // From gives an empty reference for a bubble of another class, which is how pomms and
            // items are told apart.
            if (const auto chara = Ref<BubbleChara>::From(bubble))
                found.push_back(std::to_string(chara->CharaIndex()) +
                                (chara->InnerCount() > 1 ? fmt::format("x{}", chara->InnerCount()) : ""));
            else found.push_back(fmt::format("i{}", Ref<BubbleItem>::From(bubble)->ItemId()));
        }
        // Makes the text independent of the order in the field. The sorting is by characters:
        // pomms come before items, and i1001 before i8.
        std::ranges::sort(found);
        return fmt::format("{}", fmt::join(found, " "));
    }
};

TEST_F(ItemEffectTest, ChangesWhatLiesAroundIt) {
    using Type = PuzzleEffectType;
    // Most cases pair bubbles within reach with one at distance 3, outside a circle of 2, that
    // must stay as it is. For ChangeItem, the last number is a limit: with 2, two of three stars
    // become 9; with 3, the single star does, and the empty bubble isn't used to make up the
    // number.
    const struct {
        Type type;
        const char* params;
        std::vector<Bubble> before;
        // Some results by number: SizeUpChara adds 2 but stops at 5, so 1 becomes 3 and 4 becomes
        // 5. FusionBubble adds contents, 2 + 1 = 3, and with TRUE takes the empty bubble away as
        // well. FissionChara splits a bubble of 3 into three single ones. GenerateItem with id 99
        // yields nothing, as that id isn't in the table.
        const char* after;
    } cases[] = {
        {Type::ChangeItem, "1,8,9,2", {{STAR, {-2, 0}}, {STAR, {2, 0}}, {STAR, {0, 3}}}, "i8 i9 i9"},
        {Type::ChangeItem, "1,8,9,3", {{STAR, {-2, 0}}, {EMPTY, {2, 0}}}, "i1001 i9"},
        {Type::ChangeEmptyItemToChara,
         "1|0|1,c,2|1",
         {{EMPTY, {1, 0}}, {STAR, {-1, 0}}, {EMPTY, {0, 3}}},
         "2 i1001 i8"},
        {Type::ChangeCharaType, "1|0|1,c,2|1", {{1, {1, 0}, 2}, {2, {-1, 0}}, {1, {0, 3}}}, "1 2 2x2"},
        {Type::InverseBubbleContents,
         "1|0|1,c,2|1",
         {{EMPTY, {1, 0}}, {1, {-1, 0}, 3}, {0, {0, 1}}, {3, {0, 3}}},
         "0 0x3 2 3"},
        {Type::SizeUpChara, "1|1,c,2|2|0", {{1, {1.3f, 0}}, {1, {-1, 0}, 4}, {3, {0, 3}}}, "1x3 1x5 3"},
        {Type::PullAndBreakItem,
         "1|0|1,c,2.5",
         {{STAR, {2, 0}}, {EMPTY, {-2, 0}}, {STAR, {0, 3}}, {1, {0, 1}}},
         "1 i8"},
        {Type::FusionBubble, "1|0|1,c,2|1", {{1, {1, 0}, 2}, {3, {-1, 0}}, {EMPTY, {0, 1}}}, "2x3 i1001"},
        {Type::FusionBubble, "1|0|1,c,2|1|TRUE", {{1, {1, 0}, 3}, {3, {-1, 0}, 2}, {EMPTY, {0, 1}}}, "2x5"},
        {Type::FusionBubble, "1|0|1,c,2|1", {{1, {0, 3}}}, "1"},
        {Type::DuplicateChara, "1|1,c,2|2|0.5", {{1, {1, 0}, 2}, {3, {0, 3}}}, "1 1 1x2 3"},
        {Type::FissionChara, "1,c,2", {{1, {1, 0}, 3}, {2, {-1, 0}}, {3, {0, 3}, 2}}, "1 1 1 2 3x2"},
        {Type::GenerateAndPunchChara, "1|0|1|2|3", {}, "2x3 2x3"},
        {Type::GenerateAndPunchChara, "1|0|1|1", {}, "2"},
        {Type::GenerateChara, "1,5,9", {}, "0 1 2 3 4"},
        {Type::GenerateChara, "1,5,0", {}, ""},
        {Type::GenerateItem, "1|9|3", {}, "i9 i9 i9"},
        {Type::GenerateItem, "1|99|3", {}, ""},
        {Type::SameCharaBreak, "1,c,2", {{2, {1, 0}}, {1, {-1, 0}}, {2, {0, 3}}}, "1 2"},
        {Type::SpecifyTargetBomb, "1,90", {{EMPTY, {-2, 0}}, {STAR, {-2, 1}}, {EMPTY, {2, 0}}}, "i1001 i8"},
        {Type::DamageToItem, "1|1,c,2", {{EMPTY, {1, 0}}, {2, {-1, 0}}, {STAR, {0, 3}}}, "2 i8"},
        {Type::PullChara, "2|0|1,c,3", {{2, {1, 0}}}, "2"},  // of a later version: nothing lies in its area
    };
    for (const auto& [type, params, before, after] : cases) {
        SCOPED_TRACE(fmt::format("{} {}", int(type), params));
        Fill(type, params, before);
        Hit();
        EXPECT_EQ(Field(), after);
    }
}

TEST_F(ItemEffectTest, PommsOfItsKindComeTogetherAndChain) {
    // The four pomms of kind 2 at distances 2 and 2.8 lie within the radius of 3, meet and vanish
    // as one chain. The one at distance 4 and the pomm of kind 1 remain.
    Fill(PuzzleEffectType::PullChara, "1|0|1,c,3",
         {{2, {2, 0}}, {2, {-2, 0}}, {2, {2, 2}}, {2, {-2, 2}}, {1, {0, 2}}, {2, {0, 4}}});
    Hit(300);
    EXPECT_EQ(Field(), "1 2");
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 1);
}

TEST_F(ItemEffectTest, ABubbleThatIsInUseAgainWhenTheTrailArrivesIsLeftAlone) {
    Fill(PuzzleEffectType::ChangeItem, "1,8,9,1", {{STAR, {2, 0}}});
    const Ref<BubbleObject> star = FieldManager::I()->BubbleObjectList().front();
    // Three frames are enough to choose the star as target, but not for the trail to reach it.
    Hit(3);
    star->Release();
    // The test only means something if the pool hands out the very same object. The trail must
    // then produce its 9 without changing this star, which now lies elsewhere.
    ASSERT_EQ(&PutItem(STAR, CENTER + Vec2(-2, 0)), star.Get());
    Frames(60);
    EXPECT_EQ(Field(), "i8 i9");
}

TEST_F(ItemEffectTest, AClockThatTakesAllTimeEndsTheCombo) {
    // Takes far more than a full gauge holds, so the time must not stay below zero with the combo
    // still alive.
    Fill(PuzzleEffectType::ComboGauge, "1,-1000", {});
    GameManager::I()->AddCombo(3);
    GameManager::I()->SetComboExpireTimeFull();
    Frames(2);
    Hit(60);
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 0);
}

TEST_F(ItemEffectTest, EachPlaceGetsAnotherCharacter) {
    Fill(PuzzleEffectType::ChangeCharaTypeRandom, "1|0|4|1.5|1,c,0.6|1",
         {{EMPTY, {0, 1.5f}}, {EMPTY, {1.5f, 0}}, {EMPTY, {0, -1.5f}}, {EMPTY, {-1.5f, 0}}, {EMPTY, {1.5f, 1.5f}}});
    Hit();
    std::set<int> kinds;
    for (const auto& bubble : FieldManager::I()->BubbleObjectList())
        if (const auto chara = Ref<BubbleChara>::From(bubble)) kinds.insert(chara->CharaIndex());
    EXPECT_EQ(kinds.size(), 4u) << Field();
    EXPECT_EQ(FieldManager::I()->GetObjectCount(), 5);
}

TEST_F(ItemEffectTest, PushesPommsToTheEndOfItsBoxAndNoFurther) {
    const struct {
        const char* params;
        Vec2 start, end;
    } cases[] = {
        {"1|0|2,b,1,1.5,true", {0.5f, 1}, {0.5f, 3}},   // level with the far edge
        {"1|0|2,b,1,3,true", {0.5f, 1}, {0.5f, 4.1f}},  // not out of sight
        {"1|-90|2,b,1,3,true", {1.5f, 0}, {2.6f, 0}},   // to the right
        {"1|0|2,b,1,1.5,true", {2, 1}, {2, 1}},         // beside the box
        {"1|0|1,c,3", {0.5f, 1}, {0.5f, 1}},            // no box
    };
    for (const auto& [params, start, end] : cases) {
        SCOPED_TRACE(params);
        Fill(PuzzleEffectType::MoveBubbleForward, params, {{1, start}, {EMPTY, {0, 2}}});
        const Ref<BubbleObject> pomm = FieldManager::I()->BubbleObjectList().front();
        Hit(26);
        const Vec2 place = Vec2(pomm->CachedTransform().LocalPosition()) - CENTER;
        EXPECT_NEAR(place.x, end.x, 0.05f);
        EXPECT_NEAR(place.y, end.y, 0.25f);  // it rises all the time
    }
}

// Its last hit may come while the one before still gathers items; then it is gone before they are hit.
TEST_F(ItemEffectTest, AGimmickThatGoesLetsGoOfWhatItPulled) {
    Net::PuzzleGimmick gimmick;
    gimmick.Id = 1;
    gimmick.EffectType = PuzzleEffectType::PullAndBreakItem;
    gimmick.EffectParams = "1|0|1,c,3";
    // Each hit takes 1, so the first sets off the pull and the second, 10 frames later, destroys
    // the gimmick while it still holds the star.
    gimmick.Hp = 2;
    gimmick.FixedReceiveDamage = 1;
    gimmick.DamageTypeSet = int(DamageType::Shot);
    param->puzzle->Gimmicks.Add(gimmick);
    // Can be added before Fill, which replaces the items only and then starts the stage with this
    // layout.
    Puzzle().InitGimmickLayouts.Add({.X = CENTER.x, .Y = CENTER.y, .Id = 1});
    Fill(PuzzleEffectType::None, "", {{STAR, {2, 0}}});
    const Ref<Gimmick> puller = FieldManager::I()->GimmickList().front();
    const Ref<BubbleObject> star = FieldManager::I()->BubbleObjectList().front();
    puller->Hit(Shot());
    Frames(10);
    EXPECT_FALSE(star->IsValidInField());
    puller->Hit(Shot());
    Frames(60);
    // The reference turns empty once its object is destroyed.
    EXPECT_FALSE(puller);
    EXPECT_TRUE(star->IsValidInField());
}

TEST_F(ItemEffectTest, NewItemsLandAwayFromIt) {
    Fill(PuzzleEffectType::GenerateItem, "1|9|8", {});
    Hit(30);
    // Items still in flight must keep the field unsteady, or the stage could go on before they
    // land.
    EXPECT_FALSE(FieldManager::I()->IsSteady());
    Frames(14);
    EXPECT_EQ(Field(), "i9 i9 i9 i9 i9 i9 i9 i9");
    for (const auto& bubble : FieldManager::I()->BubbleObjectList())
        EXPECT_GT(glm::distance(Vec2(bubble->CachedTransform().LocalPosition()), CENTER), 2.8f);
}

}
