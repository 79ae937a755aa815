#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class Animator;
}
namespace Orbwell {

class SlicedImageFillHorizon;

// A wagon drives a new player to the game, lap after lap, each with another pomm on it.
class UIOpeningMovieLoadingWindow : public UI_Base {
public:
    bool HasEscapeClose() const override { return false; }

    void SetProgress(float rate);
    void HideProgress() { progressRootObject->SetActive(false); }

    // Ends when the next lap begins.
    Routine FinishLap();

protected:
    void OnOpen() override;
    void OnFrame() override;
    void OnClose() override { dots.Stop(); }

private:
    int Laps() const;

    Ref<Animator> animator;
    std::vector<Ref<Sprite>> wagonCharaSpriteList;
    Ref<Image> wagonCharaImage;
    Ref<GameObject> progressRootObject;
    Ref<SlicedImageFillHorizon> progressImage;
    Ref<Label> progressText, loadingText;
    RoutineHandle dots;

    REFLECT(UIOpeningMovieLoadingWindow, UI_Base, Own(animator), wagonCharaSpriteList, wagonCharaImage,
            progressRootObject, progressImage, progressText, loadingText)
};

}
