/*
 * Shows the mission of a lobby, tells it with a performance and opens the dialog with its targets.
 * OnChangeLobbyInfo stores the lobby and chooses between the secret and the known look, while
 * ShowMissionKey starts the telling as a routine. That routine loads, dims the screen, performs,
 * shows the content and lights up again; the subclasses supply the performance and may add a
 * Prepare and a DimColor. partyLobbyInfo, isMissionKnown and deciding tie the two paths together:
 * news of the lobby leaves icon and name alone while the telling runs, and leaving the lobby stops
 * it.
 */
#include "events/party/parts/UIEventPartyInGameMissionParts.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
#include "engine/ui/Label.h"
#include "events/framework/kit/EventAnimatorGameObject.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/party/parts/PartyInGameMissionEffects.h"
#include "events/party/parts/PartyMemberParts.h"
#include "events/party/parts/UIEventPartyTimeLimitParts.h"
#include "events/party/top/EventPartyTopManager.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"
#include "outgame/map/MapFromAfar.h"

namespace Orbwell {

constexpr const char* SuccessLogoAssetFormat = "party_event_outgame_mission_success_logo_{0}";
constexpr const char* DEFAULT_EFFECT = "ef_missionselect_normal.ab";
constexpr const char* DECIDES = "InGameMissionParts@DecideMission";

// ---- Its targets

void UIEventPartyInGameMissionDetailDialog::Set(const Net::PartyEventMission& mission) {
    for (std::size_t i = 0; i < ClearConditions.size(); ++i) {
        const auto& [root, icon, text] = ClearConditions[i];
        // A row is shown only for a step that exists, and none without a stage mission, whose
        // format the text needs. The logos count from 1, so row 0 loads the one ending in 1.
        root->SetActive(i < mission.MissionSteps.size() && mission.StageMission);
        if (!root->IsActive()) continue;
        text->text =
            Format(mission.StageMission->FormatText, Utility::FormatNumber(mission.MissionSteps[i].TargetValue));
        icon->SetEnabled(false);
        StartRoutine(EventUtilityBase::LoadSpriteToImage(icon, Format(SuccessLogoAssetFormat, int(i) + 1)));
    }
}

void UIEventPartyInGameMissionPartsBase::OnClickMissionDetail() {
    if (!partyLobbyInfo || !partyLobbyInfo->PartyEventMission ||
        (missionDetailDialog && !missionDetailDialog->IsClosed()))
        return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (!missionDetailDialog)
        missionDetailDialog = EventPartyTopManager::I()->EventTopUiManager()->CreateDialog(missionDetailDialogTemplate);
    // The dialog is made once and kept, so it is filled anew before it opens: the mission may be
    // another by now.
    missionDetailDialog->Set(*partyLobbyInfo->PartyEventMission);
    missionDetailDialog->OpenDialog();
}

void UIEventPartyInGameMissionPartsBase::OnDestroy() { Utility::DestroySceneObject(missionDetailDialog); }

// ---- Following the lobby

Routine UIEventPartyInGameMissionPartsBase::SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                                                  Ref<EventTopDataBase> resource) {
    UiEventNotificationCenter::I().AddEventListener(ShowMissionKey,
                                                    {this, &UIEventPartyInGameMissionPartsBase::MissionDecideSequence});
    const auto closeDetail = [this] {
        if (missionDetailDialog && !missionDetailDialog->IsClosed()) missionDetailDialog->CloseSilently();
    };
    EventPartyTopLobbyController::I()->onGameStart.Add({this, closeDetail});
    // The secret is set before the base listens to the lobby, so it cannot overwrite what news of
    // the lobby shows.
    ShowSecret();
    co_await UIEventPartyPartsBase::SetUp(root, response, resource);
}

void UIEventPartyInGameMissionPartsBase::ShowSecret() {
    spotLightRoot->SetActive(false);
    SetActiveCheck(spotLightHelpButtonRoot, false);
    missionIcon->Object().SetActive(false);
    missionDetailButtonObject->SetActive(false);
    missionNameText->text = MessageManager::I()->GetSubMessage("70000_PARTY_INGAME_MISSION_NOT_SHOW");
}

void UIEventPartyInGameMissionPartsBase::OnChangeLobbyInfo(Lobby lobby) {
    partyLobbyInfo = lobby;
    slide.Show(*this, bool(lobby));
    // Out of the lobby a running telling is broken off and the mission forgotten, so the next
    // lobby starts with the secret.
    if (!lobby) {
        deciding.Stop();
        StopPerformance();
        isMissionKnown = false;
    }
    // Answers that come during the telling must not touch the icon and name it is about to show.
    if (deciding.IsRunning()) return;
    // A lobby that loses a member hides the mission again but keeps isMissionKnown, so once full
    // it shows it without telling.
    if (isMissionKnown && EventPartyTopLobbyController::I()->IsEnoughUser()) ShowKnownMission();
    else ShowSecret();
}

// It is told only once, but a lobby that fills again may have another one.
void UIEventPartyInGameMissionPartsBase::ShowKnownMission() {
    const auto mission = partyLobbyInfo->PartyEventMission;
    if (!mission) return;
    StartRoutine(
        EventUtilityBase::LoadSpriteToImage(missionIcon, MapFromAfar::StageTargetPath(mission->OutGameAssetSuffix)));
    ShowMissionContent();
    missionDetailButtonObject->SetActive(true);
}

// ---- Telling it. The screen is dim meanwhile, and whoever comes for the pomms has to wait

void UIEventPartyInGameMissionPartsBase::MissionDecideSequence(const UiEventNotification& notification) {
    // A request that comes during the telling or after it is dropped.
    if (!deciding.IsRunning() && !isMissionKnown) RestartRoutine(deciding, PlayMissionDecideAnimation(notification));
}

// The notification is taken by value, as the routine still needs its actions after its waits.
Routine UIEventPartyInGameMissionPartsBase::PlayMissionDecideAnimation(UiEventNotification notification) {
    const auto mission = partyLobbyInfo ? partyLobbyInfo->PartyEventMission : nullptr;
    if (!mission) co_return notification.Done();
    co_await EventUtilityBase::LoadSpriteToImage(missionIcon,
                                                 MapFromAfar::StageTargetPath(mission->OutGameAssetSuffix));
    // Prepare comes before DimColor, which in the custom kind reads the effect loaded here.
    // Loading also ends before the screen goes dim.
    co_await Prepare(mission);

    const auto& bus = UiEventNotificationCenter::I();
    bus.Dispatch(UIEventPartyStandbyPommParts::DisableKey, notification);
    spotLightRoot->SetActive(true);
    if (const auto color = DimColor()) spotLightHidePanle->color = *color;
    // The dim starts clear and rises to the fade rate, 0.65 by default, whatever alpha the colour
    // brought.
    spotLightHidePanle->color.a = 0;
    co_await FadeTo(spotLightHidePanle->color, *spotLightHidePanle, spotLightHidePanleFadeRate, spotLightShowDuration);

    // The first two actions mark the beginning and the end of the performance, and the rest run
    // when the light is back. With four, 0 and 1 go to Perform and 2 and 3 run at the end; with
    // fewer than two an empty action steps in.
    const auto cue = [&](std::size_t i) {
        return i < notification.actionArray.size() ? notification.actionArray[i] : Action<>();
    };
    co_await Perform({cue(0), cue(1)});
    ShowMissionContent();
    // Set only after the performance, so a telling that was broken off counts as not told.
    isMissionKnown = true;
    missionDetailButtonObject->SetActive(true);
    SetActiveCheck(spotLightHelpButtonRoot, true);
    co_await FadeTo(spotLightHidePanle->color, *spotLightHidePanle, 0, spotLightShowDuration / 2);

    spotLightRoot->SetActive(false);
    bus.Dispatch(UIEventPartyTimeLimitParts::ShowTimeCountDownKey, notification);
    bus.Dispatch(UIEventPartyStandbyPommParts::EnableKey, notification);
    for (std::size_t i = 2; i < notification.actionArray.size(); ++i) notification.actionArray[i]();
}

void UIEventPartyInGameMissionPartsBase::ShowMissionContent() {
    const auto mission = partyLobbyInfo ? partyLobbyInfo->PartyEventMission : nullptr;
    if (!mission || !mission->StageMission) return;
    missionIcon->Object().SetActive(true);
    // An id without data leaves the name as it was.
    if (const auto known = Data<StageMissionData>().Get(mission->StageMission->Id))
        missionNameText->text = known->OutGameText;
}

// ---- The two kinds

static Ref<EventAnimatorGameObject> MotionOf(const GameObject& part) {
    return part.GetComponent<EventAnimatorGameObject>();
}

Routine UIEventPartyInGameMissionParts::Perform(Cues cues) {
    const auto motion = MotionOf(Object());
    // Both cues run even if there is no animator, so whoever waits for them can go on.
    cues.onShow();
    if (motion && motion->AnimatorUnit()) {
        motion->PlayAnimation(DECIDES);
        co_await motion->AnimatorUnit()->OnePass();
    }
    cues.onShowOver();
}

void UIEventPartyInGameMissionParts::StopPerformance() {
    if (const auto motion = MotionOf(Object())) motion->StopAnimation();
}

Routine UIEventPartyInGameMissionCustomPerformanceParts::Prepare(Shared<Net::PartyEventMission> mission) {
    // The old effect goes first, and the exchange empties the field so that StopPerformance meets
    // no destroyed effect during the load.
    if (const auto old = std::exchange(missionEffect, nullptr)) old->Object().Destroy();
    const std::string path = mission->MissionEffectAssetPath.empty() ? DEFAULT_EFFECT : mission->MissionEffectAssetPath;
    missionEffect =
        (co_await EventUtilityBase::LoadModel<PartyInGameMissionEffectBase>(*missionEffectRoot, path)).value;
    if (missionEffect)
        co_await missionEffect->SetUp(mission,
                                      {this, &UIEventPartyInGameMissionCustomPerformanceParts::ShowMissionContent});
}

Routine UIEventPartyInGameMissionCustomPerformanceParts::Perform(Cues cues) {
    if (missionEffect) co_await missionEffect->ShowPerformance(cues.onShow, cues.onShowOver);
}

void UIEventPartyInGameMissionCustomPerformanceParts::StopPerformance() {
    if (missionEffect) missionEffect->StopPerformance();
}

std::optional<Color> UIEventPartyInGameMissionCustomPerformanceParts::DimColor() const {
    return missionEffect ? std::optional(missionEffect->GetFadeColor()) : std::nullopt;
}

}
