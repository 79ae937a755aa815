/*
 * Lets the player choose support items and leads him to the category window, the shop and its
 * confirmation. SetUp binds the nodes' actions to this dialog, and the nodes then report taps
 * through them. Items and diamonds are read from the shared caches, so each way back from another
 * dialog ends in a refresh. Purchased amounts are counted up by the nodes when this dialog opens
 * again.
 */
#include "events/globalranking/support/UIEventGlobalRankingSupportItemSelectDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/text/InChinese.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/globalranking/support/UIEventGlobalRankingSupportItemSelectNode.h"
#include "model/player/User.h"
#include "outgame/shop/age/AgeInputDialog.h"
#include "outgame/stage/support/UISupportItemSelectWindow.h"

namespace Orbwell {

constexpr const char* TitleTextDefault = "使用するアイテムを選択しよう";

std::string UIEventGlobalRankingSupportItemSelectDialog::CategoryNameOf(const Net::SupportItem& item) {
    // The first index without a category ends the search, so a gap in the indices would hide
    // whatever follows it.
    for (int i = 0; const auto category = Data<UserSupportItemData>().GetCategoryItemByIndex(i); ++i)
        if (category->Id == item.CategoryId) return category->Name;
    // No category has this id; the callers then show an empty name.
    return {};
}

void UIEventGlobalRankingSupportItemSelectDialog::SetUp(Ref<EventTopUiManagerBase> owner, bool hasRank,
                                                        Action<> selected, Action<bool> shown) {
    screen = owner;
    // Both actions must be stored before the rest: OnSupportItemSelected below calls onSelect at
    // once, still within SetUp.
    onSelect = std::move(selected);
    onShow = std::move(shown);
    highLightRankIcon->SetActive(hasRank);
    for (const auto& node : supportItemIcons) {
        node->supportItemSelectAction = {this, &UIEventGlobalRankingSupportItemSelectDialog::OnSupportItemSelected};
        node->openCategoryDialogAction = {this,
                                          &UIEventGlobalRankingSupportItemSelectDialog::OpenCategoryItemListDialog};
        node->openShopDialogAction = {this, &UIEventGlobalRankingSupportItemSelectDialog::OpenShopDialog};
    }
    // Whenever the cache reports a change of the user's items, the nodes are set up again.
    Data<UserSupportItemData>().updateUserSupportItem.Add(this,
                                                          &UIEventGlobalRankingSupportItemSelectDialog::SetSupportItem);
    // Starts with nothing chosen, which puts up the default title.
    OnSupportItemSelected(nullptr, false);
    SetSupportItem();
    UpdateNowHoldGold();
}

void UIEventGlobalRankingSupportItemSelectDialog::SetSupportItem() {
    // A node's position is its category's index. Where there are fewer categories than nodes, the
    // rest get null and become empty places.
    for (int i = 0; i < int(supportItemIcons.size()); ++i)
        supportItemIcons[std::size_t(i)]->SetUp(Data<UserSupportItemData>().GetCategoryItemByIndex(i));
}

void UIEventGlobalRankingSupportItemSelectDialog::OnOpen() {
    UIAutoDisplayFooterHeaderDialogBase::OnOpen();
    // Nodes hold back a changed amount until now, so the counting runs where the player can see
    // it.
    for (const auto& node : supportItemIcons) node->UpdateNodes();
    onShow(true);
}

void UIEventGlobalRankingSupportItemSelectDialog::OnClose() {
    UIAutoDisplayFooterHeaderDialogBase::OnClose();
    onShow(false);
}

// The item may be null if isSelected is false, as it is read only when selected. Deselecting
// brings back the default title and clears the texts, even if items of other categories are still
// taken along.
void UIEventGlobalRankingSupportItemSelectDialog::OnSupportItemSelected(Shared<Net::SupportItem> item,
                                                                        bool isSelected) {
    supportItemIcon->Load(isSelected ? Format("support_item_icon_{0}", item->Id) : "", {}, {}, false, true);
    titleName->text = isSelected ? CategoryNameOf(*item) : InChinese(TitleTextDefault);
    supportItemDescriptText->text = isSelected ? item->ValueDescription : "";
    supportItemLimitDescriptText->text = isSelected ? item->UseDescription : "";
    onSelect();
}

// ---- What it leads to, and comes back from

void UIEventGlobalRankingSupportItemSelectDialog::OpenCategoryItemListDialog(
    Shared<Net::SupportItemCategory> category) {
    // A tap that comes while this dialog isn't open is dropped, so that it can't create another
    // window on top.
    if (!IsOpened()) return;
    UISupportItemSelectWindow& window = screen->CreateDialog(supportItemSelectWindowTemplate);
    window.SetPrevUI(this);
    // The window's object is held by its own Ref and checked, as it may be gone by the time the
    // window reports its closing.
    window.SetClosedAction({this, [this, object = Ref(window.Object())] {
                                if (object) object->Destroy();
                                SetSupportItem();
                            }});
    // The window hands over a plain reference, so the item is copied into a shared one for
    // OnSupportItemSelected.
    window.SetItemSelectAction({this, [this](const Net::SupportItem& item, bool isSelected) {
                                    OnSupportItemSelected(std::make_shared<Net::SupportItem>(item), isSelected);
                                }});
    window.OpenSelectWindow(category, {this, &UIEventGlobalRankingSupportItemSelectDialog::SetSupportItem});
    AvoidDialog();
}

void UIEventGlobalRankingSupportItemSelectDialog::OpenShopDialog(Shared<Net::SupportItem> item) {
    if (!IsOpened()) return;
    // Kept as a member because the confirmation later opens in place of this shop and destroys it
    // after a purchase.
    shop = screen->CreateDialog(supportItemShopDialogTemplate);
    shop->SetUp(item, {this, [=, this](int count) { OpenConfirmDialog(item, count); }});
    // Left without a purchase, the shop still may have led to the diamond shop, hence the refresh
    // of the diamonds too.
    shop->OpenInPlaceOf(*this, {this, [this] {
                                    shop->Object().Destroy();
                                    SetSupportItem();
                                    UpdateNowHoldGold();
                                }});
}

// From a purchase the player comes back here, and not to the shop.
void UIEventGlobalRankingSupportItemSelectDialog::OpenConfirmDialog(Shared<Net::SupportItem> item, int count) {
    const Ref confirm = screen->CreateDialog(supportItemShopConfirmDialogTemplate);
    // Runs after the purchase is saved but before the confirmation closes. The way back must be
    // turned to this dialog first, since the shop it was opened from is destroyed in the next
    // step.
    confirm->SetUp(item, count, {this, [this, confirm] {
                                     confirm->SetPrevUI(this);
                                     shop->Object().Destroy();
                                     SetSupportItem();
                                     UpdateNowHoldGold();
                                 }});
    // The confirmation removes itself when it closes, whether or not something was bought.
    confirm->OpenInPlaceOf(*shop, [confirm] {
        if (confirm) confirm->Object().Destroy();
    });
}

// ---- Diamonds

void UIEventGlobalRankingSupportItemSelectDialog::UpdateNowHoldGold() {
    nowHoldText->text = Utility::FormatNumber(GlobalDataManager::I()->User().Gold);
}

void UIEventGlobalRankingSupportItemSelectDialog::OnClickChrageButton() {
    // The number is refreshed through the callback, when the diamond shop reports back.
    if (TakeTap()) OpenGoldShopByAge(*this, {this, &UIEventGlobalRankingSupportItemSelectDialog::UpdateNowHoldGold});
}

}
