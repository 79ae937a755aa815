/*
 * Ties together the loading of sounds, their playing and the music. Sounds are loaded into a cache
 * by id, and Play finds them there and passes them to the group for their kind; one that isn't
 * cached stays silent. Music goes to two controllers, a main one and one laid over it. OnFrame
 * moves the waiting sounds along and lowers the music under voices. Init must have run before
 * anything is played, as it creates the groups and controllers.
 */
#include "core/sound/SoundManager.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/AudioData.h"
#include "core/sound/BGMController.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundBundles.h"
#include "core/sound/SoundLog.h"
#include "core/time/Time.h"
#include "engine/base/Log.h"
#include "engine/content/Bundle.h"
#include "engine/object/Census.h"
#include "engine/sound/Sound.h"

namespace Orbwell {

constexpr float INAUDIBLE = 0.01f;
constexpr int OPENED_PER_FRAME = 24;     // each takes a third of a millisecond, and a scene may have a hundred
constexpr float BGM_LOWERING_SPEED = 1;  // of the whole volume in a second

void SoundManager::Init() {
    // The order matters: the groups below copy their mixer groups from here and keep a reference
    // to the pool.
    mixerControl.Initalize();
    pool.emplace(Object());
    seGroup.emplace(*pool, mixerControl.seGroup);
    jingleGroup.emplace(*pool, mixerControl.groupJingle);
    voiceGroup.emplace(*pool, mixerControl.voiceGroup);
    environmentalGroup.emplace(*pool, mixerControl.environmentalGroup);
    bgmController = Object().AddComponent<BGMController>();
    bgmController->Connect(mixerControl.bgmGroup);
    subBgmController = Object().AddComponent<SubBGMController>();
    subBgmController->Connect(mixerControl.bgmGroup);
    for (const std::uint32_t id : SE_ID::RESOURCES_COMMON_SE_IDS) AddResourcesSE(id);
}

void SoundManager::OnFrame() {
    if (!pool) return;  // there is another one
    const std::array groups{&*seGroup, &*jingleGroup, &*voiceGroup, &*environmentalGroup};
    // Begins before dropping, because a sound that still waits isn't playing and would be dropped
    // as ended.
    for (AudioControlGroup* group : groups) group->BeginWaiting();
    for (AudioControlGroup* group : groups) group->DropEnded();
    LowerBgmForVoices();
}

// ---- Loading

void SoundManager::LoadSE(std::uint32_t id, Action<bool> onFinished, bool isShowLoading) {
    // For a cached sound the callback runs before this returns, otherwise usually later, so
    // callers must cope with both.
    if (cachedSEData.ContainsKey(id)) onFinished(true);
    else StartRoutine(LoadFromBundle(id, std::move(onFinished), isShowLoading));
}

// Counts the sounds opened in the present frame, for all loading routines together.
struct OpenedSounds : Service {
    std::uint64_t frame = 0;
    int count = 0;  // in that frame

    bool AreEnough() {
        // The stored frame is replaced on each call, and the count begins anew only when it was an
        // older one.
        if (std::exchange(frame, World::I().clock.Frame()) != World::I().clock.Frame()) count = 0;
        return count >= OPENED_PER_FRAME;
    }
};

static Ref<AudioData> Open(const BundleHolder& bundle, const std::string& name) {
    const std::size_t before = CountReferables();
    const Ref<AudioData> data = bundle->LoadAsset<AudioData>(name);
    // Only a load that created objects has cost time, so one that was in memory already doesn't
    // use up the frame's share.
    if (CountReferables() > before) ++World::I().Get<OpenedSounds>().count;  // else it was there already
    return data;
}

// Loads one sound and reports whether it is there. A missing bundle or asset leaves the cache as
// it was and gives false.
Routine SoundManager::LoadFromBundle(std::uint32_t id, Action<bool> onFinished, bool isShowLoading) {
    const std::string name = SEBundleName(id);
    const auto bundle = co_await AssetBundleLoader::I()->LoadSync(
        name, {.priority = PRIORITY::LOW, .isShowLoading = isShowLoading, .isOptional = true});
    while (World::I().Get<OpenedSounds>().AreEnough()) co_await NextFrame();
    const Ref<AudioData> data = bundle ? Open(bundle.value, name) : nullptr;
    // The bundle is kept beside the sound, so that removing the entry lets go of both.
    if (data) cachedSEData.Add(id, {data, bundle.value});
    onFinished(bool(data));
}

Routine SoundManager::LoadSESync(std::uint32_t id, Action<bool> onFinished, bool isShowLoading) {
    return LoadAll({id}, std::move(onFinished), isShowLoading);
}

Routine SoundManager::LoadSEsSync(std::span<const std::uint32_t> ids, Action<bool> onFinished, bool isShowLoading) {
    // The ids are copied, since the routine may run on after the caller's span is gone.
    return LoadAll({ids.begin(), ids.end()}, std::move(onFinished), isShowLoading);
}

// Starts all loads at once and waits until each has reported. One failure makes the result false,
// but the others are still loaded; an empty list gives true without waiting.
Routine SoundManager::LoadAll(std::vector<std::uint32_t> ids, Action<bool> onFinished, bool isShowLoading) {
    struct Progress {
        std::size_t left;
        bool areAllLoaded = true;
    };
    // Shared with the callbacks, which may come after this routine has been stopped.
    const auto progress = std::make_shared<Progress>(ids.size());
    const auto count = [progress](bool isLoaded) {
        --progress->left;
        progress->areAllLoaded &= isLoaded;
    };
    for (const std::uint32_t id : ids) LoadSE(id, count, isShowLoading);
    // With everything cached, nothing is left by now and no frame is lost.
    if (progress->left) co_await Until([progress] { return !progress->left; });
    onFinished(progress->areAllLoaded);
}

void SoundManager::LoadCommonSE() {
    for (const std::uint32_t id : SE_ID::COMMON_SE_IDS) LoadSE(id, {}, false);
}

void SoundManager::UnloadSE(std::uint32_t id) {
    const auto isIn = [id](const auto& ids) { return std::ranges::find(ids, id) != ids.end(); };
    // Common sounds are passed over, so a feature may list them among its own without taking them
    // from the others.
    if (!isIn(SE_ID::COMMON_SE_IDS) && !isIn(SE_ID::RESOURCES_COMMON_SE_IDS)) cachedSEData.Remove(id);
}

void SoundManager::UnloadSEs(std::span<const std::uint32_t> ids) {
    for (const std::uint32_t id : ids) UnloadSE(id);
}

void SoundManager::AddResourcesSE(std::uint32_t id) {
    if (cachedSEData.ContainsKey(id)) return;
    const std::string name = fmt::format("Audio/SE_{:06}", id);
    if (const Ref<AudioData> data = Resources::Load<AudioData>(name)) cachedSEData.Add(id, {data, nullptr});
    else LogError("path = " + name + " audio data is null");
}

void SoundManager::UnloadResourcesSE(std::uint32_t id) { cachedSEData.Remove(id); }

void SoundManager::AddSE(AudioData& seData) {
    // The first sound with an id stays. There is no bundle to keep, so whoever adds it must see to
    // its lifetime.
    if (!GetAudioData(seData.id)) cachedSEData.Add(seData.id, {seData, nullptr});
}

Ref<AudioData> SoundManager::GetAudioData(std::uint32_t id) const { return cachedSEData.Get(id).data; }

// ---- Sounds

Ref<AudioObject> SoundManager::Play(AudioControlGroup& group, std::uint32_t id, float volume, float pitch, bool loop) {
    const Ref<AudioData> data = GetAudioData(id);
    const Ref<AudioObject> sound = data ? group.Play(*data, volume, pitch, loop) : nullptr;
    // Tells apart the three outcomes: played, refused by the group, and not in the cache.
    LogSound(SEBundleName(id) + (sound ? "" : data ? " (plays already)" : " (isn't loaded)"));
    return sound;
}

Ref<AudioObject> SoundManager::PlaySE(std::uint32_t id, float volume, float pitch, bool loop, bool environmental) {
    return Play(environmental ? *environmentalGroup : *seGroup, id, volume, pitch, loop);
}

Ref<AudioObject> SoundManager::PlayJingle(std::uint32_t id, float volume, float pitch, bool loop) {
    return Play(*jingleGroup, id, volume, pitch, loop);
}

Ref<AudioObject> SoundManager::PlayVoice(std::uint32_t id, float volume) {
    return Play(*voiceGroup, id, volume, 1, false);
}

void SoundManager::BgmWaitVoicePlayedOver(std::uint32_t id) {
    const Ref<AudioData> data = GetAudioData(id);
    // Music that is already inaudible needs no lowering.
    if (data && data->clip && systemBGMVolume >= INAUDIBLE) StartRoutine(PlayVoiceOverBgm(data->clip->Length()));
}

Routine SoundManager::PlayVoiceOverBgm(float seconds) {
    // Counted before the wait, as this is what makes LowerBgmForVoices begin. A volume of 0.6
    // takes about 0.6 seconds to sink, and only then does the voice's length start to run.
    ++voicesOverBgm;
    co_await Until([this] { return systemBGMVolume - bgmLowering < INAUDIBLE; });
    co_await Seconds(seconds);
    --voicesOverBgm;
}

// Beside what the player has chosen, so that this is the volume again in the end, also after several voices at once.
void SoundManager::LowerBgmForVoices() {
    // Keeps the mixer untouched while there is nothing to lower or restore.
    if (!voicesOverBgm && !bgmLowering) return;
    const float step = Time::DeltaTime() * BGM_LOWERING_SPEED;
    // Frames of 0.02 seconds take 25 steps to silence a volume of 0.5. The clamp brings the way
    // back to exactly 0, which ends the work. With two voices, the first to finish leaves the
    // count at 1, so the music stays down.
    bgmLowering = std::clamp(bgmLowering + (voicesOverBgm ? step : -step), 0.f, systemBGMVolume);
    ApplyBgmVolume();
}

// ---- Music

void SoundManager::PlayBGM(int id, float fadeOutTime, float fadeInTime, bool isResourcesAssets) {
    bgmController->RequestBGM(id, fadeOutTime, fadeInTime, isResourcesAssets);
    // A new main piece ends the music laid over the old one.
    StopSubBGM();
}

void SoundManager::PlayBGMKeepTime(int id, float fadeOutTime, float fadeInTime, bool isResourcesAssets,
                                   bool interruptFade) {
    bgmController->RequestBGM(id, fadeOutTime, fadeInTime, isResourcesAssets, true, interruptFade);
    StopSubBGM();
}

// Goes through PlayBGM, so the second track falls silent as well.
void SoundManager::StopBGM(float fadeOutTime) { PlayBGM(BGMController::INVALID_BGM_ID, fadeOutTime); }

void SoundManager::PauseBGM() {
    bgmController->Pause();
    subBgmController->Pause();
}

void SoundManager::UnpauseBGM() {
    bgmController->UnPause();
    subBgmController->UnPause();
}

void SoundManager::FadeBgmVolume(float targetVolume, float fadeDuration) {
    RestartRoutine(bgmVolumeFadeRoutine, bgmController->FadeVolume(targetVolume, fadeDuration));
}

void SoundManager::ChangePlayTime(float time) { bgmController->SetTimeCurrentBGM(time); }
void SoundManager::SetReplayClossFade(bool replay) { bgmController->SetReplayClossFade(replay); }
int SoundManager::CurrentBGMID() const { return bgmController->CurrentBGMID(); }

void SoundManager::PlaySubBGM(int id, float fadeOutTime, float fadeInTime, bool isResourcesAssets) {
    subBgmController->RequestBGM(id, fadeOutTime, fadeInTime, isResourcesAssets);
}

void SoundManager::StopSubBGM(float fadeOutTime) {
    // Judged by the request and not by the source, so a piece that is still loading can be
    // stopped, too.
    if (IsPlayingSubBGM()) subBgmController->RequestBGM(BGMController::INVALID_BGM_ID, fadeOutTime);
}

bool SoundManager::IsPlayingSubBGM() const { return subBgmController->IsBGMPlaying(); }
// The rate is a share of the player's volume: 0.5 of 0.8 sets the source to 0.4.
void SoundManager::SetSubBGMVolume(float rate) { subBgmController->SetVolume(systemBGMVolume * rate); }
void SoundManager::SetSubBGMVolumeFade(float rate) { subBgmController->SetVolumeFade(systemBGMVolume * rate); }
// Taken as it is, without the player's volume, and used from the next fade-in on.
void SoundManager::SetSubBGMFadeInVolume(float volume) { subBgmController->SetFadeInVolume(volume); }

// ---- Volumes

void SoundManager::SetSystemSEVolume(float volume) {
    systemSEVolume = volume;
    mixerControl.ApplyVolume(AudioMixerControl::PARAM_LABEL_VOLUME_SE, volume);
}

void SoundManager::SetSystemBGMVolume(float volume) {
    systemBGMVolume = volume;
    ApplyBgmVolume();
}

void SoundManager::ApplyBgmVolume() {
    // The player may turn the music down while it is lowered: 0.3 less 0.8 would be negative, so
    // it stops at 0.
    mixerControl.ApplyVolume(AudioMixerControl::PARAM_LABEL_VOLUME_BGM, std::max(0.f, systemBGMVolume - bgmLowering));
}

void SoundManager::ChangeMixer(AudioMixerControl::MIXER_TYPE type, float duration) {
    mixerControl.TransitionTo(type, duration);
}

}
