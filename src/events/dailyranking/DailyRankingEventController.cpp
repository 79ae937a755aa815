/*
 * Brings a player into the daily ranking, from the first request to the start of a stage. Setup
 * asks for the day's information and loads the scenery, then prepares either the entry window or,
 * when no entry is needed, the top itself. Open shows the window if there is one, builds the top
 * after the entry and opens it. A missing top is the common sign that loading failed, which is why
 * the later calls from the scene check it first.
 */
#include "events/dailyranking/DailyRankingEventController.h"
#include "core/scene/SceneManager.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "events/dailyranking/entry/UIEventEntryWindow.h"
#include "events/dailyranking/top/EventRankingStage.h"
#include "events/dailyranking/top/EventRankingTopResource.h"
#include "events/dailyranking/top/UIEventRankingTop.h"
#include "events/framework/scenes/EventNotice.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr const char* STAGE = "dailyranking_stage";
constexpr const char* ENTRY_WINDOW = "UIEventEntryWindow";

bool DailyRankingEventController::IsOver() const { return event->IsEnded || event->IsExpire(); }

// ---- Coming. Whatever is missing here, `Open` leaves for the map

Routine DailyRankingEventController::Setup(Ref<GameObject> uiRoot, Shared<Net::EventTopResponse> response, Ref<Asset>) {
    root = uiRoot;
    event = response->Event;
    Net::EventDailyRankingInfoApi api;
    api.Param.EventId = event->Id;
    api.HoldWhileSent(&Waiting::Plain);
    // Got before the request is awaited and read afterwards, to tell a failure that came with a
    // notice from any other.
    const auto isNotice = NoticeInPlaceOf(api);
    const auto answer = co_await Net::WaitForApi(api);
    // A failure with a notice goes back to the title. After any other failure top stays null, and
    // Open leaves for the map.
    if (!answer && *isNotice) co_return SceneManager::I()->BackToTitleForce();
    if (!answer) co_return;
    today = answer.value.DailyRankingEvent;

    stage = (co_await EventUtilityBase::LoadModel<EventRankingStage>(*root, STAGE)).value;
    if (!stage) co_return;
    co_await stage->LoadScenery(event->BackgroundAsset);
    // No entry is asked for when the event is over, the day is unknown or the player has entered
    // already. Otherwise just the window is loaded, and MakeTop waits for Open.
    if (IsOver() || !today || today->IsEntry) co_return co_await MakeTop();
    entryWindow = (co_await EventUtilityBase::LoadModel<UIEventEntryWindow>(*root, ENTRY_WINDOW)).value;
    if (entryWindow) co_await entryWindow->Prepare(event, today);
}

// The answer also brings what the player has won since, so it is asked for only once.
Routine DailyRankingEventController::MakeTop() {
    Net::EventTopApi api;
    api.Param.EventId = event->Id;
    // The day is named only while the event runs; otherwise the request carries the event alone.
    if (today && !IsOver()) api.Param.DailyEventId = today->DailyEventId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Plain);
    if (!answer || !answer.value.Event || !answer.value.DailyRankingEvent) co_return;
    const auto response = std::make_shared<Net::EventTopResponse>(answer.value);
    event = response->Event;  // it may have ended, or begun anew, since the list was made
    EventUtilityBase::SaveTop(*response);

    const auto resource = (co_await EventUtilityBase::LoadAssetRecord<EventRankingTopResource>(
                               Format(response->OutGameUIAsset, event->Id)))
                              .value;
    if (!resource) co_return;
    // Held in a member, so the sounds stay with the controller and not just with this routine.
    for (const auto& sound : resource->AudioData) sounds.push_back(HoldSE(sound));
    top = (co_await EventUtilityBase::LoadModel<UIEventRankingTop>(*root, resource->EventTopAbString)).value;
    if (!top) co_return;
    // Tests IsEnded alone, so an event that has merely expired still gets its stage prepared. It
    // is done before the top is prepared with the same stage.
    if (!event->IsEnded) co_await stage->Prepare(event->Id, response->DailyRankingEvent, resource);
    co_await top->PrepareEventTopByInfo(response, resource, stage);
}

// The top opens behind the entry window, which then goes.
Routine DailyRankingEventController::Open() {
    if (entryWindow) {
        const auto entered = co_await Ask<>([this](auto reply) { entryWindow->OpenEntryDialog(reply); });
        if (!entered) co_return;
        // Setup stopped at the window, so the top is built now, with the entry made.
        co_await MakeTop();
    }
    if (!top) {
        SceneManager::I()->Dispatch(SceneType::EventTop, "ForceBackMap");
        co_return;
    }
    co_await top->OpenEventRankingTop();
    // The callback keeps its own reference to the window and destroys it once the closing is done.
    if (entryWindow) entryWindow->Close([window = entryWindow] { window->Object().Destroy(); });
}

// ---- What the scene passes on

void DailyRankingEventController::OnCloseTreasure() {
    // Header and footer get the same answer: they open again only with a top present and the event
    // still running.
    OutGameUI::I()->IsOpenHeaderOnCloseTreasure = OutGameUI::I()->IsOpenFooterOnCloseTreasure = top && !IsOver();
}

// Enabled again after a refused start, which has stopped the pomms.
void DailyRankingEventController::SetInputEnabled(bool enabled) {
    if (!top) return;
    top->SetInputEnabled(enabled);
    // Needs no check of its own: MakeTop is reached only with a loaded stage, so a top implies a
    // stage.
    if (enabled) stage->ResumeTopAnimation();
}

void DailyRankingEventController::SetEscapeEnabled(bool enabled) {
    if (top) top->SetEnableEscape(enabled);
}

void DailyRankingEventController::UpdateMissionBadge(int count) {
    if (top) top->UpdateMissionBadge(count);
}

void DailyRankingEventController::EventPlayAnimation(Action<> onComplete) {
    StartRoutine(PlayStart(std::move(onComplete)));
}

// The stage keeps moving while the ticket is thrown. It stops before onComplete, so the caller
// goes on with a still scene.
Routine DailyRankingEventController::PlayStart(Action<> onComplete) {
    co_await ThrowTicket(top ? top->PlayButton() : nullptr);
    stage->StopTopAnimation();
    onComplete();
}

}
