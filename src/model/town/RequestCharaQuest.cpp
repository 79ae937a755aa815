#include "model/town/RequestCharaQuest.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(RequestCharaQuest, CharaId, QuestId, Status, ExpireSec, ExpireDate, QuestParam1, QuestParam2, QuestParam3,
           AddExp, Name, Desc, FriendUserId, HasMessage)

bool RequestCharaQuest::isComplete() const {
    using enum UserRequestCharaQuestStatus;
    return Status == Complete || (Status == Requested && ExpireDate <= GlobalDataManager::I()->Now());
}

}
