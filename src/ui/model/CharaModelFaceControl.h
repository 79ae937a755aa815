#pragma once
#include "core/Game.h"
#include "model/chara/Chara.h"

namespace Engine {
class Renderer;
}

namespace Orbwell {

using Net::CharaModelFaceType;

// The expression of a model. Its skin is a sheet of two by two faces, of which the material shows one.
class CharaModelFaceControl : public Behaviour {
public:
    static constexpr const char* ChangeFaceByMotionFuncName = "ChangeFaceByMotion";

    // Whether its motions may change the face. Off, a screen can hold one against them.
    bool EnableFaceAnimation = false;

    void SetUp(bool enableFaceAnimation = true);
    void ChangeFace(CharaModelFaceType face);
    void ChangeFaceByMotion(CharaModelFaceType face);

private:
    Ref<Renderer> skin;  // none until it is set up
    int faceMaterialIdx = -1;

    REFLECT(CharaModelFaceControl, Behaviour)
    METHODS(ChangeFaceByMotion)
};

class CharaModelFaceControlAutoSetUp : public CharaModelFaceControl {
    void OnWake() override { SetUp(); }

    REFLECT(CharaModelFaceControlAutoSetUp, CharaModelFaceControl)
};

}
