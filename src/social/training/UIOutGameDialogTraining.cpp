/*
 * Connects the training dialog with the castle's news badge and with the map that starts a play,
 * then opens it. The actions are set before OpenTraining.
 */
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "social/training/FriendCharaTrainingDialog.h"

// How the castle opens the training with friends.
namespace Orbwell {

void UIOutGameDialog::OpenFriendCharaTraining(Action<bool> onNews, Action<> onClosed) {
    const auto open = [=, this] {
        auto& training = Kept<FriendCharaTrainingDialog>();
        // The dialog is kept between openings, so without this each one would add a further
        // listener.
        training.OnUpdateFriendCharaButtonNotificationBadge = {};
        training.OnUpdateFriendCharaButtonNotificationBadge.Add(onNews);
        training.OnPlayFriendCharaTraining = [this](int campaignId, int friendId, int charaId) {
            // With no map on show, nothing is requested and the dialog stays.
            if (const auto map = OutGameUI::ShownMap())
                StartRoutine(map->RequestFriendCharaTraining(
                    campaignId, friendId, charaId,
                    {this, [this] { Kept<FriendCharaTrainingDialog>().CloseDialog(); }}));
        };
        training.OpenTraining(onClosed);
    };
    Bring("friend_training", {this, open});
}

}
