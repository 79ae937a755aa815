#pragma once
#include "engine/template/Templates.h"
#include "model/edition/YbEgg.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class RawImage;
}

namespace Orbwell {

class ItemIcon;
class SlicedImageFillHorizon;
class UIGachaRenderModel;

// A day of the egg.
class ClearanceItem : public UiBehaviour {
public:
    void SetItem(int position, const Net::YbUserEgg& egg, bool isReached, Action<> onTap);
    void GetARewardShow();  // it has been received
    void Onclick() { onTap(); }

private:
    Ref<Label> cleranceSelectDayText;
    Ref<GameObject> tips, clearanceGetRewardObj;
    Action<> onTap;

    REFLECT(ClearanceItem, UiBehaviour, cleranceSelectDayText, tips, clearanceGetRewardObj)
    METHODS(Onclick)
};

// An egg that opens day by day: each asks for some stages and brings a reward. The pomm that it is about looks on.
class ClearanceDialog : public ClosableDialog {
public:
    // In an open dialog it only shows how things are now.
    void OpenClearance(Action<int> onReddot);
    void OnClickRewardChar();  // goes on to the player's pomms

protected:
    void OnOpen() override;
    void OnClose() override;
    void OnDestroyAction() override;

private:
    Routine Load();
    void InitClearanceItem();
    void Select(int index);
    void OnTapDay(int index);
    Routine Receive(int index);

    Ref<Label> daysText, itemName, factorText, countText;
    std::vector<Ref<ClearanceItem>> clearanceItems;
    Ref<RectTransform> selection;
    Ref<RectTransform> rewardRoot;
    Ref<SlicedImageFillHorizon> gauge;
    Ref<RawImage> charaRenderImage;
    Template<UIGachaRenderModel> renderTemplate;

    Net::YbEggEnterResponse egg;
    Ref<UIGachaRenderModel> renderCharaUI;
    Ref<ItemIcon> rewardItem;
    Action<int> onReddot;
    RoutineHandle request;
    Guard light;

    REFLECT(ClearanceDialog, ClosableDialog, daysText, itemName, factorText, countText, clearanceItems, selection,
            rewardRoot, gauge, charaRenderImage, renderTemplate)
    METHODS(OnClickRewardChar)
};

}
