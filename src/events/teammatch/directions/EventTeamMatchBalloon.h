#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "net/List.h"

namespace Engine {
class Animator;
class Label;
class Material;
class Mesh;
class MeshRenderer;
class Sprite;
class SpriteRenderer;
}

namespace Orbwell {

namespace Net {
enum class TeamMatchEventUserGroupType : int;
}

class EventTeamMatchOutGameData;

// The board at a balloon: whose it is, the points of its team, and a badge for each challenge of the day.
class EventTeamMatchTeamPointView : public Behaviour {
public:
    void SetUp(const EventTeamMatchOutGameData& look, Net::TeamMatchEventUserGroupType team, bool isOwnTeam,
               int teamPoint, const Zelkor::Net::List<int>& challengeClearedSteps);

    int TotalPoint() const { return totalPoint; }
    void UpdateTotalPointText(int point);

    // Challenges count from 1. What there is no badge for is passed over.
    void ChangeBadgeImmediate(int orderNo, int clearStep);
    Routine RankUpBadge(int orderNo, int clearStep);

private:
    Ref<Sprite> GetBadge(int clearStep) const;

    Ref<SpriteRenderer> totalPointImage, teamTextImage;
    Ref<Label> totalPointText;
    std::vector<Ref<SpriteRenderer>> badges;

    int totalPoint = 0;
    Net::TeamMatchEventUserGroupType group{};
    Ref<const EventTeamMatchOutGameData> data;

    REFLECT(EventTeamMatchTeamPointView, Behaviour, totalPointImage, teamTextImage, totalPointText, badges)
};

// Lies on the ground below something that flies, the smaller the higher that is.
class EventTeamMatchBalloonShadow : public Behaviour {
public:
    void SetAlpha(float alpha);
    float Alpha() const { return shownAlpha; }

private:
    void OnWake() override;
    void OnLateFrame() override;

    Ref<SpriteRenderer> shadowRenderer;
    Ref<Transform> targetTransform;
    float defaultAlpha = 1;
    float heightToScaleDown = 0.5f;

    Vec3 baseScale{1};
    float shownAlpha = 1;

    REFLECT(EventTeamMatchBalloonShadow, Behaviour, shadowRenderer, targetTransform, defaultAlpha, heightToScaleDown)
};

// A balloon with its riders.
class EventTeamMatchBalloon : public Behaviour {
public:
    void SetUpBalloonModel(Ref<Mesh> mesh, Ref<Material> material);  // what is missing stays the template's
    void SetCharacterRootPosition(Vec3 offset) { charaRoot->position += offset; }  // to where that has room for them

    Ref<EventTeamMatchTeamPointView> PointView() const { return pointView; }
    Ref<EventTeamMatchBalloonShadow> Shadow() const { return shadow; }
    Ref<Transform> UIFollowPosition() const { return uiFollowPosition; }
    Ref<GameObject> EffectRoot() const { return effectRoot; }
    bool IsCharaRide() const;  // anybody at all

    Tween MoveTargetHeightWithTween(float targetY, float duration, Ease ease);

    Event<> onClickEvent;
    void OnClick() { onClickEvent(); }

private:
    void OnFirstFrame() override;

    Ref<Animator> floating;
    float animationStartNormalizedTime = 0;  // so that two of them don't float as one
    Ref<MeshRenderer> meshRenderer;
    Ref<Transform> charaRoot;
    Ref<GameObject> effectRoot;
    Ref<Transform> uiFollowPosition;
    Ref<EventTeamMatchTeamPointView> pointView;
    Ref<EventTeamMatchBalloonShadow> shadow;

    REFLECT(EventTeamMatchBalloon, Behaviour, floating, animationStartNormalizedTime, meshRenderer, charaRoot,
            effectRoot, uiFollowPosition, Optional(pointView), Optional(shadow))
    METHODS(OnClick)
};

}
