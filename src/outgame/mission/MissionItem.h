#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"
#include "ui/text/TimeLeft.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Label;
class Slider;
}

namespace Orbwell {

namespace Net {
enum class MissionState : int;
struct Mission;
}

class ButtonMarker;
class ItemIcon;
class LoadingImage;

// A row of the missions: one of them, or the picture above those of an event.
class MissionItem : public UiBehaviour {
public:
    // True when the row now shows something else.
    bool Set(Shared<Net::Mission> mission, Action<> onReceive, Action<> onUrlAction);

    // Its buttons, for as long as the server is asked.
    Guard LockButtons();

    void ReceivedCompleted();     // stamps it
    Tween PlayRemoveAnimation();  // out of the list

    void OnClickReceive();
    void OnClickUrlActionButton();

private:
    // What it shows of the mission, which itself may change.
    struct Shown {
        int id, count;
        Net::MissionState state;
        int eventId;
        bool operator==(const Shown&) const = default;
    };

    void ShowBackground();
    void FitBackground();
    void ShowReward();
    void ShowState();
    void ShowButtons();
    bool GivesEventPoints() const;

    Ref<CanvasGroup> canvasGroup, rootExcludeBackground;
    Ref<LoadingImage> backgroundImage;
    Ref<Image> glayFadeImage;  // over the background of one that is over
    Ref<Label> missionText;
    Ref<Slider> gauge;
    Ref<Label> gaugeText;
    Ref<GameObject> clearImage;
    Ref<TimeLeft> remainingTime;
    Ref<RectTransform> rewardRoot;
    Ref<Button> receiveButton, urlActionButton;
    Ref<Label> urlActionButtonText;
    Ref<ButtonMarker> marker;
    Ref<RectTransform> getImage;                  // the stamp of one that is over
    Ref<LoadingImage> eventGetImage;              // an event may have its own
    Ref<GameObject> completeRewardRoot, divider;  // for having done all the daily ones
    Ref<GameObject> cupPointObj, cupPointGetObj;
    Ref<Label> cupPointText;

    Shared<Net::Mission> mission;
    std::optional<Shown> shown;
    Ref<ItemIcon> rewardItem;
    Action<> onClickReceive, onClickUrlAction;

    REFLECT(MissionItem, UiBehaviour, canvasGroup, rootExcludeBackground, backgroundImage, glayFadeImage, missionText,
            gauge, gaugeText, clearImage, remainingTime, rewardRoot, receiveButton, urlActionButton,
            urlActionButtonText, marker, getImage, eventGetImage, completeRewardRoot, divider, cupPointObj,
            cupPointGetObj, cupPointText)
    METHODS(OnClickReceive, OnClickUrlActionButton)
};

}
