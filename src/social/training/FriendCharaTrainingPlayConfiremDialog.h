/*
 * A dialog that shows a friend's entry and holds the caller's action until the player agrees to
 * play.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendCharaTrainingFriendChara;
}

class FriendPlate;
class MiniCharaIcon;

// Shows a friend's pomm before the player plays with it, beside his own.
class FriendCharaTrainingPlayConfiremDialog : public ClosableDialog {
public:
    void OpenConfirm(const Net::FriendCharaTrainingFriendChara& entry, Action<> onPlay);

    void OnClickPlay();

private:
    Ref<FriendPlate> plate;
    Ref<Label> friendCharaNameText, sklillLevelText, skillDescriptionText;
    Ref<MiniCharaIcon> charaImage;
    Ref<GameObject> notPossessedIcon;

    // Replaced by each OpenConfirm that finds the dialog closed.
    Action<> onPlay;
    // The loading of the player's own figure, kept so that the next opening can start it afresh.
    RoutineHandle ownLoad;

    REFLECT(FriendCharaTrainingPlayConfiremDialog, ClosableDialog, plate, friendCharaNameText, sklillLevelText,
            skillDescriptionText, charaImage, notPossessedIcon)
    METHODS(OnClickPlay)
};

}
