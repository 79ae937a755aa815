/*
 * Runs the purchase dialog for one instruction item: Open takes the price and the buy callback,
 * and the add and subtract buttons change a count that UpdateBuyComMsg turns into texts and button
 * states. Those button states alone keep the count in range. Buying hands the count to the
 * callback and leaves the dialog open, so whoever opened it must close it.
 */
#include "ingame/instruction/UI_InstructionItemAddDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/EditionSaveData.h"
#include "model/player/User.h"

namespace Orbwell {

static int Gold() { return GlobalDataManager::I()->User().Gold; }

void UI_InstructionItemAddDialog::Open(const YbInstructionItem_SaveData& item, Ref<Sprite> sprite, Action<int> onBuy) {
    if (!OpenDialog()) return;
    PlayOpenSE();
    price = item.Price;
    buyAct = std::move(onBuy);
    currentSelectNum = 1;
    itemIconSp->sprite = sprite;
    descTxt->text = item.UseDescription;
    diamondNumTxt->text = std::to_string(Gold());
    UpdateBuyComMsg();
}

// What has no price isn't for sale.
int UI_InstructionItemAddDialog::MaxNum() const { return price > 0 ? Gold() / price : 0; }

// With 100 gold and a price of 30, MaxNum() is 3: at 3 the add button goes dead but buying still
// works. With a maximum of 0 the count stays at 1 and nothing can be bought.
void UI_InstructionItemAddDialog::UpdateBuyComMsg() {
    ItemNumTxt->text = TextOf(Message::UNIT_PIECE, currentSelectNum);
    needDiamondNumTxt->text = std::to_string(price * currentSelectNum);
    subBtn->isInteractable = currentSelectNum > 1;
    addBtn->isInteractable = currentSelectNum < MaxNum();
    buyBtn->isInteractable = currentSelectNum <= MaxNum();
}

void UI_InstructionItemAddDialog::OnAddOrSubClick(bool add) {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    currentSelectNum += add ? 1 : -1;
    UpdateBuyComMsg();
}

// Not once more while it closes.
void UI_InstructionItemAddDialog::OnBuyBtnClick() {
    if (!IsOpened()) return;
    PlayOpenSE();
    buyAct(currentSelectNum);
}

void UI_InstructionItemAddDialog::OnClickClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog();
}

}
