/*
 * Loads, plays and swaps the scenery behind an event's top, with one direction at a time in
 * currentDirection. SetUp chooses the first direction and its successor, loads the first and hands
 * it the event's answer and data. ChangeDirectionAsync later covers the screen, destroys the old
 * direction, builds another and plays it while the cover lifts. The handle in changing ties the
 * two together: a direction may start a change while it plays, and whoever waits for its end then
 * waits for that change too. While no direction is there, queries answer null, -1 or false.
 */
#include "events/framework/top/EventTopModelManagerBase.h"
#include "assets/Fetch.h"
#include "core/resource/ResourceManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "events/framework/direction/EventDirectionBase.h"
#include "events/framework/direction/EventDirectionInputManager.h"
#include "events/framework/top/EventTopDataBase.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"

namespace Orbwell {

// ---- Making the first direction

Routine EventTopModelManagerBase::SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) {
    // On a second SetUp the old direction goes before the answer and data it was built with are
    // replaced.
    UnsetAssets();
    eventTopResponse = std::move(response);
    eventTopResource = resource;
    Prepare();
    // Ends quietly for an event without directions; IsDirectionMissing is false then. The check
    // also guards PrepareDirectionOrder, which reads the data without testing for null.
    if (!resource || resource->ModelDirectionAssetPathArray.empty()) co_return;
    const auto [first, next] = PrepareDirectionOrder();
    if (HasDirection(first)) currentDirection = (co_await LoadDirection(first)).value;
    // Runs before the null check, so an override may find CurrentDirection() null after a failed
    // load.
    co_await OnSetUp();
    if (!currentDirection) co_return LogError("[EventTop - ModelManager] CurrentDirection is null.");
    co_await currentDirection->SetUp(eventTopResponse, eventTopResource, next);
    // Not awaited: SetUp ends while the successor is still being fetched.
    if (HasDirection(next)) StartRoutine(FetchDirection(next));
}

// PrepareDirectionData is asked even when the opening is due, since its result becomes the
// opening's successor. With OpenningIndex 2 and shown 0 the order is {2, 0}; without the opening
// it is {0, -1}.
EventTopModelManagerBase::DirectionOrder EventTopModelManagerBase::PrepareDirectionOrder() const {
    const int shown = PrepareDirectionData();
    return IsOpeningDue() ? DirectionOrder{eventTopResource->OpenningIndex, shown} : DirectionOrder{shown};
}

bool EventTopModelManagerBase::IsOpeningDue() const {
    const auto event = eventTopResponse ? eventTopResponse->Event : nullptr;
    return event && !eventTopResource->GetOpeningAssetPath().empty() && !event->IsEnded && !event->IsExpire() &&
           !EventUtilityBase::IsPlayedOp(event->Id);
}

// A name in the answer wins if the kind's enum knows it, even if the data give it no path.
// Otherwise an ended event gets End, provided that it has a path. An enum without End yields 0 on
// both ways.
int EventTopModelManagerBase::PrepareDirectionData() const {
    const EnumInfo& directions = EventTopDirectionEnumType();
    if (!eventTopResponse) return 0;
    if (const auto named = directions.ValueOf(eventTopResponse->DirectionBackgroundAsset)) return int(*named);
    const int end = int(directions.ValueOf("End").value_or(0));
    return eventTopResponse->Event && eventTopResponse->Event->IsEnded && HasDirection(end) ? end : 0;
}

bool EventTopModelManagerBase::HasDirection(int index) const {
    return eventTopResource && !eventTopResource->GetModelDirectionAssetPath(index).empty();
}

// Also true while a direction is being loaded, so it tells of a failure only after SetUp has ended
// and outside a change.
bool EventTopModelManagerBase::IsDirectionMissing() const {
    return eventTopResource && !eventTopResource->ModelDirectionAssetPathArray.empty() && !currentDirection;
}

// With all that its template names. So the player never waits for them before a closed curtain.
Routine EventTopModelManagerBase::FetchDirection(int index) const {
    const auto fetched = std::make_shared<std::vector<BundleHolder>>();
    co_await Fetch({ToLower(eventTopResource->GetModelDirectionAssetPath(index))}, fetched);
}

// Whatever a finger meets there tells the input, which lies above all directions.
Ask<Ref<EventDirectionBase>> EventTopModelManagerBase::LoadDirection(int index) {
    return Ask<Ref<EventDirectionBase>>([&](Reply<Ref<EventDirectionBase>> reply) {
        // The index is copied because the model may arrive after LoadDirection has returned. A
        // model without an EventDirectionBase is answered with null, like one that couldn't be
        // loaded.
        const auto take = [reply, index](Ref<GameObject> model) {
            const Ref<EventDirectionBase> direction = model ? model->GetComponent<EventDirectionBase>() : nullptr;
            if (direction) direction->SetDirectionEnumIndex(index);
            if (const auto camera = direction ? direction->BgCamera() : nullptr)
                AddComponentIfNotExists<TouchReceiver>(camera->Object());
            reply(direction);
        };
        EventUtilityBase::LoadModel(EventTopModelRoot(), eventTopResource->GetModelDirectionAssetPath(index), true,
                                    take);
    });
}

// The screens are measured in units of their own, so the scenery doesn't lie among them.
GameObject& EventTopModelManagerBase::EventTopModelRoot() {
    // Made on first use, together with the input manager, so Input() is null until then.
    if (!eventTopModelRoot) {
        const auto canvas = Object().FindComponentAbove<Canvas>();
        const Ref<GameObject> above = canvas ? canvas->Outermost().Object().Parent() : Ref<GameObject>(Object());
        eventTopModelRoot = above->AddChild("EventTopModels");
        inputManager = eventTopModelRoot->AddComponent<EventDirectionInputManager>();
    }
    return *eventTopModelRoot;
}

// ---- Its end

void EventTopModelManagerBase::Release() {
    // Stopped first, so that a change halfway through can't load another direction after this one
    // is gone. OnClose still finds the current direction.
    StopRoutines();
    OnClose();
    UnsetAssets();
    OnChangeDirectionAction.RemoveAll();
}

void EventTopModelManagerBase::UnsetAssets() {
    if (!currentDirection) return;
    currentDirection->Release();
    // The field is emptied before the object dies, so nothing reaches it through here any more. It
    // must die at once, or its assets would still count as used in the next line.
    std::exchange(currentDirection, nullptr)->Object().DestroyNow();
    ResourceManager::UnloadUnusedAssets();
}

// Below a canvas the root is made beside it and not under this object, so it has to be destroyed
// separately.
void EventTopModelManagerBase::OnDestroy() { Utility::DestroySceneObject(eventTopModelRoot); }

// ---- What is asked of the direction

int EventTopModelManagerBase::CurrentDirectionEnumIndex() const {
    return currentDirection ? currentDirection->GetDirectionEnumIndex() : -1;
}

Ref<Camera> EventTopModelManagerBase::CurrentDirectionCamera() const {
    return currentDirection ? currentDirection->BgCamera() : nullptr;
}

bool EventTopModelManagerBase::CurrentDirectionLoaded() const {
    return currentDirection && currentDirection->IsLoadAssetsOver();
}

// One that leads on to the next is gone by the end of that.
Routine EventTopModelManagerBase::PlayCurrentDirection() {
    currentDirectionPlayed = false;
    if (!currentDirection) co_return;
    // Recorded before it plays, so an opening that is broken off isn't due again.
    if (eventTopResponse->Event && CurrentDirectionEnumIndex() == eventTopResource->OpenningIndex)
        EventUtilityBase::SaveOpPlayed(eventTopResponse->Event->Id);
    co_await currentDirection->PlayDirection();
    // If the direction called ChangeDirection while it played, this holds that change, and the
    // flag below waits for the successor too.
    co_await changing;
    currentDirectionPlayed = true;
}

void EventTopModelManagerBase::PlayGameStartAnimation(Action<> onComplete) {
    if (currentDirection) currentDirection->PlayGameStartDirection(std::move(onComplete));
    else onComplete();
}

void EventTopModelManagerBase::OnUpdateCharacter() {
    if (currentDirection) currentDirection->OnUpdateCharacter();
}

bool EventTopModelManagerBase::IsDirectionShow() const { return currentDirection && currentDirection->IsShow(); }

void EventTopModelManagerBase::ShowDirection() {
    if (!currentDirection) return;
    currentDirection->Show();
    currentDirection->ShowAllBg();
}

void EventTopModelManagerBase::HideDirection() {
    if (currentDirection) currentDirection->Hide();
}

// ---- Another one

RoutineHandle EventTopModelManagerBase::ChangeDirection(int index, DirectionChange change) {
    return changing = StartRoutine(ChangeDirectionAsync(index, std::move(change)));
}

Routine EventTopModelManagerBase::ChangeDirectionAsync(int index, DirectionChange change) {
    // Without a path neither the UI nor the fade is touched; only the completion is called.
    if (!HasDirection(index)) co_return change.onComplete();
    const auto ui = EventTopManagerBase::I()->EventTopUiManager();
    if (change.hidesUI) co_await Ask<>([&](auto hidden) { ui->HideAllUI(true, hidden); });
    co_await FetchDirection(index);
    co_await Ask<>([&](auto covered) {
        if (change.maskFadeType < 0) EventUtilityBase::ShowFade(change.fadeColor, covered);
        else EventUtilityBase::ShowFade(change.maskFadeType, covered);
    });
    // Only behind the closed cover, as the old scenery vanishes at once and the new one isn't
    // built yet.
    UnsetAssets();
    co_await NextFrame();

    Ask<Ref<EventDirectionBase>> loading = LoadDirection(index);
    change.onFading();
    const Ref<EventDirectionBase> next = (co_await loading).value;
    // The top is left here, and onComplete isn't called.
    if (!next) {
        LogError("[EventTop - ModelManager] CurrentDirection is null.");
        co_return EventTopManagerBase::LeaveForMap();
    }
    co_await next->SetUp(eventTopResponse, eventTopResource, -1);
    co_await NextFrame();

    // Set only after its SetUp, and before the event, so that listeners find a finished direction.
    currentDirection = next;
    currentDirectionPlayed = false;
    OnChangeDirectionAction();
    // Begun here but awaited further down, so the direction already plays while the cover lifts,
    // and the UI returns only when it is gone.
    Ask<> uncovered([](auto reply) { EventUtilityBase::HideFade(reply); });
    co_await next->PlayDirection();
    // A Ref to a destroyed object tests false, and UnsetAssets in the newer change has destroyed
    // this one. The handle in changing is then that newer routine, so this one doesn't wait for
    // itself.
    if (!next) co_await changing;  // it has led on to another one
    co_await uncovered;
    currentDirectionPlayed = true;
    if (change.hidesUI) co_await Ask<>([&](auto shown) { ui->ShowAllUI(true, shown); });
    change.onComplete();
}

}
