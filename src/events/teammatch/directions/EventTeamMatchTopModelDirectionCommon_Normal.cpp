/*
 * Plays the news of a running match in a fixed order, and brings the camera to a balloon that is
 * tapped. OnSetUp keeps the camera's resting place, to which later moves return, and compares the
 * points with those seen before. PlayDirection then shows the arrival after joining, the challenge
 * and the risen points, each awaited before the next, with taps off meanwhile. IsAfterEntryScene,
 * held by the model manager, decides on the arrival: casting and setup read it, and PlayDirection
 * clears it. A past day stops before all of this, but its balloons can still be spread and tapped.
 */
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionCommon_Normal.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "engine/ui/Canvas.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/kit/SoundsOf.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/teammatch/SE_ID.h"
#include "events/teammatch/challenges/TeamMatchChallengeParts.h"
#include "events/teammatch/directions/EventTeamMatchBalloonsController.h"
#include "events/teammatch/directions/TeamMatchGaussBlur.h"
#include "events/teammatch/ranking/UIEventTeamMatchTeamMemberDialog.h"
#include "events/teammatch/top/EventTeamMatchTopModelManager.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "events/teammatch/top/TeamMatchSaveData.h"
#include "events/teammatch/top/UIEventTeamMatchResultTextParts.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "result/SE_ID.h"

namespace Orbwell {

constexpr int SHARP_LAYER = 24;  // seen only by the camera that has no blur
constexpr float AT_GOAL_SECONDS = 2.5f, FALL_SECONDS = 1.5f, RISE_FROM_BELOW_SECONDS = 3;
constexpr float BELOW = 10;  // where the balloons come from
constexpr float GOAL_LEAVES_BY = 2.5f;
constexpr float STRONGEST_BLUR = 14;
constexpr float ACHIEVE_SECONDS = 2;

// ---- Making it. After he has joined a team, somebody waits for the player at the goal

static EventTeamMatchTopModelManager& SceneryOfMatch() {
    return *EventTeamMatchTopManager::I()->EventTopModelManager();
}

void EventTeamMatchTopModelDirectionCommon_Normal::PrepareCharaIdsData() {
    EventTeamMatchTopModelDirectionBalloonBase::PrepareCharaIdsData();
    // Place 10 comes after the ten riders, so PlayRiders doesn't reach it. It is filled only for
    // the one showing after the entry, and is empty with -1 otherwise.
    Cast(GOAL_CHARA, {SceneryOfMatch().IsAfterEntryScene && Look() ? Look()->eventCharaIds[0] : -1});
}

Routine EventTeamMatchTopModelDirectionCommon_Normal::OnSetUp() {
    co_await EventTeamMatchTopModelDirectionBalloonBase::OnSetUp();
    // Has to be read before the camera moves for the first time, because the zooms are reckoned
    // from it.
    defaultCameraPos = cameraRoot->Transform().WorldPosition();
    // Reckoned for the place to which the camera zooms out for the ranking, not for where it is
    // now.
    Balloons().SetSpreadPositions(*BgCamera(), defaultCameraPos + Offset(CameraPositionType::RankingZoomOut),
                                  EventTeamMatchTopManager::I()->EventTopUiManager()->CachedCanvas()->ViewSize().x);
    Balloons().OnClickBalloonEvent.Add({this, [this](int index) { StartRoutine(ShowBalloon(index)); }});
    SetEnableCheck(sharpCamera, false);
    goal->SetActive(false);
    // needPlayUpPointPerformance stays false for a past day, and its boards keep what the setup
    // gave them.
    if (ShowsRecord()) co_return;
    SetUpPointPerformance();
    if (SceneryOfMatch().IsAfterEntryScene) co_await PrepareGoal();
}

Routine EventTeamMatchTopModelDirectionCommon_Normal::PrepareGoal() {
    co_await LoadSe({SE_ID::EVENT_ENTRY_TEAMMATCH_CAMERA_SCROLL, SE_ID::EVENT_ENTRY_TEAMMATCH_BALLOON_UP});
    if (!Look()) co_return;
    const auto models =
        co_await EventUtilityBase::LoadAssetRecord<EventTeamMatchBalloonData>(Look()->balloonModelDataAssetAbString);
    // Without the data, or without one of its two parts, the goal's balloon keeps the mesh or
    // material that it has.
    if (!models.value) co_return;
    if (models.value->goalBalloonMesh) goalBalloon->mesh = models.value->goalBalloonMesh;
    if (models.value->goalBalloonMaterial) goalBalloon->sharedMaterials = {models.value->goalBalloonMaterial};
}

// ---- What is new, one after the other. A past day has no news

Routine EventTeamMatchTopModelDirectionCommon_Normal::PlayDirection() {
    co_await EventTeamMatchTopModelDirectionBalloonBase::PlayDirection();
    if (ShowsRecord()) co_return;
    Balloons().SetTapEnable(false);
    // Goes by the points on the boards. If these are to rise, they still show the earlier ones, so
    // PlayUpPointAnimation plays it again afterwards.
    Balloons().PlaySituationEffect();
    UiEventNotificationCenter::I().Dispatch(UIEventTeamMatchRivalChallengeInformationParts::SetFollowObjectKey,
                                            Said({BalloonUIFollowTarget(1), BgCamera()}));
    // Read and cleared in one step, so that the arrival plays once. Clearing it earlier would
    // leave the goal without its pomm and its balloon, which casting and setup prepare by the same
    // flag.
    if (std::exchange(SceneryOfMatch().IsAfterEntryScene, false)) co_await PlayAfterEntryAnimation();
    co_await PlayChallengeNews();
    if (needPlayUpPointPerformance) co_await PlayUpPointAnimation();
    Balloons().SetTapEnable(true);
}

// ---- From the goal down to the present height, where the balloons rise

Routine EventTeamMatchTopModelDirectionCommon_Normal::PlayAfterEntryAnimation() {
    Transform& sky = Sky();
    const float height = GetBgHeightFromDateTime(GlobalDataManager::I()->Now());
    // Without the event's data the fall is 0: the sky stands still, and only the goal moves away,
    // by GOAL_LEAVES_BY.
    const float goalHeight = Look() ? Look()->backgroundGoalHeight : height;
    sky.SetWorldPosition({0, -goalHeight, 0});
    Balloons().SetShadowsAlpha(0);
    // Both wait below, out of the way of the fall, and rise from there at the end. Their shadows
    // are hidden until then.
    for (const int balloon : {0, 1}) Balloons().SetBalloonHeight(balloon, -BELOW);
    goal->SetActive(true);
    for (const auto& chara : CharaGroup(GOAL_CHARA))
        if (chara && chara->CharaID() >= 0) chara->PlayAnimation("Idle");
    co_await Seconds(AT_GOAL_SECONDS);

    entryScrollEffect->SetActive(true);
    PlaySE(SE_ID::EVENT_ENTRY_TEAMMATCH_CAMERA_SCROLL);
    const float fall = goalHeight - height, start = goal->Transform().position.y;
    // With the goal at 100 and the present height 20, the fall is 80. Halfway the sky is at y =
    // -100 + 40 = -60, the goal has gone up by 0.5 * 82.5 = 41.25, and the blur is 7. At the end
    // the sky is at -20, where OnSetUp had put it. The lambda refers to locals of this routine, so
    // the tween must be awaited here.
    co_await TweenFromTo(this, 0.f, 1, FALL_SECONDS, [&, this](const float& share) {
        sky.SetWorldPosition({0, -goalHeight + share * fall, 0});
        goal->Transform().position.y = start + share * (fall + GOAL_LEAVES_BY);
        Blur(STRONGEST_BLUR * (1 - share), true);
    }).SetEase(Ease::OutCirc);
    // Also sets the blur back from vertical to normal.
    Blur(0);

    // The sounds are asked of the pomm at the goal, so this comes before the goal is destroyed.
    // Neither the goal nor the scroll effect may be used after that.
    UnloadSe(SoundsOf(CharaGroup(GOAL_CHARA)));
    Utility::DestroySceneObject(goal);
    Utility::DestroySceneObject(entryScrollEffect);
    PlaySE(SE_ID::EVENT_ENTRY_TEAMMATCH_BALLOON_UP);
    // Same distance, duration and ease as for the balloons, so that shadows and balloons stay
    // together.
    if (Look() && height < Look()->showShadowHeight)
        Balloons().RiseShadows(BELOW, RISE_FROM_BELOW_SECONDS, Ease::OutCirc);
    const Tween own = Balloons().MoveBalloonFromTotalPoint(0, RISE_FROM_BELOW_SECONDS, Ease::OutCirc);
    co_await Balloons().MoveBalloonFromTotalPoint(1, RISE_FROM_BELOW_SECONDS, Ease::OutCirc);
    co_await own;
}

// ---- A challenge that he hasn't seen yet, or a step to which he has contributed

Routine EventTeamMatchTopModelDirectionCommon_Normal::PlayChallengeNews() {
    const auto mission = Match().CurrentChallengeMission();
    if (!mission) co_return;
    const int cleared = mission->ClearedStepCount();
    const auto seen = TeamMatchSaveData::LoadChallengeMissionProgress();
    // Another order number means another challenge, whatever its steps. If challenge 2 was seen
    // with one step and now has two, that is progress; if challenge 3 runs now, it is new.
    const bool isNew = !seen.ExistsData() || seen.missionOrderNumber != mission->OrderNo;
    if (!isNew && cleared <= seen.clearSteps) co_return;
    // Saved before anything plays, so that news broken off halfway doesn't come again. Steps to
    // which the player has added nothing are saved as well, but not shown.
    TeamMatchSaveData::SaveChallengeMissionProgress(mission->OrderNo, cleared);
    SaveData::Save();
    if (!isNew && mission->MyMissionValue > 0) co_await PlayChallengeAchieveAnimation(mission->OrderNo, cleared);
    if (isNew && mission->CurrentMissionStep()) co_await PlayEffect(challengeStartEffect, challengeStartEffectDuration);
}

Routine EventTeamMatchTopModelDirectionCommon_Normal::PlayChallengeAchieveAnimation(int orderNo, int clearedSteps) {
    const auto board = Balloons().GetBalloon(0)->PointView();
    // The badge first goes back one step, so that RankUpBadge has something to rise from: for
    // three cleared steps it shows 2 and then 3. If several steps were cleared since the last
    // visit, only the last one is played.
    board->ChangeBadgeImmediate(orderNo, clearedSteps - 1);
    if (Look() && Look()->ChallengeBadgeData)
        challengeAchieveBadge->sprite = Look()->ChallengeBadgeData->GetBadgeLargeImage(clearedSteps);
    co_await PlayEffect(challengeAchieveEffect, ACHIEVE_SECONDS);
    co_await board->RankUpBadge(orderNo, clearedSteps);
}

Routine EventTeamMatchTopModelDirectionCommon_Normal::PlayEffect(Ref<EventAnimatorGameObject> effect, float seconds) {
    // The list is kept, so that exactly the sounds loaded here are unloaded after the effect.
    const auto sounds = effect->GetUsedSE();
    co_await LoadSe(sounds);
    effect->Object().SetActive(true);
    effect->PlayAnimation();
    co_await Seconds(seconds);
    effect->Object().SetActive(false);
    UnloadSe(sounds);
}

// ---- The points since the last visit

void EventTeamMatchTopModelDirectionCommon_Normal::SetUpPointPerformance() {
    const auto ui = EventTeamMatchTopManager::I()->EventTopUiManager();
    const auto own = Match().GetMyTeamType();
    // In the order of the balloons: own team first, then the rival.
    const std::array teams{own, Match().GetOpponentTeamType(own)};
    std::array<int, 2> before{}, now{};
    for (std::size_t i = 0; i < teams.size(); ++i) {
        before[i] = ui->GetPreviousTotalPoint(teams[i]);
        now[i] = Match().GetTeamTotalPoint(teams[i]);
    }
    // Only the larger rise is told. From 500 and 300 to 650 and 700 the teams gain 150 and 400, so
    // the text says 400 and follows balloon 1. If both gain the same, it follows the player's own.
    const int rise = std::max(now[0] - before[0], now[1] - before[1]);
    needPlayUpPointPerformance = rise > 0;
    if (!needPlayUpPointPerformance) return;
    const int higher = now[0] - before[0] == rise ? 0 : 1;
    UiEventNotificationCenter::I().Dispatch(UIEventTeamMatchResultTextParts::SetUpPointTextKey,
                                            Said({BalloonUIFollowTarget(higher), rise, BgCamera()}));
    // Both boards go back to the earlier points, also that of a team that has gained nothing,
    // because PlayUpPointPerform counts on both. The balloons start from the matching heights.
    for (const int i : {0, 1}) SetupUpPointAnimationParameter(i, now[std::size_t(i)], before[std::size_t(i)]);
    Balloons().SetBalloonsHeightFromPoints(before[0], before[1], false);
}

// Meanwhile the screen has nothing else: that text is among its dialogs.
Routine EventTeamMatchTopModelDirectionCommon_Normal::PlayUpPointAnimation() {
    const auto ui = EventTeamMatchTopManager::I()->EventTopUiManager();
    co_await LoadSe({SE_ID::RESULT_SCORE_OR_COIN_COUNT, SE_ID::RESULT_FINISH_SCORE_COUNT});
    // The text can't be seen while the UI is hidden, so all of it is shown first, and then header,
    // footer and keys are taken away again.
    co_await Ask<>([&](auto shown) { ui->ShowAllUI(false, shown); });
    if (const auto hub = OutGameUI::I()) {
        hub->Header()->HideImmediate();
        hub->Footer()->HideImmediate();
    }
    ui->CurrentUiLayout()->ShowKeys(false);
    co_await Seconds(1);
    co_await UiEventNotificationCenter::I().DispatchAndWait(UIEventTeamMatchResultTextParts::ShowUpPointTextKey,
                                                            Said());
    co_await PlayUpPointPerform();
    // Only now do the boards show the new points, by which riders and effect are chosen. A team
    // that was behind may lead now.
    PlayRiders();
    Balloons().PlaySituationEffect();
    co_await Seconds(1);
    co_await Ask<>([&](auto hidden) { ui->HideAllUI(false, hidden); });
}

// ---- The view

void EventTeamMatchTopModelDirectionCommon_Normal::SpreadBalloons() { Balloons().SpreadBalloons(); }
void EventTeamMatchTopModelDirectionCommon_Normal::MoveDefaultBalloons() { Balloons().MoveBalloonsDefaultPos(); }

Tween EventTeamMatchTopModelDirectionCommon_Normal::MoveCamera(Vec3 target) {
    // Starts from wherever the camera is. The zooms for the ranking let it run, while ShowBalloon
    // awaits it.
    return MoveTo(cameraRoot->Transform(), target, cameraZoomDuration).SetEase(cameraZoomEaseType);
}

void EventTeamMatchTopModelDirectionCommon_Normal::Blur(float strength, bool isOnlyVertical) {
    // The blur is optional in a scenery, and without it nothing happens.
    if (blur) blur->SetParameters(strength, isOnlyVertical ? BlurMode::VerticalOnly : BlurMode::Normal);
}

// A tapped balloon comes near, and everything else is blurred until its members have been seen.
Routine EventTeamMatchTopModelDirectionCommon_Normal::ShowBalloon(int index) {
    GameObject& balloon = Balloons().GetBalloon(index)->Object();
    // Kept to be given back at the end, to the balloon and all its parts.
    const int layer = balloon.layer;
    // The first two camera positions have the numbers of the balloons, so the index chooses the
    // offset as well. The move runs while the dialog opens.
    const Tween arriving = MoveCamera(Balloons().GetBalloonDefaultPos(index) + Offset(CameraPositionType(index)));
    // Needs both: without the sharp camera the tapped balloon would be blurred with the rest.
    if (blur && sharpCamera) {
        balloon.SetLayerOfAll(SHARP_LAYER);
        sharpCamera->SetEnabled(true);
        Blur(gaussResolution);
    }
    co_await UiEventNotificationCenter::I().DispatchAndWait(UIEventTeamMatchTeamOpenMemberParts::OpenMemberView,
                                                            Said({index}));
    // The dialog may be closed before the camera has arrived. Without this wait, the way there and
    // the way back would pull at it together.
    co_await arriving;
    Blur(0);
    SetEnableCheck(sharpCamera, false);
    balloon.SetLayerOfAll(layer);
    co_await MoveCamera(defaultCameraPos);
    // Comes last, when the camera is back: a tap during the move would start a second ShowBalloon,
    // which would take the camera away from this one.
    Balloons().SetTapEnable(true);
}

}
