#pragma once
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct Friend;
struct FriendCharaTrainingFriendPoint;
struct FriendCharaTrainingHistory;
}

class FriendPlate;

// The rows of the training: each shows a friend, and what he has to do with it.

// Lends a pomm to play with.
class FriendCharaTrainingItem : public Behaviour {
public:
    bool SetUp(Shared<Net::Friend> user, Action<> onClick);
    void OnClick() { onClick(); }

private:
    Ref<FriendPlate> plate;
    Ref<Label> charaNameText;
    Ref<GameObject> notPossessedIcon;

    Shared<Net::Friend> shown;
    Action<> onClick;

    REFLECT(FriendCharaTrainingItem, Behaviour, plate, charaNameText, notPossessedIcon)
    METHODS(OnClick)
};

class FriendCharaTrainingList : public ScrollViewBase<FriendCharaTrainingItem> {
    REFLECT(FriendCharaTrainingList, ScrollViewBase)
};

// Has played with the player's pomm, so many times.
class FriendCharaTrainingHistoryItem : public Behaviour {
public:
    bool Setup(const Net::FriendCharaTrainingHistory& entry);

private:
    Ref<FriendPlate> plate;
    Ref<Label> historyCountText;

    Shared<Net::Friend> shown;

    REFLECT(FriendCharaTrainingHistoryItem, Behaviour, plate, historyCountText)
};

class FriendCharaTrainingHistoryList : public ScrollViewBase<FriendCharaTrainingHistoryItem> {
    REFLECT(FriendCharaTrainingHistoryList, ScrollViewBase)
};

// And has earned friend points by it.
class FriendCharaTrainingPlayedFriendListItem : public Behaviour {
public:
    bool SetUp(const Net::FriendCharaTrainingFriendPoint& entry);

private:
    Ref<FriendPlate> plate;
    Ref<Label> beforeFriendPointText, currentFriendPointText;

    Shared<Net::Friend> shown;

    REFLECT(FriendCharaTrainingPlayedFriendListItem, Behaviour, plate, beforeFriendPointText, currentFriendPointText)
};

class FriendCharaTrainingPlayedFriendList : public ScrollViewBase<FriendCharaTrainingPlayedFriendListItem> {
    REFLECT(FriendCharaTrainingPlayedFriendList, ScrollViewBase)
};

}
