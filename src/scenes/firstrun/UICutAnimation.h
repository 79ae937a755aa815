#pragma once
#include "engine/draw/Texture.h"
#include "scenes/firstrun/RandomNames.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class PrepareOpeningCutAnimation;
class UIOpeningNameInputDialog;

// The screen of the first run: an invitation, and the question for the player's name. Like a page of a comic, it has
// frames in which cuts can play.
class UICutAnimation : public UI_Base {
public:
    struct CutAnimationInfo {
        Ref<GameObject> RootObject;
        Ref<RawImage> RenderTextureImage;

        FIELDS(RootObject, RenderTextureImage)
    };

    bool HasEscapeClose() const override { return false; }

    // The action runs when the player is registered.
    void OpenCutAnimationUI(Action<> animationOnCompleted);

    // Shows that frame, and films its cut into it.
    void PlayCut(int index, Action<> onFinish = {});

    // ---- For clips
    void PlayFrameCutInSE();
    void PlayDropLetterSE();

    // ---- Only other editions call these

    // It asks nothing: the downloads simply go on.
    Routine ShowDownloadAssetSizeDialog(float size);

protected:
    void Init() override;
    void OnClose() override;

private:
    Routine Play(Action<> onCompleted);
    Routine RegisterUser(Shared<RandomNames> names);

    Ref<UIOpeningNameInputDialog> inputNameDialog;
    Ref<GameObject> secondCutLetter;
    std::vector<CutAnimationInfo> cutAnimationInfoList;
    Ref<PrepareOpeningCutAnimation> cutAnimationRoot;

    std::vector<std::unique_ptr<RenderTexture>> cutAnimationTextureList;

    REFLECT(UICutAnimation, UI_Base, inputNameDialog, secondCutLetter, cutAnimationInfoList, cutAnimationRoot)
    METHODS(PlayFrameCutInSE, PlayDropLetterSE)
};

}
