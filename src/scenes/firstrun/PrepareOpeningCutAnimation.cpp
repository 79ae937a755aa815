/*
 * Starts a numbered cut's animator state, moves one of a few cameras to the cut's root and lets it
 * draw into the caller's texture, then runs the caller's action once the state has played through.
 * A camera stays on after its cut, so the last picture remains live until OnClose detaches it.
 */
#include "scenes/firstrun/PrepareOpeningCutAnimation.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Texture.h"
#include "engine/object/Transform.h"

namespace Orbwell {

constexpr std::array animationStateNames{"FirstCut", "SecondCut", "ThirdCut", "FourthCut", "FifthCut"};

void PrepareOpeningCutAnimation::PlayCutAnimation(int index, Ref<RenderTexture> targetTexture,
                                                  Action<> onFinishAction) {
    cachedAnimator->Play(animationStateNames.at(index));
    cachedAnimator->Advance(0);

    Camera& camera = *cutAnimationCameraList[index % cutAnimationCameraList.size()];
    // With three roots, cuts 0 and 1 use their own and cuts 2, 3 and 4 share the third. With two
    // cameras, cut 2 takes back the one that filmed cut 0.
    const Transform& root = *cameraRootList[std::min<std::size_t>(index, cameraRootList.size() - 1)];
    camera.Object().SetParent(root.Object(), Keep::LocalValues);
    camera.Object().SetAsFirstSibling();
    camera.target = targetTexture;
    camera.SetEnabled(true);
    RestartRoutine(playing, WaitForEnd(std::move(onFinishAction)));
}

Routine PrepareOpeningCutAnimation::WaitForEnd(Action<> onFinishAction) {
    co_await Until([this] { return cachedAnimator->CurrentState().normalizedTime >= 1; });
    onFinishAction();
}

// Without a texture they would draw on the screen.
void PrepareOpeningCutAnimation::OnClose() {
    for (const Ref<Camera>& camera : cutAnimationCameraList) {
        camera->target = nullptr;
        camera->SetEnabled(false);
    }
}

}
