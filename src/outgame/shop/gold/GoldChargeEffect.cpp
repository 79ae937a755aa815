/*
 * Plays one bought item's effect with its sound, then a jingle timed from the effect's end; a new
 * play first destroys the one before.
 */
#include "outgame/shop/gold/GoldChargeEffect.h"
#include "core/sound/PlaySE.h"
#include "outgame/shop/SE_ID.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

constexpr float JINGLE_DELAY = 0.05f;

Routine GoldChargeEffect::PlayEffect(Ref<GameObject> parent) {
    DestroyEffect();
    effectControl = effect.Instantiate(*parent);
    effectControl->AddEvent([](EffectControl& played) { played.Object().Destroy(); });
    effectControl->Play();
    // Read before the first wait, as the effect may be gone later.
    const float lifeTime = effectControl->LifeTime();
    co_await Seconds(offsetSEPlayTime);
    if (effectAudio) PlaySE(effectAudio);
    // With a life of 2 s and offsets of 0.5 and 0.3, this waits 1.2 s. A short life would make it
    // negative, hence the 0.
    co_await Seconds(std::max(0.f, lifeTime - offsetSEPlayTime - offsetCompleteTime));
    co_await Seconds(JINGLE_DELAY);
    PlaySE(SE_ID::CHARGE_DIAMOND_EFFECT);
}

void GoldChargeEffect::DestroyEffect() {
    if (effectControl) effectControl->Object().Destroy();
    effectControl = nullptr;
}

}
