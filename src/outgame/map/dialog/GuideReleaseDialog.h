#pragma once
#include "ui/motion/BezierCurve.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class LoadingImage;

// A new guide comes out of a shine, and then flies to the button where the player will find it.
class GuideReleaseDialog : public DialogBase {
public:
    void Open(const std::string& assetSuffix, Vec3 buttonWorldPosition, Action<> onClosed);

    void OnClickOk();
    void EscapeClose() override;

private:
    Routine Present();
    Routine Fly();

    Ref<RectTransform> moveRoot;
    Ref<GameObject> shinneyGuide, endEffect;
    Ref<LoadingImage> guideImage;
    Ref<CanvasGroup> infoGroup;
    Ref<Label> message;
    Ref<GameObject> okButtonObj;

    BezierCurve curve;

    REFLECT(GuideReleaseDialog, DialogBase, moveRoot, shinneyGuide, endEffect, guideImage, infoGroup, message,
            okButtonObj)
    METHODS(OnClickOk)
};

}
