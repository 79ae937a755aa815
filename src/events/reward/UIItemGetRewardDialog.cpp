/*
 * Loads the look of one reward from asset bundles, fills it and shows it until the player closes
 * it. Open keeps the close action and starts Load, which instantiates the look, has SetUp fill its
 * named parts, opens the dialog and waits. The OK key, the key that declines sharing and the
 * escape key all end in OnClickOK, whose CloseDialog lets that wait finish. Load then runs the
 * close action and destroys the object.
 */
#include "events/reward/UIItemGetRewardDialog.h"
#include "assets/AssetBundleLoader.h"
#include "assets/binding/AssetBundleContextUtil.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "model/player/Item.h"
#include "model/player/RewardData.h"
#include "outgame/hub/OutGameInput.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/widget/ItemTreasure.h"
#include "ui/widget/TreasureBubble2D.h"
#include "ui/widget/UIItemInfoList.h"

namespace Orbwell {

using Net::ItemType;

// The parts of such a look.
constexpr const char* OkButtonKey = "OkButton";
constexpr const char* ShareButtonKey = "ShareButton";
constexpr const char* NoShareButtonKey = "NoShareButton";
constexpr const char* LotCountKey = "ContinueText";
constexpr const char* BubbleDefinedCharaObjectKey = "DefinedBubbleObject";
constexpr const char* BubbleDefinedCharaRootKey = "DefinedBubbleRoot";
constexpr const char* BubbleDefinedCharaAmountKey = "DefineBubbleAmount";
constexpr const char* ItemRootKey = "ItemRoot";

constexpr std::string_view DEFINED_TREASURE = "1,3";  // how the attribute of one that holds a certain pomm begins

void UIItemGetRewardDialog::Open(Shared<Net::RewardData> reward, Ref<Camera> camera, Action<> onClosed) {
    CachedCanvas()->camera = camera;
    closedAction = std::move(onClosed);
    StartRoutine(Load(std::move(reward)));
}

// The reward is taken as a Shared by value, so it stays alive while the routine waits for the
// assets.
Routine UIItemGetRewardDialog::Load(Shared<Net::RewardData> reward) {
    const auto loader = AssetBundleLoader::I();
    const auto list = reward->RewardListData;
    const auto dialog = co_await loader->LoadSync<GameObject>(list ? list->DialogAssetPath : "", {.isQuiet = true});
    const auto row = co_await loader->LoadSync<GameObject>(list ? list->ItemAssetPath : "", {.isQuiet = true});
    if (dialog.value && row.value) {
        itemContext = Utility::InstantiateGetComponent<AssetBundleContext>(*dialog.value, instanceRoot);
        if (!itemContext) LogError("Asset Bundle Context Not Found");
    }
    // The context stays null if either asset is missing or the instance has no such component. The
    // dialog is then skipped, but the close action below still runs, so the caller isn't left
    // waiting.
    if (itemContext) {
        SetUp(*reward, *row.value);
        OpenDialog();
        co_await Until([this] { return IsClosed(); });
    }
    // The action is a member, so it has to run before the object that holds it is destroyed.
    closedAction();
    Object().Destroy();
}

// ---- What it shows

void UIItemGetRewardDialog::SetUp(const Net::RewardData& reward, GameObject& row) {
    // Counts the entries as they came, before equal kinds are merged: three entries of one kind
    // give 3 here but a single row below.
    AssetBundleContextUtil::SetText(itemContext->GetComponent<Label>(LotCountKey),
                                    std::to_string(reward.RewardDataItems.size()));
    ShowButtons(reward);
    const auto root = itemContext->TryGetBinder(ItemRootKey);
    if (!root) return;
    for (const Net::Item& item : ShowTreasures(reward))
        UIItemInfoList::Create(row, root->Object()).Set(item, false, {}, {}, false);
}

// Treasures with a certain pomm have a place of their own. Gives all the others, each kind once with all that there is
// of it: by type, in the order in which they came.
Net::List<Net::Item> UIItemGetRewardDialog::ShowTreasures(const Net::RewardData& reward) {
    const auto place = itemContext->TryGetBinder(BubbleDefinedCharaRootKey);
    std::vector<Net::Item> others;
    int bubbles = 0;
    for (const Net::RewardDataItem& entry : reward.RewardDataItems) {
        if (!entry.Item) continue;
        const Net::Item& item = *entry.Item;
        // This needs a bubble root in the look. Without one, such treasures fall through and are
        // listed as ordinary rows.
        if (place && item.Type == ItemType::Treasure && item.Attribute.starts_with(DEFINED_TREASURE)) {
            const ItemTreasure treasure(item.Attribute);
            // One bubble for each unit of the amount, so an entry with an amount of 3 makes three
            // and adds 3 to the count.
            for (int i = 0; i < item.Amount; ++i, ++bubbles)
                TreasureBubble2D::CreateTreasureBubble(treasure.type, treasure.rarity, treasure.charaId, {},
                                                       place->Object(), treasure.modelName);
            continue;
        }
        // Type and attribute together make a kind. The vector holds copies, so adding up amounts
        // leaves the reward itself unchanged.
        const auto same = std::ranges::find_if(others, [&](const Net::Item& other) {
            return other.Type == item.Type && other.Attribute == item.Attribute;
        });
        if (same != others.end()) same->Amount += item.Amount;
        else {
            // The backward search finds the last entry of this type, and base() points just behind
            // it. If the list holds types A, B, a new kind of A goes between them.
            const auto lastOfType = std::ranges::find(others.rbegin(), others.rend(), item.Type, &Net::Item::Type);
            // A type that isn't there yet needs its own case, because the base() of rend() is the
            // beginning of the list and not its end.
            others.insert(lastOfType == others.rend() ? others.end() : lastOfType.base(), item);
        }
    }
    if (const auto part = itemContext->TryGetBinder(BubbleDefinedCharaObjectKey)) part->Object().SetActive(bubbles > 0);
    AssetBundleContextUtil::SetText(itemContext->GetComponent<Label>(BubbleDefinedCharaAmountKey),
                                    std::to_string(bubbles));
    Net::List<Net::Item> rows;
    for (const Net::Item& item : others) rows.Add(item);
    return rows;
}

// ---- Its keys

static void SetKey(const Ref<AssetBundleContext>& context, const char* name, bool isShown, Action<> onClick) {
    const auto key = context->GetComponent<Button>(name);
    if (!key.IsValid()) return;
    key.Component->Object().SetActive(isShown);
    // SetKey replaces whatever was bound before, so a click runs just the action given here.
    key.Component->onClick.RemoveAll();
    // Hidden keys get their action too: after a successful share, OnClickShare shows the OK key
    // merely by activating it.
    key.Component->onClick.Add(std::move(onClick));
}

void UIItemGetRewardDialog::ShowButtons(const Net::RewardData& reward) {
    const auto param = reward.RewardListData->ShareParam;
    SetKey(itemContext, OkButtonKey, !param, {this, &UIItemGetRewardDialog::OnClickOK});
    SetKey(itemContext, NoShareButtonKey, bool(param), {this, &UIItemGetRewardDialog::OnClickOK});
    // The lambda holds its own Shared to the parameters, so they last until the click.
    SetKey(itemContext, ShareButtonKey, bool(param), {this, [this, param] { OnClickShare(param); }});
}

void UIItemGetRewardDialog::OnClickShare(Shared<Net::ShareParam> param) {
    // Writes the state of all three keys at each call, so the latest call decides. (true, false)
    // offers sharing, (false, false) hides them all, and (false, true) leaves OK alone.
    const auto showKeys = [this](bool offersShare, bool isDone) {
        for (const auto& [name, isShown] :
             {std::pair(OkButtonKey, isDone), {ShareButtonKey, offersShare}, {NoShareButtonKey, offersShare}})
            if (const auto key = itemContext->TryGetBinder(name)) key->Object().SetActive(isShown);
    };
    // The callbacks may run after this method has returned, so they hold showKeys by value.
    const auto onShared = [this, showKeys](bool isShared) {
        if (isShared) return showKeys(false, true);
        // A failed share ends the reward as well: whatever the result of the message dialog, it
        // leads to OnClickOK.
        CommonUIManager::I()->OpenOKDialog(TextOf(Message::EXTERNAL_SERVICE_SHARE_FAILED),
                                           {this, [this](Dialog::Result) { OnClickOK(); }});
    };
    // With isShown false, the hub's input object and all three keys disappear; with true, the
    // input and the two share keys come back, but not OK.
    const auto onPhoto = [showKeys](bool isShown) {
        if (const auto hub = OutGameUI::I()) Utility::SetActiveSceneObject(hub->OutGameInput(), isShown);
        showKeys(isShown, false);
    };
    CommonUIManager::I()->Share(param, {this, onShared}, {this, onPhoto});
}

void UIItemGetRewardDialog::OnClickOK() {
    // Keeps a repeated click, or one before the dialog is open, from starting a close.
    if (IsOpened()) CloseDialog();
}

void UIItemGetRewardDialog::EscapeClose() {
    PlayCloseSE();
    OnClickOK();
}

}
