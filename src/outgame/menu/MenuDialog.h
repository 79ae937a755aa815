#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class UIOptionDialog;
class UIUserOpinionWindow;

// The out-game's menu. What it leads to brings it back when it closes.
class MenuDialog : public ClosableDialog {
public:
    void OnClickNews();
    void OnClickHelp();
    void OnClickOption();
    void OnClickUserOpinionWindow(bool isFromMenu);
    void OnClickGoTitle();
    void OnClickService();  // the publisher's pages about the player
    void OnClickPart();     // the players' own site
    void OnClickClose() override;

    UIOptionDialog& OptionWindow();

protected:
    void OnInit() override;
    void OnClose() override {}

private:
    Ref<UIOptionDialog> optionWindow;
    Ref<UIUserOpinionWindow> userOpinionWindow;

    REFLECT(MenuDialog, ClosableDialog)
    METHODS(OnClickNews, OnClickHelp, OnClickOption, OnClickUserOpinionWindow, OnClickGoTitle, OnClickService,
            OnClickPart)
};

}
