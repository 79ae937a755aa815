#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Toggle;
}

namespace Orbwell {

namespace Net {
struct BingoEventMission;
struct Friend;
}

// Asks whether a friend, or all of them, shall be asked for help. Who is known from the messaging service may be told
// there, too; that choice is only kept.
class MissionRequestConfirmDialog : public DialogBase {
public:
    Ask<bool> Confirm(const Net::BingoEventMission& mission, Shared<Net::Friend> who);
    void OnClickYes();
    void OnClickNo();
    void EscapeClose() override { OnClickNo(); }

protected:
    void OnClose() override;

private:
    Ref<Label> body;
    Ref<GameObject> koloNotificationToggleRoot;
    Ref<Toggle> koloNotificationToggle;
    bool isYes = false;

    REFLECT(MissionRequestConfirmDialog, DialogBase, body, koloNotificationToggleRoot, koloNotificationToggle)
    METHODS(OnClickYes, OnClickNo)
};

}
