/*
 * Declares a dialog whose caller sets the actions for its buttons and then opens it with a picture
 * and a button layout.
 */
#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// A message box that shows a picture in place of a text.
class ImageDialog : public DialogBase {
public:
    MEMBER_ENUM(Type, int, YesNo, Ok)

    void Open(Ref<Sprite> sprite, Type type, const std::string& title = {});
    // Neither Open nor closing clears these, so an action stays for the next opening until it is
    // replaced.
    Action<> OnOk, OnYes, OnNo;

    void OnClickOk();
    void OnClickYes();
    void OnClickNo();

protected:
    void OnClose() override;

private:
    void Answer(Action<> action, std::uint32_t sound);

    Ref<Label> titleText;
    Ref<Image> image;
    Ref<GameObject> yesNoRootObject;
    Ref<GameObject> okRootObject;

    REFLECT(ImageDialog, DialogBase, titleText, image, yesNoRootObject, okRootObject)
    METHODS(OnClickOk, OnClickYes, OnClickNo)
};

}
