#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

// Clouds that turn around the ring without end. Some come and go as they do.
class EventTop10012RoundBGCloud : public Behaviour {
    void OnWake() override;
    void Turn(float value);

    float fromValue = 0, toValue = -360;      // degrees
    float duration = 30;                      // of one turn
    std::vector<Ref<SpriteRenderer>> sprite;  // that fade in and out
    float cycle = 1;                          // how often in a turn, by halves

    REFLECT(EventTop10012RoundBGCloud, Behaviour, fromValue, toValue, duration, sprite, cycle)
};

}
