#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct UserTreasureTicket;
}

class TreasureCountTable;

// Asks what the player wants to open, and tells what it costs.
class TreasureOpenConfirmDialog : public DialogBase {
public:
    struct Actions {
        Action<> once, all, ticket, close, ticketDetail;
    };
    void SetAcceptAction(Actions newActions) { actions = std::move(newActions); }

    // How many can still be used, and the one that expires first.
    void SetupTicketInfo(int ticketAmount, Shared<Net::UserTreasureTicket> lastTicket);
    void Open(int goldAmount);  // for one

    void OnClickOpenOnce();
    void OnClickOpenAll();
    void OnClickOpenOnceLotteryTicket();
    void OnClickLotteryTicketDetail() { actions.ticketDetail(); }
    void OnClickCharaProbability();
    void OnClickBack();
    void EscapeClose() override { OnClickBack(); }

protected:
    void OnFrame() override;

private:
    void UpdateTreasureAmount();
    void UpdateGoldAmount();
    void UpdateTreasureTicketRemainingTime();

    Ref<TreasureCountTable> table;
    Ref<Label> goldText, lotteryGoldText, openAllGoldText;
    Ref<Button> OnceOpenButton, AllOpenButton, ticketButton;
    Ref<Label> LotteryTicketCountText;
    Ref<GameObject> ticketBallonObject;  // how long the ticket that expires first can be used
    Ref<Label> ticketLeftTimeText;

    Actions actions;
    int goldForOne = 0;  // of all; a single one may be free
    int onOpenGoldAmount = 0, onOpenOpenAllGoldAmount = 0;
    int ticketAmount = 0;
    Shared<Net::UserTreasureTicket> lastTicket;
    double nextUpdate = 0;

    REFLECT(TreasureOpenConfirmDialog, DialogBase, table, goldText, lotteryGoldText, openAllGoldText, OnceOpenButton,
            AllOpenButton, ticketButton, LotteryTicketCountText, ticketBallonObject, ticketLeftTimeText)
    METHODS(OnClickOpenOnce, OnClickOpenAll, OnClickOpenOnceLotteryTicket, OnClickLotteryTicketDetail,
            OnClickCharaProbability, OnClickBack)
};

}
