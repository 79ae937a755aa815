#pragma once
#include "core/Game.h"
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct UserCharaInterval;
}

// Which of the player's pomms rest after a loan, and until when.
class UserCharaIntervals {
public:
    UserCharaIntervals() = default;
    explicit UserCharaIntervals(const Net::List<Net::UserCharaInterval>& list);

    bool IsInterval(int charaId) const { return TryGetRefreshAt(charaId).has_value(); }
    std::optional<DateTime> TryGetRefreshAt(int charaId) const;  // none for one that may go
    void AddOrUpdate(const Shared<Net::UserCharaInterval>& value);

private:
    // The server names the owned record, not the character. What is over stays, and counts no more.
    std::vector<std::pair<std::uint64_t, DateTime>> collection;
};

}
