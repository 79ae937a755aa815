/*
 * Decides what it costs to go on with a stage that has failed, and what the player gets for it.
 * Everything follows from the count of continues in ThePlay(). MakeOffer shows the next offer and
 * opens it for payment; Proceed then takes the payment, raises the count and hands out the boosts.
 */
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/AttractionFailed.h"
#include "model/stage/AttractionFinish.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/ContinueItem.h"
#include "standin/StandIn.h"
#include "standin/ingame/Play.h"
#include "standin/map/Map.h"
#include "standin/shop/Orders.h"
#include "standin/world/Player.h"

// Going on without shots: once for free, then with more for gold, and at last for money.
namespace Orbwell::StandInPlay {

enum Offer { FREE = 1, FOR_GOLD, FOR_MONEY };

constexpr int GOLD_FOR_A_CONTINUE = 30;
constexpr const char* CONTINUE_PRODUCT = "continue_6";

// Only the first mission decides. A stage without missions doesn't count as one for score.
static bool IsForScore(int stageId) {
    const auto missions = StandInMap::DataOf(stageId).Missions;
    return !missions.empty() && missions[0].Type == Net::PuzzleTargetType::Score;
}

// The count is that of the continues before this one: 0 brings five shots, and from 1 on there are
// three boosts, with leader score in place of combo where the stage is for score.
static Net::List<Net::ContinueItem> BoostsFor(int stageId, int continues) {
    constexpr int SHOTS = 1, COMBO = 2, SKILL = 4, LEADER_SCORE = 5;
    const Net::ContinueItem shots{.Category = SHOTS, .Value = 5}, skill{.Category = SKILL, .Value = 1};
    if (continues == 0) return {shots};
    if (IsForScore(stageId)) return {shots, skill, {.Category = LEADER_SCORE, .Value = 1000}};
    return {shots, {.Category = COMBO, .Value = 20}, skill};
}

// No continue yet gives 1, FREE; one gives 2, FOR_GOLD; two or more stay at 3, FOR_MONEY.
static Offer NextOffer() { return Offer(std::min(FREE + ThePlay().Continues, int(FOR_MONEY))); }
static int PriceInGold() { return NextOffer() == FOR_GOLD ? GOLD_FOR_A_CONTINUE : 0; }

static void MakeOffer(const Net::AttractionFailureOptionsRequest& request,
                      Net::AttractionFailureOptionsResponse& response) {
    response.Type = NextOffer();
    response.Count = std::to_string(PriceInGold());
    response.CurrentGold = std::to_string(ThePlayer().User->Gold);
    response.WillGetItems = BoostsFor(request.StageId, ThePlay().Continues);
    if (NextOffer() == FOR_MONEY) response.ProductId = CONTINUE_PRODUCT;
    ThePlay().HasTakenOffer = false;
}

// Whoever hasn't heard that he may go on asks again. Each offer is paid once.
static void Proceed(const Net::AttractionProceedRequest& request, Net::AttractionProceedResponse& response) {
    Play& play = ThePlay();
    // The exchange sets the flag and returns its old value, so a repeated request skips payment
    // and count but still gets its items below.
    if (!std::exchange(play.HasTakenOffer, true)) {
        if (NextOffer() == FOR_MONEY) Orders::I().Use(request.OrderId.value_or(""), CONTINUE_PRODUCT);
        ThePlayer().Pay(Net::ItemType::Gold, PriceInGold());
        // Raised only after paying, because NextOffer reads it: raised earlier, the free continue
        // would cost 30 gold.
        ++play.Continues;
    }
    // The count includes this continue by now; one less gives the list that MakeOffer showed.
    response.GotItems = BoostsFor(request.StageId, play.Continues - 1);
}

static const Orders::Seller CONTINUE_SELLER([](const std::string& productId) -> std::optional<Ware> {
    if (productId != CONTINUE_PRODUCT) return std::nullopt;
    return Ware{.name = "继续闯关", .price = 6, .deliver = [] {}};  // it is used when the stage goes on
});

static const StandIn::Scripts CONTINUE_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::AttractionFailureOptionsApi>(&MakeOffer);
    standIn.On<Net::AttractionProceedApi>(&Proceed);
});

}
