#pragma once
#include "engine/ui/RectTransform.h"

namespace Orbwell {

// Rises through the rectangle that it is in, at its own pace, and begins anew below it.
class FloatingBubble : public Engine::UiBehaviour {
protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void Place(float height);

    float minSize = 24;
    float maxSize = 110;

    float speed = 0;
    float swing = 0;  // to both sides
    float middle = 0;

    REFLECT(FloatingBubble, Engine::UiBehaviour, minSize, maxSize)
};

}
