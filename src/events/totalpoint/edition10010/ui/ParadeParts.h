#pragma once
#include "engine/template/Templates.h"
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/framework/top/EventTopUiPartsBase.h"
#include "net/List.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

// What the parade's top has beside the parts that total-point tops share.
namespace Orbwell {

namespace Net {
struct Item;
}

class MiniCharaIcon;

// ---- Before the parade

// Who has joined it, and how many places are left.
class UIEventTotalPoint10010AcquiredTreasureBubbleParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    struct Slot {
        Ref<MiniCharaIcon> pommIcon;
        Ref<GameObject> pommIconEffect;  // of one that is taken
        FIELDS(pommIcon, pommIconEffect)
    };
    std::vector<Slot> slots;

    REFLECT(UIEventTotalPoint10010AcquiredTreasureBubbleParts, EventTopUiPartsBase, slots)
};

class UIEventTotalPoint10010ParadeStartParts : public EventTopUiPartsBase {
    void OnClick(const UiEventNotification&) override;
    RoutineHandle starting;

    REFLECT(UIEventTotalPoint10010ParadeStartParts, EventTopUiPartsBase)
};

// ---- During it

// Whoever makes it available gives two actions: for when the screen is black, and for when it is seen again.
class UIEventTotalPoint10010SkipParadeParts : public EventTopUiPartsBase {
public:
    static constexpr const char *SetupSkipAvailablityFuncName = "SetupSkipAvailablity",
                                *HideButtonFuncName = "HideButton";

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;
    void Invoke(const UiEventNotification& notification) override;

private:
    void OnClick(const UiEventNotification&) override;

    Ref<RectTransform> partsRoot;
    std::vector<Action<>> actions;

    REFLECT(UIEventTotalPoint10010SkipParadeParts, EventTopUiPartsBase)
};

// ---- After it

// An item, or all treasures together.
class UIEventTotalPoint10010ParadeResultItem : public UiBehaviour {
public:
    void Setup(const std::vector<Shared<Net::Item>>& treasures);
    void Setup(const Net::Item& item);

private:
    Ref<GameObject> rewardRoot;
    Ref<Label> rewardName, rewardNum;

    REFLECT(UIEventTotalPoint10010ParadeResultItem, UiBehaviour, rewardRoot, rewardName, rewardNum)
};

class UIEventTotalPoint10010ParadeResultDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void Setup(const Zelkor::Net::List<Net::Item>& items);  // the treasures come first

private:
    UIEventTotalPoint10010ParadeResultItem& AddRow();

    Ref<RectTransform> bgRoot;  // as high as its rows need
    Ref<GameObject> contentRoot;
    Template<UIEventTotalPoint10010ParadeResultItem> paradeResultItemTemplate;

    REFLECT(UIEventTotalPoint10010ParadeResultDialog, UIAutoDisplayFooterHeaderDialogBase, bgRoot, contentRoot,
            paradeResultItemTemplate)
};

// Shows what a parade has brought that the player hasn't seen yet, and is done when he has.
class UIEventTotalPoint10010ParadeResultParts : public EventTopUiPartsBase {
public:
    static constexpr const char* OpenResultDialogFuncName = "OpenResultDialog";
    void Invoke(const UiEventNotification& notification) override;

private:
    Template<UIEventTotalPoint10010ParadeResultDialog> paradeResultDialogTemplate;
    Ref<UIEventTotalPoint10010ParadeResultDialog> paradeResultDialog;

    REFLECT(UIEventTotalPoint10010ParadeResultParts, EventTopUiPartsBase, paradeResultDialogTemplate)
};

// ---- After the event

// Whether the player has got all there was.
class UIEventTotalPoint10010EndHeaderParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    Ref<GameObject> completeTitle, eventEndTitle;

    REFLECT(UIEventTotalPoint10010EndHeaderParts, EventTopUiPartsBase, completeTitle, eventEndTitle)
};

}
