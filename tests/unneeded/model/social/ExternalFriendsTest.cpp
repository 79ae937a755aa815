/*
 * Checks who can still be sent a ticket, by changing the campaign and the lists of friends step by
 * step.
 */
#include <gtest/gtest.h>
#include "model/social/ExternalServiceFriendCampaign.h"
#include "unneeded/model/social/ExternalFriends.h"

using namespace Orbwell::Net;

TEST(ExternalFriendsTest, ACampaignForTicketsKnowsWhoStillCounts) {
    ExternalFriendTopResponse top;
    // There is no campaign yet, and asking must give false and not follow the null pointer.
    EXPECT_FALSE(top.IsSendTicketCampaignTarget("a"));
    top.SendTicketCampaign = std::make_shared<ExternalServiceFriendCampaign>();
    top.SendTicketCampaign->CampaignType = ExternalServiceFriendCampaignType::SendTicket;
    // This type doesn't count here; InviteFriendNormal does.
    EXPECT_FALSE(top.IsSendTicketCampaignTarget("a"));
    top.SendTicketCampaign->CampaignType = ExternalServiceFriendCampaignType::InviteFriendNormal;
    top.SendTicketCampaign->FinishExternalFriendUserIds = {"done"};
    top.SentTicketExternalServiceUserIds = {"sent"};
    for (const auto& [id, isTarget] :
         std::map<std::string, bool>{{"a", true}, {"", false}, {"done", false}, {"sent", false}})
        EXPECT_EQ(top.IsSendTicketCampaignTarget(id), isTarget) << id;
}
