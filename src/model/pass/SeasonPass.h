#pragma once
#include "net/Model.h"

// The season pass: levels with a reward for everybody and another one for those who have bought more.
namespace Orbwell::Net {

struct Item;
struct PassSimpleLevel;

struct PassManage : Model<PassManage> {
    int Id = 0;
    std::string Name;
    DateTime StartAt;
    DateTime EndAt;
    DateTime RewardEndAt;
    int CanPayLevel = 0;        // from which on more can be bought
    std::int16_t PassRank = 0;  // 1 the standard pass, 2 the luxury pass, 3 luxury plus
    int LevelNumAll = 0;
    int LevelNumUser = 0;
    int ScoreUser = 0;
    int CurrentWeek = 0;
    int AchieveMissionNum = 0;
    int AchieveRewardNum = 0;
};

// They come in their order: the element at i is level i + 1.
struct PassLevel : Model<PassLevel> {
    int Level = 0;
    int Score = 0;            // in all, with which it is reached
    int DisplayPriority = 0;  // 1: worth showing ahead
    Shared<PassSimpleLevel> PassNormalLevel;
    Shared<PassSimpleLevel> PassLuxuryLevel;
};

struct PassSimpleLevel : Model<PassSimpleLevel> {
    int Id = 0;
    int Level = 0;
    std::int16_t Type = 0;
    std::string Description;
    Shared<Item> RewardItem;
    int DisplayPriority = 0;
    int Score = 0;
    int IsReceived = 0;
};

struct PassProduct : Model<PassProduct> {
    std::string ProductId;
    std::string ProductName;
    float Price = 0;
    std::int16_t Type = 0;  // 2 luxury, 3 luxury plus, 1 the step between them
    std::string Comment;
};

}
