#pragma once
#include "core/sound/PlaySE.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventTopUiPartsBase.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// A button that opens a dialog, which is made for each opening, or kept as the player has left it:
//
//     class UIEventRewardParts : public UIEventOpenDialogButtonParts<UIEventRewardDialog> {
//         Routine SetUpDialog(UiEventNotification notification) override { dialog->Set(...); ... }
//         REFLECT(UIEventRewardParts, UIEventOpenDialogButtonParts)
//     };
template<class T>
class UIEventOpenDialogButtonParts : public EventTopUiPartsBase {
protected:
    virtual bool IsPlayOpenSE() const { return true; }
    virtual bool IsKept() const { return false; }
    virtual Routine SetUpDialog(UiEventNotification) { return {}; }  // the player waits for it
    virtual void OnOpenDialog() {}

    void OnClick(const UiEventNotification& notification) override {
        if (!dialogTemplate || !notification.sender) return;
        if (IsPlayOpenSE()) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        if (dialog) return OpenAgain();
        dialog = notification.sender->CreateDialog(dialogTemplate);
        StartRoutine(OpenDialog(notification));
    }

    void OnDestroy() override {
        if (dialog) dialog->Object().Destroy();
    }

    Ref<T> dialog;

private:
    Routine OpenDialog(UiEventNotification notification) {
        Guard waiting = Waiting::Shielded();
        co_await SetUpDialog(notification);
        waiting.GiveBack();
        if (IsKept()) OpenAgain();
        else if (dialog && EventTopUiManagerBase::OpenOnce(*dialog)) OnOpenDialog();
    }

    void OpenAgain() {
        if (IsKept() && dialog && dialog->OpenDialog()) OnOpenDialog();
    }

    Template<T> dialogTemplate;

    REFLECT(UIEventOpenDialogButtonParts, EventTopUiPartsBase, Optional(dialogTemplate))
};

}
