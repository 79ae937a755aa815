#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct CardSender;
}

class FriendPlate;

// Who has sent a card, and how many of it.
class VistaFriendCardSenderListItem : public Behaviour {
public:
    bool Show(const Net::CardSender& sender);

private:
    Ref<FriendPlate> plate;
    Ref<GameObject> formerFriendRoot;  // in its place, for somebody who is no friend any more
    Ref<Label> amountLabel;

    REFLECT(VistaFriendCardSenderListItem, Behaviour, plate, formerFriendRoot, amountLabel)
};

class VistaFriendCardSenderList : public ScrollViewBase<VistaFriendCardSenderListItem> {
public:
    void Show(const Zelkor::Net::List<Net::CardSender>& senders);

private:
    Ref<GameObject> emptyRoot;

    REFLECT(VistaFriendCardSenderList, ScrollViewBase, emptyRoot)
};

}
