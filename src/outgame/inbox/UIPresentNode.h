#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Button;
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct UserPresent;
}

class ItemIcon;
class IndexedButtonMarker;
class TimeLeft;

// A row of the present box.
class UIPresentNode : public UiBehaviour {
public:
    // True when the row now shows another present.
    bool SetUp(const Net::UserPresent& present, Action<> onReceive, int index);
    std::uint64_t PresentID() const { return presentId; }

    // Either leaves the row without a use for its button, until it is set up again.
    Tween PlayRemoveAnimation();
    Tween PlayFadeOutAnimation();

    void ReceiveButton() { onClickReceive(); }

private:
    void SetExpire(const Net::UserPresent& present);

    Ref<CanvasGroup> canvasGroup;
    Ref<Label> presentTitleText, presentDetailText;
    Ref<TimeLeft> presentExpired;
    Ref<GameObject> itemIconRoot;
    Ref<IndexedButtonMarker> marker;
    Ref<Button> receiveButton;

    std::uint64_t presentId = 0;
    Action<> onClickReceive;
    Ref<ItemIcon> itemIcon;

    REFLECT(UIPresentNode, UiBehaviour, canvasGroup, presentTitleText, presentDetailText, presentExpired, itemIconRoot,
            marker, receiveButton)
    METHODS(ReceiveButton)
};

}
