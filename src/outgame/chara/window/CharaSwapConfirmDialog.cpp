/*
 * Fetches the swap question, fills in both pomms and opens it, then passes the player's answer on
 * to whoever asked. Both keys end in Answer, which replies only while the dialog is opened.
 */
#include "outgame/chara/window/CharaSwapConfirmDialog.h"
#include "engine/ui/Label.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

Routine UIOutGameDialog::OpenSwapMemberDialog(int leftCharaId, std::string leftName, int rightCharaId,
                                              std::string rightName, Action<> onClickYes, Action<> onOpened,
                                              Action<> onClosed) {
    const auto dialog = co_await Brought<CharaSwapConfirmDialog>("pomm_questions");
    // If the dialog couldn't be brought, the routine ends here and none of the three callbacks is
    // called.
    if (!dialog) co_return;
    dialog.value->Set(leftCharaId, leftName, rightCharaId, rightName, onClickYes, onClosed);
    dialog.value->OpenDialog(true, {}, {}, onOpened);
}

// Before the pomm of the window that asks.
void CharaSwapConfirmDialog::OnInit() { CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera(); }

void CharaSwapConfirmDialog::Set(int leftCharaId, const std::string& leftName, int rightCharaId,
                                 const std::string& rightName, Action<> onYes, Action<> onClose) {
    leftCaption->text = leftName;
    rightCaption->text = rightName;
    RestartRoutine(leftFace, leftChara->SetupAsync(leftCharaId));
    RestartRoutine(rightFace, rightChara->SetupAsync(rightCharaId));
    onClickYes = std::move(onYes);
    onClosed = std::move(onClose);
}

void CharaSwapConfirmDialog::Answer(bool isYes) {
    if (!IsOpened()) return;
    if (!isYes) PlayCloseSE();
    // Closing begins before onClickYes, so whatever that opens or changes comes after this
    // question has been told to go.
    CloseDialog();
    if (isYes) onClickYes();
    // Runs after either answer, on a yes as the second of the two.
    onClosed();
}

}
