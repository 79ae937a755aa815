#pragma once
#include "engine/tween/Tween.h"
#include "outgame/profile/ProfileVisit.h"
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class CountBadge;
class FriendPlate;

// What the taps on a row do.
struct FriendRowActions {
    Action<> positive, negative, info;
    Action<> ticketReceive, ticketAccept;
};

// Somebody in a list: a friend, one who wants to be, or one who was found. Each page of the window has its own buttons
// there.
class UIFriendListItem : public UiBehaviour {
public:
    // False, and nothing changes, where the row shows that record already.
    bool Setup(Shared<Net::Friend> user, FriendWindowState state, FriendRowActions actions);
    Shared<Net::Friend> Friend() const { return shown; }
    Tween PlayRemoveAnimation();

    void OnClickFriendInfo() { actions.info(); }
    void OnClickPositiveButton() { actions.positive(); }
    void OnClickNegativeButton() { actions.negative(); }
    void OnClickFriendTicketReceiveButton() { actions.ticketReceive(); }
    void OnClickFriendTicketAcceptButton() { actions.ticketAccept(); }

private:
    void ShowTickets(const Net::Friend& user);

    Ref<CanvasGroup> canvasGroup;
    Ref<FriendPlate> plate;
    Ref<GameObject> friendListObjectRoot, pendingObjRoot, applyObjRoot, searchObjectRoot;
    Ref<RectTransform> ticketReceiveRectTransform;
    Ref<RectTransform> ticketAcceptRectTransform;  // takes the place of the former while that is free
    Ref<CountBadge> ticketAcceptedBadge;
    Ref<Label> ticketReceiveRemainTimeText, ticketAcceptRemainTimeText;

    Shared<Net::Friend> shown;
    FriendRowActions actions;
    std::optional<Vec2> ticketAcceptPosition;

    REFLECT(UIFriendListItem, UiBehaviour, canvasGroup, plate, friendListObjectRoot, pendingObjRoot, applyObjRoot,
            searchObjectRoot, ticketReceiveRectTransform, ticketAcceptRectTransform, ticketAcceptedBadge,
            ticketReceiveRemainTimeText, ticketAcceptRemainTimeText)
    METHODS(OnClickFriendInfo, OnClickPositiveButton, OnClickNegativeButton, OnClickFriendTicketReceiveButton,
            OnClickFriendTicketAcceptButton)
};

class UIFriendListScrollView : public ScrollViewBase<UIFriendListItem> {
    REFLECT(UIFriendListScrollView, ScrollViewBase)
};

}
