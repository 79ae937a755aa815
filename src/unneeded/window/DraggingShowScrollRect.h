#pragma once
#include "engine/ui/control/ScrollView.h"

namespace Orbwell {

// The scroll view of windows that keep their bar for as long as a finger holds the content.
class DraggingShowScrollRect : public Engine::ScrollView {
public:
    bool IsDragging() const { return IsDragged(); }
    REFLECT(DraggingShowScrollRect, Engine::ScrollView)
};

}
