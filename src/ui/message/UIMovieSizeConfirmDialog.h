#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Toggle;
}
namespace Orbwell {

// Before a video is fetched: it takes much data. The player may ask not to be told again.
class UIMovieSizeConfirmDialog : public DialogBase {
public:
    // Hears whether he wants to see it, when the dialog has closed.
    bool OpenMovieSizeConfirmDialog(Action<bool> onClosed);

    void OnClickOk();
    void OnClickClose();
    void OnClickToggle(bool) { PlayOpenSE(); }
    void EscapeClose() override { OnClickClose(); }

private:
    Ref<Toggle> notDisplayFromNextTimeToggle;
    Action<bool> onClosed;

    REFLECT(UIMovieSizeConfirmDialog, DialogBase, notDisplayFromNextTimeToggle)
    METHODS(OnClickOk, OnClickClose, OnClickToggle)
};

}
