#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Friend;
}

// What the rows of friends in many lists have in common. The row starts the routine, and stops it before it shows
// another friend.
namespace Orbwell {

class CastleTitleIconWidget;
class MiniCharaIcon;
class UserCharaIconWidget;
class UserKoloProfileIconWidget;

class FriendSummary : public Behaviour {
public:
    void Reset();
    void Setup(const std::string& friendName, const std::string& lastLogin);  // "3 hours"
    void Setup(const Net::Friend& user);
    void HideLastLogin();

private:
    Ref<Label> userName;
    Ref<Label> lastLogin;

    REFLECT(FriendSummary, Behaviour, userName, lastLogin)
};

// All of a friend that a row tells. Best friends have a name plate of their own.
class FriendPlate : public Behaviour {
public:
    void Show(const Net::Friend& user, bool withLastLogin = true);

private:
    Ref<FriendSummary> normalFriend, bestFriend;
    Ref<UserCharaIconWidget> charaIcon;
    Ref<CastleTitleIconWidget> titleIcon;
    Ref<Label> clearStarCount;
    Ref<Label> introduction;
    RoutineHandle charaLoad, titleLoad;

    REFLECT(FriendPlate, Behaviour, normalFriend, bestFriend, charaIcon, Optional(titleIcon), Optional(clearStarCount),
            Optional(introduction))
};

// Somebody known from the messaging service. Its names would come from there, and it gives none.
class KoloFriendListItemBundle : public Behaviour {
public:
    Routine SetupAsync(Shared<Net::Friend> user);

private:
    Ref<FriendSummary> summary;
    Ref<UserKoloProfileIconWidget> profileIcon;
    Ref<MiniCharaIcon> miniCharaIcon;
    Ref<Label> introduction;
    Ref<Label> clearStarCount;

    REFLECT(KoloFriendListItemBundle, Behaviour, summary, profileIcon, miniCharaIcon, introduction, clearStarCount)
};

// Somebody known from the game alone.
class GameOnlyFriendListItemBundle : public Behaviour {
public:
    Routine SetupAsync(Shared<Net::Friend> user);

private:
    Ref<FriendSummary> summary;
    Ref<UserCharaIconWidget> charaIcon;
    Ref<Label> introduction;
    Ref<Label> clearStarCount;

    REFLECT(GameOnlyFriendListItemBundle, Behaviour, summary, charaIcon, introduction, clearStarCount)
};

}
