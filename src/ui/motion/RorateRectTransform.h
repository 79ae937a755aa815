#pragma once
#include "core/Game.h"
#include "core/time/Time.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

// Turns a rectangle round and round.
class RorateRectTransform : public Behaviour {
public:
    // ---- Only other editions call these

    void SetEnable(bool enable) {
        isRotateEnable = enable;
        Object().SetActive(enable);
    }

protected:
    void OnFrame() override {
        if (isRotateEnable && targetRect)
            targetRect->rotation = targetRect->rotation * Turned(speed * Time::DeltaTime());
    }

private:
    Ref<RectTransform> targetRect;
    float speed = 0;  // degrees a second
    bool isRotateEnable = true;

    REFLECT(RorateRectTransform, Behaviour, targetRect, speed)
};

}
