#include "model/chara/CharaQuest.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"

namespace Orbwell::Net {

SERIALIZER(CharaQuest, Id, QuestParam1, QuestParam2, QuestParam3, Name, Desc, IntervalSec)

int CharaQuest::RemainInterval() const {
    const std::int64_t rested = GlobalDataManager::I()->Time.CurrentUnixTime() - IntervalStartTime;
    return int(std::max<std::int64_t>(IntervalSec - rested, 0));
}

SERIALIZER(CharaQuestAddExp, CharaId, AddExp, AddCategoryBonusExp, AddBonusExpList)
SERIALIZER(CharaQuestIntervalFriend, FriendUserId, IntervalSec)

}
