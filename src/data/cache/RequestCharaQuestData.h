#pragma once
#include "data/ServerDataModel.h"
#include "model/chara/CharaQuest.h"
#include "model/town/RequestCharaQuest.h"

namespace Orbwell {

// Pomms that are with friends on a quest, as the town keeps them.
class RequestCharaQuestData : public ServerDataModel<Net::RequestCharaQuest, int> {
public:
    List GetCameBackPomms() const;
    Shared<Net::RequestCharaQuest> GetQuestByFriend(int friendId) const;

private:
    void OnSave(Net::RequestCharaQuest& quest) override;
};

// The player's own, as the log-in tells them.
class UserRequestCharaQuestData : public ServerDataModel<Net::RequestCharaQuest, int> {
public:
    void CheckExpire();  // of each
};

// Friends whose pomms rest between two quests.
class CharaQuestIntervalFriendData : public ServerDataModel<Net::CharaQuestIntervalFriend, int> {
    void OnSave(Net::CharaQuestIntervalFriend& resting) override;
};

}
