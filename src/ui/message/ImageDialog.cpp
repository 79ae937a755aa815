#include "ui/message/ImageDialog.h"

namespace Orbwell {

void ImageDialog::Open(Ref<Sprite> sprite, Type type) {
    image->sprite = sprite;
    image->SetNativeSize();
    okRootObject->SetActive(type == Type::Ok);
    yesNoRootObject->SetActive(type == Type::YesNo);
    OpenDialog();
}

void ImageDialog::OnClickOk() {
    PlayOpenSE();
    OnOk();
    Close();
}

void ImageDialog::OnClickYes() {
    PlayOpenSE();
    OnYes();
    Close();
}

void ImageDialog::OnClickNo() {
    PlayCloseSE();
    OnNo();
    Close();
}

void ImageDialog::OnClose() { image->sprite = nullptr; }

}
