/*
 * Opens the medal dialogs over the room and moves the view to the medal they are about. Both ways
 * in wait for a dialog from the same bundle and give up quietly if it does not come. From the book
 * the player chooses a medal, looks at its details and is then led to it; a medal tapped in the
 * room is approached while its details open. The pomms' return is handed to the dialog as a guard.
 */
#include "town/rooms/medal/MedalRoomUIManager.h"
#include "model/player/UserMedal.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "town/medalbook/MedalRoomMedalDetailDialog.h"
#include "town/medalbook/MedalRoomMedalListDialog.h"
#include "town/rooms/RoomPlayer.h"
#include "town/rooms/medal/MedalRoomDisplays.h"
#include "town/rooms/medal/MedalRoomManager.h"
#include "town/rooms/medal/MedalRoomPomms.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

constexpr const char* BOOK_BUNDLE = "medalbook";
constexpr float WAY_FROM_BOOK = 1, WAY_TO_TAPPED = 0.4f;

static UIOutGameDialog& Dialogs() { return *OutGameUI::I()->OutgameDialog(); }
static MedalRoomPommManager& Visitors() { return static_cast<MedalRoomPommManager&>(*MedalRoomManager::I()->Pomm()); }

void MedalRoomUIManager::OnDestroy() {
    // The hub may be gone before this object, and the dialogs with it.
    if (!OutGameUI::IsValid()) return;
    Dialogs().Release<MedalRoomMedalListDialog>();
    Dialogs().Release<MedalRoomMedalDetailDialog>();
}

// ---- The room meanwhile

static Guard HidePomms() {
    Visitors().SetPommHide();
    return Guard({&Visitors(), [] { Visitors().SetPommShow(); }});
}

// Slides the player to the medal's place at his present depth. A medal that is not in the room's
// list moves nobody, and onArrival is then not run.
static void LookAt(const Net::UserMedal& medal, float seconds, Action<> onArrival = {}) {
    const auto room = MedalRoomManager::I();
    const auto& all = room->UserMedals();
    const auto place = std::ranges::find(all, medal.MedalId, [](const auto& other) { return other->MedalId; });
    if (place == all.end()) return;
    // The list index serves as the display index, as the displays were created in this order. The
    // hold on the shield goes along with the arrival action.
    room->Player()->Move(room->Displays().PlaceOf(int(place - all.begin())), room->Player()->Depth, seconds,
                         GivingBack(OutGameUI::I()->Shield()->Hold(), std::move(onArrival)));
}

// ---- The book

Routine MedalRoomUIManager::OpenMedalListDialog() {
    const auto book = co_await Dialogs().Brought<MedalRoomMedalListDialog>(BOOK_BUNDLE);
    if (!book) co_return;
    book.value->OpenDialog(MedalRoomManager::I()->UserMedals(), {this, &MedalRoomUIManager::ShowInBook},
                           GivingBack(HidePomms()));
}

// The partner would take long for the way.
void MedalRoomUIManager::ShowInBook(const Net::UserMedal& medal) {
    // Holds a copy of the medal, because it runs later, when the reference passed in may no longer
    // be valid.
    const auto view = [medal] {
        Dialogs().Kept<MedalRoomMedalListDialog>().CloseDialog();
        Dialogs().Kept<MedalRoomMedalDetailDialog>().CloseDialog();
        // The partner is put in place only on arrival, since his cell is worked out from where the
        // player then stands.
        LookAt(medal, WAY_FROM_BOOK, {&Visitors(), &MedalRoomPommManager::PutPartnerBelowView});
    };
    Dialogs().Kept<MedalRoomMedalDetailDialog>().OpenDialog(medal, {this, view});
}

// ---- One that was tapped in the room

Routine MedalRoomUIManager::OpenMedalDetailDialog(Shared<Net::UserMedal> medal) {
    const auto details = co_await Dialogs().Brought<MedalRoomMedalDetailDialog>(BOOK_BUNDLE);
    if (!details) co_return;
    LookAt(*medal, WAY_TO_TAPPED);
    details.value->OpenDialog(*medal, {}, GivingBack(HidePomms()));
}

}
