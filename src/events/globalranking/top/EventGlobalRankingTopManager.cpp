/*
 * Runs the top screen of the global ranking: fills in a missing ranking record, plays the
 * tutorials that are due, opens the news on a first visit and sends out the call for the result.
 * Prepare has to come before the calls to Event(), which dereferences that record. The steps for
 * the player are routines awaited one after another, so a tutorial, a reminder and a web page do
 * not lie over each other. The model manager picks the scenery from the name in the response, and
 * the layout passes a change of character on to the part with the deck.
 */
#include "events/globalranking/top/EventGlobalRankingTopManager.h"
#include "core/ui/CommonUIManager.h"
#include "events/framework/data/RankingEventData.h"
#include "events/framework/top/EventTopUiManagerBase.h"
#include "events/globalranking/top/UIEventGlobalRankingSubPommListParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "net/NetworkManager.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

using namespace LocalTutorials;

// Up to 60002 the older lesson names apply. 60003 and 60004 have other names but still the plain
// save data check, and from 60005 on the top tutorial goes through EventTutorial with the event's
// id.
constexpr int FIRST_WITH_OTHER_LESSONS = 60003, FIRST_WITH_OWN_LESSONS = 60005;
constexpr MarkerName LOCKED_MEANWHILE[] = {MarkerName::FooterMyPomm, MarkerName::HeaderMenu,
                                           MarkerName::HeaderDiaCharge, MarkerName::HeaderTicketCharge};

Net::FixedTermRankingEventTop& EventGlobalRankingTopManagerCommon::Event() const {
    return *EventTopResponse()->FixedTermRankingEvent;
}

// All that this top is made of may count on the record.
Routine EventGlobalRankingTopManagerCommon::Prepare() {
    // A reference to the field, so the empty record goes into the response itself and is seen by
    // everyone who holds it.
    auto& event = EventTopResponse()->FixedTermRankingEvent;
    if (!event) event = std::make_shared<Net::FixedTermRankingEventTop>();
    return {};
}

Routine EventGlobalRankingTopManagerCommon::OnOpen() {
    co_await EventTopManagerBase::OnOpen();
    co_await EventResultProcess();
}

// ---- Lessons, and what else the player should know

Routine EventGlobalRankingTopManagerCommon::EventTutorialProcess() {
    const Net::GameEvent& event = *EventTopResponse()->Event;
    const auto tutorials = TutorialManager::I();
    // An ended or expired event teaches nothing, and passes over the reminder and the news as
    // well.
    if (event.IsEnded || event.IsExpire() || !tutorials) co_return;
    for (const MarkerName name : LOCKED_MEANWHILE) tutorials->AddLockList(name);
    // The manager is tested again when the locks are lifted, because it may have gone while the
    // routine was waiting.
    Guard locked([tutorials] {
        if (tutorials)
            for (const MarkerName name : LOCKED_MEANWHILE) tutorials->RemoveLockList(name);
    });
    // Asked once, before the tutorial plays: afterwards its flag can be set, and the news at the
    // end still needs the earlier answer.
    const bool isFirstVisit = !tutorials->IsTutorialPlaying && IsFirstVisit();
    if (isFirstVisit) co_await PlayTopTutorial();
    if (!tutorials->IsTutorialPlaying)
        for (const std::string_view name : DueTutorials()) co_await PlayOnce(name);
    // The locks end here and not with the routine, which still has the wait, the reminder and
    // perhaps the news before it.
    locked.GiveBack();
    co_await tutorials->WaitTutorialEnd();
    co_await RemindOfLessons(true);
    if (isFirstVisit) co_await OpenNews();
}

bool EventGlobalRankingTopManagerCommon::IsFirstVisit() const {
    const auto data = EventTopResource<EventGlobalRankingOutGameData>();
    // Without the resource data there is no tutorial name to look up, so this does not count as a
    // first visit. An event that was already played does not either.
    if (!data || !Event().IsEventNotPlayed()) return false;
    return !(EventID() < FIRST_WITH_OWN_LESSONS ? CheckSaveData(data->EventTopTutorial)
                                                : EventTutorial::GetFlag(EventID(), data->EventTopTutorial));
}

Routine EventGlobalRankingTopManagerCommon::PlayTopTutorial() {
    const std::string name = EventTopResource<EventGlobalRankingOutGameData>()->EventTopTutorial;
    if (EventID() >= FIRST_WITH_OWN_LESSONS) co_await EventTutorial::Boot(EventID(), name);
    else co_await PlayOnce(name);
}

// One subject at a time. Those that are done are passed over.
std::vector<std::string_view> EventGlobalRankingTopManagerCommon::DueTutorials() const {
    const bool isOld = EventID() < FIRST_WITH_OTHER_LESSONS;
    const std::string_view deck = isOld ? "event_60002_outgame_subpomm_select" : "event_60003_outgame_subpomm";
    const std::string_view items = isOld ? "event_60001_outgame_support_item" : "event_60003_outgame_support_item";
    constexpr std::string_view change = "event_60001_rank_change_tips", rank = "event_60001_outgame_rank",
                               partner = "event_60001_outgame_mypomm", full = "event_60001_pomm_rank_full_tips";
    const auto isDue = [](std::string_view name) { return !CheckSaveData(name); };
    const bool hasRank = bool(Event().Rank());

    // The first group that matches wins, and the list is made before its first lesson plays. Take
    // event 60002 with a rank, where only the rank lesson is still unseen: the list is change and
    // rank, and PlayOnce has just rank left to play.
    if (isDue(deck) || isDue(items)) return {deck, items};
    if (!Event().IsEventNotPlayed() && isDue(partner))
        return hasRank ? std::vector{change, rank, partner} : std::vector{partner};
    if (hasRank && (isDue(change) || isDue(rank))) return {change, rank};
    // The last group is not tested with isDue, as nothing comes after it that it could hold up.
    if (int(Event().TopScoreCharas().size()) == Event().AggregationCount) return {full};
    return {};
}

Routine EventGlobalRankingTopManagerCommon::OpenNews() {
    const std::string page = EventTopResponse()->Event->NewsUrl;
    if (page.empty()) co_return;
    // The routine goes on when the web view calls closed.
    co_await Ask<>([&](auto closed) {
        CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(page), closed);
    });
}

// ---- The end

Routine EventGlobalRankingTopManagerCommon::EventResultProcess() {
    // Sent at each opening; no state of the event is checked here.
    co_await UiEventNotificationCenter::I().DispatchAndWait("EventResult", {.sender = EventTopUiManager(),
                                                                            .eventTopResponse = EventTopResponse(),
                                                                            .eventTopResource = EventTopResource()});
}

// ---- The scenery

// The server may also ask for the opening by its name.
bool EventGlobalRankingTopModelManagerCommon::IsOpeningDue() const {
    const bool isNamed = EventTopResponse()->DirectionBackgroundAsset == NameOf(DirectionState::Opening);
    // The name alone is not enough: without an asset path there would be no opening to load.
    return EventTopModelManagerBase::IsOpeningDue() || (isNamed && !EventTopResource()->GetOpeningAssetPath().empty());
}

int EventGlobalRankingTopModelManagerCommon::PrepareDirectionData() const {
    const auto named = InfoOf(DirectionState()).ValueOf(EventTopResponse()->DirectionBackgroundAsset);
    // Opening comes before FirstDay in the enum and is raised to it here. "ThirdDay" gives 3,
    // while "Opening" or an unknown name gives 1.
    return std::max(int(named.value_or(0)), int(DirectionState::FirstDay));
}

void EventGlobalRankingTopUiLayoutCommon_Normal::OnUpdateCharacter() {
    UiEventNotificationCenter::I().Dispatch("SubPommList",
                                            Notify(UIEventGlobalRankingSubPommListParts::OnUpdateCharacterFuncName));
}

}
