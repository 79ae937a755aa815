#pragma once
#include "engine/GameObject.h"
#include "engine/Math.h"

namespace Engine {

struct TouchTarget {
    Ref<GameObject> object;
    Vec3 point{0};  // in the world
};

// What a player sees in front at a point of the screen, among all that takes touches.
TouchTarget FindTouchTarget(Vec2 screen);

}
