/*
 * Shows a picture with either an OK button or a Yes and No pair, and passes each press through
 * Answer, which runs the matching action and then closes.
 */
#include "ui/message/ImageDialog.h"
#include "core/sound/PlaySE.h"

namespace Orbwell {

void ImageDialog::Open(Ref<Sprite> sprite, Type type, const std::string& title) {
    titleText->text = title;
    image->sprite = sprite;
    // Follows the new sprite, whose own size it takes.
    image->SetNativeSize();
    okRootObject->SetActive(type == Type::Ok);
    yesNoRootObject->SetActive(type == Type::YesNo);
    OpenDialog();
}

void ImageDialog::OnClickOk() { Answer(OnOk, SE_ID::APPEAR_MENU_WINDOW); }
void ImageDialog::OnClickYes() { Answer(OnYes, SE_ID::APPEAR_MENU_WINDOW); }
void ImageDialog::OnClickNo() { Answer(OnNo, SE_ID::TAP_CLOSE); }

// Once: a second tap comes while it closes.
void ImageDialog::Answer(Action<> action, std::uint32_t sound) {
    if (!IsOpened()) return;
    PlaySE(sound);
    action();
    Close();
}

// Lets go of the picture, so the closed dialog doesn't hold it.
void ImageDialog::OnClose() { image->sprite = nullptr; }

}
