#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell::Net {
struct Friend;
}

// What the rows of friends in many lists have in common.
namespace Orbwell {

class CastleTitleIconWidget;
class UserCharaIconWidget;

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
    Ref<GameObject> koloIcon;  // he is a friend on the messaging service, too
    Ref<Image> crownImg;
    Ref<Sprite> goldCrownSprite, silverCrownSprite;
    Ref<Label> clearStarCount, shopCountText;
    Ref<Label> introduction;
    RoutineHandle charaLoad, titleLoad;

    REFLECT(FriendPlate, Behaviour, normalFriend, bestFriend, charaIcon, Optional(titleIcon), Optional(koloIcon),
            Optional(crownImg), Optional(goldCrownSprite), Optional(silverCrownSprite), Optional(clearStarCount),
            Optional(shopCountText), Optional(introduction))
};

}
