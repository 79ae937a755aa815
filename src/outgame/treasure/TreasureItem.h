#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Label;
class Sprite;
}

namespace Orbwell::Net {
struct YbWeekTreasuresTask;
}

namespace Orbwell {

class ItemIcon;

// A row of the week's treasure tasks.
class TreasureItem : public UiBehaviour {
public:
    // How the tasks of a rarity look.
    struct LayerInfo {
        Ref<Sprite> backageGround;
        Ref<Sprite> progressGuage;
        FIELDS(backageGround, progressGuage)
    };

    // True when the row now shows something else.
    bool Set(Shared<Net::YbWeekTreasuresTask> task, const std::vector<LayerInfo>& layerInfos, Action<> onClickReceive);
    const Shared<Net::YbWeekTreasuresTask>& Data() const { return data; }

    void SetButtonInteractable(bool enabled);
    void OnReceiveClick();

    // Slides out of the list, and stays away until that fills it anew.
    void PlayRemoveAnimation(Action<> onRemoveCompleted);

protected:
    void OnWake() override;

private:
    void Show(const std::vector<LayerInfo>& layerInfos);
    void ShowReward();

    Ref<RectTransform> rootRectTransform;
    Ref<CanvasGroup> canvasGroup;
    Ref<Label> missionNameTxt;
    Ref<Label> progressTxt;
    Ref<Label> expTxt;
    Ref<RectTransform> rewardRoot;
    Ref<Image> backgroundImage;
    Ref<Image> progressGuage;
    Ref<Button> receiveBtn;

    Vec2 place{0};
    Shared<Net::YbWeekTreasuresTask> data;
    int shownId = 0, shownCount = 0, shownState = -1;  // the task itself may change
    Ref<ItemIcon> rewardItem;
    Action<> receiveAct;

    REFLECT(TreasureItem, UiBehaviour, rootRectTransform, canvasGroup, missionNameTxt, progressTxt, expTxt, rewardRoot,
            backgroundImage, progressGuage, receiveBtn)
    METHODS(OnReceiveClick)
};

}
