/*
 * Tells a player's name in the game first, and replaces it with the messaging service's name if
 * one arrives.
 */
#include "platform/kolo/DisplayName.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell {

Routine TellDisplayName(std::string koloId, std::string gameName, Action<std::string> onName) {
    onName(gameName);
    if (koloId.empty() || !KoloManager::IsLinked()) co_return;
    co_await KoloManager::I()->GetProfileAsync(koloId, [onName](bool isFound, const KoloProfile& profile) {
        // No profile or an empty name leaves the game's name standing.
        const std::string name = isFound ? KoloManager::GetShortenedDisplayName(&profile) : "";
        if (!name.empty()) onName(name);
    });
}

}
