#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Attraction;
}

namespace Orbwell {

// Tells what opens an attraction that is still locked.
class AttractionLockDialog : public DialogBase {
public:
    void Set(const std::shared_ptr<Net::Attraction>& attraction);  // null: any

    void OnClickClose() { CloseDialog(); }
    void EscapeClose() override { CloseDialog(); }

private:
    void OnClose() override { PlayCloseSE(); }

    Ref<GameObject> lockObj;
    Ref<Label> lockedText;

    REFLECT(AttractionLockDialog, DialogBase, lockObj, lockedText)
    METHODS(OnClickClose)
};

}
