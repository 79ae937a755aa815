/*
 * Lets a bubble form and burst, with two particle effects that are made on waking and hidden
 * between plays. Forming starts one effect and fades in the bubble's graphics. Bursting cancels
 * that, plays the other effect and, after a wait, lets the bubble form again, with or without
 * particles. The fade has a tween id of its own for each instance, by which a new fade or a burst
 * can end it.
 */
#include "ui/effect/UIFooterButton.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

static void Hide(const Ref<ParticleSystem>& effect) {
    if (effect) effect->Object().SetActive(false);
}

static void Start(const Ref<ParticleSystem>& effect) {
    if (!effect) return;
    // Hiding and clearing first lets an effect that is still playing begin anew, without its old
    // particles.
    Hide(effect);
    effect->Clear();
    effect->Object().SetActive(true);
    effect->Play();
}

void UIFooterButton::OnWake() {
    tweenId = "uifotter_button_" + std::to_string(InstanceId());
    createEffect = MakeEffect(createEffectTemplate);
    breakEffect = MakeEffect(breakEffectTemplate);
    selectedObjectRoot = Object().AddChild("selectRoot");
    selectedObjectRoot->SetLayerOfAll(Object().layer);
    DisableBubbleSprite();
}

Ref<ParticleSystem> UIFooterButton::MakeEffect(const Template<ParticleSystem>& original) {
    if (!original) return nullptr;
    const Ref<ParticleSystem> effect = original.Instantiate(Object());
    Hide(effect);
    return effect;
}

// ---- Forming

void UIFooterButton::PlayCreateEffect() {
    if (!createEffect || !createEffectEnabled) return;
    Start(createEffect);
    PlayCreateUIAlphaAnimation(createEffectInfo.delay);
}

float UIFooterButton::FormingTime() const { return createEffect ? createEffect->duration : 0; }

// The bubble shows when its particles are through, and not before the delay.
void UIFooterButton::PlayCreateUIAlphaAnimation(float delay) {
    // A fade still under way has to end first, or its callback would hide the effect that has just
    // been started.
    KillTweens(tweenId);
    DisableBubbleSprite();
    Sequence fade;
    for (const Ref<Graphic>& part : {bubbleBgRenderers, bubbleHighlightRenderers})
        if (part) fade.Join(TweenField(*part, part->rendererAlpha, 1, createEffectInfo.duration).SetDelay(delay));
    fade.AppendCallback({this, [this] { Hide(createEffect); }});
    // The parts wait for the delay themselves, so the sequence only waits for the rest: with a
    // forming time of 2 and a delay of 0.5 it waits 1.5, and the fade begins at 2.
    fade.SetDelay(FormingTime() - delay).SetId(tweenId);
}

void UIFooterButton::SetBubbleAlpha(float alpha) {
    for (const Ref<Graphic>& part : {bubbleBgRenderers, bubbleHighlightRenderers})
        if (part) part->rendererAlpha = alpha;
}

// ---- Bursting

void UIFooterButton::PlayBreakEffect(bool withRebirth) {
    Engine::CallLater(this, breakEffectInfo.delay, {this, [this, withRebirth] { Burst(withRebirth); }});
}

void UIFooterButton::Burst(bool withRebirth) {
    // Otherwise a running fade would go on raising the bubble's alpha during the burst.
    KillTweens(tweenId);
    Hide(createEffect);
    Start(breakEffect);
    DisableBubbleSprite();
    const float burstTime = breakEffect ? breakEffect->duration : 0;
    Engine::CallLater(this, burstTime, {this, [this] { Hide(breakEffect); }});
    // Counted from the burst, not from the end of the effect: a duration of 1 and a rebirth time
    // of 0.5 give 1.5.
    Engine::CallLater(this, burstTime + breakEffectInfo.rebirthStartTime, {this, [this, withRebirth] {
                                                                               if (withRebirth) PlayCreateEffect();
                                                                               else PlayCreateUIAlphaAnimation();
                                                                           }});
}

void UIFooterButton::HideEffect() {
    Hide(createEffect);
    Hide(breakEffect);
}

void UIFooterButton::SetSelectedRootObject(bool active) {
    if (selectedObjectRoot) selectedObjectRoot->SetActive(active);
}

}
