/*
 * Puts the game's name on the label at once, and replaces it if the service's profile yields a
 * name that isn't empty.
 */
#include "social/DisplayName.h"
#include "engine/ui/Label.h"
#include "social/KoloManager.h"

namespace Orbwell {

Routine ShowDisplayName(Ref<Label> label, std::string koloId, std::string gameName) {
    label->text = gameName;
    if (koloId.empty() || !KoloManager::IsLinked()) co_return;
    co_await KoloManager::I()->GetProfileAsync(koloId, [label](bool isFound, const KoloProfile& profile) {
        const std::string name = isFound ? KoloManager::GetShortenedDisplayName(&profile) : "";
        // The label may be gone when the profile arrives.
        if (label && !name.empty()) label->text = name;
    });
}

}
