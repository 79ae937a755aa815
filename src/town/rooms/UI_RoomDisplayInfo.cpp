/*
 * Runs a window that belongs to one display in a room. SetUpOpen remembers the display, lets the
 * subclass take over the room and opens; OpenAction then goes to the display first and unfolds the
 * window on arrival. Closing gives the room back, and shrinks the window while the view returns.
 * Subclasses change the way there and back or what is taken over, but not this order.
 */
#include "town/rooms/UI_RoomDisplayInfo.h"
#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"

namespace Orbwell {

constexpr float ZOOM_TIME = 0.4f;
constexpr float OPEN_DURATION = 0.2f, CLOSE_DURATION = 0.1f;
constexpr Vec3 SMALL{0.001f, 0.001f, 1};

Ref<TownCameraManager> RoomWidget::TownCamera() const {
    const auto room = RoomManager::I();
    return room ? room->Camera() : WorldWidget::TownCamera();
}

void UI_RoomDisplayInfo::Init() { backButton->SetActive(false); }

void UI_RoomDisplayInfo::SetUpOpen(RoomDisplay& newDisplay) {
    // Requests while the window is open or still moving are dropped, so the display can't change
    // under it.
    if (!IsClosed()) return;
    display = newDisplay;
    // The display has to be set before this and before Open, since GoThere and TakeOver read it.
    place->Follow(display->Object().Transform(), offset);
    scalingRoot->scale = SMALL;
    PlayOpenSE();
    TakeOver();
    Open();
}

void UI_RoomDisplayInfo::ForceClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    GiveBack();
    Close();
}

void UI_RoomDisplayInfo::OpenAction(Action<> onComplete) {
    GoThere({this, [=, this] {
                 // The button appears only on arrival, and onComplete waits until the window has
                 // its full size.
                 backButton->SetActive(true);
                 ShowWindow(onComplete);
             }});
}

void UI_RoomDisplayInfo::CloseAction(Action<> onComplete) {
    backButton->SetActive(false);
    HideWindow();
    // Only the way back decides when closing is complete. The window shrinks in 0.1 seconds, so a
    // GoBack that ends sooner would cut this short.
    GoBack(std::move(onComplete));
}

void UI_RoomDisplayInfo::ShowWindow(Action<> onShown) {
    // Both directions share one tweener, so an unfinished one must end before the other changes
    // the same scale.
    tweener.Kill();
    tweener = ScaleTo(*scalingRoot, Vec3(1), OPEN_DURATION).SetEase(Ease::OutBack).OnComplete(std::move(onShown));
}

void UI_RoomDisplayInfo::HideWindow() {
    tweener.Kill();
    tweener = ScaleTo(*scalingRoot, SMALL, CLOSE_DURATION).SetEase(Ease::InOutCubic);
}

void UI_RoomDisplayInfo::GoThere(Action<> onThere) {
    RoomManager::I()->Player()->ZoomIn(display->Object().Transform().WorldPosition(), ZOOM_TIME, std::move(onThere));
}

void UI_RoomDisplayInfo::GoBack(Action<> onBack) { RoomManager::I()->Player()->ZoomOut(ZOOM_TIME, std::move(onBack)); }

}
