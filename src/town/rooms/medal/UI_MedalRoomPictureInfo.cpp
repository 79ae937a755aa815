/*
 * Fills the close view of a picture and keeps the room still behind it. TakeOver stops the player
 * and hides the room's footer; GiveBack undoes both. In between, ShowUI switches everything around
 * the picture off and on.
 */
#include "town/rooms/medal/UI_MedalRoomPictureInfo.h"
#include "core/sound/SoundManager.h"
#include "engine/ui/Label.h"
#include "model/player/UserMedal.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/medal/MedalRoomDisplays.h"
#include "town/rooms/medal/MedalRoomManager.h"

namespace Orbwell {

void UI_MedalRoomPictureInfo::TakeOver() {
    // The cast holds only while this view is opened on a MedalRoomPicture.
    const Net::UserMedal& medal = static_cast<MedalRoomPicture&>(Display()).UserMedal();
    nameText->text = medal.Name;
    recordText->text = medal.EventRecord;
    if (medal.EventBgmId > 0) SoundManager::I()->PlayBGM(medal.EventBgmId);  // and it stays
    MedalRoomManager::I()->Player()->MoveEnable = false;
    MedalRoomManager::I()->Footer()->Hide();
}

void UI_MedalRoomPictureInfo::GiveBack() {
    MedalRoomManager::I()->Player()->MoveEnable = true;
    MedalRoomManager::I()->Footer()->Show();
    // The view may close while all is hidden; without this the names and the header would stay
    // away.
    ShowUI(true);
}

// ---- Only the picture

bool UI_MedalRoomPictureInfo::IsUIHidden() const { return showButton->Object().IsActive(); }

void UI_MedalRoomPictureInfo::OnClickHideUI() {
    if (!IsOpened() || IsUIHidden()) return;
    PlayCloseSE();
    ShowUI(false);
}

void UI_MedalRoomPictureInfo::OnClickShowUI() {
    if (!IsUIHidden()) return;
    PlayOpenSE();
    ShowUI(true);
}

void UI_MedalRoomPictureInfo::ShowUI(bool shown) {
    const auto room = MedalRoomManager::I();
    showButton->Object().SetActive(!shown);
    shown ? room->Displays().ShowLogo() : room->Displays().HideLogo();
    shown ? footer->Show() : footer->Hide();
    shown ? ShowWindow() : HideWindow();
    // Tolerates a missing hub, as GiveBack also comes through here.
    if (const auto hub = OutGameUI::I()) shown ? hub->Header()->Show() : hub->Header()->Hide();
}

}
