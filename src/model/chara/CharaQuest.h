#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct AddBonusExp;

// The kinds of goods that a pomm may ask for.
ENUM(CharaQuestParam, int, None = 0, Wear = 2, Toy = 3, Snack = 5, Sweet = 6, Accessory = 7, Cold = 10, Drink = 14)

struct CharaQuest : Model<CharaQuest> {
    int Id = 0;
    int QuestParam1 = 0;
    int QuestParam2 = 0;
    int QuestParam3 = 0;
    std::string Name;
    std::string Desc;
    int IntervalSec = 0;

    std::int64_t IntervalStartTime = 0;  // by our clock, when it came

    int RemainInterval() const;  // how many seconds the pomm still rests before it asks for something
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
    int RemainInterval() const;  // how many seconds his street still rests before the next visit
};

}
