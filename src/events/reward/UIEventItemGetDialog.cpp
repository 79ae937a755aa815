/*
 * Runs the reward dialog from opening to destruction and builds the reward data it shows. Play
 * loads sounds and animations first, then takes the items in order and waits after each until both
 * the OK key and its no-share twin are off. The key handlers do no more than switch those objects,
 * so their active state is the only link between a tap and the waiting routine. After the last
 * item comes either a list of the rewards or the caller's OK action, and then the dialog closes.
 */
#include "events/reward/UIEventItemGetDialog.h"
#include "core/sound/HoldSE.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "engine/base/Format.h"
#include "engine/flow/Answer.h"
#include "events/jigsaw/SE_ID.h"
#include "events/reward/GiftShow.h"
#include "events/reward/UIItemGetRewardDialog.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "outgame/hub/OutGameInput.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/getchara/CharaGetCard.h"

namespace Orbwell {

constexpr const char* PIECE_EFFECT = "eventitemget3d_reward_custom_effect_02";

Shared<Net::RewardData> UIEventItemGetDialog::RewardOf(const Net::IItemIconData& item,
                                                       const Net::List<Net::ResultRewardChara>& charas) {
    Net::RewardDataItem entry;
    entry.Item = std::make_shared<Net::Item>();
    // Copies only the part that IItemIconData declares; the other fields of the new item keep
    // their defaults.
    static_cast<Net::IItemIconData&>(*entry.Item) = item;
    // Going from the back lets the first of several matching results win. If none has matched when
    // index 0 is reached, that one is taken all the same: with results for 5 and 8 and an item for
    // 9, it is the one for 5.
    if (item.GivesChara())
        for (std::size_t i = charas.size(); i-- > 0;)
            if (charas[i].CharaId == entry.Item->CharaId() || (i == 0 && !entry.ResultRewardChara))
                entry.ResultRewardChara = charas.Share(i);
    const auto reward = std::make_shared<Net::RewardData>();
    reward->RewardDataItems.Add(entry);
    return reward;
}

Shared<Net::RewardData> UIEventItemGetDialog::PieceOf(int jigsawId, int pieceIndex) {
    const auto reward = RewardOf({.Amount = 1, .Attribute = Format("{0},{1}", jigsawId, pieceIndex)});
    Net::RewardDataItem& piece = reward->RewardDataItems[0];
    // This marks the item as a piece for the code that shows it; its item type is left unset.
    piece.CustomDirectionType = CustomDirectionType::jigsaw;
    piece.EffectPath = PIECE_EFFECT;
    piece.JingleId = int(SE_ID::EVENT_RESULT_PIECE_COMPLETE);
    return reward;
}

Shared<Net::RewardData> UIEventItemGetDialog::RewardOf(const Net::List<Net::Item>& items,
                                                       const Net::List<Net::ResultRewardChara>& charas) {
    const auto reward = std::make_shared<Net::RewardData>();
    for (const Net::Item& item : items) reward->RewardDataItems.Add(RewardOf(item, charas)->RewardDataItems.Share(0));
    return reward;
}

// ---- From the first item to the last

void UIEventItemGetDialog::Open(Shared<Net::RewardData> reward, Action<> onClose, int orderInLayer) {
    if (IsOpen()) return;
    CachedCanvas()->sortingOrder = orderInLayer;
    StartRoutine(Play(std::move(reward), std::move(onClose)));
}

// Whatever the present light is when it opens.
static Guard KeepLight() {
    const auto lights = LightManager::I();
    if (!lights) return {};
    // The light type is read here, when the guard is made, and not when it is given back.
    return Guard({lights.Get(), [lights, type = lights->CurrentSceneLightType()] { lights->ChangeSceneLight(type); }});
}

Routine UIEventItemGetDialog::Play(Shared<Net::RewardData> reward, Action<> onClose) {
    const auto& items = reward->RewardDataItems;
    std::vector<std::uint32_t> ids;
    // Negative ids become 0 before the cast, which would turn -1 into 4294967295.
    for (const Net::RewardDataItem& item : items) ids.push_back(std::uint32_t(std::max(item.JingleId, 0)));
    co_await LoadSEsFor(jingles, std::move(ids));
    co_await LoadDirections(reward);

    // Has to come before the first Show, which changes the scene light.
    light = KeepLight();
    OpenDialog();
    co_await PlayDirection(reward->AssetPath, reward->IsWaitDelete);
    onDirectionPlayedAction();
    for (std::size_t i = 0; i < items.size(); ++i) {
        // An entry without an item is passed over but keeps its number: the third is still
        // announced as 3 if the second is empty.
        if (!items[i].Item) continue;
        co_await ShowDirectionImpl(items[i].DirectionAssetPath, int(i) + 1);
        co_await StartRoutine(Show(items.Share(i)));  // by itself: whatever goes wrong there, the player can go on
        footerRoot->SetActive(true);
        // Show leaves one of these two keys on, and OnClickOk switches both off.
        co_await Until([this] { return !okButton->IsActive() && !noShareButton->IsActive(); });
        // The last item stays up for the OK action below, or until OnClose removes it.
        if (i + 1 < items.size()) DestroyItemObjects();
    }

    if (reward->RewardListData) {
        DestroyItemObjects();
        SetGroupAlpha(0);
        co_await Ask<>([&](auto closed) {
            UIItemGetRewardDialog::Create(*Object().Parent()).Open(reward, CachedCanvas()->ActiveCamera(), closed);
        });
    } else if (onClickOKAction) {
        // Play goes on only when the action calls the function it is handed here.
        Utility::SetActiveAllSceneObject({itemIconRoot, itemRoot}, false);
        charaGetCard->HideInfo();
        co_await Ask<>([&](auto close) { onClickOKAction(close); });
    }
    CloseDialog({}, {this, [this, onClose] {
                         light.GiveBack();
                         onClose();
                         Object().Destroy();
                     }});
}

void UIEventItemGetDialog::OnClose() {
    DestroyItemObjects();
    Utility::DestroySceneObject(overallDirection);
    CommonUIManager::I()->ClearShareUtility();
    jingles.GiveBack();
}

// It is gone with the tap, and whoever waits for it goes on.
void UIEventItemGetDialog::CloseAction(Action<> onComplete) { onComplete(); }

// ---- Its keys

// The dialog waits for these keys to go: the footer alone hides for a picture, too.
void UIEventItemGetDialog::OnClickOk() {
    // From one tap until the next item has been shown the footer is off, so further taps do
    // nothing. EscapeClose comes through here as well.
    if (!footerRoot->IsActive()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Utility::SetActiveAllSceneObject({footerRoot, okButton, noShareButton}, false);
}

void UIEventItemGetDialog::OnClickShare() {
    if (!footerRoot->IsActive()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto onShared = [this](bool isShared) {
        // A failed share ends the item too, as the result of the message box calls OnClickOk.
        // After a successful one the plain OK key takes over; one of the two must stay on, or Play
        // would move on by itself.
        if (!isShared)
            return CommonUIManager::I()->OpenOKDialog(TextOf(Message::EXTERNAL_SERVICE_SHARE_FAILED),
                                                      {this, [this](Dialog::Result) { OnClickOk(); }});
        okButton->SetActive(true);
        noShareButton->SetActive(false);
        shareButton->SetActive(false);
    };
    const auto onPhoto = [this](bool isShown) {
        if (const auto hub = OutGameUI::I()) Utility::SetActiveSceneObject(hub->OutGameInput(), isShown);
        // With the footer off both key handlers return at once.
        FooterEnable(isShown);
    };
    CommonUIManager::I()->Share(shareParam, {this, onShared}, {this, onPhoto}, false);
}

// ---- For whoever has something to give

Routine ShowGift(std::string message, Net::List<Net::Item> items, Net::List<Net::ResultRewardChara> charas) {
    // With neither a message nor items nothing opens, and the routine ends at once.
    if (!message.empty()) {
        co_await Ask<>([&](auto closed) {
            CommonUIManager::I()->OpenDialog(
                Dialog::ButtonType::OKAndCloseField, "", message,
                [](Dialog::Result) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); }, [] { PlaySE(SE_ID::PRESENT_RECEIVE); },
                closed);
        });
    } else if (!items.empty()) {
        const auto reward = UIEventItemGetDialog::RewardOf(items, charas);
        co_await Ask<>(
            [&](auto closed) { UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(reward, closed); });
    }
}

}
