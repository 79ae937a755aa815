/*
 * Puts character models on the binders of a view. LoadChara starts LoadModels on the loader, which
 * runs one LoadModel for each binder with a character and waits for them all; these add their
 * models to a shared list, which the action gets at the end.
 */
#include "assets/binding/AssetBundleContextUtil.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/OutGameUtil.h"
#include "core/util/SceneObjects.h"
#include "engine/animation/Animator.h"
#include "engine/object/Transform.h"
#include "ui/model/CharaManager.h"

namespace Orbwell::AssetBundleContextUtil {

using Models = std::vector<Ref<GameObject>>;

static Routine LoadModel(Ref<AssetBundleBinder> binder, Shared<Models> models) {
    const int charaId = binder->GetInt(CharaID);
    const std::string animation = binder->GetString(CharaDefaultAnimation);
    std::string animatorName = binder->GetString(CharaAnimator);
    if (animatorName.empty()) animatorName = CharaManager::PommInfoCharaAnimatorPath(charaId);

    // Loaded before the character, so that the copy gets its controller as soon as it is made.
    const auto controller = co_await AssetBundleLoader::I()->LoadSync<AnimatorController>(animatorName);
    co_await OutGameUtil::LoadLowCharacter(charaId, [=](GameObject& pattern) {
        // The view may have gone while the character was loading; then there is nothing to put the
        // model on.
        if (!binder) return;
        GameObject& model = Copy(pattern, binder->Object());
        Initialize(model.Transform());
        if (const auto animator = model.FindComponent<Animator>(Inactive::Include)) {
            animator->SetController(controller.value);
            animator->Play(animation);
        }
        model.SetLayerOfAll(binder->Object().layer);
        models->push_back(model);
    });
}

static Routine LoadModels(std::vector<Ref<AssetBundleBinder>> binders, Action<Models> action) {
    const auto models = std::make_shared<Models>();
    std::vector<RoutineHandle> loading;
    // GetInt gives 0 where the binder names no character, so such binders are left out.
    for (const auto& binder : binders)
        if (binder->GetInt(CharaID) > 0)
            loading.push_back(AssetBundleLoader::I()->StartRoutine(LoadModel(binder, models)));
    for (const RoutineHandle& one : loading) co_await one;
    action(*models);
}

void LoadChara(Ref<AssetBundleContext> context, Action<Models> action) {
    // The action is called in either case, with an empty list when there is no context or no
    // model.
    if (context) AssetBundleLoader::I()->StartRoutine(LoadModels(context->GetBinders(CharaRoot, true), action));
    else action({});
}

}
