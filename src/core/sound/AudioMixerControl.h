#pragma once
#include "core/Game.h"
#include "engine/reflect/Enum.h"

namespace Engine {
class AudioMixer;
class AudioSource;
}

namespace Orbwell {

// Where a source is heard. Without a mixer it is heard as it is.
struct AudioMixerGroup {
    Ref<AudioMixer> mixer;
    std::string path;

    void Connect(AudioSource& source) const;
};

// The mixer: a group for each kind of sound, the volumes that the player has chosen, and a snapshot for each area of
// the game.
class AudioMixerControl {
public:
    MEMBER_ENUM(MIXER_TYPE, int, INGAME, WORLD, TOWN, MYPOMM, GACHA, MAX)

    static constexpr const char* PARAM_LABEL_VOLUME_BGM = "ConfigBGMVolume";
    static constexpr const char* PARAM_LABEL_VOLUME_SE = "ConfigSEVolume";

    void Initalize();

    AudioMixerGroup bgmGroup, seGroup, environmentalGroup, groupJingle, voiceGroup;

    // From 0 to 1.
    void ApplyVolume(std::string_view volumeLabel, float configValue = 1);
    void TransitionTo(MIXER_TYPE type, float duration = 1);

    static float VolumeToDecibel(float volume);

    // ---- Only other editions call these

    static float DecibelToVolume(float decibel);

private:
    AudioMixerGroup GetAudioMixerGroup(std::string_view path) const;

    Ref<AudioMixer> audioMixer;
};

}
