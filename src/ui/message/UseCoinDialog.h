#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Before coins are spent: what for, and how many the player has.
//
//     UseCoinDialog& dialog = hub.Kept<UseCoinDialog>();
//     dialog.Open(price, fmt::format("用{}叫醒它？", UseCoinDialog::FormatCoin(price)));
//     dialog.onClickYes = {this, &Bed::WakeUp};
class UseCoinDialog : public DialogBase {
public:
    void Open(int useCount, const std::string& doMsg);
    static std::string FormatCoin(int coin);  // for the message

    Action<> onClickYes, onClickNo;  // of this opening: set them after it

    void OnClickYes() { Answer(onClickYes); }
    void OnClickNo() { Answer(onClickNo); }
    void EscapeClose() override { OnClickNo(); }

private:
    void Answer(Action<>& chosen);

    Ref<Label> body, userAmount;

    REFLECT(UseCoinDialog, DialogBase, body, userAmount)
    METHODS(OnClickYes, OnClickNo)
};

}
