/*
 * Creates a character's model in a routine of its own: first the shared controller, then the model
 * file, then an instance that already plays "IdleB" when the callback gets it. If the controller
 * is missing, the model isn't even requested.
 */
#include "ui/model/CharaManager.h"
#include "assets/AssetBundleLoader.h"
#include "core/time/RoutineManager.h"
#include "core/util/OutGameUtil.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell::CharaManager {

static Routine PlayCreate(int charaId, Action<GameObject&> onCreated) {
    const auto controller =
        co_await AssetBundleLoader::I()->LoadSync<AnimatorController>(PommInfoCharaAnimatorPath(charaId));
    if (!controller.value) co_return;
    // Captures by value, so the handler has its own hold on the controller and the callback.
    co_await OutGameUtil::LoadMiddleCharacter(charaId, [=](GameObject& original) {
        GameObject& model = Utility::InstantiateSceneObject(original);
        const auto own = model.FindComponent<Animator>(Inactive::Include);
        Animator& animator = own ? *own : model.AddComponent<Animator>();
        // Has to come before Play, which looks for its state in the controller.
        animator.SetController(controller.value);
        animator.Play("IdleB");
        // A model without this component simply keeps its face; none is added here.
        if (const auto face = model.FindComponent<CharaModelFaceControl>(Inactive::Include)) face->SetUp();
        onCreated(model);
    });
}

void CreateCharaModel(int charaId, Action<GameObject&> onCreated) {
    RoutineManager::Start(PlayCreate(charaId, std::move(onCreated)));
}

}
