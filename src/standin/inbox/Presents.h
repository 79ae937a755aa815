#pragma once
#include "core/Game.h"
#include "model/inbox/UserPresent.h"

namespace Orbwell {

// What waits in the player's present box. It starts as content/server/records/presents.json.
struct Presents : Net::Model<Presents> {
    static Presents& I();

    Net::List<Net::UserPresent> Waiting;
    int Count() const;  // without those that have expired, which can still be seen for a day

    // For whatever else has something for him that he is to take there.
    void Send(const Net::IItemIconData& item, std::string comment, std::optional<DateTime> expireAt = {});
};

}
