/*
 * Shows a panel with the reason over a building on the street and holds the street while it is
 * open. SetUpOpen leads the player there and keeps the hold in taken. OnClose gives it back,
 * whichever way the panel closes.
 */
#include "town/rooms/collection/UI_StreetCollectionRoomInfo.h"
#include "engine/ui/Label.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/ui/WorldWidget.h"

namespace Orbwell {

constexpr float WAY_TO_BUILDING = 0.4f;
constexpr float POP_TIME = 0.2f;

void UI_StreetCollectionRoomInfo::SetUpOpen(GameObject& building, const std::string& why) {
    if (!IsClosed()) return;
    reason->text = why;
    place->Follow(building.Transform());
    taken = StreetView{.sharp = building}.TakeOver();
    StreetManager::I()->Player()->Move(building.Transform().WorldPosition().x, 1, WAY_TO_BUILDING);
    PlayOpenSE();
    Open();
}

void UI_StreetCollectionRoomInfo::OpenAction(Action<> onComplete) {
    // Starts almost at nothing; OutBack overshoots full size, then settles.
    scalingRoot->scale = {0.001f, 0.001f, 1};
    ScaleTo(*scalingRoot, Vec3(1), POP_TIME).SetEase(Ease::OutBack).OnComplete(std::move(onComplete));
}

void UI_StreetCollectionRoomInfo::ForceClose() {
    if (!IsOpened()) return;
    PlayCloseSE();
    Close();
}

}
