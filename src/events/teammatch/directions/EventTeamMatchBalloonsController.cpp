/*
 * Places the two balloons of a match according to the points of their teams, and handles their
 * effects, taps and shadows. Index 0 is the player's team and index 1 the rival, and code here
 * relies on 1 - index being the other one. Setup fills the boards from the running match or from
 * the record of a day; leads, effects and tweened heights are then computed from the totals on
 * those boards. So Setup has to finish before they are asked for.
 */
#include "events/teammatch/directions/EventTeamMatchBalloonsController.h"
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell {

void EventTeamMatchBalloonsController::OnWake() {
    for (int i = 0; i < int(balloons.size()); ++i)
        balloons[std::size_t(i)]->onClickEvent.Add({this, [this, i] { OnClickBalloon(i); }});
}

// ---- How the match stands

static Shared<Net::TeamMatchEventDailyResult> StandingOf(const Net::TeamMatchEventDailyRecord& record, bool isOwnTeam) {
    const auto& result = isOwnTeam ? record.MyTeamDailyResult : record.RivalTeamDailyResult;
    if (result) return result;
    // A record may lack the result of a team. An empty one stands in, so that Setup needn't test
    // for null.
    return std::make_shared<Net::TeamMatchEventDailyResult>();
}

static Shared<Net::TeamMatchEventDailyResult> StandingNow(const Net::TeamMatchEventTop& event, bool isOwnTeam) {
    const auto own = event.GetMyTeamType();
    const auto standing = std::make_shared<Net::TeamMatchEventDailyResult>();
    // The running total is put into the same type that a recorded day uses, so Setup can treat
    // both alike.
    standing->RankPoint = event.GetTeamTotalPoint(isOwnTeam ? own : event.GetOpponentTeamType(own));
    // The order of the missions becomes the order of the badges: the first entry belongs to badge
    // 1.
    for (const Net::TeamMatchEventChallengeMission& mission : event.ChallengeMissions)
        standing->MissionSteps.Add(isOwnTeam ? mission.ClearedStepCount() : mission.RivalClearedStepCount());
    return standing;
}

Routine EventTeamMatchBalloonsController::Setup(Shared<Net::TeamMatchEventTop> event,
                                                Ref<EventTeamMatchOutGameData> look,
                                                Shared<Net::TeamMatchEventDailyRecord> record) {
    if (!event || !look) co_return;
    const auto models =
        co_await EventUtilityBase::LoadAssetRecord<EventTeamMatchBalloonData>(look->balloonModelDataAssetAbString);
    // For a recorded day the player's group is looked up among the users of that record, so that
    // it fits the points shown.
    const auto own = event->GetMyTeamType(record ? record->RankUsers : event->RankUsers);
    for (std::size_t i = 0; i < balloons.size(); ++i) {
        const bool isOwnTeam = i == 0;
        const auto team = isOwnTeam ? own : event->GetOpponentTeamType(own);
        // If the models fail to load, the balloons keep their template look, but boards and
        // heights are still set.
        if (models.value) {
            balloons[i]->SetUpBalloonModel(models.value->balloonMesh,
                                           models.value->balloonMaterials.at(std::size_t(team)));
            balloons[i]->SetCharacterRootPosition(models.value->charaRootPositionOffset);
        }
        const auto standing = record ? StandingOf(*record, isOwnTeam) : StandingNow(*event, isOwnTeam);
        balloons[i]->PointView()->SetUp(*look, team, isOwnTeam, standing->GetTotalPoint(), standing->MissionSteps);
    }
    // This comes after the loop because each height needs the totals of both boards. The places
    // reached are kept as the ones to return to after a spread.
    SetBalloonsHeightFromPoints(balloons[0]->PointView()->TotalPoint(), balloons[1]->PointView()->TotalPoint(), true);
}

int EventTeamMatchBalloonsController::LeadOf(int index) const {
    // The result is signed: at 300 to 120 points, index 0 gets 180 and index 1 gets -180.
    return GetBalloon(index)->PointView()->TotalPoint() - GetBalloon(1 - index)->PointView()->TotalPoint();
}

EventTeamMatchBalloonsController::LeadSituation EventTeamMatchBalloonsController::SituationOf(int lead) const {
    // Both bounds belong to their situation. If they were 100 and -100, a lead of 100 would be
    // Lead, -100 would be Pinch, and -99 to 99 None.
    return lead >= LeadPointDiffs[0]   ? LeadSituation::Lead
           : lead <= LeadPointDiffs[1] ? LeadSituation::Pinch
                                       : LeadSituation::None;
}

EventTeamMatchBalloonsController::LeadSituation EventTeamMatchBalloonsController::MoodOf(int index) const {
    // As long as the other team has no points the bounds are not used: 5 to 0 is already a Lead,
    // and 0 to 0 is None.
    if (GetBalloon(1 - index)->PointView()->TotalPoint() > 0) return SituationOf(LeadOf(index));
    return LeadOf(index) > 0 ? LeadSituation::Lead : LeadSituation::None;
}

void EventTeamMatchBalloonsController::PlaySituationEffect() {
    for (int i = 0; i < int(balloons.size()); ++i) {
        GameObject& place = *GetBalloon(i)->EffectRoot();
        // The old effect goes first, even if no new one follows. Otherwise repeated calls would
        // pile effects up, and one would outlast its situation.
        Utility::DestroyChildren(place);
        const LeadSituation situation = SituationOf(LeadOf(i));
        if (situation == LeadSituation::None || !GetBalloon(i)->IsCharaRide()) continue;
        if (const auto& effect = leadSituationEffects[std::size_t(situation)]) effect.Instantiate(place);
    }
}

// ---- Heights

// Who is behind by exactly as much as makes a pinch is still on the height before.
float EventTeamMatchBalloonsController::GetBalloonHeightFromPoints(int totalPoint, int opponentTotalPoint) const {
    const int lead = totalPoint - opponentTotalPoint;
    // The heights run from far behind at 0 to far ahead at 4, with a draw at 2. If the bounds were
    // 100 and -100, a lead of 100 would take 4, 40 would take 3, -100 would take 1 and -101 would
    // take 0.
    return balloonHeights[lead == 0                   ? 2
                          : lead >= LeadPointDiffs[0] ? 4
                          : lead > 0                  ? 3
                          : lead >= LeadPointDiffs[1] ? 1
                                                      : 0];
}

void EventTeamMatchBalloonsController::SetBalloonsHeightFromPoints(int myTeamPoint, int rivalTeamPoint,
                                                                   bool overrideDefaultPos) {
    SetBalloonHeight(0, GetBalloonHeightFromPoints(myTeamPoint, rivalTeamPoint));
    SetBalloonHeight(1, GetBalloonHeightFromPoints(rivalTeamPoint, myTeamPoint));
    // World positions are read only after both heights are set. Without the override, the places
    // kept earlier stay valid.
    for (int i = 0; overrideDefaultPos && i < int(balloons.size()); ++i)
        balloonDefaultPos[std::size_t(i)] = GetBalloon(i)->Object().Transform().WorldPosition();
}

void EventTeamMatchBalloonsController::SetBalloonHeight(int index, float height) {
    GetBalloon(index)->Object().Transform().position.y = height;
}

Tween EventTeamMatchBalloonsController::MoveBalloonFromTotalPoint(int index, float duration, Ease ease) {
    const int own = GetBalloon(index)->PointView()->TotalPoint();
    // Own points minus the lead give the other team's points: 300 - 180 = 120.
    return GetBalloon(index)->MoveTargetHeightWithTween(GetBalloonHeightFromPoints(own, own - LeadOf(index)), duration,
                                                        ease);
}

// ---- Apart

void EventTeamMatchBalloonsController::SetSpreadPositions(const Camera& camera, Vec3 cameraPosition,
                                                          float screenWidth) {
    for (std::size_t i = 0; i < balloons.size(); ++i) {
        // The offsets are measured from the middle of a screen that is screenWidth wide, and are
        // scaled to the camera's real width. An offset of -200 at a width of 1000 gives 0.3, which
        // is x = 600 on 2000 pixels.
        const float x = (0.5f + balloonSpreadPixelOffsets[i] / screenWidth) * camera.PixelSize().x;
        // The distance is taken along z, so the point found lies at the balloon's own depth.
        // SpreadBalloons uses these results, so they have to be computed before it runs.
        const float away = balloons[i]->Object().Transform().WorldPosition().z - cameraPosition.z;
        spreadPosX[i] = camera.ScreenToWorld({x, 0, away}).x;
    }
}

void EventTeamMatchBalloonsController::MoveAside(int index, float x) {
    Transform& place = GetBalloon(index)->Object().Transform();
    // The way is measured in world space but added to the local position, which fits only while
    // the parent is neither scaled nor turned.
    const float way = x - place.WorldPosition().x;
    TweenField(place, place.position.x, place.position.x + way, spreadDuration).SetEase(spreadEaseType);
}

void EventTeamMatchBalloonsController::SpreadBalloons() {
    SetTapEnable(false);
    isTapEnableLock = true;
    for (int i = 0; i < int(balloons.size()); ++i) MoveAside(i, spreadPosX[std::size_t(i)]);
}

void EventTeamMatchBalloonsController::MoveBalloonsDefaultPos() {
    // Undoes SpreadBalloons in reverse: the lock is lifted first, then taps are enabled.
    isTapEnableLock = false;
    SetTapEnable(true);
    for (int i = 0; i < int(balloons.size()); ++i) MoveAside(i, GetBalloonDefaultPos(i).x);
}

// ---- Taps

void EventTeamMatchBalloonsController::OnClickBalloon(int index) {
    // One tap uses up the permission for both balloons, so a second does nothing until taps are
    // enabled again.
    if (std::exchange(isTapEnable, false)) OnClickBalloonEvent(index);
}

// ---- Shadows

void EventTeamMatchBalloonsController::SetShadowsAlpha(float alpha) {
    for (const auto& balloon : balloons)
        if (balloon->Shadow()) balloon->Shadow()->SetAlpha(alpha);
}

void EventTeamMatchBalloonsController::RiseShadows(float fromBelow, float duration, Ease ease) {
    for (const auto& balloon : balloons) {
        const auto shadow = balloon->Shadow();
        if (!shadow) continue;
        Transform& place = shadow->Object().Transform();
        // The shadow drops at once and its former height becomes the goal. From y = 0 with
        // fromBelow = 2, it starts at -2 and rises back to 0, while its alpha goes from the
        // present value to 1 in the same time.
        const float ground = std::exchange(place.position.y, place.position.y - fromBelow);
        TweenField(place, place.position.y, ground, duration).SetEase(ease);
        TweenFromTo(shadow, shadow->Alpha(), 1, duration, [shadow](const float& alpha) {
            shadow->SetAlpha(alpha);
        }).SetEase(ease);
    }
}

}
