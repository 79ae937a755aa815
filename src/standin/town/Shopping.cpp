/*
 * Sells goods for pomms and turns them into experience. BuyGoods checks the shop, takes the coins
 * and works out what is learned, but the pomm gets it only when the caller passes the result to
 * Teach; in between, the caller can add bonuses for friendship. BuyForPomm does this for the
 * player's own pomms, then gives the next wish and starts a time of content, which PassTime counts
 * down.
 */
#include "standin/town/Shopping.h"
#include "engine/base/DateTime.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/chara/CharaTop.h"
#include "model/edition/YbUserShare.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/town/BuildingLevel.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Pushes.h"
#include "standin/town/CharaReward.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// The player's pomms wish for something, get it from his shops, and are content for a while.
namespace Orbwell {

constexpr int SECONDS_OF_CONTENT = 600;
constexpr int MOST_GOODS = 100;
constexpr int POINTS_FOR_A_VISIT = 10;
constexpr int MOST_PARADE_POINTS = 9999;  // that are written beside those for a parade

struct Wishes : Net::Model<Wishes> {
    // In the order they are handed out; GiveNextWish needs at least one.
    Net::List<Net::CharaQuest> All;
    Net::List<Net::UserCharaInterval> Content;  // until when
};
SERIALIZER(Wishes, All, Content)

static Wishes& TheWishes() { return StandIn::I().Kept<Wishes>("wishes"); }

// What is left of it goes with each answer that tells of him.
static void PassTime() {
    Wishes& wishes = TheWishes();
    if (wishes.Content.empty()) return;
    for (const Net::UserCharaInterval& content : wishes.Content)
        for (Net::UserChara& pomm : ThePlayer().UserCharas)
            if (pomm.Id == content.UserCharaId && pomm.CharaQuest)
                pomm.CharaQuest->IntervalSec = SecondsUntil(content.RefleshAt);
    // Removed after the loop, so that the last 0 still reaches the pomm. Otherwise its IntervalSec
    // would stay above 0 and BuyForPomm would go on refusing.
    wishes.Content.RemoveIf([](const auto& content) { return SecondsUntil(content.RefleshAt) == 0; });
}

static void GiveNextWish(Net::UserChara& pomm) {
    const auto& all = TheWishes().All;
    std::size_t next = 0;
    // Finds the place after the present wish. Stopping before the last one makes the list go
    // round: of three, the second leads to the third, and the third, like no wish or an unknown
    // one, leads to the first.
    for (std::size_t i = 0; i + 1 < all.size(); ++i)
        if (pomm.CharaQuest && all[i].Id == pomm.CharaQuest->Id) next = i + 1;
    // A copy, as its countdown must not change the list.
    pomm.CharaQuest = std::make_shared<Net::CharaQuest>(all[next]);
    pomm.CharaQuest->IntervalSec = SECONDS_OF_CONTENT;
    TheWishes().Content.Add(Net::UserCharaInterval{
        .UserCharaId = pomm.Id, .RefleshAt = DateTime::UtcNow() + TimeSpan::FromSeconds(SECONDS_OF_CONTENT)});
}

// ---- Buying

// He learns nothing from more than he needs for his last level. Whoever buys for a pomm that has reached it was warned.
static int CountUseful(const Net::UserChara& pomm, int count, int exp) {
    // Rounded up, so that the last level is reached: with 1000 missing and 300 from each, (1000 +
    // 299) / 300 = 4 are useful, even if 10 were bought.
    const int missing = Player::ExperienceToLearn(pomm);
    return missing > 0 ? std::min(count, (missing + exp - 1) / exp) : count;
}

Shared<Net::CharaQuestAddExp> BuyGoods(const Net::UserChara& pomm, int buildingId, int count, const WishedGoods& wishes,
                                       int friendPercent, bool isPresent) {
    Player& player = ThePlayer();
    const auto shop = std::ranges::find(player.UserBuildings, buildingId, &Net::UserBuilding::BuildingId);
    if (shop == player.UserBuildings.end() || shop->Location < 1) throw StandIn::Refusal{.message = "这家店不在街上"};
    if (count < 1 || count > MOST_GOODS) throw StandIn::Refusal{.message = "数量不对"};
    // Widened before multiplying, so that a high price times the count doesn't overflow an int.
    if (!isPresent) player.Pay(Net::ItemType::Coin, std::int64_t(shop->Now->PurchasePrice) * count);

    int bonus = 0;
    // Half the shop's experience for each category that was wished for: with 100 and two matches,
    // the bonus is 100 for each piece.
    for (const auto& goods : {shop->Category1, shop->Category2, shop->Category3})
        if (goods && std::ranges::count(wishes, goods->Id)) bonus += shop->Now->AddExp / 2;
    // Friendship counts here just to find how many pieces are useful: 100 with 43 percent and a
    // bonus of 100 makes 243 each. It isn't in the result; callers add it to AddBonusExpList
    // before Teach.
    const int useful = CountUseful(pomm, count, shop->Now->AddExp * (100 + friendPercent) / 100 + bonus);
    // A present was not paid for, so nothing is given back. Otherwise, with 4 of 10 useful at a
    // price of 50, 300 coins return.
    if (useful < count && !isPresent) {
        Presents::I().Send(
            {.Type = Net::ItemType::Coin, .Amount = shop->Now->PurchasePrice * (count - useful), .Name = "金币"},
            fmt::format("噗噗满级了，多出的{}换成金币送给你", shop->ItemName));
        SendPush(PushTopic::OwnText, "噗噗满级了，换成金币送到礼物箱啦！");
    }
    const auto learned = std::make_shared<Net::CharaQuestAddExp>();
    learned->CharaId = pomm.CharaId;
    learned->AddExp = shop->Now->AddExp * useful;
    learned->AddCategoryBonusExp = bonus * useful;
    return learned;
}

void Teach(Net::UserChara& pomm, const Net::CharaQuestAddExp& learned) {
    int exp = learned.AddExp + learned.AddCategoryBonusExp;
    for (const Net::AddBonusExp& bonus : learned.AddBonusExpList) exp += bonus.Exp;
    Player::GiveExperience(pomm, exp);
}

Shared<Net::UserParadePoint> GiveParadePoints(int more) {
    auto& points = ThePlayer().UserParadePoint;
    if (!points) points = std::make_shared<Net::UserParadePoint>();
    // What goes beyond the limit is lost: 9995 and 11 more make 9999.
    points->Point = std::min(points->Point + more, MOST_PARADE_POINTS);
    return points;
}

static void BuyForPomm(const Net::CharaQuestFinishOrderRequest& request, Net::CharaQuestFinishOrderResponse& response) {
    const auto pomm = FindKept(ThePlayer().UserCharas, request.UserCharaId);
    // Copied, as GiveNextWish replaces the pomm's wish further down.
    const Net::CharaQuest wish = pomm->CharaQuest ? *pomm->CharaQuest : Net::CharaQuest();
    if (wish.IntervalSec > 0) throw StandIn::Refusal{.message = "它现在很满足"};
    response.AddExp =
        BuyGoods(*pomm, request.BuildingId, request.BuyCount, {wish.QuestParam1, wish.QuestParam2, wish.QuestParam3});
    Teach(*pomm, *response.AddExp);
    GiveNextWish(*pomm);
    response.UserChara = pomm;
    response.AddParadePoint = POINTS_FOR_A_VISIT + request.BuyCount;
    response.UserParadePoint = GiveParadePoints(response.AddParadePoint);
    response.TutorialStep = ThePlayer().TutorialStep;
    const bool isPartner = pomm->CharaId == ThePlayer().User->CharaId;
    response.YbUserCharaReward = isPartner ? CharaReward::I().Begin() : CharaReward::I().Reward;
}

static const StandIn::Scripts SHOPPING_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaQuestFinishOrderApi>(&BuyForPomm);
    standIn.OnTime(&PassTime);
});

}
