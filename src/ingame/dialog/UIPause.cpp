/*
 * Runs the pause menu of a stage: its frame and logo, the star targets, the settings, and the ways
 * on. OnInit fills the controls from the saved config and applies them at once; PrepareStage then
 * loads the pictures and hooks the star display to the mission's updates. While the menu is in use
 * the controls themselves hold the settings, and SaveSoundSetting reads them back into the config.
 * The tap handlers that leave the menu test IsOpened first, so they do nothing unless it is open.
 */
#include "ingame/dialog/UIPause.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/save/ConfigSaveData.h"
#include "engine/ui/Layout.h"
#include "engine/ui/control/Slider.h"
#include "ingame/dialog/UIPauseConfirm.h"
#include "ingame/hud/Pictures.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/progress/IngameStarAssetData.h"
#include "ingame/mission/MissionManager.h"
#include "model/puzzle/InGameData.h"
#include "model/stage/StageClearMission.h"
#include "outgame/map/MapFromAfar.h"
#include "ui/select/UISelectButtonGroup.h"

namespace Orbwell {

using Net::InGameType;

constexpr Color TargetBaseColor = WHITE, TargetBaseClearedColor{0.996f, 0.967f, 0.6f, 1};
constexpr Color TargetTextColor{0.098f, 0.239f, 0.647f, 1}, TargetTextClearedColor{0.753f, 0.373f, 0.125f, 1};
constexpr Color MUTED{0.5f, 0.5f, 0.5f, 1};

struct IngamePauseLayout {
    const char* attractionPauseFrame;
    Padding layoutGroupPadding;
    Vec2 topLayoutOffsetPosition;
};
constexpr IngamePauseLayout WITH_LOGO{"outgame_frame_pausewindow", {.top = 120, .bottom = 60}, {0, 0}};
// Without a logo the top padding is 60 smaller, and the top layout is shifted by the same 60.
constexpr IngamePauseLayout WITHOUT_LOGO{"outgame_frame_nologo_pause", {.top = 60, .bottom = 60}, {0, 60}};

static Shared<ConfigSaveData> Config() {
    const auto data = GlobalDataManager::I();
    // Never null: without saved data the callers get a fresh object with its default values.
    return data && data->ConfigSaveData ? data->ConfigSaveData : std::make_shared<ConfigSaveData>();
}

// ---- Preparation

void UIPause::OnInit() {
    CachedCanvas()->camera = UIManager::I()->CameraUI();
    const auto config = Config();
    bgmSetting.Show(config->BGMMuteState, config->BGMVolume);
    seSetting.Show(config->SEMuteState, config->SEVolume);
    // Called by hand once, so that the volumes and the look of the sliders match the saved values
    // before the first tap.
    OnBgmSettingChanged();
    OnSeSettingChanged();
    ShowSkillPlace(config->IsSkillButtonLeft());
}

Routine UIPause::PrepareStage(InGameType inGameType) {
    co_await PrepareFrame();
    const int order = GameManager::I()->StageOrderId();
    // Below 1 there is no number to show, and the label goes together with its parent, so
    // stageName must not be used after that.
    if (order < 1) stageName->Object().Parent()->Destroy();
    else stageName->text = TextOf(Message::STAGE_NUM, order);

    Utility::SetActiveAllSceneObject(normalTypeObjects, inGameType == InGameType::Normal);
    giveUpButtonObject->SetActive(inGameType != InGameType::PartyEvent);
    MissionManager::I()->SetOnUpdateMission(this, &UIPause::OnUpdateMission);
    MissionManager::I()->ProgressRecorder().SetOnUpdateMissionValue(this, &UIPause::OnUpdateMissionValue);
}

static std::string LogoOf(const Net::InGameData& stage) {
    const std::string& suffix = stage.PauseAssetSuffix;
    if (suffix.empty()) return "";
    // These two types take the name picture of the map; for the others a suffix "abc" gives
    // "event_logo_abc".
    const bool isOnMap = stage.InGameType == InGameType::Normal || stage.InGameType == InGameType::ScoreAttack;
    return isOnMap ? MapFromAfar::AttractionNamePath(suffix) : "event_logo_" + suffix;
}

std::vector<std::string> UIPause::Bundles(const Net::InGameData& stage) {
    // Both frames are listed, because the choice between them falls only after the logo was tried.
    // The first entry is empty for a stage without a suffix.
    return {LogoOf(stage), WITH_LOGO.attractionPauseFrame, WITHOUT_LOGO.attractionPauseFrame};
}

// The stage stands still meanwhile, so the menu opens also without these pictures.
Routine UIPause::PrepareFrame() {
    if (const std::string logo = LogoOf(GameManager::I()->InGameData()); !logo.empty())
        co_await ShowPicture(attractionIconImage, logo);
    // Judged by the sprite that is there, not by the name: if loading brought none, the layout
    // without a logo is used.
    const bool hasLogo = bool(attractionIconImage->sprite);
    attractionIconImage->Object().SetActive(hasLogo);

    const IngamePauseLayout& layout = hasLogo ? WITH_LOGO : WITHOUT_LOGO;
    panelLayout->padding = layout.layoutGroupPadding;
    // Added to the present position, so this may run only once per dialog; without a logo, a
    // second run would shift it by 60 again.
    topLayout->SetAnchoredPosition(topLayout->AnchoredPosition() + layout.topLayoutOffsetPosition);
    co_await ShowPicture(attractionPauseFrame, layout.attractionPauseFrame);
    // Copied after the wait, when the frame has got its sprite.
    attractionPauseMaskFrame->sprite = attractionPauseFrame->sprite;
}

// ---- The stars

void UIPause::OnUpdateMission(Shared<Net::StageClearMission> mission) {
    if (!mission) return;
    const IngameStarAssetData& stars = *UIManager::I()->StarAsset();
    const std::string texts[] = {mission->GetClearStar1Text(), mission->GetClearStar2Text(),
                                 mission->GetClearStar3Text()};
    // There are three texts, so targets must not hold more than three entries.
    for (std::size_t i = 0; i < targets.size(); ++i) {
        targets[i].description->text = texts[i];
        targets[i].starOff->sprite = stars.pauseStarSpriteOff;
        targets[i].starOn->sprite = stars.pauseStarSpriteOn;
    }
}

void UIPause::OnUpdateMissionValue(int) {
    // The value passed in is ignored; the count is read afresh from the recorder.
    int reached = MissionManager::I()->ProgressRecorder().GetClearedStarCount();
    for (const Target& target : targets) {
        // The count drops by one per target, so the first ones are lit. With 2 stars reached the
        // tests see 2, 1 and 0: lit, lit, unlit.
        const bool isReached = reached-- > 0;
        target.baseImage->color = isReached ? TargetBaseClearedColor : TargetBaseColor;
        target.description->color = isReached ? TargetTextClearedColor : TargetTextColor;
        for (const auto& graphic : target.clearGraphics) graphic->SetEnabled(isReached);
    }
}

// ---- Settings

void UIPause::SoundSetting::Show(int muteState, float volume) const {
    group->SetUp(muteState);
    slider->SetValue(volume);
}

float UIPause::SoundSetting::Apply() const {
    // The first choice of the group means that sound is on. Muting returns 0 but leaves the slider
    // where it is, so the former volume comes back when the sound does.
    const bool isOn = group->CurrentSelectIndex() == 0;
    slider->isInteractable = isOn;
    sliderFill->color = isOn ? WHITE : MUTED;
    return isOn ? slider->Value() : 0;
}

void UIPause::OnBgmSettingChanged() {
    const float volume = bgmSetting.Apply();
    if (const auto sound = SoundManager::I()) sound->SetSystemBGMVolume(volume);
}

void UIPause::OnSeSettingChanged() {
    const float volume = seSetting.Apply();
    if (const auto sound = SoundManager::I()) sound->SetSystemSEVolume(volume);
}

void UIPause::SkillPlaceButton::SetChosen(bool isChosen) const {
    // The check mark also serves as the record of the choice: OnClickSkillPlace and
    // SaveSoundSetting read it. The chosen side takes no touches until the other one is chosen.
    checkImage->SetEnabled(isChosen);
    buttonImage->isTouchTarget = !isChosen;
}

void UIPause::OnClickSkillPlace(bool isLeft) {
    // Sounds only on a real change. OnInit goes straight to ShowSkillPlace and so stays silent.
    if (isLeft != skillPlaceLeft.checkImage->IsEnabled()) PlayOpenSE();
    ShowSkillPlace(isLeft);
}

void UIPause::ShowSkillPlace(bool isLeft) {
    skillPlaceLeft.SetChosen(isLeft);
    skillPlaceRight.SetChosen(!isLeft);
}

void UIPause::SaveSoundSetting() {
    if (!GlobalDataManager::IsValid()) return;
    const auto config = Config();
    config->SetBGMMuteState(bgmSetting.group->CurrentSelectIndex());
    config->SetSEMuteState(seSetting.group->CurrentSelectIndex());
    // The slider's own value is stored, not the 0 that Apply returns when muted, so the volume
    // outlives a mute.
    config->SetBGMVolume(bgmSetting.slider->Value());
    config->SetSEVolume(seSetting.slider->Value());
    config->SetSkillButtonPosition(skillPlaceLeft.checkImage->IsEnabled() ? ConfigSaveData::leftPosition : 0);
    config->Save();
}

// ---- The ways on. Only the first tap counts.

void UIPause::OnFrame() {
    // When time runs out under the open menu, it closes as if back had been tapped.
    if (IsOpened() && GameManager::I()->IsTimeOver()) OnClickBack();
}

void UIPause::OnClickBack() {
    if (!IsOpened()) return;
    PlayCloseSE();
    // The manager's handler is passed along as a callback here, whereas OnClickRetry calls the
    // manager right after it asks to close.
    CloseDialog({}, {UIManager::I().Get(), &UIManager::OnClickBack});
}

void UIPause::OnClickRetry() {
    if (!IsOpened()) return;
    PlayOpenSE();
    CloseDialog();
    UIManager::I()->OnClickRetry();
}

void UIPause::OnClickBackOutGame() {
    if (!IsOpened()) return;
    // Made at the first need and kept for later taps. If it doesn't open, nothing else happens: no
    // sound, no saving, and this dialog stays as it is.
    if (!confirmDialog) confirmDialog = confirmTemplate.Instantiate(*Object().Parent());
    if (!confirmDialog->OpenOver(*this)) return;
    PlayOpenSE();
    // Saved before the player has answered, so the settings are kept whatever the answer is.
    SaveSoundSetting();
    AvoidDialog();
}

void UIPause::CloseWithConfirm() {
    CloseDialog();
    // Null as long as the way out of the game was never tapped.
    if (confirmDialog) confirmDialog->CloseDialog();
}

}
