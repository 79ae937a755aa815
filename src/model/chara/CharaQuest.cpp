#include "model/chara/CharaQuest.h"

namespace Orbwell::Net {

SERIALIZER(CharaQuest, Id, QuestParam1, QuestParam2, QuestParam3, Name, Desc, IntervalSec)
SERIALIZER(CharaQuestAddExp, CharaId, AddExp, AddCategoryBonusExp, AddBonusExpList)
SERIALIZER(CharaQuestIntervalFriend, FriendUserId, IntervalSec)

}
