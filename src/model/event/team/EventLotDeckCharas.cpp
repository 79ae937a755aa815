/*
 * Names the fields of a deck draw, and turns a daily deck into plain ids.
 */
#include "model/event/team/EventLotDeckCharas.h"

namespace Orbwell::Net {

SERIALIZER(DailyRankingDeckChara, CharaId, Order, Score)
SERIALIZER(EventLotDeckCharasRequest, EventId, DailyEventId, MyCharaId)
SERIALIZER(EventLotDeckCharasResponse, EventDeckCharas, DeckCharas)

std::vector<int> EventLotDeckCharasResponse::GetDeckCharaIds() const {
    // The ids keep the order of the list; Order isn't looked at.
    std::vector<int> ids;
    for (const DailyRankingDeckChara& chara : DeckCharas) ids.push_back(chara.CharaId);
    return ids;
}

}
