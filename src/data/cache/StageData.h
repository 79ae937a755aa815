/*
 * Caches attractions, stage missions and standby bonuses in three separate models with int keys,
 * all with ServerDataModel's behaviour alone.
 */
#pragma once
#include "data/ServerDataModel.h"
#include "model/map/Attraction.h"
#include "model/map/StandbyBonus.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

class AttractionData : public ServerDataModel<Net::Attraction, int> {};  // of the current map
class StageMissionData : public ServerDataModel<Net::StageMission, int> {};
class StandbyBonusData : public ServerDataModel<Net::StandbyBonus, int> {};

}
