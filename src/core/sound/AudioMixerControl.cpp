/*
 * Routes sources into the groups of one mixer and sets its volumes and snapshots. Initalize has to
 * run first: the groups are looked up in the mixer that it loads, and without a mixer the later
 * calls do nothing.
 */
#include "core/sound/AudioMixerControl.h"
#include <cmath>
#include "engine/content/Bundle.h"
#include "engine/sound/Sound.h"

namespace Orbwell {

constexpr std::string_view MIXER_PATH = "Audio/Mixer";
constexpr float SILENCE = -80;
constexpr float LOUDEST = 20;

// By MIXER_TYPE.
const std::array<std::string, std::size_t(AudioMixerControl::MIXER_TYPE::MAX)> SNAPSHOTS{"InGame", "WorldUI", "Town",
                                                                                         "MyPomm", "Gacha"};

void AudioMixerGroup::Connect(AudioSource& source) const {
    source.mixer = mixer;
    source.group = path;
}

void AudioMixerControl::Initalize() {
    audioMixer = Resources::Load<AudioMixer>(MIXER_PATH);
    bgmGroup = GetAudioMixerGroup("Master/CONFIG_BGM/BGM");
    seGroup = GetAudioMixerGroup("Master/CONFIG_SE/SE");
    environmentalGroup = GetAudioMixerGroup("Master/CONFIG_SE/ENVIRONMENTAL");
    groupJingle = GetAudioMixerGroup("Master/CONFIG_SE/JINGLE");
    voiceGroup = GetAudioMixerGroup("Master/CONFIG_SE/VOICE");
}

AudioMixerGroup AudioMixerControl::GetAudioMixerGroup(std::string_view path) const {
    // An unknown path gives an empty group, whose sources then play without a mixer.
    if (!audioMixer || !audioMixer->HasGroup(path)) return {};
    return {audioMixer, std::string(path)};
}

void AudioMixerControl::ApplyVolume(std::string_view volumeLabel, float configValue) {
    if (audioMixer) audioMixer->SetFloat(volumeLabel, VolumeToDecibel(configValue));
}

void AudioMixerControl::TransitionTo(MIXER_TYPE type, float duration) {
    std::array<float, SNAPSHOTS.size()> weights{};
    // TOWN is 2, so the weights are 0, 0, 1, 0, 0 and only "Town" is blended in.
    if (std::size_t(type) < weights.size()) weights[std::size_t(type)] = 1;
    if (audioMixer) audioMixer->TransitionTo(SNAPSHOTS, weights, duration);
}

float AudioMixerControl::VolumeToDecibel(float volume) {
    // 1 gives 0 dB and 0.5 about -6 dB. The logarithm of 0 is minus infinity, which becomes
    // SILENCE.
    const float decibel = 20 * std::log10(volume);
    return std::isfinite(decibel) ? decibel : SILENCE;
}

float AudioMixerControl::DecibelToVolume(float decibel) {
    // Decibels above 0 all give 1.
    return std::clamp(std::pow(10.f, std::clamp(decibel, SILENCE, LOUDEST) / 20), 0.f, 1.f);
}

}
