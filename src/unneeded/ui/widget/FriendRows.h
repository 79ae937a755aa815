#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell::Net {
struct Friend;
}

// All that a row tells of a friend, where no FriendPlate does it. The row starts the routine, and stops it before it
// shows another one.
namespace Orbwell {

class FriendSummary;
class MiniCharaIcon;
class UserCharaIconWidget;
class UserKoloProfileIconWidget;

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
