#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Asks whether a ticket may be spent, or says that there is none. One that comes back meanwhile turns the notice into
// the question.
class UseTicketDialog : public DialogBase {
public:
    void Open(std::string notlackBody, std::string lackBody, Action<> onAccept);
    void SetOverLayRenderMode() { CachedCanvas()->place = Canvas::Place::Overlay; }

    void OnClickYes();
    void OnClickNo();
    void OnClickOk();
    void EscapeClose() override { OnClickNo(); }

protected:
    void OnInit() override;
    void OnOpen() override;
    void OnFrame() override;

private:
    void ShowTickets();

    Ref<Label> bodyText, ticketText;
    Ref<GameObject> okButton, yesButton, noButton;

    std::string notlackBody, lackBody;
    Action<> onAcceptAction;
    int ticketRecoverInterval = 0;

    REFLECT(UseTicketDialog, DialogBase, bodyText, ticketText, okButton, yesButton, noButton)
    METHODS(OnClickYes, OnClickNo, OnClickOk)
};

}
