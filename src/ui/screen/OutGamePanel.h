#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// What fills the screen over a scene of the out-game, behind a curtain: the treasure shelf, the draws. OutGameUI opens
// and closes it, and sees to music, header and footer.
class OutGamePanel : public UI_Base {
public:
    // False where it won't. `onOpened` is for when it hides the scene below.
    virtual bool OpenPanel(Action<> onOpened, int /*cabinetId*/) { return Open(std::move(onOpened)); }
    virtual void ClosePanel() { Close(); }
    virtual void OnMoveCurtainCall(bool /*isOpen*/) {}  // the treasure shelf hears when its curtain begins to move
    virtual void OnLeavePanels() {}                     // whichever of them was open

    REFLECT(OutGamePanel, UI_Base)
};

}
