#pragma once
#include "core/Game.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

// Motions made in a 3D tool have no curves for a camera's lens: they move the scale of this object instead. Its x is
// the near plane, y the far plane and z the field of view of the camera below it.
class MayaCameraConverter : public Behaviour {
protected:
    void OnWake() override;
    void OnLateFrame() override;

private:
    Ref<Camera> m_camera;

    REFLECT(MayaCameraConverter, Behaviour, Optional(m_camera))
};

}
