/*
 * Settles whether a quest with a friend is over. Outside the street isComplete runs CheckExpire
 * first, so merely asking can change Status and raise the badge count.
 */
#include "model/town/RequestCharaQuest.h"
#include "core/scene/SceneManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/player/Badge.h"

namespace Orbwell::Net {

SERIALIZER(RequestCharaQuest, CharaId, QuestId, Status, ExpireSec, ExpireDate, QuestParam1, QuestParam2, QuestParam3,
           AddExp, Name, Desc, FriendUserId, HasMessage)

static bool IsInStreet() { return SceneManager::IsValid() && SceneManager::I()->IsSceneLoaded(SceneType::Street); }

void RequestCharaQuest::CheckExpire() {
    const GlobalDataManager& all = *GlobalDataManager::I();
    // Completed and cancelled quests stay as they are. A date equal to now has already expired.
    if (Status != UserRequestCharaQuestStatus::Requested || ExpireDate > all.Now()) return;
    Status = UserRequestCharaQuestStatus::Complete;
    // The status is Complete by now, so the next call returns early and the quest is counted once.
    if (all.Data.Badge && !IsInStreet()) all.Data.Badge->AddFriendCharaQuestBadgeCount();
}

bool RequestCharaQuest::isComplete() {
    if (!IsInStreet()) CheckExpire();
    return Status == UserRequestCharaQuestStatus::Complete;
}

}
