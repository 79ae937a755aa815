#include <fstream>
#include "data/DataWorld.h"
#include "model/social/ExternalFriendInvite.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "platform/kolo/KoloManager.h"
#include "social/ExternalAccounts.h"

using namespace Orbwell;
using namespace Orbwell::Net;

namespace {

class SocialTest : public DataWorld {
protected:
    template<class T>
    Answer<T> After(Ask<T> question) {
        // Ten frames have to be enough for the answer, because await_resume is called directly and
        // nothing here asks first whether the request has finished.
        Frames(10);
        return question.await_resume();
    }
};

TEST_F(SocialTest, AFriendIsShownAsWhatHeIsToThePlayer) {
    KoloManager& kolo = scene.AddComponent<KoloManager>();
    const DateTime then(2024, 1, 1);
    struct Case {
        bool isLinked;
        std::string koloId;
        bool isBest;
        DateTime acceptedAt;
        Friend::FriendType type;
    };
    using enum Friend::FriendType;
    // The last row has a KoloId and the best-friend mark unset, but without the link it comes out
    // as a NormalFriend with his own name.
    for (const Case& each : std::vector<Case>{{true, "", false, {}, NotFriend},
                                              {true, "", true, {}, BestFriend},
                                              {true, "", false, then, NormalFriend},
                                              {true, "k", false, {}, KoloOnlyFriend},
                                              {true, "k", true, then, KoloBestFriend},
                                              {false, "k", false, then, NormalFriend}}) {
        kolo.IsAssociate = each.isLinked;
        Friend other;
        other.Name = "Anna";
        other.KoloName = "A.";
        other.KoloId = each.koloId;
        other.IsBestFriend = each.isBest;
        other.AcceptedAt = each.acceptedAt;
        EXPECT_EQ(other.GetFriendType(), each.type) << NameOf(each.type);
        EXPECT_EQ(other.DisplayName(), each.isLinked ? "A." : "Anna");
    }
}

TEST_F(SocialTest, ACampaignKnowsForWhomItStillCounts) {
    FriendCampaign campaign;
    campaign.FinishFriendUserIds = {7};
    EXPECT_FALSE(campaign.IsFriendCampainTarget(8));
    campaign.CampaignType = FriendCampaignType::RealFriendFirstOrderQuest;
    EXPECT_FALSE(campaign.IsOpeningCampain());
    EXPECT_TRUE(campaign.IsFriendCampainTarget(8));
    EXPECT_FALSE(campaign.IsFriendCampainTarget(7));
    // 7 + 2^32 is 4294967303, whose low 32 bits are 7 again. If the id were cut to 32 bits, this
    // user would be taken for the finished friend 7.
    EXPECT_TRUE(campaign.IsFriendCampainTarget(7 + (std::int64_t(1) << 32)));
}

TEST_F(SocialTest, TheGameRemembersThePlayersAccountsElsewhere) {
    using Manager = ExternalServiceNetworkManager;
    const auto kolo = ExternalServiceType::Kolo;
    EXPECT_TRUE(After(Manager::Register(kolo, "me", "token")));
    EXPECT_EQ(data.ExternalServiceIdTable[1], "kolo-1");
    EXPECT_TRUE(After(Manager::UnRegister(kolo)));
    EXPECT_EQ(data.ExternalServiceIdTable[1], "");
}

TEST_F(SocialTest, AnInvitationsErrorIsToldOnlyToWhoAsked) {
    // The handler below captures this by reference, so changing it later changes how the same
    // invitation is refused.
    auto type = ExceptionType::Custom;
    StandIn::I().On<ExternalFriendInviteAchieveApi>(
        [&](auto&, auto&) { throw StandIn::Refusal{.type = type, .message = "no", .code = 9}; });
    std::string told;
    const auto invite = [&] {
        return ExternalServiceNetworkManager::InviteAchievedApi(
            ExternalServiceType::Kolo, 1, "a", false,
            [&](int code, const std::string& message) { told += fmt::format("{} {}", code, message); });
    };
    EXPECT_FALSE(After(invite()));
    EXPECT_EQ(told, "9 no");
    EXPECT_EQ(ErrorShown(), "");
    type = ExceptionType::Notification;
    EXPECT_FALSE(After(invite()));
    // A Notification goes to the screen instead of the callback. Had the callback run again, the
    // text would now read "9 no9 no".
    EXPECT_EQ(told, "9 no");
    EXPECT_EQ(ErrorShown(), "no");
}

}
