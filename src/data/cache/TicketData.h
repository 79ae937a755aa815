#pragma once
#include "data/ServerDataModel.h"
#include "model/player/ILimitDateItem.h"

namespace Orbwell::Net {
struct UserBubbleBoxTicket;
struct UserCharaPlusTicket;
struct UserGachaTicket;
struct UserSpecialParadeTicket;
}

namespace Orbwell {

// Tickets of one kind, each with a date until which it can be used.
template<class T>
class TicketData : public ServerDataModel<T, std::uint64_t> {
public:
    using List = Zelkor::Net::List<T>;

    List GetEnableTickets() const {
        return this->GetAll([](const T& ticket) { return !ticket.HasExpired(); });
    }
    int GetEnableCount() const { return GetEnableCount(this->GetAllByList()); }
    bool ExistsEnableTicket() const { return GetEnableCount() > 0; }

    // Expires first of those that can still be used. Null, where there is none.
    Shared<T> GetItemNearExpire() const { return GetItemNearExpire(this->GetAllByList()); }
    Shared<T> GetUseTicket() const { return GetItemNearExpire(); }

    // ---- The same for any list

    static int GetEnableCount(const List& list) {
        return int(std::count_if(list.begin(), list.end(), [](const T& ticket) { return !ticket.HasExpired(); }));
    }
    static Shared<T> GetItemNearExpire(const List& list) {
        Shared<T> nearest;
        for (std::size_t i = 0; i < list.size(); ++i)
            if (!list[i].HasExpired() && (!nearest || list[i].ExpireAt <= nearest->ExpireAt)) nearest = list.Share(i);
        return nearest;
    }

    // ---- Only other editions call these

    std::uint64_t GetMaxId() const {
        std::uint64_t id = 0;
        for (const T& ticket : *this) id = std::max(id, ticket.Id);
        return id;
    }
};

using UserCharaPlusTicketData = TicketData<Net::UserCharaPlusTicket>;
using UserGachaTicketData = TicketData<Net::UserGachaTicket>;
using UserPremiumTicketData = TicketData<Net::UserBubbleBoxTicket>;
using UserSpecialParadeTicketData = TicketData<Net::UserSpecialParadeTicket>;

}
