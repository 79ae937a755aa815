/*
 * Turns a character's id into a model on the screen. Load gets the character's data, which names
 * the model file, and puts model and controller into a shared CharaFigure; Instantiate then makes
 * an object from it and adds the components it lacks. Fetch runs such loads ahead of time, while
 * LoadSEs and PlayMotion work on the finished object.
 */
#include "ui/model/CharaFigure.h"
#include "assets/AssetBundleLoader.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/animation/Animator.h"
#include "ui/effect/DrawAboveCanvas.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

template<class T>
static T& GetOrAdd(GameObject& object) {
    // Inactive ones count too, or the model could get a second component of the same type.
    const auto own = object.FindComponent<T>(Inactive::Include);
    return own ? *own : object.AddComponent<T>();
}

Routine CharaFigure::Load(int charaId, std::string controllerPath, Shared<CharaFigure> figure, bool isQuiet) {
    using Chara = Shared<Net::Chara>;
    const auto chara = co_await Ask<Chara>([&](Reply<Chara> reply) { Data<CharaData>().GetOrRequest(charaId, reply); });
    // Without the data there is no asset name, so both fields stay as they were.
    if (!chara.value) co_return;
    const auto loader = AssetBundleLoader::I();
    const LoadOptions options{.isOptional = true, .isQuiet = isQuiet};
    // Both files are requested before either is awaited. Each may fail alone, so a figure can have
    // a model without a controller.
    auto model = loader->LoadSync<GameObject>(chara.value->ModelMiddleAssetName(), options);
    auto motions = loader->LoadSync<AnimatorController>(controllerPath, options);
    figure->charaResource = (co_await model).value;
    figure->charaController = (co_await motions).value;
}

Routine CharaFigure::Fetch(std::vector<int> charaIds, std::string controllerPath) {
    std::vector<RoutineHandle> loads;
    // The set drops duplicates and the check below drops ids that aren't positive: {5, 0, 5, 3}
    // starts loads for 3 and 5 only.
    for (const int charaId : std::set(charaIds.begin(), charaIds.end())) {
        if (charaId <= 0) continue;
        // Only gives Load a place to write to; its content isn't used here.
        const auto figure = std::make_shared<CharaFigure>();
        loads.push_back(AssetBundleLoader::I()->StartRoutine(Load(charaId, controllerPath, figure, true)));
    }
    // Waits only after all have been started, or they would run one after another.
    for (const RoutineHandle& load : loads) co_await load;
}

Ref<GameObject> CharaFigure::Instantiate(GameObject& parent) const {
    if (!charaResource) return nullptr;
    GameObject& model = Utility::InstantiateSceneObject(*charaResource, parent);
    model.AddComponent<DrawAboveCanvas>();
    GetOrAdd<Animator>(model).SetController(charaController);
    GetOrAdd<AnimationPlaySE>(model);
    GetOrAdd<CharaModelFaceControl>(model).SetUp();
    return model;
}

Routine CharaFigure::LoadSEs(Ref<GameObject> model) {
    // The ids come from the component on the model, so this has to follow Instantiate, which adds
    // it.
    const auto sounds = model ? model->FindComponent<AnimationPlaySE>(Inactive::Include) : nullptr;
    if (sounds && SoundManager::IsValid()) co_await SoundManager::I()->LoadSEsSync(sounds->GetUintSeIds());
}

void PlayMotion(const Ref<GameObject>& model, std::string_view state) {
    const auto animator = model ? model->FindComponent<Animator>(Inactive::Include) : nullptr;
    // A state that the controller lacks is ignored, and the present motion goes on.
    if (animator && animator->HasState(state)) animator->Play(state);
}

}
