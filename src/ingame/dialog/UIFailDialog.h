/*
 * Declares the dialog for a lost stage, which takes its text at once and its pictures when they
 * have loaded.
 */
#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
class LayoutElement;
}

namespace Orbwell {

namespace Net {
struct AttractionFailed;
}

class LoadingImage;

// Tells that the stage is lost, with the server's hint for the next try.
class UIFailDialog : public DialogBase {
public:
    void OpenFailed(const Net::AttractionFailed& failed, bool hasFade, Action<> onOpen, Action<> onClosed);
    void OnClickOK() {
        // A tap that comes while the dialog isn't open is dropped, so it can't be closed twice.
        if (IsOpened()) CloseDialog();
    }

protected:
    // Off from the start; OnOpen and OnClose switch it, so the logo is there only while the dialog
    // is.
    void OnInit() override { failLogoObject->SetActive(false); }
    void OnOpen() override { failLogoObject->SetActive(true); }
    void OnClose() override;

private:
    void ShowHintImage();
    void ShowHintIcon();

    Ref<LoadingImage> hintImage, hintIconImage;
    Ref<GameObject> boarderObject;  // around the picture
    Ref<LayoutElement> hintIconLayout;
    Ref<Label> hintText;
    Ref<GameObject> failLogoObject;

    REFLECT(UIFailDialog, DialogBase, hintImage, hintIconImage, boarderObject, hintIconLayout, hintText, failLogoObject)
    METHODS(OnClickOK)
};

}
