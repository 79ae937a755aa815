#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell::Net {
struct GuideReward;
struct Item;
struct ResultRewardChara;
}

namespace Orbwell {

// A reward for stars, when it is earned. A new building or decoration drops in, and a better one stands beside the one
// that the player has; at the end it flies into the town. Anything else is an item's icon.
class ClearStarRewardGetDialog : public DialogBase {
public:
    void Set(const std::string& attractionName, const std::string& starName, const Net::GuideReward& reward,
             Shared<Net::ResultRewardChara> resultChara);

    // As soon as its picture is there, or can't be had. After a pomm, `onClosed` waits for that to be introduced.
    void OpenClearStarRewardDialog(Action<> onClosed);

    void CreateConfettiEffect(bool isForGradeUp);

    void OnClick();
    void EscapeClose() override { OnClick(); }

private:
    bool SetTownItem(int clearStarAmount);
    void SetPlainItem();
    Routine LoadPicture(Ref<Image> image, int id, int grade);
    void CreateEffect(const Template<Transform>& effect, float height);

    Routine OpenWhenLoaded();
    void OpenAction(Action<> onComplete) override { StartRoutine(PlayOpen(std::move(onComplete))); }
    Routine PlayOpen(Action<> onComplete);
    void PlayRightArrow();
    void DisableArrows();

    void OnClose() override;
    void CloseAction(Action<> onComplete) override { StartRoutine(ThrowToFooter(std::move(onComplete))); }
    Routine ThrowToFooter(Action<> onComplete);

    Ref<RectTransform> bgTrans, headerRibbonLeftTrans, headerRibbonRightTrans, gradeTrans;
    Ref<Transform> itemIconRoot, effectRoot;
    Ref<Label> buildingNameText, descriptionText, gradeText;
    Ref<Image> itemImage, beforeItemImage;
    std::vector<Ref<Image>> arrow;
    Template<Transform> getConfettiTemplate, gradeupConfettiTemplate, otherEfectTemplate;
    bool isShow3DChara = true;

    Shared<Net::Item> item;
    Shared<Net::ResultRewardChara> chara;  // to be introduced afterwards
    bool isGradeUp = false;
    RoutineHandle pictureLoad, beforePictureLoad;
    Ref<GameObject> confettiObj;
    Tween arrowTween;
    Action<> onClosedOpenAction;

    REFLECT(ClearStarRewardGetDialog, DialogBase, bgTrans, headerRibbonLeftTrans, headerRibbonRightTrans, gradeTrans,
            itemIconRoot, effectRoot, buildingNameText, descriptionText, gradeText, itemImage, beforeItemImage, arrow,
            getConfettiTemplate, gradeupConfettiTemplate, otherEfectTemplate, isShow3DChara)
    METHODS(OnClick)
};

}
