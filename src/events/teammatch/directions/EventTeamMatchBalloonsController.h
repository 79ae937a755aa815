#pragma once
#include "engine/template/Templates.h"
#include "events/teammatch/directions/EventTeamMatchBalloon.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
struct TeamMatchEventDailyRecord;
struct TeamMatchEventTop;
}

// The balloons of both teams, that of the player's own first. How high each is depends on how far its team is ahead.
class EventTeamMatchBalloonsController : public Behaviour {
public:
    MEMBER_ENUM(BalloonIndex, int, MyTeam, RivalTeam)
    MEMBER_ENUM(LeadSituation, int, None = -1, Lead, Pinch)

    // As the match stands now, or as that day has ended.
    Routine Setup(Shared<Net::TeamMatchEventTop> event, Ref<EventTeamMatchOutGameData> look,
                  Shared<Net::TeamMatchEventDailyRecord> record);

    Ref<EventTeamMatchBalloon> GetBalloon(int index) const { return balloons.at(std::size_t(index)); }
    Vec3 GetBalloonDefaultPos(int index) const { return balloonDefaultPos.at(std::size_t(index)); }

    // ---- Leads, by the points on the boards

    int LeadOf(int index) const;
    LeadSituation SituationOf(int lead) const;
    LeadSituation MoodOf(int index) const;  // of its riders: against a team without points, any point is a lead
    void PlaySituationEffect();

    // ---- Heights

    float GetBalloonHeightFromPoints(int totalPoint, int opponentTotalPoint) const;
    void SetBalloonsHeightFromPoints(int myTeamPoint, int rivalTeamPoint, bool overrideDefaultPos);
    void SetBalloonHeight(int index, float height);
    Tween MoveBalloonFromTotalPoint(int index, float duration, Ease ease);

    // ---- Apart, so that a ranking has room between them. Meanwhile nobody can tap them

    void SetSpreadPositions(const Camera& camera, Vec3 cameraPosition, float screenWidth);
    void SpreadBalloons();
    void MoveBalloonsDefaultPos();

    // ---- Taps: each is the only one until they are enabled again

    void SetTapEnable(bool enabled) { isTapEnable = isTapEnableLock ? isTapEnable : enabled; }
    Event<int> OnClickBalloonEvent;

    // ---- Shadows

    void SetShadowsAlpha(float alpha);
    void RiseShadows(float fromBelow, float duration, Ease ease);  // they come along with the balloons

private:
    void OnWake() override;
    void OnClickBalloon(int index);
    void MoveAside(int index, float x);

    std::array<Ref<EventTeamMatchBalloon>, 2> balloons;
    std::array<float, 5> balloonHeights{};         // from far behind to far ahead
    std::array<int, 2> LeadPointDiffs{200, -200};  // far ahead, and far behind
    std::array<Template<Transform>, 2> leadSituationEffects;
    std::array<float, 2> balloonSpreadPixelOffsets{};  // from the middle of the screen
    float spreadDuration = 1;
    Ease spreadEaseType = Ease::Linear;

    std::array<float, 2> spreadPosX{};
    std::array<Vec3, 2> balloonDefaultPos{};
    bool isTapEnable = true, isTapEnableLock = false;

    REFLECT(EventTeamMatchBalloonsController, Behaviour, balloons, balloonHeights, LeadPointDiffs, leadSituationEffects,
            balloonSpreadPixelOffsets, spreadDuration, spreadEaseType)
};

}
