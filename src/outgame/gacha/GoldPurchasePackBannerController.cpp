/*
 * Keeps at most one named banner under its own object and loads it in the background. A new
 * request ends the load before it and destroys the banner that is up; a name that can't be loaded
 * leaves the place empty.
 */
#include "outgame/gacha/GoldPurchasePackBannerController.h"
#include "assets/AssetBundleLoader.h"
#include "assets/binding/AssetBundleContext.h"
#include "core/util/Utility.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

void GoldPurchasePackBannerController::InstantiateSingle(const std::string& name) {
    // Stopped first, or a slow older load could still put its banner beside the new one.
    loading.Stop();
    Utility::DestroySceneObject(std::exchange(banner, nullptr));
    if (!name.empty()) loading = StartRoutine(Load(name));
}

void GoldPurchasePackBannerController::Hide() {
    loading.Stop();
    Utility::SetActiveSceneObject(banner, false);
}

Routine GoldPurchasePackBannerController::Load(std::string name) {
    const auto original = co_await LoadOptional<GameObject>(name);
    if (!original.value) co_return;
    banner = Utility::InstantiateSceneObject(*original.value, Object());
    banner->SetActive(true);
    const auto context = banner->GetComponent<AssetBundleContext>();
    const auto button = context ? context->GetComponent<Button>("button").Component : nullptr;
    if (button) button->onClick.Add(onClick);
}

}
