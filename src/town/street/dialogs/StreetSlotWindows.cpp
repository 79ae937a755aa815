/*
 * Leads the player through the windows that open when something in the street is selected. Rows
 * and signs report a selection, and Begin starts one routine for it, kept in road, so that two
 * don't run on beside each other. Such a routine gets its windows, takes over the street with a
 * guard, waits until an earlier window is away, asks, and acts on the answer. Moving and the logo
 * of a new grade run outside the road. The guard gives the street back at the latest when the
 * routine ends.
 */
#include "town/street/dialogs/StreetSlotWindows.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "data/save/AttractionSaveData.h"
#include "net/NetworkManager.h"
#include "outgame/web/UIWebView.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/street/building/StreetBuildingManager.h"
#include "town/street/deco/StreetDecoManager.h"
#include "town/street/dialogs/SignInfos.h"
#include "town/street/dialogs/UI_TownBuildBuilding.h"
#include "town/street/dialogs/UI_TownBuildingGradeUp.h"
#include "town/street/dialogs/UI_TownBuildingInfo.h"
#include "town/street/dialogs/UI_TownExtend.h"
#include "town/street/dialogs/UI_TownGradeUpLogo.h"
#include "town/street/dialogs/UI_TownMove.h"
#include "town/ui/StreetUIManager.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float WAY_THERE = 0.4f;  // and back
constexpr float WAY_FROM_STOCK = 0.3f;
constexpr float WINDOW_SHIFT = 1.6f;  // to the right, where the window is

// Houses and decorations go the same ways and differ only in their windows. The templates below
// take them from here, so both must name the same three.
struct Houses {
    using Info = UI_TownBuildingInfo;
    using GradeUp = UI_TownBuildingGradeUp;
    using Stock = UI_TownBuildBuilding;
};
struct Decorations {
    using Info = UI_TownDecoInfo;
    using GradeUp = UI_TownDecoGradeUp;
    using Stock = UI_TownBuildDeco;
};

template<class T>
static Ask<Ref<T>> Window() {
    // May end without a window, so the callers check the value before they touch the street.
    return StreetManager::I()->UI()->Window<T>("streetslots");
}

static Guard TakeAround(const StreetSlotObject& object) {
    return StreetView{.sharp = object.Object(), .gradeUpKeys = true, .wayBack = WAY_THERE}.TakeOver();
}
static Guard TakeForStock() { return StreetView{.wayBack = WAY_FROM_STOCK}.TakeOver(); }

static void MoveView(const StreetSlotObject& object, float shift, float depth) {
    StreetManager::I()->Player()->Move(object.Object().Transform().WorldPosition().x + shift, depth, WAY_THERE);
}

void StreetSlotWindows::OnWake() {
    Serve<Houses>(*StreetManager::I()->Building());
    Serve<Decorations>(*StreetManager::I()->Deco());
    ServeSign<StreetSellSign>(&StreetSlotWindows::ShowExtension);
    ServeSign<StreetAttractionSign>(&StreetSlotWindows::ShowAttraction);
    ServeSign<StreetCollectionRoom>(&StreetSlotWindows::ShowCollectionRoom);
    ServeSign<StreetBrevantStore>(&StreetSlotWindows::ShowStore);
}

template<class Kind>
void StreetSlotWindows::Serve(StreetSlotRow& row) {
    row.onSelect.Add({this, [this](Ref<StreetSlotObject> object) { Begin(ShowObject<Kind>(object)); }});
    row.onSelectLand.Add({this, [this](Ref<StreetSlotObject> plot) { Begin(ShowStock<Kind>(plot)); }});
    row.onGradeUp.Add({this, [this](Ref<StreetSlotObject> object) {
                           // An open window still shows the old grade, so it is filled anew.
                           if (info && info->IsOpen()) info->SetUp(*object);
                           // Not through Begin, which would turn it down or push the open window
                           // aside while a road is running.
                           StartRoutine(ShowLogo(object));
                       }});
    // The row is held by reference and must live as long as it calls this.
    row.onMove.Add({this, [this, &row](bool moves) {
                        if (moves) StartRoutine(ShowMove(row));
                    }});
}

template<class Sign>
void StreetSlotWindows::ServeSign(Routine (StreetSlotWindows::*show)(Ref<StreetSign>)) {
    StreetManager::I()->Building()->onSelectSign.Add({this, [this, show](Ref<StreetSign> sign) {
                                                          // Each kind of sign has its own listener, and all of
                                                          // them hear of each sign. Those for another kind get
                                                          // null here and do nothing.
                                                          if (Ref<Sign>::From(sign)) Begin((this->*show)(sign));
                                                      }});
}

// The keys over other houses stay beside a window, and lead on from there. The street is taken anew before that window
// gives it back, and so doesn't stir in between.
void StreetSlotWindows::Begin(Routine newRoad) {
    const Ref<UI_TownBuildingInfoBase> open = road.IsRunning() ? info : nullptr;
    // A road that is still loading, asking something else or closing its window isn't interrupted.
    // Only one whose info window stands fully open makes way for the next.
    if (!StreetManager::I()->UI() || (road.IsRunning() && !(open && open->IsOpened()))) return;
    road = StartRoutine(std::move(newRoad));
    if (open) open->MakeRoom();
}

Ask<TownWish> StreetSlotWindows::Choice(UI_TownBuildingInfoBase& window, StreetSlotObject& object) {
    // Remembered for Begin, which may ask it to make room, and for onGradeUp, which fills it anew.
    info = window;
    return window.SetUpOpen(object);
}

// Beside the window about it, which tells of that.
static Routine GradeUpAfter(Ref<UI_Base> question, Ref<StreetSlotObject> object) {
    // Held to the end of the routine, so the cover lasts through both waits.
    const Guard covered = Waiting::Covered();
    co_await IsAway(question);
    co_await object->GradeUp();
}

// What can become better leads there at once, and then to all else.
template<class Kind>
Routine StreetSlotWindows::ShowObject(Ref<StreetSlotObject> object) {
    // All three are fetched before the street is taken, so if one is missing there is nothing to
    // undo.
    const auto window = co_await Window<typename Kind::Info>();
    const auto gradeUp = co_await Window<typename Kind::GradeUp>();
    const auto stock = co_await Window<typename Kind::Stock>();
    if (!window.value || !gradeUp.value || !stock.value) co_return;

    const Ref<StreetSlotRow> row = object->Row();
    Guard taken = TakeAround(*object);
    MoveView(*object, WINDOW_SHIFT, 1);
    co_await IsAway(window.value);  // from the one that the player comes from
    TownWish wish = TownWish::GradeUp;
    // The info window is left out and the question comes first, once the view has had its 0.4
    // seconds to get there.
    if (object->CanGradeUp()) co_await Seconds(WAY_THERE);
    else wish = (co_await Choice(*window.value, *object)).value;

    // After the question, or a look at the stock without a choice, the info window comes back and
    // asks again. Any other wish ends the loop.
    while (wish == TownWish::GradeUp || wish == TownWish::Change) {
        co_await IsAway(window.value);
        if (wish == TownWish::GradeUp) {
            const auto isWanted = co_await gradeUp.value->SetUpOpen(*object);
            // Not waited for, so the info window can open again while the grade goes up. It runs
            // on the object and so doesn't depend on this road.
            if (isWanted.value) object->StartRoutine(GradeUpAfter(gradeUp.value, object));
        } else {
            // The new view is taken before the old guard is overwritten, so the street isn't free
            // in between.
            taken = TakeForStock();
            const auto chosen = co_await stock.value->SetUpOpen();
            if (chosen.value) {
                taken.GiveBack();
                co_await Build(chosen.value, object);
                // Something else has been picked for this place, so there is nothing more to ask
                // about the object.
                co_return;
            }
            taken = TakeAround(*object);
        }
        wish = (co_await Choice(*window.value, *object)).value;
    }
    if (wish == TownWish::Move) {
        row->MoveStart(*object);
        // Without a shift, as no window stands beside it now, and back at the depth of the first
        // view.
        MoveView(*object, 0, StreetManager::I()->Player()->FirstViewDepth());
    }
    taken.GiveBack();
    // Only after the street has been given back. The row was fetched at the start and needn't be
    // asked of the object here.
    if (wish == TownWish::PutAway) co_await row->ToStock(object);
}

template<class Kind>
Routine StreetSlotWindows::ShowStock(Ref<StreetSlotObject> plot) {
    const auto stock = co_await Window<typename Kind::Stock>();
    if (!stock.value) co_return;
    Guard taken = TakeForStock();
    // The road before may have had this window open, and it must be gone before it is set up
    // again.
    co_await IsAway(stock.value);
    const auto chosen = co_await stock.value->SetUpOpen();
    taken.GiveBack();
    // A record id of 0 means that nothing was chosen, and the plot stays as it is.
    if (chosen.value) co_await Build(chosen.value, plot);
}

// Lessons about friends' pomms wait for the first shop.
Routine StreetSlotWindows::Build(std::uint64_t recordId, Ref<StreetSlotObject> place) {
    co_await place->Row().Pick(recordId, place);
    // Started on the tutorial manager and not waited for, so the road can end while the lesson
    // goes on.
    TutorialManager::I()->StartRoutine(StreetTutorials::StartStreetFriendTutorial());
}

Routine StreetSlotWindows::ShowMove(Ref<StreetSlotRow> row) {
    const auto move = co_await Window<UI_TownMove>();
    // The move may have ended while the window was loading, and then there is nothing to show.
    if (!row->IsMove()) co_return;
    if (move.value) move.value->SetUp(*row);
    else row->MoveEnd();
}

Routine StreetSlotWindows::ShowLogo(Ref<StreetSlotObject> object) {
    const auto logo = co_await Window<UI_TownGradeUpLogo>();
    if (logo.value) logo.value->Show(*object);
}

// ---- What the town itself has put up

Routine StreetSlotWindows::ShowExtension(Ref<StreetSign>) {
    const auto extend = co_await Window<UI_TownExtend>();
    const auto complete = co_await Window<UI_TownExtendComplete>();
    if (!extend.value || !complete.value) co_return;
    Guard taken = StreetView{.blur = false, .bars = true}.TakeOver();
    co_await IsAway(extend.value);
    const auto choice = (co_await extend.value->SetUpOpen()).value;
    taken.GiveBack();
    if (choice == UI_TownExtend::Guide) StreetManager::I()->ToMapLatestGuide();
    // Both the way to the guide and a plain no end here; only an extension that was made goes on.
    if (choice != UI_TownExtend::Extended) co_return;

    Guard isBuilding = OutGameShield::Hold();  // header and footer would lead away
    co_await IsAway(extend.value);
    co_await StreetManager::I()->BuildExtend();
    taken = StreetView{.blur = false, .bars = true}.TakeOver();
    // Let go only after the street has been taken again for the last window, so that one of the
    // two holds throughout.
    isBuilding.GiveBack();
    co_await complete.value->SetUpOpen();
    taken.GiveBack();
    StreetBuildingManager& houses = *StreetManager::I()->Building();
    houses.CreateSellSign();
    // Asked for again, as there may be no sign after the extension.
    if (houses.SellSign()) houses.SellSign()->BuildCut();
}

Routine StreetSlotWindows::ShowAttraction(Ref<StreetSign> sign) {
    const auto window = co_await Window<UI_TownAttraction>();
    if (!window.value) co_return;
    const Guard taken = TakeAround(*sign);
    MoveView(*sign, 0, 1);
    co_await IsAway(window.value);
    // Any other answer just closes the window, and the guard gives the street back.
    if ((co_await Choice(*window.value, *sign)).value == TownWish::Visit)
        StreetManager::I()->ToAttraction(GlobalDataManager::I()->AttractionSaveData->LastLocationId);
}

Routine StreetSlotWindows::ShowCollectionRoom(Ref<StreetSign> sign) {
    const bool hasDecos = !Data<UserDecoData>().empty();
    // Both are needed to enter. If the room is open but there are no decorations, the window comes
    // up and shows the hint about getting some.
    if (StreetManager::I()->Top().IsCollectionRoomReleased && hasDecos) {
        StreetManager::I()->MoveToCollectionRoom();
        co_return;
    }
    const auto window = co_await Window<UI_StreetCollectionRoomInfo>();
    if (!window.value) co_return;
    const Guard taken = TakeAround(*sign);
    MoveView(*sign, WINDOW_SHIFT, 1);
    co_await IsAway(window.value);
    // The answer isn't needed; this waits only so that the street stays taken while the window is
    // open.
    co_await Choice(*window.value, *sign);
}

Routine StreetSlotWindows::ShowStore(Ref<StreetSign>) {
    const Guard taken = StreetView{.blur = false}.TakeOver();
    // Ends when the web view calls closed, and until then the guard holds the street.
    co_await Ask<>(
        [](auto closed) { CommonUIManager::I()->OpenWebViewBStore(Net::NetworkManager::I()->BStoreUrl(), closed); });
}

}
