/*
 * Models support items, the categories that hold them and the amount that the player has.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct SupportItem;

ENUM(PurchaseType, int, None = 0, ByCoin = 1, ByGold = 2)

struct UserSupportItem : Model<UserSupportItem> {
    std::uint64_t Id = 0;
    int ItemId = 0;
    int Amount = 0;

    /* The key is the record's own 64-bit Id, not the ItemId. */
    std::uint64_t GetKey() const { return Id; }
};

struct SupportItemCategory : Model<SupportItemCategory> {
    int Id = 0;
    std::string Name;
    std::string Description;
    List<SupportItem> SupportItems;

    int GetKey() const { return Id; }
};

struct SupportItem : Model<SupportItem> {
    int Id = 0;
    int CategoryId = 0;
    std::string Value;
    std::string ValueDescription;
    std::string UseDescription;
    /* Net:: is needed because the member has the same name as its type. */
    Net::PurchaseType PurchaseType{};
    int Price = 0;
    std::optional<DateTime> EndAt;

    /* An item without EndAt never expires; the clock is asked only when there is one, as an empty
       optional must not be read. */
    bool IsExpire() const;

    int GetKey() const { return Id; }
};

}
