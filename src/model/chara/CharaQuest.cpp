/*
 * Names the fields of a pomm's quests and counts down their rests, for the player's own pomm and
 * for a friend's street alike.
 */
#include "model/chara/CharaQuest.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"

namespace Orbwell::Net {

SERIALIZER(CharaQuest, Id, QuestParam1, QuestParam2, QuestParam3, Name, Desc, IntervalSec)

static int SecondsLeft(std::int64_t start, int seconds) {
    // Started at 1000 with 60 seconds, 15 are left at 1045 and 0 from 1060 on. IntervalStartTime
    // isn't serialized, so whoever receives the record must set it; left at 0, no rest remains.
    const std::int64_t rested = GlobalDataManager::I()->Time.CurrentUnixTime() - start;
    return int(std::max<std::int64_t>(seconds - rested, 0));
}

int CharaQuest::RemainInterval() const { return SecondsLeft(IntervalStartTime, IntervalSec); }
int CharaQuestIntervalFriend::RemainInterval() const { return SecondsLeft(IntervalStartTime, IntervalSec); }

SERIALIZER(CharaQuestAddExp, CharaId, AddExp, AddCategoryBonusExp, AddBonusExpList)
SERIALIZER(CharaQuestIntervalFriend, FriendUserId, IntervalSec)

}
