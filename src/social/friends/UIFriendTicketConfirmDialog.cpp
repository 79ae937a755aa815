/*
 * Tells the player that a ticket went to a friend or came from one, and how the friend points
 * changed. The caller hands over the values from before, so the friend's record and the ticket
 * count must be up to date when this is called.
 */
#include "social/friends/UIFriendTicketConfirmDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"

namespace Orbwell {

constexpr const char* SendTicketConfirmTextFormat = "给{0}\n发送了门票";
constexpr const char* ReceiveTicketConfirmTextFormat = "从{0}处\n收取了门票";
constexpr const char* ReceivedTicketCountTextFormat = "{0} <size=20>张</size>";

void UIFriendTicketConfirmDialog::OpenFriendTicketConfirmDialog(const Net::Friend& user, int prevFriendPoint,
                                                                int prevTicketCount, bool isSendTicket,
                                                                Action<> onClosed) {
    // Names are free text, so their tags are escaped lest the label read them as markup.
    descriptionText->text =
        Format(isSendTicket ? SendTicketConfirmTextFormat : ReceiveTicketConfirmTextFormat, EscapeTags(user.Name));
    ticketRoot->SetActive(!isSendTicket);
    // With 3 tickets before and 5 now, this shows 2.
    receivedTicketCountText->text =
        Format(ReceivedTicketCountTextFormat, GlobalDataManager::I()->TicketCount() - prevTicketCount);
    prevFriendPointText->text = std::to_string(prevFriendPoint);
    currentFriendPointText->text = std::to_string(user.FriendPoint);
    OpenDialog(true, {}, std::move(onClosed));
}

}
