/*
 * Runs the life of an event's top screen: it is set up, opened, reloaded and closed here, while
 * the model manager handles the scenery and the UI manager the layout. Setup must finish before
 * Open, since both managers get their response and resource there. Open plays the direction, the
 * invitation and the tutorial with input and escape locked. ReloadAll covers the screen, releases
 * everything and goes through Setup and Open again. Failures on the way lead to LeaveForMap.
 */
#include "events/framework/top/EventTopManagerBase.h"
#include "core/resource/ResourceManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/util/OrBack.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/ui/Canvas.h"
#include "events/framework/scenes/EventCover.h"
#include "events/framework/scenes/EventUtil.h"
#include "events/framework/top/EventSoundManager.h"
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "tutorial/OutgameTutorials.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// Its screens lie among those of the out-game, and the scenery below. The footer tells of a new partner before the
// player's data know him.
void EventTopManagerBase::Init() {
    const auto hub = OutGameUI::I();
    if (!hub) return;
    hub->onUpdateTeamPomm.Add(this, &EventTopManagerBase::OnUpdateCharacter);
    hub->Footer()->onUpdateMyChara.Add(
        {this, [this](int) { CallWaitForOneFrame(*this, {this, &EventTopManagerBase::OnUpdateCharacter}); }});
    // Inactive canvases are included, as they may be shown later. One that already has a camera
    // keeps it.
    for (const Ref<Canvas>& canvas : Object().FindComponents<Canvas>(Inactive::Include))
        if (!canvas->camera) canvas->camera = hub->UiCamera();
}

int EventTopManagerBase::EventID() const {
    // Gives -1 as long as there is no response or it carries no event.
    return eventTopResponse && eventTopResponse->Event ? eventTopResponse->Event->Id : -1;
}

int EventTopManagerBase::EventMyCharaId() const {
    // In a team event the first member stands for the player. Without a team or members, and in
    // other events, it is the present partner.
    const auto team = eventTopResource->IsTeamEvent ? Data<UserTeamData>().Get(std::uint32_t(EventID())) : nullptr;
    return team && !team->Members.empty() ? int(team->Members[0].CharaId) : GlobalDataManager::I()->User().CharaId;
}

// ---- Making it

Routine EventTopManagerBase::Setup(Ref<GameObject> uiRoot, Shared<Net::EventTopResponse> response,
                                   Ref<Asset> resource) {
    mainRoot = uiRoot;
    eventTopResponse = std::move(response);
    eventTopResource = Ref<EventTopDataBase>::From(resource);
    // Prepare comes before both managers are set up, and input is let in only after OnSetup, so no
    // press meets a half-built screen.
    co_await Prepare();
    co_await eventTopUiManager->SetUp(eventTopResponse, eventTopResource);
    co_await eventTopModelManager->SetUp(eventTopResponse, eventTopResource);
    co_await OnSetup();
    SetInputEnabled(true);
}

// ---- Opening

Routine EventTopManagerBase::Open() {
    // Locked before the routine starts. PlayOpen unlocks both only at its end, so the player can't
    // leave or press anything in the middle of the directions.
    SetEscapeEnabled(false);
    SetInputEnabled(false);
    RestartRoutine(opening, OrBack(PlayOpen(), &LeaveForMap));
    co_await opening;
}

Routine EventTopManagerBase::PlayOpen() {
    // Without a layout or a direction there is nothing to show, so the player is sent away before
    // anything is waited for.
    if (!eventTopUiManager->CurrentUiLayout() || eventTopModelManager->IsDirectionMissing()) co_return LeaveForMap();
    // Shown while the screen is still covered, so the scenery already stands when the cover goes.
    eventTopModelManager->ShowDirection();
    co_await UntilUncovered();
    co_await OnOpen();
    SetInputEnabled(true);
    SetEscapeEnabled(true);
}

Routine EventTopManagerBase::OnOpen() {
    co_await eventTopModelManager->PlayCurrentDirection();
    co_await EventInviteCardProcess();
    // The opening direction of the layout waits until the UI has reported that it is shown.
    co_await Ask<>([&](auto shown) { eventTopUiManager->ShowAllUI(true, shown); });
    co_await eventTopUiManager->PlayOpenDirection();
    co_await EventTutorialProcess();
}

// Unless the opening direction has stayed, which tells the same.
Routine EventTopManagerBase::EventInviteCardProcess() {
    const auto event = eventTopResponse ? eventTopResponse->Event : nullptr;
    if (!eventTopResource || !eventTopResource->IsPlayInvitationCard) co_return;
    const int opening = eventTopResource->OpenningIndex;
    // With an opening index of 2, a current direction of 2 skips the card. An index of -1 means no
    // opening direction, so it never skips it.
    if (opening >= 0 && eventTopModelManager->CurrentDirectionEnumIndex() == opening) co_return;
    if (!EventUtil::IsOpenEventStartEffect(event)) co_return;
    // Hidden for the card, and shown again by OnOpen once this routine is over.
    co_await Ask<>([&](auto hidden) { eventTopUiManager->HideAllUI(false, hidden); });
    co_await EventUtil::EventStartEffectRoutine(event, false);
}

Routine EventTopManagerBase::RemindOfLessons(bool alsoOfShelf) {
    const auto leave = [] {
        PlaySE(SE_ID::TAP_CLOSE);
        SceneManager::I()->Dispatch(SceneType::EventTop, "OnClickBackFromTop", SceneType::Map);
    };
    return OutgameTutorials::RemindOnEventTop(leave, alsoOfShelf);
}

// A top that can't be shown must not keep the player.
void EventTopManagerBase::LeaveForMap() {
    if (const auto scenes = SceneManager::I()) scenes->Dispatch(scenes->GetSubSceneType(), "ForceBackMap");
}

// ---- Making it anew

void EventTopManagerBase::ReloadAll(bool resendsRequest, int fadeType) {
    // A running opening is stopped first, since it works on the same managers that the reload
    // releases, and the reload ends with an Open of its own.
    opening.Stop();
    RestartRoutine(reloading, OrBack(ReloadManager(resendsRequest, fadeType), &LeaveForMap));
}

Routine EventTopManagerBase::ReloadManager(bool resendsRequest, int fadeType) {
    SetEscapeEnabled(false);
    eventTopUiManager->HideAllUI(false);
    // Waits until the fade covers the screen, so the player doesn't see the pieces vanish.
    co_await Ask<>([&](auto covered) { EventUtilityBase::ShowFade(fadeType, covered); });
    ReleaseAll(false);
    if (resendsRequest) {
        Net::EventTopApi api;
        // Taken from the old response, which is replaced only after a valid answer.
        api.Param.EventId = EventID();
        const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
        if (!answer || !answer.value.Event) co_return LeaveForMap();
        // A new object instead of a change in place, so whoever still holds the old response
        // doesn't see it change.
        eventTopResponse = std::make_shared<Net::EventTopResponse>(answer.value);
        EventUtilityBase::SaveTop(*eventTopResponse);
    }
    // The root and the resource are used again, and without a new request so is the response.
    co_await Setup(mainRoot, eventTopResponse, eventTopResource);
    if (const auto hub = OutGameUI::I()) {
        // Both bars are hidden before the fade goes.
        hub->Footer()->Hide();
        hub->Header()->Hide();
    }
    EventUtilityBase::HideFade();
    co_await Open();
}

// ---- Its end

void EventTopManagerBase::ReleaseAll(bool showsHeaderFooter) {
    // The managers let go of their things first and OnClose follows, so the final unloading can
    // also reach what they held.
    eventTopModelManager->Release();
    eventTopUiManager->Release(showsHeaderFooter);
    eventTopSoundManager->Release();
    OnClose();
    ResourceManager::UnloadUnusedAssets();
}

void EventTopManagerBase::Close() {
    // A second call does nothing, so nothing is released or destroyed twice.
    if (std::exchange(isClosed, true)) return;
    ReleaseAll(true);
    Object().Destroy();
}

// ---- What the scene passes on

void EventTopManagerBase::OnCloseTreasure() {
    const auto hub = OutGameUI::I();
    if (!hub) return;
    hub->IsOpenHeaderOnCloseTreasure = true;
    // The header is set to come back in any case, the footer only while there is an event that
    // hasn't ended.
    hub->IsOpenFooterOnCloseTreasure = eventTopResponse && eventTopResponse->Event && !eventTopResponse->Event->IsEnded;
}

// The UI manager alone holds the input state, so this class keeps no copy that could differ.
bool EventTopManagerBase::IsInputEnabled() const { return eventTopUiManager->IsInputEnabled(); }
void EventTopManagerBase::SetInputEnabled(bool enabled) { eventTopUiManager->SetInputEnabled(enabled); }
void EventTopManagerBase::UpdateMissionBadge(int count) { eventTopUiManager->UpdateMissionBadge(count); }

void EventTopManagerBase::OnUpdateCharacter() {
    eventTopModelManager->OnUpdateCharacter();
    eventTopUiManager->OnUpdateCharacter();
}

void EventTopManagerBase::EventPlayAnimation(Action<> onComplete) { StartRoutine(PlayStart(std::move(onComplete))); }

// Both at the same time. One that never tells of its end can't keep the stage from beginning.
Routine EventTopManagerBase::PlayStart(Action<> onComplete) {
    Ask<> scenery([&](auto over) { eventTopModelManager->PlayGameStartAnimation(over); });
    Ask<> layout([&](auto over) { eventTopUiManager->PlayGameStartAnimation(over); });
    // The order of the two waits doesn't matter, as onComplete needs both: with 2 and 3 seconds it
    // comes after 3.
    co_await scenery;
    co_await layout;
    onComplete();
}

}
