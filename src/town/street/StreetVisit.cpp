#include "town/street/StreetVisit.h"
#include "core/time/Time.h"
#include "core/ui/CommonUIManager.h"
#include "core/ui/Lessons.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"
#include "outgame/hub/OutGameUI.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetPommManager.h"
#include "town/street/StreetView.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/Waiting.h"
#include "ui/loading/screen/LoadingDialog.h"

namespace Orbwell {

using PommType = TownPomm::PommType;
using StreetVisit::IsCovered;

constexpr float LONGEST_WAIT = 8;  // for somebody who was called in, in seconds

static StreetPommManager& Pomms() { return *StreetManager::I()->Pomm(); }

bool StreetVisit::IsCovered() {
    if (OutGameUI::IsValid() && OutGameUI::I()->IsFading()) return true;
    if (CommonUIManager::I()->LoadingDialog()->IsOpen()) return true;
    if (StreetManager::I() && StreetManager::I()->IsProcStopped()) return false;        // by its own windows
    return OutGameShield::IsFilled() || !CommonUIManager::I()->EscapeUIList().empty();  // also while they close
}

// While a house is moved and in a game the street still hears fingers, but it isn't free either.
bool StreetVisit::IsFree() {
    const auto street = StreetManager::I();
    return !(street && street->IsProcStopped()) && !IsCovered();
}

// The windows close first, and the view comes back from where they had it. Only on that way is the player kept from
// opening another one: those that are open wait for his fingers.
Routine StreetVisit::UntilFree() {
    while (!IsFree()) {
        while (StreetView::IsTaken() || IsCovered()) co_await NextFrame();
        const Guard covered = Waiting::Covered();
        while (StreetManager::I()->IsProcStopped() && !StreetView::IsTaken()) co_await NextFrame();
    }
}

static Ask<> GoTo(const TownPomm& pomm) {
    return Ask<>([&](auto there) { StreetManager::I()->Player()->MoveToPommPosition(pomm.Object(), there); });
}

static Ask<> GoToEntrance() {
    return Ask<>([](auto there) { StreetManager::I()->Player()->MoveToRoadPosition(there); });
}

static Ref<TownPomm> WhereIs(int charaId) {
    if (charaId == GlobalDataManager::I()->User().CharaId) return Pomms().MyPomm();
    const auto visitor = Pomms().GetPommByIdAndType(charaId, PommType::TownPomm);
    return visitor ? visitor : Pomms().GetPommByIdAndType(charaId, PommType::MiniGamePomm);
}

// He may come back by himself once he has gone.
static Routine CallIn(int charaId, Ref<TownPomm> leaving, bool isCalledByMenu) {
    while (leaving) co_await NextFrame();
    if (!WhereIs(charaId)) Pomms().CallPomm(charaId, isCalledByMenu);
}

// He may still be on his way.
static Routine WhenHeIs(TownPommState ready, std::function<Ref<TownPomm>()> find, void (TownPomm::*begin)()) {
    const auto isReady = [&] {
        const auto pomm = find();
        return pomm && pomm->Controller().IsState(ready) && !IsCovered();
    };
    for (float waited = 0; !isReady() && waited < LONGEST_WAIT; waited += IsCovered() ? 0 : Time::DeltaTime())
        co_await NextFrame();
    // A lesson may have locked everything meanwhile, also the window about him.
    if (isReady() && !StreetManager::I()->IsProcStopped() && !Lessons::AreLocking()) ((*find()).*begin)();
}

static Routine MeetCameBack(int charaId) {
    co_await StreetVisit::UntilFree();
    const auto find = [=] { return Pomms().GetPommByIdAndType(charaId, PommType::CameBack); };
    const Ref<TownPomm> pomm = find();
    if (!pomm) co_return;
    co_await GoTo(*pomm);
    co_await WhenHeIs(TownPommState::CAME_BACK_WALK, find, &TownPomm::OnStrollTap);
}

// Whoever is with a friend can't be called in. Once he is back, he has something to tell.
static Routine Meet(int charaId, bool asks) {
    co_await StreetVisit::UntilFree();
    if (asks && Lessons::ArePlaying()) co_return;  // it has waited for that, too, and would lock the pomm's window
    if (const auto outing = StreetManager::I()->RequestCharaQuest.Get(charaId)) {
        if (outing->isComplete()) co_await MeetCameBack(charaId);
        else co_await GoToEntrance();
        co_return;
    }
    const Ref<TownPomm> pomm = WhereIs(charaId);
    if (pomm && !pomm->Controller().IsState(TownPommState::LEAVE)) {
        co_await GoTo(*pomm);
    } else {
        StreetManager::I()->StartRoutine(CallIn(charaId, pomm, asks));
        co_await GoToEntrance();
    }
    if (asks) co_await WhenHeIs(TownPommState::QUEST_WALK, [=] { return WhereIs(charaId); }, &TownPomm::DoQuest);
}

static Routine MeetPartner() {
    co_await StreetVisit::UntilFree();
    if (const auto partner = Pomms().MyPomm()) co_await GoTo(*partner);
}

static void Start(Routine visit) { StreetManager::I()->StartRoutine(std::move(visit)); }

void StreetVisit::Find(int charaId) { Start(Meet(charaId, false)); }
void StreetVisit::FindPartner() { Start(MeetPartner()); }
void StreetVisit::Ask(int charaId) { Start(Meet(charaId, true)); }
void StreetVisit::Greet(int charaId) { Start(MeetCameBack(charaId)); }

}
