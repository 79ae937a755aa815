/*
 * Covers the top and uncovers it by one tween over a value from 0, free, to 1, covered. The state
 * keeps the kind of cover, so that Hide opens it the way Show closed it: by alpha for a color, by
 * the size of the hole for a mask. The image stays enabled and the shield held until the opening
 * has ended.
 */
#include "events/framework/top/EventTopUiFadeBase.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/Collections.h"
#include "events/framework/SE_ID.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/filter/InvertMaskImage.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

constexpr float MaskScale = 2;

void EventTopUiFadeBase::OnWake() {
    for (const std::uint32_t id : GetUsedAudio())
        if (const auto sounds = SoundManager::I()) sounds->LoadSE(id);
    fadeImage->SetEnabled(false);
}

void EventTopUiFadeBase::OnDestroy() {
    for (const std::uint32_t id : GetUsedAudio())
        if (const auto sounds = SoundManager::I()) sounds->UnloadSE(id);
}

std::uint32_t EventTopUiFadeBase::SoundOf(int, bool) const { return SE_ID::EVENT_MASK_FADE; }
std::vector<std::uint32_t> EventTopUiFadeBase::GetUsedAudio() const { return {SE_ID::EVENT_MASK_FADE}; }

// ---- Covering

void EventTopUiFadeBase::Show(Color color, float seconds, Ease ease, Action<> onComplete) {
    if (!Begin(State::ColorFade)) return;
    lastFaderType = COLOR;
    // With no sprite and a hole of size 0, alpha alone decides how much is covered.
    maskImage->sprite = nullptr;
    fadeImage->color = color;
    SetHole(0);
    Play(state, 0, 1, seconds, ease, std::move(onComplete));
}

void EventTopUiFadeBase::Show(int maskFade, float seconds, Ease ease, Action<> onComplete) {
    if (!HasIndex(maskFades, maskFade)) return Show(Color(0, 0, 0, 1), seconds, ease, std::move(onComplete));
    if (!Begin(State::MaskFade)) return;
    lastFaderType = maskFade;
    maskImage->sprite = maskFades[std::size_t(maskFade)].MaskSprite;
    fadeImage->color = maskFades[std::size_t(maskFade)].FadeColor;
    // A color fade that opened before has left alpha at 0; here only the hole may move.
    SetAlpha(1);
    Play(state, 0, 1, seconds, ease, std::move(onComplete));
}

bool EventTopUiFadeBase::Begin(State next) {
    if (state != State::None) return false;
    state = next;
    fadeImage->SetEnabled(true);
    if (const auto hub = OutGameUI::I()) shield = hub->Shield()->Hold();
    return true;
}

// ---- Uncovering

void EventTopUiFadeBase::Hide(float seconds, Ease ease, Action<> onComplete) {
    // Emptied when the opening begins, so that a Show in the midst of it is accepted. Play gets
    // the old kind as an argument, since the field no longer tells it.
    const State kind = std::exchange(state, State::None);
    if (kind == State::None) return;
    Play(kind, 1, 0, seconds, ease, {this, [this, onComplete] {
                                         fadeImage->SetEnabled(false);
                                         shield.GiveBack();
                                         onComplete();
                                     }});
}

// ---- How far it is covered

void EventTopUiFadeBase::Play(State kind, float from, float to, float seconds, Ease ease, Action<> onComplete) {
    const auto cover = [this, kind](const float& covered) {
        kind == State::MaskFade ? SetHole(1 - covered) : SetAlpha(covered);
    };
    // The old tween would go on writing the same hole or alpha.
    tweener.Kill();
    // Jumps to the start value: a Hide at 0.4 covered opens from 1.
    cover(from);
    if (const std::uint32_t sound = SoundOf(lastFaderType, from < to)) PlaySE(sound);
    tweener = TweenFromTo(this, from, to, seconds, cover).SetEase(ease).OnComplete(std::move(onComplete));
}

void EventTopUiFadeBase::SetHole(float openness) {
    // A sprite 500 wide gives a hole of 1000 at openness 1 and of 250 at 0.25.
    maskImage->Rectangle().SetSize(maskImage->NaturalSize() * MaskScale * openness);
}

void EventTopUiFadeBase::SetAlpha(float alpha) { fadeImage->rendererAlpha = alpha; }

}
