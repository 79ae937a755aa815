#pragma once
#include "core/Game.h"

namespace Engine {
class Camera;
class RawImage;
class RenderTexture;
}

namespace Orbwell {

// Draws one pomm, turning on its stand, into a picture of a screen. It stands somewhere where no other camera looks.
class UIGachaRenderModel : public Behaviour {
public:
    // In clearance mode it is the pomm alone, and doesn't turn.
    void Setup(RawImage& image, bool isClearance = false);

    void SetChara(int charaId);
    bool IsLoadingCharacter() const { return loading.IsRunning(); }
    void ChangeCharaMotion(const std::string& state);

    Ref<Camera> RenderCamera() const { return renderCamera; }
    Ref<GameObject> CharaRoot() const { return charaRoot; }

    // ---- Only other editions call these

    Ref<GameObject> BaseRoot() const { return baseRoot; }

private:
    Routine LoadCharacterAsync(int charaId);
    Routine Rotate();

    Ref<Camera> renderCamera;
    Ref<GameObject> charaRoot, baseRoot, charaEffectRoot;

    Shared<RenderTexture> renderTexture;
    Ref<GameObject> charaObject;
    int currentCharaId = -1;
    bool isAlone = false;
    int replacedCharas = 0;  // since their assets were released
    RoutineHandle loading, turning;

    REFLECT(UIGachaRenderModel, Behaviour, renderCamera, charaRoot, baseRoot, charaEffectRoot)
};

}
