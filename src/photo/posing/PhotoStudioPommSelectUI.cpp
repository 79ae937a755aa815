/*
 * Shows, hides and sizes the keys around a posed pomm, and passes their taps on to the studio.
 * Hiding spares the turning images while a turn is under way, and EndTurn later hides those too if
 * the keys are still hidden. The frame grows with the pomm but is cut to the area its keys may
 * reach.
 */
#include "photo/posing/PhotoStudioPommSelectUI.h"
#include "core/sound/PlaySE.h"
#include "photo/posing/PhotoPommModel.h"
#include "photo/studio/PhotoStudio.h"

namespace Orbwell {

constexpr Color TURNING{0.9843137f, 1, 0, 1};

void PhotoStudioPommSelectUI::SetShowCheck(bool isShown) {
    if (isShown == isActive) return;
    if (allImages.empty()) allImages = Object().FindComponents<Image>();
    isActive = isShown;
    // isActive is already true here, so EndTurn only resets the flag and colour and returns before
    // it hides anything.
    if (isShown) EndTurn();
    for (const Ref<Image>& image : allImages) {
        const bool stays = ignoreHideRotate && std::ranges::find(rotateImages, image) != rotateImages.end();
        image->SetEnabled(isShown || stays);
    }
}

void PhotoStudioPommSelectUI::SetFrameScale(float scale) {
    // Taken once, before the first change, since sizeDelta afterwards holds what this method
    // wrote.
    if (!defaultFrameSize) defaultFrameSize = frame->sizeDelta;
    const Vec2 size = *defaultFrameSize * std::max(scale, 1.f), start = -frame->pivot * size;
    const Rect room = Reach();
    // Leaves room for at least the default size. Along one axis, with default 100, scale 2, pivot
    // 0.5 and room from -80 to 150, the frame would start at -100 but is held at -80. It ends at
    // 100, so it is 180 wide and its pivot moves to 10.
    const Vec2 min = glm::clamp(start, room.min, room.max - *defaultFrameSize);
    const Vec2 max = glm::clamp(start + size, min + *defaultFrameSize, room.max);
    frame->sizeDelta = max - min;
    frame->SetAnchoredPosition(min + frame->pivot * frame->sizeDelta);
}

// As seen from the pomm, which may be turned.
Rect PhotoStudioPommSelectUI::Reach() const {
    const Placement own = Rectangle().WorldPlacement();
    const auto corners = reach->WorldCorners();
    const Vec2 first = own.Inside(corners[0]), second = own.Inside(corners[2]);
    // Turning can swap which corner has the smaller coordinates, so minimum and maximum are sorted
    // per axis.
    return {glm::min(first, second), glm::max(first, second)};
}

void PhotoStudioPommSelectUI::SwapCharacterLayer(PhotoPommModel& pomm, bool keepsLayer) {
    int layer = pomm.Object().layer;
    if (!keepsLayer) {
        layer = layer == frontCharacterLayer ? backCharacterLayer : frontCharacterLayer;
        pomm.Object().SetLayerOfAll(layer);
    }
    swapLayerImage->sprite = layer == frontCharacterLayer ? frontLayerIconSprite : backLayerIconSprite;
}

// ---- Its keys

void PhotoStudioPommSelectUI::OnInputRotateDown() {
    ignoreHideRotate = true;
    rotateImage->color = TURNING;
    studio->OnSelectPommRotate();
}

void PhotoStudioPommSelectUI::EndTurn() {
    ignoreHideRotate = false;
    rotateImage->color = WHITE;
    if (isActive) return;
    for (const Ref<Image>& image : rotateImages) image->SetEnabled(false);
}

void PhotoStudioPommSelectUI::OnInputMoveDown() { studio->OnSelectPommMove(); }
void PhotoStudioPommSelectUI::OnSelectPommSetting() { studio->OnSelectPommSetting(); }
void PhotoStudioPommSelectUI::OnSwapLayer() { studio->OnChangeCharacterDepth(); }

void PhotoStudioPommSelectUI::OnDeletePomm() {
    PlaySE(SE_ID::TAP_CLOSE);
    studio->DeleteCurrentSelectPommModel();
}

}
