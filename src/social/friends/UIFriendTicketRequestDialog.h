#pragma once
#include "result/dialogs/TicketShopDialog.h"

namespace Orbwell {

// For a player in the out-game who needs tickets: he can also ask all his friends at once, which then rests for hours.
class UIFriendTicketRequestDialog : public TicketShopDialog {
public:
    void OpenTicketRequestDialog(Shared<Net::AdMission> adMission, Action<bool> onClosed);

    void OnClickFriendTicketRequest();
    void OnClickShowKoloFriend();

protected:
    void OnOpen() override;
    void OnFrame() override;
    void RefuseToSell() override;
    void OnMessageRead() override;
    void OnMovieWatched() override;

private:
    Routine RequestTickets();
    void OfferNewFriends();
    void LeadToFriends(Argument state, bool comesBack = false);
    void ShowRest();

    Ref<Button> ticketRequestButton;
    Ref<Label> ticketRequestButtonTitleText;
    Ref<Label> ticketRequestDetailText;  // in its place, while asking rests
    Ref<GameObject> koloUIRoot;

    bool rests = false;
    RoutineHandle request;

    REFLECT(UIFriendTicketRequestDialog, TicketShopDialog, ticketRequestButton, ticketRequestButtonTitleText,
            ticketRequestDetailText, koloUIRoot)
    METHODS(OnClickFriendTicketRequest, OnClickShowKoloFriend)
};

}
