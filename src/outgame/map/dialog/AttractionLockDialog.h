#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Attraction;
}

namespace Orbwell {

// Tells what opens an attraction that is still locked.
class AttractionLockDialog : public ClosableDialog {
public:
    void Set(const Shared<Net::Attraction>& attraction);  // null: any

private:
    Ref<GameObject> lockObj;
    Ref<Label> lockedText;

    REFLECT(AttractionLockDialog, ClosableDialog, lockObj, lockedText)
};

}
