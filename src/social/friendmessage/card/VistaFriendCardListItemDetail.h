/*
 * Declares the dialog that the collection opens for a single card; it loads its content by itself
 * once it knows the layout id.
 */
#pragma once
#include "social/friendmessage/FriendMessageDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class VistaFriendCardSenderList;

// A card in full, and which friends have sent it.
class VistaFriendCardListItemDetail : public FriendMessageDialog {
public:
    // To be set before Load, which sends it.
    int FriendMessageLayoutId = 0;

    Routine Load() override;

private:
    Ref<Label> cardNameLabel, amountLabel;
    Ref<Image> cardImage;
    Ref<VistaFriendCardSenderList> senderList;

    REFLECT(VistaFriendCardListItemDetail, FriendMessageDialog, cardNameLabel, amountLabel, cardImage, senderList)
};

}
