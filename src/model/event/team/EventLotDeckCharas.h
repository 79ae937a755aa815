#pragma once
#include "net/Api.h"

// The server draws the deck for a play of a ranking event.
namespace Orbwell::Net {

struct EventDeckChara;

struct DailyRankingDeckChara : Model<DailyRankingDeckChara> {
    int CharaId = 0;
    int Order = 0;
    int Score = 0;
};

struct EventLotDeckCharasRequest : Model<EventLotDeckCharasRequest> {
    int EventId = 0;
    int DailyEventId = 0;
    int MyCharaId = 0;
};

struct EventLotDeckCharasResponse : Model<EventLotDeckCharasResponse> {
    List<EventDeckChara> EventDeckCharas;    // of a global ranking
    List<DailyRankingDeckChara> DeckCharas;  // of a daily one

    std::vector<int> GetDeckCharaIds() const;
};

ENDPOINT(EventLotDeckCharasApi, EventLotDeckCharasRequest, EventLotDeckCharasResponse, Post,
         "/api/event/lot-deck-charas", authorize)

}
