/*
 * Switches the hub between its scene and two panels that take each other's place, the treasure
 * shelf and the draws. ToTreasure refuses during a fade and hands OpenTreasure what has to be
 * undone later; OnCloseTreasure undoes it. currentPanelType tells a first entry from a swap:
 * scenes are told, the mixer is changed and the place is hushed on entry, while a swap changes the
 * panel, its curtain and its music. The id of the scene's music is held from entry until closing.
 */
#include "core/scene/SceneManager.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/BgmData.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/hub/panel/OutGameCurtainControll.h"
#include "outgame/map/MapManager.h"
#include "town/street/StreetManager.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/screen/OutGamePanel.h"

// Into the treasure shelf or the draws, from one to the other, and back to the scene with its sounds.
namespace Orbwell {

using MIXER_TYPE = AudioMixerControl::MIXER_TYPE;

void OutGameUI::AddPanel(Panel type, OutGamePanel& panel) {
    const bool isGacha = type == Panel::Gacha;
    (isGacha ? gachaUI : treasureWindow) = panel;
    features.Add(isGacha ? Feature::Gacha : Feature::Treasure, panel, [this, type](auto&) { ToTreasure(type); });
}

// A tap during a fade is refused before the sound, so it stays silent.
bool OutGameUI::ToTreasure(Panel panel, int gachaCabinetId) {
    if (IsFading()) return false;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // The two flags are read when this action runs and not when it is made, so what they say at
    // that moment counts.
    const Action<> hideUnwanted = [this] {
        if (!IsOpenFooterOnCloseTreasure) footer->Hide();
        if (!IsOpenHeaderOnCloseTreasure) header->Hide();
    };
    const bool isEntering = currentPanelType == Panel::None;  // else they are hidden already, and the first one knows
    return OpenTreasure(panel, isEntering ? GivingBack(OutGameView{.dim = false}.Hide(), hideUnwanted) : nullptr,
                        gachaCabinetId);
}

bool OutGameUI::OpenTreasure(Panel panelType, Action<> onClose, int gachaCabinetId) {
    const bool isGacha = panelType == Panel::Gacha;
    const Ref<OutGamePanel> panel = isGacha ? gachaUI : treasureWindow, other = isGacha ? treasureWindow : gachaUI;
    // Panel::None would have picked the treasure window above, so it is turned away here.
    if (!panel || (!isGacha && panelType != Panel::Treasure)) return false;

    const bool isEntering = currentPanelType == Panel::None;
    const Action<> coverScenes = [] { SceneManager::I()->DispatchAll("OnOpenTreasure"); };
    // Nothing below happens unless the panel agrees to open, so a refusal leaves the music, the
    // mixer and the other panel as they were.
    if (!panel->OpenPanel(isEntering ? coverScenes : nullptr, gachaCabinetId)) return false;
    if (curtainControll && isGacha) curtainControll->SetGachaCurtainEnabled(true);
    if (curtainControll && !isGacha) curtainControll->SetTreasureCurtainEnabled(true);
    // Closed directly and not through CloseTreasure, which would also bring back the scene's
    // sounds and reset currentPanelType.
    if (other && other->IsOpen()) other->ClosePanel();

    if (isEntering) {
        SoundManager::I()->ChangeMixer(MIXER_TYPE::GACHA);
        hushedPlace = HushPlace();
    }
    // Must come before PlayBGM, or the panel's own music would be remembered. On a swap the id is
    // already set and stays that of the scene.
    if (openTreasurePrevBGMId == NoneBgmDefaultId) SetTreasurePrevBGMId();
    SoundManager::I()->PlayBGM(isGacha ? BGM_ID::GACHA_TOP_BGM_ID : BGM_ID::TICKET_MENU);
    currentPanelType = panelType;
    if (!isGacha && TutorialManager::IsValid() && !TutorialManager::I()->CheckEventTutorial())
        LocalTutorials::LocalSaveTutorialInstructionBoot("outgame_treasurebubble");
    // A swap from ToTreasure brings no action, so the one stored on entry is kept and still runs
    // at the end. A new one replaces the old one and does not join it.
    if (onClose) {
        onCloseTreasureAction.RemoveAll();
        onCloseTreasureAction.Add(std::move(onClose));
    }
    return true;
}

void OutGameUI::CloseTreasure() {
    // At most one panel is closed, so OnCloseTreasure runs once at most. With none opened, nothing
    // is restored.
    for (const Ref<OutGamePanel>& panel : {treasureWindow, gachaUI})
        if (panel && panel->IsOpened()) {
            panel->ClosePanel();
            OnCloseTreasure();
            break;
        }
    if (gachaUI) gachaUI->OnLeavePanels();
}

void OutGameUI::OnCloseTreasure() {
    // Taking the id out also resets it, so that the next entry remembers its music afresh.
    if (openTreasurePrevBGMId >= 0) SoundManager::I()->PlayBGM(std::exchange(openTreasurePrevBGMId, NoneBgmDefaultId));
    hushedPlace.GiveBack();
    SceneManager::I()->DispatchAll("OnCloseTreasure");
    SetSubSceneAudioMixer();
    currentPanelType = Panel::None;
    // The actions are taken out before they run, so one that opens a panel again can store its own
    // without losing it here. currentPanelType is None by now, which makes that a new entry.
    std::exchange(onCloseTreasureAction, {})();
    if (const auto map = ShownMap(); map && map->State() == MapState::ATTRACTION_TOP)
        OutgameTutorials::PlayDecoTutorial();
    if (StreetManager::I()) TutorialManager::I()->StartRoutine(StreetTutorials::StartStreetFriendTutorial());
}

void OutGameUI::OnCallMoveCurtain(Panel panelType, bool isOpen) {
    if (panelType == Panel::Treasure && treasureWindow) treasureWindow->OnMoveCurtainCall(isOpen);
}

bool OutGameUI::IsClosedTreasure() const { return !treasureWindow || treasureWindow->IsClosed(); }

void OutGameUI::SetTreasurePrevBGMId() { SetTreasurePrevBGMId(SoundManager::I()->CurrentBGMID()); }

void OutGameUI::SetTreasurePrevBGMId(Net::BgmType type) { SetTreasurePrevBGMId(Data<BgmData>().GetBgmId(type)); }

void OutGameUI::SetSubSceneAudioMixer() {
    // Whatever is not the street gets the mixer of the world.
    const bool isStreet = SceneManager::I()->GetSubSceneType() == SceneType::Street;
    SoundManager::I()->ChangeMixer(isStreet ? MIXER_TYPE::TOWN : MIXER_TYPE::WORLD);
}

}
