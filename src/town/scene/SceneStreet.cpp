/*
 * Arranges header, footer and banner for the street and gives the parade its sounds and music.
 * SetUpBars shows what belongs to the street, and RestoreBars hides the parade points, the banner
 * and the quest mark again and returns the header to the park. The footer itself stays shown for
 * the next scene.
 */
#include "town/scene/SceneStreet.h"
#include "core/sound/BGM_ID.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/web/UrlUtil.h"
#include "town/SE_ID.h"

namespace Orbwell {

void SceneStreet::SetUpBars() {
    ShowHeader(HeaderPlace::Street);
    OutGameUI::I()->Header()->ParadePoint()->ShowParadePoint();
    const auto footer = OutGameUI::I()->Footer();
    footer->ShowAllButton();  // whoever comes from the castle or a preparation had only the partner's
    footer->Show();           // and in a guide event there is none
    footer->SelectFooterButton(footer->MainStreetButton());
    OutGameUI::I()->MiniBanner()->SetUIMiniBannerState(UIMiniBanner::UIMiniBannerState::StreetSceneState);
    footer->ShowPommQuestMark();
}

void SceneStreet::RestoreBars() {
    ShowHeader(HeaderPlace::Park);
    OutGameUI::I()->Header()->ParadePoint()->HideParadePoint();
    OutGameUI::I()->MiniBanner()->SetUIMiniBannerState(UIMiniBanner::UIMiniBannerState::HideState);
    OutGameUI::I()->Footer()->HidePommQuestMark();
}

// Goes by the same kind of action string as a link would, and reports the key as taken whatever
// comes of it.
bool SceneStreet::TakeBackKey() { return UrlUtil::DoUrlAction("goto:map"), true; }

void SceneStreet::OnCloseTreasure() {
    TownScene::OnCloseTreasure();
    // The street has a footer at all times, so unlike the rooms it passes true for both.
    SetBarsAfterTreasure(true, true);
}

SceneParade::Setting SceneParade::OwnSetting() const {
    // Copies the whole range of parade sounds into the setting.
    return {.sounds = {SE_ID::PARADE_SE_IDS.begin(), SE_ID::PARADE_SE_IDS.end()}};
}

int SceneParade::BgmId() const { return BGM_ID::PARADE; }

}
