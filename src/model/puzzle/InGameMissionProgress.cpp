/*
 * Names the fields of a member's progress for the serializer and recognizes the player's own by
 * user id.
 */
#include "model/puzzle/InGameMissionProgress.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"

namespace Orbwell::Net {

SERIALIZER(InGameMissionProgress, UserId, MissionValue, IsFinish, HasLostConnection)

bool InGameMissionProgress::IsMyProgress() const { return UserId == GlobalDataManager::I()->User().Id; }

}
