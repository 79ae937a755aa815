#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomPommManager.h"
#include "town/view/TownCameraControl.h"
#include "town/view/TownCameraManager.h"
#include "town/view/TownInputManager.h"

namespace Orbwell {

Guard RoomManager::BlockInput() { return input->Block(); }

void RoomManager::OnFrame() {
    if (!isPrepared) return;
    if (player) {
        player->Update();
        camera->Control()->OnExecute();
    }
    input->Update();
    pomm->Update();
}

}
