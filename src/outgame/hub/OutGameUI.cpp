#include "outgame/hub/OutGameUI.h"
#include "core/scene/SceneManager.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/BootUtil.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/BgmData.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Pointer.h"
#include "outgame/hub/OutGameCurtainControll.h"
#include "outgame/hub/OutGamePanel.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/stage/UIMapStage.h"
#include "platform/native/NativeManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/fade/UIMaskFade.h"

namespace Orbwell {

using MIXER_TYPE = AudioMixerControl::MIXER_TYPE;

void OutGameUI::Init() {
    charaCamera->SetEnabled(false);
    physicsRaycaster = charaCamera->Object().AddComponent<TouchReceiver>();
    SetPhysicsEvent(false);
}

Ref<MapManager> OutGameUI::ShownMap() {
    const auto scenes = SceneManager::I();
    if (!scenes || scenes->GetSubSceneType() != SceneType::Map) return nullptr;
    return scenes->GetSubScene()->Object().FindComponent<MapManager>(Inactive::Include);
}

void OutGameUI::SetNotificationsOpen(bool open) {
    if (!notificationMessage) return;
    if (open) notificationMessage->Open();
    else notificationMessage->Close();
}

Guard OutGameUI::HideBanners() {
    ++bannerHolds;
    return Guard({this, [this] { --bannerHolds; }});
}

// ---- Cameras and the fade

void OutGameUI::SetPhysicsEvent(bool enabled) { physicsRaycaster->SetEnabled(enabled); }
void OutGameUI::Init3DCameraViewPort() { charaCamera->viewport = {{0, 0}, {1, 1}}; }

void OutGameUI::FadeOut(Action<> onComplete) { fade->FadeOut(std::move(onComplete)); }
void OutGameUI::HalfStopFadeOut(Action<> onComplete) { fade->HalfStopFadeOut(std::move(onComplete)); }
void OutGameUI::FadeIn(Action<> onComplete) { fade->FadeIn(std::move(onComplete)); }
bool OutGameUI::IsFading() const { return fade->IsPlaying(); }
void OutGameUI::SetFadeCamera(Ref<Camera> camera) { fade->SetCanvasCamera(camera); }

// ---- The treasure shelf and the draws

// The preparation of a stage has silenced it already.
static Ref<MapManager> MapWithAmbience() {
    const auto map = OutGameUI::ShownMap();
    return map && map->State() != MapState::STAGE_SELECT ? map : nullptr;
}

void OutGameUI::AddPanel(Panel type, OutGamePanel& panel) {
    const bool isGacha = type == Panel::Gacha;
    (isGacha ? gachaUI : treasureWindow) = panel;
    features.Add(isGacha ? Feature::Gacha : Feature::Treasure, panel, [this, type](auto&) { ToTreasure(type); });
}

bool OutGameUI::ToTreasure(Panel panel, int gachaCabinetId) {
    if (IsFading()) return false;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    const auto restore = [this, hadFooter = footer->IsShow(), hadHeader = header->IsShow()] {
        if (hadFooter && IsOpenFooterOnCloseTreasure) footer->Show();
        if (hadHeader && IsOpenHeaderOnCloseTreasure) header->Show();
    };
    if (!OpenTreasure(panel, restore, gachaCabinetId)) return false;
    footer->Hide();
    header->Hide();
    return true;
}

bool OutGameUI::OpenTreasure(Panel panelType, Action<> onClose, int gachaCabinetId) {
    const bool isGacha = panelType == Panel::Gacha;
    const Ref<OutGamePanel> panel = isGacha ? gachaUI : treasureWindow, other = isGacha ? treasureWindow : gachaUI;
    if (!panel || (!isGacha && panelType != Panel::Treasure)) return false;

    const bool isEntering = currentPanelType == Panel::None;
    const Action<> coverScenes = [] { SceneManager::I()->DispatchAll("OnOpenTreasure"); };
    if (!panel->OpenPanel(isEntering ? coverScenes : nullptr, gachaCabinetId)) return false;
    if (curtainControll && isGacha) curtainControll->SetGachaCurtainEnabled(true);
    if (curtainControll && !isGacha) curtainControll->SetTreasureCurtainEnabled(true);
    if (other && other->IsOpen()) other->ClosePanel();

    if (isEntering) {
        SoundManager::I()->ChangeMixer(MIXER_TYPE::GACHA);
        if (const auto map = MapWithAmbience()) map->FadeOutLocationAudio();
    }
    if (openTreasurePrevBGMId == NoneBgmDefaultId) SetTreasurePrevBGMId();
    SoundManager::I()->PlayBGM(isGacha ? BGM_ID::GACHA_TOP_BGM_ID : BGM_ID::TICKET_MENU);
    currentPanelType = panelType;
    if (onClose) {
        onCloseTreasureAction.RemoveAll();
        onCloseTreasureAction.Add(std::move(onClose));
    }
    return true;
}

void OutGameUI::CloseTreasure() {
    for (const Ref<OutGamePanel>& panel : {treasureWindow, gachaUI})
        if (panel && panel->IsOpened()) {
            panel->ClosePanel();
            OnCloseTreasure();
            break;
        }
    if (gachaUI) gachaUI->OnLeavePanels();
}

void OutGameUI::OnCloseTreasure() {
    if (openTreasurePrevBGMId >= 0) SoundManager::I()->PlayBGM(std::exchange(openTreasurePrevBGMId, NoneBgmDefaultId));
    if (const auto map = MapWithAmbience()) map->FadeInLocationAudio();
    SceneManager::I()->DispatchAll("OnCloseTreasure");
    SetSubSceneAudioMixer();
    currentPanelType = Panel::None;
    std::exchange(onCloseTreasureAction, {})();
}

bool OutGameUI::IsClosedTreasure() const { return !treasureWindow || treasureWindow->IsClosed(); }

void OutGameUI::SetTreasurePrevBGMId() { SetTreasurePrevBGMId(SoundManager::I()->CurrentBGMID()); }

void OutGameUI::SetTreasurePrevBGMId(Net::BgmType type) {
    SetTreasurePrevBGMId(GlobalDataManager::I()->Data.BGM.GetBgmId(type));
}

void OutGameUI::SetSubSceneAudioMixer() {
    const bool isStreet = SceneManager::I()->GetSubSceneType() == SceneType::Street;
    SoundManager::I()->ChangeMixer(isStreet ? MIXER_TYPE::TOWN : MIXER_TYPE::WORLD);
}

void OutGameUI::OpenGoldShortage(Action<> onComplete) {
    const auto answer = [this, onComplete](Dialog::Result result) {
        if (result == Dialog::Result::Yes) header->OpenDiamondShop(onComplete);
        else PlaySE(SE_ID::TAP_CLOSE);
    };
    const auto buttons = features.Has(Feature::GoldShop) ? Dialog::ButtonType::YesNo : Dialog::ButtonType::OK;
    CommonUIManager::I()->OpenDialog(buttons, "", TextOf(Message::TREASURE_USE_GLOD_NOT_ENOUGH), {this, answer});
}

// ---- Links with which the game was started

void OutGameUI::OnFrame() {
    const double now = World::I().clock.Time();
    if (nextCheckStartParamTime >= now || !SceneManager::IsValid() || !SceneManager::I()->IsLoaded()) return;
    CheckStartParam();
    nextCheckStartParamTime = now + CheckStartParamInterval;
}

// A link stays for later while the player is busy with anything but a stage top.
void OutGameUI::CheckStartParam() {
    const auto native = NativeManager::I();
    const std::string link = native ? native->LeatestStartParam() : "";
    if (link.empty() || (TutorialManager::IsValid() && TutorialManager::I()->IsTutorialPlaying)) return;
    const auto& screens = CommonUIManager::I()->EscapeUIList();
    if (screens.size() > 1 || (screens.size() == 1 && !dynamic_cast<UIMapStage*>(screens[0].Get()))) return;
    if (BootUtil::IsBootRegisterBestFriend(link))
        dialog->RegisterBestFriend(Utility::ParseStartParamCode(link, "?code="));
    native->ResetLeatestStartParam();
}

Ref<RenderTexture> OutGameUI::BreakTimeRenderTexture() {
    if (!breakRenderTexture) breakRenderTexture = std::make_shared<RenderTexture>(256, 128);
    return *breakRenderTexture;
}

}
