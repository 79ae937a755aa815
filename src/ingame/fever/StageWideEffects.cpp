/*
 * Shows effects over the whole stage by their kind. Play loads an effect's bundle the first time,
 * keeps the overlay in effects and afterwards just restarts it, while Stop hides it again.
 * Announce wraps both with a sound and a fixed time from KINDS.
 */
#include "ingame/fever/StageWideEffects.h"
#include "assets/AssetBundleLoader.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/PlaySE.h"
#include "ingame/skill/Powers.h"
#include "ui/getchara/SE_ID.h"

namespace Orbwell {

// By kind.
constexpr struct {
    const char* bundle;
    float seconds = 0;
} KINDS[] = {
    {"effect/fervereffect.ab"},           {"effect/ferverfadeeffect.ab", 1.45f}, {"effect/carnivaleffect.ab", 2},
    {"effect/magicarroweffect.ab", 2.5f}, {"effect/magicboomeffect.ab", 2.5f},   {"effect/magicemptyeffect.ab", 2.5f},
};

std::vector<std::string> StageWideEffects::Bundles() {
    std::vector<std::string> bundles;
    for (const auto& kind : KINDS) bundles.push_back(kind.bundle);
    return bundles;
}

Routine StageWideEffects::Play(Kind kind) {
    if (!effects[kind]) {
        const auto pattern = (co_await LoadOptional<GameObject>(KINDS[int(kind)].bundle)).value;
        // A bundle that can't be loaded just means no picture; Announce still sounds and waits.
        if (!pattern) co_return;
        // Checked again, as another Play of this kind may have made the overlay while this one was
        // loading.
        if (!effects[kind]) effects[kind] = Powers::ShowOverlay(*pattern).AddComponent<ParticleEffect>();
    }
    Stop(kind);  // so that its motion begins anew
    effects[kind]->Object().SetActive(true);
    effects[kind]->Play();
}

void StageWideEffects::Stop(Kind kind) {
    if (!effects[kind]) return;
    effects[kind]->Stop();
    effects[kind]->Object().SetActive(false);
}

Routine StageWideEffects::Announce(Kind kind) {
    co_await Play(kind);
    // Hides the effect when the routine's scope is left, after the wait below.
    const Guard shown({this, [this, kind] { Stop(kind); }});
    PlaySE(SE_ID::GACHA_SKILL_LEVEL_UP);
    co_await Seconds(KINDS[int(kind)].seconds);
}

}
