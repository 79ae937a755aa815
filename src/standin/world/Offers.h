#pragma once
#include "standin/StandIn.h"
#include "standin/world/Terms.h"

namespace Orbwell::Net {
struct Item;
}

namespace Orbwell {

// Refuses the request that is being answered, where one of these is a pomm or a decoration that can't get any better.
void RequireUseFor(const Net::List<Net::Item>& goods);

// What has changed in content/server/records/NAME.json since the player's record last followed it.
class OfferChange {
public:
    explicit OfferChange(const std::string& name);
    explicit operator bool() const { return !now.empty() && seen != now; }

    // Does the same to the record, except where the player has changed it himself. `fresh` is one that begins now.
    std::vector<std::uint8_t> ApplyTo(std::span<const std::uint8_t> record, std::span<const std::uint8_t> fresh);

private:
    std::string& seen;
    std::string now;
};

// What is on sale is kept like any record, and yet follows its file: new prices and goods reach players who have begun
// long ago. What they have bought, counted or received stays so.
template<class T>
T& Offered(const std::string& name) {
    T& record = StandIn::I().Kept<T>(name);
    if (OfferChange change(name); change) {
        T fresh, changed;
        StandIn::I().ReadFile("/records/" + name, fresh);
        changed.Unpack(change.ApplyTo(record.Pack(), fresh.Pack()));
        record = changed;
    }
    return record;
}

// Some goods are sold for so many days, each by itself, and then come again as new ones. Their file says when they end;
// what has no end there is sold for good.
template<class Shop, class Good>
void SellAnew(Shop& shop, const std::string& name, Net::List<Good> Shop::* goods, int Good::* id) {
    const Engine::DateTime today = Engine::DateTime::Now().Date().ToUtc();
    Shop fresh;
    StandIn::I().ReadFile("/records/" + name, fresh, today);
    for (Good& good : shop.*goods)
        for (const Good& next : fresh.*goods) {
            if (next.*id != good.*id || next.EndAt == Engine::DateTime()) continue;
            const Term term{.name = fmt::format("{}_{}", name, good.*id), .days = (next.EndAt.ToUtc() - today).Days()};
            if (term.Passed()) good = next;
            good.EndAt = term.EndAt();
        }
}

}
