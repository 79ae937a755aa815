/*
 * Grows the player's pomms in two ways and keeps their derived fields in step. GivePomm finds the
 * kind in the catalogue, adds the pomm if the player has none, stacks the copies that fit and has
 * the rest paid back, then reports the state before and after. Copies raise skill, crown and
 * score, while GiveExperience raises level and score.
 */
#include "model/chara/Chara.h"
#include "model/player/RewardData.h"
#include "model/player/UserChara.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

// How the player's pomms grow: by copies that go onto them, and by experience.
namespace Orbwell {

constexpr int COINS_FOR_A_COPY = 300;  // that was a gift, and has no place any more
constexpr int EXP_OF_A_LEVEL = 300;
constexpr int SCORE_OF_A_LEVEL = 20;

// ---- Copies

// The kind's ladder says from which skill experience on each level holds. It counts in copies: the game tells how many
// are missing, also where it sells them.
static void FindSkillLevel(Net::UserChara& pomm, const Net::List<int>& ladder) {
    // The ladder must rise. Its first step above SkillExp is the next goal, and the steps before
    // it make the rank. With {1, 3, 6} and SkillExp 3, the rank is 2, the previous step 3 and the
    // next 6; at 6 the rank is 3 and the next step 0.
    const auto next = std::ranges::find_if(ladder, [&](int exp) { return exp > pomm.SkillExp; });
    pomm.SkillRank = int(next - ladder.begin());
    pomm.MaxSkillLevel = int(ladder.size());
    pomm.SkillExpPrev = pomm.SkillRank > 0 ? ladder[pomm.SkillRank - 1] : 0;
    pomm.SkillExpNext = next != ladder.end() ? *next : 0;
}

static Net::CharaCrown CrownOf(const Net::UserChara& pomm) {
    if (pomm.StackCnt >= pomm.MaxStackCount) return Net::CharaCrown::GOLD;
    return pomm.IsSkillLevelMax() ? Net::CharaCrown::SILVER : Net::CharaCrown::NONE;
}

static Net::UserChara& Welcome(Player& player, const Net::Chara& kind) {
    Net::UserChara pomm = Catalogue::NewPomm();
    pomm.Id = player.NewId();
    pomm.CharaId = kind.Id;
    pomm.Score = kind.BaseScore;
    pomm.Skill = kind.CharaSkill;
    pomm.GetTimeStamp = DateTime::UtcNow().UnixSeconds();
    FindSkillLevel(pomm, kind.RequiredExps);
    player.UserCharas.Add(pomm);
    // Callers must change the pomm in the player's list, not the local one.
    return *player.Owned(kind.Id);
}

bool Player::HasRoomForCopies(int charaId, int count) {
    const Net::UserChara* const pomm = Owned(charaId);
    return !pomm || pomm->StackCnt + count <= pomm->MaxStackCount;
}

static void AddCopies(Net::UserChara& pomm, const Net::Chara& kind, int count) {
    pomm.StackCnt += count;
    pomm.Score += count * kind.StackScore;
    pomm.SkillExp += count;
    FindSkillLevel(pomm, kind.RequiredExps);
    // The crown comes last, since it depends on the new stack and skill. A higher one that the
    // pomm already has stays.
    pomm.CharaCrown = std::max(pomm.CharaCrown, CrownOf(pomm));
}

static void GiveBack(const std::string& name, int copies, Net::IItemIconData paid) {
    // The amount is per copy: where nothing was paid, two copies give back 600 coins.
    if (paid.Amount == 0) paid = {.Type = Net::ItemType::Coin, .Amount = COINS_FOR_A_COPY, .Name = "金币"};
    paid.Amount *= copies;
    Presents::I().Send(paid, fmt::format("{}的加成已满，换成{}送给你", name, paid.Name));
    SendPush(PushTopic::OwnText, fmt::format("加成已满，换成{}送到礼物箱啦！", paid.Name));
}

Shared<Net::ResultRewardChara> Player::GivePomm(int charaId, int count, const Net::IItemIconData& paid) {
    const auto kinds = Catalogue::Charas();
    const auto kind = std::ranges::find(kinds, charaId, &Net::Chara::Id);
    if (kind == kinds.end()) throw StandIn::Refusal{.message = fmt::format("The stand-in has no pomm {}", charaId)};

    const auto told = std::make_shared<Net::ResultRewardChara>();
    told->CharaId = charaId;
    told->IsNew = !Owned(charaId);
    Net::UserChara& pomm = told->IsNew ? Welcome(*this, *kind) : *Owned(charaId);
    told->PrevStackCount = pomm.StackCnt;
    told->PrevSkillExp = pomm.SkillExp;
    told->PrevScore = pomm.Score;
    told->PrevCharaCrown = pomm.CharaCrown;
    const int copies = told->IsNew ? count - 1 : count;
    // The first of a new kind is the pomm itself, not a copy. With 99 of 100 stacked and 3 more to
    // come, 1 fits and 2 are paid back. The lower bound also covers a count of 0 for a new kind.
    const int fitting = std::clamp(copies, 0, std::max(0, pomm.MaxStackCount - pomm.StackCnt));
    AddCopies(pomm, *kind, fitting);
    if (copies > fitting && this == &ThePlayer())  // and not only to see what would become of the pomm
        GiveBack(kind->Name, copies - fitting, paid);
    told->CurrentStackCount = pomm.StackCnt;
    told->CurrentSkillExp = pomm.SkillExp;
    told->CurrentScore = pomm.Score;
    told->CurrentCharaCrown = pomm.CharaCrown;
    told->UserChara = std::make_shared<Net::UserChara>(pomm);  // as it is now, whatever comes next
    return told;
}

// With an earlier version a copy was worth 50.
static void CountSkillsInCopies() {
    constexpr int WORTH = 50, FIRST_STEP = 100, LAST_STEP = 1000;  // of its ladders
    // At the ladder's end SkillExpNext is 0, so there SkillExp itself must show the old scale. 150
    // of 200 becomes 3 of 4, which is below both limits, so a later run leaves it alone.
    for (Net::UserChara& pomm : ThePlayer().UserCharas)
        if (pomm.SkillExpNext >= FIRST_STEP || pomm.SkillExp >= LAST_STEP)
            for (int* const exp : {&pomm.SkillExp, &pomm.SkillExpPrev, &pomm.SkillExpNext}) *exp /= WORTH;
}

static const StandIn::Scripts POMM_SCRIPTS([](StandIn& standIn) { standIn.OnTime(&CountSkillsInCopies); });

// ---- Experience

Net::AttractionUserCharaExp Player::GiveExperience(Net::UserChara& chara, int exp) {
    if (chara.Level >= chara.MaxLevel) exp = 0;  // it has learned all there is, and nobody is told of more
    Net::AttractionUserCharaExp told{.CharaId = chara.CharaId,
                                     .BeforeExpPrev = chara.ExpPrev,
                                     .BeforeExpNext = chara.ExpNext,
                                     .BeforeExp = chara.Exp,
                                     .BeforeLevel = chara.Level,
                                     .GetExp = exp,
                                     .Scores = {chara.Score}};
    chara.Exp += exp;
    while (chara.Exp >= chara.ExpNext && chara.Level < chara.MaxLevel) {
        ++chara.Level;
        // The old goal becomes the start of the new level. From Exp 250 of 300, a gain of 400
        // makes 650: two levels, a gauge from 600 to 900, and three entries in Scores, the first
        // from before the gain.
        chara.ExpPrev = std::exchange(chara.ExpNext, chara.ExpNext + EXP_OF_A_LEVEL);
        told.Scores.Add(chara.Score += SCORE_OF_A_LEVEL);
    }
    // Experience beyond the last level is dropped here, though GetExp still tells the whole gain.
    if (chara.Level >= chara.MaxLevel) chara.Exp = chara.ExpNext;  // gauges are full beside the last level
    told.CurrentExp = chara.Exp;
    told.CurrentLevel = chara.Level;
    return told;
}

int Player::ExperienceToLearn(const Net::UserChara& chara) {
    const int levels = chara.MaxLevel - chara.Level;
    // The rest of this level, then 300 for each further one: at level 3 of 5 with Exp 700 of 900,
    // that is 200 + 300 = 500.
    return levels > 0 ? chara.ExpNext - chara.Exp + (levels - 1) * EXP_OF_A_LEVEL : 0;
}

}
