#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include "core/Constant.h"
#include "data/DataWorld.h"
#include "model/player/Item.h"
#include "model/treasure/UserTreasure.h"
#include "standin/AskStandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/world/Player.h"

using namespace Orbwell;

namespace {

using PresentsTest = DataWorld;
using Ids = std::vector<std::uint64_t>;

TEST_F(PresentsTest, TheLatestComesFirstAndWhatHasBeenThrownAwayHoldsNoneUp) {
    auto& waiting = Presents::I().Waiting;
    waiting = {};
    // Gives back the id of the last entry in the box, which is the new one because sending
    // appends. A single coin makes a single entry.
    const auto send = [&](std::optional<DateTime> expireAt) {
        Presents::I().Send({.Type = Net::ItemType::Coin, .Amount = 1}, "", expireAt);
        return waiting[waiting.size() - 1].Id;
    };
    // The three are sent from left to right, so the order of the names is the order of arrival.
    // The first had expired 25 hours ago and is not listed.
    const std::uint64_t old = send(now.AddHours(-25)), first = send({}), latest = send({});
    Ids listed;
    for (const auto& present : AskStandIn(Net::PresentListApi()).Presents) listed.push_back(present.Id);
    EXPECT_EQ(listed, (Ids{latest, first}));

    // One hour past its date a present is still shown, and as the latest it comes first. It is not
    // counted, however: the count stays at the two that can be taken.
    const std::uint64_t missed = send(now.AddHours(-1));
    const auto box = AskStandIn(Net::PresentListApi());
    EXPECT_EQ(box.Presents[0].Id, missed);
    EXPECT_EQ(std::pair(Presents::I().Count(), box.PresentCount), std::pair(2, 2))
        << "he is called to what he can take";

    Net::PresentReceiveApi all;
    // An expired id in the request is passed over and does not spoil the others.
    all.Param.Ids = {old, first, latest};  // of a list that was seen before
    const auto received = AskStandIn(all).ReceivedIds;
    EXPECT_EQ(Ids(received.begin(), received.end()), (Ids{first, latest}));
}

// Whatever looks like something to be had, in any file of the stand-in.
void SendAll(const nlohmann::json& json) {
    // An object whose type is not a number is something else and is not sent. Its text becomes the
    // present's comment, so that a failure below shows which entry was to blame.
    if (json.is_object() && json.contains("type") && json.contains("amount") && json["type"].is_number())
        Presents::I().Send({.Type = json["type"].get<Net::ItemType>(),
                            .Amount = json["amount"].get<int>(),
                            .Attribute = json.value("attribute", ""),
                            .Name = json.value("name", "")},
                           json.dump());
    // Also goes on inside an object that was just sent, since rewards may be nested.
    if (json.is_structured())
        for (const auto& part : json) SendAll(part);
}

// By somebody who has the tickets that come back by themselves, and room on his shelf.
TEST_F(PresentsTest, WhateverIsEarnedOrPaidForCanBeTaken) {
    Presents::I().Waiting = {};
    for (const auto& file : std::filesystem::recursive_directory_iterator(StandIn::I().folder))
        if (file.path().extension() == ".json") {
            std::ifstream text(file.path());
            // The last argument allows comments in the files. One that cannot be parsed throws and
            // so fails the test.
            SendAll(nlohmann::json::parse(text, nullptr, true, true));
        }
    // Without this, a wrong folder would leave the box empty and the loop below would check
    // nothing.
    ASSERT_GT(Presents::I().Waiting.size(), 300u);
    while (!Presents::I().Waiting.empty()) {
        // A copy, because taking the present removes it from the box while its fields are still
        // needed. That removal is also what ends the loop; if one cannot be taken, the assertion
        // leaves the test.
        const Net::UserPresent present = Presents::I().Waiting[0];
        ThePlayer().UserTreasures = {};
        Net::PresentReceiveApi take;
        take.Param.Ids = {present.Id};
        ASSERT_EQ(AskStandIn(take).ReceivedIds.size(), 1u) << present.Comment;
        if (present.Type == Net::ItemType::Ticket)
            EXPECT_LE(Constant::MAX_TICKET_COUNT + present.Amount, Constant::EXTRA_MAX_TICKET_COUNT) << present.Comment;
    }
}

// The hundred tickets become many entries, in parts of five at most, and all are newer than the
// gold. As the oldest, the gold must still stand at the end of the list.
TEST_F(PresentsTest, ManyTicketsHideNothingThatCameBeforeThem) {
    Presents::I().Waiting = {};
    Presents::I().Send({.Type = Net::ItemType::Gold, .Amount = 20}, "earned");
    Presents::I().Send({.Type = Net::ItemType::Ticket, .Amount = 100}, "");
    const auto listed = AskStandIn(Net::PresentListApi()).Presents;
    EXPECT_EQ(listed[listed.size() - 1].Comment, "earned");
}

// Twelve tickets make three entries, 5 + 5 + 2. Two treasures more than the shelf holds go to the
// box behind them, which gives five entries, with the treasures at places 3 and 4. One expired
// treasure frees one place, so just one of the two can be taken.
TEST_F(PresentsTest, ManyTicketsComeInPartsAndATreasureWaitsForItsPlace) {
    Presents::I().Waiting = {};
    Presents::I().Send({.Type = Net::ItemType::Ticket, .Amount = 12}, "");
    std::vector<int> amounts;
    for (const auto& present : Presents::I().Waiting) amounts.push_back(present.Amount);
    EXPECT_EQ(amounts, (std::vector{5, 5, 2}));

    ThePlayer().UserTreasures = {};
    ThePlayer().Give({.Type = Net::ItemType::Treasure, .Amount = Constant::MAX_TREASURE_BUBBLE_COUNT + 2});
    EXPECT_EQ(ThePlayer().UserTreasures.size(), std::size_t(Constant::MAX_TREASURE_BUBBLE_COUNT));
    EXPECT_EQ(Presents::I().Waiting.size(), 5u);

    ThePlayer().UserTreasures[0].ExpireDate = now;  // which makes room
    Net::PresentReceiveApi both;
    both.Param.Ids = {Presents::I().Waiting[3].Id, Presents::I().Waiting[4].Id};
    EXPECT_EQ(AskStandIn(both).ReceivedIds.size(), 1u);
}

}
