#include "standin/chara/Outings.h"
#include "model/account/UserTop.h"
#include "standin/StandIn.h"
#include "standin/world/Player.h"

namespace Orbwell {

SERIALIZER(Outings, Away)

Outings& Outings::I() { return StandIn::I().Kept<Outings>("outings"); }

void Outings::End(int charaId) {
    Away.RemoveIf([=](const Net::RequestCharaQuest& outing) { return outing.CharaId == charaId; });
}

// The file sends some whom a new player hasn't got.
static void TellOutings(const Net::UserTopRequest&, Net::UserTopResponse& response) {
    for (const Net::RequestCharaQuest& outing : Outings::I().Away)
        if (ThePlayer().Owned(outing.CharaId)) response.RequestCharaQuests.Add(outing);
}

static const StandIn::Scripts OUTINGS_SCRIPTS([](StandIn& standIn) { standIn.Also<Net::UserTopApi>(&TellOutings); });

}
