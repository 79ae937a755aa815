#pragma once
#include "model/map/Attraction.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct StageClearMission;
struct StageLocation;
struct StandbyBonus;
struct StandbyBonusParam;
struct StandbyChara;
struct UserStageInfo;

// One puzzle of an attraction. Its id is that of its location times 1000, plus the number that the player sees.
struct Stage : Model<Stage> {
    static constexpr int IDS_OF_A_LOCATION = 1000;

    int Id = 0;
    List<int> StandbyCharas;
    List<StandbyBonusParam> StandbyBonuses;
    Shared<StageClearMission> ClearMission;
    Shared<StageLocation> Location;
    StageCondition Condition{};
    Shared<UserStageInfo> UserStage;
    int RequiredCharaScore = 0;
    List<StandbyChara> StandbyCharaData;
    std::string ExAssetSuffix;
    Shared<Item> StageReward;

    int OrderId() const { return Id % IDS_OF_A_LOCATION; }
    int ClearStarAmount() const;  // 0 without progress
    bool IsLock() const { return Condition == StageCondition::Lock; }
    bool IsClear() const { return Condition == StageCondition::Open && ClearStarAmount() > 0; }
    bool IsExtra() const { return !ExAssetSuffix.empty(); }
    bool isChallenge() const;

    // ---- The characters that bring bonuses here
    bool isStandbyChara(int charaId) const { return GetStadnByCharaIndex(charaId) >= 0; }
    int GetStadnByCharaIndex(int charaId) const;  // or -1
    bool IsMemberTargetStandbyChara(int charaId) const;
    // One for each that it brings, and null for those that the server hasn't told of.
    std::vector<Shared<StandbyBonus>> GetStandByBonus(int charaId) const;

    // ---- Only other editions call these

    int ScrollLockStageId() const { return Id; }
};

struct UserStageInfo : Model<UserStageInfo> {
    int ClearStarAmount = 0;
};

struct CharaDrop : Model<CharaDrop> {
    int CharaId = 0;
    int DropCount = 0;
};

}
