#pragma once
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"
#include "social/friends/FriendsComparer.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Names the order of a list, and slides in from below where there is something to sort.
class UIFriendSortButton : public Behaviour {
public:
    void SetSortType(FriendSortType type);
    void ShowSortButton(Action<> onComplete = {}) { Slide(true, std::move(onComplete)); }
    void HideSortButton(Action<> onComplete = {}) { Slide(false, std::move(onComplete)); }

private:
    void OnWake() override;
    void Slide(bool in, Action<> onComplete);

    bool isStatic = false;  // stays where it is
    Ref<RectTransform> sortButtonTrans;
    Ref<Label> sortButtonText;

    Vec2 sortButtonAppearPosition{0};
    bool isIn = true;
    Tween slide;

    REFLECT(UIFriendSortButton, Behaviour, isStatic, sortButtonTrans, sortButtonText)
};

}
