#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CharaSkill;
struct SpriteLayout;

ENUM(CharaRarity, int, C = 1, B = 2, A = 3, S = 4)

struct Chara : Model<Chara> {
    int Id = 0;
    std::string Name;
    std::string DisplayName;
    int AppearanceId = 0;
    int Order = 0;
    int ThemeId = 0;
    int ThemeOrder = 0;
    int ReleaseOrder = 0;
    CharaRarity Rarity{};
    int NoPossessionScore = 0;
    int BaseScore = 0;
    int LevelScore = 0;
    int MaxLevelScore = 0;
    int StackScore = 0;
    List<int> RequiredExps;
    int ColorType1 = 0;
    int ColorType2 = 0;
    std::string AssetSuffix;
    std::shared_ptr<Net::SpriteLayout> SpriteLayout;
    std::string AnimatorPrefix;
    int FacialTypeFlag = 0;
    DateTime StackPlusDiscountEndAt;
    int GoldForStackPlus = 0;
    bool RegularFlag = false;
    std::shared_ptr<Net::CharaSkill> CharaSkill;

    // Templates, each the main one of its bundle.
    std::string ModelMiddleAssetName() const { return "chara_mid_" + AssetSuffix; }
    std::string ModelLowAssetName() const { return "chara_low_" + AssetSuffix; }

    bool IsSRarity() const { return Rarity == CharaRarity::S; }

    int GetKey() const { return Id; }
};

struct CharaAppearance : Model<CharaAppearance> {
    int Id = 0;
    std::string Title;
    int Order = 0;

    int GetKey() const { return Id; }
};

}
