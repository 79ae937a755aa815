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
    if (isShown) {
        ignoreHideRotate = false;
        rotateImage->color = WHITE;
    }
    for (const Ref<Image>& image : allImages) {
        const bool stays = ignoreHideRotate && std::ranges::find(rotateImages, image) != rotateImages.end();
        image->SetEnabled(isShown || stays);
    }
}

void PhotoStudioPommSelectUI::SetFrameScale(float scale) {
    if (!defaultFrameSize) defaultFrameSize = frame->sizeDelta;
    frame->sizeDelta = *defaultFrameSize * std::max(scale, 1.f);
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

void PhotoStudioPommSelectUI::OnInputMoveDown() { studio->OnSelectPommMove(); }
void PhotoStudioPommSelectUI::OnSelectPommSetting() { studio->OnSelectPommSetting(); }
void PhotoStudioPommSelectUI::OnSwapLayer() { studio->OnChangeCharacterDepth(); }

void PhotoStudioPommSelectUI::OnDeletePomm() {
    PlaySE(SE_ID::TAP_CLOSE);
    studio->DeleteCurrentSelectPommModel();
}

}
