#include "assets/binding/AssetBundleContextUtil.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/CharaManager.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/Transform.h"
#include "engine/animation/Animator.h"

namespace Orbwell::AssetBundleContextUtil {

using Models = std::vector<Ref<GameObject>>;

static Routine LoadModel(Ref<AssetBundleBinder> binder, std::shared_ptr<Models> models) {
    const int charaId = binder->GetInt(CharaID);
    const std::string animation = binder->GetString(CharaDefaultAnimation);
    std::string animatorName = binder->GetString(CharaAnimator);
    if (animatorName.empty()) animatorName = CharaManager::PommInfoCharaAnimatorPath(charaId);

    const Ref<AssetBundleLoader> loader = AssetBundleLoader::I();
    const auto controller = co_await loader->LoadSync<AnimatorController>(animatorName);
    const auto chara = co_await Ask<std::shared_ptr<Net::Chara>>([&](Reply<std::shared_ptr<Net::Chara>> reply) {
        GlobalDataManager::I()->Data.Chara.GetOrRequest(charaId, std::move(reply));
    });
    if (!chara.value) co_return;
    const auto pattern = co_await loader->LoadSync<GameObject>(chara.value->ModelLowAssetName());
    if (!pattern.value || !binder) co_return;

    GameObject& model = Copy(*pattern.value, binder->Object());
    Initialize(model.Transform());
    if (const auto animator = model.FindComponent<Animator>(Inactive::Include)) {
        animator->SetController(controller.value);
        animator->Play(animation);
    }
    model.SetLayerOfAll(binder->Object().layer);
    models->push_back(model);
}

static Routine LoadModels(std::vector<Ref<AssetBundleBinder>> binders, Action<Models> action) {
    const auto models = std::make_shared<Models>();
    std::vector<RoutineHandle> loading;
    for (const auto& binder : binders)
        if (binder->GetInt(CharaID) > 0)
            loading.push_back(AssetBundleLoader::I()->StartRoutine(LoadModel(binder, models)));
    for (const RoutineHandle& one : loading) co_await one;
    action(*models);
}

void LoadChara(Ref<AssetBundleContext> context, Action<Models> action) {
    if (context) AssetBundleLoader::I()->StartRoutine(LoadModels(context->GetBinders(CharaRoot, true), action));
    else action({});
}

}
