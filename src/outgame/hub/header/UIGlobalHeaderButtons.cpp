/*
 * Decides which of the header's entrances a scene gets and what their badges count. A scene's
 * place goes through ShowKeys to the entrances under the header, and SetUpKeys adds to five of
 * them a condition on the player's progress or data. The badge methods take their numbers from the
 * shared data at the moment of the call, so whoever changes those data has to call the matching
 * update. The passport's key also leans on the missions' key, which makes the order of calls
 * matter.
 */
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
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/marker/Marker.h"

// The header's entrances: when each is shown, and what its badge counts.
namespace Orbwell {

// The animators find these states by their text, so a state renamed there must be renamed here.
constexpr const char* MissionButtonAnimStateName = "MissionButtonIcon";
constexpr const char* MissionButtonDefaultStateName = "Default";
constexpr const char* PassportButtonAnimStateName = "PassportButtonIcon";

// The server's constants tell from which stage on.
static bool HasReached(const std::string& stageKey) {
    // The constant's own stage is enough: with 120, stage 120 passes and 119 doesn't. A key
    // without a constant falls back to INT_MAX and so stays away.
    return Data().CurrentMaxStageID >= GlobalDataManager::I()->Constant(stageKey, INT_MAX);
}

// A button without an Animator is left as it is, so callers needn't look for one first.
static void Animate(GameObject& button, const std::string& state) {
    if (const auto animator = button.FindComponent<Animator>()) animator->Play(state);
}

// ---- What is shown

// What the player must have, besides being at the right place.
void UIGlobalHeader::SetUpKeys() {
    // These are functions rather than values, so that each asking reads the data as they are then.
    // They capture nothing, and so don't depend on the header's lifetime.
    passportButton->isDue = [] { return Data().HasBattlePass; };
    rankuiButton->isDue = [] { return Data().IsRankUIShow; };
    clearanceButton->isDue = [] {
        const auto egg = GlobalDataManager::I()->YbUserEggStatus;
        // The status may be absent, which counts as not due.
        return egg && egg->IconShow;
    };
    treasureBtn->isDue = [] { return HasReached("WeekTreasureTutorialID"); };
    switchKey->isDue = [] { return HasReached("ChallengeTutorialID"); };
}

// Whoever comes back to the park may have brought all its keys: they needn't wait for the attractions.
void UIGlobalHeader::ShowKeys(HeaderPlace newPlace) {
    // Asking for ParkOpening while the place is already Park changes nothing; any other request is
    // taken. So Park, then ParkOpening stays at Park, while ParkOpening, then Park moves on to
    // Park.
    if (newPlace != HeaderPlace::ParkOpening || place != HeaderPlace::Park) place = newPlace;
    // Hidden entrances must hear of the place as well, or they couldn't come back. They get the
    // stored place, since the line above may have refused the new one.
    for (const auto& key : Object().FindComponents<Entrance>(Inactive::Include)) key->SetPlace(place);
    // The badges follow the places, because the passport's count reads whether the missions' key
    // is wanted.
    UpdatePassportBadge();
    SetRankUIRewardNumText();
    UpdateClearance();
    UpdateTreasureBadge();
    // This hands the key its own state back. The call is made for the picture, which depends on
    // the present guide.
    ShowSwitchAttractionBtn(switchKey->IsWanted());
}

void ShowHeaderKeys(HeaderPlace place) {
    if (const auto hub = OutGameUI::I()) hub->Header()->ShowKeys(place);
}

// The missions' key goes first: the passport's update below copies its state when there is
// something to collect.
void UIGlobalHeader::SetActiveMissionButton(bool active) {
    missionButton->SetWanted(active);
    SetActivePassportButton(active);
    SetActiveRankUIButton(active);
}

void UIGlobalHeader::SetActivePassportButton(bool active) {
    passportButton->SetWanted(active);
    // With a count above 0 this sets the key once more, to the state of the missions' key. So
    // `active` has the last word only while the count is 0.
    UpdatePassportBadge();
}

void UIGlobalHeader::SetActiveRankUIButton(bool active) {
    rankuiButton->SetWanted(active);
    SetRankUIRewardNumText();
}

void UIGlobalHeader::SetActiveClearanceButton(bool active) {
    clearanceButton->SetWanted(active);
    UpdateClearance();
}

void UIGlobalHeader::showTreasureBtn(bool active) {
    treasureBtn->SetWanted(active);
    UpdateTreasureBadge();
}

void UIGlobalHeader::ShowSwitchAttractionBtn(bool active) {
    const auto guide = Data().CurrentGuide();
    // Without a guide the normal picture is used. It is chosen even when the key isn't wanted, so
    // it is right once the key appears.
    switchAttractionBtn->sprite = guide && guide->isChallenge() ? challengeSp : normalSp;
    switchKey->SetWanted(active);
}

void UIGlobalHeader::ShowMenuButton() { menuButtonObj->SetWanted(true); }
void UIGlobalHeader::HideMenuButton() { menuButtonObj->SetWanted(false); }
void UIGlobalHeader::SetActiveShopCorrectionButton(bool active) { shopCorrectionButton->SetWanted(active); }
void UIGlobalHeader::SetActivePommCallButton(bool active) { pommCallButton->SetWanted(active); }
void UIGlobalHeader::SetActiveMapButton(bool active) { mapButton->SetWanted(active); }
void UIGlobalHeader::SetActiveCollectionRoomButton(bool active) { collectionRoomButton->SetWanted(active); }

bool UIGlobalHeader::IsMenuButtonActive() const { return menuButtonObj->IsWanted(); }
// Answers for the passport's key.
bool UIGlobalHeader::GetLimitGiftBag() const { return passportButton->IsWanted(); }
bool UIGlobalHeader::IsActiveShopCorrectionButton() const { return shopCorrectionButton->IsWanted(); }
bool UIGlobalHeader::IsActivePommCallButton() const { return pommCallButton->IsWanted(); }
bool UIGlobalHeader::IsActiveMapButton() const { return mapButton->IsWanted(); }
bool UIGlobalHeader::IsActiveCollectionRoomButton() const { return collectionRoomButton->IsWanted(); }

Ref<GameObject> UIGlobalHeader::GetMissionButton() const { return missionButton->Object(); }

void UIGlobalHeader::SetCollectionRoomButtonAlpha(float alpha) {
    CanvasGroup& group = *collectionRoomButton->Object().GetComponent<CanvasGroup>();
    group.alpha = alpha;
    // Touches follow the alpha: at 0 the button takes none, while at 0.1 it already can be tapped.
    group.isInteractable = group.blocksTouches = alpha > 0;
}

// ---- Badges

void UIGlobalHeader::UpdateMenuBadge() {
    // Without the present box the badge gets 0, whatever else is waiting.
    menuBadge->Show(HasFeature(Feature::PresentBox) ? Badges().AllCount() : 0);
    // Only the count is renewed here; UpdatePassportBadge would play the button's animation too.
    UpdatePassportBadgeCount();
}

void UIGlobalHeader::UpdateMissionBadge() {
    badge->Show(Badges().MissionClearCount);
    UpdateMissionBadgeNew();
}

// A reward that is worth showing takes the place of the mark "new".
void UIGlobalHeader::UpdateMissionBadgeNew() {
    // This can only raise the mark. It goes by a named reward below, or when the player looks at
    // the missions.
    if (GlobalDataManager::I()->CommonSaveData->HasNewMission()) newMissionObj->SetActive(true);
    const auto info = Data().MissionIconInfo;
    // Without icon data or the feature, the decoration and the animation stay as they were.
    if (!info || !HasFeature(Feature::Missions)) return;
    const std::string reward = info->IsEffect ? info->PickupRewardAssetName : "";
    buttonDecoration->Load(reward);
    buttonDecoration->Object().SetActive(!reward.empty());  // with the sparks around it
    Animate(missionButton->Object(), info->IsEffect ? MissionButtonAnimStateName : MissionButtonDefaultStateName);
    // This comes after the mark may have been raised above, so that the reward wins.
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
    // With something to collect, the passport's key is there exactly when the missions' key is
    // wanted. At 0 it keeps the state it had.
    if (count > 0) passportButton->SetWanted(missionButton->IsWanted());
}

void UIGlobalHeader::SetRankUIRewardNumText() { rankUIBadge->Show(Badges().MainRankingUnCollectRewardCount); }

void UIGlobalHeader::UpdateTreasureBadge() {
    const auto icon = GlobalDataManager::I()->WeekTreasureIcon;
    redPointRoot->SetActive(icon && icon->Reddot);
}

void UIGlobalHeader::UpdateClearance() {
    const auto egg = GlobalDataManager::I()->YbUserEggStatus;
    ShowClearance(egg ? egg->ReddotNum : 0);
}

// The count is a parameter because the egg's window reports one of its own through
// OnClickClearance, while UpdateClearance passes the stored one.
void UIGlobalHeader::ShowClearance(int redDotCount) {
    const auto egg = GlobalDataManager::I()->YbUserEggStatus;
    const int stages = egg ? egg->StageNum : 0;
    clearanceBadge->Show(redDotCount);
    // The name and the reward text share one place: at 0 stages, or without a status, the name
    // shows, and from 1 on the text does.
    clearanceBtnName->SetActive(stages < 1);
    clearanceLevelRewardText->Object().SetActive(stages >= 1);
    clearanceLevelRewardText->text = TextOf(Message::CLEARANCE_STAGENUM, Format("<color=yellow>{0}</color>", stages));
}

// ---- The copy for opening directions

void UIGlobalHeader::CreateOpeningDirectionMissionButton() {
    // An earlier copy goes first, so that openingDirectionMissionObject never loses track of one.
    DestroyOpeningDirectionMissionButton();
    GameObject& copy = Copy(missionButton->Object(), *missionButton->Object().Parent());
    // The copy has an Entrance of its own, so it can be wanted while the original isn't.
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
