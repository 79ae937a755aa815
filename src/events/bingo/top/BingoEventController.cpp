/*
 * Runs the top screen of a bingo event: it reads the event's data, makes the screen's parts and
 * decides which state is shown next. The data kept by ReadContents is needed by the later setup,
 * and the locator made in SetupCharacters by the background and by a change of partner. The states
 * ask StateAfter where to go, which walks a fixed order and stops at the first state that is due.
 * All of them read the same server answer through Bingo.
 */
#include "events/bingo/top/BingoEventController.h"
#include "events/bingo/card/UIBingoEventTopCard.h"
#include "events/bingo/top/BingoEventCharaLocator.h"
#include "events/bingo/top/UIBingoEventTop.h"
#include "events/framework/data/BingoEventData.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/event/bingo/BingoEventTop.h"
#include "model/event/bingo/BingoMissionApi.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

Net::BingoEventTop& BingoEventController::Bingo() const { return *EventTopResponse()->BingoEvent; }
UIBingoEventTop& BingoEventController::EventTopUI() const { return *Screen<UIBingoEventTop>(); }
BingoEventCharaLocator& BingoEventController::Charas() const { return *charaLocator; }

// ---- Making it

BingoEventController::Contents BingoEventController::ReadContents(Ref<Asset> resource) {
    outGameData = Ref<BingoEventOutGameData>::From(resource);
    // Empty contents are the answer if the asset is of another kind or the server sent no bingo
    // part. Bingo() doesn't check for that part, so this has to come before its use.
    if (!outGameData || !EventTopResponse()->BingoEvent) return {};
    return {.screen = outGameData->eventTopAbString,
            .opening = outGameData->opOption.isShowOP ? BingoEventOutGameData::OpeningDirectionPath(EventId()) : "",
            .background = EventTopResponse()->Event->BackgroundAsset,
            .sounds = outGameData->audioIds};
}

Routine BingoEventController::SetupEventTopUI() {
    EventTopUI().SetUp(IsExpired(), *outGameData);
    // The player can get to the card change from here at any time, without IsDue being asked. So
    // that state checks for itself whether there are new missions.
    EventTopUI().SetChangeBingoCardAction({this, [this] { States().GoTo(State::BingoCardChange); }});
    return {};
}

Routine BingoEventController::SetupCharacters() {
    charaLocator = outGameData->EventCharaLocator.Instantiate(Object()).Object().GetComponent<BingoEventCharaLocator>();
    co_await charaLocator->SetUp(outGameData);
}

void BingoEventController::OnBackground(Ref<GameObject> background) { charaLocator->SetBackground(background); }

// ---- What comes when

void BingoEventController::AddStates(EventTopStateMachine& states) { AddBingoTopStates(*this, states); }

bool BingoEventController::IsDue(State state) const {
    const auto& achieved = Bingo().AchievedResult;
    switch (state) {
        case State::Opening: return bool(EventOpeningDirection());
        case State::Invitation: return !IsExpired() && EventUtil::IsOpenEventStartEffect(EventTopResponse()->Event);
        case State::BingoMissionAchieved:
            // Only missions of the type Request bring the friends in. A result with nothing but
            // expired requests doesn't make this state due.
            return achieved && std::ranges::any_of(achieved->AchievedMissions, [](const auto& each) {
                       return each.MissionAchievedType == Net::BingoEventMissionAchievedType::Request;
                   });
        case State::Ending: return Bingo().IsEndingEffect;
        case State::Expire: return IsExpired();
        case State::BingoCardChange: return !Bingo().NewMissions.empty();
        // Normal ends up here and is always due, which is why the search in StateAfter finds
        // something.
        default: return true;
    }
}

// The order in which states are tried, whatever their numbers are. Expire stands before the card
// change and Normal, so an event that is over doesn't get to them this way.
constexpr BingoEventController::State ORDER[] = {BingoEventController::State::Opening,
                                                 BingoEventController::State::Invitation,
                                                 BingoEventController::State::BingoMissionAchieved,
                                                 BingoEventController::State::Ending,
                                                 BingoEventController::State::Expire,
                                                 BingoEventController::State::BingoCardChange,
                                                 BingoEventController::State::Normal};

BingoEventController::State BingoEventController::StateAfter(State state) const {
    const auto isDue = [this](State each) { return IsDue(each); };
    // The search begins behind the given state, which must not be Normal, as nothing follows that.
    // After BingoMissionAchieved, with no ending, an event still running and new missions, it
    // skips Ending and Expire and gives BingoCardChange.
    return *std::find_if(std::ranges::find(ORDER, state) + 1, std::end(ORDER), isDue);
}

int BingoEventController::FirstState() const {
    // Opening is asked on its own, because StateAfter looks only at what comes behind it.
    return int(IsDue(State::Opening) ? State::Opening : StateAfter(State::Opening));
}

// ---- Another partner can do other missions

void BingoEventController::OnUpdateMyChara(int charaId) {
    charaLocator->OnUpdateMyChara(charaId);
    // The request has a handle, so that a further change of partner starts it anew.
    RestartRoutine(refreshing, RequestBingoMissionList(charaId));
}

Routine BingoEventController::RequestBingoMissionList(int charaId) {
    Net::EventBingoMissionsApi api;
    api.Param.EventId = EventId();
    api.Param.CharaId = charaId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shade);
    // Without an answer the card keeps the missions that it had.
    if (!answer) co_return;
    Bingo().Missions = answer.value.Missions;
    Bingo().RequestMissions = answer.value.RequestMissions;
    Bingo().ChallengingMission = answer.value.ChallengingMission;
    // That this list isn't empty is the sign that a new sheet waits. So it is exchanged only if
    // one does; filling an empty one would bring a card change that isn't due.
    if (!Bingo().NewMissions.empty()) Bingo().NewMissions = answer.value.Missions;
    // The card is refreshed last, when all the lists belong to the new partner.
    EventTopUI().BingoEventCard().Refresh();
}

}
