#pragma once
#include "core/Game.h"

namespace Engine {
class AudioClip;
class AudioSource;
}

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

struct AudioMixerGroup;

// A track of music. Two sources take turns, so that one piece can fade into the next.
class BGMController : public Behaviour {
public:
    static constexpr int INVALID_BGM_ID = -1;  // silence
    static constexpr float DEFAULT_FADE_TIME = 0.8f;

    void Connect(const AudioMixerGroup& group);

    // Of several requests during a change only the last one counts. The new piece can begin where the old one is, and
    // what is fading now can be hurried.
    void RequestBGM(int id, float fadeOutTime = DEFAULT_FADE_TIME, float fadeInTime = DEFAULT_FADE_TIME,
                    bool isResourcesAssets = false, bool keepTime = false, bool interruptFade = false);

    // The next request counts even if it is for what is playing.
    void SetReplayClossFade(bool replay) { isReplayClossFade = replay; }

    int CurrentBGMID() const { return requestId; }
    void Pause();
    void UnPause();
    void SetTimeCurrentBGM(float time);
    Routine FadeVolume(float targetVolume, float fadeDuration);

protected:
    struct Fade {
        float duration = DEFAULT_FADE_TIME;
        bool isCut = false;
    };

    // Looks at the fade in each frame: a later request may change it under way.
    Routine Blend(Ref<AudioSource> source, float from, float to, Fade BGMController::* fade);

    virtual Routine FadeIn(Ref<AudioSource> source);
    Ref<AudioSource> Current() const { return tracks[current].source; }

    Fade volumeFade;

private:
    // A piece goes with the bundle that it came in.
    struct Track {
        Ref<AudioSource> source;
        Shared<Zelkor::AssetBundles::Holder> bundle;
    };

    void OnWake() override;
    Routine PlayRequests();
    Routine Change();
    Routine Load(int track);
    Routine FadeOut(int track);

    std::array<Track, 2> tracks;
    int current = 0;  // the one that is heard
    Fade fadeOut, fadeIn;

    int requestId = INVALID_BGM_ID;
    int currentId = INVALID_BGM_ID;
    bool isRequestIdFromResoucesAssets = false;
    bool isReplayClossFade = false;
    bool isKeepTime = false;
    bool isChanging = false;

    REFLECT(BGMController, Behaviour)
};

// Music laid over that of the map, as loud as the attraction is near.
class SubBGMController : public BGMController {
public:
    bool IsBGMPlaying() const { return CurrentBGMID() != INVALID_BGM_ID; }
    void SetVolume(float volume);
    void SetVolumeFade(float volume);
    void SetFadeInVolume(float volume) { fadeInVolume = volume; }

private:
    Routine FadeIn(Ref<AudioSource> source) override;
    Routine PlayVolumeFade(Ref<AudioSource> source, float volume);

    float fadeInVolume = 0;
    bool isVolumeChange = false;

    REFLECT(SubBGMController, BGMController)
};

}
