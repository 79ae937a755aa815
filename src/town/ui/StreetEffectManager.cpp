/*
 * Plays the effects of the street from small pools. OnWake fills each pool with copies of its
 * template; the Play methods take the next copy through GetEffect, most of them by way of PlayAt,
 * which sets layer and place before starting it. No copy is ever handed back: when calls outrun a
 * pool, the one used longest ago is stopped and used again. OnWake must run first, since GetEffect
 * indexes the list without checking that it is filled.
 */
#include "town/ui/StreetEffectManager.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "town/SE_ID.h"
#include "town/ui/WorldWidget.h"
#include "town/view/TownCameraManager.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

// Each number is how many effects of a kind can be seen at once. With 1, a new call cuts off the
// one before.
constexpr int PommLevelUpPool = 1, BuildingGradeUpPool = 1, BuildingBuildPool = 3, StreetExtendPool = 1,
              HideTobbinPool = 2;
constexpr const char* PommLevelUpAnimationName = "TownPommLevelUP_EF";
constexpr const char* BuildingGradeUpAnimationName = "BuildingGradeUP";

void StreetEffectManager::OnWake() {
    pommLevelUpEffectInfo.Make(pommLevelUpEffect, *effectRoot, PommLevelUpPool);
    buildingGradeUpEffectInfo.Make(buildingGradeUpEffect, *effectRoot, BuildingGradeUpPool);
    buildingBuildEffectInfo.Make(buildingBuildEffect, *effectRoot, BuildingBuildPool);
    streetExtendEffectInfo.Make(streetExtendEffect, *effectRoot, StreetExtendPool);
    // These copies go under the widget root, because they are placed by their WorldWidget and not
    // by PlayAt.
    hideTobbinEffectInfo.Make(hideTobbinEffect, *widgetRoot, HideTobbinPool);
}

void StreetEffectManager::PlayPommLevelUpEffect(Vec3 place, int layer) {
    PlayAt(pommLevelUpEffectInfo, place, layer).Animator()->Play(PommLevelUpAnimationName);
}
void StreetEffectManager::PlayBuildingGradeUpEffect(Vec3 place) {
    PlayAt(buildingGradeUpEffectInfo, place, TownCameraManager::NonBlurLayer)
        .Animator()
        ->Play(BuildingGradeUpAnimationName);
}
void StreetEffectManager::PlayBuildingBuildEffect(Vec3 place) {
    PlayAt(buildingBuildEffectInfo, place, TownCameraManager::BlurLayer);
}
// Decorations draw from the same pool as buildings, so both together have three copies; only the
// layer differs.
void StreetEffectManager::PlayDecoBuildEffect(Vec3 place) {
    PlayAt(buildingBuildEffectInfo, place, TownCameraManager::NonBlurLayer);
}
void StreetEffectManager::PlayStreetExtendEffect(Vec3 place) {
    PlayAt(streetExtendEffectInfo, place, TownCameraManager::BlurLayer);
}

void StreetEffectManager::PlayHideTobbinEffect(Vec3 place) {
    PlaySE(SE_ID::TOWN_HIDE_TOBBIN_FIND_EFFECT);
    EffectControl& effect = hideTobbinEffectInfo.GetEffect();
    effect.Play();
    // There is no transform to follow, so the place is given by itself and not as an offset from
    // an object.
    effect.Object().GetComponent<WorldWidget>()->Follow(nullptr, place);
}

EffectControl& StreetEffectManager::PlayAt(EffectInfo& info, Vec3 place, int layer) {
    EffectControl& effect = info.GetEffect();
    // The layer is set on every use, as a shared copy may still have the one from its last call.
    effect.Object().SetLayerOfAll(layer);
    effect.CachedTransform().SetWorldPosition(place);
    effect.Play();
    return effect;
}

// ---- In turn

void StreetEffectManager::EffectInfo::Make(const Template<EffectControl>& pattern, GameObject& root, int maxId) {
    while (maxId-- > 0) effectList.push_back(pattern.Instantiate(root));
}

EffectControl& StreetEffectManager::EffectInfo::GetEffect() {
    EffectControl& effect = *effectList[currentId];
    // The index goes round: with three copies it runs 0, 1, 2, 0, so a fourth call gets the first
    // copy again.
    currentId = (currentId + 1) % effectList.size();
    // A copy that is still playing is stopped, so the caller's Play starts it afresh.
    effect.Stop();
    return effect;
}

}
