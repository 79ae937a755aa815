/*
 * Shows the live picture of one phone camera so that it fills the screen. SetUp makes a texture
 * for the front or back camera, and OnFrame fits the panel to it once the texture has a size,
 * following the angle that the device reports.
 */
#include "photo/studio/PhotoStudioCam.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr Rect DefaultRect{{0, 0}, {1, 1}}, FixedRect{{0, 1}, {1, 0}};  // upside down

void PhotoStudioCam::SetUp(bool newFront) {
    isFront = newFront;
    const DeviceCamera* const camera = DeviceCameras::I().Find(isFront);
    if (!camera) return Release();
    view = std::make_shared<CameraTexture>(*camera);
    panel->texture = *view;
    panel->SetEnabled(false);  // until there is something to see
}

void PhotoStudioCam::Release() {
    panel->SetEnabled(false);
    panel->texture = nullptr;
    view = nullptr;
}

void PhotoStudioCam::SetPlaying(bool isPlaying) {
    if (view) view->isPlaying = isPlaying;
}

bool PhotoStudioCam::IsSwitchableCamera() {
    const auto& all = DeviceCameras::I().all;
    const auto fronts = std::ranges::count(all, true, &DeviceCamera::isFront);
    // There must be one of each kind: 1 front camera of 3 will do, 2 of 2 will not.
    return fronts > 0 && fronts < std::ssize(all);
}

void PhotoStudioCam::OnFrame() {
    if (!view || view->Width() < 1) return;
    const DeviceCamera& camera = view->camera;
    const Vec2 size(view->Width(), view->Height()), room = panel->Canvas()->Outermost().ViewSize();
    const bool isLying = camera.angle % 180 != 0;
    // The larger factor covers the screen and lets the rest hang over. A picture of 1280 x 720 at
    // 90 degrees on a view of 720 x 1600 gives 1 and 1.25, so it becomes 1600 x 900 and, turned,
    // covers 900 x 1600.
    const Vec2 fit = room / (isLying ? Vec2(size.y, size.x) : size);
    Rectangle().sizeDelta = size * std::max(fit.x, fit.y);
    Rectangle().rotation = Turned(float(-camera.angle));
    panel->uv = camera.isUpsideDown ? FixedRect : DefaultRect;
    panel->SetEnabled(true);
}

}
