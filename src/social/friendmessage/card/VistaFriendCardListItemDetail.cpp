/*
 * Asks the server for one card by its layout id and fills the dialog from the answer: name,
 * amount, picture and the friends who sent it. The answer also carries the count for the badge on
 * the banner, which is brought up to date here.
 */
#include "social/friendmessage/card/VistaFriendCardListItemDetail.h"
#include "assets/sprite/LoadPicture.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/friendmessage/UserFriendCard.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "social/friendmessage/card/VistaFriendCardSenderList.h"

namespace Orbwell {

Routine VistaFriendCardListItemDetail::Load() {
    Net::FriendMessageShowApi api;
    api.Param.FriendMessageLayoutId = FriendMessageLayoutId;
    const auto show = [this](const Net::FriendMessageShowResponse& response) {
        const Net::UserFriendCard& card = *response.UserFriendCard;
        cardNameLabel->text = card.CardName;
        // The label's text is used up as the pattern, so one dialog shows one card.
        amountLabel->text = Format(amountLabel->text, card.Amount);
        LoadPicture(*cardImage, card.AssetName);
        senderList->Show(card.CardSenders);
        FriendMessageMiniBanner::UpdateBadgeCount(response.FriendMessageMiniBanner);
    };
    return OpenWith(api, show, &Waiting::Shaded);
}

}
