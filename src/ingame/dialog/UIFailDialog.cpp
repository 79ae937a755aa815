/*
 * Fills the fail dialog with its hint and opens it without waiting for the pictures, which appear
 * as they arrive.
 */
#include "ingame/dialog/UIFailDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "engine/ui/Layout.h"
#include "model/stage/AttractionFailed.h"

namespace Orbwell {

void UIFailDialog::OpenFailed(const Net::AttractionFailed& failed, bool hasFade, Action<> onOpen, Action<> onClosed) {
    // Both stay hidden until their own picture calls back, so that no empty frame is seen
    // meanwhile.
    boarderObject->SetActive(false);
    hintIconImage->Object().SetActive(false);
    hintImage->Load(failed.ImagePath, {this, &UIFailDialog::ShowHintImage}, {}, true);
    hintIconImage->Load(failed.IconPath, {this, &UIFailDialog::ShowHintIcon}, {}, true);
    hintText->text = failed.HintText;
    OpenDialog(hasFade, std::move(onOpen), std::move(onClosed));
}

void UIFailDialog::ShowHintImage() { boarderObject->SetActive(true); }

void UIFailDialog::ShowHintIcon() {
    // The natural size is read only now that the icon has loaded, and set before it is shown.
    hintIconLayout->minSize = hintIconImage->NaturalSize();
    hintIconImage->Object().SetActive(true);
}

void UIFailDialog::OnClose() {
    failLogoObject->SetActive(false);
    PlayCloseSE();
}

}
