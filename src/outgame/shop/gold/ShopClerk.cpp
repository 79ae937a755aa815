/*
 * Puts a clerk on the out-game's character stage while a shop is open. Appear takes the stage at
 * once and lets Come load the figure in the background; Leave undoes both.
 */
#include "outgame/shop/gold/ShopClerk.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/effect/DrawAboveCanvas.h"
#include "ui/model/CharaFigure.h"

namespace Orbwell {

constexpr float COUNTER_SECONDS = 0.25f;
constexpr int BEHIND_COUNTER = -1;

void ShopClerk::Appear(std::string bundle) {
    // Clears an earlier visit, so that two clerks never stand there.
    Leave();
    stage = OutGameUI::I()->CharaStage()->Take();
    OutGameUI::I()->CharaCamera()->SetEnabled(false);
    if (!bundle.empty()) coming = StartRoutine(Come(std::move(bundle)));
}

Routine ShopClerk::Come(std::string bundle) {
    const auto model = co_await AssetBundleLoader::I()->LoadSync<GameObject>(bundle, {.isQuiet = true});
    co_await Seconds(COUNTER_SECONDS);
    clerkChara = CharaFigure{model.value, clerkAnimatorController}.Instantiate(Object());
    if (!clerkChara) co_return;
    clerkChara->GetComponent<DrawAboveCanvas>()->offset = BEHIND_COUNTER;
    Play("Com_BankAppear");
}

void ShopClerk::Leave() {
    // Stopped first, or Come could still bring a figure after the old one was destroyed.
    coming.Stop();
    Utility::DestroySceneObject(clerkChara);
    stage.GiveBack();
}

void ShopClerk::Play(std::string_view state) const { PlayMotion(clerkChara, state); }

}
