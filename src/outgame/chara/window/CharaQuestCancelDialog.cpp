/*
 * Ends a pomm's outing in the user's data and on the street, and asks the player about it first.
 * EndOuting removes the outing at once and hands back the undo, for a request that may be refused.
 * The dialog changes no data itself: Set stores the two callbacks, and a tap runs them.
 */
#include "outgame/chara/window/CharaQuestCancelDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "engine/ui/Label.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "town/street/StreetManager.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

// ---- Outings

static void MakeAway(const Shared<Net::RequestCharaQuest>& quest, bool isAway) {
    const std::int64_t start = quest->ExpireStartTime;  // which saving begins anew
    const auto change = [&](auto& outings) {
        if (isAway) outings.Save(quest);
        else outings.Remove(quest->CharaId);
    };
    change(Data<UserRequestCharaQuestData>());
    if (const auto street = StreetManager::I()) change(street->RequestCharaQuest);
    // Comes after both lists have changed, so that a pomm put back goes on with the start that he
    // had.
    quest->ExpireStartTime = start;
    OutGameUI::I()->Footer()->UpdatePommQuestMark();
}

// The removal is done before this returns. The returned action shares the quest, so it can be
// saved again though both lists have dropped it.
Action<> EndOuting(Shared<Net::RequestCharaQuest> quest) {
    MakeAway(quest, false);
    return [quest] { MakeAway(quest, true); };
}

// ---- The question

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
    // The dialog isn't closed here: onClickYes has to do that. onClosed follows as soon as it
    // returns.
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
