#pragma once
#include "core/Game.h"
#include "core/sound/PlaySE.h"
#include "engine/flow/Action.h"
#include "engine/object/Behaviour.h"
#include "scenes/firstrun/SE_ID.h"

namespace Engine {
class Animator;
class Camera;
class RenderTexture;
class Transform;
}
namespace Orbwell {

// The stage on which the five cuts of the first run play, each filmed into a texture.
class PrepareOpeningCutAnimation : public Behaviour {
public:
    void PlayCutAnimation(int index, Ref<RenderTexture> targetTexture, Action<> onFinishAction);
    void OnClose();  // before the textures go

    // ---- For clips
    void PlayShineLetterSE() { PlaySE(SE_ID::SHINE_LETTER); }
    void PlayDropLetterFirstSE() { PlaySE(SE_ID::DROP_LETTER_1); }
    void PlayDropLetterSecondSE() { PlaySE(SE_ID::DROP_LETTER_2); }
    void PlayPommFootStepSE() { PlaySE(SE_ID::POMM_FOOTSTEP); }
    void PlayPommQuestionSE() { PlaySE(SE_ID::POMM_BALLOON_QUESTION); }
    void PlayPommNoteSE() { PlaySE(SE_ID::POMM_BALLOON_NOTE); }

private:
    Routine WaitForEnd(Action<> onFinishAction);

    Ref<Animator> cachedAnimator;
    std::vector<Ref<Camera>> cutAnimationCameraList;  // take turns
    std::vector<Ref<Transform>> cameraRootList;       // the last one serves all further cuts
    RoutineHandle playing;

    REFLECT(PrepareOpeningCutAnimation, Behaviour, Own(cachedAnimator), cutAnimationCameraList, cameraRootList)
    METHODS(PlayShineLetterSE, PlayDropLetterFirstSE, PlayDropLetterSecondSE, PlayPommFootStepSE, PlayPommQuestionSE,
            PlayPommNoteSE)
};

}
