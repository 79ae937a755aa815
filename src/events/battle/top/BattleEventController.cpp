/*
 * Runs the top of the battle league on behalf of the event framework. ReadContents checks the
 * event's data and names what has to be loaded, the Setup methods fill the screen and the stage,
 * and FirstState picks where the state machine starts. An expired event gets another stage and a
 * state of its own, and eventTopCharaLocator stays unset there. The states in turn use this
 * controller to reach the screen, the stage and the league dialog.
 */
#include "events/battle/top/BattleEventController.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "events/battle/stage/BattleEventCharaLocator.h"
#include "events/battle/stage/BattleEventWatchers.h"
#include "events/battle/top/BattleEventStates.h"
#include "events/battle/top/UIBattleEventTop.h"
#include "events/framework/data/BattleEventData.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/EventTop.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/battle/BattleEventTop.h"
#include "model/player/User.h"

namespace Orbwell {

const Net::BattleEventTop& BattleEventController::BattleEventTop() const { return *EventTopResponse()->BattleEvent; }

// ---- Making it

EventControllerBase::Contents BattleEventController::ReadContents(Ref<Asset> resource) {
    outgameData = Ref<BattleEventOutGameData>::From(resource);
    const auto battle = EventTopResponse()->BattleEvent;
    // Empty contents are returned where something is missing. The methods below use the data, the
    // status and the stage prefabs without checking them again, so a new requirement belongs here.
    if (!outgameData || !battle || !battle->UserBattleEventStatus) return {};
    if (!outgameData->EventCharaLocator || !outgameData->EventCharaLocatorExpiredEvent) return {};
    return {.screen = outgameData->eventTopAbString,
            .opening = outgameData->IsShowOP ? BattleEventOutGameData::OpeningDirectionPath(EventId()) : "",
            .background = battle->OutGameBackgroundAsset,
            .sounds = outgameData->audioIds};
}

Routine BattleEventController::SetupEventTopUI() {
    EventTopUI()->SetBattle(outgameData);
    // Once the event is over there is no match to come, so the player's own info is not filled in.
    if (!IsExpired()) EventTopUI()->SetSelfUserInfo(GlobalDataManager::I()->User().CharaId);
    return {};
}

Routine BattleEventController::SetupCharacters() {
    return IsExpired() ? SetupCharacterExpiredEvent() : SetupCharacter();
}

Routine BattleEventController::SetupCharacter() {
    GameObject& stage = outgameData->EventCharaLocator.Instantiate(Object()).Object();
    eventTopCharaLocator = stage.FindComponent<BattleEventCharaLocator>();
    co_await eventTopCharaLocator->CreateCharaStands(BattleEventTop().OutGameCharaStandAsset);
    co_await eventTopCharaLocator->SetMyChara(GlobalDataManager::I()->User().CharaId);
    // One watcher for each win in a row, up to the places on the stage: a streak of 7 with 5
    // places brings 5. A streak of 0 also clears the remembered ones.
    const int watchers =
        std::min(BattleEventTop().UserBattleEventStatus->WinningStreakCount, eventTopCharaLocator->MostWatchers());
    co_await eventTopCharaLocator->SetWatcherCharas(WatchersOf(EventId(), watchers));
}

Routine BattleEventController::SetupCharacterExpiredEvent() {
    GameObject& stage = outgameData->EventCharaLocatorExpiredEvent.Instantiate(Object()).Object();
    co_await stage.GetComponent<BattleEventCharaLocatorExpiredEvent>()->SetEventCharas(outgameData->EventCharaIds);
}

// ---- What happens there

void BattleEventController::AddStates(EventTopStateMachine& states) { AddBattleEventStates(states, *this); }

// The order matters: an expired event skips its opening, and an opening comes before the
// invitation, to which its state leads on by itself. With neither of them the rival appears at
// once.
int BattleEventController::FirstState() const {
    if (IsExpired()) return int(State::Expire);
    if (EventOpeningDirection()) return int(State::Opening);
    return int(EventUtil::IsOpenEventStartEffect(EventTopResponse()->Event) ? State::Invitation : State::AppearRival);
}

// Hides the screen and the stage until the returned Guard is given back, so the caller must keep
// it for that long. It needs the stage of a running event and can't be used on an expired one.
Guard BattleEventController::HideEventTopAllObjects(bool takesTaps) {
    const auto screen = std::make_shared<Guard>(HideEventTopAllUIObjects(takesTaps));
    eventTopCharaLocator->Object().SetActive(false);
    return Guard([screen, stage = eventTopCharaLocator] {
        screen->GiveBack();
        // The stage may have been destroyed while it was hidden, so it is checked before it is
        // shown again.
        if (stage) stage->Object().SetActive(true);
    });
}

// ---- A league that has opened since the player was here. He needs to be told of none on his first visit, nor on the
// first one after the event has come again, with fewer leagues than he knows

Shared<Net::BattleEventLeague> BattleEventController::GetLatestReleaseLeague() const {
    // With 4 as the highest open league, a saved 3 returns league 4, a saved 4 returns nothing,
    // and a saved 5 or no value returns nothing but stores 4. From then on league 5 counts as new
    // again.
    constexpr auto Key = SaveData::Key::EventBattle_HighestLeagueInRelease;
    Shared<Net::BattleEventLeague> highest;
    for (const auto& league : SharesOf(BattleEventTop().Leagues))
        if (league->IsOpened && (!highest || league->LeagueId > highest->LeagueId)) highest = league;
    const int id = highest ? highest->LeagueId : 0;
    const int told = SaveData::GetInt(Key, std::to_string(EventId()), -1);
    if (told == id) return nullptr;
    // Saved before the dialog opens, so a league is told of once even if the player leaves right
    // then.
    SaveData::SetInt(Key, std::to_string(EventId()), id);
    SaveData::Save();
    return told < 0 || told > id ? nullptr : highest;
}

void BattleEventController::ShowLeagueReleaseDialog() {
    if (const auto league = GetLatestReleaseLeague()) EventTopUI()->OpenReleaseLeagueDialog(league);
}

// ---- Another partner

void BattleEventController::OnUpdateMyChara(int charaId) {
    // On an expired event there is no stage, so a change of partner has nothing to update.
    if (eventTopCharaLocator) StartRoutine(ChangeMyChara(charaId));
}

Routine BattleEventController::ChangeMyChara(int charaId) {
    EventTopUI()->SetSelfUserInfo(charaId);
    co_await eventTopCharaLocator->SetMyChara(charaId);
}

}
