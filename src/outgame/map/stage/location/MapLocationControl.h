#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class AudioObject;
class MapManager;

// The top of a location's background: its sounds, which fade as their sources scroll away, and its look before and
// after it is cleared. Backgrounds are kept for the next visit, and outlive the map.
class MapLocationControl : public Behaviour {
public:
    static constexpr float MinVolume = 0.01f;

    // Each time it is put on a map, and taken off again.
    void Enter(Ref<MapManager> manager);
    void Leave();

    // ---- Sounds

    Routine LoadSE();  // those of all its StageObjects
    void PlaySE(std::uint32_t id, Transform& source, bool loop);
    float GetDistanceVolumeRate(float y) const;  // below 0 for what is very far away
    void FadeAudio(float targetVolume, float time);
    void FadeOutAllAudio();

    // ---- Cleared, or not

    void SetIsClear(bool isClear);
    bool IsClearDirection() const { return isClearDirection; }
    void ClearDirectionPrepare();
    Routine ClearDirectionSequence();

protected:
    void OnWake() override { ClearDirectionInit(); }
    void OnFrame() override;
    void OnDestroy() override { UnloadSE(); }

private:
    // They bring the cleared look by themselves.
    struct ClearDirectionParams {
        std::vector<Ref<GameObject>> EffectObjects;
        std::vector<Ref<Animator>> EffectAnimators;
        float DirectionTime = 0;
        FIELDS(Optional(EffectObjects), Optional(EffectAnimators), DirectionTime)
    };

    struct LocationAudio {
        Ref<Orbwell::AudioObject> AudioObject;
        Ref<Transform> CachedTransform;
    };

    bool Follow(const LocationAudio& audio) const;
    void UnloadSE();
    void ClearDirectionInit();

    float volumeFixedDistance = 2;  // from the middle of the view, up or down
    float muteDistance = 6;
    std::vector<Ref<GameObject>> clearDisableObjects, clearEnableObjects;
    bool isClearDirection = false;
    ClearDirectionParams directionParams;

    Ref<MapManager> mapManager;
    std::set<std::uint32_t> loadedSEIds;
    std::vector<LocationAudio> audioList;
    float worldSEVolume = 0;
    Tween seVolumeTweener;

    REFLECT(MapLocationControl, Behaviour, volumeFixedDistance, muteDistance, Optional(clearDisableObjects),
            Optional(clearEnableObjects), isClearDirection, directionParams)
};

}
