#pragma once
#include <span>
#include "core/sound/AudioControlGroup.h"
#include "data/cache/UIntKeyDictionary.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

class AudioData;
class BGMController;
class SubBGMController;

// All that the game lets hear: sounds by their id, and the music of the place.
class SoundManager : public Singleton<SoundManager> {
public:
    static constexpr float DEFAULT_BGM_FADE_TIME = 0.8f;

    // ---- Which sounds can be played. Their owners load them before they are needed and unload them afterwards, but
    // for those that all screens share.

    // Calls with whether the sound is there now.
    void LoadSE(std::uint32_t id, Action<bool> onFinished = {}, bool isShowLoading = true);

    // These end when all have been tried. Copies of the ids are kept.
    Routine LoadSESync(std::uint32_t id, Action<bool> onFinished = {}, bool isShowLoading = true);
    Routine LoadSEsSync(std::span<const std::uint32_t> ids, Action<bool> onFinished = {}, bool isShowLoading = true);
    void LoadCommonSE();
    void UnloadSE(std::uint32_t id);
    void UnloadSEs(std::span<const std::uint32_t> ids);

    // What comes with the program.
    void AddResourcesSE(std::uint32_t id);
    void UnloadResourcesSE(std::uint32_t id);

    // What came inside something else, which keeps it.
    void AddSE(AudioData& seData);
    Ref<AudioData> GetAudioData(std::uint32_t id) const;

    // ---- Playing them. Nothing comes back where a sound isn't loaded or there are too many of it already.

    Ref<AudioObject> PlaySE(std::uint32_t id, float volume = 1, float pitch = 1, bool loop = false,
                            bool environmental = false);
    Ref<AudioObject> PlayJingle(std::uint32_t id, float volume = 1, float pitch = 1, bool loop = false);

    // The music steps back for as long as the voice takes.
    void BgmWaitVoicePlayedOver(std::uint32_t id);

    // ---- Music. Each piece fades into the next. -1 is none.

    void PlayBGM(int id, float fadeOutTime = DEFAULT_BGM_FADE_TIME, float fadeInTime = DEFAULT_BGM_FADE_TIME,
                 bool isResourcesAssets = false);

    // Begins where the last piece is.
    void PlayBGMKeepTime(int id, float fadeOutTime = DEFAULT_BGM_FADE_TIME, float fadeInTime = DEFAULT_BGM_FADE_TIME,
                         bool isResourcesAssets = false, bool interruptFade = false);
    void StopBGM(float fadeOutTime = DEFAULT_BGM_FADE_TIME);
    void PauseBGM();
    void UnpauseBGM();
    void FadeBgmVolume(float targetVolume, float fadeDuration);
    void SetReplayClossFade(bool replay);  // the next PlayBGM begins anew even with the same piece
    int CurrentBGMID() const;

    // A second piece over the first, which stops it when it changes.
    void PlaySubBGM(int id, float fadeOutTime = DEFAULT_BGM_FADE_TIME, float fadeInTime = DEFAULT_BGM_FADE_TIME,
                    bool isResourcesAssets = false);
    void StopSubBGM(float fadeOutTime = DEFAULT_BGM_FADE_TIME);
    bool IsPlayingSubBGM() const;
    void SetSubBGMVolume(float rate);
    void SetSubBGMFadeInVolume(float volume);

    // ---- Volumes from 0 to 1, as the player wants them, and the mix for each area of the game

    float SystemSEVolume() const { return systemSEVolume; }
    void SetSystemSEVolume(float volume);
    float SystemBGMVolume() const { return systemBGMVolume; }
    void SetSystemBGMVolume(float volume);
    void ChangeMixer(AudioMixerControl::MIXER_TYPE type, float duration = 1);

    // ---- Only other editions call these

    Ref<AudioObject> PlayVoice(std::uint32_t id, float volume = 1);
    void ChangePlayTime(float time);
    void SetSubBGMVolumeFade(float rate);

protected:
    void Init() override;
    void OnFrame() override;

private:
    // Its bundle stays open for it, where it came in one of its own.
    struct LoadedSound {
        Ref<AudioData> data;
        Shared<Zelkor::AssetBundles::Holder> bundle;
    };

    Routine LoadFromBundle(std::uint32_t id, Action<bool> onFinished, bool isShowLoading);
    Routine LoadAll(std::vector<std::uint32_t> ids, Action<bool> onFinished, bool isShowLoading);
    Ref<AudioObject> Play(AudioControlGroup& group, std::uint32_t id, float volume, float pitch, bool loop);
    Routine PlayVoiceOverBgm(float seconds);
    void LowerBgmForVoices();
    void ApplyBgmVolume();

    Zelkor::UIntKeyDictionary<LoadedSound> cachedSEData{10};

    AudioMixerControl mixerControl;
    std::optional<AudioSourcePool> pool;
    std::optional<AudioControlGroup> seGroup, jingleGroup, voiceGroup, environmentalGroup;

    Ref<BGMController> bgmController;
    Ref<SubBGMController> subBgmController;
    RoutineHandle bgmVolumeFadeRoutine;

    float systemSEVolume = 1;
    float systemBGMVolume = 1;
    int voicesOverBgm = 0;
    float bgmLowering = 0;  // what they take off the music's volume at the moment

    REFLECT(SoundManager, Behaviour)
};

}
