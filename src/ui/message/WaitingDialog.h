#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Asks the player to wait. Whoever has opened it closes it: he can't.
class WaitingDialog : public DialogBase {
public:
    void Open(const std::string& text = "Waiting...", Action<> onComplete = {});
    bool HasEscapeClose() const override { return false; }

private:
    Ref<Label> m_Text;

    REFLECT(WaitingDialog, DialogBase, m_Text)
};

// The same while a payment runs.
class WaitForPurchaseDialog : public DialogBase {
public:
    bool HasEscapeClose() const override { return false; }

private:
    REFLECT(WaitForPurchaseDialog, DialogBase)
};

}
