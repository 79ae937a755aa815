#pragma once
#include "engine/template/Templates.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// A dialog that its close button and the back key close alike, and that may lead to others.
class ClosableDialog : public DialogBase {
public:
    virtual void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

    // After a choice, which has a sound of its own.
    void CloseSilently(Action<> onComplete = {});

    // The other one steps aside, and comes back when this one closes.
    void OpenInPlaceOf(DialogBase& previous, Action<> onClosed = {});

protected:
    void OnClose() override;

    // Whether a button counts now, in which case it sounds.
    bool TakeTap();

    // A dialog that this one leads to. It is made beside this one when it is needed first.
    template<class T>
    T& Kept(Ref<T>& dialog) {
        if (!dialog) dialog = Beside<T>();
        return *dialog;
    }

    template<class T>
    T& Beside() {
        T& dialog = Instantiate<T>(*Object().Parent());
        ShareCanvasWith(dialog);
        return dialog;
    }

    void ShareCanvasWith(UI_Base& other) const;

private:
    bool closesSilently = false;

    REFLECT(ClosableDialog, DialogBase)
    METHODS(OnClickClose)
};

}
