#pragma once
#include "engine/base/Math.h"
#include "engine/object/GameObject.h"

namespace Engine {

struct TouchTarget {
    Ref<GameObject> object;
    Vec3 point{0};  // in the world
};

// What a player sees in front at a point of the screen, among all that takes touches. Near a key that is smaller than a
// finger it is that key, unless another one is nearer.
TouchTarget FindTouchTarget(Vec2 screen);

}
