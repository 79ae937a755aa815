/*
 * Plays on the map what a finished stage has changed: new stars, the next stage opening, the
 * pomm's jump to it and the rewards. StartDirections and StopDirections bracket it; in between,
 * PrepareCharaAndEffect first sets the scene as it was before the stage, waits until the screen is
 * uncovered, then runs PlayResult and GoOn. The direction in the shared SceneMapParam chooses the
 * steps, so the parameter is reset only once they are over. Guards clear the state flags and take
 * away the locked copy on leaving a scope, or earlier where they are given back.
 */
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/Untold.h"
#include "data/cache/UserTeamData.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/GuideEventTop.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/AttractionDirection.h"
#include "model/player/User.h"
#include "model/stage/Stage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/AppReviewOffer.h"
#include "outgame/map/MapChara.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SE_ID.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/guideevent/GuideEventParts.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/map/stage/location/MapLocationControl.h"

namespace Orbwell {

constexpr const char* MotionCharaFirst = "IdleB";
constexpr const char* MotionCharaIdle = "Com_StageIdle";
constexpr const char* MotionCharaJump = "Com_StageJump";
constexpr const char* MotionComplete = "UI_Completed";

constexpr Vec3 CHARA_OFFSET{0, 0, -0.1f};
constexpr Vec3 CHARA_ANGLES{-7, 0, 0};
constexpr float CHARA_GAZE = 1.5f;     // how far off the map it looks, by the way of its jump: its face stays in sight
constexpr float CHARA_LANDING = 0.2f;  // the last seconds of its jump
constexpr Vec3 APPEAL_OFFSET{-0.02f, 0, 0};
constexpr Vec3 COMPLETE_OFFSET{0.1f, 0.6f, 0};
constexpr float COMPLETE_LIFT = 0.8f;  // towards the camera
constexpr float COMPLETE_SCALE = 0.005f;

constexpr float STAR_PAUSE = 0.5f;  // before the new stars, and after them

// Awaited before anything that is meant to be seen, as it would otherwise play behind a scene
// change or a fade.
static bool IsScreenCovered() { return SceneManager::I()->IsSceneChangeWorking() || OutGameUI::I()->IsFading(); }

// ---- From Show to Hide

void UIMapStage::StartDirections(const Param& param) {
    OutGameUI& hub = *OutGameUI::I();
    // One of two sources announces a changed pomm: the team in a team event, the footer otherwise.
    if (mapManager->IsTeamEvent()) hub.onUpdateTeamPomm.Add(this, &UIMapStage::CreateTeamChara);
    else hub.Footer()->onUpdateMyChara.Add(this, &UIMapStage::CreateChara);
    RestartRoutine(directions, PrepareCharaAndEffect(param));
    RestartRoutine(appReview, OfferAppReview([this] { return isPlayingDirection; }, [this] { PlayOpenSE(); }));
}

void UIMapStage::StopDirections() {
    // Both listeners are removed without asking which one was added, so this doesn't depend on the
    // event still being the same. The hub itself may be gone by now.
    if (const auto hub = OutGameUI::I(); hub && hub->Footer()) {
        hub->onUpdateTeamPomm.Remove(this, &UIMapStage::CreateTeamChara);
        hub->Footer()->onUpdateMyChara.Remove(this, &UIMapStage::CreateChara);
    }
    directions.Stop();
    appReview.Stop();
    Utility::DestroySceneObject(stageAppealEffect);
    if (!charaRoot) return;
    // Stopping the routine isn't enough: the turn at the end of the jump is started without being
    // awaited, and would go on with the root after the routine has ended.
    KillTweens(Ref<Transform>(charaRoot->Object().Transform()));
    charaRoot->Clear();
}

bool UIMapStage::IsShowChara() const {
    // A negative stage index means that the team isn't tied to a stage, so the pomm is shown here
    // as usual. From 0 on, the team's stage must have an icon on this map.
    return !mapManager->IsTeamEvent() || mapManager->CurrentEventStageIndex() < 0 || GetTeamStageIcon();
}

// In an event that is played by a team, the one whose turn it is.
int UIMapStage::ShownCharaId() const {
    const auto all = GlobalDataManager::I();
    const auto team = mapManager->IsTeamEvent() ? Data<UserTeamData>().GetLastUpdateTeam() : nullptr;
    // The index may lie past the end: with three members and an index of 3 nobody has the turn,
    // and the player's own pomm is shown.
    const bool hasTurn = team && team->CurrentIndex < team->Members.size();
    return hasTurn ? int(team->Members[team->CurrentIndex].CharaId) : all->User().CharaId;
}

void UIMapStage::CreateChara(int charaId) {
    if (IsShowChara()) StartRoutine(charaRoot->Load(charaId, MotionCharaFirst));
}

void UIMapStage::CreateTeamChara() { CreateChara(ShownCharaId()); }

Vec3 UIMapStage::GetCurrentCharaPosition() const {
    // Callers get the zero vector while no pomm is shown, not its last place.
    return charaRoot->IsShown() ? charaRoot->Object().Transform().WorldPosition() : Vec3(0);
}

void UIMapStage::OnOpenTopOverray() {
    // The exchange empties the field, so a second call does nothing until PlayClearStar has set it
    // again.
    if (const auto icon = std::exchange(cachedPlayClearStarIcon, nullptr)) icon->InterruptClearStarGetEffects();
}

// ---- The whole

Routine UIMapStage::PrepareCharaAndEffect(Param param) {
    // The two flags end at different times: isLoading before GoOn, isPlayingDirection only with
    // the whole routine.
    isLoading = isPlayingDirection = true;
    const Guard playing({this, [this] { isPlayingDirection = false; }});
    Guard loading({this, [this] { isLoading = false; }});

    const auto direction = param->Direction;
    const Ref<StageIcon> played = direction->IsShowMapStage() ? GetPrevStageIcon(*param) : nullptr;
    if (played && direction->IsFirstClear() && Data<UntoldNews>().StageReward) {
        while (IsScreenCovered()) co_await NextFrame();
        const Guard touches = OutGameUI::I()->OutgameDialog()->HoldClearFade();
        co_await ShowChapterReward(played->StageId());
    }
    // Then all looks as it did before the stage.
    Guard nextStage = played && direction->IsFirstClear() ? PrepareNextStage() : Guard();
    if (played && direction->IsClearLocation() && mapLocationControl && mapLocationControl->IsClearDirection())
        mapLocationControl->ClearDirectionPrepare();
    co_await PlaceChara(GetCharaPosStageIcon(*param));
    // Started on its own, since it may wait long for the event. Awaited here, it would keep both
    // flags set for that time.
    if (!played) {
        StartRoutine(CheckUnlockHard());
        co_return;
    }

    // Loaded before the wait below, so that a slow download is hidden by the covered screen and
    // doesn't hold up the stars.
    co_await LoadEventStarEffect(played);
    while (IsScreenCovered()) co_await NextFrame();
    co_await PlayResult(param, played);
    // Also needed where the pomm made no jump: the opened stage would otherwise stay hidden behind
    // its locked copy.
    nextStage.GiveBack();
    loading.GiveBack();
    co_await GoOn(param);
}

// Until the guard is given back, a locked copy stands in the place of the stage that has just been opened.
Guard UIMapStage::PrepareNextStage() {
    // Relies on the played stage having its stars already. With stars on stages 1 to 4 and none on
    // 5, the fifth is taken. If all have stars there is nothing to hide, and MoveCharaToNextStage
    // returns at once.
    nextStageicon = GetNextClearStarZeroPosition();
    if (!nextStageicon) return {};
    nextStageicon->HideOpenStageObject();
    nextStageiconTemp = PutOnMap(locationIconResource, stageLocationRoot->Object());
    nextStageiconTemp->CachedTransform().position = nextStageicon->CachedTransform().position;
    nextStageiconTemp->SetLock(nextStageicon->Stage());
    return Guard({this, [this] {
                      Utility::DestroySceneObject(nextStageiconTemp);
                      if (const auto icon = std::exchange(nextStageicon, nullptr)) icon->ShowOpenStageObject();
                  }});
}

Ref<StageIcon> UIMapStage::GetNextClearStarZeroPosition() const {
    for (const auto& icon : stageIcons)
        if (icon->ClearStarAmount() == 0) return icon;
    return nullptr;
}

Ref<StageIcon> UIMapStage::GetCharaPosStageIcon(const SceneMapParam& param) const {
    // The order matters: a stage just played wins even over the team's, because the jump has to
    // start from there. The last icon serves when every stage has stars, and null comes back only
    // for a map without icons.
    if (const auto played = GetPrevStageIcon(param)) return played;
    if (const auto team = GetTeamStageIcon()) return team;
    if (const auto next = GetNextClearStarZeroPosition()) return next;
    return stageIcons.empty() ? nullptr : stageIcons.back();
}

Routine UIMapStage::PlaceChara(Ref<StageIcon> icon) {
    if (!icon) co_return;
    Transform& chara = charaRoot->Object().Transform();
    // Placed even if no pomm is to be shown. The plate and the highlight change only after the
    // load, together with the pomm's arrival.
    chara.position = icon->CachedTransform().position + CHARA_OFFSET;
    chara.SetEulerAngles(CHARA_ANGLES);
    if (!IsShowChara()) co_return;
    co_await charaRoot->Load(ShownCharaId(), MotionCharaFirst);
    icon->HideExtraPlate();
    stageAppealEffect = PutOnMap(charaHighliteEffectTemplate, backgroundRoot->Object());
    stageAppealEffect->position = icon->CachedTransform().position + APPEAL_OFFSET;
}

// Where it can't be had, the icon keeps its own.
Routine UIMapStage::LoadEventStarEffect(Ref<StageIcon> icon) {
    const auto event = mapManager->GameEventData();
    if (!event) co_return;
    const int part = attraction->SubClearStarId;
    // Event 12 gives "12" while SubClearStarId is below 1, and "12_3" when it is 3.
    const std::string suffix = part < 1 ? std::to_string(event->Id) : fmt::format("{}_{}", event->Id, part);
    const auto effect = co_await AssetBundleLoader::I()->LoadSync<Transform>(
        MapManager::EventAttractionPath(MapManager::EventAttractionStageIconStarEffect, suffix), {.isQuiet = true});
    icon->OverrideStarGetEffectResource(effect.value);
}

Routine UIMapStage::PlayResult(Param param, Ref<StageIcon> icon) {
    const auto direction = param->Direction;
    const Guard touches = OutGameUI::I()->OutgameDialog()->HoldClearFade();
    co_await PlayClearStar(param, icon);
    // PlayClearStar returns one frame after starting its effects, so either branch has to give
    // them time.
    if (direction->IsCompleteClearStar()) co_await PlayComplete(icon->CachedTransform().WorldPosition());
    else co_await Seconds(STAR_PAUSE);
    if (direction->IsFirstClear()) co_await MoveCharaToNextStage(param);
    if (direction->IsClearLocation() && mapLocationControl && mapLocationControl->IsClearDirection())
        co_await mapLocationControl->ClearDirectionSequence();
    co_await ShowRewardGetDialog(param);
}

// The attraction top plays its own directions only while these still count as playing.
Routine UIMapStage::GoOn(Param param) {
    // Taken before Reset, because the branches below still depend on it. The news is kept only if
    // the attraction top has yet to show it outside an event.
    const auto told = param->Direction;
    const bool hasNewsOnAttractionTop = told->IsShowMapAttraction();
    if (!hasNewsOnAttractionTop || param->gameEventData) Untold::Forget(told);
    param->Reset();
    if (!hasNewsOnAttractionTop) {
        co_await CheckUnlockHard();
        mapManager->ShowInfo();
    } else if (param->gameEventData) {
        StartRoutine(mapManager->PlayEventAttractionDirection());
    } else {
        OnClickClose();
    }
}

// An event may have opened another difficulty.
Routine UIMapStage::CheckUnlockHard() {
    while (IsWaitingForEvent()) co_await NextFrame();
    if (mapManager->EventTopResponse() && mapManager->EventStageTopUI())
        mapManager->EventStageTopUI()->CheckUnlockHard();
}

// ---- Stars

Routine UIMapStage::PlayClearStar(Param param, Ref<StageIcon> icon) {
    const auto direction = param->Direction;
    // Remembered so that OnOpenTopOverray can cut the effects short.
    cachedPlayClearStarIcon = icon;
    // Going from 1 star to 3, the icon is first cut back to 1, and half a second later gets the
    // effects for the step from 1 to 3.
    icon->HideStarUntilCount(direction->PrevClearStartAmount);
    co_await Seconds(STAR_PAUSE);
    icon->ShowClearStarGetEffects(direction->PrevClearStartAmount, direction->ClearStartAmount);
    co_await NextFrame();
}

Routine UIMapStage::PlayComplete(Vec3 position) {
    constexpr float BREATH = 0.1f;
    co_await Seconds(BREATH);
    Transform& effect = PutOnMap(completeEffectResource, backgroundRoot->Object());
    // Destroys the effect when the routine is left, so it must live until the animation has been
    // awaited.
    const Guard completeEffectObj({&effect.Object(), &GameObject::Destroy});
    effect.SetWorldPosition(
        mapManager->GetScreenToWorldPoint(position + COMPLETE_OFFSET, mapManager->CameraDistance() - COMPLETE_LIFT));
    effect.scale = Vec3(COMPLETE_SCALE);

    const auto animator = effect.Object().FindComponent<Animator>(Inactive::Include);
    PlaySE(SE_ID::STAGE_COMPLTE);
    co_await animator->PlayOnce(MotionComplete, BREATH);
}

// ---- The way to the next stage

// In degrees, for one that looks out of the map at 0.
static Vec3 AnglesTowards(Vec2 way) {
    // The way (2, 0) gives a gaze along (2, 0, -3), hence a turn of about -33.7 degrees around y
    // and no tilt. The depth grows with the way, so a longer jump doesn't turn it further. The
    // floor of 0.01 keeps a zero way from being normalized to NaN.
    const Vec3 gaze = glm::normalize(Vec3(way, -CHARA_GAZE * std::max(glm::length(way), 0.01f)));
    return glm::degrees(Vec3(std::asin(gaze.y), std::atan2(-gaze.x, -gaze.z), 0));
}

Routine UIMapStage::MoveCharaToNextStage(Param param) {
    constexpr float SOUND_DELAY = 0.3f;
    constexpr float TURN_BACK_TIME = 0.5f;
    // It jumps only to the direct successor: after stage 7 to 8, but not to 9, nor back to an
    // earlier stage still without stars.
    if (!nextStageicon || nextStageicon->StageId() != param->PrevStageId + 1 || nextStageicon->Stage()->IsLock())
        co_return;

    CallWaitForSeconds(*this, SOUND_DELAY, [] { PlaySE(SE_ID::OPEN_NEXT_STAGE); });
    co_await nextStageicon->PlayShowAnimation();
    Utility::DestroySceneObject(nextStageiconTemp);

    const Vec3 target = nextStageicon->CachedTransform().position;
    // Moved while hidden, so the highlight reappears under the pomm at its landing and doesn't
    // slide along.
    Utility::SetActiveSceneObject(stageAppealEffect, false);
    if (stageAppealEffect) stageAppealEffect->position = target + APPEAL_OFFSET;

    Transform& chara = charaRoot->Object().Transform();
    chara.SetEulerAngles(AnglesTowards(target - chara.position));
    charaRoot->Play(MotionCharaJump);
    co_await NextFrame();

    nextStageicon->HideExtraPlate();
    if (const auto left = GetStageIconByStageId(param->PrevStageId); left->Stage()->IsExtra()) left->ShowExtraPlate();
    // Asked for a frame after Play, so that the jump has begun. A jump of 1.2 seconds moves for
    // 1.0 and lands on the spot; without a length the move takes one second.
    const float jump = charaRoot->StateLength();
    co_await LocalMoveTo(chara, target + CHARA_OFFSET, jump > 0 ? jump - CHARA_LANDING : 1);

    Utility::SetActiveSceneObject(stageAppealEffect, true);
    RotateTo(chara, CHARA_ANGLES, TURN_BACK_TIME);
    charaRoot->Play(MotionCharaIdle);
}

}
