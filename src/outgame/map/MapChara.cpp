/*
 * Loads a pomm's model and its animator controller, stands a copy of the model on this object and
 * plays states on it. A load takes several frames and may be overtaken, so Load draws a number
 * from `request`, and a model that arrives under an older number is dropped. Clear raises the
 * number too, so a load still under way places nothing afterwards.
 */
#include "outgame/map/MapChara.h"
#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/util/OutGameUtil.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Model.h"
#include "ui/model/CharaManager.h"
#include "ui/model/CharaModelFaceControl.h"

namespace Orbwell {

Routine MapChara::Load(int charaId, std::string firstState) {
    if (charaId == loadCharaId) co_return;
    loadCharaId = charaId;
    const int own = ++request;
    const auto isLatest = [this, own] { return request == own; };

    // However this ends without a model, the next call for the same pomm tries again.
    bool hasArrived = false;
    // Runs as the routine ends. An overtaken call must leave `loadCharaId` alone, since it already
    // holds the id of the newer one.
    const Guard attempt({this, [&] {
                             if (isLatest() && !hasArrived) loadCharaId = 0;
                         }});

    const std::string path = motions.empty() ? std::string(CharaManager::MapCharaAnimatorPath()) : motions;
    const auto controller = co_await AssetBundleLoader::I()->LoadSync<AnimatorController>(path);
    if (!controller.value) co_return;
    co_await OutGameUtil::LoadMiddleCharacter(charaId, [&](GameObject& model) {
        if (!isLatest()) return;
        // Has to come before Play, which does nothing while there is no animator.
        InstantiateChara(model, *controller.value);
        Play(firstState);
        hasArrived = true;
    });
}

void MapChara::InstantiateChara(GameObject& model, AnimatorController& controller) {
    // The old model goes once the new one is at hand, so the pomm stays visible during the load.
    Utility::DestroySceneObject(charaObject);
    charaObject = Copy(model, Object());
    charaObject->SetLayerOfAll(Constant::LAYER_MASK_MAP);
    for (const auto& mesh : charaObject->FindComponents<MeshRenderer>(Inactive::Include))
        mesh->sortingOrder = sortingOrder;
    AddComponentIfNotExists<CharaModelFaceControl>(charaObject)->SetUp();
    charaAnimator = charaObject->FindComponent<Animator>(Inactive::Include);
    if (!charaAnimator) charaAnimator = charaObject->AddComponent<Animator>();
    charaAnimator->SetController(controller);
}

void MapChara::Clear() {
    ++request;
    loadCharaId = 0;
    Utility::DestroySceneObject(charaObject);
}

void MapChara::Play(const std::string& state) {
    if (charaAnimator) charaAnimator->Play(state);
}

float MapChara::StateLength() const { return charaAnimator ? charaAnimator->CurrentState().length : 0; }

}
