#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Tells that the castle has opened, and offers to go there.
class UICastleGuideDialog : public DialogBase {
public:
    // `onClosed` hears whether the player wants to.
    void OpenCastleGuideDialog(Action<bool> onClosed);

    void OnClickCastleMoveButton() { Answer(true); }
    void OnClickClose() { Answer(false); }
    void EscapeClose() override { OnClickClose(); }

private:
    void SetImage(const std::string& assetName);
    void Answer(bool isMove);

    Ref<Image> guideImage;
    Action<bool> onClosedAction;

    REFLECT(UICastleGuideDialog, DialogBase, guideImage)
    METHODS(OnClickCastleMoveButton, OnClickClose)
};

}
