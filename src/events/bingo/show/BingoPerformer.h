#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class BingoEventCommonData;
class CharaModelShadowControl;

// A place beside a bingo card, and the pomm who performs there. Where he can't be had, all that he
// would do is over at once.
class BingoPerformer : public Behaviour {
public:
    // He may bring a stamp on his head. Until he plays something, he isn't seen.
    Routine Invite(int charaId, Ref<BingoEventCommonData> stamp = {});
    void Dismiss();
    bool IsThere() const { return bool(pomm); }

    float Play(std::string_view state);  // gives its length
    Routine PlayThrough(std::string state);

    // Up to below a cell, so that the stamp meets it, and home again.
    Routine FlyTo(GameObject& cell, std::string state);
    Routine FlyHome(std::string state);

private:
    void BringStamp(const BingoEventCommonData& data) const;
    Routine Fly(std::string state, Vec3 target);

    std::string motions;     // the name of their controller
    float reach = 0;         // from his feet to the stamp
    Ref<GameObject> flight;  // what he is on, while the place and his shadow stay
    Ref<CharaModelShadowControl> shadow;
    Ref<GameObject> pomm;
    Ref<Animator> animator;

    REFLECT(BingoPerformer, Behaviour, motions, reach, flight, shadow)
};

}
