/*
 * Turns taps on the header into windows, scene moves and the switch between a guide's map and its
 * challenge. Most keys that stand for a feature go through Enter, which refuses a tap while a
 * button is animating or the feature is absent, and otherwise plays the sound and opens it. Those
 * that open dialogs or follow links make their own checks first. The switch is a routine, since it
 * has to wait for data and for the map.
 */
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/map/AttractionTop.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "outgame/building/UIBuildingCorrection.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/scene/SceneOutGame.h"
#include "outgame/web/UrlUtil.h"
#include "town/scene/TownMove.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/screen/LoadingDialog.h"

// Where the header's buttons lead.
namespace Orbwell {

void UIGlobalHeader::Enter(Feature feature) { Enter(feature, {}); }

void UIGlobalHeader::Enter(Feature feature, const Visit& visit) {
    if (IsButtonAnimationPlaying() || !HasFeature(feature)) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenFeature(feature, visit);
}

bool UIGlobalHeader::CanOpenOverScene() const {
    return !IsButtonAnimationPlaying() && !SceneManager::I()->IsSubSceneChangeWorking();
}

void UIGlobalHeader::OnClickMenu() {
    if (!CanOpenOverScene() || OutGameUI::I()->IsFading()) return;
    // Listeners hear this before Enter looks for the feature, so they are told even if no menu
    // opens.
    OnOpenMenu();
    Enter(Feature::Menu);
}

void UIGlobalHeader::OpenDiamondShop(Action<> onComplete) {
    // The sound depends on the dialog's answer, so a refused tap stays silent. If the scene isn't
    // ready, `onComplete` isn't passed on at all.
    if (CanOpenOverScene() && OutGameUI::I()->OutgameDialog()->OpenGoldChargeDialog(std::move(onComplete)))
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void UIGlobalHeader::OnClickMission() {
    // Enter makes the same check, but without this one an ignored tap would still save the
    // tutorial's flag.
    if (IsButtonAnimationPlaying()) return;
    Enter(Feature::Missions);
    LocalTutorials::SaveInstructionFlag("outgame_mission_flow");
}
void UIGlobalHeader::OnClickPassport() { Enter(Feature::BattlePass); }
void UIGlobalHeader::OnClickRankUI() { Enter(Feature::MainRanking); }
// The count that the egg's window reports goes straight to the badge through ShowClearance.
void UIGlobalHeader::OnClickClearance() { Enter(Feature::Egg, {.onResult = {this, &UIGlobalHeader::ShowClearance}}); }
void UIGlobalHeader::OnClickPommCall() { Enter(Feature::PommCall); }
void UIGlobalHeader::OnClickCollectionRoom() { Enter(Feature::CollectionRoom); }

void UIGlobalHeader::OnClickLink(const std::string& link) {
    if (CanOpenOverScene() && UrlUtil::DoUrlAction(link)) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

// The icon's state tells which of the week's three windows is due.
void UIGlobalHeader::OnClickTreasure() {
    if (const auto icon = GlobalDataManager::I()->WeekTreasureIcon) Enter(Feature::WeekTreasures, {icon->State});
}

void UIGlobalHeader::OnClickClearStar() {
    const auto guide = Data().CurrentGuide();
    if (!guide) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OutGameUI::I()->OutgameDialog()->OpenClearStarDialog(guide);
}

void UIGlobalHeader::OnClickShopCorrection() {
    if (IsButtonAnimationPlaying()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OutGameUI::I()->BuildingCorrection()->OpenDialog(
        true, {}, {}, [] { LocalTutorials::LocalSaveTutorialInstructionBoot("outgame_shopeffect"); });
}

void UIGlobalHeader::OnClickSwitchAttraction() {
    const auto guide = Data().CurrentGuide();
    // A challenge can always be left, but the way into one needs all the stars of the normal map.
    // Without a guide the tip appears too.
    if (guide && (guide->isChallenge() || guide->starMax())) StartRoutine(SwitchGuide());
    else CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "", TextOf(Message::CHALLENGE_LOCK_TIP));
}

// Between a guide's map and its challenge.
Routine UIGlobalHeader::SwitchGuide() {
    const auto advice = CommonUIManager::I()->LoadingDialog();
    // The guard closes the loading dialog however the routine ends, the early exits below
    // included.
    const Guard closing({advice.Get(), [advice] { advice->CloseLoading(); }});
    co_await advice->OpenLoadingDialog();
    const int id = GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId;
    const int step = GlobalDataManager::ChallengeMapSub;
    // The two ids lie one fixed step apart. Were the step 1000, guide 5 would lead to 1005, and
    // 1005 back to 5.
    const int otherId = GlobalDataManager::GuideMapIsChallengMap(id) ? id - step : id + step;
    // On failure the map on screen stays untouched.
    if (!co_await SceneOutGame::WaitForAttractionTop(otherId)) co_return;

    const auto map = OutGameUI::ShownMap();
    if (!map) co_return;
    co_await map->PrepareChangeGuide();
    // The picture is chosen from the guide that is current at the call, so this has to follow the
    // change.
    ShowSwitchAttractionBtn(true);
    // Asked again because the map may have gone during the wait.
    if (map) map->MapAttraction()->ShowAnimation();
}

void UIGlobalHeader::OnClickMap() {
    if (OutGameUI::I()->IsFading()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    TownMove{.to = SceneType::Map}.Begin();
}

}
