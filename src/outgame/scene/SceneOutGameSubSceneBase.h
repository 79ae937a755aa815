#pragma once
#include "core/scene/SceneAbstract.h"
#include "core/sound/AudioMixerControl.h"
#include "core/view/LightManager.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

class FlexibleScreen;

// A screen on a canvas of a sub-scene that has more to do than vanish while the treasure shelf or the draws are open.
class ITreasureAvoidAction {
public:
    virtual void OpenTreasureAction() = 0;
    virtual void CloseTreasureAction() = 0;
};

// What the scenes inside the out-game have in common. Each begins its preparation with its own setting:
//
//     co_await PrepareSetting({.light = SceneLightType::UI, .mixer = MIXER_TYPE::WORLD, .bindsCanvases = false});
class SceneOutGameSubSceneBase : public SceneAbstract {
public:
    using MIXER_TYPE = AudioMixerControl::MIXER_TYPE;

    void UnloadSE() override;

    // While a panel covers the scene, its canvases, cameras and particles rest.
    virtual void OnOpenTreasure();
    virtual void OnCloseTreasure();

protected:
    struct Setting {
        std::optional<SceneLightType> light;
        MIXER_TYPE mixer = MIXER_TYPE::TOWN;
        bool bindsCanvases = true;          // to the camera of the out-game UI
        std::vector<std::uint32_t> sounds;  // go with the scene
    };
    Routine PrepareSetting(Setting setting);

    // Which of them come back when the panel has closed.
    static void SetBarsAfterTreasure(bool header, bool footer);

private:
    Ref<FlexibleScreen> flexibleScreen;
    Ref<Camera> editorUICamera;  // lets the scene run by itself

    std::vector<std::uint32_t> sounds;
    std::vector<Ref<Behaviour>> resting;  // canvases and cameras
    std::vector<Ref<GameObject>> restingParticles;

    REFLECT(SceneOutGameSubSceneBase, SceneAbstract, Optional(flexibleScreen), Optional(editorUICamera))
    METHODS(OnOpenTreasure, OnCloseTreasure)
};

}
