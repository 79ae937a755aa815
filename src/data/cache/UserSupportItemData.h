#pragma once
#include "core/Game.h"
#include "data/ServerDataModel.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/shop/UserSupportItem.h"

namespace Orbwell {

// Items that help in a stage. Each belongs to a category, of which the player takes at most one along.
class UserSupportItemData : public ServerDataModel<Net::UserSupportItem, std::uint64_t> {
public:
    using Categories = Zelkor::Net::List<Net::SupportItemCategory>;

    void SaveAndCallUpdateEvent(const List& items);
    Event<> updateUserSupportItem;

    // ---- The game's own data: the first replaces what is there

    void InitCategoryData(const Categories& categories);
    void SetCategoryData(const Categories& categories);
    Shared<Net::SupportItemCategory> GetCategoryItemByIndex(int index) const { return categoryData.GetByIndex(index); }
    Shared<Net::SupportItem> GetSupportItem(const Net::UserSupportItem& item) const {
        return supportItemData.Get(item.ItemId);
    }

    // ---- Categories

    List GetUserItemsByCategoryId(int categoryId) const;
    // The first of which the player has any left, and which hasn't expired.
    Shared<Net::UserSupportItem> GetUsableItem(int categoryId) const;
    bool IsExpiredCategory(int categoryId) const;

    // ---- What the player takes along, by the ids of the player's items

    bool IsSelect(std::uint64_t id) const { return selectIds.contains(id); }
    void SetSelectIdAndRemoveSameCategry(std::uint64_t id);
    void RemoveSelectIdByCategry(int categoryId);
    void RemoveSelectId(std::uint64_t id) { selectIds.erase(id); }
    void ResetSelectIds() { selectIds.clear(); }

    Shared<Net::UserSupportItem> GetSelectCategoryItem(int categoryId) const;
    std::vector<std::uint64_t> GetSelectUserItemIds() const { return {selectIds.begin(), selectIds.end()}; }
    std::vector<int> GetSelectItemIdes() const;  // the same ones, as the game's items
    bool IsExpiredSelectedItem() const;

    void Clear() override;

    // ---- Only other editions call these

    bool HasEnabledCategoryItem(int categoryId) const;

private:
    bool IsOfCategory(const Net::UserSupportItem& item, int categoryId) const;

    ServerDataModel<Net::SupportItemCategory, int> categoryData;
    ServerDataModel<Net::SupportItem, int> supportItemData;
    std::set<std::uint64_t> selectIds;
};

// Power-ups, by the game's items.
class UserYbInstructionData : public ServerDataModel<Net::YbUserInstructionItem, int> {
public:
    int GetNum(int itemId) const {
        const auto item = Get(itemId);
        return item ? item->Amount : 0;
    }
};

}
