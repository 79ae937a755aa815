/*
 * Sets the volume of music and sound effects, each through a Channel of a switch and a slider.
 * OnInit fills both from the config, and from then on each change passes both volumes to
 * SoundManager. The config itself is written only on closing.
 */
#include "outgame/option/UISoundSettingDialog.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/ConfigSaveData.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/control/Slider.h"
#include "ui/select/UISelectButtonGroup.h"

namespace Orbwell {

constexpr Color MUTED_FILL{0.5f, 0.5f, 0.5f, 1};

void UISoundSettingDialog::Channel::SetUp(int muteState, float volume) const {
    group->SetUp(muteState);
    slider->SetValue(volume);
}

// Muting returns 0 but leaves the slider where it is: at 0.7 it gives 0 while muted, and 0.7 again
// once switched on.
float UISoundSettingDialog::Channel::Show() const {
    const bool isOn = group->CurrentSelectIndex() != ConfigSaveData::audioMute;
    slider->isInteractable = isOn;
    slider->fill->Object().GetComponent<Image>()->color = isOn ? WHITE : MUTED_FILL;
    return isOn ? slider->Value() : 0;
}

void UISoundSettingDialog::OnInit() {
    const ConfigSaveData& config = *GlobalDataManager::I()->ConfigSaveData;
    // Both channels are filled before anything listens, so a half-filled pair isn't applied.
    bgm.SetUp(config.BGMMuteState, config.BGMVolume);
    se.SetUp(config.SEMuteState, config.SEVolume);
    // The list holds copies, but their references lead to the same controls.
    for (const Channel& channel : {bgm, se}) {
        channel.group->OnSelectChanged.Add(this, &UISoundSettingDialog::OnSettingChanged);
        channel.slider->onValueChanged.Add({this, [this](float) { OnSettingChanged(); }});
    }
    // Filling came before listening, so the first values are applied by hand.
    OnSettingChanged();
}

void UISoundSettingDialog::OnSettingChanged() {
    SoundManager::I()->SetSystemBGMVolume(bgm.Show());
    SoundManager::I()->SetSystemSEVolume(se.Show());
}

void UISoundSettingDialog::OnClose() {
    SaveSoundSetting();
    ClosableDialog::OnClose();
}

void UISoundSettingDialog::SaveSoundSetting() {
    ConfigSaveData& config = *GlobalDataManager::I()->ConfigSaveData;
    config.SetBGMMuteState(bgm.group->CurrentSelectIndex());
    // The slider's own value is saved rather than the 0 that Show gives for a muted channel, so
    // the volume outlasts the mute.
    config.SetBGMVolume(bgm.slider->Value());
    config.SetSEMuteState(se.group->CurrentSelectIndex());
    config.SetSEVolume(se.slider->Value());
    config.Save();
}

}
