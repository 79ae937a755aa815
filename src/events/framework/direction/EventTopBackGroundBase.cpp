/*
 * Shows and hides the objects of one background and fades their models, particles and looping
 * sounds with a single value from 0 to 1. The parts to fade are searched for once and then kept in
 * three lists, which SetUp can fill early and SetFadeValue fills when they are missing.
 * FadeBackGround sets the first value and lets a tween call SetFadeValue for the rest. The fades
 * in and out wrap it, so that the objects are active while it runs.
 */
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "core/sound/AudioObject.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/tween/Tween.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/kit/SoundsOf.h"

namespace Orbwell {

// ---- Its sounds

void EventTopSoundEffectPlayer::PlaySE() {
    // The field also tells whether it plays, so a second call doesn't lay another loop over the
    // first.
    if (!sound && SoundManager::I()) sound = SoundManager::I()->PlaySE(effectSE_ID, 1, 1, true);
}

void EventTopSoundEffectPlayer::Stop() {
    // The field is emptied as the sound is taken out, so stopping twice does no harm and PlaySE
    // can start anew.
    if (const auto playing = std::exchange(sound, nullptr)) playing->StopLoop();
}

void EventTopSoundEffectPlayer::SetVolume(float volume) {
    if (sound) sound->SetVolume(volume);
}

// ---- What it consists of, each kind when it is first needed

template<class T>
std::vector<Ref<T>> EventTopBackGroundBase::Find(Inactive inactive) const {
    std::vector<Ref<T>> found;
    for (const Ref<GameObject>& part : backGroundObjects)
        if (part) std::ranges::copy(part->FindComponents<T>(inactive), std::back_inserter(found));
    return found;
}

const std::vector<EventTopBackGroundBase::FadedParticles>& EventTopBackGroundBase::ParticleSystemList() {
    if (!particleSystemList) {
        // The alpha is noted before the first fade overwrites it. With 0.6, a value of 0.5 gives
        // 0.3; if that were read again as the start, the particles would grow fainter with each
        // fade.
        particleSystemList.emplace();
        for (const auto& particles : Find<ParticleSystem>())
            particleSystemList->push_back({particles, particles->startColor.a});
    }
    return *particleSystemList;
}

void EventTopBackGroundBase::SetUp() {
    if (!useBgFade) return;
    renderList = Find<Renderer>();
    if (isUseBgParticleFade) ParticleSystemList();
    if (isUseBgSoundFade) soundPlayers = Find<EventTopSoundEffectPlayer>();
}

// It is mostly asked while it is hidden.
std::vector<std::uint32_t> EventTopBackGroundBase::GetUsedSE() const {
    std::vector<std::uint32_t> ids = SoundsOf(lightAnimatorObjects);
    std::ranges::copy(SoundsOf(bgAnimatorObjects), std::back_inserter(ids));
    for (const auto& player : Find<EventTopSoundEffectPlayer>(Inactive::Include)) ids.push_back(player->effectSE_ID);
    return ids;
}

// ---- Showing it

void EventTopBackGroundBase::ShowBackGround() {
    Utility::SetActiveAllSceneObject(backGroundObjects, true);
    // The search skips what is inactive, so the objects have to be switched on before it.
    for (const auto& player : Find<EventTopSoundEffectPlayer>()) player->PlaySE();
}

void EventTopBackGroundBase::HideBackGround() {
    // For the same reason the players are stopped first: once hidden, they would not be found.
    for (const auto& player : Find<EventTopSoundEffectPlayer>()) player->Stop();
    Utility::SetActiveAllSceneObject(backGroundObjects, false);
}

void EventTopBackGroundBase::FadeInBackGround(float seconds, Action<> onComplete) {
    ShowBackGround();
    FadeBackGround(0, 1, seconds, std::move(onComplete));
}

void EventTopBackGroundBase::FadeOutBackGround(float seconds, Action<> onComplete) {
    FadeBackGround(1, 0, seconds, {this, [this, onComplete = std::move(onComplete)] {
                                       // Hiding comes before the caller's action, which can
                                       // therefore count on the background being gone. With all
                                       // kinds, the fade is left out only if there are no objects,
                                       // and then there is nothing to hide.
                                       HideBackGround();
                                       onComplete();
                                   }});
}

void EventTopBackGroundBase::FadeBackGround(float from, float to, float seconds, Action<> onComplete, int kinds) {
    if (!soundPlayers) soundPlayers = Find<EventTopSoundEffectPlayer>();
    // The kinds are compared as a whole here, not bit by bit: Particles | Sounds, which is 6, only
    // asks whether there are objects. Particles alone count only if their list has been filled
    // already.
    const bool hasAny = kinds == Particles ? particleSystemList && !particleSystemList->empty()
                        : kinds == Sounds  ? !soundPlayers->empty()
                                           : !backGroundObjects.empty();
    if (!hasAny) return;
    // Set at once, so that nothing shows at its old strength before the tween's first step.
    SetFadeValue(from, kinds);
    TweenFromTo(this, from, to, seconds, [this, kinds](const float& value) {
        SetFadeValue(value, kinds);
    }).OnComplete(std::move(onComplete));
}

// Other shaders keep their look.
static void Fade(Renderer& renderer, float value) {
    if (renderer.sharedMaterials.empty() || !renderer.sharedMaterials[0]) return;
    const std::string& shader = renderer.sharedMaterials[0]->shader;
    // Each shader is dimmed by a property of its own. For the tint, full strength is 0.5: a value
    // of 1 gives an alpha of 0.5, and a value of 0.5 gives 0.25.
    if (shader == "Orbwell/StreetRoad") renderer.OwnMaterial().color = Color(1, 1, 1, value);
    else if (shader == "Particles/Alpha Blended")
        renderer.OwnMaterial().SetColor("_TintColor", Color(0.5f, 0.5f, 0.5f, value * 0.5f));
    else if (shader == "Unlit/Transparent VertexColor Custom") renderer.OwnMaterial().SetFloat("_Alpha", value);
}

void EventTopBackGroundBase::SetFadeValue(float value, int kinds) {
    if (kinds & Models) {
        if (!renderList) renderList = Find<Renderer>();
        for (const auto& renderer : *renderList)
            if (renderer) Fade(*renderer, value);
    }
    // The color becomes white and only the alpha is kept from the start. Particles with further
    // start colors are left as they are.
    if (kinds & Particles)
        for (const auto& [particles, alpha] : ParticleSystemList())
            if (particles && particles->otherStartColors.empty()) particles->startColor = Color(1, 1, 1, alpha * value);
    if (kinds & Sounds) {
        if (!soundPlayers) soundPlayers = Find<EventTopSoundEffectPlayer>();
        for (const auto& player : *soundPlayers)
            if (player) player->SetVolume(value);
    }
}

}
