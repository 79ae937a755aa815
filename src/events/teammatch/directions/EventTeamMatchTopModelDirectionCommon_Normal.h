#pragma once
#include "engine/tween/Tween.h"
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionBase.h"

namespace Engine {
class MeshRenderer;
class SpriteRenderer;
}

namespace Orbwell {

class EventAnimatorGameObject;
class TeamMatchGaussBlur;

// A day of the match. It shows what is new since the player was here last: his team, a challenge, its steps, the
// points.
class EventTeamMatchTopModelDirectionCommon_Normal : public EventTeamMatchTopModelDirectionBalloonBase {
public:
    MEMBER_ENUM(CameraPositionType, int, MyTeamZoom, RivalTeamZoom, RankingZoomOut)
    static constexpr int GOAL_CHARA = 10;  // who waits at the goal, behind the riders

    Routine PlayDirection() override;

    // ---- For the ranking, which lies between the balloons

    void SpreadBalloons();
    void MoveDefaultBalloons();
    void ZoomOutToRankingPosition() { MoveCamera(defaultCameraPos + Offset(CameraPositionType::RankingZoomOut)); }
    void ZoomInDefaultPosition() { MoveCamera(defaultCameraPos); }

protected:
    void PrepareCharaIdsData() override;
    Routine OnSetUp() override;

private:
    Routine PrepareGoal();
    Routine PlayAfterEntryAnimation();
    Routine PlayChallengeNews();
    Routine PlayChallengeAchieveAnimation(int orderNo, int clearedSteps);
    Routine PlayEffect(Ref<EventAnimatorGameObject> effect, float seconds);

    void SetUpPointPerformance();
    Routine PlayUpPointAnimation();

    Vec3 Offset(CameraPositionType type) const { return cameraZoomOffsets.at(std::size_t(type)); }
    Tween MoveCamera(Vec3 target);
    Routine ShowBalloon(int index);
    void Blur(float strength, bool isOnlyVertical = false);

    Ref<GameObject> cameraRoot;
    Ref<TeamMatchGaussBlur> blur;  // of all that the camera sees
    Ref<Camera> sharpCamera;       // on: draws the balloon that isn't blurred
    float gaussResolution = 6;
    std::array<Vec3, 3> cameraZoomOffsets{};
    float cameraZoomDuration = 1;
    Ease cameraZoomEaseType = Ease::InOutQuad;

    Ref<GameObject> goal;  // goes after it has been seen
    Ref<MeshRenderer> goalBalloon;
    Ref<GameObject> entryScrollEffect;
    Ref<EventAnimatorGameObject> challengeStartEffect, challengeAchieveEffect;
    Ref<SpriteRenderer> challengeAchieveBadge;
    float challengeStartEffectDuration = 3;

    Vec3 defaultCameraPos{0};
    bool needPlayUpPointPerformance = false;

    REFLECT(EventTeamMatchTopModelDirectionCommon_Normal, EventTeamMatchTopModelDirectionBalloonBase, cameraRoot,
            Optional(blur), Optional(sharpCamera), gaussResolution, cameraZoomOffsets, cameraZoomDuration,
            cameraZoomEaseType, goal, goalBalloon, entryScrollEffect, challengeStartEffect, challengeAchieveEffect,
            challengeAchieveBadge, challengeStartEffectDuration)
};

}
