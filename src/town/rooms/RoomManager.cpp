/*
 * Updates the parts of a room in a fixed order each frame once it is prepared, and can send the
 * player out again.
 */
#include "town/rooms/RoomManager.h"
#include "core/scene/SceneManager.h"
#include "outgame/hub/OutGameUI.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomPommManager.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

Guard RoomManager::BlockInput() { return input->Block(); }

void RoomManager::OnFrame() {
    if (!isPrepared) return;
    // Without a player the camera control rests too, while input and pomms go on.
    if (player) {
        player->Update();
        camera->Control()->OnExecute();
    }
    input->Update();
    pomm->Update();
}

Routine RoomManager::TurnBack(SceneType outside) {
    while (SceneManager::I()->IsSubSceneChangeWorking() || OutGameUI::I()->Shield()->IsFilled()) co_await NextFrame();
    // Reached only when no sub scene change is working and the shield isn't filled, both in the
    // same check.
    MoveTo(outside);
}

}
