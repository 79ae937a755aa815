#pragma once
#include "model/player/ILimitDateItem.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Chara;
struct CharaQuest;
struct CharaSkill;

ENUM(CharaCrown, int, NONE = 0, SILVER = 1, GOLD = 2)

// A pomm of the player.
struct UserChara : Model<UserChara> {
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
    Shared<CharaSkill> Skill;
    int InGameBgmId = 0;
    Shared<Net::CharaQuest> CharaQuest;
    std::int64_t GetTimeStamp = 0;
    int Tags = 0;
    int Score = 0;
    Net::CharaCrown CharaCrown{};
    bool IsFavorite = false;
    DateTime FavoriteAt;

    int GetKey() const { return CharaId; }
    Shared<Chara> SelfChara() const;  // null, where the game's data hasn't got it yet
    bool IsInSupportTeam() const;

    // ---- Experience: since the present level began, and until the next

    bool IsLevelMax() const { return ExpNext < 1 || Level >= MaxLevel; }
    int CurrentExp() const { return Exp - ExpPrev; }
    int CurrentExpNext() const { return ExpNext - ExpPrev; }
    int NextLevelNeedExp() const { return ExpNext - Exp; }
    float ExpProgressRate() const;

    bool IsSkillLevelMax() const { return SkillExpNext < 1 || SkillRank >= MaxSkillLevel; }
    int CurrentSkillExp() const { return SkillExp - SkillExpPrev; }
    int CurrentSkillExpNext() const { return SkillExpNext - SkillExpPrev; }
    float SkillExpProgressRate() const;

    mutable Shared<Chara> selfChara;  // once SelfChara has found it

    // ---- Only other editions call these

    std::string SkillExpProgressRateText() const;
    std::string ExpProgressRateText() const;  // "75%" or "MAX"
};

// When something that one of the player's pomms did can be done again.
struct UserCharaInterval : Model<UserCharaInterval> {
    std::uint64_t UserCharaId = 0;
    DateTime RefleshAt;
};

// Pays for stacking a pomm on another.
struct UserCharaPlusTicket : Model<UserCharaPlusTicket>, ILimitDateItem {
    std::uint64_t Id = 0;

    std::uint64_t GetKey() const { return Id; }
    ItemType LimitItemType() const override { return ItemType::CharaPlusTicket; }
};

}
