/*
 * Drives the foldout list of instruction items, from loading their icons to using one or buying
 * more. A tap on a row leads either to Use, or to the purchase dialog and from there to Buy. Both
 * are coroutines that ask the server first and change local data only after its answer. They share
 * one request handle, so a tap during a running request is dropped.
 */
#include "ingame/instruction/UI_InstructionPanel.h"
#include "assets/AssetBundleLoader.h"
#include "assets/bundle/Holder.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "ingame/instruction/InstructionManager.h"
#include "ingame/instruction/UI_InstructionItem.h"
#include "ingame/instruction/UI_InstructionItemAddDialog.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/skill/Powers.h"
#include "model/puzzle/InGameData.h"
#include "model/shop/InstructionItemApi.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

Routine UI_InstructionPanel::Init() {
    ClosePanel();
    GameManager::I()->onChangeCurrentMode.Add(this, &UI_InstructionPanel::OnChangeMode);
    // The server takes the item whether or not the stage is still there for it.
    GameManager::I()->paidHolders.push_back([this] { return request.IsRunning(); });
    // This walks a copy, because the loop suspends at co_await and the original list could change
    // in the meantime.
    for (const Definition& item : std::vector(InstructionManager::Definitions()))
        // By way of the bundle: that has been loaded ahead, and costs no frame.
        if (const BundleHolder bundle = (co_await AssetBundleLoader::I()->LoadSync(item.ItemIcon)).value)
            itemSpriteDic.emplace(item.Id, bundle->LoadAsset<Sprite>(bundle->MainAssetName()));
}

// Null for an item whose bundle did not load.
Ref<Sprite> UI_InstructionPanel::GetItemSprite(int itemId) const {
    return itemSpriteDic.contains(itemId) ? itemSpriteDic.at(itemId) : nullptr;
}

void UI_InstructionPanel::OnChangeMode(GameManager::Mode mode) {
    if (mode != GameManager::Mode::GAME_OVER) return;
    ClosePanel();
    if (addDialog) addDialog->CloseDialog();
}

// ---- The list

void UI_InstructionPanel::OnInstructionBtnClick() {
    const GameManager& game = *GameManager::I();
    if (!game.IsPlayingMode() && !game.IsPauseMode()) return;
    // The sound is picked before the toggle, so scrollIsOpen still tells the state being left.
    PlaySE(scrollIsOpen ? SE_ID::TAP_FOOTER_MENU : SE_ID::APPEAR_MENU_WINDOW);
    OpenOrCloseScroll(!scrollIsOpen);
}

void UI_InstructionPanel::OpenOrCloseScroll(bool open) {
    scrollIsOpen = open;
    // The lock lives as long as the Guard held here; closing puts an empty one in its place, which
    // lets shots through again.
    shotLock = open ? Powers::LockShots() : Guard();
    scrollBg->SetActive(open);
    maskObj->SetActive(open);
    canvas->overrideSorting = open;
    // The rows are made on the first opening and kept, so later openings reuse them.
    if (open && items.empty()) CreateItems();
    if (const auto common = CommonUIManager::I()) {
        if (open) common->AddEscapeUI(this);
        else common->RemoveEscapeUI(this);
    }
}

void UI_InstructionPanel::CreateItems() {
    for (const Definition& item : InstructionManager::Definitions()) {
        const bool isLocked = GameManager::I()->InGameData().GetInstructionItemUnLock(item.UnLockStageID);
        items.push_back(itemTemplate.Instantiate(*scrollContent));
        items.back()->Show(item, GetItemSprite(item.Id), isLocked, {this, &UI_InstructionPanel::OnItemClick});
    }
}

void UI_InstructionPanel::UpdateItems() {
    for (const auto& item : items) item->UpdateItem();
}

// ---- Using one, or buying more

void UI_InstructionPanel::OnItemClick(const Definition& item) {
    // With its last star won, the stage only waits for the items that are still at work.
    if (request.IsRunning() || MissionManager::I()->IsCompleteStage()) return;
    // Having none left leads to the purchase dialog; an item in stock that can't be used right now
    // makes the tap do nothing.
    if (Data<UserYbInstructionData>().GetNum(item.Id) < 1) ShowAddDialog(item);
    else if (InstructionManager::I()->CanUseItem(item.Id)) request = StartRoutine(Use(item.Id));
}

Routine UI_InstructionPanel::Use(int itemId) {
    Net::InstructionItemUseApi api;
    api.Param.ItemId = itemId;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    // Without an answer nothing has changed locally, and the panel stays open for another try.
    if (!answer) co_return;
    InstructionManager::I()->UseItem(itemId);
    // Saved before the rows are refreshed, or they would still show the old count.
    Data<UserYbInstructionData>().Save(answer.value.UserInstructionItem);
    UpdateItems();
    ClosePanel();
}

void UI_InstructionPanel::ShowAddDialog(const Definition& item) {
    if (!addDialog)
        addDialog = Powers::ShowOverlay(dialogTemplate->Object()).GetComponent<UI_InstructionItemAddDialog>();
    // The id is copied, since the item reference may be gone by the time the player presses buy.
    // The dialog stays open during the request, so a second press has to be stopped here.
    const auto buy = [this, itemId = item.Id](int count) {
        if (!request.IsRunning()) request = StartRoutine(Buy(itemId, count));
    };
    addDialog->Open(item, GetItemSprite(item.Id), {this, buy});
}

Routine UI_InstructionPanel::Buy(int itemId, int count) {
    Net::InstructionItemPurchaseApi api;
    api.Param.ItemId = itemId;
    api.Param.PurchaseCount = count;
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return;
    Data<UserYbInstructionData>().Save(answer.value.UserInstructionItem);
    // The answer need not carry a user; when it does, the player's data is saved along with the
    // new item count.
    if (answer.value.User) SaveUser(answer.value.User);
    UpdateItems();
    // Reached only after a successful purchase, so a failed one leaves the dialog and its chosen
    // count in place.
    addDialog->CloseDialog();
}

}
