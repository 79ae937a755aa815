#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Friend;

struct RequestCharaQuest : Model<RequestCharaQuest> {
    std::int64_t ExpireStartTime = 0;
    std::shared_ptr<Net::Friend> Friend;
    int CharaId = 0;
    int QuestId = 0;
    int Status = 0;
    int ExpireSec = 0;
    DateTime ExpireDate;
    int QuestParam1 = 0;
    int QuestParam2 = 0;
    int QuestParam3 = 0;
    int AddExp = 0;
    std::string Name;
    std::string Desc;
    int FriendUserId = 0;
    bool HasMessage = false;
};

}
