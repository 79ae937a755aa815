/*
 * Serializes the badge counts and changes them, telling the interface through callbacks. A count
 * is stored before its callback runs, so a listener that reads it back sees the new value. The
 * setters keep their stored counts from falling below 0.
 */
#include "model/player/Badge.h"
#include "core/scene/SceneManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"

namespace Orbwell::Net {

SERIALIZER(Badge, PresentCount, FriendRequestCount, TotalTicketRequestCount, TicketRequestReceivedCount,
           TicketRequestAcceptedCount, MissionClearCount, FriendCharaQuestBadgeCount, UnreadMessageCount,
           UnreadNewsCount, BattlePassMissionClearCount, MainRankingUnCollectRewardCount)
SERIALIZER(BadgeMark, MarkType, Value)

void Badge::SetUserPresentCount(int count) {
    PresentCount = std::max(count, 0);
    Data().onChangeMenuBadge();
}

void Badge::AddUserPresentCount(int count) {
    // Counts of 0 or less are ignored and call nothing back.
    if (count > 0) SetUserPresentCount(PresentCount + count);
}

void Badge::SetUnreadMessageCount(int count) {
    UnreadMessageCount = std::max(count, 0);
    Data().onChangeMenuBadge();
}

void Badge::SetMissionClearCount(int count) {
    MissionClearCount = std::max(count, 0);
    Data().onChangeMissionBadge(count);
}

void Badge::AddFriendCharaQuestBadgeCount() {
    ++FriendCharaQuestBadgeCount;
    // IsValid is asked first, so that the manager is not used where there is none.
    const bool isInTown = SceneManager::IsValid() && SceneManager::I()->IsSceneLoaded(SceneType::Street);
    // While the Street scene is loaded, the count still rises but nobody is told.
    if (!isInTown) Data().onChangeTownBadge(FriendCharaQuestBadgeCount);
}

}
