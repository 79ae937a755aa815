/*
 * Puts together the guards that block the player during a wait, from three parts: the pomm, the
 * out-game's shield and the common fade. Where there is no shield, the fade takes its place, and
 * each part ends with the guard that was handed out.
 */
#include "ui/loading/Waiting.h"
#include "core/Constant.h"
#include "core/ui/CommonUIManager.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell {

constexpr float DIM_SECONDS = 0.5f;
constexpr float SHADE_ALPHA = 0.4f;

static Guard WithPomm(Guard cover) {
    // The action itself does nothing. It owns both guards, and they are released when it goes.
    const auto both = std::make_shared<std::pair<Guard, Guard>>(std::move(cover), Waiting::Plain());
    return Action<>([both] {});
}

static Guard Faded(float seconds, float alpha) {
    const Ref<CommonUIManager> common = CommonUIManager::I();
    common->ShowFade(Constant::COLOR_BLACK, seconds, 0, alpha);
    return Action<>(common.Get(), [common] { common->HideFade(); });
}

Guard Waiting::Plain() { return CommonUIManager::I()->SimpleLoading()->Show(); }
Guard Waiting::Covered() { return Faded(DIM_SECONDS, 0); }
Guard Waiting::Shielded() { return WithPomm(OutGameShield::present ? OutGameShield::Hold() : Faded(0, 0)); }
Guard Waiting::Shaded() { return WithPomm(Shade()); }
// The shield brings its own darkness; SHADE_ALPHA counts only for the fade.
Guard Waiting::Shade() { return OutGameShield::present ? OutGameShield::Hold(true) : Faded(DIM_SECONDS, SHADE_ALPHA); }
Guard Waiting::Dimmed(float alpha) { return WithPomm(Faded(DIM_SECONDS, alpha)); }

}
