/*
 * Builds one screen of an event's top from parts that the event's data name, and carries clicks to
 * them. SetUp loads the parts side by side, registers each under its name in the shared
 * UiEventNotificationCenter and then starts loading their sounds, whose end IsLoadSeOver reports.
 * Clicks are dispatched by name and only while input is enabled; the start animation and the
 * mission badge find their part by class and call it directly.
 */
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "core/log/Debug.h"
#include "core/util/SceneObjects.h"
#include "events/framework/kit/SoundsOf.h"
#include "events/framework/top/EventTopDataBase.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/framework/top/parts/UIEventMissionParts.h"
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "model/event/EventTop.h"
#include "model/player/Badge.h"

namespace Orbwell {

static Ref<EventSoundManager> Sounds() {
    const auto top = EventTopManagerBase::I();
    return top ? top->EventTopSoundManager() : nullptr;
}

void EventTopUiLayoutBase::SetAreasActive(bool active) {
    ShowKeys(active);
    if (eventTopDialogRoot) SetActiveCheck(eventTopDialogRoot->Object(), active);
}

void EventTopUiLayoutBase::ShowKeys(bool isShown) {
    for (const auto& area : {eventTopUiHeaderRoot, eventTopUiFooterRoot})
        if (area) SetActiveCheck(area->Object(), isShown);
}

// ---- Making its parts, all at the same time

Routine EventTopUiLayoutBase::SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) {
    eventTopResponse = std::move(response);
    eventTopResource = resource;
    co_await SetUpUiParts();
    co_await OnSetUp();
}

Routine EventTopUiLayoutBase::SetUpUiParts() {
    // The slots exist before the parts, which may arrive in any order and still stand at their
    // enum value. One that fails stays null.
    eventTopUiParts.assign(eventopUiPartsRoot.size(), nullptr);
    std::vector<RoutineHandle> makings;
    for (int i = 0; i < int(eventopUiPartsRoot.size()); ++i) makings.push_back(StartRoutine(SetUpPart(i)));
    for (const RoutineHandle& making : makings) co_await making;

    loadedSounds = SoundsOf(eventTopUiParts);
    // Without a sound manager no callback comes, and EventTopUiManagerBase::SetUp would wait
    // forever. Set before LoadSe, so that a callback made at once isn't overwritten.
    isLoadUiPartsSeOver = !Sounds();
    if (const auto sounds = Sounds()) sounds->LoadSe(loadedSounds, {this, [this] { isLoadUiPartsSeOver = true; }});
}

Routine EventTopUiLayoutBase::SetUpPart(int index) {
    const Ref<RectTransform> root = eventopUiPartsRoot[std::size_t(index)];
    const std::string name = PartName(index), path = eventTopResource->GetUiPartsAssetPath(name);
    // The layout goes on without this part; its empty root is hidden.
    if (path.empty()) {
        if (root) root->Object().SetActive(false);
        Debug::LogError("[EventTop - LayoutBase] UI Parts Path is empty.(Parts Name = {0})", name);
        co_return;
    }
    // A part whose root is empty is made directly under the layout.
    const auto loaded =
        co_await EventUtilityBase::LoadModel<EventTopUiPartsBase>(root ? root->Object() : Object(), path);
    const Ref<EventTopUiPartsBase> part = loaded.value;
    if (!part) {
        Debug::LogError("[EventTop - LayoutBase] UI Parts load failed.(Parts Name = {0} Path = {1})", name, path);
        co_return;
    }
    eventTopUiParts[std::size_t(index)] = part;
    UiEventNotificationCenter::I().AddEventListener(name, {part.Get(), &EventTopUiPartsBase::Invoke});
    co_await part->SetUp(root, eventTopResponse, eventTopResource);
}

void EventTopUiLayoutBase::Release() {
    // Clears the whole center and not just this layout's parts, so the old layout must be released
    // before the next one registers its own.
    UiEventNotificationCenter::I().RemoveAllEventListener();
    if (const auto sounds = Sounds()) sounds->UnloadSe(std::exchange(loadedSounds, {}));
}

// ---- Speaking to them

std::string EventTopUiLayoutBase::NameOf(const EventTopUiPartsBase& part) const {
    // The place in the list is the enum value: place 2 of the default parts is "StandByPomms". A
    // part that isn't in the list gives an empty name.
    const auto place = std::ranges::find(eventTopUiParts, Ref<const EventTopUiPartsBase>(part));
    return place == eventTopUiParts.end() ? "" : PartName(int(place - eventTopUiParts.begin()));
}

UiEventNotification EventTopUiLayoutBase::Notify(std::string function, std::vector<Action<>> actions) const {
    return {.sender = Object().FindComponentAbove<EventTopUiManagerBase>(),
            .functionName = std::move(function),
            .eventTopResponse = eventTopResponse,
            .eventTopResource = eventTopResource,
            .actionArray = std::move(actions)};
}

void EventTopUiLayoutBase::ClickUI(const std::string& key, const UiEventNotification& notification) {
    if (inputEnable) UiEventNotificationCenter::I().Dispatch(key, notification);
}

void EventTopUiLayoutBase::EscapeClose() {
    const auto top = EventTopManagerBase::I();
    // Goes the way of a click, so it needs enabled input as well as CanEscape.
    if (top && top->CanEscape()) OnClick(BackToMapPartsTypeName());
}

void EventTopUiLayoutBase::PlayGameStartAnimation(Action<> onComplete) {
    // Called directly and not through ClickUI, so it also plays while input is disabled.
    if (const auto start = Find<UIEventStartGameParts>())
        start->Invoke(Notify(UIEventStartGameParts::GameStartAnimationFuncName, {std::move(onComplete)}));
    else onComplete();
}

void EventTopUiLayoutBase::UpdateMissionBadge(int count) {
    const auto missions = Find<UIEventMissionParts>();
    if (!missions) return;
    // Written to the shared answer too, from which a later layout is set up.
    if (eventTopResponse->Badge) eventTopResponse->Badge->MissionClearCount = count;
    missions->SetMissionCount(count);
}

}
