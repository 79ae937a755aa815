/*
 * Plays the results of events that bring their own manager. Prepare brings in what the event needs
 * and ends in SetUp, which looks for the manager in the panel and waits for its sounds. Proc lets
 * it play, then confirms by itself or shows the ok button, and leaving the step releases it. The
 * total-point step may first hand its place to another step, looked up by name.
 */
#include "result/event/ManagerStates.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "events/framework/data/RankingEventData.h"
#include "events/framework/data/TotalPointEventData.h"
#include "ingame/resource/InGameResourceManager.h"
#include "result/UIResultControl.h"
#include "result/event/EventResultParts.h"

namespace Orbwell {

constexpr float LONGEST_WAIT_FOR_SOUNDS = 10;

// What the stage has loaded of its event, if it is of that kind.
template<class T>
static Ref<T> EventResource() {
    const auto resources = InGameResourceManager::I();
    return resources ? Ref<T>::From(resources->EventResource()) : nullptr;
}

Routine ResultState_Manager::Prepare() {
    const auto data = EventResource<EventResultDataBase>();
    if (data && data->EventResultManager) data->EventResultManager.Instantiate(*Panel());
    co_await SetUp(data);
}

Routine ResultState_Manager::SetUp(Ref<Asset> data) {
    manager = FindInPanel<IEventResultManager>();
    if (!manager) co_return;
    ShowPanel();
    co_await manager->SetUp(Owner(), data);
    // A limit for sounds that don't finish loading: after ten seconds the result goes on without
    // waiting for them.
    const double end = Time::Now() + LONGEST_WAIT_FOR_SOUNDS;
    co_await Until([&] { return manager->IsLoadedOver() || Time::Now() > end; });
}

Routine ResultState_Manager::Proc() {
    if (manager) co_await manager->Proc();
    if (!manager || !manager->NeedOkButton()) co_return Owner().OnClickOk();
    Owner().SetOpenedState();
    Owner().SetOkButtonActive(true, false);
}

Shared<IState> ResultState_Manager::Update() {
    const auto self = ResultState::Update();
    if (manager) manager->Update();
    return self;
}

void ResultState_Manager::OnExit(IState*) {
    Owner().SetSkip(false);
    if (manager) manager->Release();
}

// ---- What some do differently

void ResultState_TeamMatch::OnExit(IState* next) {
    ResultState_Manager::OnExit(next);
    ShowPanel(false);
}

Routine ResultState_GlobalRanking::Prepare() {
    const auto data = EventResource<EventGlobalRankingInGameData>();
    if (data) {
        // Kept in the member because OnExit has to unload the same sounds.
        seIds = data->seIds;
        co_await LoadIntoPanel(data->UIResultPanelAbString);
        co_await LoadSEs(seIds);
    }
    co_await SetUp(data);
}

void ResultState_GlobalRanking::OnExit(IState* next) {
    ResultState_Manager::OnExit(next);
    if (const auto sounds = SoundManager::I()) sounds->UnloadSEs(seIds);
}

Routine ResultState_TotalPointEvent::Prepare() {
    if (const auto resources = InGameResourceManager::I()) co_await resources->ReLoadEventUI();
    const auto data = EventResource<EventTotalPointInGameData>();
    const auto& known = ResultStateTotalPointEventBase::Known();
    // Missing data, a missing panel and an unregistered name all end up as end(), and the plain
    // manager step is prepared instead.
    const auto make = data && data->UIResultPanel ? known.find(data->ResultStateType) : known.end();
    if (make == known.end()) {
        if (data) LogError("no step of the result is called " + data->ResultStateType);
        co_await ResultState_Manager::Prepare();
        co_return;
    }
    GameObject& panel = data->UIResultPanel.Instantiate(*Panel()->Parent()).Object();
    const auto step = make->second(Owner(), panel);
    // The new step takes this one's place before it is prepared. From here on the routine uses
    // locals alone, and its own pointer keeps the new step alive.
    Owner().ReplaceState(step, panel);
    co_await step->Prepare();
}

// The map is built on the first call, so steps can register from static initializers in whatever
// order these run. A name registered twice keeps the later factory.
std::map<std::string, ResultStateTotalPointEventBase::Factory, std::less<>>& ResultStateTotalPointEventBase::Known() {
    static std::map<std::string, Factory, std::less<>> known;
    return known;
}

}
