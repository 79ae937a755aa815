/*
 * Shows a team's balloon, the board with its points and badges, and the shadow on the ground below
 * it. The board keeps the look and group from SetUp, and later badge changes take their pictures
 * from these. The shadow follows its target by itself in each late frame, while the balloon's
 * height is moved from outside through a tween.
 */
#include "events/teammatch/directions/EventTeamMatchBalloon.h"
#include "core/util/Collections.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Model.h"
#include "engine/ui/Label.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/kit/EventPommController.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"

namespace Orbwell {

constexpr float UNTIL_BADGE_CHANGES = 0.1f;

// ---- The board

void EventTeamMatchTeamPointView::SetUp(const EventTeamMatchOutGameData& look, Net::TeamMatchEventUserGroupType team,
                                        bool isOwnTeam, int teamPoint,
                                        const Zelkor::Net::List<int>& challengeClearedSteps) {
    data = look;
    group = team;
    // The board goes by the group, the text by whether it is the player's own team. Where the look
    // has no sprite, the present one stays.
    if (const auto board = look.teamPointBoard.at(std::size_t(team))) totalPointImage->sprite = board;
    if (const auto text = look.teamPointBoardTeamTextSprites[isOwnTeam ? 0 : 1]) teamTextImage->sprite = text;
    UpdateTotalPointText(teamPoint);
    // Every badge place is set, so none keeps an old picture. With three places and cleared steps
    // of {2}, they get 2, 0 and 0.
    for (int i = 0; i < int(badges.size()); ++i)
        ChangeBadgeImmediate(i + 1,
                             std::size_t(i) < challengeClearedSteps.size() ? challengeClearedSteps[std::size_t(i)] : 0);
}

void EventTeamMatchTeamPointView::UpdateTotalPointText(int point) {
    totalPoint = point;
    totalPointText->text = std::to_string(point);
}

Ref<Sprite> EventTeamMatchTeamPointView::GetBadge(int clearStep) const {
    const auto images = data ? data->ChallengeBadgeData : nullptr;
    if (!images) return nullptr;
    // Without a cleared step the place shows the base image of the team's group; from step 1 on
    // the image depends on the step alone.
    return clearStep < 1 ? images->GetBadgeBaseImage(int(group)) : images->GetBadgeImage(clearStep);
}

void EventTeamMatchTeamPointView::ChangeBadgeImmediate(int orderNo, int clearStep) {
    if (HasIndex(badges, orderNo - 1)) badges[std::size_t(orderNo - 1)]->sprite = GetBadge(clearStep);
}

Routine EventTeamMatchTeamPointView::RankUpBadge(int orderNo, int clearStep) {
    if (!HasIndex(badges, orderNo - 1) || !data) co_return;
    GameObject& place = badges[std::size_t(orderNo - 1)]->Object();
    if (const std::string path = data->challengeBadgeGetEffectPrefabAbString; !path.empty()) {
        const auto effect = co_await EventUtilityBase::LoadModel<Transform>(place, path);
        const auto picture = effect.value ? effect.value->Object().FindComponent<SpriteRenderer>() : nullptr;
        // The effect carries the new badge too, so that it matches what the board shows a moment
        // later. If there is no effect or it fails to load, the badge on the board still changes.
        if (picture) picture->sprite = GetBadge(clearStep);
    }
    co_await Seconds(UNTIL_BADGE_CHANGES);
    ChangeBadgeImmediate(orderNo, clearStep);
}

// ---- The shadow

void EventTeamMatchBalloonShadow::OnWake() {
    // The scale must be kept before OnLateFrame first writes to it. Shrinking always starts from
    // this value and so doesn't add up over the frames.
    baseScale = Object().Transform().scale;
    SetAlpha(1);
}

void EventTeamMatchBalloonShadow::SetAlpha(float alpha) {
    shownAlpha = std::clamp(alpha, 0.f, 1.f);
    shadowRenderer->color.a = defaultAlpha * shownAlpha;
}

void EventTeamMatchBalloonShadow::OnLateFrame() {
    Transform& own = Object().Transform();
    const Placement target = targetTransform->WorldPlacement();
    // The shadow's own height serves as the ground; it takes only x and z from the target.
    const float ground = own.WorldPosition().y;
    own.SetWorldPosition({target.position.x, ground, target.position.z});
    const float height = std::max((target.position.y - ground) / target.scale.x, 0.f);
    // The divisor grows with the square of the height. At a heightToScaleDown of 0.5, a height of
    // 0.02 gives 1 + 500 * 0.0004 = 1.2, and a height of 0.1 gives 6, a sixth of the size. A
    // target below the ground counts as height 0.
    const float smaller = 1 + 1000 * heightToScaleDown * height * height;
    own.scale = {baseScale.x / smaller, baseScale.y / smaller, baseScale.z};
}

// ---- The balloon

void EventTeamMatchBalloon::OnFirstFrame() { floating->Play("", 0, animationStartNormalizedTime); }

void EventTeamMatchBalloon::SetUpBalloonModel(Ref<Mesh> mesh, Ref<Material> material) {
    if (mesh) meshRenderer->mesh = mesh;
    if (material) meshRenderer->sharedMaterials = {material};
}

bool EventTeamMatchBalloon::IsCharaRide() const {
    // A negative id marks a rider without a character. Inactive riders are counted as well, so
    // hiding them doesn't make the balloon empty.
    return std::ranges::any_of(Object().FindComponents<EventPommController>(Inactive::Include),
                               [](const auto& rider) { return rider->CharaID() >= 0; });
}

Tween EventTeamMatchBalloon::MoveTargetHeightWithTween(float targetY, float duration, Ease ease) {
    Transform& place = Object().Transform();
    return TweenField(place, place.position.y, targetY, duration).SetEase(ease);
}

}
