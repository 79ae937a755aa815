/*
 * Chooses which notices the ring puts on the screen, anew with each call of UpdateNotices. The
 * parts come from the current layout and are looked up again only when that layout changes. What
 * is shown follows from the camera's yaw, the state and angle of the friends, and whether
 * something lies within the view. The parts do the fading themselves and ignore a repeated answer.
 */
#include "core/util/Utility.h"
#include "engine/draw/Camera.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/totalpoint/edition10012/EventTotalPointTopManager10012.h"
#include "events/totalpoint/edition10012/balloon/Event10012TopFriendPomm.h"
#include "events/totalpoint/edition10012/ring/Event10012TopModelDirection_Normal.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBG.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGChara.h"
#include "events/totalpoint/edition10012/ring/EventTop10012RoundBGHiddenMark.h"
#include "events/totalpoint/edition10012/ui/RingParts.h"

// What the screen says about the ring: where a friend waits, that an area is locked, that there is something to find.
namespace Orbwell {

// Another layout has other parts, once they are there.
bool Event10012TopModelDirection_Normal::FindNotices() {
    const auto layout = EventTotalPointTopManager10012::I()->EventTopUiManager()->CurrentUiLayout();
    if (!layout || !layout->IsLoadSeOver()) return false;
    if (layout == shownLayout) return true;
    shownLayout = layout;
    // Both notices are of one class, so the name tells them apart: whatever isn't named
    // AreaLockNotice becomes the friend notice.
    for (const auto& part : layout->Object().FindComponents<UIEventTotalPoint10012NoticeParts>(Inactive::Include))
        (layout->NameOf(*part) == "AreaLockNotice" ? areaNotice : friendNotice) = part;
    markNotice = layout->Find<UIEventTotalPoint10012HiddenMarkNoticeParts>();
    if (markNotice) markNotice->Setup(BgCamera(), chara->Over());
    return true;
}

void Event10012TopModelDirection_Normal::UpdateNotices() {
    if (!FindNotices()) return;
    if (friendNotice) ShowFriendArrows();
    // Comes up within one degree of the upper end: with range.y at 120, above a yaw of 119.
    if (areaNotice) areaNotice->SetShown(false, rotationLimit.Y.Enable && Yaw() > rotationLimit.Y.range.y - 1);
    if (markNotice) ShowHiddenMarks();
}

bool Event10012TopModelDirection_Normal::IsSeen(const Transform& thing) const {
    // Height isn't asked, only that it is before the camera and between the left edge (0) and the
    // right (1).
    const Vec3 place = BgCamera()->WorldToViewport(thing.WorldPosition());
    return place.z > 0 && place.x >= 0 && place.x <= 1;
}

// They point at friends who wait, while none is seen. A ring with an end can't be turned over it.
void Event10012TopModelDirection_Normal::ShowFriendArrows() const {
    using State = Event10012TopFriendPomm::State;
    const bool isAnySeen = std::ranges::any_of(
        friendPomms, [this](const auto& one) { return one->CurrentState() != State::Idle && IsSeen(*one->Body()); });
    bool isLeft = false, isRight = false;
    if (!IsMoving() && !isAnySeen)
        for (const auto& one : friendPomms) {
            if (one->CurrentState() != State::Flow) continue;
            // On a full ring the shorter way counts: angle 350 at yaw 10 gives 340, which
            // remainder turns into -20, so left. With a limit 340 stays, so right.
            const float way = one->Angle() - Yaw();
            ((rotationLimit.Y.Enable ? way : std::remainder(way, 360.f)) < 0 ? isLeft : isRight) = true;
        }
    friendNotice->SetShown(isLeft, isRight);
}

void Event10012TopModelDirection_Normal::ShowHiddenMarks() {
    const bool isAny = roundBg && std::ranges::any_of(roundBg->HiddenMarks(), [this](const auto& mark) {
                           return mark && mark->IsToBeFound() && IsSeen(mark->Object().Transform());
                       });
    // Only a change goes on, else the routine would begin anew with each update and its first wait
    // might never end.
    if (isAny == markNotice->IsShow()) return;
    markNotice->SetShown(isAny);
    if (isAny) RestartRoutine(lookingAround, LookAround());
    else lookingAround.Stop();
}

// Runs without end until ShowHiddenMarks stops it.
Routine Event10012TopModelDirection_Normal::LookAround() {
    Random random = Utility::NewRandom();
    for (;;) {
        co_await Seconds(random.Range(1.4f, 2.2f));
        chara->PlayLookAround();
        co_await Seconds(random.Range(5.f, 10.f));
    }
}

}
