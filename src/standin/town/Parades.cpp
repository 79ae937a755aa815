/*
 * Answers the two requests that hold a parade. Hold spends points and HoldSpecial spends a ticket;
 * both take the price before Fill describes the two scenes, gives the rewards to the player and
 * lists the same rewards in the response. The street's answer also gets the tickets he has, which
 * decide whether special parades are offered there.
 */
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/player/UserUpdateResource.h"
#include "model/town/StreetParade.h"
#include "model/town/StreetTop.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/world/Changes.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// Parades take points or a ticket, and give what their bubbles show.
namespace Orbwell {

using Net::ItemType;

// One bubble entry is made for each pair, with its number in Count, and BubbleCount adds these up:
// the float in Fill comes to 36 + 22 + 1 + 1 = 60.
static Net::ParadeScene Part(Net::ParadeSceneType type, std::initializer_list<std::pair<ItemType, int>> contents) {
    Net::ParadeScene part;
    part.SceneType = type;
    for (const auto& [item, count] : contents) {
        Net::ParadeBubble bubble;
        bubble.ItemType = item;
        bubble.Count = count;
        // Kept equal to the treasure reward's attribute in Fill, so that the bubble and the reward
        // describe the same thing.
        if (item == ItemType::Treasure) bubble.Attribute = "0,1,2,0";
        part.BubbleItems.Add(bubble);
        part.BubbleCount += count;
    }
    return part;
}

// Coins and experience are spread over their bubbles; of all else, each shows one that he gets. To a partner who knows
// it all, coins come in place of what would teach him.
template<class Response>
static void Fill(Response& response, int share) {
    using enum Net::ParadeSceneType;
    // Asked once, before anything is given, as the experience below may change the partner's
    // level; scenes and rewards then follow the same answer.
    const bool canLearn = !ThePlayer().Owned(ThePlayer().User->CharaId)->IsLevelMax();
    const ItemType lesson = canLearn ? ItemType::CharaExp : ItemType::Coin;
    response.SceneInfo = {
        Part(Float, {{ItemType::Coin, 36}, {lesson, 22}, {ItemType::Ticket, 1}, {ItemType::Treasure, 1}}),
        Part(Firework, {{ItemType::Coin, 4}, {lesson, 2}})};
    for (const auto& [type, amount, attribute] : {std::tuple(ItemType::Coin, 600, ""),
                                                  {ItemType::Ticket, 1, ""},
                                                  {ItemType::Treasure, 1, "0,1,2,0"},
                                                  {ItemType::CharaExp, 170, ""}}) {
        if (type == ItemType::CharaExp && !canLearn) continue;
        Net::Item reward;
        reward.Type = type;
        // A share of 3 makes 1800 coins and 510 experience, while ticket and treasure stay at one.
        reward.Amount = type == ItemType::Coin || type == ItemType::CharaExp ? amount * share : amount;
        reward.Attribute = attribute;
        ThePlayer().Give(reward);
        response.Rewards.Add(reward);
    }
}

static void Hold(const Net::StreetParadeRequest&, Net::StreetParadeResponse& response) {
    const auto points = ThePlayer().UserParadePoint;
    if (!points || !points->IsParadeReady()) throw StandIn::Refusal{.message = "巡游点数不够"};
    points->Point -= points->RequirePoint;
    const auto& treasures = ThePlayer().UserTreasures;
    // New treasures come at the end of the list, so those from this index on are from this parade.
    const std::size_t before = treasures.size();
    Fill(response, 1);
    for (std::size_t i = before; i < treasures.size(); ++i) response.GetTreasures.Add(treasures.Share(i));
    response.UserParadePoint = points;
    // Copied after Fill, so that it includes the experience the partner has just got.
    response.UserChara = std::make_shared<Net::UserChara>(*ThePlayer().Owned(ThePlayer().User->CharaId));
    response.FloatCount = 3;
    response.UserPresentCount = Changes::CountBadges()->PresentCount;
}

static void HoldSpecial(const Net::StreetSpecialParadeRequest&, Net::StreetSpecialParadeResponse& response) {
    const auto used = TakeSoonest(ThePlayer().UserSpecialParadeTickets, 1);
    if (used.empty()) throw StandIn::Refusal{.message = "没有特别巡游券"};
    response.UsedSpecialParadeTicket = used.Share(0);
    response.CanSkip = true;
    Fill(response, 3);
}

static const StandIn::Scripts PARADE_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::StreetParadeApi>(&Hold);
    standIn.On<Net::StreetSpecialParadeApi>(&HoldSpecial);
    // Special parades are for those who have a ticket.
    standIn.Also<Net::StreetTopApi>([](const auto&, auto& response) {
        response.UserSpecialParadeTickets = ThePlayer().UserSpecialParadeTickets;
        response.ShowSpecialParadeUI = !ThePlayer().UserSpecialParadeTickets.empty();
    });
});

}
