#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class CountBadge;
class UIOptionDialog;
class UIUserOpinionWindow;

// The out-game's menu. What it leads to brings it back when it closes, except for the player's card.
class MenuDialog : public ClosableDialog {
public:
    void OnClickPresent(bool isShowPrevMenu);  // which comes back afterwards
    void OpenPresentFromTicketCheckDialog();   // over whatever is shown
    void OnClickStatus();                      // the player's own card
    void OnClickMailWindow();
    void OnClickNews();
    void OnClickHelp();
    void OnClickOption();
    void OnClickUserOpinionWindow(bool isFromMenu);
    void OnClickGoTitle();
    void OnClickService();  // the publisher's pages about the player
    void OnClickPart();     // the players' own site

    UIOptionDialog& OptionWindow();

protected:
    void OnInit() override;
    void OnOpen() override { UpdateBadge(); }

private:
    void UpdateBadge();
    Routine OpenPresents(Ref<DialogBase> inPlaceOf);
    Routine OpenMails();

    Ref<CountBadge> presentBadge, mailBadge;
    Ref<UIOptionDialog> optionWindow;
    Ref<UIUserOpinionWindow> userOpinionWindow;

    REFLECT(MenuDialog, ClosableDialog, presentBadge, mailBadge)
    METHODS(OnClickPresent, OnClickStatus, OnClickMailWindow, OnClickNews, OnClickHelp, OnClickOption,
            OnClickUserOpinionWindow, OnClickGoTitle, OnClickService, OnClickPart)
};

}
