#pragma once
#include "model/player/Item.h"

namespace Orbwell {

// Whether the icon of a reward tells how many there are. One support item is only that.
inline bool ShowsAmountOf(const Net::Item& item) {
    return item.Amount >= 1 && !(item.Type == Net::ItemType::SupportItem && item.Amount == 1);
}

}
