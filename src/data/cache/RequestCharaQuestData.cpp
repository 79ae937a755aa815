/*
 * Finds quests by status or friend and completes quest data as it is saved. Both OnSave overrides
 * stamp the element with the current time of the TimeManager, in Unix seconds. A quest also gets
 * its Friend from FriendData then, so friends have to be saved before the quests that refer to
 * them.
 */
#include "data/cache/RequestCharaQuestData.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/FriendData.h"
#include "model/social/Friend.h"

namespace Orbwell {

using Net::RequestCharaQuest;

RequestCharaQuestData::List RequestCharaQuestData::GetCameBackPomms() const {
    // Any status other than Requested counts as back.
    return GetAll(
        [](const RequestCharaQuest& quest) { return quest.Status != Net::UserRequestCharaQuestStatus::Requested; });
}

Shared<RequestCharaQuest> RequestCharaQuestData::GetQuestByFriend(int friendId) const {
    const auto found =
        std::find_if(begin(), end(), [&](const RequestCharaQuest& quest) { return quest.FriendUserId == friendId; });
    // The search yields a plain reference, so the shared pointer is fetched by key. With several
    // quests for one friend, the first in the cache's order is taken.
    return found == end() ? nullptr : Get(found->GetKey());
}

void UserRequestCharaQuestData::CheckExpire() {
    for (int i = 0; i < Count(); ++i) GetByIndex(i)->CheckExpire();
}

void RequestCharaQuestData::OnSave(RequestCharaQuest& quest) {
    const GlobalDataManager& all = *GlobalDataManager::I();
    quest.ExpireStartTime = all.Time.CurrentUnixTime();
    quest.Friend = Data<FriendData>().Get(quest.FriendUserId);
}

void CharaQuestIntervalFriendData::OnSave(Net::CharaQuestIntervalFriend& resting) {
    resting.IntervalStartTime = GlobalDataManager::I()->Time.CurrentUnixTime();
}

}
