/*
 * The dialog for a pomm's return. One call to OpenResult fills it, opens it and starts the show,
 * and the player can close it after that.
 */
#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct UserChara;
struct FriendCharaTrainingReturnCharaResponse;
}

class CollectExp;
class FriendCharaTrainingPlayedFriendList;
class UIResultMyCharaExp;

// The player's pomm is back: shows what it has earned, and with whom. It can be closed once that has been seen.
class FriendCharaTrainingReturnCharaDialog : public DialogBase {
public:
    // `before` must still hold the level and exp from before the return, as the gain is measured
    // against it. `onClosed` runs at once if the dialog is not closed.
    void OpenResult(const Net::UserChara& before, const Net::FriendCharaTrainingReturnCharaResponse& result,
                    Action<> onClosed);

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

private:
    Routine Direction(int levelDiff, bool isGaugeMoving);
    void AllowClose(bool allows);

    Ref<UIResultMyCharaExp> charaExp;
    Ref<Label> charaName;
    Ref<GameObject> sRareIcon;
    Ref<Button> buttonClose;
    Ref<CollectExp> collectExp;
    Ref<Transform> expGauge;
    Ref<FriendCharaTrainingPlayedFriendList> friendList;
    Ref<GameObject> nothing;

    // Checked in OnClickClose, and so for the escape key as well.
    bool allowClose = false;

    REFLECT(FriendCharaTrainingReturnCharaDialog, DialogBase, charaExp, charaName, sRareIcon, buttonClose, collectExp,
            expGauge, friendList, nothing)
    METHODS(OnClickClose)
};

}
