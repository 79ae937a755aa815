/*
 * Decides how a member of a team match is shown, and whether he is the player himself. The name
 * and the character both rest on IsPlayer, which compares user ids.
 */
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"

namespace Orbwell::Net {

SERIALIZER(TeamMatchEventRankUser, UserId, MemberId, Name, CharaId, IsFriend, IsBestFriend, GroupType, Rank, Score,
           IsPlaying)
SERIALIZER(TeamMatchEventRankPoint, Rank, Point)

bool TeamMatchEventRankUser::IsPlayer() const {
    // Without the game's data nobody counts as the player.
    const auto data = GlobalDataManager::I();
    return data && data->User().Id == UserId;
}

std::string TeamMatchEventRankUser::GetDisplayName() const {
    return IsPlayer() ? MessageManager::I()->GetSubMessage(Message_TeamMatchEventCommon::TM_YOUR_NAME) : Name;
}

int TeamMatchEventRankUser::DisplayCharaId() const {
    // Both conditions are needed: another member without a score keeps the character that was sent
    // for him.
    return Score < 1 && IsPlayer() ? GlobalDataManager::I()->User().CharaId : CharaId;
}

}
