/*
 * Runs a campaign that comes round again and again, in which a ticket buys a pomm of the player's
 * choice. PassCampaign renews the kept record when a term is over and sets its end, on which the
 * other handlers rely. While there is something to get, the map shows a banner and the news a
 * part. An invitation can bring one last ticket, and GivePresent turns a ticket into a pomm.
 */
#include "model/chara/Campaign.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaPresentCampaign.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/player/RewardData.h"
#include "model/player/ShareParam.h"
#include "model/player/UserChara.h"
#include "model/social/BestFriend.h"
#include "model/social/FriendRequest.h"
#include "standin/StandIn.h"
#include "standin/hub/NewsPage.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Terms.h"

namespace Orbwell {

constexpr int FIRST_STAGE_WITH_BANNER = 11006;
// Of each term of 27 days the campaign runs for 13, so 14 days of pause follow before the next one
// begins.
constexpr int DAYS_OF_CAMPAIGN = 13;
static const Term CAMPAIGN_TERM{.name = "presentcampaigns", .days = 27};  // the second half of it is a pause

// The player's tickets for pomms. When he has none, a friend whom he invites brings the last one.
struct PresentCampaigns : Net::Model<PresentCampaigns> {
    static PresentCampaigns& I();

    int Tickets = 0;
    bool HasFriendToInvite = false;
    Shared<Net::MapBanner> Banner;
    DateTime EndAt;
    bool IsOver() const { return EndAt.ToUtc() <= DateTime::UtcNow(); }
    // Decides about the banner and the news: both go when the time is up, or when there is neither
    // a ticket nor a friend who could bring one.
    bool HasMore() const { return !IsOver() && (Tickets > 0 || HasFriendToInvite); }
};
SERIALIZER(PresentCampaigns, Tickets, HasFriendToInvite, Banner, EndAt)

PresentCampaigns& PresentCampaigns::I() { return StandIn::I().Kept<PresentCampaigns>("presentcampaigns"); }

// Tickets that are left are good for the next one, too.
static void PassCampaign() {
    PresentCampaigns& now = PresentCampaigns::I();
    if (CAMPAIGN_TERM.Passed()) {
        // Read before BeginAnew, which starts the same record over. With 2 left and 3 in the fresh
        // record he has 5.
        const int left = now.Tickets;
        BeginAnew(now, "presentcampaigns");
        now.Tickets += left;
    }
    now.EndAt = CAMPAIGN_TERM.BeganAt().AddDays(DAYS_OF_CAMPAIGN);
}

static void ShowBanner(const Net::AttractionTopRequest&, Net::AttractionTopResponse& response) {
    if (response.Map && ThePlayer().MaxStageId >= FIRST_STAGE_WITH_BANNER && PresentCampaigns::I().HasMore())
        response.Map->Banners.Add(*PresentCampaigns::I().Banner);
}

static const NewsPart CAMPAIGN_NEWS("campaign", [] { return PresentCampaigns::I().HasMore(); });

static void TellCampaign(const Net::CampaignTopRequest& request, Net::CampaignTopResponse& response) {
    PresentCampaigns& kept = PresentCampaigns::I();
    if (!response.Campaign || response.Campaign->Id != request.CampaignId || kept.IsOver())
        throw StandIn::Refusal{.message = "这个活动已经结束了"};
    response.Campaign->EndAt = kept.EndAt;
    response.CharaPresentCampaign->DateInfo = "活动还剩" + TimeLeft(kept.EndAt);
    response.CharaPresentCampaign->PresentCnt = kept.Tickets;
    response.CharaPresentCampaign->Acquirable = kept.HasFriendToInvite;
}

template<class... Invitations>
static void RewardFirst(StandIn& standIn) {
    (standIn.Also<Invitations>([](const auto&, auto&) {
        PresentCampaigns& kept = PresentCampaigns::I();
        // The exchange stands last, so the friend is used up only when the ticket is really given.
        // With 0 tickets the first invitation makes it 1 and clears the flag, and a second one
        // brings nothing. With 1 ticket left the friend stays for later.
        if (kept.Tickets == 0 && !kept.IsOver() && std::exchange(kept.HasFriendToInvite, false)) ++kept.Tickets;
    }),
     ...);
}

static void GivePresent(const Net::CampaignActionRequest& request, Net::CampaignActionResponse& response) {
    PresentCampaigns& kept = PresentCampaigns::I();
    const int charaId = request.ActionParams ? request.ActionParams->CharaId : 0;
    // The list has to stay in a variable, as chara points into it until the end.
    const auto charas = Catalogue::Charas();
    const auto chara = std::ranges::find(charas, charaId, &Net::Chara::Id);
    if (kept.Tickets == 0 || chara == charas.end()) throw StandIn::Refusal{.message = "没有噗噗交换券"};
    if (!ThePlayer().HasRoomForCopies(charaId)) throw StandIn::Refusal{.message = "它的加成已经满了，\n请选择别的噗噗"};
    // Taken after both refusals, so a request that fails costs no ticket.
    --kept.Tickets;

    const auto item = std::make_shared<Net::Item>();
    item->Type = Net::ItemType::Chara;
    item->Amount = 1;
    // The item names its pomm by the id of the kind, written as text.
    item->Attribute = std::to_string(charaId);
    item->Name = chara->Name;
    response.ActionResult = std::make_shared<Net::CampaignActionResult>();
    response.ActionResult->RewardData = std::make_shared<Net::RewardData>();
    const auto share = std::make_shared<Net::ShareParam>(
        Net::ShareParam{.Message = fmt::format("{}来到了我的云上乐园！", chara->Name), .FileName = "new_pomm.png"});
    response.ActionResult->RewardData->RewardDataItems.Add(
        {.Item = item, .ResultRewardChara = ThePlayer().GivePomm(charaId), .ShareParam = share});
}

static const StandIn::Scripts PRESENT_CAMPAIGN_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassCampaign);
    standIn.Also<Net::AttractionTopApi>(&ShowBanner);
    standIn.On<Net::CampaignTopApi>(&TellCampaign);
    standIn.On<Net::CampaignActionApi>(&GivePresent);
    RewardFirst<Net::FriendRequestSendApi, Net::BestFriendRegisterApi, Net::FriendRequestRegisterByCodeApi>(standIn);
});

}
