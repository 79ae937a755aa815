#pragma once
#include "town/street/dialogs/TownChoiceDialog.h"

namespace Orbwell {

class EffectControl;
class LoadingImage;
class SlicedImageFillHorizon;

// Tells what the next piece of road takes, and buys it. Who lacks stars is led to where there are some.
class UI_TownExtend : public TownChoiceDialog {
public:
    enum Choice : std::uint64_t { Stay, Extended, Guide };
    Ask<std::uint64_t> SetUpOpen();

    void OnExtendButton();
    void OnGuideButton();

protected:
    void OnOpen() override;
    void CloseAction(Action<> onComplete) override;

private:
    void ShowPrice();
    void ShowGuide();
    Routine Extend();

    Ref<RectTransform> windowTrans;
    Ref<Image> clearStarIcon, coinIcon;
    Ref<Label> needClearStar, clearStarNum, needCoin, confirmText, warningText, buttonCoinText, buttonGuideText;
    Ref<SlicedImageFillHorizon> clearStarGuage;
    Ref<LoadingImage> guideImage;
    Ref<GameObject> enableGroup, notEnoughGroup, clearStarNotEnoughGroup;
    Ref<EffectControl> coinEffect;
    RoutineHandle extending;

    REFLECT(UI_TownExtend, TownChoiceDialog, windowTrans, clearStarIcon, coinIcon, needClearStar, clearStarNum,
            needCoin, confirmText, warningText, buttonCoinText, buttonGuideText, clearStarGuage, guideImage,
            enableGroup, notEnoughGroup, clearStarNotEnoughGroup, coinEffect)
    METHODS(OnExtendButton, OnGuideButton)
};

// How many houses the road has room for now.
class UI_TownExtendComplete : public TownChoiceDialog {
public:
    Ask<std::uint64_t> SetUpOpen();

private:
    Ref<Label> prevNum, nextNum;

    REFLECT(UI_TownExtendComplete, TownChoiceDialog, prevNum, nextNum)
};

}
