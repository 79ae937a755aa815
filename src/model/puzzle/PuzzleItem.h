/*
 * Describes the items and gimmicks of a stage: what effect they have, how they meet a shot, how
 * much they withstand and which assets show them. PuzzleItem and PuzzleGimmick repeat many fields
 * and have no common base, so a change to one does not reach the other. A PuzzleGimmickPosition
 * refers to its gimmick by Id alone.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Item;

/* The names start at 1, so a value-initialised PuzzleEffectType is 0, which is not None and
   matches no name here. The numbers stand in the data, so a new effect needs a new number and the
   old ones must keep theirs. */
ENUM(PuzzleEffectType, int, None = 1, RestShootCount = 2, Score = 3, SkillGauge = 4, ComboGauge = 5, ChangeShotBuff = 6,
     Bomb = 7, Arrow = 8, SpecifyTargetBomb = 9, SameCharaBreak = 10, ChangeShotDirection = 11, ChangeItem = 12,
     FissionChara = 13, ChangeEmptyItemToChara = 14, GenerateChara = 15, ChangeCharaType = 16, PullChara = 17,
     DuplicateChara = 18, DamageToItem = 19, ChangeBubbleArrow = 20, GenerateItem = 21, SizeUpChara = 22,
     MoveBubbleForward = 23, FusionBubble = 24, InverseBubbleContents = 25, PullAndBreakItem = 26,
     GenerateAndPunchChara = 27, ChangeCharaTypeRandom = 28)

ENUM(ShotCollideReactionType, int, None = 0, Stop = 1, Break = 2)

struct PuzzleItem : Model<PuzzleItem> {
    int Id = 0;
    List<int> TagIds;
    PuzzleEffectType EffectType{};
    std::string EffectParams;
    /* Net:: is needed because the member has the name of its type and would hide it. Unlike
       EffectType, its zero value has a name, None. */
    Net::ShotCollideReactionType ShotCollideReactionType{};
    bool IsStopShot = false;
    int Hp = 0;
    int DamageTypeSet = 0;
    std::string ResourceAssetSuffix;
    std::string EffectAssetSuffix;
    std::string OuterImageAsset;
    std::string EffectIconAsset;
};

struct PuzzleGimmick : Model<PuzzleGimmick> {
    int Id = 0;
    List<int> TagIds;
    PuzzleEffectType EffectType{};
    std::string EffectParams;
    std::string RotateParams;
    Net::ShotCollideReactionType ShotCollideReactionType{};
    bool IsStopShot = false;
    int Hp = 0;
    int FixedReceiveDamage = 0;
    int DamageTypeSet = 0;
    std::string ResourceAssetSuffix;
    std::string EffectAssetSuffix;
    std::string OuterImageAsset;
    std::string EffectIconAsset;
    std::string Name;
};

struct PuzzleGimmickPosition : Model<PuzzleGimmickPosition> {
    float X = 0;
    float Y = 0;
    int Id = 0;
};

struct PuzzleItemExchange : Model<PuzzleItemExchange> {
    int PuzzleItemId = 0;
    /* Item is only declared above, so code that looks inside needs the header that defines it. */
    Shared<Net::Item> Item;
};

}
