#pragma once
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/UIListCharaBase.h"

namespace Orbwell::Net {
struct YbIllustrateChara;
}

namespace Orbwell {

// A character in the handbook, whether the player has it or not.
class UIListCharaIllustrate : public UIListCharaBase {
public:
    void SetCharaSprite(Ref<Sprite> sprite) override;
    void ClearObjects() { SetCharaSprite(nullptr); }
    void SetEnableRaritySprite(bool enable);
    void LoadFace(Shared<int> loading);  // held until it is there

    Ref<Transform> BaseImageTrans() const { return baseImage; }
    int Id = -1;
    std::uint32_t ClickSE = SE_ID::CHANGE_MYPOMMU_CHARACTER;

protected:
    void OnAwake() override { ClearObjects(); }
    std::string LevelTextFormat() const override { return "<color=#FFE080>Lv</color>{0}"; }
    void PlayClickSE() override;

    void ShowChara(int charaId);
    void SetMask(bool isMasked);

    Ref<Label> pommLevel;

private:
    Ref<Transform> baseImage;
    Ref<Image> rarityImage;
    Ref<Label> pommName;
    Ref<Image> pommMask;

    REFLECT(UIListCharaIllustrate, UIListCharaBase, baseImage, rarityImage, pommName, Optional(pommLevel), pommMask)
};

// One of a series. Those whose story the player hasn't unlocked yet carry a badge.
class UIListCharaMapDetail : public UIListCharaIllustrate {
public:
    void SetCharaParam(Shared<Net::YbIllustrateChara> entry);
    void StartUnlockAction();

private:
    Routine ShowParticles();

    Ref<GameObject> badge;
    Ref<GameObject> unlockPartical;
    Shared<Net::YbIllustrateChara> ybChara;
    RoutineHandle particles;

    REFLECT(UIListCharaMapDetail, UIListCharaIllustrate, badge, unlockPartical)
};

// One that is good for the theme of the season, with its level.
class UIListCharaThemePaviilion : public UIListCharaIllustrate {
public:
    void SetCharaParam(int charaId);

    REFLECT(UIListCharaThemePaviilion, UIListCharaIllustrate)
};

}
