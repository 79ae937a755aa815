/*
 * Plain data of a stage on the map, of the player's stars on it and of character drops. Several
 * member types are only declared ahead, so code that reaches into them must include their own
 * headers.
 */
#pragma once
#include "model/map/Attraction.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;
struct StageClearMission;
struct StageLocation;
struct StandbyBonusParam;
struct StandbyChara;
struct UserStageInfo;

struct Stage : Model<Stage> {
    int Id = 0;
    List<int> StandbyCharas;
    List<StandbyBonusParam> StandbyBonuses;
    std::shared_ptr<StageClearMission> ClearMission;
    std::shared_ptr<StageLocation> Location;
    StageCondition Condition{};
    /* Null until it is filled, like the other shared members here. */
    std::shared_ptr<UserStageInfo> UserStage;
    int RequiredCharaScore = 0;
    List<StandbyChara> StandbyCharaData;
    std::string ExAssetSuffix;
    std::shared_ptr<Item> StageReward;
};

struct UserStageInfo : Model<UserStageInfo> {
    int ClearStarAmount = 0;
};

struct CharaDrop : Model<CharaDrop> {
    int CharaId = 0;
    int DropCount = 0;
};

}
