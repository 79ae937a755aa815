#pragma once
#include "core/Game.h"

namespace Engine {
class Camera;
class MeshRenderer;
class RenderTexture;
}

namespace Orbwell {

// Shows on a surface what a camera sees: a mirror. The view grows with the decoration.
class StreetDecoMirrorCamera : public Behaviour {
public:
    StreetDecoMirrorCamera();
    ~StreetDecoMirrorCamera() override;

protected:
    void OnWake() override;
    void OnLateFrame() override;
    void OnDestroy() override;

private:
    Ref<Camera> targetCamera;
    Ref<GameObject> targetObject;
    Ref<MeshRenderer> targetMirror;

    std::unique_ptr<RenderTexture> renderTexture;
    float normalizeSize = 1;
    float normalizeClippingPlanesFar = 1;

    REFLECT(StreetDecoMirrorCamera, Behaviour, Optional(targetCamera), targetObject, Optional(targetMirror))
};

}
