/*
 * Holds the room still while one of its windows is open, and says what is different for a
 * decoration and for the door. The common part hides the bars, blocks input and hides the pomms,
 * and keeps the guards until GiveBack. A decoration's window also blurs the room behind it and can
 * lead to the viewer. The door's window replaces the zoom by a short walk.
 */
#include "town/rooms/collection/CollectionRoomInfos.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Label.h"
#include "model/player/UserBuilding.h"
#include "model/town/DecoLevel.h"
#include "outgame/hub/OutGameView.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomPommManager.h"
#include "town/rooms/collection/CollectionRoomDisplays.h"
#include "town/rooms/collection/CollectionRoomManager.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr float WAY_TO_DOOR_TIME = 0.2f;
constexpr float LEAVE_DOOR_TIME = 0.1f;

void UI_CollectionRoomInfo::TakeOver() {
    // Both guards are members because they have to last beyond this call, until GiveBack releases
    // them.
    bars = OutGameView{.header = false, .dim = false}.Hide();
    touches = CollectionRoomManager::I()->BlockInput();
    CollectionRoomManager::I()->Pomm()->SetPommHide();
}

void UI_CollectionRoomInfo::GiveBack() {
    CollectionRoomManager::I()->Pomm()->SetPommShow();
    touches.GiveBack();
    bars.GiveBack();
}

// ---- A decoration, before a blurred room

void UI_CollectionRoomDecoInfo::TakeOver() {
    UI_CollectionRoomInfo::TakeOver();
    // The cast relies on this window being opened by a CollectionRoomDeco, as its OnTapUp does.
    const Net::UserDeco& deco = static_cast<CollectionRoomDeco&>(Display()).UserDeco();
    // Without a current level the texts come from a default one, so there is no null to read.
    const Net::DecoLevel now = deco.Now ? *deco.Now : Net::DecoLevel();
    decoId = deco.DecoId;
    nameText->text = deco.Name;
    descriptionText->text = now.GetCorrectionPrefix(true) + now.GetCorrectionText(false);
    CollectionRoomManager::I()->Camera()->ShowBlur();
    // On this layer the decoration stays sharp while the rest of the room is blurred.
    Display().Object().SetLayerOfAll(TownCameraManager::NonBlurLayer);
}

void UI_CollectionRoomDecoInfo::GiveBack() {
    UI_CollectionRoomInfo::GiveBack();
    GameObject& shown = Display().Object();
    // The layer changes back only in the callback, when the blur is gone. Done at once, the
    // decoration would be blurred too while the effect still fades.
    CollectionRoomManager::I()->Camera()->HideBlur(
        {&shown, [&shown] { shown.SetLayerOfAll(TownCameraManager::BlurLayer); }});
}

void UI_CollectionRoomDecoInfo::OnClickPlay() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // This is only a look at the decoration: no reward is received, and the move needs no delay.
    CollectionRoomManager::I()->MoveToDecoViewer(decoId, false, 0);
}

// ---- The door

void UI_CollectionRoomMedalRoomInfo::GoThere(Action<> onThere) {
    const auto player = CollectionRoomManager::I()->Player();
    player->Move(Display().Object().Transform().WorldPosition().x, player->Depth, WAY_TO_DOOR_TIME);
    // Called without waiting for the walk, so the window unfolds while the player still moves. The
    // depth stays as it was.
    onThere();
}

void UI_CollectionRoomMedalRoomInfo::GoBack(Action<> onBack) {
    // There is no way back to walk, so the player stays at the door. The delay equals the time in
    // which the window shrinks, so closing completes when it has disappeared.
    Engine::CallLater(this, LEAVE_DOOR_TIME, std::move(onBack));
}

}
