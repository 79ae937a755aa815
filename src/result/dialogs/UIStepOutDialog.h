#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class GameManager;

// The offer to go on with a stage that has run out of shots: for free, for gold or as a purchase. It shows the offer
// that the stage has put into the data store, and gives what was granted to the stage.
class UIStepOutDialog : public DialogBase {
public:
    MEMBER_ENUM(ContinueType, int, Free = 1, Gold, Purchase)

    // `onClosed` comes once, always with false: when the stage can go on, or the player has given up. The stage's
    // `IsSecond` and `isClickClose` tell which. After a continue that didn't go through the offer is open again.
    bool OpenStepOutDialog(Action<bool> onClosed);

    void OnClickcontinue_free() { Continue(ContinueType::Free); }
    void OnClickcontinueDiam() { Continue(ContinueType::Gold); }
    void OnClickcontinue_6() { Continue(ContinueType::Purchase); }
    void OnClickCloseBtn();
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    float OpenWidthScale() const override { return 1; }
    float OpenHeightScale() const override { return 1; }
    void OnInit() override;

private:
    void ShowDetail();
    void Continue(ContinueType type);
    Routine Purchase(Shared<Guard> veil);
    Routine NormalProceed(ContinueType type);
    void Reopen();

    Ref<Label> currentGoldText, costGoldText;
    Ref<Button> continueDiamBtn, continue_6Btn, continue_freeBtn, closeBtn;
    Ref<GameObject> diamondTran;
    Ref<GameObject> step, combo, skill, pommScore;  // each has its own picture
    Ref<Label> stepAmount, comboAmount, pommScoreAmount;
    std::array<Ref<GameObject>, 2> plusImageTran;

    Ref<GameManager> stage;  // which the dialog may outlive
    Action<bool> onClosed;

    REFLECT(UIStepOutDialog, DialogBase, currentGoldText, costGoldText, continueDiamBtn, continue_6Btn,
            continue_freeBtn, closeBtn, diamondTran, step, combo, skill, pommScore, stepAmount, comboAmount,
            pommScoreAmount, plusImageTran)
};

}
