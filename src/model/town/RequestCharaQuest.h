#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Friend;

ENUM(UserRequestCharaQuestStatus, int, Requested = 0, Complete = 1, Cancel = 2)

// A pomm of the player's on a quest with a friend.
struct RequestCharaQuest : Model<RequestCharaQuest> {
    static constexpr int Max = 3;  // so many can be out at once

    int CharaId = 0;
    int QuestId = 0;
    UserRequestCharaQuestStatus Status{};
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

    // ---- Ours, when it is saved

    std::int64_t ExpireStartTime = 0;
    Shared<Net::Friend> Friend;

    int GetKey() const { return CharaId; }
    void CheckExpire();  // by the date. On the street the seconds count, and the street itself looks after them
    bool isComplete();   // the pomm has come back, or will do so in the town
};

}
