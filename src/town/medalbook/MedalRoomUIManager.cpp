/*
 * Joins the medal room to its two dialogs. A medal tapped in the room loads the detail dialog and
 * moves the view there at once. The book takes the longer way: a chosen medal opens its details,
 * and their action closes both dialogs before the view moves. Both ways meet in LookAt, which
 * finds the place by the medal's id. While a dialog is open a guard keeps the pomms hidden.
 */
#include "town/medalbook/MedalRoomUIManager.h"
#include "model/player/UserMedal.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "town/medalbook/MedalRoomMedalDetailDialog.h"
#include "town/medalbook/MedalRoomMedalListDialog.h"
#include "town/rooms/RoomBar.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/medal/MedalRoomDisplays.h"
#include "town/rooms/medal/MedalRoomManager.h"
#include "town/rooms/medal/MedalRoomPomms.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

constexpr const char* BOOK_BUNDLE = "medalbook";
constexpr float WAY_FROM_BOOK = 1, WAY_TO_TAPPED = 0.4f;

static UIOutGameDialog& Dialogs() { return *OutGameUI::I()->OutgameDialog(); }

void MedalRoomUIManager::OnFirstFrame() {
    // Loading takes time, so the event only starts a routine, which holds its own share of the
    // medal until the dialog is there.
    MedalRoomManager::I()->onSelectMedal.Add(
        {this, [this](Shared<Net::UserMedal> medal) { StartRoutine(OpenMedalDetailDialog(medal)); }});
}

void MedalRoomUIManager::OnDestroy() {
    // Dialogs() dereferences the UI instance, which may already be gone when the game shuts down.
    if (!OutGameUI::IsValid()) return;
    Dialogs().Release<MedalRoomMedalListDialog>();
    Dialogs().Release<MedalRoomMedalDetailDialog>();
}

// ---- The book

Routine MedalRoomUIManager::OpenMedalListDialog() {
    const auto book = co_await Dialogs().Brought<MedalRoomMedalListDialog>(BOOK_BUNDLE);
    if (!book) co_return;
    // The pomms hide only after a successful load, so a book that fails to load leaves them as
    // they were.
    book.value->OpenDialog(MedalRoomManager::I()->UserMedals(), {this, &MedalRoomUIManager::ShowInBook},
                           GivingBack(HidePomms()));
}

void MedalRoomUIManager::ShowInBook(const Net::UserMedal& medal) {
    // The medal is captured by value, since this action runs long after the reference has ended.
    const auto view = [this, medal] {
        Dialogs().Kept<MedalRoomMedalListDialog>().CloseDialog();
        Dialogs().Kept<MedalRoomMedalDetailDialog>().CloseDialog();
        LookAt(medal, WAY_FROM_BOOK, Action<>(&MedalRoomUIManager::PlacePartner));
    };
    Dialogs().Kept<MedalRoomMedalDetailDialog>().OpenDialog(medal, {this, view});
}

// ---- One that was tapped in the room

Routine MedalRoomUIManager::OpenMedalDetailDialog(Shared<Net::UserMedal> medal) {
    const auto details = co_await Dialogs().Brought<MedalRoomMedalDetailDialog>(BOOK_BUNDLE);
    if (!details) co_return;
    LookAt(*medal, WAY_TO_TAPPED, {});
    details.value->OpenDialog(*medal, {}, GivingBack(HidePomms()));
}

// ---- The room meanwhile

void MedalRoomUIManager::LookAt(const Net::UserMedal& medal, float seconds, Action<> onArrival) const {
    const auto room = MedalRoomManager::I();
    const auto& all = room->UserMedals();
    // The index in the user's list is also the index of the display, so the two must keep the same
    // order.
    const auto place = std::ranges::find(all, medal.MedalId, [](const auto& other) { return other->MedalId; });
    // A medal that isn't in the list moves nothing, and onArrival isn't called.
    if (place == all.end()) return;
    room->Player()->Move(room->Displays().PlaceOf(int(place - all.begin())), room->Player()->Depth, seconds,
                         GivingBack(OutGameUI::I()->Shield()->Hold(), std::move(onArrival)));
}

Guard MedalRoomUIManager::HidePomms() {
    const Ref<RoomPommManager> pomms = MedalRoomManager::I()->Pomm();
    pomms->SetPommHide();
    return Guard({pomms.Get(), [pomms] { pomms->SetPommShow(); }});
}

// He would take long for the way. Without him nobody moves.
void MedalRoomUIManager::PlacePartner() {
    const auto room = MedalRoomManager::I();
    const auto& field = static_cast<const MedalRoomField&>(room->Pomm()->Field());
    const auto target = field.NearestPoint(room->Player()->Position, 0);
    for (const auto& pomm : room->Pomm()->GetPommsByState(TownPommState::MEDAL_ROOM_FOLLOW)) {
        // Whoever already stands there is left alone. For the others the walk stops first, then
        // point and position change together, so that both tell of the same place.
        if (pomm->point() == target) continue;
        pomm->Controller().MoveStop();
        pomm->UpdatePoint(target);
        pomm->Object().Transform().position = field.PointToPosition(target);
    }
}

}
