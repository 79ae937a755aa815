#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Chara;
struct CharaQuest;
struct CharaSkill;

ENUM(CharaCrown, int, NONE = 0, SILVER = 1, GOLD = 2)

struct UserChara : Model<UserChara> {
    std::shared_ptr<Chara> selfChara;
    std::uint64_t Id = 0;
    int CharaId = 0;
    int Level = 0;
    int Exp = 0;
    int ExpPrev = 0;
    int ExpNext = 0;
    int SkillRank = 0;
    int SkillRequiredCount = 0;
    int SkillExp = 0;
    int SkillExpPrev = 0;
    int SkillExpNext = 0;
    int StackCnt = 0;
    int MaxStackCount = 0;
    int MaxLevel = 0;
    int MaxSkillLevel = 0;
    std::shared_ptr<CharaSkill> Skill;
    int InGameBgmId = 0;
    std::shared_ptr<Net::CharaQuest> CharaQuest;
    std::int64_t GetTimeStamp = 0;
    int Tags = 0;
    int Score = 0;
    Net::CharaCrown CharaCrown{};
    bool IsFavorite = false;
    DateTime FavoriteAt;
};

struct UserCharaInterval : Model<UserCharaInterval> {
    std::uint64_t UserCharaId = 0;
    DateTime RefleshAt;
};

struct UserCharaPlusTicket : Model<UserCharaPlusTicket> {
    std::uint64_t Id = 0;
    DateTime ExpireAt;
};

}
