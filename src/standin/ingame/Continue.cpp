#include "model/player/User.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/ContinueItem.h"
#include "standin/StandIn.h"
#include "standin/ingame/Play.h"
#include "standin/world/Player.h"

// Going on without shots: once for free, then for gold and with more.
namespace Orbwell::StandInPlay {

constexpr int GOLD_FOR_A_CONTINUE = 30;

static Net::List<Net::ContinueItem> Boosts() {
    constexpr int SHOTS = 1, COMBO = 2, SKILL = 4;
    if (ThePlay().Continues == 0) return {{.Category = SHOTS, .Value = 5}};
    return {{.Category = SHOTS, .Value = 5}, {.Category = COMBO, .Value = 20}, {.Category = SKILL, .Value = 1}};
}

static int PriceOfContinue() { return ThePlay().Continues == 0 ? 0 : GOLD_FOR_A_CONTINUE; }

static void Offer(const Net::AttractionFailureOptionsRequest&, Net::AttractionFailureOptionsResponse& response) {
    constexpr int FREE = 1, FOR_GOLD = 2;
    response.Type = PriceOfContinue() > 0 ? FOR_GOLD : FREE;
    response.Count = std::to_string(PriceOfContinue());
    response.CurrentGold = std::to_string(ThePlayer().User->Gold);
    response.WillGetItems = Boosts();
}

static void Proceed(const Net::AttractionProceedRequest&, Net::AttractionProceedResponse& response) {
    ThePlayer().Pay(Net::ItemType::Gold, PriceOfContinue());
    response.GotItems = Boosts();
    ++ThePlay().Continues;
}

static const StandIn::Scripts CONTINUE_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::AttractionFailureOptionsApi>(&Offer);
    standIn.On<Net::AttractionProceedApi>(&Proceed);
});

}
