#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
enum class ShotCollideReactionType : int;
}

class PhysicsObjectAbstract;

ENUM(DamageType, int, Shot = 1, Sharp = 2, Blast = 4)

// A hit. It counts only for what takes this type of damage.
struct Damage {
    DamageType type = DamageType::Shot;
    int value = 1;
    Ref<PhysicsObjectAbstract> source;
};

// What a shot meets that is no bubble.
class IShotTarget {
public:
    virtual ~IShotTarget() = default;
    virtual Net::ShotCollideReactionType ShotReaction() const = 0;
    virtual void HitByShot(const Damage& damage) = 0;
};

}
