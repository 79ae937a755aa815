#pragma once
#include "social/training/UserCharaIntervals.h"
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendCharaTrainingTopResponse;
}

class FriendCharaTrainingList;
class FriendCharaTrainingSetCharaViewer;

// The training with friends: one of the player's pomms goes to them for a time, and he plays with those that they lend.
// When the campaign is over it only gives him his own back, and the history.
class FriendCharaTrainingDialog : public DialogBase {
public:
    // Comes up once the server has told how things stand. `onClosed` runs when all of it is over, also where nothing
    // could open.
    void OpenTraining(Action<> onClosed);

    Action<int, int, int> OnPlayFriendCharaTraining;  // the campaign, the friend's id and his pomm
    Event<bool> OnUpdateFriendCharaButtonNotificationBadge;

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }
    void OnClickNews();
    void OnClickRandomRequest();

protected:
    void OnInit() override;
    void OnClose() override;

private:
    using Top = Net::FriendCharaTrainingTopResponse;

    Routine Play(Action<> onClosed);
    Routine RequestTop();
    bool IsOver() const;  // but can still be looked at
    void ShowTop();
    void WatchForEnd();
    Routine End();

    // ---- The player's own pomm

    void OnClickSetChara();
    void SetMyRentalChara(int charaId, DateTime returnAt, bool needNotification);
    Routine ReturnChara(bool force, bool showsWhatItHasEarned);

    // ---- Those of his friends

    void OnClickFriend(int index);
    Routine StartPlay(int index);
    Routine SendRandomRequests();

    Ref<FriendCharaTrainingList> friendCharaTrainingList;
    Ref<FriendCharaTrainingSetCharaViewer> friendCharaTrainingSetCharaViewer;
    Ref<GameObject> friendListRootObject, emptyRootObject, randomRequestRootObject;
    Ref<Label> canPlayCountText, expireAtLabel;

    Shared<Top> Response;
    UserCharaIntervals intervals;
    Ref<GameObject> expireActionObj;  // with it goes the watch
    bool hasEnded = false;
    RoutineHandle session, step;

    REFLECT(FriendCharaTrainingDialog, DialogBase, friendCharaTrainingList, friendCharaTrainingSetCharaViewer,
            friendListRootObject, emptyRootObject, randomRequestRootObject, canPlayCountText, expireAtLabel)
    METHODS(OnClickClose, OnClickNews, OnClickRandomRequest)
};

}
