#pragma once
#include "core/Game.h"

namespace Engine {
class Camera;
class Canvas;
}

namespace Orbwell {

// Puts a canvas as far from a perspective camera as a unit of the UI has its usual size there.
class FlexibleCanvas : public Behaviour {
public:
    void Refresh();

protected:
    void OnFirstFrame() override { Refresh(); }

private:
    Ref<Camera> m_Camera;
    Ref<Canvas> m_Canves;

    REFLECT(FlexibleCanvas, Behaviour, Optional(m_Camera), Own(m_Canves))
};

}
