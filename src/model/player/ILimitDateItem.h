#pragma once
#include "model/player/Item.h"

namespace Orbwell::Net {

// A ticket that can be used until a date.
struct ILimitDateItem {
    DateTime ExpireAt;

    virtual ~ILimitDateItem() = default;
    virtual ItemType LimitItemType() const = 0;
    virtual std::string GetLimitDateString() const { return {}; }
    virtual std::string GetExpireText() const;  // the date to the second

    bool HasExpired() const;
};

}
