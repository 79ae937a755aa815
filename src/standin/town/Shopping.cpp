#include "engine/base/DateTime.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/town/BuildingLevel.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/StandIn.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// The player's pomms wish for something, get it from his shops, and are content for a while.
namespace Orbwell {

constexpr int SECONDS_OF_CONTENT = 600;
constexpr int MOST_GOODS = 100;
constexpr int POINTS_FOR_A_VISIT = 3;

struct Wishes : Net::Model<Wishes> {
    Net::List<Net::CharaQuest> All;
    Net::List<Net::UserCharaInterval> Content;  // until when
};
SERIALIZER(Wishes, All, Content)

static Wishes& TheWishes() { return StandIn::I().Kept<Wishes>("wishes"); }

static int SecondsUntil(const DateTime& end) {
    return std::max(0, int(std::ceil((end.ToUtc() - DateTime::UtcNow()).TotalSeconds())));
}

// What is left of it goes with each answer that tells of him.
static void PassTime() {
    Wishes& wishes = TheWishes();
    if (wishes.Content.empty()) return;
    for (const Net::UserCharaInterval& content : wishes.Content)
        for (Net::UserChara& pomm : ThePlayer().UserCharas)
            if (pomm.Id == content.UserCharaId && pomm.CharaQuest)
                pomm.CharaQuest->IntervalSec = SecondsUntil(content.RefleshAt);
    wishes.Content.RemoveIf([](const auto& content) { return SecondsUntil(content.RefleshAt) == 0; });
}

static bool IsWishedFor(const Net::CharaQuest& wish, const Shared<Net::BuildingCategory>& goods) {
    return goods && (goods->Id == wish.QuestParam1 || goods->Id == wish.QuestParam2 || goods->Id == wish.QuestParam3);
}

static void GiveNextWish(Net::UserChara& pomm) {
    const auto& all = TheWishes().All;
    std::size_t next = 0;
    for (std::size_t i = 0; i + 1 < all.size(); ++i)
        if (pomm.CharaQuest && all[i].Id == pomm.CharaQuest->Id) next = i + 1;
    pomm.CharaQuest = std::make_shared<Net::CharaQuest>(all[next]);
    pomm.CharaQuest->IntervalSec = SECONDS_OF_CONTENT;
    TheWishes().Content.Add(Net::UserCharaInterval{
        .UserCharaId = pomm.Id, .RefleshAt = DateTime::UtcNow() + TimeSpan::FromSeconds(SECONDS_OF_CONTENT)});
}

static void BuyForPomm(const Net::CharaQuestFinishOrderRequest& request, Net::CharaQuestFinishOrderResponse& response) {
    Player& player = ThePlayer();
    const auto pomm = FindKept(player.UserCharas, request.UserCharaId);
    const auto shop = std::ranges::find(player.UserBuildings, request.BuildingId, &Net::UserBuilding::BuildingId);
    if (shop == player.UserBuildings.end() || shop->Location < 1) throw StandIn::Refusal{.message = "这家店不在街上"};
    if (request.BuyCount < 1 || request.BuyCount > MOST_GOODS) throw StandIn::Refusal{.message = "数量不对"};
    if (pomm->CharaQuest && pomm->CharaQuest->IntervalSec > 0) throw StandIn::Refusal{.message = "它现在很满足"};
    player.Pay(Net::ItemType::Coin, std::int64_t(shop->Now->PurchasePrice) * request.BuyCount);

    const auto learned = std::make_shared<Net::CharaQuestAddExp>();
    learned->CharaId = pomm->CharaId;
    learned->AddExp = shop->Now->AddExp * request.BuyCount;
    for (const auto& goods : {shop->Category1, shop->Category2, shop->Category3})
        if (pomm->CharaQuest && IsWishedFor(*pomm->CharaQuest, goods))
            learned->AddCategoryBonusExp += learned->AddExp / 2;
    Player::GiveExperience(*pomm, learned->AddExp + learned->AddCategoryBonusExp);
    GiveNextWish(*pomm);

    if (!player.UserParadePoint) player.UserParadePoint = std::make_shared<Net::UserParadePoint>();
    response.AddParadePoint = POINTS_FOR_A_VISIT + request.BuyCount;
    player.UserParadePoint->Point += response.AddParadePoint;
    response.UserParadePoint = player.UserParadePoint;
    response.UserChara = pomm;
    response.AddExp = learned;
    response.TutorialStep = player.TutorialStep;
}

static const StandIn::Scripts SHOPPING_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::CharaQuestFinishOrderApi>(&BuyForPomm);
    standIn.OnTime(&PassTime);
});

}
