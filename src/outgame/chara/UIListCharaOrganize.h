/*
 * Declares a list cell for one of the player's characters: its data, its picture, the figure it is
 * sorted by, and marks such as partner, favourite and support. Three animated signs are drawn
 * outside the cell, which holds a guard for each one it shows and lets go of them when it is
 * disabled or destroyed. Each part declared here is optional in the layout, so one class can serve
 * cells of different make-up.
 */
#pragma once
#include "outgame/chara/CharaStateRenderer.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/UIListCharaBase.h"

namespace Engine {
class RawImage;
}

namespace Orbwell::Net {
struct UserChara;
}

namespace Orbwell {

class ButtonMarker;
class SlicedImageFillHorizon;

// What lists of characters can be sorted by.
ENUM(CharaSortType, int, GETTIME = 1, LEVEL, SKILL_LEVEL, RARITY, SAMEPOMM, SERIES, SCORE, FAVORITE, MAX)

// A character of the player, with all there is to know at a glance.
class UIListCharaOrganize : public UIListCharaBase {
public:
    void SetCharaParam(Shared<Net::UserChara> newChara);
    const Shared<Net::UserChara>& UserChara() const { return userChara; }
    void SetCharaStatus(const Net::UserChara& chara);
    void SetCharaSprite(Ref<Sprite> sprite) override;

    // The figure that the list is sorted by stands in the cell.
    virtual void UpdateSortOption(CharaSortType sortType);

    // ---- Marks

    void SetMyPommEnable(bool enable);
    void SetEnableRaritySprite(bool enable);
    void SetEnabledFavoriteImage(bool enable);
    void RefreshSupport(bool value = true);

    // ---- Animated signs, which all cells share

    void SetOdekakeLogo() { SetLogo(CharaStateSign::Odekake); }
    void SetStackPlusDiscountLogo();  // only while there is a discount
    void SetBgmLogo() { SetLogo(CharaStateSign::Bgm); }
    void ClearOdekakeLogo() { ClearLogo(CharaStateSign::Odekake); }
    void ClearStackPlusDiscountLogo() { ClearLogo(CharaStateSign::StackPlusDiscount); }
    void ClearBgmLogo() { ClearLogo(CharaStateSign::Bgm); }

    Ref<ButtonMarker> Marker() const { return marker; }
    // A page list takes this picture out of the cell and lays it behind all cells, so hiding the
    // cell's object does not hide the picture.
    Ref<Transform> BaseImageTrans() const { return baseImage; }
    // Whom the cell stands for at the moment; lists put -1 here when they empty it. Cells are used
    // again, so a picture that arrives late is checked against this id before it is shown.
    int Id = -1;
    std::uint32_t ClickSE = SE_ID::CHANGE_MYPOMMU_CHARACTER;

protected:
    void OnAwake() override;
    // A cell that is switched on again has no signs until they are set anew.
    void OnDisable() override { ClearLogos(); }
    void OnDestroy() override { ClearLogos(); }

    virtual void OnSetUp(const Net::UserChara&) {}
    std::string LevelTextFormat() const override { return "<color=#FFE080>Lv</color>{0}"; }
    void PlayClickSE() override;

private:
    void SetLogo(CharaStateSign sign);
    // Writing an empty guard over the old one releases it. The value of the sign is the index, so
    // it has to stay below 3.
    void ClearLogo(CharaStateSign sign) { logos[std::size_t(sign)] = {}; }
    void ClearLogos() { logos = {}; }

    Ref<Transform> baseImage;
    Ref<Image> mypommTextImage;
    Ref<RawImage> odekakeLogo;
    Ref<RawImage> stackPlusDiscountLogo;
    Ref<RawImage> bgmLogo;
    Ref<Image> rarityImage;
    Ref<SlicedImageFillHorizon> gaugeImage;
    Ref<GameObject> levelRootObject;
    Ref<GameObject> stackCountRootObject;
    Ref<GameObject> scoreRootObject;
    Ref<Label> stackCountText;
    Ref<Label> scoreText;
    Ref<ButtonMarker> marker;
    Ref<Image> favoriteImage;
    Ref<GameObject> supportGo;

    Shared<Net::UserChara> userChara;
    std::array<Guard, 3> logos;  // those that are shown

    REFLECT(UIListCharaOrganize, UIListCharaBase, Optional(baseImage), Optional(mypommTextImage), Optional(odekakeLogo),
            Optional(stackPlusDiscountLogo), Optional(bgmLogo), Optional(rarityImage), Optional(gaugeImage),
            Optional(levelRootObject), Optional(stackCountRootObject), Optional(scoreRootObject),
            Optional(stackCountText), Optional(scoreText), Optional(marker), Optional(favoriteImage),
            Optional(supportGo))
};

}
