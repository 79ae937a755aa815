/*
 * Answers questions about a stage from the data it came with. It turns the character records into
 * the list that the puzzle works with, finds missions, and decides which kind of stage this is.
 * The kind in turn decides which stage number is held against the unlock stages from the client's
 * data, and so which items the player may use.
 */
#include "model/puzzle/InGameData.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Log.h"
#include "model/puzzle/BubbleCharaData.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell::Net {

SERIALIZER(InGameData, InGameType, BgmId, CharaInfos, ExtraCharaInfos, SupportCharaInfos, InitSkillPoint, PuzzleAsset,
           AttractionId, ClearMission, Missions, Mission, Normal, ScoreAttack, PauseAssetSuffix, CurtainAsset,
           InGameStartDirections, PuzzleStartDirections, EventItemExchanges, ChallengeItemTargets, InitScore, InitCombo,
           InitMissionValue, ScoreBonusRate, PlayInfoReasons, InitialOrder)

constexpr int FIRST_SPECIAL_LOCATION = 200;
constexpr int CHALLENGE_STAGE_SUB = 80000;  // between a stage and its challenge

// ---- Who plays, and for what

std::vector<Shared<const BubbleCharaData>> InGameData::GetCharaData() const {
    CharaList list;
    const auto add = [&](const InGameCharaInfo& info, CharaType type) {
        // The size before the push is the place that the character will get, so Index matches its
        // position across all three groups.
        BubbleCharaData chara{.Index = int(list.size()),
                              .Type = type,
                              .CharaId = info.Id,
                              .GroupId = info.GroupId,
                              .Score = info.Score,
                              .SkillLevel = info.SkillLevel,
                              .RequiredSkillPoint = info.RequiredSkillPoint,
                              .RequiredVariableSkillPoint = info.RequiredVariableSkillPoint,
                              .CharaAssetSuffix = info.CharaAssetSuffix,
                              .SpriteLayout = info.SpriteLayout};
        // Relies on the order of CharaType, where Main and Sub come first. Extra characters and
        // supporters keep the defaults for tags, skill effect, movie and standby.
        if (type <= CharaType::Sub) {
            chara.TagIds.assign(info.Tagids.begin(), info.Tagids.end());
            chara.SkillEffectAssetPath = info.SkillEffectAssetPath;
            chara.SkillMoviePath = info.SkillMoviePath;
            chara.SkillMovieVersion = info.SkillMovieVersion;
            chara.SkillMovieSize = float(info.SkillMovieSize);
            chara.IsStandbyChara = info.StandbyChara;
        }
        list.push_back(std::make_shared<BubbleCharaData>(std::move(chara)));
    };
    // The list is empty only for the first of the deck, which becomes Main; the rest become Sub.
    // Without a deck there is no Main, as the other groups have fixed types.
    for (const auto& info : CharaInfos) add(info, list.empty() ? CharaType::Main : CharaType::Sub);
    for (const auto& info : ExtraCharaInfos) add(info, CharaType::Extra);
    for (const auto& info : SupportCharaInfos) add(info, CharaType::Support);
    return list;
}

std::vector<int> InGameData::GetDeckCharaIds() const {
    std::vector<int> ids;
    // Keeps the order of the deck, so the first id is that of the Main character in GetCharaData.
    for (const InGameCharaInfo& info : CharaInfos) ids.push_back(info.Id);
    return ids;
}

Shared<StageMissionInGame> InGameData::GetInGameMission(int missionId) const {
    for (std::size_t i = 0; i < Missions.size(); ++i)
        if (Missions[i].Id == missionId) return Missions.Share(i);
    // An unknown id is logged and gives null, so callers must check the result.
    Engine::LogError("Mission not found. MissionId:" + std::to_string(missionId));
    return nullptr;
}

// ---- The kind of stage

bool InGameData::IsNormalLevel() const {
    // The type alone doesn't settle it: a stage of type Normal in location 200 or above is not
    // counted as part of the map.
    return InGameType == InGameType::Normal && Normal && Normal->LocationId < FIRST_SPECIAL_LOCATION;
}

bool InGameData::isChallenge() const {
    // Both ends of the range belong to the challenges.
    return Normal && Normal->StageId >= GlobalDataManager::ChallengeStageIDMin &&
           Normal->StageId <= GlobalDataManager::ChallengeStageIDMax;
}

int InGameData::StageIDSubChallenge() const {
    // Without a place on the map there is no stage number, and 0 stands for that.
    if (!Normal) return 0;
    // If 80012 lies in the challenge range, it gives 12, while stage 12 itself stays 12. Unlocking
    // thus treats a challenge like the stage it belongs to.
    return isChallenge() ? Normal->StageId - CHALLENGE_STAGE_SUB : Normal->StageId;
}

// ---- What the player may use in it

// On the map the stage itself decides, so that an old one plays as it did. The score attack has no place on the map:
// there it counts how far the player has come. Events do without.
bool InGameData::GetInstructionItemUnLock(int unlockStageID) const {
    // With an unlock stage of 50, stage 49 is still locked and stage 50 is open.
    if (IsNormalLevel()) return StageIDSubChallenge() < unlockStageID;
    // Any other kind but the score attack is locked at once, whatever the player has reached. This
    // includes stages of type Normal outside the map.
    return InGameType != InGameType::ScoreAttack || Data().CurrentMaxStageID < unlockStageID;
}

// The five states turn the answer round: true means that the player may use the item. They differ
// only in the unlock stage they ask for.
bool InGameData::VitalityState() const { return !GetInstructionItemUnLock(Data().VitalityUnLockStageID()); }
bool InGameData::FerverState() const { return !GetInstructionItemUnLock(Data().FerverUnLockStageID()); }
bool InGameData::BoomState() const { return !GetInstructionItemUnLock(Data().BoomUnLockStageID()); }
bool InGameData::ArrowState() const { return !GetInstructionItemUnLock(Data().ArrowUnLockStageID()); }
bool InGameData::EmptyState() const { return !GetInstructionItemUnLock(Data().EmptyUnLockStageID()); }

}
