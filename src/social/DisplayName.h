#pragma once
#include <optional>
#include "social/KoloManager.h"

namespace Orbwell {

// Leaves in FetchedDisplayName how another player is called: as in the messaging service, where he is known from there.
template<class User>
Routine FetchNameOf(Shared<User> user) {
    user->FetchedDisplayName = user->Name;
    if (user->KoloId.empty() || !KoloManager::IsLinked()) co_return;
    std::optional<KoloProfile> profile;
    co_await KoloManager::I()->GetProfileAsync(user->KoloId, [&](bool isFound, const KoloProfile& found) {
        if (isFound) profile = found;
    });
    user->FetchedDisplayName = KoloManager::GetShortenedDisplayName(profile ? &*profile : nullptr);
}

}
