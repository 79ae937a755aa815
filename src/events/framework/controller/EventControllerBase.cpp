/*
 * Builds an event's top from its response and data, opens it and takes it down. Setup loads the
 * parts in turn and adds the states; Open shows the screen, enters the first state and waits for
 * the opening to pass, while each frame updates the state machine. Only the screen is
 * indispensable: without it Setup stops early and Open leaves for the map.
 */
#include "events/framework/controller/EventControllerBase.h"
#include "core/sound/SoundManager.h"
#include "data/save/SaveData.h"
#include "events/framework/controller/EventOpeningDirection.h"
#include "events/framework/controller/UIEventTopScreen.h"
#include "events/framework/scenes/EventCover.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

int EventControllerBase::EventId() const { return eventTopResponse->Event->Id; }
bool EventControllerBase::IsExpired() const {
    return eventTopResponse->Event->IsEnded || eventTopResponse->Event->IsExpire();
}

// ---- Making it. What can't be had is left out

Routine EventControllerBase::Setup(Ref<GameObject>, Shared<Net::EventTopResponse> response, Ref<Asset> resource) {
    // Stored first, as the id, the expiry and the check for the opening are read from it.
    eventTopResponse = std::move(response);
    contents = ReadContents(resource);
    if (contents.screen.empty()) co_return;
    screen = (co_await EventUtilityBase::LoadModel<UIEventTopScreen>(Object(), contents.screen)).value;
    if (!screen) co_return;
    screen->SetEventTop(eventTopResponse);
    co_await SetupEventTopUI();
    co_await SetupCharacters();
    if (ShouldPlayOpening()) co_await SetupEventOpening();
    if (!contents.background.empty()) {
        const auto background = co_await EventUtilityBase::LoadModelPrefab(contents.background);
        OnBackground(background.value ? Ref(Copy(*background.value, Object())) : nullptr);
    }
    if (!contents.sounds.empty()) co_await SoundManager::I()->LoadSEsSync(contents.sounds);
    AddStates(states);
    // Subscribed last, so that a change of partner reaches only a top that is fully built.
    if (const auto hub = OutGameUI::I())
        hub->Footer()->onUpdateMyChara.Add(this, &EventControllerBase::OnUpdateMyChara);
}

Routine EventControllerBase::SetupEventOpening() {
    eventOpeningDirection =
        (co_await EventUtilityBase::LoadModel<Orbwell::EventOpeningDirection>(Object(), contents.opening)).value;
    if (eventOpeningDirection) co_await eventOpeningDirection->SetUp(eventTopResponse, nullptr, -1);
}

// ---- Opening

bool EventControllerBase::ShouldPlayOpening() const {
    const std::string event = std::to_string(EventId());
    // Each event has its own entry. Once Open has written 1 there, 1 < 1 fails and the opening
    // isn't loaded again.
    return !contents.opening.empty() && !IsExpired() && SaveData::GetInt(SaveData::Key::EventSpecialStart, event) < 1;
}

// The opening counts as seen when its state is over, or where it can't be had. One that was made is played to its end,
// also where the event's is a moment ago.
Routine EventControllerBase::Open() {
    if (!screen) co_return EventTopManagerBase::LeaveForMap();
    screen->Open();
    {
        // The block ends the lock before the first state begins, so Escape is held only while the
        // screen is still covered.
        const Guard locked = screen->LockEscape();
        co_await UntilUncovered();
    }
    const int first = FirstState();
    states.GoTo(first);
    if (eventOpeningDirection || ShouldPlayOpening()) {
        while (eventOpeningDirection && states.IsState(first)) co_await NextFrame();
        SaveData::SetInt(SaveData::Key::EventSpecialStart, std::to_string(EventId()), 1);
        SaveData::Save();
    }
    if (eventOpeningDirection) {
        eventOpeningDirection->Release();
        eventOpeningDirection->Object().Destroy();
    }
}

Guard EventControllerBase::HideEventTopAllUIObjects(bool takesTaps) {
    const auto hub = OutGameUI::I();
    // Without a hub nothing is hidden, and the caller gets an empty guard.
    if (!hub) return {};
    hub->Header()->HideImmediate();
    hub->Footer()->HideImmediate();
    screen->Active(false);
    // Shared, so that the closure below keeps the hold until the returned guard runs it. If taps
    // aren't to be taken, an empty guard takes its place.
    const auto shield = std::make_shared<Guard>(takesTaps ? hub->Shield()->Hold() : Guard());
    return Guard([shield, hub, hidden = screen] {
        shield->GiveBack();
        // The screen or the hub may have gone before the guard is given back.
        if (hidden) hidden->Active(true);
        if (!hub) return;
        hub->Header()->Show();
        hub->Footer()->Show();
    });
}

// ---- Its end

void EventControllerBase::Close() { Object().Destroy(); }

void EventControllerBase::OnDestroy() {
    // The states end first, since a running one may still use the sounds that are unloaded next.
    // The manager itself may already be gone by then.
    states.OnDestroy();
    if (SoundManager::IsValid()) SoundManager::I()->UnloadSEs(contents.sounds);
}

// ---- What the scene passes on

void EventControllerBase::SetEscapeEnabled(bool enabled) {
    if (screen) screen->SetEnableEscape(enabled);
}

void EventControllerBase::UpdateMissionBadge(int count) {
    if (screen) screen->UpdateMissionBadge(count);
}

void EventControllerBase::EventPlayAnimation(Action<> onComplete) { StartRoutine(PlayStart(std::move(onComplete))); }

Routine EventControllerBase::PlayStart(Action<> onComplete) {
    // onComplete waits for the ticket's throw to end, so the caller goes on only after it.
    co_await ThrowTicket(screen ? screen->PlayButton() : nullptr);
    onComplete();
}

}
