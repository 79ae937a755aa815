#include "model/town/RequestCharaQuest.h"

namespace Orbwell::Net {

SERIALIZER(RequestCharaQuest, CharaId, QuestId, Status, ExpireSec, ExpireDate, QuestParam1, QuestParam2, QuestParam3,
           AddExp, Name, Desc, FriendUserId, HasMessage)

}
