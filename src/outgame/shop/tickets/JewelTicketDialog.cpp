/*
 * Asks whether to pay for a draw, with tickets or with Gold, as isGachaTicket chooses; that flag
 * decides the text, the icon and the balance together. Both buttons end in OnButton, which reports
 * the answer and then closes the dialog.
 */
#include "outgame/shop/tickets/JewelTicketDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/TicketData.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/player/UserGachaTicket.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

bool JewelTicketDialog::Open(int useNum, Action<Dialog::Result> onClick, Action<> onOpen, Action<> onClose,
                             bool isGachaTicket, Message bodyMessageKey, const std::string& notice) {
    if (!OpenDialog(true, std::move(onOpen), std::move(onClose))) return false;
    onClickAction = std::move(onClick);
    const Message means = isGachaTicket ? Message::TREASURE_USE_TICKET : Message::TREASURE_USE_GLOD;
    // The notice is followed by the question with nothing in between, so it has to bring its own
    // line break if it needs one.
    SetBodyText(Format("{0}\n\n\n{1}{2}", TextOf(means, useNum), notice, TextOf(bodyMessageKey)));
    JewelIcon->SetActive(!isGachaTicket);
    TicketIcon->SetActive(isGachaTicket);
    const auto all = GlobalDataManager::I();
    userJewelText->text =
        Format("{0:#,0}", isGachaTicket ? Data<UserGachaTicketData>().GetEnableCount() : all->User().Gold);
    return true;
}

void JewelTicketDialog::SetGachaMarkerName() {
    yesButtonMarker->ChangeMarkerName(MarkerName::GachaCommonOverlayJewelDialogOK);
    noButtonMarker->ChangeMarkerName(MarkerName::GachaCommonOverlayJewelDialogCancel);
}

void JewelTicketDialog::SetTitleText(const std::string& text) { titleText->text = text; }
void JewelTicketDialog::SetBodyText(const std::string& text) { bodyText->text = text; }

void JewelTicketDialog::OnClickYes() {
    if (!IsOpened()) return;
    PlayOpenSE();
    OnButton(Dialog::Result::Yes);
}

void JewelTicketDialog::OnClickNo() {
    if (!IsOpened()) return;
    PlayCloseSE();
    OnButton(Dialog::Result::No);
}

void JewelTicketDialog::OnButton(Dialog::Result result) {
    // The member is emptied before the callback runs, so the dialog doesn't hold on to what the
    // callback captured once it has been answered.
    std::exchange(onClickAction, {})(result);
    CloseDialog();
}

}
