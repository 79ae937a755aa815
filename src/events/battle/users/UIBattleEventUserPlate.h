#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct BattleEventUser;
}

class MiniCharaIcon;
struct BattleEventUserLook;

// How somebody in the league stands to the player. Looks are listed in this order.
ENUM(BattleEventRelation, int, Unrelated, Self, Friend, BestFriend, KoloFriend, KoloOnlyFriend, Npc)

constexpr int LEAST_STREAK_TOLD = 2;  // one win is no streak

BattleEventRelation RelationOf(const Net::BattleEventUser& user);

// Somebody's name and pomm, in the colours of that.
class UIBattleEventUserPlate : public Behaviour {
public:
    void Show(const Net::BattleEventUser& user, const std::vector<BattleEventUserLook>& looks);

private:
    Ref<Image> background, relationIcon;
    Ref<Label> userName;
    Ref<MiniCharaIcon> charaIcon;
    RoutineHandle naming;

    REFLECT(UIBattleEventUserPlate, Behaviour, background, Optional(relationIcon), userName, charaIcon)
};

}
