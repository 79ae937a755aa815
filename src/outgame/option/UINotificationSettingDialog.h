#pragma once
#include "model/account/UserSetting.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class UISelectButtonGroup;

// What the player wants to be notified of. The server hears of changes when it closes.
class UINotificationSettingDialog : public ClosableDialog {
public:
    void OnClickClose() override;

protected:
    void OnInit() override;
    void OnOpen() override;

private:
    Net::UserNotificationSetting Chosen() const;
    void ShowDetails();

    std::array<Ref<UISelectButtonGroup>, 9> switches;  // in the order of the record's flags
    Ref<GameObject> koloNotificationRoot;
    Ref<CanvasGroup> koloContentDetailGroup, contentDetailGroup;  // each below a switch for all of it

    REFLECT(UINotificationSettingDialog, ClosableDialog, switches, koloNotificationRoot, koloContentDetailGroup,
            contentDetailGroup)
};

}
