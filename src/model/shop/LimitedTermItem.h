/*
 * Models items that are active only between two times, and the call that lists them. IsActiveNow
 * joins two checks, each of which reads the clock anew.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

ENUM(LimitedTermItemType, int, ScoreAttack = 1)

struct LimitedTermItem : Model<LimitedTermItem> {
    int Id = 0;
    LimitedTermItemType Type{};
    std::string AttractionTopAssetName;
    std::string RewardAssetName;
    std::string DialogMessage;
    DateTime ExpiredAt;
    DateTime NextActiveAt;

    // False at the exact NextActiveAt: with 10:00 and 12:00 as the two times, an item is active
    // after 10:00 and before 12:00, but at neither bound.
    bool HasActivated() const;
    bool HasExpired() const;
    bool IsActiveNow() const { return HasActivated() && !HasExpired(); }
};

struct LimitedTermItemListRequest : Model<LimitedTermItemListRequest> {
    bool NoDelay = false;  // a purchase has just brought some
};

struct LimitedTermItemListResponse : Model<LimitedTermItemListResponse> {
    List<LimitedTermItem> LimitedTermItems;
};

ENDPOINT(LimitedTermItemListApi, LimitedTermItemListRequest, LimitedTermItemListResponse, Get,
         "/api/limited-term-item/list", authorize)

}
