#pragma once
#include "core/Game.h"
#include "events/framework/top/EventSoundManager.h"

namespace Engine {
class ParticleSystem;
class Renderer;
}

namespace Orbwell {

class AudioObject;
class EventAnimatorGameObject;

// A sound that goes on as long as its background is shown.
class EventTopSoundEffectPlayer : public Behaviour {
public:
    void PlaySE();  // unless it does already
    void Stop();
    void SetVolume(float volume);

    std::uint32_t effectSE_ID = 0;

private:
    void OnDestroy() override { Stop(); }

    Ref<AudioObject> sound;

    REFLECT(EventTopSoundEffectPlayer, Behaviour, effectSE_ID)
};

// One of the backgrounds of a direction, which come and go as its state changes. Those that can all fade do so into
// each other: their models, where the materials have a shader that can, with particles and sounds.
class EventTopBackGroundBase : public Behaviour, public ISoundUser {
public:
    enum Kind { Models = 1, Particles = 2, Sounds = 4, All = 7 };

    bool UseBgFade() const { return useBgFade; }
    const std::vector<Ref<EventAnimatorGameObject>>& LightAnimatorObjects() const { return lightAnimatorObjects; }
    const std::vector<Ref<EventAnimatorGameObject>>& BgAnimatorObjects() const { return bgAnimatorObjects; }
    std::vector<std::uint32_t> GetUsedSE() const override;

    virtual void SetUp();

    void ShowBackGround();
    void HideBackGround();
    void FadeInBackGround(float seconds, Action<> onComplete = {});   // shows it first
    void FadeOutBackGround(float seconds, Action<> onComplete = {});  // and then hides it

    // From 0, not to be seen or heard, to 1. Where there is nothing to fade, nobody is called.
    void FadeBackGround(float from, float to, float seconds, Action<> onComplete = {}, int kinds = All);
    void SetFadeValue(float value, int kinds = All);

private:
    struct FadedParticles {
        Ref<ParticleSystem> particles;
        float alpha;
    };

    template<class T>
    std::vector<Ref<T>> Find(Inactive inactive = Inactive::Skip) const;
    const std::vector<FadedParticles>& ParticleSystemList();

    bool useBgFade = false;
    bool isUseBgSoundFade = false;
    bool isUseBgParticleFade = false;
    std::vector<Ref<GameObject>> backGroundObjects;  // what is shown, hidden and faded
    std::vector<Ref<EventAnimatorGameObject>> lightAnimatorObjects, bgAnimatorObjects;

    std::optional<std::vector<Ref<Renderer>>> renderList;
    std::optional<std::vector<FadedParticles>> particleSystemList;
    std::optional<std::vector<Ref<EventTopSoundEffectPlayer>>> soundPlayers;

    REFLECT(EventTopBackGroundBase, Behaviour, useBgFade, isUseBgSoundFade, isUseBgParticleFade, backGroundObjects,
            lightAnimatorObjects, bgAnimatorObjects)
};

}
