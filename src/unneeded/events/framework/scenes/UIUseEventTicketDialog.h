#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// Asks whether a ticket of the event itself may be spent on another play.
class UIUseEventTicketDialog : public DialogBase {
public:
    void Open(int ticketCount, Action<> onAccept);
    void SetOverLayRenderMode() { CachedCanvas()->place = Canvas::Place::Overlay; }

    void OnClickYes();
    void OnClickNo();
    void EscapeClose() override { OnClickNo(); }

private:
    Ref<Label> bodyText, ticketText;
    Action<> onAcceptAction;

    REFLECT(UIUseEventTicketDialog, DialogBase, bodyText, ticketText)
    METHODS(OnClickYes, OnClickNo)
};

}
