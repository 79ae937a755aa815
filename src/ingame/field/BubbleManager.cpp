/*
 * Once a frame drops the renderers that no longer exist, then lets the rest keep their rotation.
 */
#include "ingame/field/BubbleManager.h"
#include "ingame/field/BubbleRenderer.h"

namespace Orbwell {

void BubbleManager::OnLateFrame() {
    std::erase_if(visibleRenderers, [](const auto& renderer) { return !renderer; });
    for (const auto& renderer : visibleRenderers) renderer->KeepRotation();
}

}
