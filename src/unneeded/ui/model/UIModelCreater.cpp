/*
 * Create loads the original and, if asked for, an animator controller, then makes the object and
 * adds its components; derived classes supply the loading and choose the extras. The parameter is
 * stored first because Load reads it through Param().
 */
#include "unneeded/ui/model/UIModelCreater.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/OutGameUtil.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

// All is loaded before anything is made, so that a screen that goes meanwhile leaves no model behind.
Routine UIModelCreaterBase::Create(Action<Ref<GameObject>> onComplete, Argument newParam) {
    param = std::move(newParam);
    Ref<GameObject> original;
    // The callbacks write to locals of this routine, which stay alive while it awaits them.
    co_await Load([&](Ref<GameObject> loaded) { original = loaded; });
    Ref<AnimatorController> controller;
    // Without an original the second load is skipped. A missing controller doesn't stop the model,
    // whose animator is then given none.
    if (original && NeedsPlayAnimator())
        co_await GetAnimatorController([&](Ref<AnimatorController> loaded) { controller = loaded; });
    if (!original) co_return onComplete(nullptr);

    GameObject& model = Utility::InstantiateSceneObject(*original, {}, false);
    if (NeedsPlayAnimator()) AddComponentIfNotExists<Animator>(model)->SetController(controller);
    if (NeedsControlFace()) AddComponentIfNotExists<CharaModelFaceControl>(model);
    onComplete(model);
}

Routine UICharaModelCreater::Load(Action<Ref<GameObject>> onFinished) {
    // Every quality other than Low takes the middle loader. The parameter has to hold an int.
    const bool isLow = modelQuality == Net::Chara::ModelQuality::Low;
    const auto load = isLow ? &OutGameUtil::LoadLowCharacter : &OutGameUtil::LoadMiddleCharacter;
    return load(Param().As<int>(), std::move(onFinished));
}

Routine UICharaModelCreater::GetAnimatorController(Action<Ref<AnimatorController>> onFinished) {
    onFinished((co_await AssetBundleLoader::I()->LoadSync<AnimatorController>(animatorControllerAssetPath)).value);
}

}
