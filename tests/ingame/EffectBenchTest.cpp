/*
 * Plays item effects, a gimmick and leader skills on a whole stage and checks what they do to the
 * field, the score and the gauges. A test changes the stage's data or its leader first, since Play
 * hands them to the game, then lays out bubbles with Fill and sets off the effect. Take turns
 * whatever an effect should change into one number, so that before and after can be compared.
 * Skills are used through their button on the screen, and the loops that follow them let frames
 * pass, answer the panels and look for the movie. Some tests also rewrite the skill's sequence
 * asset, which the game then plays.
 */
#include "AutoPlayer.h"
#include "EffectBench.h"
#include "core/resource/ParticleEffect.h"
#include "engine/animation/Animator.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/sound/Movie.h"
#include "ingame/item/Gimmick.h"
#include "ingame/item/GimmickManager.h"
#include "ingame/skill/SkillCharaModel.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/skill/SkillMovie.h"
#include "ingame/skill/effect/SkillDirectionToPuzzle.h"
#include "ingame/skill/panel/UI_SkillActionDescription.h"
#include "ingame/skill/panel/UI_SkillActionJumpSelect.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Sequence.h"

using namespace Orbwell;
using Effect = Net::PuzzleEffectType;

namespace {

// The parameters of ChangeItem and GenerateItem name item 9003 outright, while STARS counts
// SCORE_ITEM. Whoever changes this base has to change those strings too.
constexpr int FIRST_ID = 9000;  // and the number of its effect
constexpr int SCORE_ITEM = FIRST_ID + int(Effect::Score);

// What an effect can make more or less of.
enum Measure {
    POMMS,
    EMPTIES,
    STARS,
    // The kind at SHOT_CHARA in the deck, which is also the kind of the shot that hits the item.
    OF_THE_SHOT,
    OF_THE_LEADER,
    // Fill lays out one pomm of size 2, beside the free middle, so there is one to split and this
    // can also go down.
    LARGE,
    HIGH,
    NEAR,
    SCORE,
    SHOTS,
    GAUGE,
    COMBO_TIME,
    SHARP
};

// One row for each item to try. The direction is 1 if the measure has to rise at some time after
// the hit, -1 if it has to fall, and 0 if no change is asked for.
constexpr struct {
    Effect type;
    const char *look, *params;
    Measure measure;
    int direction;
} ITEMS[] = {
    {Effect::None, "", "", POMMS, 0},
    {Effect::RestShootCount, "shots", "1,2", SHOTS, 1},
    {Effect::Score, "star", "1,500", SCORE, 1},
    {Effect::SkillGauge, "gauge", "1,3", GAUGE, 1},
    {Effect::ComboGauge, "clock", "1,500", COMBO_TIME, 1},
    {Effect::ChangeShotBuff, "sharp", "1,1,0,1", SHARP, 1},
    {Effect::Bomb, "bomb", "1,c,1.5", POMMS, -1},
    {Effect::Arrow, "arrow", "2,70,2", POMMS, -1},
    {Effect::SpecifyTargetBomb, "sweep", "1,0", EMPTIES, -1},
    {Effect::SameCharaBreak, "match", "1,c,3", OF_THE_SHOT, -1},
    {Effect::ChangeItem, "swap", "1,1001,9003,3", STARS, 1},
    {Effect::FissionChara, "split", "1,c,2", LARGE, -1},
    {Effect::ChangeEmptyItemToChara, "hatch", "1|0|1,c,2|1", EMPTIES, -1},
    {Effect::GenerateChara, "party", "1,5,5", POMMS, 1},
    {Effect::ChangeCharaType, "paint", "1|0|1,c,1.6|1", OF_THE_SHOT, 1},
    {Effect::PullChara, "magnet", "1|0|1,c,3.5", NEAR, 1},
    {Effect::DuplicateChara, "twins", "1|1,c,1.2|1|0.5", POMMS, 1},
    {Effect::DamageToItem, "quake", "1|1,c,2", EMPTIES, -1},
    {Effect::ChangeBubbleArrow, "brush", "1|90|1", OF_THE_SHOT, 1},
    {Effect::GenerateItem, "gift", "1|9003|2", STARS, 1},
    {Effect::SizeUpChara, "grow", "1|1,c,1.2|1|0", LARGE, 1},
    {Effect::MoveBubbleForward, "push", "1|0|2,b,1,1,true", HIGH, 1},
    {Effect::FusionBubble, "fuse", "1|0|1,c,1.2|1|true", POMMS, -1},
    {Effect::InverseBubbleContents, "flip", "1|0|1,c,1.6|1", OF_THE_LEADER, 1},
    {Effect::PullAndBreakItem, "hammer", "1|0|1,c,3", EMPTIES, -1},
    {Effect::GenerateAndPunchChara, "egg", "1|0|1|2|3", LARGE, 1},
    {Effect::ChangeCharaTypeRandom, "wheel", "1|0|4|1.4|1,c,0.9|1", EMPTIES, -1},
};

class EffectBenchTest : public EffectBench {
protected:
    // An index into the deck, not the id of a pomm. The leader has index 0, so effects on the
    // shot's kind and on the leader's can be told apart.
    static constexpr int SHOT_CHARA = 2;

    // Serves items and gimmicks alike, as both have these fields. The id follows from the effect,
    // so two masters of one type with the same effect would clash.
    template<class Master>
    static Master MasterOf(Effect type, const char* look, const char* params, const char* shell) {
        Master master;
        master.Id = FIRST_ID + int(type);
        master.EffectType = type;
        master.EffectParams = params;
        master.Hp = 1;
        master.DamageTypeSet = 7;
        master.ResourceAssetSuffix = shell;
        master.EffectAssetSuffix = look;
        return master;
    }

    // The cast gives null for a bubble that is no pomm, so items and empty bubbles simply don't
    // match.
    static bool IsOf(const BubbleObject& bubble, int index) {
        const auto chara = Ref<BubbleChara>::From(&bubble);
        return chara && chara->CharaIndex() == index;
    }

    // Gives the present value as a float, whatever its kind, so that one comparison serves the
    // whole table. Bubbles are counted through Count, which leaves out those that are no longer in
    // play.
    static float Take(Measure measure) {
        const GameManager& game = *GameManager::I();
        const auto placeOf = [](const BubbleObject& one) { return Vec2(one.CachedTransform().LocalPosition()); };
        switch (measure) {
            case POMMS: return float(Pomms());
            case EMPTIES: return float(Items(EMPTY));
            case STARS: return float(Items(SCORE_ITEM));
            case OF_THE_SHOT: return float(Count([](const auto& one) { return IsOf(one, SHOT_CHARA); }));
            case OF_THE_LEADER: return float(Count([](const auto& one) { return IsOf(one, 0); }));
            case LARGE: return float(Count([](const auto& one) { return one.InnerCount() > 1; }));
            // Fill puts its upper rows at 9.55 and 8.75, which are 0.45 and 0.35 away from 9.1. So
            // a pomm counted here has been moved there.
            case HIGH: return float(Count([&](const auto& one) { return std::abs(placeOf(one).y - 9.1f) < 0.05f; }));
            // Pomms of the shot's kind less than 1 away from the middle, where the item lies.
            // Three of them make 1, but a single one more is already a rise.
            case NEAR:
                return float(Count([&](const auto& one) {
                                 return IsOf(one, SHOT_CHARA) && glm::distance(placeOf(one), MIDDLE) < 1;
                             }) /
                             3);
            case SCORE: return float(game.Score());
            case SHOTS: return float(game.RestShootCount());
            case GAUGE: return SkillManager::I()->CurrentSkillPoint();
            case COMBO_TIME: return game.CurrentComboExpireTime();
            // A sharpened shot is known by its particle effects, so those below the bubble that is
            // next to be shot are counted.
            case SHARP:
                return float(
                    PlayerManager::I()->CurrentBubbleChara()->Object().FindComponents<ParticleEffect>().size());
        }
        return 0;
    }

    // Goes the player's way: the gauge is filled, the button gets 20 frames to follow, and then it
    // is tapped. The assertion leaves just this method, so a caller runs on after a failure.
    void UseSkill() {
        SkillManager::I()->SetSkillReady();
        Frames(20);
        Tap(UIManager::I()->SkillTransform->Object());
        ASSERT_TRUE(SkillManager::I()->IsPlaying());
    }

    // Chooses and taps what the skill asks for.
    void Answer() {
        // The choice between rows and columns comes first and is answered with Row. TapAt lets
        // four frames pass, while an Answer with nothing to answer takes none.
        if (const auto choice = Shown<UI_SkillActionJumpSelect>()) return Tap(*choice->Object().Find("Window/Row"));
        if (!Shown<UI_SkillActionDescription>()) return;
        const auto bubbles = FieldManager::I()->BubbleObjectList();
        // Starts at the fourth bubble, so the list must hold at least three. Bubbles that are
        // already selected aren't valid in the field and are passed over.
        const auto free = std::find_if(bubbles.begin() + 3, bubbles.end(), [](const auto& bubble) {
            return bubble->ObjectType() == BubbleObject::Type::Chara && bubble->IsValidInField();
        });
        if (free != bubbles.end()) TapField((*free)->CachedTransform().LocalPosition());
    }

    // Needs a SkillMovie in the world even when the leader's skill has no movie. Being static, it
    // can be handed to Happens as it is.
    static bool IsMovieSeen() {
        const auto movie = World::I().Root().FindComponent<SkillMovie>();
        return movie->Object().FindComponent<RawImage>()->IsEnabled();
    }
};

TEST_F(EffectBenchTest, EachItemDoesWhatItSays) {
    // The masters have to be in the puzzle before Play, which passes it on to the game.
    for (const auto& item : ITEMS)
        param->puzzle->Items.Add(MasterOf<Net::PuzzleItem>(item.type, item.look, item.params, "bubble"));
    Play();
    for (const auto& [type, look, params, measure, direction] : ITEMS) {
        const std::string name = fmt::format("item_{:02}_{}", int(type), NameOf(type));
        SCOPED_TRACE(name);
        // The items share one stage, so what the last one left behind is cleared and laid out
        // anew.
        Fill();
        const auto item = BubbleManager::I()->GetBubbleItemFromPoolOrCreate(FIRST_ID + int(type));
        item->Emit(MIDDLE, Vec2(0));
        Frames(10);
        // Gives the combo time a known value just before it is measured, so that ComboGauge has
        // something to add to.
        GameManager::I()->SetCurrentComboExpireTime(1);
        Look(name + "_a");

        const float before = Take(measure);
        const auto shot =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(GameManager::I()->DeckCharaDataList()[SHOT_CHARA], 1);
        // The item is hit directly instead of being shot at, so aim and flight play no part. The
        // shot tells it which kind of pomm has hit.
        item->Hit({DamageType::Shot, 1, shot, {}});
        float most = 0;  // some of it soon passes
        for (int frame = 0; frame < 110; ++frame) {
            if (frame == 14 || frame == 44) Look(name + (frame == 14 ? "_b" : "_c"));
            else Frames(1);
            // Keeps the largest change the wanted way. If a bomb leaves 24 of Fill's 28 pomms,
            // this is (24 - 28) * -1 = 4.
            most = std::max(most, (Take(measure) - before) * float(direction));
        }
        EXPECT_EQ(most > 0, direction != 0);
        // The effect has to come to its own end before the next Fill releases the bubbles it works
        // with.
        EXPECT_TRUE(Happens([] { return !FieldManager::I()->IsRequiredWaiting(); }));
        Frames(40);
    }
}

TEST_F(EffectBenchTest, AGimmickSendsTheShotItsOwnWay) {
    auto gimmick = MasterOf<Net::PuzzleGimmick>(Effect::ChangeShotDirection, "turn", "1,60", "frame");
    gimmick.Hp = 3;
    gimmick.FixedReceiveDamage = -1;
    param->puzzle->Gimmicks.Add(gimmick);
    // The base has emptied the layouts, so this gimmick is alone on the stage. The layout refers
    // to it by the id that MasterOf made.
    Puzzle().InitGimmickLayouts.Add({.X = 0, .Y = 5, .Id = gimmick.Id});
    Play();
    // Held from before the shot, so that the test follows the bubble that flies, whatever becomes
    // current next.
    const auto shot = PlayerManager::I()->CurrentBubbleChara();
    ASSERT_TRUE(ShootOnce());
    EXPECT_TRUE(Happens([&] { return shot->CachedTransform().LocalPosition().x < -1; }, 60));
    EXPECT_NEAR(shot->CachedTransform().LocalPosition().y, 5.7f, 0.5f);
    Look("item_11_ChangeShotDirection_b");
}

// What the field has more of after a skill, or less.
struct SkillCase {
    // The asset suffix by which Lead finds the pomm. It also names the test, so it must be unique
    // here and made of letters, digits or underscores.
    const char* leader;
    // Both ways are checked: a skill without a movie must not show one.
    bool hasMovie;
    // Clears asks for four pomms less and some score, Adds for three more of the leader's kind,
    // and Pairs for three more in the two largest kinds. Surprises is content with three cleared
    // or three added, as chance decides. Chains wants a combo and no more leaders than before.
    enum { Clears, Adds, Chains, Pairs, Surprises } does = Clears;
};

class EffectBenchSkillTest : public EffectBenchTest, public testing::WithParamInterface<SkillCase> {
protected:
    // Those of the two kinds of which there are most.
    static int InTwoKinds() {
        // Counts each kind of the deck and adds the two highest numbers: 7, 6, 6, 5 and 4 give 13.
        // Which kinds they are may differ between two calls. The deck needs at least two.
        std::vector<int> counts;
        for (const auto& chara : GameManager::I()->DeckCharaDataList())
            counts.push_back(Count([&](const auto& one) { return IsOf(one, chara->Index); }));
        std::ranges::sort(counts, std::greater());
        return counts[0] + counts[1];
    }
};

TEST_P(EffectBenchSkillTest, AFullGaugeChangesTheField) {
    const auto [leader, hasMovie, does] = GetParam();
    Lead(leader);
    Play();
    Fill();
    // Taken after Fill and before the skill, as the numbers below are differences from these.
    const int before = Pomms(), leaders = int(Take(OF_THE_LEADER)), inTwoKinds = InTwoKinds();
    UseSkill();
    bool hasShownMovie = false;
    // The limit of 600 keeps a skill that doesn't end from hanging the test; the expectation after
    // the loop then fails. This counts turns of the loop, as Answer may take four frames or none.
    for (int frame = 0; SkillManager::I()->IsPlaying() && frame < 600; ++frame) {
        if (frame % 24 == 16) Look(fmt::format("skill_{}_{:03}", leader, frame));
        else if (frame % 24 == 20) Answer();
        else Frames(1);
        // The movie shows for just a part of the skill, so it is looked for in each turn.
        hasShownMovie |= IsMovieSeen();
    }
    EXPECT_FALSE(SkillManager::I()->IsPlaying());
    EXPECT_EQ(hasShownMovie, hasMovie);
    // Negative if the skill has brought more pomms than it broke.
    const int cleared = before - Pomms(), added = int(Take(OF_THE_LEADER)) - leaders;
    if (does == SkillCase::Clears) {
        EXPECT_GE(cleared, 4);
        EXPECT_GT(GameManager::I()->Score(), 0);
    }
    if (does == SkillCase::Adds) EXPECT_GE(added, 3);
    if (does == SkillCase::Chains) {  // with all that it has added
        EXPECT_GE(GameManager::I()->CurrentCombo(), 2);
        // If there were 5 leaders and the skill brought 7 more, at most 5 may be left once the
        // chains are over.
        EXPECT_LE(added, 0);
    }
    if (does == SkillCase::Pairs) EXPECT_GE(InTwoKinds() - inTwoKinds, 3);
    if (does == SkillCase::Surprises) EXPECT_GE(std::max(cleared, added), 3);

    // The stage must be back to normal: the movie hidden, the character charging again and the
    // next shot free to go.
    Frames(60);
    EXPECT_FALSE(IsMovieSeen());
    EXPECT_EQ(Shown<SkillCharaModel>()->Object().FindComponent<Animator>()->CurrentState().name, "SkillChargeA");
    ShootOnce();
    Frames(12);
    Look(fmt::format("skill_{}_shot", leader));
}

INSTANTIATE_TEST_SUITE_P(EffectBench, EffectBenchSkillTest,
                         testing::Values(SkillCase{"coral", true}, SkillCase{"sun", true}, SkillCase{"plum", true},
                                         SkillCase{"mint", false}, SkillCase{"sky", false},
                                         SkillCase{"bunny", false, SkillCase::Adds}, SkillCase{"kitty", false},
                                         SkillCase{"panda", true}, SkillCase{"lamb", false},
                                         SkillCase{"chick", false, SkillCase::Surprises}, SkillCase{"daisy", true},
                                         SkillCase{"mushroom", false, SkillCase::Pairs}, SkillCase{"hedgehog", false},
                                         SkillCase{"deer", true}, SkillCase{"pumpkin", false}, SkillCase{"bee", false},
                                         SkillCase{"dragon", false}, SkillCase{"penguin", true},
                                         SkillCase{"snowy", false, SkillCase::Chains}, SkillCase{"whale", true},
                                         SkillCase{"moon", true, SkillCase::Adds}),
                         [](const auto& info) { return info.param.leader; });

// Skills that bring pomms, or make them larger.
class EffectBenchLevelTest : public EffectBenchTest, public testing::WithParamInterface<std::string> {};

// Uses one skill at levels 1 to 6 on the same stage and wants more from each than from the one
// before. The first is held against 0.
TEST_P(EffectBenchLevelTest, EachLevelBringsMore) {
    Lead(GetParam());
    Play();
    const std::string skill = "skill_" + GetParam();
    const auto sequence = Assets::I().Find<Skill::Sequence>(skill);
    for (int level = 1, before = 0; level <= 6; ++level) {
        // Decoding changes the sequence that the game itself plays, so the level holds for the
        // next use.
        sequence->Decode(level, skill);
        // The newly decoded actions load their assets as routines, which get their time in the
        // frames that UseSkill waits.
        for (const auto& note : sequence->notes) SkillManager::I()->StartRoutine(note.action->LoadAsset());
        Fill();
        UseSkill();
        int most = 0;
        for (int frame = 0; SkillManager::I()->IsPlaying() && frame < 600; ++frame) {
            if (frame % 24 == 20) Answer();
            else Frames(1);
            int pomms = 0;
            // Sizes are summed rather than bubbles counted, so one pomm of size 3 is worth three
            // of size 1. That way a skill that enlarges pomms can be measured like one that brings
            // them.
            for (const auto& bubble : FieldManager::I()->BubbleObjectList())
                if (bubble->IsCountingInField() && IsOf(*bubble, 0)) pomms += bubble->InnerCount();
            // The peak counts, since what the skill brings may chain and vanish before it ends.
            most = std::max(most, pomms);
        }
        EXPECT_GT(most, before) << level;
        before = most;
        Frames(120);
    }
}

INSTANTIATE_TEST_SUITE_P(EffectBench, EffectBenchLevelTest, testing::Values("bunny", "panda", "snowy", "moon"),
                         [](const auto& info) { return info.param; });

TEST_F(EffectBenchTest, TheMovieIsTheClockOfASkillAndPausesWithTheStage) {
    Lead("plum");
    Play();
    const auto sequence = Assets::I().Find<Skill::Sequence>("skill_plum");
    sequence->movieStartTime = 0.3f;
    // The movie starts at 0.3 and this note comes at 0.8, so the movie must stand at 0.5 seconds,
    // or 500,000 microseconds, when the combo rises.
    sequence->notes = {{0.8f, Skill::Note::EventType::AddCombo, {"0,1"}, nullptr}};
    sequence->Decode(1, "skill_plum");
    const auto movie = World::I().Root().FindComponent<SkillMovie>();
    for (int use = 1; use <= 2; ++use) {
        UseSkill();
        EXPECT_FALSE(IsMovieSeen());
        ASSERT_TRUE(Happens(IsMovieSeen, 30));
        GameManager::I()->Pause();
        // If the movie or the skill ran on during these frames, its position at the note would be
        // far off.
        Frames(100);
        GameManager::I()->Resume();
        // The combo outlasts the first use, so it is 1 after that and 2 after the second.
        ASSERT_TRUE(Happens([=] { return GameManager::I()->CurrentCombo() == use; }, 60));
        EXPECT_NEAR(double(*movie->Microseconds()), 500'000, 40'000);
        ASSERT_TRUE(Happens([] { return !SkillManager::I()->IsPlaying(); }));
    }
}

TEST_F(EffectBenchTest, AMovieThatGetsStuckIsBegunAnewThreeTimes) {
    Lead("plum");
    Play();
    const auto sequence = Assets::I().Find<Skill::Sequence>("skill_plum");
    // Without notes, the movie alone decides how long the skill lasts.
    sequence->notes.clear();
    const auto player = World::I().Root().FindComponent<SkillMovie>()->Object().GetComponent<MoviePlayer>();
    int restarts = 0;
    player->onFrameAvailable.Add([&] { ++restarts; });
    UseSkill();
    // The condition also does the work: it runs before each frame and pauses the player whenever
    // it plays, so no start gets anywhere. The skill must give up in the end instead of waiting
    // on.
    EXPECT_TRUE(Happens([&] {
        if (player->State() == MoviePlayer::Status::Playing) player->Pause(true);
        return !SkillManager::I()->IsPlaying();
    }));
    Frames(5);
    EXPECT_EQ(restarts, 3 + 1) << "the last is for the next use";
}

TEST_F(EffectBenchTest, StarlightLiesWhereNewBubblesRiseForAsManyShotsAsTheyChange) {
    Lead("plum");
    Play();
    Fill();
    // The effect may be absent, or present with its particles stopped, so one of its systems has
    // to be emitting.
    const auto isThere = [] {
        const auto starlight = Shown<SkillDirectionToPuzzleWubb>();
        return starlight && std::ranges::any_of(starlight->Object().FindComponents<ParticleSystem>(),
                                                [](const auto& particles) { return particles->IsEmitting(); });
    };
    EXPECT_FALSE(isThere());
    UseSkill();
    ASSERT_TRUE(Happens([] { return !SkillManager::I()->IsPlaying(); }));
    Look("skill_plum_starlight");
    // Looked for before each of the three shots, and gone after the third.
    for (int shots = 3; shots > 0; --shots) {
        EXPECT_TRUE(isThere());
        ASSERT_TRUE(Happens([] { return CanShoot(); }));
        ShootOnce();
        Frames(10);
    }
    EXPECT_FALSE(isThere());
}

// From the lower left to the upper right, as it is seen to fly.
TEST_F(EffectBenchTest, AFlameBurnsWhatLiesOnItsWay) {
    Lead("dragon");
    Play();
    Fill();
    // A copy of the list, so both ends can still be asked after bubbles have left the field.
    const auto bubbles = FieldManager::I()->BubbleObjectList();
    const auto left = bubbles[0], right = bubbles[6];  // the ends of the upper row
    UseSkill();
    ASSERT_TRUE(Happens([&] { return !right->IsCountingInField(); }, 120));
    // The flame has reached the right end of the row while the left end, which isn't on its way,
    // is still in play.
    EXPECT_TRUE(left->IsCountingInField());
}

TEST_F(EffectBenchTest, WhoDoesNotTapLeavesItToChance) {
    Lead("kitty");
    Play();
    Fill();
    Frames(240);  // until all rest
    const int before = Pomms();
    UseSkill();
    // Nothing calls Answer here, so the skill has to stop waiting for a tap and choose by itself.
    EXPECT_TRUE(Happens([] { return !SkillManager::I()->IsPlaying(); }));
    EXPECT_LT(Pomms(), before);
}

TEST_F(EffectBenchTest, ThePlayerTapsThePommThatASkillAsksFor) {
    Lead("mint");
    Play();
    Fill();
    UseSkill();
    Frames(30);
    EXPECT_TRUE(Says("点选1只噗噗召集同伴"));
    EXPECT_TRUE(Says("3"));
    const auto picked = Ref<BubbleChara>::From(FieldManager::I()->BubbleObjectList()[2]);
    // Read before the tap, as the skill breaks this pomm along with the others of its kind.
    const int kind = picked->CharaIndex();
    TapField(picked->CachedTransform().LocalPosition());
    EXPECT_FALSE(Says("点选1只噗噗召集同伴"));
    Frames(90);
    EXPECT_EQ(Count([=](const auto& one) { return IsOf(one, kind); }), 0);
}

TEST_F(EffectBenchTest, ThePlayerChoosesHowASkillGoesOn) {
    Lead("sky");
    Play();
    for (const char* choice : {"Row", "Column"}) {
        Fill();
        // Taken anew in each round, since Fill has released the bubbles of the round before.
        const auto corner = FieldManager::I()->BubbleObjectList()[7];  // of the second row, far from the middle
        UseSkill();
        Frames(30);
        Tap(*Shown<UI_SkillActionJumpSelect>()->Object().Find(std::string("Window/") + choice));
        Frames(20);
        EXPECT_FALSE(Shown<UI_SkillActionJumpSelect>());
        // After 20 frames the chosen bubbles are marked. The corner is among them for the row but
        // not for the column.
        EXPECT_EQ(corner->IsSelected(), choice == std::string("Row"));
        ASSERT_TRUE(Happens([] { return !SkillManager::I()->IsPlaying(); }, 120));
        Frames(120);
    }
}

}
