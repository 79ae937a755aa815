/*
 * Switches a tutorial cursor between its two images, slides it across the screen and swaps its
 * material once a bundle has loaded.
 */
#include "tutorial/ui/UIAssistantCursor.h"
#include "assets/AssetBundleLoader.h"
#include "engine/draw/Texture.h"

namespace Orbwell {

void UIAssistantCursor::SetDragType(bool isDrag) {
    cursorImageObject->SetActive(!isDrag);
    dragImageObject->SetActive(isDrag);
}

Tween UIAssistantCursor::LinearMove(Vec2 start, Vec2 end, float seconds, Ease ease) {
    return TweenFromTo(this, start, end, seconds, [this](const Vec2& place) { SetScreenPosition(place); })
        .SetEase(ease);
}

void UIAssistantCursor::ChangeNewMaterial(const std::string& bundle) {
    const auto change = [this](const Ref<Material>& look) {
        if (look) cursorRenderer->material = look;
    };
    // The empty error handler lets a failed load pass, and the cursor keeps the material it had.
    AssetBundleLoader::I()->Load<Material>(bundle, {this, change}, [](const ErrorInfo&) {});
}

}
