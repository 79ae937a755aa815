#pragma once
#include "ui/message/Dialog.h"

namespace Orbwell {

enum class Message : int;
class ButtonMarker;

// Asks before a draw is paid, with diamonds or with tickets, and shows how many the player has.
class JewelTicketDialog : public DialogBase {
public:
    // The answer comes before the dialog closes, so it can't be opened again from there. A notice begins the question.
    bool Open(int useNum, Action<Dialog::Result> onClick, Action<> onOpen, Action<> onClose, bool isGachaTicket,
              Message bodyMessageKey, const std::string& notice = {});

    // So that the tutorials of the draws find its buttons.
    void SetGachaMarkerName();

    void SetTitleText(const std::string& text);
    void SetBodyText(const std::string& text);

    void OnClickYes();
    void OnClickNo();
    void OnButton(Dialog::Result result);
    void EscapeClose() override { OnClickNo(); }

private:
    Ref<Label> titleText, bodyText, userJewelText;
    Ref<GameObject> JewelIcon, TicketIcon;
    Ref<ButtonMarker> yesButtonMarker, noButtonMarker;
    Action<Dialog::Result> onClickAction;

    REFLECT(JewelTicketDialog, DialogBase, titleText, bodyText, userJewelText, JewelIcon, TicketIcon, yesButtonMarker,
            noButtonMarker)
    METHODS(OnClickYes, OnClickNo)
};

}
