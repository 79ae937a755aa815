/*
 * Joins what a caller wants with what the player's data allows, and sends taps on to the features.
 * The setters for the entrances combine the given flag with a condition of their own where there
 * is one, and then bring the badge up to date. Plain taps go through Enter, which drops them while
 * the buttons move or the feature is absent. Changing the map takes several waits, so SwitchGuide
 * and GoToMap are routines, each with a Guard that gives the screen back when the routine ends.
 */
#include "assets/sprite/LoadingImage.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "data/save/CommonSaveData.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/edition/YbUserEggStatus.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "model/player/Badge.h"
#include "outgame/building/UIBuildingCorrection.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "scenes/SceneOutGame.h"
#include "tutorial/marker/Marker.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/screen/LoadingDialog.h"

// The header's entrances: when each is shown, what its badge counts, and what a tap does.
namespace Orbwell {

constexpr const char* MissionButtonAnimStateName = "MissionButtonIcon";
constexpr const char* MissionButtonDefaultStateName = "Default";
constexpr const char* PassportButtonAnimStateName = "PassportButtonIcon";

static ServerDataManager& Data() { return GlobalDataManager::I()->Data; }
// Returns a copy. Before there is any badge data, a default Badge stands in, so that callers can
// read a count without a null check.
static Net::Badge Badges() { return Data().Badge ? *Data().Badge : Net::Badge(); }

// The server's constants tell from which stage on.
static bool HasReached(const std::string& stageKey) {
    // INT_MAX is the fallback for a constant that is absent: no ordinary stage id reaches it, so
    // the entrance stays closed.
    return Data().CurrentMaxStageID >= GlobalDataManager::I()->Constant(stageKey, INT_MAX);
}

// Without a current guide this is false, so the button for switching then has its normal picture.
static bool IsOnChallengeMap() {
    const auto guide = Data().CurrentGuide();
    return guide && GlobalDataManager::GuideMapIsChallengMap(guide->Id);
}

// A button without an Animator is left as it is.
static void Animate(GameObject& button, const std::string& state) {
    if (const auto animator = button.FindComponent<Animator>()) animator->Play(state);
}

// ---- What is shown

void UIGlobalHeader::SetActiveMissionButton(bool active) {
    // The mission button has to come first: the passport's badge update reads
    // missionButton->IsWanted(). In the other order, showing both with 2 passport missions cleared
    // would want the passport and then, from the old state of the mission button, take it back at
    // once.
    missionButton->SetWanted(active);
    SetActivePassportButton(active);
    SetActiveRankUIButton(active);
}

void UIGlobalHeader::SetActivePassportButton(bool active) {
    getLimitGiftBag = active;
    passportButton->SetWanted(active && Data().HasBattlePass);
    UpdatePassportBadge();
}

void UIGlobalHeader::SetActiveRankUIButton(bool active) {
    rankuiButton->SetWanted(active && Data().IsRankUIShow);
    SetRankUIRewardNumText();
}

void UIGlobalHeader::SetActiveClearanceButton(bool active) {
    // Without egg data the button is not wanted and its badge gets 0.
    const auto egg = GlobalDataManager::I()->YbUserEggStatus;
    clearanceButton->SetWanted(active && egg && egg->IconShow);
    ShowClearance(egg ? egg->ReddotNum : 0);
}

void UIGlobalHeader::showTreasureBtn(bool active) {
    treasureBtn->SetWanted(active && HasReached("WeekTreasureTutorialID"));
    UpdateTreasureBadge();
}

void UIGlobalHeader::ShowSwitchAttractionBtn(bool active) {
    // The picture is chosen at the moment of the call, so this has to be called again once the
    // guide has changed, as SwitchGuide does.
    switchAttractionBtn->sprite = IsOnChallengeMap() ? challengeSp : normalSp;
    switchAttractionBtn->Object().SetActive(active && HasReached("ChallengeTutorialID"));
}

void UIGlobalHeader::SetCollectionRoomButtonAlpha(float alpha) {
    CanvasGroup& group = *collectionRoomButton->Object().GetComponent<CanvasGroup>();
    group.alpha = alpha;
    // Alpha alone would leave an invisible button that still takes touches, so both flags follow
    // it: off at 0, on at anything above.
    group.isInteractable = group.blocksTouches = alpha > 0;
}

// ---- Badges

void UIGlobalHeader::UpdateMenuBadge() {
    // The total counts only while the present box is available. That is why Init also calls this
    // method when the set of features changes.
    menuBadge->Show(HasFeature(Feature::PresentBox) ? Badges().AllCount() : 0);
    UpdatePassportBadgeCount();
}

void UIGlobalHeader::UpdateMissionBadge() {
    badge->Show(Badges().MissionClearCount);
    UpdateMissionBadgeNew();
}

// A reward that is worth showing takes the place of the mark "new".
void UIGlobalHeader::UpdateMissionBadgeNew() {
    // The mark is only switched on here. It goes off below when there is a reward name, or in
    // UpdateMissionCheckTime; an early return leaves it as this line set it.
    if (GlobalDataManager::I()->CommonSaveData->HasNewMission()) newMissionObj->SetActive(true);
    const auto info = Data().MissionIconInfo;
    if (!info || !HasFeature(Feature::Missions)) return;
    // IsEffect decides on both the decoration and the animation, whereas any reward name hides the
    // mark, with or without the effect.
    buttonDecoration->Load(info->IsEffect ? info->PickupRewardAssetName : "");
    Animate(missionButton->Object(), info->IsEffect ? MissionButtonAnimStateName : MissionButtonDefaultStateName);
    if (!info->PickupRewardAssetName.empty()) newMissionObj->SetActive(false);
}

void UIGlobalHeader::UpdateMissionCheckTime() {
    newMissionObj->SetActive(false);
    GlobalDataManager::I()->CommonSaveData->UpdateMissionUpdateTime();
}

void UIGlobalHeader::UpdatePassportBadge() {
    UpdatePassportBadgeCount();
    Animate(passportButton->Object(), PassportButtonAnimStateName);
}

// Kept apart from UpdatePassportBadge so that UpdateMenuBadge can refresh the number without
// playing the icon's animation again.
void UIGlobalHeader::UpdatePassportBadgeCount() {
    const int count = Badges().BattlePassMissionClearCount;
    passportBadge->Show(count);
    // With something to collect, the passport follows the mission button, so it can appear without
    // another call of SetActivePassportButton. A count of 0 leaves its state untouched.
    if (count > 0) passportButton->SetWanted(missionButton->IsWanted() && Data().HasBattlePass);
}

void UIGlobalHeader::SetRankUIRewardNumText() { rankUIBadge->Show(Badges().MainRankingUnCollectRewardCount); }

void UIGlobalHeader::UpdateTreasureBadge() {
    const auto icon = GlobalDataManager::I()->WeekTreasureIcon;
    redPointRoot->SetActive(icon && icon->Reddot);
}

// Besides SetActiveClearanceButton, the egg feature gets this method as the receiver of its
// result, so the count comes from outside while the number of stages is read afresh. With 0 stages
// the plain name is shown, with 3 the text that contains the 3.
void UIGlobalHeader::ShowClearance(int redDotCount) {
    const auto egg = GlobalDataManager::I()->YbUserEggStatus;
    const int stages = egg ? egg->StageNum : 0;
    clearanceBadge->Show(redDotCount);
    clearanceBtnName->SetActive(stages < 1);
    clearanceLevelRewardText->Object().SetActive(stages >= 1);
    clearanceLevelRewardText->text = TextOf(Message::CLEARANCE_STAGENUM, Format("<color=yellow>{0}</color>", stages));
}

// ---- The copy for opening directions

void UIGlobalHeader::CreateOpeningDirectionMissionButton() {
    // Clears away an earlier copy first, so that the field never loses track of one that is still
    // on the screen.
    DestroyOpeningDirectionMissionButton();
    GameObject& copy = Copy(missionButton->Object(), *missionButton->Object().Parent());
    // The copy is wanted whatever the state of the original. It lets touches through and loses its
    // markers, inactive ones included, so that the original remains the one that is tapped and
    // marked.
    copy.GetComponent<Entrance>()->SetWanted(true);
    copy.AddComponent<CanvasGroup>().blocksTouches = false;
    for (const auto& marker : copy.FindComponents<Marker>(Inactive::Include)) marker->RemoveFromObject();
    openingDirectionMissionObject = copy;
}

void UIGlobalHeader::PlayOpeningDirectionMissionAnim(const std::string& stateName) {
    if (openingDirectionMissionObject) Animate(*openingDirectionMissionObject, stateName);
}

void UIGlobalHeader::DestroyOpeningDirectionMissionButton() {
    if (openingDirectionMissionObject) openingDirectionMissionObject->Destroy();
}

// ---- Taps

void UIGlobalHeader::Enter(Feature feature, const Visit& visit) {
    // Checked before the sound, so that a refused tap stays silent.
    if (IsButtonAnimationPlaying() || !HasFeature(feature)) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenFeature(feature, visit);
}

bool UIGlobalHeader::CanOpenOverScene() const {
    return !IsButtonAnimationPlaying() && !SceneManager::I()->IsSubSceneChangeWorking();
}

void UIGlobalHeader::OnClickMenu() {
    if (!CanOpenOverScene() || OutGameUI::I()->IsFading()) return;
    OnOpenMenu();
    Enter(Feature::Menu);
}

// The sound depends on the dialog's answer, so it comes after the attempt to open it. If
// CanOpenOverScene refuses, onComplete is dropped without being called.
void UIGlobalHeader::OpenDiamondShop(Action<> onComplete) {
    if (CanOpenOverScene() && OutGameUI::I()->OutgameDialog()->OpenGoldChargeDialog(std::move(onComplete)))
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void UIGlobalHeader::OnClickMission() { Enter(Feature::Missions); }
void UIGlobalHeader::OnClickPassport() { Enter(Feature::BattlePass); }
void UIGlobalHeader::OnClickRankUI() { Enter(Feature::MainRanking); }
void UIGlobalHeader::OnClickClearance() { Enter(Feature::Egg, {.onResult = {this, &UIGlobalHeader::ShowClearance}}); }
void UIGlobalHeader::OnClickPommCall() { Enter(Feature::PommCall); }
void UIGlobalHeader::OnClickCollectionRoom() { Enter(Feature::CollectionRoom); }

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
    OutGameUI::I()->BuildingCorrection()->OpenDialog();
}

void UIGlobalHeader::OnClickSwitchAttraction() {
    const auto guide = Data().CurrentGuide();
    // The way back from a challenge is open at all times; the way into one needs a guide whose
    // starMax() holds. Otherwise a dialog explains the lock.
    if (IsOnChallengeMap() || (guide && guide->starMax())) StartRoutine(SwitchGuide());
    else CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "", TextOf(Message::CHALLENGE_LOCK_TIP));
}

// Between a guide's map and its challenge.
Routine UIGlobalHeader::SwitchGuide() {
    const auto advice = CommonUIManager::I()->LoadingDialog();
    // Closes the loading dialog on every way out, the two early ones included. The lambda holds
    // its own reference to the dialog.
    const Guard closing({advice.Get(), [advice] { advice->CloseLoading(); }});
    co_await advice->OpenLoadingDialog();
    const int id = GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId;
    const int step = GlobalDataManager::ChallengeMapSub;
    // A challenge's id lies ChallengeMapSub above that of its guide. If that were 100, guide 3
    // would lead to 103, and 103 back to 3.
    const int otherId = GlobalDataManager::GuideMapIsChallengMap(id) ? id - step : id + step;
    if (!co_await SceneOutGame::WaitForAttractionTop(otherId)) co_return;

    // Looked up after the wait, and tested once more after PrepareChangeGuide, because a map can
    // be gone by the time a wait is over.
    const auto map = OutGameUI::ShownMap();
    if (!map) co_return;
    co_await map->PrepareChangeGuide();
    ShowSwitchAttractionBtn(true);
    if (map) map->MapAttraction()->ShowAnimation();
}

void UIGlobalHeader::OnClickMap() {
    if (OutGameUI::I()->IsFading()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    StartRoutine(GoToMap());
}

Routine UIGlobalHeader::GoToMap() {
    const auto hub = OutGameUI::I();
    // Held until the routine ends, so the shield covers the fade out, the loading and the fade in.
    // Each step waits for the one before: the map is loaded only once the screen has been faded
    // out, and notifications open again last.
    const Guard shield = hub->Shield()->Hold();
    hub->SetNotificationsOpen(false);
    co_await Ask<>([&](Reply<std::monostate> closed) { hub->FadeOut(closed); });
    co_await SceneOutGame::Current()->LoadMapSceneAsync();
    co_await Ask<>([&](Reply<std::monostate> open) { hub->FadeIn(open); });
    hub->SetNotificationsOpen(true);
}

}
