/*
 * Shows the player's items of one category in a fixed set of nodes and turns taps into a changed
 * choice in the cached user data. OpenSelectWindow stores the category first, because SetIconData
 * asks the virtual ShownItems for the list that belongs to it. The guide event's window differs
 * just in that list. A tap that is accepted changes the cache, tells both callbacks and then fills
 * the nodes again.
 */
#include "outgame/stage/support/UISupportItemSelectWindow.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/ui/Label.h"
#include "outgame/stage/support/SupportItemIcon.h"

namespace Orbwell {

void UISupportItemSelectWindow::OnInit() {
    int position = 0;
    for (const auto& node : supportItemIcons) {
        // The item is looked up when the tap comes, since SetIconData gives the nodes other items
        // over time.
        node->SetOnCkickAction({this, [this, node] { OnClickSupportItem(*node->UserItem()); }});
        node->MarkerInit(position++);
    }
}

void UISupportItemSelectWindow::OnClickClose() {
    if (!isPlayIconChangeAnimation) ClosableDialog::OnClickClose();
}

void UISupportItemSelectWindow::CloseRequest() {
    if (!isPlayIconChangeAnimation) CloseSilently();
}

void UISupportItemSelectWindow::OpenSelectWindow(Shared<Net::SupportItemCategory> category, Action<> onUpdate) {
    selectCategory = std::move(category);
    // Has to be in place before SetIconData, which calls it when a chosen item turns out to have
    // expired.
    onUpdateSelectItem = std::move(onUpdate);
    itemNameText->text = selectCategory->Name;
    descriptionText->text = selectCategory->Description;
    SetIconData();
    OpenDialog();
}

UserSupportItemData::List UISupportItemSelectWindow::ShownItems() const {
    return Data<UserSupportItemData>().GetUserItemsByCategoryId(selectCategory->Id);
}

UserSupportItemData::List UIGuideEventSupportItemSelectWindow::ShownItems() const {
    if (selectCategory->SupportItems.empty()) return {};
    const int itemId = selectCategory->SupportItems[0].Id;
    auto own =
        Data<UserSupportItemData>().GetAll([=](const Net::UserSupportItem& item) { return item.ItemId == itemId; });
    // A player who has none gets a made-up entry with nothing but the item's id, so that there is
    // still something to draw and to describe.
    if (own.empty()) {
        own.Add(std::make_shared<Net::UserSupportItem>());
        own[0].ItemId = itemId;
    }
    return own;
}

// What has expired takes no place, and can't stay chosen. The terms are those of the chosen one, or of the only one.
void UISupportItemSelectWindow::SetIconData() {
    const bool isForOne = supportItemIcons.size() == 1;
    limitDescriptionText->text = expireText->text = "";
    const auto items = ShownItems();
    // Counts the filled nodes apart from i: if the first of three items has expired, the second
    // goes to node 0 and the third to node 1. Items beyond the last node aren't drawn, but the
    // loop still checks them, so a chosen one among them shows its terms or loses its choice.
    std::size_t shown = 0;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const auto master = Data<UserSupportItemData>().GetSupportItem(items[i]);
        const bool isSelected = Data<UserSupportItemData>().IsSelect(items[i].Id);
        if (master && !master->IsExpire()) {
            if (shown < supportItemIcons.size()) supportItemIcons[shown++]->SetItemData(items.Share(i), isSelected);
            if (isSelected || isForOne) ShowTerms(*master);
        } else if (isSelected) {
            Data<UserSupportItemData>().RemoveSelectId(items[i].Id);
            onUpdateSelectItem();
        }
    }
    while (shown < supportItemIcons.size()) supportItemIcons[shown++]->SetItemData(nullptr, false);
}

void UISupportItemSelectWindow::ShowTerms(const Net::SupportItem& item) {
    limitDescriptionText->text = item.UseDescription;
    // Without an end the text stays blank, as SetIconData has cleared it.
    if (item.EndAt)
        expireText->text = TextOf(Message::SUPPORT_ITEM_EXPIRE_DESCRIPTION,
                                  item.EndAt->ToText(TextOf(Message::SUPPORT_ITEM_EXPIRE_FORMAT)));
}

void UISupportItemSelectWindow::OnClickSupportItem(const Net::UserSupportItem& item) {
    if (isPlayIconChangeAnimation) return;
    const bool selects = !Data<UserSupportItemData>().IsSelect(item.Id);
    if (selects) Data<UserSupportItemData>().SetSelectIdAndRemoveSameCategry(item.Id);
    else Data<UserSupportItemData>().RemoveSelectId(item.Id);
    if (const auto master = Data<UserSupportItemData>().GetSupportItem(item)) onSelectItemAction(*master, selects);
    onUpdateSelectItem();
    // item belongs to a node, and this call hands the nodes new entries, so item must not be used
    // after it.
    SetIconData();
}

}
