/*
 * Chooses the characters for a puzzle and builds the stage data that they play in. DeckFor and
 * DrawDeck differ only in whom they propose and in what order; DeckOf then cuts either proposal to
 * the size in the puzzle's plan. WithDeck takes the finished list and writes scores and skills
 * into a copy of the stage. The leader is at the front throughout, and WithDeck relies on that.
 */
#include "standin/ingame/Deck.h"
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaSkill.h"
#include "model/player/UserChara.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"
#include "standin/StandIn.h"
#include "standin/ingame/Plan.h"
#include "standin/ingame/Strength.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"

namespace Orbwell::StandInPlay {

constexpr std::size_t USUAL_TEAM = 5;  // the first ones of the catalogue
constexpr int GAMES_APART = 10'000;    // more than any character's id
constexpr int SCORE_OF_A_GUEST = 100;  // a character that the player doesn't own
constexpr float SKILL_POINTS = 15;
constexpr float SKILL_POINTS_MORE = 5;  // after each use: else skills could feed each other for ever

// Where only those of a series count, there must be enough of them in the field, whoever leads.
static bool IsWanted(const Net::Chara& chara, int puzzleId) {
    const auto& missions = StandIn::I().Kept<Net::InGameData>(fmt::format("stage_{}", puzzleId)).Missions;
    return std::ranges::any_of(missions, [&](const Net::StageMissionInGame& mission) {
        return mission.Type == Net::PuzzleTargetType::CharaTag && mission.ContainsTargetId(chara.AppearanceId);
    });
}

// The leader counts towards DeckSize and is skipped among the others, so he is there just once: a
// size of 4 leaves room for three more. If there are too few others, the deck is shorter.
static Net::List<int> DeckOf(int leaderId, int puzzleId, const std::vector<Net::Chara>& others) {
    Net::List<int> deck{leaderId};
    for (const Net::Chara& chara : others)
        if (chara.Id != leaderId && int(deck.size()) < PlanOf(puzzleId).DeckSize) deck.Add(chara.Id);
    return deck;
}

Net::List<int> DeckFor(int leaderId, int puzzleId) {
    const auto all = Catalogue::Charas();
    std::vector<Net::Chara> team;
    // Two passes over the same five: first those whom a mission counts, then the rest, each in the
    // order of the catalogue. It must hold at least five characters, since they are taken by
    // index.
    for (const bool isWanted : {true, false})
        for (std::size_t i = 0; i < USUAL_TEAM; ++i)
            if (IsWanted(all[i], puzzleId) == isWanted) team.push_back(all[i]);
    return DeckOf(leaderId, puzzleId, team);
}

Net::List<int> DrawDeck(int leaderId, int puzzleId, int game) {
    const auto charas = Catalogue::Charas();
    std::vector all(charas.begin(), charas.end());
    // The seed makes the draw repeatable. Leader 12 in game 3 gives 30012, and as ids stay below
    // 10,000, another leader or game gives another seed.
    Random chance(leaderId + GAMES_APART * game);
    Utility::ShuffleSelf(all, chance);
    return DeckOf(leaderId, puzzleId, all);
}

// A character that the player doesn't own comes with a score of 100 and skill level 1.
static Net::InGameCharaInfo InfoOf(const Net::Chara& chara) {
    const Net::UserChara* own = ThePlayer().Owned(chara.Id);
    return {.Id = chara.Id,
            .Score = own ? own->Score : SCORE_OF_A_GUEST,
            .GroupId = chara.Id,
            .Tagids = {chara.AppearanceId},  // the series that it comes from
            .SkillLevel = own ? own->SkillRank : 1,
            .RequiredSkillPoint = SKILL_POINTS,
            .RequiredVariableSkillPoint = SKILL_POINTS_MORE,
            .SkillEffectAssetPath = "skill_" + chara.AssetSuffix,
            .SkillMoviePath = chara.CharaSkill->PlayMovieName,
            .SkillMovieVersion = chara.CharaSkill->PlayMovieVersion,
            .CharaAssetSuffix = chara.AssetSuffix,
            .SpriteLayout = chara.SpriteLayout};
}

Shared<Net::InGameData> WithDeck(const Net::InGameData& stage, const Net::List<int>& deck) {
    // Characters, score and tune are written into the stage below. Without a copy they would stay
    // in the caller's data and pile up with each play.
    const auto made = std::make_shared<Net::InGameData>();
    made->Unpack(stage.Pack());  // a copy all the way down
    const Net::List<Net::Chara> charas = Catalogue::Charas();
    // The outer loop runs over the deck, so the infos keep its order and the leader's comes first.
    // An id that the catalogue lacks is left out.
    for (const int id : deck)
        for (const Net::Chara& chara : charas)
            if (chara.Id == id) made->CharaInfos.Add(InfoOf(chara));
    const Net::UserChara* leader = deck.empty() ? nullptr : ThePlayer().Owned(deck[0]);
    // InfoOf has given the leader his plain score; this puts the leader's own in its place. A
    // leader who isn't owned keeps that of a guest.
    if (leader && !made->CharaInfos.empty()) made->CharaInfos[0].Score = ScoreOfLeader(*leader);
    if (leader && leader->InGameBgmId > 0) made->BgmId = leader->InGameBgmId;
    // Runs through the enum by number and includes both ends, so a reason placed between the two
    // is added without a change here.
    for (int reason = int(Net::PlayInfoReason::Skill); reason <= int(Net::PlayInfoReason::ChangeSelectedActionArg);
         ++reason)
        made->PlayInfoReasons.Add(Net::PlayInfoReason(reason));
    return made;
}

}
