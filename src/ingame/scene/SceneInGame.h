#pragma once
#include "ingame/stage/InGameParam.h"

namespace Engine {
class Camera;
class Image;
class Sprite;
}

namespace Orbwell {

namespace Net {
enum class InGameType : int;
}

class ScreenAnimationFade;

// The host of a stage: first the puzzle is played in it, and then the result shown. A curtain covers the change.
class SceneInGame : public SceneAbstract {
public:
    using InGameParam = Orbwell::InGameParam;

    // None outside of a stage and its result.
    static Ref<SceneInGame> Current();

    int TargetFrameRate() const override;

    // Ends when the stage has started. For another try the result runs it again, with the parameter changed.
    Routine PrepareSync() override;

    // ---- The curtain

    static std::string GetCurtainTypePath(Net::InGameType type);
    Ref<Sprite> GetCurtainImage() const;
    void SetCurtainImage();
    void ShowFade(float duration, float sAlpha, float eAlpha, Action<> onComplete = {});
    void HideFade(Action<> onComplete = {});

    void LeaveFailed(SceneType) const;  // a stage or a result that couldn't prepare itself

    // What is played when somebody opens the scene without a stage, to have a look at it.
    inline static std::function<Ask<Shared<InGameParam>>()> StageOtherwise;

private:
    Ref<Image> curtaionLeft, curtaionRight;
    Ref<ScreenAnimationFade> fadeCurtain;
    Ref<Camera> fadeCamera;

    REFLECT(SceneInGame, SceneAbstract, curtaionLeft, curtaionRight, fadeCurtain, fadeCamera)
    METHODS(LeaveFailed)
};

class SceneInGamePuzzle : public SceneAbstract {
public:
    int TargetFrameRate() const override;
    Routine PrepareSync() override;

    REFLECT(SceneInGamePuzzle, SceneAbstract)
};

}
