/*
 * Opens the medal dialogs over the room: the whole book, where the details of a medal lead the
 * view to its place, or a single medal to which the view goes at once. Both wait until the dialog
 * has been brought, and give up if it or the room isn't there by then. The pomms are hidden
 * through a guard that the close action of the dialog gives back.
 */
#include "town/medalbook/MedalBook.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "town/medalbook/MedalRoomMedalDetailDialog.h"
#include "town/medalbook/MedalRoomMedalListDialog.h"
#include "town/rooms/RoomManager.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/RoomPommManager.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

constexpr const char* BUNDLE = "medalbook";
constexpr float WALK_TIME = 1, GLANCE_TIME = 0.4f;

static Guard HidePomms() {
    const Ref<RoomPommManager> pomms = RoomManager::I()->Pomm();
    pomms->SetPommHide();
    return Guard({pomms.Get(), [pomms] { pomms->SetPommShow(); }});
}

static void LookAt(float place, float seconds, Action<> onArrival) {
    const auto player = RoomManager::I()->Player();
    // The shield is held until the player arrives. His depth is passed on as it is, so the view
    // moves only along the wall.
    player->Move(place, player->Depth, seconds,
                 GivingBack(OutGameUI::I()->Shield()->Hold(), std::move(onArrival)));
}

Routine OpenMedalBook(MedalBook book) {
    UIOutGameDialog& hub = *OutGameUI::I()->OutgameDialog();
    const auto list = co_await hub.Brought<MedalRoomMedalListDialog>(BUNDLE);
    const auto room = RoomManager::I();
    if (!list || !room) co_return;
    // Runs after this routine has ended, so the book is copied into it. The hub is held by
    // reference and has to outlast it.
    const auto select = [=, &hub](const Net::UserMedal& medal) {
        // The place is worked out now, so that the action needs no reference to the medal later.
        const auto view = [=, &hub, place = book.placeOf(medal)] {
            list.value->CloseDialog();
            hub.Kept<MedalRoomMedalDetailDialog>().CloseDialog();
            LookAt(place, WALK_TIME, book.onArrival);
        };
        // Gets no close action: the list is still open beneath, and its guard keeps the pomms
        // hidden.
        hub.Kept<MedalRoomMedalDetailDialog>().OpenDialog(medal, {room.Get(), view});
    };
    list.value->OpenDialog(book.medals, {room.Get(), select}, GivingBack(HidePomms()));
}

Routine OpenMedal(MedalBook book, Shared<Net::UserMedal> medal) {
    const auto details = co_await OutGameUI::I()->OutgameDialog()->Brought<MedalRoomMedalDetailDialog>(BUNDLE);
    if (!details || !RoomManager::I()) co_return;
    LookAt(book.placeOf(*medal), GLANCE_TIME, {});
    // The empty action hides the view key, as the view is on its way already.
    details.value->OpenDialog(*medal, {}, GivingBack(HidePomms()));
}

}
