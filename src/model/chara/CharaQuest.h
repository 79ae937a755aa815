#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AddBonusExp;

struct CharaQuest : Model<CharaQuest> {
    int Id = 0;
    int QuestParam1 = 0;
    int QuestParam2 = 0;
    int QuestParam3 = 0;
    std::string Name;
    std::string Desc;
    int IntervalSec = 0;

    std::int64_t IntervalStartTime = 0;  // by our clock, when it came
    int RemainInterval() const;          // seconds of rest, before it wants something again
};

struct CharaQuestAddExp : Model<CharaQuestAddExp> {
    int CharaId = 0;
    int AddExp = 0;
    int AddCategoryBonusExp = 0;
    List<AddBonusExp> AddBonusExpList;
};

struct CharaQuestIntervalFriend : Model<CharaQuestIntervalFriend> {
    int FriendUserId = 0;
    int IntervalSec = 0;

    std::int64_t IntervalStartTime = 0;  // by our clock, when it came

    int GetKey() const { return FriendUserId; }
};

}
