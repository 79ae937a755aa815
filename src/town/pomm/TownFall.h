#pragma once
#include "core/Game.h"

namespace Orbwell {

class TownCharaModel;

// Somebody in the air.
struct TownFall {
    float speed = 0;  // upwards, in units a second

    // A frame of it. True when he touches the ground.
    bool Step(float& height, float ground);
    void Bounce(float share) { speed *= -share; }
};

// He falls from where he is, bounces once and lies still. To be played by his own object.
Routine FallAndBounce(Ref<Transform> faller, Ref<TownCharaModel> model, TownFall fall, float ground = 0);

}
