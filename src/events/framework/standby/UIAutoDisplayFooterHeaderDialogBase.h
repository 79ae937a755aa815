#pragma once
#include "outgame/hub/OutGameView.h"
#include "ui/screen/ClosableDialog.h"
#include "ui/screen/ListDialogBase.h"

// Dialogs of events that have the screen for themselves: header and footer go while they are open, and stay away while
// they have only stepped aside.
namespace Orbwell {

class UIAutoDisplayFooterHeaderDialogBase : public ClosableDialog {
protected:
    void OnOpen() override {
        if (!view) view = OutGameView{.dim = false}.Hide();
    }
    void CloseAction(Action<> onComplete) override {
        view.reset();
        ClosableDialog::CloseAction(std::move(onComplete));
    }

private:
    std::optional<Guard> view;

    REFLECT(UIAutoDisplayFooterHeaderDialogBase, ClosableDialog)
};

template<class T>
class UIAutoDisplayFooterHeaderListDialogBase : public ListDialogBase<T> {
public:
    void OnClickClose() {
        if (!this->IsOpened()) return;
        this->PlayCloseSE();
        this->CloseDialogPopDown();
    }
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnOpen() override {
        if (!view) view = OutGameView{.dim = false}.Hide();
    }
    void CloseAction(Action<> onComplete) override {
        view.reset();
        ListDialogBase<T>::CloseAction(std::move(onComplete));
    }
    // At once where it is destroyed: what comes next decides about the bars.
    void OnDisable() override {
        view.reset();
        ListDialogBase<T>::OnDisable();
    }

private:
    std::optional<Guard> view;

    REFLECT(UIAutoDisplayFooterHeaderListDialogBase, ListDialogBase<T>)
    METHODS(OnClickClose)
};

}
