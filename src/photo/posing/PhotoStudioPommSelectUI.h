#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

class PhotoPommModel;
class PhotoStudio;

// The keys around the pomm that is being posed.
class PhotoStudioPommSelectUI : public UiBehaviour {
public:
    void SetShowCheck(bool isShown);
    void SetFrameScale(float scale);  // as large as the pomm, as far as its keys stay in reach

    // To the other side of the frame, or to the one on which it is.
    void SwapCharacterLayer(PhotoPommModel& pomm, bool keepsLayer);

    void OnInputRotateDown();
    void EndTurn();
    void OnInputMoveDown();
    void OnDeletePomm();
    void OnSelectPommSetting();
    void OnSwapLayer();

private:
    Rect Reach() const;

    Ref<PhotoStudio> studio;
    Ref<RectTransform> reach, frame;
    Ref<Image> rotateImage;
    std::vector<Ref<Image>> rotateImages;  // stay to be seen while the pomm turns
    Ref<Image> swapLayerImage;
    Ref<Sprite> frontLayerIconSprite, backLayerIconSprite;
    int frontCharacterLayer = 0, backCharacterLayer = 0;

    std::vector<Ref<Image>> allImages;
    std::optional<Vec2> defaultFrameSize;
    bool isActive = true;
    bool ignoreHideRotate = false;

    REFLECT(PhotoStudioPommSelectUI, UiBehaviour, Optional(studio), Optional(reach), frame, rotateImage, rotateImages,
            swapLayerImage, frontLayerIconSprite, backLayerIconSprite, frontCharacterLayer, backCharacterLayer)
    METHODS(OnInputRotateDown, OnInputMoveDown, OnDeletePomm, OnSelectPommSetting, OnSwapLayer)
};

}
