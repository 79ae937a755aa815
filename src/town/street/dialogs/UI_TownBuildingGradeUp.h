#pragma once
#include "town/street/dialogs/TownChoiceDialog.h"

namespace Orbwell {

class LoadingImage;
class SlicedImageFillHorizon;
class StreetSlotObject;

namespace Net {
struct UserBuilding;
}

// Holds what something is against what it can become, and asks whether it shall.
class UI_TownGradeUpBase : public TownChoiceDialog {
public:
    Ask<std::uint64_t> SetUpOpen(const StreetSlotObject& object);

    virtual void OnClickGradeUp();
    void OnClickClose() override;

protected:
    virtual void SetUp(const StreetSlotObject& object) = 0;
    void OnClose() override { PlayCloseSE(); }  // also after the choice

    struct GradeInfo {
        Ref<Label> GradeTitleText;
        Ref<GameObject> GradeLevelMax;  // in place of the number
        Ref<Label> GoodsEffectText;
        FIELDS(GradeTitleText, GradeLevelMax, GoodsEffectText)

        template<class Level>
        void Set(const Level& level, bool isLast, bool isUseParamStyle) const;
    };
    GradeInfo prevGradeUpInfo, afterGradeUpInfo;

private:
    REFLECT(UI_TownGradeUpBase, TownChoiceDialog, prevGradeUpInfo, afterGradeUpInfo)
    METHODS(OnClickGradeUp)
};

// A house takes coins, and the stars of a guide.
class UI_TownBuildingGradeUp : public UI_TownGradeUpBase {
public:
    void OnClickGradeUp() override;

private:
    void SetUp(const StreetSlotObject& object) override;
    void SetUpStars(const Net::UserBuilding& building);

    Ref<Label> prevExp, afterExp, priceText, starCountText;
    Ref<LoadingImage> areaIcon;
    Ref<SlicedImageFillHorizon> gauge;
    Ref<GameObject> yesObj, noObj;
    Ref<Button> canGradeUpButton;
    Ref<Button> besideWindow;  // closes it, while there is nothing to decide
    int cost = 0;

    REFLECT(UI_TownBuildingGradeUp, UI_TownGradeUpBase, prevExp, afterExp, priceText, starCountText, areaIcon, gauge,
            yesObj, noObj, canGradeUpButton, besideWindow)
};

// A decoration takes another one of the same kind.
class UI_TownDecoGradeUp : public UI_TownGradeUpBase {
    void SetUp(const StreetSlotObject& object) override;

    Ref<Label> description;

    REFLECT(UI_TownDecoGradeUp, UI_TownGradeUpBase, description)
};

}
