/*
 * Makes a bubble for each reward that can be shown, shoots them and shows the count when one
 * breaks. Cheap rewards go up one after the other at their own timings, special ones together
 * after a delay. All targets and count texts are given as viewport points and brought onto one
 * plane through the shooter. Bubbles have to be set up before either shooting routine starts.
 */
#include "events/totalpoint/edition10010/parade/Event10010RewardItemShooter.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr float COUNT_GROWS = 0.2f, COUNT_SETTLES = 0.1f, COUNT_BELOW = 0.15f;

void Event10010AcquireCountText::Show(int count, Vec3 displayWorldPosition) {
    Transform& place = Object().Transform();
    // The scale it was made with is the measure for the whole pop: it starts at initialScale times
    // that, overshoots to maxScale and settles back. With a displayDuration of 1 it destroys
    // itself after 1.3 seconds.
    const Vec3 scale = place.scale;
    place.SetWorldPosition(displayWorldPosition - Vec3(0, COUNT_BELOW, 0));
    place.scale = scale * initialScale;
    countText->text = std::to_string(count);
    Sequence pop;
    pop.Append(ScaleTo(place, scale * maxScale, COUNT_GROWS)).Append(ScaleTo(place, scale, COUNT_SETTLES));
    pop.AppendInterval(displayDuration).AppendCallback({this, [this] { Object().Destroy(); }});
}

// ---- Making them

Event10010RewardItemBubble& Event10010RewardItemShooter::Create() {
    Event10010RewardItemBubble& bubble = rewardItemBubbleTemplate.Instantiate(Object());
    // The handler may hold the bubble by reference, since it hangs on that bubble's own event.
    bubble.OnBreak.Add({this, [this, &bubble](const Net::ParadeBubble& content, Vec3 place) {
                            if (bubble.ShouldShowAcquireCount())
                                countTextTemplate.Instantiate(Object()).Show(
                                    content.Count, InPlane(bubbleDisplayCamera->WorldToViewport(place)));
                        }});
    return bubble;
}

void Event10010RewardItemShooter::SetupRewardBubbleInfos(BubbleInfos cheapRewards, BubbleInfos specialRewards) {
    for (const auto& [infos, bubbles] :
         {std::pair(&cheapRewards, &cheapRewardBubbles), {&specialRewards, &specialRewardBubbles}})
        for (const Event10010ParadeRewardBubbleInfo& info : *infos)
            if (Event10010RewardItemBubble::CanShow(*info.RewardContent)) {
                bubbles->push_back(Create());
                bubbles->back()->Setup(info);
            }
}

std::vector<std::uint32_t> Event10010RewardItemShooter::GetUsedSE() const {
    // The template is enough, so this works before any bubble exists.
    std::vector<std::uint32_t> ids = rewardItemBubbleTemplate->GetBreakBubbleSEs();
    ids.push_back(shootSeId);
    return ids;
}

// ---- Shooting them

Vec2 Event10010RewardItemShooter::ShootableArea::SelectRandomPoint(Random& random) const {
    const float x = random.Value(), y = random.Value();
    // Each axis is drawn by itself: between (0.2, 0.5) and (0.8, 0.9), the draws 0.5 and 0.25 give
    // (0.5, 0.6).
    return bottomLeft + (topRight - bottomLeft) * Vec2(x, y);
}

Routine Event10010RewardItemShooter::ShootInTurn() {
    float before = 0;
    for (std::size_t i = 0; i < cheapRewardBubbles.size(); ++i) {
        Event10010RewardItemBubble& bubble = *cheapRewardBubbles[i];
        // Timings count from the start, so only the difference is waited for: 1, 1.5 and 3 give
        // waits of 1, 0.5 and 1.5. The bubbles must be in ascending order of time.
        co_await Seconds(bubble.ShootTiming() - std::exchange(before, bubble.ShootTiming()));
        Shoot(bubble, SelectLaunchPad(float(i) / float(cheapRewardBubbles.size())),
              shootableArea.SelectRandomPoint(GameRandom()));
    }
}

// Beyond what the template says, it is the last one.
const GameObject& Event10010RewardItemShooter::SelectLaunchPad(float share) const {
    // The rates are rising limits of the share already shot. With 0.25 and 0.75 and 8 bubbles,
    // bubbles 0 and 1 take pad 0, 2 to 5 take pad 1, and the rest pad 2. Without candidates the
    // pad of the last shoot serves.
    std::size_t pad = 0;
    while (pad < selectLaunchPadDivisionRate.size() && selectLaunchPadDivisionRate[pad] <= share) ++pad;
    return launchPadCandidates.empty() ? *lastShootLaunchPad
                                       : *launchPadCandidates[std::min(pad, launchPadCandidates.size() - 1)];
}

void Event10010RewardItemShooter::Shoot(Event10010RewardItemBubble& bubble, const GameObject& launchPad,
                                        Vec2 viewPoint) {
    PlaySE(shootSeId);
    StartRoutine(bubble.Shoot(launchPad.Transform().WorldPosition(), InPlane(viewPoint)));
}

Vec3 Event10010RewardItemShooter::InPlane(Vec2 viewPoint) const {
    const Placement eye = bubbleDisplayCamera->Object().Transform().WorldPlacement();
    // The shooter's depth as the camera sees it, so that each viewport point lands at the same
    // distance in front of the camera.
    const float depth = eye.Inside(Object().Transform().WorldPosition()).z;
    return bubbleDisplayCamera->ViewportToWorld({viewPoint, depth});
}

Routine Event10010RewardItemShooter::ShootLastRewardBubbles() {
    co_await Seconds(lastShootDelay);
    for (std::size_t i = 0; i < specialRewardBubbles.size() && !hasStoppedShoot; ++i) {
        // Bubbles beyond the targets share the last one: with 3 targets, 5 bubbles go to 0, 1, 2,
        // 2, 2. At least one target is needed, else at() throws.
        const std::size_t last = lastShootTargetPositions.size() - 1;
        Shoot(*specialRewardBubbles[i], *lastShootLaunchPad, lastShootTargetPositions.at(std::min(i, last)));
    }
}

// ---- Their end

bool Event10010RewardItemShooter::HasAllBubblesGoneAway() const {
    // True also when there are no bubbles. One that still floats, or was never shot, keeps it
    // false until it is broken or cleaned.
    return std::ranges::all_of(specialRewardBubbles, &Event10010RewardItemBubble::HasGoneAway) &&
           std::ranges::all_of(cheapRewardBubbles, &Event10010RewardItemBubble::HasGoneAway);
}

void Event10010RewardItemShooter::StopShooting() {
    shooting.Stop();
    // ShootLastRewardBubbles looks at this after its delay and before each shot, so it also ends a
    // round that is still waiting.
    hasStoppedShoot = true;
}

void Event10010RewardItemShooter::CleanAllBubbles() {
    for (const Bubbles* bubbles : {&specialRewardBubbles, &cheapRewardBubbles})
        for (const auto& bubble : *bubbles) bubble->Clean();
}

}
