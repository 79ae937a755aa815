#pragma once
#include <set>
#include "core/Game.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

class AudioObject;
class EventEffectController;

// An object of an event that moves: scenery, props, decorations, pomms. It rests until something plays it. Its clips
// also call for its sounds, for music and for its effects, by events named like the methods at the end. The text of
// "PlaySE" may hold, with commas between them:
//
//     12                  the sound, where the event has no number; it comes first
//     loop, stoploop      the one sound that goes on, until it is told to stop
//     once                never again in the life of this object
//     disenvironmental    also heard where the sounds of the place are not
//
// That of "PlayBGM" is "fade out,fade in,comes with the program", as in "1.5,0.8,false", that of "StopBGM" its fade.
class EventAnimatorGameObject : public Behaviour {
public:
    // ---- Motion. Without a state: the one that the template begins with, or else the present one.

    void PlayAnimation(StateName state = 0, int layer = 0, float normalizedTime = 0);
    void PlayAnimationCrossFade(StateName state, int layer, float fadeTime, bool inheritsTime = false);
    void StopAnimation();  // and stay as it is

    bool IsPlayingTargetAnimationState(const std::string& state) const;
    bool IsPlayingTargetTagState(const std::string& tag) const;
    bool IsAnimatorStatePlayOver(const std::string& state, float normalizedTime) const;
    float CurrentAnimatorStateNormalizedTime() const;
    float CurrentAnimatorStateLength() const;

    Ref<Animator> AnimatorUnit() const { return Object().GetComponent<Animator>(); }

    // ---- Its effects, by the names of their objects in any case

    Ref<EventEffectController> GetEffect(std::string_view name) const;

    // ---- Sounds. Whoever shows the object loads what it will play.

    std::vector<std::uint32_t> GetUsedSE();
    void SetSoundDistanceRefer(Ref<GameObject> listener, float falloff);  // of the volume, for each unit of distance
    float GetPlaySEVolume() const;

    void StopLoopSE();
    void FadeOutLoopSE(float seconds);
    void FadeInLoopSE(float seconds);
    void SeAllSeVolume(float volume);

    // Sounds that were started elsewhere and now belong to it.
    void AddLoopAudioData(Ref<AudioObject> sound);
    void AddNewNormalAudioData(Ref<AudioObject> sound);

    // ---- What its clips call

    void PlaySE(const ClipEvent& event);
    void PlayBGM(const ClipEvent& event);
    void StopBGM(std::string fadeOutTime);
    void PauseBGM();
    void UnpauseBGM();
    void PlayEffect(std::string name);
    void StopEffect(std::string name);

    // ---- Only other editions call these

    bool IsEffectStop(std::string_view name) const;
    void FadeOutAllSE(float seconds);
    void FadeInAllSE(float seconds);

protected:
    void OnWake() override;
    void OnDestroy() override { StopLoopSE(); }

    // Again after its model has changed.
    void Init();
    virtual void OnInit() {}

    // Of the states that begin anywhere, the first one is never meant: contents of events count on it.
    virtual bool IsFirstRandomStartMeant() const { return false; }

    // Hears of each event of each clip, to find out what will be needed.
    void ScanAnimationEvent();
    virtual void BeforeScanAnimationEvent() { usedSEs.clear(); }
    virtual void OnScanAnimationEvent(const ClipEvent& event);

private:
    bool IsAnimationRandomStart(int stateHash) const;
    Ref<AudioObject> Play(std::uint32_t id, bool loops, bool isEnvironmental) const;
    void FollowDistance();
    Routine AudioObjectManageThread();

    bool animationRandomStart = false;
    std::vector<std::string> animationRandomStartStateName;  // none: all of them
    std::string animationStartState;
    std::vector<Ref<EventEffectController>> effectUnit;

    Ref<AudioObject> loopAudioObject;
    std::vector<Ref<AudioObject>> audioObjects;
    Ref<GameObject> distanceReferObject;
    float distanceVolumeFalloff = 0;
    std::set<std::uint32_t> usedSEs, playedSEs;
    bool isScanned = false;
    Tween seFadeInTweener;
    RoutineHandle audioObjectManageRoutine;

    REFLECT(EventAnimatorGameObject, Behaviour, animationRandomStart, animationRandomStartStateName,
            animationStartState, effectUnit)
    METHODS(PlaySE, PlayBGM, StopBGM, PauseBGM, UnpauseBGM, PlayEffect, StopEffect)
};

}
