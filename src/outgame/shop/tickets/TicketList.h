#pragma once
#include "engine/base/DateTime.h"
#include "model/player/ILimitDateItem.h"
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

class ItemIcon;

// Tickets of any kind, in the order in which they are shown.
using Tickets = std::vector<Shared<const Net::ILimitDateItem>>;

template<class T>
Tickets TicketsOf(const Zelkor::Net::List<T>& list) {
    Tickets tickets;
    for (std::size_t i = 0; i < list.size(); ++i) tickets.push_back(list.Share(i));
    return tickets;
}

// A ticket, the date until which it can be used, and how long that is.
class PremiumTicketItem : public UiBehaviour {
public:
    bool Set(const Net::ILimitDateItem& ticket);
    void SetTime(TimeSpan left);

private:
    void OnFrame() override;

    Ref<RectTransform> iconRoot;
    Ref<Label> limitTimeText, timeText;
    std::string numberFormat = "{0}";  // of the time left

    Ref<ItemIcon> icon;
    DateTime expireDate;
    std::optional<std::int64_t> shownSecond;

    REFLECT(PremiumTicketItem, UiBehaviour, iconRoot, limitTimeText, timeText, numberFormat)
};

class TicketList : public ScrollViewBase<PremiumTicketItem> {
public:
    void Show(Tickets tickets);

    REFLECT(TicketList, ScrollViewBase)
};

}
