/*
 * Checks the player's belongings: how things are given, paid and capped, what becomes of surplus,
 * and what an answer reports. Many tests call Player directly and compare its amounts with the
 * presents that wait in the inbox. Others run a script inside a request to an endpoint made for
 * these tests, because StandIn adds the changes to an answer, and takes them back after a refusal,
 * only around a request. Days and ticket times follow the fixture's clock now.
 */
#include "data/DataWorld.h"
#include "model/account/UserProfile.h"
#include "model/account/UserRegister.h"
#include "model/chara/Campaign.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/pass/YbBattlePass.h"
#include "model/player/Badge.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserUpdateResource.h"
#include "model/shop/UserSupportItem.h"
#include "model/social/FriendRequest.h"
#include "model/town/BuildingLevel.h"
#include "model/treasure/UserTreasure.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"

namespace Orbwell {

using Net::ItemType;

struct DealRequest : Net::Model<DealRequest> {};
// The script never touches the response, so whatever is found in these fields was filled in by
// StandIn itself.
struct DealResponse : Net::Model<DealResponse> {
    Shared<Net::User> User;
    Shared<Net::UserUpdateResource> UserUpdateResource;
    Shared<Net::Badge> Badge;
};
SERIALIZER(DealRequest)
SERIALIZER(DealResponse, User, UserUpdateResource, Badge)
ENDPOINT(DealApi, DealRequest, DealResponse, Post, "/api/deal")

class StandInPlayerTest : public DataWorld {
protected:
    // The answer to a request that does this; nothing where it was refused.
    template<class Script>
    std::optional<DealResponse> Ask(Script script) {
        // Registers the endpoint anew for each call, so the latest script is the one that runs. It
        // runs before Ask returns, which is why scripts may refer to the caller's locals.
        StandIn::I().On<DealApi>([=](auto&, auto&) { script(); });
        const HttpAnswer answer = StandIn::I().Answer({.url = "/api/deal"});
        // A refusal is told by the status alone, and its body is not unpacked.
        if (!answer.IsSuccess()) return std::nullopt;
        DealResponse response;
        response.Unpack(answer.body);
        return response;
    }

    Player& player = ThePlayer();
};

TEST_F(StandInPlayerTest, GetsAndPaysWithAnythingThatIsCounted) {
    const struct {
        ItemType type;
        int id;
    } cases[] = {{ItemType::Coin, 0},
                 {ItemType::Gold, 0},
                 {ItemType::Ticket, 0},
                 {ItemType::SupportItem, 31},
                 {ItemType::InstructionItem, 3},
                 {ItemType::CharaPlusTicket, 0},
                 {ItemType::GachaCoupon, 7},
                 {ItemType::EventItem, 1000201}};
    for (const auto& [type, id] : cases) {
        SCOPED_TRACE(NameOf(type));
        const int before = player.AmountOf(type, id);
        player.Give({.Type = type, .Amount = 3, .Attribute = std::to_string(id)});
        EXPECT_EQ(player.AmountOf(type, id), before + 3);
        // Paying one more than there was before leaves 2 of the 3 just given, whatever the player
        // began with. The next payment of 3 is then just one too many.
        player.Pay(type, before + 1, id);
        EXPECT_EQ(player.AmountOf(type, id), 2);
        EXPECT_THROW(player.Pay(type, 3, id), StandIn::Refusal);
        // A negative price would add to the balance, so it has to be refused as well.
        EXPECT_THROW(player.Pay(type, -1, id), StandIn::Refusal);
        EXPECT_EQ(player.AmountOf(type, id), 2);
    }
}

TEST_F(StandInPlayerTest, TicketsComeBackOneByOne) {
    for (const int zone : {8, -8}) {
        SetTimeZone([=](DateTime) { return TimeSpan::FromHours(zone); });
        player.User->TicketRemaining = 0;
        // The start is stored in local time. If it were compared with UTC as it stands, the wait
        // would be eight hours off, in opposite directions for the two zones, so both are tried.
        player.User->TicketRecoveryStartedAt = now.ToLocal();
        EXPECT_EQ(player.AmountOf(ItemType::Ticket), 0);
        now = now.AddSeconds(player.User->TicketRecoverInterval);
        EXPECT_EQ(player.AmountOf(ItemType::Ticket), 1);
    }
}

TEST_F(StandInPlayerTest, TicketsThatCameBackWhileThereWasRoomForMoreStay) {
    Net::User& user = *player.User;
    const DateTime start = now;
    const auto after = [&](int intervals) { return start.AddSeconds(double(intervals) * user.TicketRecoverInterval); };
    // The player has room for 5 tickets, and for 3 more until the special ticket ends. If it ends
    // after 2 intervals, 2 have come by then and the rest fill up to 5. After 7 intervals there
    // are 7, which stay but don't grow. After 50 the 8 were reached long before.
    for (const auto& [end, count] : {std::pair(2, 5), {7, 7}, {50, 8}}) {
        user.TicketRemaining = 0;
        user.TicketRecoveryStartedAt = start;
        user.RecoverableTicket =
            std::make_shared<Net::UserRecoverableTicket>(Net::UserRecoverableTicket{.EndAt = after(end), .Amount = 3});
        now = after(60);
        // The second request must give the same count, as the first may already have settled the
        // ended ticket.
        for (int visits = 0; visits < 2; ++visits) EXPECT_EQ(Ask([] {})->User->TicketRemaining, count) << end;
    }
}

TEST_F(StandInPlayerTest, ADayBeginsAtMidnightWhereThePlayerIs) {
    // One minute before midnight in a zone eight hours ahead of UTC, so the minute added below
    // begins a new day there but not in UTC.
    now = DateTime(2024, 3, 5, 15, 59, 0, DateTime::Kind::Utc);
    DateTime next;
    // An empty time counts as a day that begins. The call also moves next on, so that a second one
    // on the same day says no.
    EXPECT_TRUE(BeginsDay(next));
    EXPECT_FALSE(BeginsDay(next));
    now = now.AddMinutes(1);
    EXPECT_TRUE(BeginsDay(next));

    // The day is not begun anew, but next must be brought back as well. Otherwise the player would
    // wait a week, not until tomorrow.
    next = next.AddDays(7);  // the clock was ahead
    EXPECT_FALSE(BeginsDay(next));
    now = now.AddDays(1);
    EXPECT_TRUE(BeginsDay(next));
}

// The first copy is the pomm itself and leaves the stack at 0. Each further one adds 50 to the
// score, so 20 copies lead from 400 to 1400. With 200 more the stack stops at its maximum and the
// crown turns to gold.
TEST_F(StandInPlayerTest, PommsGrowByTheirCopies) {
    const auto first = player.GivePomm(1005);
    EXPECT_TRUE(first->IsNew);
    EXPECT_EQ(first->CurrentScore, 400);
    EXPECT_EQ(first->CurrentStackCount, 0);

    const auto more = player.GivePomm(1005, 20);
    EXPECT_FALSE(more->IsNew);
    EXPECT_EQ(more->PrevScore, 400);
    EXPECT_EQ(more->CurrentScore, 1400);
    EXPECT_EQ(more->CurrentStackCount, 20);
    EXPECT_EQ(more->CurrentCharaCrown, Net::CharaCrown::SILVER);  // the skill can't grow any more

    const auto last = player.GivePomm(1005, 200);
    EXPECT_EQ(last->PrevCharaCrown, Net::CharaCrown::SILVER);
    EXPECT_EQ(last->CurrentCharaCrown, Net::CharaCrown::GOLD);
    EXPECT_EQ(last->CurrentStackCount, last->UserChara->MaxStackCount);
    // The result holds a copy of the pomm, which later gifts don't change.
    EXPECT_EQ(more->UserChara->StackCnt, 20);  // as it was then
}

// It stands where copies are sold. A player of an earlier version has other numbers.
TEST_F(StandInPlayerTest, APommTellsHowManyCopiesItsSkillNeeds) {
    Net::UserChara& pomm = *player.Owned(1001);
    for (const bool isEarlier : {false, true}) {
        if (isEarlier) pomm.SkillExp = 270, pomm.SkillExpPrev = 250, pomm.SkillExpNext = 450;
        // An empty request, so that StandIn can bring the numbers in order before they are read.
        Ask([] {});
        const int missing = pomm.SkillExpNext - pomm.SkillExp, level = pomm.SkillRank;
        // Each copy counts for one: all but one of the missing copies leave the rank, and the last
        // one raises it.
        player.GivePomm(1001, missing - 1);
        EXPECT_EQ(pomm.SkillRank, level);
        player.GivePomm(1001);
        EXPECT_EQ(pomm.SkillRank, level + 1);
    }
}

TEST_F(StandInPlayerTest, CopiesWithoutRoomBecomeCoinsAndATicketIsKept) {
    const auto& waiting = Presents::I().Waiting;
    const std::size_t before = waiting.size();
    player.GivePomm(1005, 98);
    EXPECT_TRUE(player.HasRoomForCopies(1005, 2));
    player.GivePomm(1005, 4);
    // All surplus copies together make a single present of coins, not one each.
    ASSERT_EQ(waiting.size(), before + 1);
    EXPECT_EQ(waiting[before].Type, ItemType::Coin);
    EXPECT_EQ(waiting[before].Amount, 600);

    Net::CampaignActionApi present;
    present.Param.ActionParams = std::make_shared<Net::CampaignActionParams>();
    // The pomm without room is refused twice and the other is given afterwards, which shows that a
    // refusal doesn't use up the ticket.
    for (const auto& [charaId, isRefused] : {std::pair(1005, true), {1005, true}, {1003, false}}) {
        present.Param.ActionParams->CharaId = charaId;
        const HttpAnswer answer =
            StandIn::I().Answer({.method = "POST", .url = present.Path, .body = present.Param.Pack()});
        EXPECT_EQ(answer.IsSuccess(), !isRefused);
    }
}

// The tree comes with one more, and has three levels.
TEST_F(StandInPlayerTest, ADecorationThatCannotGetBetterBecomesCoins) {
    constexpr int SNOWMAN = 5, TREE = 2;
    const auto& waiting = Presents::I().Waiting;
    const std::size_t before = waiting.size();
    // The second number is the total of presents so far, not those of the step. The second snowman
    // brings the first one and the second tree the next, while the first tree still finds room.
    for (const auto& [id, presents] : {std::pair(SNOWMAN, 0), {SNOWMAN, 1}, {TREE, 1}, {TREE, 2}}) {
        player.Give({.Type = ItemType::Deco, .Amount = 1, .Attribute = std::to_string(id)});
        EXPECT_EQ(waiting.size(), before + std::size_t(presents)) << id;
    }
    EXPECT_EQ(waiting[before].Type, ItemType::Coin);
    EXPECT_EQ(std::ranges::find(player.UserDecos, TREE, &Net::UserDeco::DecoId)->StockCnt, 3);
}

// The box with the passport is sold again each few days, and events come again.
TEST_F(StandInPlayerTest, ASecondPassportOrMedalBecomesCoins) {
    const auto& waiting = Presents::I().Waiting;
    for (const ItemType type : {ItemType::GiftBoxPassport, ItemType::Medal}) {
        // Read anew for each type, since the passport has already added a present.
        const std::size_t before = waiting.size();
        for (const int presents : {0, 1}) {
            player.Give({.Type = type, .Amount = 1, .Attribute = "1"});
            EXPECT_EQ(player.AmountOf(type, 1), 1);
            EXPECT_EQ(waiting.size(), before + std::size_t(presents));
        }
    }
}

TEST_F(StandInPlayerTest, ASecondSpecialTicketAddsItsDays) {
    // The second ticket is added to the end of the first, so 7 days become 14. The 0.01 days of
    // tolerance are about a quarter of an hour.
    for (const int days : {7, 14}) {
        player.Give({.Type = ItemType::RecoverableTicket, .Amount = 3});
        EXPECT_NEAR((player.User->RecoverableTicket->EndAt - DateTime::UtcNow()).TotalDays(), days, 0.01);
    }
}

TEST_F(StandInPlayerTest, ABetterHouseTakesThePlaceOfThePlayersOwn) {
    // The attribute holds the building and its level. A lower level than the present one changes
    // nothing, so 3 stays after "4,2", and a level beyond the highest is cut to 8. There is always
    // just one house.
    for (const auto& [attribute, level] : {std::pair("4,1", 1), {"4,3", 3}, {"4,2", 3}, {"4,99", 8}}) {
        player.Give({.Type = ItemType::Building, .Amount = 1, .Attribute = attribute});
        EXPECT_EQ(player.AmountOf(ItemType::Building, 4), 1);
        EXPECT_EQ(player.UserBuildings[player.UserBuildings.size() - 1].Now->Level, level) << attribute;
    }
}

// Only what the script has touched is reported: one pomm, one support item and one treasure, out
// of all that the player owns.
TEST_F(StandInPlayerTest, AnAnswerTellsWhatItsRequestHasChanged) {
    StandIn::I().OnCount([](Net::Badge& badge) { badge.PresentCount = 7; });
    const auto answer = Ask([&] {
        player.Pay(ItemType::Gold, 20);
        player.Give({.Type = ItemType::SupportItem, .Amount = 1, .Attribute = "31"});
        player.Give({.Type = ItemType::Treasure, .Amount = 1, .Attribute = "0,2,3"});
        player.GivePomm(1002);
    });
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->User->Gold, 300);
    EXPECT_EQ(answer->Badge->PresentCount, 7);
    const Net::UserUpdateResource& changes = *answer->UserUpdateResource;
    ASSERT_EQ(changes.UserCharas.size(), 1u);
    EXPECT_EQ(changes.UserCharas[0].CharaId, 1002);
    ASSERT_EQ(changes.UserSupportItems.size(), 1u);
    EXPECT_EQ(changes.UserSupportItems[0].ItemId, 31);
    ASSERT_EQ(changes.UserTreasures.size(), 1u);
    EXPECT_EQ(changes.UserTreasures[0].Type, Net::TreasureType::Coin);
    // A list that nothing has changed is left out altogether.
    EXPECT_FALSE(changes.UserBuildings);
}

TEST_F(StandInPlayerTest, ARefusedRequestChangesNothing) {
    player.User->Coin = 500;
    const std::size_t treasures = player.UserTreasures.size();
    const auto answer = Ask([&] {
        player.Pay(ItemType::Coin, 400);
        player.GivePomm(1005);
        TakeKept(player.UserTreasures, 1);
        // Only 100 of the 500 coins are left, so this payment is refused. The first payment, the
        // pomm and the treasure taken before it must then be undone too.
        player.Pay(ItemType::Coin, 400);
    });
    EXPECT_FALSE(answer);
    EXPECT_EQ(player.User->Coin, 500);
    EXPECT_FALSE(player.Owned(1005));
    EXPECT_EQ(player.UserTreasures.size(), treasures);
}

TEST_F(StandInPlayerTest, WhoIsNewIsToldOfNothingThatHeHasNotDone) {
    Net::FriendMessageListApi cards;
    cards.Param.FriendMessageId = 2;
    // Gathers four traces of earlier deeds: the pass score, the first level's reward, the friend
    // requests sent and the cards. The player of the fixture has some of each, so no 0 is among
    // them, and after registering all four must be 0.
    const auto deeds = [&] {
        const auto season = AskStandIn(Net::YbBattlePassListApi());
        return std::vector{season.PassManage->ScoreUser, int(season.PassLevels[0].PassNormalLevel->IsReceived),
                           int(AskStandIn(Net::FriendRequestSentApi()).Friends.size()),
                           AskStandIn(cards).CurrentAmount};
    };
    EXPECT_EQ(std::ranges::count(deeds(), 0), 0);
    AskStandIn(Net::UserRegisterApi());
    EXPECT_EQ(std::ranges::count(deeds(), 0), 4);
}

TEST_F(StandInPlayerTest, OthersHaveProfilesOfTheirOwn) {
    const auto profileOf = [](int userId) {
        Net::UserProfileResponse response;
        response.Unpack(StandIn::I().Answer({.url = fmt::format("/api/user/profile?userId={}", userId)}).body);
        return *response.Profile;
    };
    // Needs at least one friend in the roster, as the result of the search is used without a
    // check.
    const OtherPlayer& other = *std::ranges::find_if(Roster::I().Players, &OtherPlayer::IsFriend);
    EXPECT_EQ(profileOf(other.Who->UserId).Name, other.Who->Name);
    EXPECT_TRUE(profileOf(other.Who->UserId).IsFriend);
    EXPECT_EQ(profileOf(player.User->Id).Name, player.User->Name);
}

}
