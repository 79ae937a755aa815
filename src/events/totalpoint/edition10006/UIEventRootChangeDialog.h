#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

// Whether to go on along another road, with a picture of that.
class UIEventRootChangeDialog : public DialogBase {
public:
    void Set(int eventId, int toId, Action<> onOk);

    void OnOk();
    void OnCancel();
    void EscapeClose() override { OnCancel(); }

private:
    void Answer(std::uint32_t sound, Action<> then);

    Ref<Image> toImage;
    Ref<Label> bodyText;
    Action<> onOkAction;

    REFLECT(UIEventRootChangeDialog, DialogBase, toImage, bodyText)
    METHODS(OnOk, OnCancel)
};

}
