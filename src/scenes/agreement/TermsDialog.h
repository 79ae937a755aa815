#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// What the dialogs about terms share: a document to open, and buttons to agree and to refuse. The back key refuses.
class TermsDialog : public DialogBase {
public:
    virtual void OnClickTerms();
    virtual void OnClickAgree() = 0;
    virtual void OnClickDegree() { TellDenial(); }
    void EscapeClose() override { OnClickDegree(); }

protected:
    // Whether a button counts now, in which case it sounds.
    bool TakeTap();
    // None does until the guard goes.
    Guard LockButtons();

    void TellDenial(Action<> onClosed = {});

private:
    Ref<CanvasGroup> buttons;

    REFLECT(TermsDialog, DialogBase, buttons)
    METHODS(OnClickTerms, OnClickAgree, OnClickDegree)
};

}
