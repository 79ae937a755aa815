#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// Asks whether the player wants to spend one of his cheers on that team mate.
class UIEventTeamMatchCheerDialog : public ClosableDialog {
public:
    void SetUp(UiEventNotification notification);
    void OnClickYes();

private:
    Routine Send();

    Ref<Label> remainText, bodyText;
    UiEventNotification cheer;
    RoutineHandle sending;

    REFLECT(UIEventTeamMatchCheerDialog, ClosableDialog, remainText, bodyText)
    METHODS(OnClickYes)
};

// The rows of the lists lead here. Nobody sees this part.
class UIEventTeamMatchOpenCheerDialogParts : public UIEventOpenDialogButtonParts<UIEventTeamMatchCheerDialog> {
    Routine SetUpDialog(UiEventNotification notification) override {
        dialog->SetUp(notification);
        return {};
    }

    REFLECT(UIEventTeamMatchOpenCheerDialogParts, UIEventOpenDialogButtonParts)
};

}
