#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CharaSkill;
struct SpriteLayout;

ENUM(CharaRarity, int, C = 1, B = 2, A = 3, S = 4)

// The faces of pictures, and the bits for those of models.
ENUM(CharaSpriteFaceType, int, Normal = 1, Sleep, Unique, Glad)
ENUM(CharaModelFaceType, int, Normal = 1, Sleep, Unique, Glad)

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
    Shared<Net::SpriteLayout> SpriteLayout;
    std::string AnimatorPrefix;
    int FacialTypeFlag = 0;
    DateTime StackPlusDiscountEndAt;
    int GoldForStackPlus = 0;
    bool RegularFlag = false;
    Shared<Net::CharaSkill> CharaSkill;

    bool IsSRarity() const { return Rarity == CharaRarity::S; }
    bool IsDiscountingStackPlus() const;  // copies of it are stacked for less now

    // ---- The series that it comes from: none and 0, where the game's data hasn't got it

    std::string AppearanceTitle() const;
    int AppearanceOrder() const;

    // ---- Its skill's level, by the skill's experience. Level 1 begins at the first of the required ones.

    int GetLevel(float exp) const;
    int GetMaxLevel() const { return int(RequiredExps.size()); }
    float GetNextLevelExp(int level) const;  // where the next level begins; 0 behind the last one

    // ---- Its bundles, each with an asset of the same name

    MEMBER_ENUM(SpriteQuality, int, Low, Middle)
    MEMBER_ENUM(ModelQuality, int, Low, Middle)
    static std::string GetSpriteAssetName(std::string_view assetSuffix, CharaSpriteFaceType faceType,
                                          SpriteQuality quality);
    static std::string GetModelAssetName(std::string_view assetSuffix, ModelQuality quality);
    static std::string GetSkillAssetName(std::string_view assetSuffix);

    std::string SpriteLowAssetName() const { return SpriteName(CharaSpriteFaceType::Normal, SpriteQuality::Low); }
    std::string SpriteLowSleepAssetName() const { return SpriteName(CharaSpriteFaceType::Sleep, SpriteQuality::Low); }
    std::string SpriteLowGladAssetName() const { return SpriteName(CharaSpriteFaceType::Glad, SpriteQuality::Low); }
    std::string ModelLowAssetName() const { return GetModelAssetName(AssetSuffix, ModelQuality::Low); }
    std::string ModelMiddleAssetName() const { return GetModelAssetName(AssetSuffix, ModelQuality::Middle); }

    // The small pictures that it shows now and then: its usual face and, but for a few characters, two more.
    std::vector<std::string> CharaLowSpriteArr() const;
    bool notHasEmoji() const;

    bool HasFacialType(CharaModelFaceType faceType) const { return (FacialTypeFlag & int(faceType)) != 0; }
    bool HasFacialTypeConstant(int index) const {
        return (FacialTypeFlag & (index == 1 ? 2 : index == 2 ? 4 : 1)) != 0;
    }

    int GetKey() const { return Id; }

    // ---- Only other editions call these

    std::string SpriteMiddleAssetName() const { return SpriteName(CharaSpriteFaceType::Normal, SpriteQuality::Middle); }
    std::string SpriteMiddleSleepAssetName() const {
        return SpriteName(CharaSpriteFaceType::Sleep, SpriteQuality::Middle);
    }
    std::string SpriteLowUniqueAssetName() const { return SpriteName(CharaSpriteFaceType::Unique, SpriteQuality::Low); }
    std::string SpriteMiddleUniqueAssetName() const {
        return SpriteName(CharaSpriteFaceType::Unique, SpriteQuality::Middle);
    }
    std::string SpriteMiddleGladAssetName() const {
        return SpriteName(CharaSpriteFaceType::Glad, SpriteQuality::Middle);
    }
    int GetNextLevel(float exp) const { return std::min(GetLevel(exp) + 1, GetMaxLevel()); }

private:
    std::string SpriteName(CharaSpriteFaceType faceType, SpriteQuality quality) const {
        return GetSpriteAssetName(AssetSuffix, faceType, quality);
    }
};

struct CharaAppearance : Model<CharaAppearance> {
    int Id = 0;
    std::string Title;
    int Order = 0;

    int GetKey() const { return Id; }
};

}
