/*
 * Offers a choice between gold and a ticket for one pomm, with the result told through an event.
 * The owner calls Setup before the buttons can be used.
 */
#pragma once
#include "outgame/chara/plus/PommPlus.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

class MiniCharaIcon;

// One copy onto a pomm, for a price that its caller names.
class UICharaPlusDialog : public DialogBase {
public:
    void Setup(int targetCharaId, int requiredGoldCount);

    // Also raised when the message about lacking tickets is closed, so it does not prove that a
    // copy was made.
    Event<> OnCompleteCharaPlus;

    void OnClickCharaPlusWithGold();
    void OnClickCharaPlusWithTicket();
    void OpenTicketLackDialog();
    void OnClickBackButton();
    void EscapeClose() override { OnClickBackButton(); }

private:
    void ShowConfirmDialog(const char* question, const ExecutePommPlusParam& param);
    Routine ExecuteCharaPlus(ExecutePommPlusParam param);

    Ref<MiniCharaIcon> targetCharaImage;

    int targetCharaId = 0;
    int requiredGoldCount = 0;
    RoutineHandle execution;

    REFLECT(UICharaPlusDialog, DialogBase, targetCharaImage)
    METHODS(OnClickCharaPlusWithGold, OnClickCharaPlusWithTicket, OnClickBackButton)
};

}
