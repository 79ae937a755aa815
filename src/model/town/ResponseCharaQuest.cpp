/*
 * Works out how long a friend's pomm still stays, and lists the quest messages for the serializer.
 * ExpireStartTime isn't in that list, so it has to be set on our side before GetRemainTime is
 * asked.
 */
#include "model/town/ResponseCharaQuest.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"

namespace Orbwell::Net {

SERIALIZER(ResponseCharaQuest, CharaId, CharaCrown, QuestId, Status, ExpireSec, QuestParam1, QuestParam2, QuestParam3,
           AddExp, Name, Desc, FriendUserId)

int ResponseCharaQuest::GetRemainTime() const {
    // With 600 seconds from 1000 on, a clock at 1500 leaves 100 and one at 1700 gives -100. The
    // sum has 64 bits, and only the small difference is cut to int.
    return int(ExpireSec + ExpireStartTime - GlobalDataManager::I()->Time.CurrentUnixTime());
}

SERIALIZER(UserCharaQuest, Id, CharaId, QuestParam1, QuestParam2, QuestParam3, AddExp, Name, Desc)
SERIALIZER(TutorialCharaQuest, IsTutorialOrderToFriend, IsTutorialFinishOrderedToFriend,
           IsTutorialFinishOrderedToFriendSuccess, IsTutorialFinishOrderedToFriendFailed, IsTutorialFriendOrder)
SERIALIZER(StreetFriendCharaQuestRequest)
SERIALIZER(StreetFriendCharaQuestResponse, ResponseCharaQuests, OrderedFriends, AcceptableUserFriendMessages)

}
