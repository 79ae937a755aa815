#include "outgame/chara/window/CharaQuestCancelDialog.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

// Before the pomm of the window that asks.
void CharaQuestCancelDialog::OnInit() { CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera(); }

void CharaQuestCancelDialog::Set(const Net::RequestCharaQuest& charaQuest, const std::string& body, Action<> onYes,
                                 Action<> onClose) {
    RestartRoutine(face, charaImage->SetupAsync(charaQuest.CharaId));
    restTimeText->text =
        TextOf(Message::COMMON_TIME_WAIT, GlobalDataManager::I()->Time.GetRemainTimeText(charaQuest.ExpireDate, true));
    bodyText->text = body;
    onClickYes = std::move(onYes);
    onClosed = std::move(onClose);
}

void CharaQuestCancelDialog::OnClickYes() {
    if (!IsOpened()) return;
    PlayCloseSE(SE_ID::SELECT_MYPOMMU);
    onClickYes();
    onClosed();
}

void CharaQuestCancelDialog::OnClickNo() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog();
    onClosed();
}

}
