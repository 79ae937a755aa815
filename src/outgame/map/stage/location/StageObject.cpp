/*
 * Plays an object's animation on a tap and passes the sounds of its clips on to the location.
 * OnWake notes the state in which the animator starts: Play repeats it, and PlayNext returns to
 * it. The handle `play` keeps taps out while one of them runs.
 */
#include "outgame/map/stage/location/StageObject.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Physics2D.h"
#include "outgame/map/stage/location/MapLocationControl.h"

namespace Orbwell {

void StageObject::OnWake() {
    // With None, taps are ignored and OnEnable leaves the animator running, so the object just
    // moves by itself.
    if (!Object().GetComponent<BoxCollider2D>()) animationStatus = AnimationStatus::None;
    nameHash = animator->CurrentState().hash;
}

// Also after a play that was cut short because the location closed.
void StageObject::OnEnable() {
    if (animationStatus == AnimationStatus::OneShot || animationStatus == AnimationStatus::EndRetry)
        animator->SetEnabled(false);
}

// ---- Taps: one gesture brings up to three

void StageObject::OnTap() {
    if (animationStatus == AnimationStatus::None || IsPlaying()) return;
    // The count is raised after the comparison: the first tap sees 0 and plays, later ones see 1
    // or more and return.
    if (animationStatus == AnimationStatus::OneShot && playCount++ > 0) return;
    play = StartRoutine(animationStatus == AnimationStatus::ChangeAnimation ? PlayNext() : Play());
}

Routine StageObject::Play() {
    animator->SetEnabled(true);
    co_await PlayAnimation(nameHash);
    animator->SetEnabled(false);
}

Routine StageObject::PlayNext() {
    co_await PlayAnimation(AnimatorHash(attribute));
    animator->Play(nameHash);
}

Routine StageObject::PlayAnimation(int state) { return animator->PlayOnce(state); }

// ---- Sounds

void StageObject::SetMapLocationControl(MapLocationControl& control) { mapLocation = control; }

// An id may occur several times. LoadSE puts them into a set.
std::vector<int> StageObject::GetSEIds() const {
    std::vector<int> ids;
    if (const auto controller = animator->Controller())
        for (const auto& clip : controller->Clips())
            for (const ClipEvent& event : clip->events) ids.push_back(event.number);
    return ids;
}

void StageObject::PlaySE(int id) {
    if (mapLocation) mapLocation->PlaySE(id, Object().Transform(), false);
    else Orbwell::PlaySE(id);
}

void StageObject::PlayLoopSE(int id) {
    // Without a location a loop isn't played at all, as nothing here would follow or end it.
    if (mapLocation) mapLocation->PlaySE(id, Object().Transform(), true);
}

}
