/*
 * Serializes the messages for rewarded advertisements and tells from the game's clock whether one
 * can be shown yet. The moment of AdStartAt itself already counts as available. The tokens are
 * wrapped in Secret in both messages.
 */
#include "model/mission/AdMission.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(AdMission, Id, Action, Name, LimitText, RemainCount, RewardItem, AdStartAt, ResetAt)
SERIALIZER(GameMissionStartAdMissionRequest, MissionId)
SERIALIZER(GameMissionStartAdMissionResponse, Secret(Token))
SERIALIZER(GameMissionFinishAdMissionRequest, MissionId, Secret(Token))
SERIALIZER(GameMissionFinishAdMissionResponse, UserUpdateResource, AdMission, AdPlayCountMissions, DialogMessage)

bool AdMission::IsMovieAdvertisementAvailable() const { return GlobalDataManager::I()->Now() >= AdStartAt; }

}
