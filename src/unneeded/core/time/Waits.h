#pragma once
#include "core/Game.h"

namespace Orbwell {

class DialogBase;

// Opens the dialog and waits until it is closed or gone.
class WaitForDialog final : public Wait {
public:
    explicit WaitForDialog(Ref<DialogBase> dialog);

private:
    bool IsOver() override;
    const Ref<DialogBase> dialog;
};

}
