/*
 * Lists the serialized fields of a party event's result and of its point lines, for the models in
 * the header.
 */
#include "model/event/PartyEventResult.h"

namespace Orbwell::Net {

SERIALIZER(PartyEventResult, UiLayoutAssetName, UiResourceAssetName, PartyLobbyInfo, Friends, PartyProgress,
           PointResults, UserPartyEventStatus, PrevPartyEventReward, AcquirePartyEventRewards, NextPartyEventReward,
           ResultCharas)
SERIALIZER(PartyEventPointResult, Caption, BackgroundColor, Point)

}
