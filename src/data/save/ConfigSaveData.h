/*
 * Holds the settings for the skill button, sound and power as plain numbers, starting from their
 * defaults. Most setters just change a field, so the caller has to call Save afterwards. The two
 * power setters also start or stop the monitoring of the brightness.
 */
#pragma once
#include "data/save/SaveDataBase.h"

namespace Orbwell {

// The player's settings. Only those about power are saved at once.
struct ConfigSaveData : SaveDataBase<ConfigSaveData, SaveData::Key::Config> {
    static constexpr int leftPosition = 1;
    static constexpr int audioMute = 1;
    static constexpr float volumeMax = 1;
    static constexpr int powerSavingOFF = 0;
    static constexpr int powerSavingON = 1;
    static constexpr float PowerSavingMaxBrightness = 0.2f;

    int SkillButtonPosition = leftPosition;
    int SEMuteState = 0;
    int BGMMuteState = 0;
    float SEVolume = volumeMax;
    float BGMVolume = volumeMax;
    int PowerSavingState = powerSavingOFF;

    bool IsSkillButtonLeft() const { return SkillButtonPosition == leftPosition; }
    // Only 1 mutes; with any other number the sound stays on.
    bool IsSEMute() const { return SEMuteState == audioMute; }
    bool IsBGMMute() const { return BGMMuteState == audioMute; }
    void SetSkillButtonPosition(int position) { SkillButtonPosition = position; }
    void SetSEMuteState(int state) { SEMuteState = state; }
    void SetBGMMuteState(int state) { BGMMuteState = state; }
    void SetSEVolume(float volume) { SEVolume = volume; }
    void SetBGMVolume(float volume) { BGMVolume = volume; }

    // Any number but 1 counts as off here, while SetPowerSavingOff returns early only at 0, so a
    // stored 2 would still be replaced by 0.
    bool IsPowerSaving() const { return PowerSavingState == powerSavingON; }
    void SetPowerSavingOn();
    void SetPowerSavingOff();
    void StartMonitoring() const;

    FIELDS(SkillButtonPosition, SEMuteState, BGMMuteState, SEVolume, BGMVolume, PowerSavingState)
};

}
