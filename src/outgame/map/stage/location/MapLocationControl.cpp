/*
 * Plays a location's sounds at a volume that follows the height of each source, and switches
 * objects for the look before and after clearing. LoadSE must have finished before PlaySE lets a
 * sound through. What plays is kept in audioList, which OnFrame goes through to set volumes and
 * drop what is over. All volumes are scaled by worldSEVolume, which is 0 until FadeAudio raises
 * it. For the clear direction, ClearDirectionPrepare comes before ClearDirectionSequence.
 */
#include "outgame/map/stage/location/MapLocationControl.h"
#include "core/sound/AudioObject.h"
#include "core/sound/SoundManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/stage/location/StageObject.h"

namespace Orbwell {

void MapLocationControl::Enter(Ref<MapManager> manager) {
    mapManager = manager;
    ClearDirectionInit();
}

void MapLocationControl::Leave() {
    // This also kills the tween, which could otherwise write over the 0 that follows.
    FadeOutAllAudio();
    worldSEVolume = 0;
}

// ---- Sounds

Routine MapLocationControl::LoadSE() {
    // A set, because several objects may use the same sound, which is then loaded and unloaded
    // once.
    std::set<std::uint32_t> ids;
    for (const auto& object : Object().FindComponents<StageObject>(Inactive::Include)) {
        object->SetMapLocationControl(*this);
        for (const int id : object->GetSEIds()) ids.insert(id);
    }
    const std::vector<std::uint32_t> list(ids.begin(), ids.end());
    co_await SoundManager::I()->LoadSEsSync(list);
    // Only now does PlaySE accept these ids, so none is played while it is still loading.
    loadedSEIds.merge(ids);
}

void MapLocationControl::UnloadSE() {
    const auto sounds = SoundManager::I();
    if (!sounds) return;
    FadeOutAllAudio();
    for (const std::uint32_t id : std::exchange(loadedSEIds, {})) sounds->UnloadSE(id);
}

void MapLocationControl::PlaySE(std::uint32_t id, Transform& source, bool loop) {
    if (!loadedSEIds.contains(id) || !mapManager || !mapManager->GetEnableMapCamera()) return;
    const float rate = GetDistanceVolumeRate(source.WorldPosition().y);
    // A single sound too quiet to hear isn't started. A loop is, since its source may come nearer
    // later.
    if (loop || rate >= MinVolume) audioList.push_back({SoundManager::I()->PlaySE(id, 1, 1, loop), source});
}

float MapLocationControl::GetDistanceVolumeRate(float y) const {
    // With distances 2 and 6, a source at y = 1 has the full volume, one at -4 half of it (1 - 2 /
    // 4), and one at 8 gets -0.5 times it, which Follow raises to 0.
    const float beyond = std::max(std::abs(y) - volumeFixedDistance, 0.f);
    return beyond == 0 ? worldSEVolume : worldSEVolume * (1 - beyond / (muteDistance - volumeFixedDistance));
}

void MapLocationControl::OnFrame() {
    std::erase_if(audioList, [this](const LocationAudio& audio) { return !Follow(audio); });
}

// False once it is over. A loop goes on unheard while it is far away.
bool MapLocationControl::Follow(const LocationAudio& audio) const {
    const auto& [sound, source] = audio;
    if (!sound) return false;
    // Without its source a sound can't be placed any more, so it fades out and leaves the list.
    if (!source) return sound->FadeOut(), false;
    const float rate = GetDistanceVolumeRate(source->WorldPosition().y);
    if (rate < MinVolume && !sound->Loop()) return sound->Stop(), false;
    sound->SetVolume(std::max(rate, 0.f));
    return true;
}

void MapLocationControl::FadeAudio(float targetVolume, float time) {
    seVolumeTweener.Kill();
    // The tween changes only the common factor. Sounds that play take it over in OnFrame.
    seVolumeTweener = TweenField(*this, worldSEVolume, targetVolume, time);
}

void MapLocationControl::FadeOutAllAudio() {
    seVolumeTweener.Kill();
    for (const LocationAudio& audio : std::exchange(audioList, {}))
        if (audio.AudioObject) audio.AudioObject->FadeOut();
}

// ---- Cleared, or not

void MapLocationControl::SetIsClear(bool isClear) {
    Utility::SetActiveAllSceneObject(clearDisableObjects, !isClear);
    Utility::SetActiveAllSceneObject(clearEnableObjects, isClear);
}

void MapLocationControl::ClearDirectionInit() {
    Utility::SetActiveAllSceneObject(directionParams.EffectObjects, false);
    for (const auto& animator : directionParams.EffectAnimators) SetEnableCheck(animator, false);
}

void MapLocationControl::ClearDirectionPrepare() {
    Utility::SetActiveAllSceneObject(clearEnableObjects, false);
    Utility::SetActiveAllSceneObject(directionParams.EffectObjects, true);
}

Routine MapLocationControl::ClearDirectionSequence() {
    // The animators stay off until here, so the effects that ClearDirectionPrepare has made active
    // start together.
    for (const auto& animator : directionParams.EffectAnimators) SetEnableCheck(animator, true);
    co_await Seconds(directionParams.DirectionTime);
}

}
