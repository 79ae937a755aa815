/*
 * Keeps the player's support items, the game's data about them and the ids of those chosen to take
 * along. SetCategoryData fills the game's data, through which an owned item finds its category;
 * until then it belongs to none. The selection holds ids only and looks up the items when asked,
 * so a selected id has to stay in the cache.
 */
#include "data/cache/UserSupportItemData.h"

namespace Orbwell {

using Net::SupportItem;
using Net::UserSupportItem;

void UserSupportItemData::SaveAndCallUpdateEvent(const List& items) {
    Save(items);
    // Comes after Save, so that listeners already find the new items.
    updateUserSupportItem();
}

void UserSupportItemData::Clear() {
    ServerDataModel::Clear();
    // The selected ids would otherwise point to items that are gone, and GetSelectItemIdes and
    // IsExpiredSelectedItem use what Get returns without a check for null.
    ResetSelectIds();
}

// ---- The game's own data

void UserSupportItemData::InitCategoryData(const Categories& categories) {
    // Without a list the data that is there stays.
    if (!categories) return;
    categoryData.Clear();
    supportItemData.Clear();
    SetCategoryData(categories);
}

// Adds to what is there without clearing it; InitCategoryData clears both caches first.
void UserSupportItemData::SetCategoryData(const Categories& categories) {
    categoryData.Save(categories);
    for (const Net::SupportItemCategory& category : categories) supportItemData.Save(category.SupportItems);
}

// ---- Categories

bool UserSupportItemData::IsOfCategory(const UserSupportItem& item, int categoryId) const {
    const auto supportItem = GetSupportItem(item);
    return supportItem && supportItem->CategoryId == categoryId;
}

UserSupportItemData::List UserSupportItemData::GetUserItemsByCategoryId(int categoryId) const {
    return GetAll([&](const UserSupportItem& item) { return IsOfCategory(item, categoryId); });
}

bool UserSupportItemData::HasEnabledCategoryItem(int categoryId) const {
    return std::any_of(begin(), end(),
                       [&](const UserSupportItem& item) { return item.Amount > 0 && IsOfCategory(item, categoryId); });
}

Shared<Net::UserSupportItem> UserSupportItemData::GetUsableItem(int categoryId) const {
    const List items = GetUserItemsByCategoryId(categoryId);
    // Takes the first in the cache's order that is left and not expired. GetSupportItem can't be
    // null here, since the list holds only items whose category was found through it.
    for (std::size_t i = 0; i < items.size(); ++i)
        if (items[i].Amount > 0 && !GetSupportItem(items[i])->IsExpire()) return items.Share(i);
    return nullptr;
}

bool UserSupportItemData::IsExpiredCategory(int categoryId) const {
    // Looks at the game's data, not at what the player owns. A category without any known item
    // counts as expired, too.
    return std::none_of(supportItemData.begin(), supportItemData.end(),
                        [&](const SupportItem& item) { return item.CategoryId == categoryId && !item.IsExpire(); });
}

// ---- What the player takes along

void UserSupportItemData::SetSelectIdAndRemoveSameCategry(std::uint64_t id) {
    // An unknown id, or an item without the game's data, leaves the selection as it was. Otherwise
    // the category's earlier choice goes first, so that at most one item of each category is
    // selected.
    const auto item = Get(id);
    const auto supportItem = item ? GetSupportItem(*item) : nullptr;
    if (!supportItem) return;
    RemoveSelectIdByCategry(supportItem->CategoryId);
    selectIds.insert(id);
}

void UserSupportItemData::RemoveSelectIdByCategry(int categoryId) {
    // Goes through all owned items of the category; erasing an id that isn't selected does
    // nothing.
    for (const UserSupportItem& item : GetUserItemsByCategoryId(categoryId)) selectIds.erase(item.Id);
}

Shared<UserSupportItem> UserSupportItemData::GetSelectCategoryItem(int categoryId) const {
    for (const std::uint64_t id : selectIds)
        if (const auto item = Get(id); item && IsOfCategory(*item, categoryId)) return item;
    return nullptr;
}

std::vector<int> UserSupportItemData::GetSelectItemIdes() const {
    std::vector<int> ids;
    // Gives the ItemId of each, not the id of the player's own entry that the selection holds.
    for (const std::uint64_t id : selectIds) ids.push_back(Get(id)->ItemId);
    return ids;
}

bool UserSupportItemData::IsExpiredSelectedItem() const {
    return std::any_of(selectIds.begin(), selectIds.end(), [&](std::uint64_t id) {
        // An item without the game's data doesn't count as expired.
        const auto supportItem = GetSupportItem(*Get(id));
        return supportItem && supportItem->IsExpire();
    });
}

}
