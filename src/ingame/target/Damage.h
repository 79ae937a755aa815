#pragma once
#include "ingame/target/PhysicsObjectCondition.h"

namespace Orbwell {

ENUM(DamageType, int, Shot = 1, Sharp = 2, Blast = 4)

// A hit. It counts only for what takes this type of damage and meets the condition.
struct Damage {
    DamageType type = DamageType::Shot;
    int value = 1;
    Ref<Behaviour> generateSource;
    PhysicsObjectCondition condition;
};

}
