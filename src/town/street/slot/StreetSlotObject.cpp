/*
 * Runs one object in a slot of a row: its place, its answer to touch, its upgrade, and its coming
 * and going. A tap goes to OnSelect, or, while the row is moving something, asks the row to change
 * places with this object. Growing and shrinking use the same scale as the swelling under a
 * finger, so both kill that tween and hold isBusy, which also switches the collider off.
 * Initialize must come first, since places, taps and removal go through row.
 */
#include "town/street/slot/StreetSlotObject.h"
#include "core/sound/PlaySE.h"
#include "engine/physics/Physics3D.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/slot/StreetSlotRow.h"
#include "town/ui/StreetEffectManager.h"
#include "town/ui/StreetUIManager.h"
#include "town/ui/UI_StreetGradeUpIcon.h"
#include "town/view/TownCameraManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float SWELL_TIME = 0.04f;
constexpr float SWOLLEN = 1.1f;
constexpr float GONE_TIME = 0.7f;  // from when nothing is seen of it

void StreetSlotObject::Initialize(StreetSlotRow& newRow, int slot) {
    row = newRow;
    position = slot;
    CalcLocalPosition();
}

StreetSlotRow& StreetSlotObject::Row() const { return *row; }

// ---- Where it is

Vec3 StreetSlotObject::LocalPlace() const { return {row->PlaceOf(position), 0, 0}; }

// The collider's centre and size are added as they are, without the transform's scale, so the
// point stays still while the object swells.
Vec3 StreetSlotObject::TopPos() const {
    return Object().Transform().WorldPosition() +
           Vec3(boxCollider->center.x, boxCollider->center.y + boxCollider->size.y / 2, 0);
}

static bool IsSeen(const StreetSlotObject& object, float aside) {
    return StreetManager::I()->Camera()->IsPointInMainCamera(object.Object().Transform().WorldPosition() +
                                                             Vec3(aside, 0, 0));
}
// Only the two side edges are tested, at the height of the object's origin. One is enough here;
// IsAllInCamera needs both.
bool StreetSlotObject::IsInCamera() const {
    return IsSeen(*this, -boxCollider->size.x / 2) || IsSeen(*this, boxCollider->size.x / 2);
}
bool StreetSlotObject::IsAllInCamera() const {
    return IsSeen(*this, -boxCollider->size.x / 2) && IsSeen(*this, boxCollider->size.x / 2);
}

// ---- Fingers

void StreetSlotObject::SetColliderEnabled(bool enabled) {
    // The wish is kept even while the object is busy, so it takes effect when the growing ends.
    isTappable = enabled;
    boxCollider->SetEnabled(IsColliderEnabled());
}

void StreetSlotObject::SetBusy(bool busy) {
    isBusy = busy;
    // Handing the stored wish back leaves it unchanged but lets the collider follow the new
    // isBusy. The call is virtual, so overrides hear of it too.
    SetColliderEnabled(isTappable);
}

void StreetSlotObject::OnTapDown() {
    // A new touch starts from the plain size, even if an earlier swelling was cut off halfway.
    Object().Transform().scale = Vec3(1);
    Swell(SWOLLEN, Ease::OutCubic);
    row->OnTouch(*this);
}

void StreetSlotObject::OnTapLeave() {
    // An object being dragged stays swollen when the finger leaves it.
    if (!row->IsDragModeOn()) Swell(1, Ease::InBack);
}

void StreetSlotObject::OnTapUp() {
    isTapUp = true;
    TapAction();
}

void StreetSlotObject::Swell(float scale, Ease ease) {
    swelling.Kill();
    if (!isBusy) swelling = ScaleTo(Object().Transform(), Vec3(scale), SWELL_TIME).SetEase(ease);
}

void StreetSlotObject::TapAction() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    StreetManager::I()->Player()->StopMove();
    if (!row->IsMove()) OnSelect();
    else if (IsMoveObject()) row->Change(*this, true);
}

void StreetSlotObject::ShowGradeUpIcon() {
    HideGradeUpIcon();
    const auto ui = StreetManager::I()->UI();
    if (!ui) return;
    const Ref<Transform> own = Object().Transform();
    const auto icon = ui->GradeUpIcon()->Show(own, TopPos().y - own->WorldPosition().y, {this, [this] {
                                                                                             // A tap on the icon doesn't pass through the
                                                                                             // collider, so the same condition is checked here.
                                                                                             if (IsColliderEnabled())
                                                                                                 TapAction();
                                                                                         }});
    // The icon can be pointed at another object later. It is hidden only if it still targets this
    // one, so a late release doesn't take it from its new owner.
    gradeUpIcon = Guard({icon.Get(), [=] {
                             if (own && icon->Target() == own) icon->Hide();
                         }});
}

// ---- A better one

Ask<> StreetSlotObject::RequestGradeUp() {
    // The default refuses, so GradeUp gets no further on an object that doesn't override this.
    return Ask<>([](auto reply) { reply.Fail(); });
}

Routine StreetSlotObject::GradeUp() {
    HideGradeUpIcon();
    // The icon was hidden before asking, so that it can't be tapped again meanwhile. After a
    // refusal it returns if an upgrade is still possible.
    if (!co_await RequestGradeUp()) {
        if (CanGradeUp()) ShowGradeUpIcon();
        co_return;
    }
    // The guard lives until the routine ends, so the cover lasts through ShowBetter.
    const Guard covered = Waiting::Covered();
    co_await ShowBetter();
}

// ---- Coming and going

void StreetSlotObject::MoveCut() { Appear(row->MovedScale()); }

void StreetSlotObject::Appear(float startScale) {
    PlayBuildSound();
    PlayBuildEffect();
    PlayBuildAnimation(startScale);
}

void StreetSlotObject::PlayBuildEffect() {
    if (const auto effects = StreetManager::I()->Effect())
        effects->PlayBuildingBuildEffect(Object().Transform().WorldPosition());
}

void StreetSlotObject::PlayBuildAnimation(float startScale) { StartRoutine(Grow(startScale)); }

Routine StreetSlotObject::Grow(float startScale) {
    swelling.Kill();
    SetBusy(true);
    Object().Transform().scale = Vec3(startScale);
    // The time depends on how far it has to grow: 0.3 seconds from a scale of 0, but 0.1 from a
    // scale of 1.
    co_await ScaleTo(Object().Transform(), Vec3(SWOLLEN), (1 - startScale) * 0.2f + 0.1f).SetEase(Ease::OutCubic);
    co_await ScaleTo(Object().Transform(), Vec3(1), 0.1f).SetEase(Ease::InCubic);
    SetBusy(false);
}

void StreetSlotObject::PutAway(Action<> onComplete) {
    HideGradeUpIcon();
    // It leaves the row before it shrinks, so the row no longer finds it in that slot or calls its
    // OnExecute.
    row->Remove(*this);
    OnPutAway();
    StartRoutine(Shrink(std::move(onComplete)));
}

void StreetSlotObject::PutAwayAtOnce(Action<> onComplete) {
    row->Remove(*this);
    onComplete();
    Object().Destroy();
}

Routine StreetSlotObject::Shrink(Action<> onComplete) {
    swelling.Kill();
    SetBusy(true);
    co_await ScaleTo(Object().Transform(), Vec3(SWOLLEN), 0.2f).SetEase(Ease::OutCubic);
    co_await ScaleTo(Object().Transform(), Vec3(0), 0.1f).SetEase(Ease::InCubic);
    // Whoever waits can go on as soon as the scale is 0. The object itself lives 0.7 seconds
    // longer before it is destroyed.
    onComplete();
    co_await Seconds(GONE_TIME);
    Object().Destroy();
}

}
