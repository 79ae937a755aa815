#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

// What the next play of an event brings, on the button that starts it.
namespace Orbwell {

namespace Net {
struct BattleEventUser;
}

class MiniCharaIcon;

// The pomm with which the player will play.
class UINextCharaInfo : public Behaviour {
public:
    void Draw(int charaId);

private:
    Ref<MiniCharaIcon> charaIcon;

    REFLECT(UINextCharaInfo, Behaviour, charaIcon)
};

// The rival whom he will meet.
class UINextRivalInfo : public Behaviour {
public:
    void Draw(const Net::BattleEventUser& rival);

private:
    Ref<MiniCharaIcon> Icon;  // with the mark of the rarest
    Ref<Label> Name, Level, StackCnt;

    REFLECT(UINextRivalInfo, Behaviour, Icon, Name, Level, StackCnt)
};

}
