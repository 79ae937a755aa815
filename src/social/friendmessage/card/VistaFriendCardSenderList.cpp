/*
 * Lists who sent a card and how many. The senders are looked up in the friends' data, so one who
 * is missing there gets the row for former friends, still with the amount.
 */
#include "social/friendmessage/card/VistaFriendCardSenderList.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "engine/ui/Label.h"
#include "model/friendmessage/UserFriendCard.h"
#include "model/social/Friend.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

bool VistaFriendCardSenderListItem::Show(const Net::CardSender& sender) {
    amountLabel->text = std::to_string(sender.Amount);
    const auto user = Data<FriendData>().Get(sender.UserId);
    plate->Object().SetActive(bool(user));
    formerFriendRoot->SetActive(!user);
    if (user) plate->Show(*user, false);
    return true;
}

void VistaFriendCardSenderList::Show(const Net::List<Net::CardSender>& senders) {
    emptyRoot->SetActive(senders.empty());
    // The list is captured as a copy, as rows may be asked for by index after the caller's
    // reference has gone.
    Init(int(senders.size()),
         [senders](int index, VistaFriendCardSenderListItem& row) { return row.Show(senders[std::size_t(index)]); });
    ResetContentPosition();
}

}
