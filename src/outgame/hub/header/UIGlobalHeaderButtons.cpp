#include "assets/sprite/LoadingImage.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/CommonSaveData.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Canvas.h"
#include "model/edition/YbUserEggStatus.h"
#include "model/edition/YbWeekTreasuresIcon.h"
#include "model/map/Guide.h"
#include "model/map/Map.h"
#include "model/player/Badge.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/marker/Marker.h"

// The header's entrances: when each is shown, and what its badge counts.
namespace Orbwell {

constexpr const char* MissionButtonAnimStateName = "MissionButtonIcon";
constexpr const char* MissionButtonDefaultStateName = "Default";
constexpr const char* PassportButtonAnimStateName = "PassportButtonIcon";

// The server's constants tell from which stage on.
static bool HasReached(const std::string& stageKey) {
    return Data().CurrentMaxStageID >= GlobalDataManager::I()->Constant(stageKey, INT_MAX);
}

static void Animate(GameObject& button, const std::string& state) {
    if (const auto animator = button.FindComponent<Animator>()) animator->Play(state);
}

// ---- What is shown

void UIGlobalHeader::SetActiveMissionButton(bool active) {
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
    const auto egg = GlobalDataManager::I()->YbUserEggStatus;
    clearanceButton->SetWanted(active && egg && egg->IconShow);
    ShowClearance(egg ? egg->ReddotNum : 0);
}

void UIGlobalHeader::showTreasureBtn(bool active) {
    treasureBtn->SetWanted(active && HasReached("WeekTreasureTutorialID"));
    UpdateTreasureBadge();
}

void UIGlobalHeader::ShowSwitchAttractionBtn(bool active) {
    const auto guide = Data().CurrentGuide();
    switchAttractionBtn->sprite = guide && guide->isChallenge() ? challengeSp : normalSp;
    switchAttractionBtn->Object().SetActive(active && HasReached("ChallengeTutorialID"));
}

void UIGlobalHeader::SetCollectionRoomButtonAlpha(float alpha) {
    CanvasGroup& group = *collectionRoomButton->Object().GetComponent<CanvasGroup>();
    group.alpha = alpha;
    group.isInteractable = group.blocksTouches = alpha > 0;
}

// ---- Badges

void UIGlobalHeader::UpdateMenuBadge() {
    menuBadge->Show(HasFeature(Feature::PresentBox) ? Badges().AllCount() : 0);
    UpdatePassportBadgeCount();
}

void UIGlobalHeader::UpdateMissionBadge() {
    badge->Show(Badges().MissionClearCount);
    UpdateMissionBadgeNew();
}

// A reward that is worth showing takes the place of the mark "new".
void UIGlobalHeader::UpdateMissionBadgeNew() {
    if (GlobalDataManager::I()->CommonSaveData->HasNewMission()) newMissionObj->SetActive(true);
    const auto info = Data().MissionIconInfo;
    if (!info || !HasFeature(Feature::Missions)) return;
    const std::string reward = info->IsEffect ? info->PickupRewardAssetName : "";
    buttonDecoration->Load(reward);
    buttonDecoration->Object().SetActive(!reward.empty());  // with the sparks around it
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

void UIGlobalHeader::UpdatePassportBadgeCount() {
    const int count = Badges().BattlePassMissionClearCount;
    passportBadge->Show(count);
    if (count > 0) passportButton->SetWanted(missionButton->IsWanted() && Data().HasBattlePass);
}

void UIGlobalHeader::SetRankUIRewardNumText() { rankUIBadge->Show(Badges().MainRankingUnCollectRewardCount); }

void UIGlobalHeader::UpdateTreasureBadge() {
    const auto icon = GlobalDataManager::I()->WeekTreasureIcon;
    redPointRoot->SetActive(icon && icon->Reddot);
}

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
    DestroyOpeningDirectionMissionButton();
    GameObject& copy = Copy(missionButton->Object(), *missionButton->Object().Parent());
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

}
