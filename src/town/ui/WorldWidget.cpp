/*
 * Keeps widgets over points of the town. Follow stores the target and offset and calls Place,
 * which also runs in each late frame and turns the world point into a screen point, then into the
 * parent's local space. Release clears the target and turns the object off, after which IsFree
 * lets the widget be taken again.
 */
#include "town/ui/WorldWidget.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "town/pomm/TownPomm.h"
#include "town/street/StreetManager.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

bool WorldWidget::IsFree() const { return !Object().IsActive() || (IsTargetGone() && !outlivesTarget); }
bool WorldWidget::IsSeen() const { return canvas->IsShown(); }

void WorldWidget::Follow(Ref<Transform> newTarget, Vec3 newOffset) {
    if (IsTargetGone()) Release();  // with what it still did there
    target = newTarget;
    offset = newOffset;
    isFollowing = true;
    Object().SetActive(true);
    Place();
}

void WorldWidget::Release() {
    target = nullptr;
    Object().SetActive(false);
}

Ref<TownCameraManager> WorldWidget::TownCamera() const {
    const auto street = StreetManager::I();
    return street ? street->Camera() : nullptr;
}

void WorldWidget::Place() {
    // A target that was set and has since gone is not the same as none: with none, the offset
    // alone is the point.
    if (IsTargetGone()) {
        if (!outlivesTarget) Release();
        return;
    }
    // This comes before the return below, so a widget that stopped following still hides and shows
    // with its target.
    canvas->SetEnabled(IsTargetShown());
    const auto camera = TownCamera();
    if (!isFollowing || !camera) return;
    const Vec3 point = (target ? target->WorldPosition() : Vec3(0)) + offset;
    const Vec2 screen = camera->Main()->WorldToScreen(point);
    Rectangle().SetAnchoredPosition(ScreenToLocal(RectOf(*Object().Parent()), screen) + screenOffset);
}

// ---- Over a pomm

void PommWidget::FollowPomm(TownPomm& newPomm, Vec3 newOffset) {
    pomm = newPomm;
    Follow(newPomm.Object().Transform(), newOffset);
}

bool PommWidget::IsTargetShown() const { return pomm && pomm->IsShow(); }

}
