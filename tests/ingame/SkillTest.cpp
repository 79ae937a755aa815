/*
 * Plays skills made of a few notes on a small field and checks what they leave: bubbles, score,
 * combo, coming shots or effects. UseSkill writes the notes into the sequence skill_coral, decodes
 * them and starts the skill; the frames run afterwards carry it out. Tests with a table of cases
 * call Play again for each case, so that no bubble or buff passes from one to the next. What a
 * case expects is often the string from Field, one digit for each bubble still valid there.
 */
#include "AutoPlayer.h"
#include "StageWorld.h"
#include "engine/content/Assets.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "ingame/field/SpawnBubbleInfo.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

using namespace Orbwell;
using Does = Skill::Note::EventType;

namespace {

// Bubbles rise: under the ceiling they stay where they are put.
constexpr float CEILING = 9.6f;

class SkillTest : public StageWorld {
protected:
    // Set before a test calls Play, which starts the stage from these numbers. Tests that shoot or
    // look at the coming pomms raise it to 9 before their own Play.
    SkillTest() { Puzzle().ShotCount = 1; }

    // One note of a sequence. Steps that give no time all fall at 0 and take effect in the order
    // of the list.
    struct Step {
        Does type;
        std::vector<std::string> args;
        float time = 0;
    };

    // In place of the leader's own.
    void UseSkill(const std::vector<Step>& steps, float totalTime = 0.5f) {
        // The sequence is found, not made: its old notes are replaced, but other fields, such as
        // shotEffectNo, stay as the test has set them. Decode has to come after the notes are in
        // and before DoSkill, and SetSkillReady spares the test filling the gauge.
        const auto sequence = Assets::I().Find<Skill::Sequence>("skill_coral");
        sequence->totalTime = totalTime;
        sequence->notes.clear();
        for (const Step& step : steps) sequence->notes.push_back({step.time, step.type, step.args, nullptr});
        sequence->Decode(4, "skill_coral");
        SkillManager::I()->SetSkillReady();
        SkillManager::I()->DoSkill();
    }

    // The places in the deck of what is still there.
    static std::string Field() {
        // The digits are deck indexes, while the notes often name a pomm by its id, which is one
        // higher: breaking the ids 1 and 2 of "01234" leaves "234". Sorting makes the result
        // independent of the order in the list. Bubbles that a skill still holds are not valid in
        // the field and so are missing here.
        std::string found;
        for (const auto& bubble : FieldManager::I()->BubbleObjectList())
            if (bubble->IsValidInField()) found += std::to_string(Ref<BubbleChara>::From(bubble)->CharaIndex());
        std::ranges::sort(found);
        return found;
    }
};

TEST_F(SkillTest, NumbersGrowWithTheLevelOrAreDrawn) {
    // The text is form, base and factor, and the form is the power of the level: "2,10,1" at level
    // 3 gives 10 + 1 * 3 * 3 = 19, and "3,0,1" at level 2 gives 8. Form 0 ignores the level. A
    // form that can't be read counts as 1, so "x,5,1" at level 2 gives 5 + 2 = 7, and parts left
    // out count as 0.
    const struct {
        const char* text;
        int level;
        float value;
    } cases[] = {{"0,1", 9, 1}, {"1,3,0.5", 4, 5}, {"2,10,1", 3, 19}, {"3,0,1", 2, 8}, {"x,5,1", 2, 7},
                 {"", 5, 0},    {"1,2,0.5", 0, 2}, {"0,4:4", 1, 4},   {"2", 3, 0},     {"1,,2", 3, 6}};
    for (const auto& [text, level, value] : cases)
        EXPECT_FLOAT_EQ(Skill::VersatileFloat(text, level).CalcFloat(77), value) << text;

    const Skill::VersatileFloat seeded("0:2,1:5:1"), same("0:2,1:5:1"), unseeded("0,1:5");
    const auto state = GameRandom().GetState();
    // With a seed in the text the value depends on the text and the argument alone, and the game's
    // own random state stays untouched. Without one, two calls with the same argument differ.
    EXPECT_EQ(seeded.CalcFloat(1), same.CalcFloat(1));
    EXPECT_NE(seeded.CalcFloat(1), seeded.CalcFloat(2));
    EXPECT_EQ(GameRandom().GetState(), state);
    EXPECT_NE(unseeded.CalcFloat(1), unseeded.CalcFloat(1));
}

TEST_F(SkillTest, BreaksWhatItHasSelected) {
    // The five bubbles stand at x = -2.6 to 2.6, 1.3 apart. The circle of radius 2 is limited to
    // the ids 1 and 3 and takes only id 3 in the middle, as id 1 stands 2.6 away. The rectangle
    // 0.2 wide and 9 high is turned by 90 degrees, so it lies along the row and takes them all.
    const struct {
        Step select;
        const char* left;
    } cases[] = {
        {{Does::SelectCircle, {"a", "0,0,9.6,0", "0,0.5", "1"}}, "0134"},
        {{Does::SelectCircle, {"a", "0,0,9.6,0", "0,2", "", "1,3"}}, "0134"},
        {{Does::SelectRect, {"a", "0,2.2,9.6,0", "0,0.8", "0,1", "0", "1"}}, "0123"},
        {{Does::SelectRect, {"a", "0,0,9.6,0", "0,0.2", "0,9", "90", "1"}}, ""},
        {{Does::SelectChara, {"a", "1,2"}}, "234"},
        {{Does::SelectChara, {"a", "", "0", "", "4"}}, "0123"},
        {{Does::SelectChara, {"a", "1", "2"}}, "01234"},
        {{Does::SelectItem, {"a", "1"}}, "01234"},
    };
    for (const auto& [select, left] : cases) {
        Play();
        for (int i = 0; i < 5; ++i) Put(i, {float(i - 2) * 1.3f, CEILING});
        Frames(30);
        UseSkill({select, {Does::BreakSelected, {"a"}}});
        Frames(3);
        EXPECT_EQ(Field(), left) << NameOf(select.type) << " " << fmt::format("{}", fmt::join(select.args, "|"));
    }
}

TEST_F(SkillTest, SelectsMoreOfTheSameKind) {
    // The field is 01010. One bubble of index 0 is selected first and two more of its kind remain:
    // a limit of 1 leaves one of them, while a limit of 2 or none at all leaves just the two of
    // index 1.
    for (const auto& [limit, left] : {std::pair("0,1", "011"), {"0,2", "11"}, {"", "11"}}) {
        Play();
        for (int i = 0; i < 5; ++i) Put(i % 2, {float(i - 2) * 1.3f, CEILING});
        Frames(30);
        UseSkill({{Does::SelectChara, {"one", "1", "", "0,1"}},
                  {Does::SelectBySelectedBubbleType, {"one", "more", limit}},
                  {Does::BreakSelected, {"one"}},
                  {Does::BreakSelected, {"more"}}});
        Frames(3);
        EXPECT_EQ(Field(), left) << limit;
    }
}

TEST_F(SkillTest, TakesSoManyByChance) {
    Play();
    for (int i = 0; i < 5; ++i) Put(i, {float(i - 2) * 1.3f, CEILING});
    Frames(30);
    UseSkill({{Does::SelectCircle, {"a", "0,0,9.6,0", "0,9", "1", "", "", "", "0,2.9"}},
              {Does::SelectCircle, {"b", "0,0,9.6,0", "0,9", "1", "", "", "", "0,2"}},
              {Does::BreakSelected, {"a"}}});
    Frames(2);
    // 2.9 is cut down to 2, and the second group chooses among those not yet taken. So two are
    // broken, two are held by b and one is free.
    EXPECT_EQ(Field().size(), 1);
    Frames(60);
    EXPECT_EQ(Field().size(), 3) << "the end of a skill lets go of what it has selected";
}

TEST_F(SkillTest, BrokenBubblesScoreOnceAndRaiseTheCombo) {
    Play();
    for (int i = 0; i < 3; ++i) Put(i, {float(i) * 1.3f, CEILING});
    Frames(30);
    UseSkill({{Does::SelectRect, {"all", "0,0,8,0", "0,9", "0,9", "0", "1"}},
              {Does::BreakSelected, {"all", "", "0,1"}},
              {Does::BreakSelected, {"all", "", "0,1"}}});
    Frames(2);
    GameManager& game = *GameManager::I();
    // The second break finds the same three bubbles already broken: 3 * 100 points and a combo of
    // 3, not 6.
    EXPECT_EQ(game.Score(), 300);
    EXPECT_EQ(game.CurrentCombo(), 3);
    EXPECT_GT(game.CurrentComboExpireTime(), 2);
}

TEST_F(SkillTest, ABubbleThatIsUsedAgainIsNoMemberOfItsOldGroup) {
    // Both later notes come at 0.3 s, after the member has been released and taken from the pool
    // again as another kind. A group that still knew it by its address would break it or change it
    // to index 4.
    for (const Step& later : {Step{Does::BreakSelected, {"a"}, 0.3f}, {Does::ChangeSelected, {"a", "1", "5"}, 0.3f}}) {
        Play();
        BubbleChara& member = Put(0, {0, CEILING});
        UseSkill({{Does::SelectChara, {"a", "1"}}, later});
        Frames(3);
        member.Release();
        // The test means something only if the pool hands out the very same object.
        ASSERT_EQ(&Put(1, {0, CEILING}), &member);
        Frames(90);
        EXPECT_EQ(Field(), "1") << NameOf(later.type);
    }
}

TEST_F(SkillTest, NothingShrinksBelowOnePomm) {
    Play();
    const BubbleChara& small = Put(0, {-2, CEILING});
    const BubbleChara& large = Put(1, {2, CEILING}, 4);
    UseSkill({{Does::SelectChara, {"a", "1,2"}}, {Does::SizeUpSelected, {"a", "-2"}}});
    Frames(3);
    // 1 - 2 would be -1 and is held at 1, while 4 - 2 = 2 is taken as it is.
    EXPECT_EQ(small.InnerCount(), 1);
    EXPECT_EQ(large.InnerCount(), 2);
}

TEST_F(SkillTest, ChangesWhatItHasSelected) {
    // In mode 1 the id 5 gives index 4. In mode 2 a 9 ends at index 4 too, the last of the deck,
    // but -1 changes nothing. An id that the deck lacks changes nothing either, nor does a random
    // choice whose list has an index outside the deck.
    const struct {
        Step change;
        const char* field;
    } cases[] = {
        {{Does::ChangeSelected, {"a", "1", "5"}}, "444"},
        {{Does::ChangeSelected, {"a", "2", "", "", "", "9"}}, "444"},
        {{Does::ChangeSelected, {"a", "2", "", "", "", "-1"}}, "012"},
        {{Does::ChangeSelected, {"a", "1", "77"}}, "012"},
        {{Does::RandomlyChangeSelected, {"a", "2", "1", "3", "0"}}, "333"},
        {{Does::RandomlyChangeSelected, {"a", "2", "1", "3,5", "0"}}, "012"},
    };
    for (const auto& [change, field] : cases) {
        Play();
        for (int i = 0; i < 3; ++i) Put(i, {float(i) * 1.3f, CEILING}, 2);
        Frames(30);
        UseSkill({{Does::SelectCircle, {"a", "0,0,9.6,0", "0,9", "1"}}, change});
        Frames(90);
        EXPECT_EQ(Field(), field) << fmt::format("{}", fmt::join(change.args, "|"));
    }
}

TEST_F(SkillTest, MovesWhatItHasSelected) {
    Play();
    const BubbleChara& first = Put(0, {-2, CEILING});
    const BubbleChara& second = Put(1, {2, CEILING});
    Frames(30);
    UseSkill({{Does::SelectChara, {"a", "1"}},
              {Does::SelectChara, {"b", "2"}},
              {Does::MoveToSelected, {"a", "0,0,7,0", "0,0.2", "1"}},
              {Does::StayOnSelected, {"b", "1"}},
              {Does::MoveToTargetGroup, {"b", "a", "0,0.2", "1"}, 0.4f}},
             1);
    // At 20 frames, a third of a second, the first has made its way of 0.2 s and the second is
    // still held in its place. Its own move begins at 0.4 s and ends at 0.6 s, which is frame 36,
    // so the next check at frame 40 comes after it.
    Frames(20);
    EXPECT_LT(glm::distance(first.CachedTransform().LocalPosition(), Vec3(0, 7, 0)), 0.01f);
    EXPECT_GT(second.CachedTransform().LocalPosition().x, 1.9f);
    Frames(20);
    EXPECT_LT(glm::distance(second.CachedTransform().LocalPosition(), Vec3(0, 7, 0)), 0.01f);
}

TEST_F(SkillTest, AddsBubbles) {
    // Each case starts from "01". Nothing is added for a group that nobody has begun, for an id
    // outside the deck or for an unknown mode. Four drawn from the indexes 3 and 4 come out as two
    // of each, and two copies of each selected bubble make three of each kind.
    const struct {
        Step add;
        const char* field;
    } cases[] = {
        {{Does::AddChara, {"", "4", "0,1,8,0", "0,1", "0,2", "", "", "", "", "new"}}, "0133"},
        {{Does::AddChara, {"a", "", "0,1,8,0", "0,1", "0,1", "new", "", "", "", "", "9"}}, "014"},
        {{Does::AddChara, {"no such group", "4", "0,1,8,0", "0,1", "0,1"}}, "01"},
        {{Does::AddChara, {"", "4", "0,1,8,0", "0,1", "0,1"}}, "01"},
        {{Does::AddCharaOnSelected, {"a", "3"}}, "0122"},
        {{Does::AddCharaOnSelected, {"a", "77"}}, "01"},
        {{Does::AddCharaRandomly, {"new", "2", "1", "3,4", "0,1", "0,1,8,0", "0,1", "0,4"}}, "013344"},
        {{Does::AddCharaRandomly, {"new", "7", "1", "3,4", "0,1", "0,1,8,0", "0,1", "0,4"}}, "01"},
        {{Does::AddCharaRandomlyOnSelected, {"a", "new", "1", "0", "3", "0", "0,1", "0,1"}}, "0133"},
        {{Does::DuplicateSelectedChara, {"a", "b", "0,1", "0,2"}}, "000111"},
    };
    for (const auto& [add, field] : cases) {
        Play();
        for (int i = 0; i < 2; ++i) Put(i, {float(i) * 3 - 2, CEILING});
        Frames(30);
        UseSkill({{Does::SelectCircle, {"a", "0,0,9.6,0", "0,9", "1"}}, add});
        Frames(60);
        EXPECT_EQ(Field(), field) << fmt::format("{}", fmt::join(add.args, "|"));
    }
}

// A later note may add to a group only where there is one.
TEST_F(SkillTest, SomeStepsBeginTheGroupThatTheyName) {
    // No bubble is ever selected here, so these steps have nothing to act on. They still begin the
    // group x, and that is enough for AddChara to put id 4, index 3, into it.
    const Step firsts[] = {{Does::StayOnSelected, {"x", "1"}},
                           {Does::MoveToTargetGroup, {"x", "a", "0,1", "1"}},
                           {Does::SelectBySelectedBubbleType, {"x", "a", "0,1"}},
                           {Does::DuplicateSelectedChara, {"x", "b", "0,1", "0,1"}}};
    for (const Step& first : firsts) {
        Play();
        Put(0, {0, CEILING});
        UseSkill({first, {Does::AddChara, {"x", "4", "0,1,8,0", "0,1", "0,1"}}});
        Frames(60);
        EXPECT_EQ(Field(), "03") << first.args[1];
    }
}

TEST_F(SkillTest, JumpsToLabels) {
    // Label a leads to + 1 and then + 10, label b to + 10 alone. The numbers of JumpRandom are
    // weights, so "0,3" always goes to b. JumpCombo goes by the combo reached: at 0 it takes a and
    // ends at 11, at 2 it takes b and ends at 2 + 10 = 12.
    const struct {
        std::vector<Step> jump;
        int combo;
    } cases[] = {
        {{{Does::Jump, {"b"}}}, 10},
        {{{Does::JumpRandom, {"a,b", "0,3"}}}, 10},
        {{{Does::JumpRandom, {",a,b", "0,0, +1"}}}, 10},
        {{{Does::JumpCombo, {"a,b", "0,2"}}}, 11},
        {{{Does::AddCombo, {"0,2"}}, {Does::JumpCombo, {"a,b", "0,2"}}}, 12},
    };
    for (const auto& [jump, combo] : cases) {
        Play();
        std::vector<Step> steps = jump;
        steps.insert(
            steps.end(),
            {{Does::Label, {"a"}}, {Does::AddCombo, {"0,1"}}, {Does::Label, {"b"}}, {Does::AddCombo, {"0,10"}}});
        UseSkill(steps);
        Frames(2);
        EXPECT_EQ(GameManager::I()->CurrentCombo(), combo);
    }
    Play();
    // A loop in which no time passes; it must give the frame back rather than go round for ever.
    UseSkill({{Does::Label, {"round"}}, {Does::Jump, {"round"}}});
    Frames(5);
    EXPECT_TRUE(SkillManager::I()->IsPlaying()) << "the frame ends nevertheless";
}

TEST_F(SkillTest, ChangesTheNextShots) {
    Puzzle().ShotCount = 9;
    Play();
    PlayerManager& players = *PlayerManager::I();
    UseSkill(
        {{Does::ChangeLaunchPadChara, {"4"}}, {Does::ChangeNextWaitChara, {"5"}}, {Does::AddFirstFeedChara, {"3"}}});
    Frames(60);
    const auto pad = players.GetCurrentLaunchPad();
    EXPECT_EQ(pad->RidingBubbleChara()->CharaId(), 4);
    EXPECT_EQ(players.NextWaitBubbleChara()->CharaId(), 5);
    // FeedNextChara is more than a question: it takes the pomm 5 off the bench, and the 3 that was
    // put first in the feed moves up within the next 30 frames.
    EXPECT_EQ(players.FeedNextChara()->CharaId(), 5);
    Frames(30);
    EXPECT_EQ(players.NextWaitBubbleChara()->CharaId(), 3);
}

TEST_F(SkillTest, BreaksGroupsThatAreTooSmall) {
    Play();
    // At 0.6 apart the bubbles of a kind tie into pairs. Both pairs are equally small, yet the
    // note breaks only that of id 1, index 0.
    for (int i = 0; i < 4; ++i) Put(i / 2, {0.6f * float(i) - 1, CEILING});
    Frames(60);
    EXPECT_EQ(Field(), "0011");
    UseSkill({{Does::ShortChain, {"1", "2"}}});
    Frames(60);
    EXPECT_EQ(Field(), "11");
}

TEST_F(SkillTest, EmptiesTheGaugeAndHoldsTheEndOfTheStage) {
    param->inGameData->CharaInfos[0].RequiredVariableSkillPoint = 5;
    // The deck is derived from the CharaInfos, so it has to be built again after the change and
    // before Play.
    param->charaDataList = param->inGameData->GetCharaData();
    Play();
    SkillManager& skills = *SkillManager::I();
    EXPECT_FALSE(skills.IsAvailableSkill());
    skills.AddSkillPoint(9.9998f);
    EXPECT_TRUE(skills.IsAvailableSkill());
    GameManager& game = *GameManager::I();
    // Without shots the stage would be over; the running skill of 2 s, 120 frames, holds that off.
    game.SetRestShootCount(0);
    UseSkill({}, 2);
    EXPECT_TRUE(skills.IsPlaying());
    EXPECT_EQ(game.SkillCount(), 1);
    EXPECT_EQ(skills.CurrentSkillPoint(), 0);
    EXPECT_EQ(skills.RequiredSkillPoint(), 15);

    game.Pause();
    // Longer than the whole skill, so it would have ended here if its time ran on during the
    // pause. After Resume 100 frames are still too few, and 80 more are enough for the skill and
    // then the stage to end.
    Frames(200);
    EXPECT_TRUE(skills.IsPlaying());
    game.Resume();
    Frames(100);
    EXPECT_TRUE(game.IsPlayingMode());
    Frames(80);
    EXPECT_FALSE(skills.IsPlaying());
    EXPECT_FALSE(game.IsPlayingMode());
}

TEST_F(SkillTest, WaitsForTapsAsItsConditionSays) {
    // The taps are places in pomms, whose kinds are 0, 1, 0. "Count" ends the wait after so many
    // bubbles, "Type" after so many kinds, and a count beyond the field is met once all three are
    // tapped. With "None" nothing is waited for, so no bubble is in the group when it is to be
    // broken.
    const struct {
        const char *condition, *rule, *count;
        std::vector<int> taps;
        const char* left;
    } cases[] = {
        {"AllSelected", "Count", "0,2", {0, 2}, "1"},
        {"AllSelected", "Type", "0,2", {0, 2, 1}, "0"},  // the second is of the first one's kind
        {"AllSelected", "Count", "0,9", {0, 1, 2}, ""},  // there are no more
        {"Time", "Count", "0,3", {1}, ""},               // chance picks the rest
        {"None", "Count", "0,2", {0, 1}, "001"},         // they come too late, and for no later use either
    };
    for (const auto& [condition, rule, count, taps, left] : cases) {
        SCOPED_TRACE(fmt::format("{} {} {}", condition, rule, count));
        Play();
        const std::array<Ref<BubbleChara>, 3> pomms{Put(0, {-2, CEILING}), Put(1, {0, CEILING}), Put(0, {2, CEILING})};
        Frames(30);
        UseSkill({{Does::TapSelect, {"a", condition, "1", "", "", "", rule, count, "1"}}, {Does::BreakSelected, {"a"}}},
                 0);
        Frames(20);
        for (const int tap : taps) {
            Input::I().Press(
                GameManager::I()->MainCamera()->WorldToScreen(pomms[tap]->CachedTransform().WorldPosition()));
            Frames(1);
            // Taken away after one frame, so that the next press counts as a new tap.
            Input::I().touches.clear();
        }
        Frames(60);
        EXPECT_FALSE(SkillManager::I()->IsPlaying());
        EXPECT_EQ(Field(), left);
    }
}

TEST_F(SkillTest, ChangesWhatRisesForSomeShots) {
    Puzzle().ShotCount = 9;
    // Sends a line of three large pomms and two empty places through the hook that the buff uses,
    // and counts those that come out as index 4 with size 1. So a digit is at most 3.
    const auto changedOfALine = [] {
        const SpawnBubbleInfo large{.CreateType = SpawnBubbleInfo::Type::CharaData,
                                    .CharaData = GameManager::I()->CharaDataList()[1],
                                    .BubbleSize = 2};
        std::vector<SpawnBubbleInfo> line{large, large, large, {}, {}};
        FieldManager::I()->OnOverrideSpawnBubble()(line);
        return std::ranges::count_if(line, [](const auto& info) {
            return info.CharaData && info.CharaData->Index == 4 && info.BubbleSize == 1;
        });
    };
    // Mode 1 with id 5 and mode 2 with index 4 mean the same pomm. The last argument is how many
    // shots the buff lasts, one if left out. The second case changes at most two in a line and
    // three in all, so it gives 2, 1, 0, 0 although nine shots are allowed.
    const struct {
        std::vector<std::string> args;
        const char* changes;  // in the line before each shot
    } cases[] = {
        {{"2", "4", "1", "", "", "", "0,1", "0,1", "", "", "3"}, "3330"},
        {{"1", "5", "", "1", "", "", "0,1", "0,1", "0,2", "0,3", "9"}, "2100"},
        {{"2", "4", "1", "", "", "", "0,1", "0,1"}, "3000"},
        {{"2", "4", "2", "0,2", "", "", "0,1", "0,1", "", "", "3"}, "0000"},
        {{"2", "9", "1", "", "", "", "0,1", "0,1", "", "", "3"}, "0000"},
        {{"2", "4", "1", "", "", "", "0,1", "0,0", "", "", "3"}, "0000"},
    };
    for (const auto& [args, changes] : cases) {
        Play();
        UseSkill({{Does::SpawnChangeBuff, args}}, 0);
        std::string found;
        for (int shot = 0; shot < 4; ++shot) {
            Frames(70);
            found += std::to_string(changedOfALine());
            EXPECT_TRUE(ShootOnce());
        }
        EXPECT_EQ(found, changes) << fmt::format("{}", fmt::join(args, "|"));
    }
}

TEST_F(SkillTest, EffectsGoFromShotToShot) {
    Puzzle().ShotCount = 9;
    const auto sequence = Assets::I().Find<Skill::Sequence>("skill_coral");
    // Set before UseSkill, which decodes the sequence but leaves these names alone.
    sequence->shotEffectNo = sequence->launchPadEffectNo = "mark";
    Play();
    UseSkill({{Does::ShotEffect, {"2", "1"}}, {Does::LaunchPadEffect, {"2"}}, {Does::ShooterBuff, {"1", "3"}}}, 0);
    const auto effectsOn = [](const BubbleChara& chara) {
        return std::to_string(chara.Object().FindComponents<ParticleEffect>().size());
    };
    std::string waiting, flying;
    for (int shot = 0; shot < 4; ++shot) {
        Frames(30);
        const auto chara = PlayerManager::I()->CurrentBubbleChara();
        waiting += effectsOn(*chara);
        ASSERT_TRUE(ShootOnce());
        flying += effectsOn(*chara);
        Frames(120);
        EXPECT_EQ(effectsOn(*chara), "0");
        chara->Release();
    }
    // On the pad the launch pad effect counts for two shots and the shooter buff for three: 2, 2,
    // 1, 0. In flight the shot effect counts for one shot and the buff again for three: 2, 1, 1,
    // 0.
    EXPECT_EQ(waiting, "2210");
    EXPECT_EQ(flying, "2110");
}

TEST_F(SkillTest, AnAttachedEffectGoesBackToItsPool) {
    Play();
    const auto pool = SkillEffects::I()->FindSkillEffectPool("skill_coral_mark");
    const BubbleChara& first = Put(0, {-2, CEILING});
    BubbleChara& second = Put(1, {2, CEILING});
    UseSkill({{Does::SelectChara, {"a", "1"}},
              {Does::SelectChara, {"b", "2"}},
              {Does::AttachEffectSelected, {"a", "mark", "1", "", "a,b"}},
              {Does::AttachEffectSelected, {"a", "mark", "2"}, 0.2f}});
    Frames(5);
    EXPECT_TRUE(first.HasSkillEffect("skill_coral_mark"));
    Frames(60);
    EXPECT_FALSE(first.HasSkillEffect("skill_coral_mark"));
    // The first note puts the effect on both groups, the one at 0.2 s takes it off group a alone.
    // The other comes back when its bubble is released.
    EXPECT_EQ(pool->PoolCount(), 1);
    second.Release();
    EXPECT_EQ(pool->PoolCount(), 2);
}

TEST_F(SkillTest, ANoteThatCantBeReadMeansNothing) {
    Play();
    for (const Step& step : {Step{Does::JumpRandom, {"a,b", "1,x"}},
                             {Does::JumpSelect, {"a,b", "soon"}},
                             {Does::SpawnChangeBuff, {"4"}}}) {
        UseSkill({step}, 0);
        // Reading the error also clears it. The first is the complaint about the note itself, the
        // second comes when its action is reached.
        EXPECT_TRUE(TakeError().starts_with("a note " + NameOf(step.type)));
        Frames(10);
        EXPECT_EQ(TakeError(), "an Action that is never to be played");
    }
}

TEST_F(SkillTest, SaysWhenANoteMeansNothing) {
    Play();
    UseSkill({{Does::SelectDoughnut, {}}, {Does::AddCombo, {"0,2"}}});
    Frames(2);
    EXPECT_EQ(TakeError(), "an Action that is never to be played");
    // The note without meaning is reported and passed over; the one after it still counts.
    EXPECT_EQ(GameManager::I()->CurrentCombo(), 2);
}

}
