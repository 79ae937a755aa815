/*
 * Finds how long a pomm still rests. Callers ask by character, while the times are kept by owned
 * record, so the player's cached pomms translate between them.
 */
#include "social/training/UserCharaIntervals.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "model/player/UserChara.h"

namespace Orbwell {

// The last moment itself still counts as rest.
static bool IsRunning(DateTime until) { return until >= GlobalDataManager::I()->Now(); }

UserCharaIntervals::UserCharaIntervals(const Net::List<Net::UserCharaInterval>& list) {
    for (const Net::UserCharaInterval& each : list) collection.emplace_back(each.UserCharaId, each.RefleshAt);
}

std::optional<DateTime> UserCharaIntervals::TryGetRefreshAt(int charaId) const {
    const auto owned = Data<UserCharaData>().Get(charaId);
    if (owned)
        for (const auto& [id, until] : collection)
            if (id == owned->Id && IsRunning(until)) return until;
    return std::nullopt;
}

void UserCharaIntervals::AddOrUpdate(const Shared<Net::UserCharaInterval>& value) {
    if (!value) return;
    // Only a running time is overwritten. After an expired one a new pair is added, and the lookup
    // passes over the old.
    for (auto& [id, until] : collection)
        if (id == value->UserCharaId && IsRunning(until)) {
            until = value->RefleshAt;
            return;
        }
    collection.emplace_back(value->UserCharaId, value->RefleshAt);
}

}
