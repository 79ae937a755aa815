#include <csignal>
#include <filesystem>
#include <fstream>
#include <sys/wait.h>
#include <unistd.h>
#include "DiskOf.h"
#include "engine/device/Files.h"
#include "model/account/TimeTopApi.h"
#include "model/account/UserLoginBonus.h"
#include "model/map/AttractionTop.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/stage/AttractionPrepare.h"
#include "net/NetworkWorld.h"
#include "net/call/WaitForApi.h"
#include "standin/AskStandIn.h"
#include "standin/StandIn.h"
#include "standin/world/Offers.h"

namespace Orbwell::Net {

// Serves both endpoints, so the same fields travel once as a body and once as a query.
struct BuyRequest : Model<BuyRequest> {
    int Price = 0;
    std::optional<std::string> Item;
    List<int> Amounts;
};
// Is the answer and also the record "purse", of which the scripts use Coin.
struct BuyResponse : Model<BuyResponse> {
    int Coin = 0;
    std::optional<std::string> Thanks;
};
// Goods are told apart by Id when a changed file meets what the player has already bought.
struct Ware : Model<Ware> {
    int Id = 0, Left = 0;
    float Price = 0;
    DateTime EndAt;
};
struct Stall : Model<Stall> {
    List<Ware> Wares;
};
SERIALIZER(Ware, Id, Left, Price, EndAt)
SERIALIZER(Stall, Wares)
SERIALIZER(BuyRequest, Price, Item, Amounts)
SERIALIZER(BuyResponse, Coin, Thanks)
ENDPOINT(BuyApi, BuyRequest, BuyResponse, Post, "/api/buy")
ENDPOINT(PriceApi, BuyRequest, BuyResponse, Get, "/api/price")

class StandInTest : public NetworkWorld {
protected:
    StandInTest() {
        // Static, so it would otherwise carry over the count of the test before.
        told = 0;
        StandIn::I().folder = folder.path + "/answers";
        StandIn::I().Serve(ADDRESS, "https://content.example");
        StandIn::I().On<BuyApi>([](const BuyRequest& request, BuyResponse& response) {
            auto& purse = StandIn::I().Kept<BuyResponse>("purse");
            // Refuses before anything is changed. A purse that holds exactly the price is enough:
            // 30 of 30 goes through, 50 of 40 doesn't.
            if (purse.Coin < request.Price) throw StandIn::Refusal{.message = "no coins"};
            purse.Coin -= request.Price;
            // Runs only once the new purse is written, so a purchase that can't be saved isn't
            // counted.
            StandIn::I().WhenSaved([] { ++told; });
            response.Coin = purse.Coin;
        });
    }

    // Takes the endpoint by value, so that the listener added here doesn't stay with the caller's,
    // which several tests send again. Without a success within 10 frames, value() throws and the
    // test fails.
    template<class Endpoint>
    typename Endpoint::Response Get(Endpoint api) {
        std::optional<typename Endpoint::Response> received;
        api.onSuccess.Add([&](typename Endpoint::Response& response) { received = response; });
        network->Request(api);
        Frames(10);
        return received.value();
    }

    // Reads the file on disk, not the purse in memory, which may be ahead of it. Throws where no
    // purse has been saved.
    static int SavedCoins() {
        BuyResponse purse;
        purse.Unpack(WhatIsSaved().at("purse"));
        return purse.Coin;
    }

    static inline int told = 0;  // of what he has bought, beside the answers

    // The path begins with a slash. Under /records/ it is what a record begins with, under /api/
    // the answer to that endpoint.
    void WriteAnswer(const std::string& path, std::string_view text) {
        Files::Write(StandIn::I().folder + path + ".json", text);
    }
};

TEST_F(StandInTest, AnswersFromFiles) {
    // The time is reckoned from the clock, and a comment after the JSON does no harm.
    WriteAnswer("/api/time/top", "{\"time\": \"now-2h\"}  // a comment");
    const TimeSpan age = DateTime::UtcNow() - Get(TimeTopApi()).Time.ToUtc();
    // 0.01 hours are 36 seconds, which leaves room for the frames in between.
    EXPECT_NEAR(age.TotalHours(), 2, 0.01);

    // Has neither file nor script here, so the error names the file that would have answered.
    network->Request(PriceApi());
    Frames(10);
    EXPECT_TRUE(ErrorShown().ends_with("/answers/api/price.json"));
    // A path that climbs out of the folder is refused, whether or not there is such a file.
    EXPECT_EQ(StandIn::I().Answer({.url = "/../../secret"}).status, 400);
}

TEST_F(StandInTest, ScriptsCompleteFilesAndRemember) {
    WriteAnswer("/records/purse", "{\"coin\": 100}");
    // The file gives the thanks and the script sets only the coins, yet both arrive in one answer.
    WriteAnswer("/api/buy", "{\"thanks\": \"thank you\"}");
    BuyApi api;
    api.Param.Price = 30;
    EXPECT_EQ(Get(api).Coin, 70);
    const BuyResponse response = Get(api);
    // 100 - 30 = 70 and 70 - 30 = 40: the second purchase finds the purse as the first has left
    // it.
    EXPECT_EQ(response.Coin, 40);
    EXPECT_EQ(response.Thanks, "thank you");
    EXPECT_EQ(SavedCoins(), 40);

    api.Param.Price = 50;
    network->Request(api);
    Frames(10);
    EXPECT_EQ(ErrorShown(), "no coins");
}

TEST_F(StandInTest, KeepsNothingOfWhatFailed) {
    BuyApi api;
    api.Param.Price = 30;
    // Also closes the dialog and takes the error away, so the next request starts without either.
    const auto fails = [&] {
        network->Request(api);
        Frames(10);
        AnswerError(Dialog::Result::OK);
        return TakeError();
    };
    // Text can't be read as a number of coins. The error names the record too, since the fault
    // isn't in the answer.
    WriteAnswer("/records/purse", "{\"thanks\": \"\", \"coin\": \"many\"}");
    EXPECT_TRUE(fails().ends_with("/answers/api/buy.json, " + StandIn::I().folder + "/records/purse.json"));
    WriteAnswer("/records/purse", "{\"coin\": 100}");
    // The failed reading hasn't been remembered: the corrected file counts at once.
    EXPECT_EQ(Get(api).Coin, 70);

    // Empties the purse and then fails at an item that isn't there. The purse must be back at 70,
    // from which the next purchase leaves 40.
    StandIn::I().On<PriceApi>([](auto&, auto& response) {
        StandIn::I().Kept<BuyResponse>("purse").Coin = 0;
        response.Coin = List<int>()[0];
    });
    network->Request(PriceApi());
    Frames(10);
    AnswerError(Dialog::Result::OK);
    EXPECT_TRUE(TakeError().starts_with("the stand-in can't answer /api/price: asked for item 0 of a list of 0"));
    EXPECT_EQ(Get(api).Coin, 40);

    // The same for what is done outside of a request: back to 40, so that 10 remain after the next
    // purchase.
    StandIn::I().Prepare([] {
        StandIn::I().Kept<BuyResponse>("purse").Coin = 0;
        List<int>()[0];
    });
    EXPECT_TRUE(TakeError().starts_with("the stand-in can't prepare the game: asked for item 0 of a list of 0"));
    EXPECT_EQ(Get(api).Coin, 10);
}

// The player would go on with the token of somebody who isn't there.
TEST_F(StandInTest, TellsNoTokenWithARefusal) {
    // The header is added before the refusal, so it has to be dropped again, while those that
    // belong to each answer stay.
    StandIn::I().On<BuyApi>([](auto&, auto&) {
        StandIn::I().headers.emplace_back("authorization", "token");
        throw StandIn::Refusal{};
    });
    const HttpAnswer answer = StandIn::I().Answer({.method = "POST", .url = BuyApi().Path});
    EXPECT_EQ(answer.Header("authorization"), "");
    EXPECT_NE(answer.Header("content-type"), "");
}

// ---- What it has written down

TEST_F(StandInTest, WhatCantBeSavedIsTakenBackAndGoesThroughOnceThereIsRoom) {
    WriteAnswer("/records/purse", "{\"coin\": 100}");
    BuyApi api;
    api.Param.Price = 30;
    EXPECT_EQ(Get(api).Coin, 70);
    int coins = 0;
    api.onSuccess.Add([&](BuyResponse& response) { coins = response.Coin; });
    {
        // From here to the end of the block nothing more fits on the disk.
        const DiskOf room(0);
        network->Request(api);
        Frames(10);
        EXPECT_EQ(ErrorShown(), "ASSET_BUNDLE_EROR_DISK_FULL\nDIALOG_NETWORK_ERROR_BACK_TITLE_TOTAL?");
        // Memory has to follow the disk. If the purse stayed at 40 here, trying again would take
        // the price twice.
        EXPECT_EQ(StandIn::I().Kept<BuyResponse>("purse").Coin, 70);
        EXPECT_EQ(told, 1);
    }
    EXPECT_TRUE(TakeError().starts_with(folder.path + "/records/records.db: "));
    EXPECT_EQ(SavedCoins(), 70);
    // Sends the same request again, now with room: 70 - 30 = 40, told a second time and heard by
    // the listener added above.
    AnswerError(Dialog::Result::Yes);
    EXPECT_EQ(coins, 40);
    EXPECT_EQ(SavedCoins(), 40);
    EXPECT_EQ(told, 2);
}

TEST_F(StandInTest, WhatIsSavedAnewIsThePlayers) {
    WriteAnswer("/records/purse", "{\"coin\": 100}");
    WriteAnswer("/records/plain", "{\"id\": 1}");
    BuyApi api;
    api.Param.Price = 30;
    EXPECT_EQ(Get(api).Coin, 70);
    // Only looked at, not changed, so it has no need to be saved.
    StandIn::I().Kept<Ware>("plain");
    // The folder moves away and a plain file takes its name, so that the next saving finds no
    // place for its records.
    std::filesystem::rename(folder.path + "/records", folder.path + "/lost");
    std::ofstream(folder.path + "/records") << "in its place";
    {
        const DiskOf room(0);
        EXPECT_EQ(StandIn::I().Answer({.method = "POST", .url = api.Path, .body = api.Param.Pack()}).status, 400);
    }
    errors.clear();
    StandIn::I().Prepare([] {});
    const RecordFile::Records saved = WhatIsSaved();
    EXPECT_TRUE(saved.contains("purse"));
    EXPECT_FALSE(saved.contains("plain")) << "it follows its file";
}

TEST_F(StandInTest, ASecondGameIsTurnedAway) {
    StandIn::I().ClaimFolder();
    try {
        StandIn().ClaimFolder();
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_NE(std::string_view(error.what()).find("--data DIR"), std::string_view::npos) << error.what();
    }
    StandIn::I().LeaveFolder();
    // Once it has been left, the folder is free for the next.
    StandIn().ClaimFolder();
}

// The earlier form: one file for each record, named like it, in the folder "server".
static void WriteEarlier(const std::string& folder, const RecordFile::Records& records) {
    for (const auto& [name, bytes] : records) Files::Write(folder + "/server/" + name, bytes);
}

// Record i holds i * 20 bytes of the value i, from an empty one up to 980 bytes, so that lost,
// mixed or shortened records show. Together they have 24500 bytes.
static RecordFile::Records ManyRecords() {
    RecordFile::Records records;
    for (int i = 0; i < 50; ++i)
        records[fmt::format("record_{}", i)] = std::vector(std::size_t(i * 20), std::uint8_t(i));
    return records;
}

TEST_F(StandInTest, TakesOverTheFilesOfAnEarlierVersionAlsoWhereItIsKilledMeanwhile) {
    const RecordFile::Records records = ManyRecords();
    for (int round = 0; round < 20; ++round) {
        WriteEarlier(folder.path, records);
        const pid_t process = fork();
        // The child begins to take over and then waits to be killed, so it never returns into the
        // test.
        if (process == 0) {
            const SavedRecords takenOver;
            pause();
        }
        // From 0 to 3800 microseconds, so that the kill falls on a different moment in each round.
        std::this_thread::sleep_for(std::chrono::microseconds(200 * round));
        kill(process, SIGKILL);
        // The child has to be gone before the folder is claimed, otherwise it might still hold it.
        waitpid(process, nullptr, 0);
        StandIn::I().ClaimFolder();
        // It doesn't matter how far the child came: what it left undone is finished now, and no
        // record is missing or doubled.
        EXPECT_EQ(WhatIsSaved(), records);
        EXPECT_FALSE(Files::Exists(folder.path + "/server"));
        Files::DeleteFolder(folder.path + "/records");
        errors.clear();  // of old files that had no time to go
    }
}

// He has played it once more, or a file can't be read.
TEST_F(StandInTest, WhatIsNotTakenOverOfAnEarlierVersionIsPutAside) {
    const RecordFile::Records records = ManyRecords();
    WriteEarlier(folder.path, records);
    std::filesystem::create_symlink("/etc/hostname", folder.path + "/server/unreadable");
    // The first round leaves over the link, the second a file for a record that has been taken
    // over already. Its three bytes must not replace the 20 that are saved.
    for (const char* late : {"unreadable", "record_1"}) {
        StandIn::I().ClaimFolder();
        StandIn::I().ClaimFolder();  // the first time it may only be so at the moment
        EXPECT_EQ(WhatIsSaved(), records);
        EXPECT_FALSE(Files::Exists(folder.path + "/server"));
        EXPECT_TRUE(std::filesystem::exists(folder.path + "/server.aside/" + late));
        EXPECT_TRUE(errors.back().ends_with(folder.path + "/server.aside"));
        errors.clear();
        WriteEarlier(folder.path, {{"record_1", {1, 2, 3}}});
    }
}

TEST_F(StandInTest, WhatIsLeftOfADamagedFileIsKeptAndTheFilePutAside) {
    const std::string file = folder.path + "/records/records.db";
    const RecordFile::Records records = ManyRecords();
    WriteEarlier(folder.path, records);
    StandIn::I().ClaimFolder();
    StandIn::I().LeaveFolder();
    // The records have to be in the file itself before the log beside it is deleted, or they would
    // go with it. A log left there could hide the damage.
    RecordFile(file).WaitForDisk();
    Files::Delete(file + "-wal");
    std::string damaged = Files::ReadText(file).value();
    constexpr std::size_t PAGE = 4096;
    // Overwrites the bytes from 20480 up to 24576, one whole page, and leaves the length as it
    // was, by which the file is known again below.
    damaged.replace(5 * PAGE, PAGE, PAGE, 'x');
    Files::Write(file, damaged);

    StandIn::I().ClaimFolder();
    const RecordFile::Records left = WhatIsSaved();
    EXPECT_GT(left.size(), records.size() / 2);
    EXPECT_LT(left.size(), records.size());
    // Records may be missing, but those that are left must be exact.
    for (const auto& [name, bytes] : left) EXPECT_EQ(bytes, records.at(name)) << name;
    EXPECT_EQ(Files::ReadText(folder.path + "/records.aside/records.db")->size(), damaged.size());
    EXPECT_TRUE(TakeError().starts_with(file));
}

TEST_F(StandInTest, BeginsAnewWhereNothingCanBeRead) {
    WriteAnswer("/records/purse", "{\"coin\": 100}");
    BuyApi api;
    api.Param.Price = 30;
    // In turn an earlier file that is no record, a records file with other content, a folder where
    // that file belongs, and a file where its folder belongs.
    for (const char* inTheWay : {"/server/purse", "/records/records.db", "/records/records.db/other", "/records"}) {
        SCOPED_TRACE(inTheWay);
        Files::DeleteFolder(folder.path + "/records");
        Files::Write(folder.path + inTheWay, "no record, and no file of records either");
        // A new one has nothing in memory, so it must read from disk and, finding nothing of use,
        // begin with the 100 coins of the file.
        StandIn restarted;
        restarted.folder = StandIn::I().folder;
        EXPECT_EQ(restarted.Kept<BuyResponse>("purse").Coin, 100);
        EXPECT_NE(TakeError(), "no error");
    }
}

TEST_F(StandInTest, ADateComesHoweverOftenThePlayerStarts) {
    WriteAnswer("/records/fair", R"({"id": 1, "endAt": "now+5d"})");
    WriteAnswer("/records/plain", R"({"id": 1})");
    // "now+5d" becomes a fixed date at the first reading and has to be saved as such. Reckoned
    // anew at each start, it would move on with the clock and never come.
    const DateTime end = StandIn::I().Kept<Ware>("fair").EndAt;
    StandIn::I().Kept<Ware>("plain");
    StandIn::I().Prepare([] {});
    StandIn::I().LeaveFolder();
    // The clock stands still a day ahead, and the guard gives back the real one however the test
    // ends.
    SetDeviceClock([tomorrow = DateTime::UtcNow().AddDays(1)] { return tomorrow; });
    const Guard clock([] { SetDeviceClock({}); });
    WriteAnswer("/records/plain", R"({"id": 2})");
    StandIn restarted;
    restarted.folder = StandIn::I().folder;
    EXPECT_EQ(restarted.Kept<Ware>("fair").EndAt, end);
    EXPECT_EQ(restarted.Kept<Ware>("plain").Id, 2) << "what the player hasn't changed follows its file";
}

TEST_F(StandInTest, WhatIsOnSaleFollowsItsFileAndWhatWasBoughtStaysSo) {
    // Asks for the list anew each time, because only then is a changed file joined with what is
    // kept. The reference lets the test change the kept goods.
    const auto stall = []() -> List<Ware>& { return Offered<Stall>("stall").Wares; };
    WriteAnswer("/records/stall", R"({"wares": [
        {"id": 1, "left": 3, "price": 6.4, "endAt": "now+5d"}, {"id": 2, "left": 1, "price": 8}, {"id": 3, "left": 1, "price": 1}]})");
    const DateTime end = stall()[0].EndAt = stall()[0].EndAt.AddDays(-1);  // it came yesterday
    stall()[0].Left = 1;
    stall().RemoveIf([](const Ware& ware) { return ware.Id == 2; });
    stall().Add(Ware{.Id = 9, .Price = 5});
    WriteAnswer("/records/stall", R"({"wares": [
        {"id": 4, "left": 5, "price": 2}, {"id": 1, "left": 4, "price": 7.2, "endAt": "now+5d"}, {"id": 2, "left": 1, "price": 9}]})");
    std::string offers;
    for (const Ware& ware : stall()) offers += fmt::format("{}: {} for {}, ", ware.Id, ware.Left, ware.Price);
    // The order, the goods and the prices are those of the new file. Ware 1 costs 7.2 but has 1
    // left, not 4. Ware 2 is sold and stays away, ware 3 went with the file, and ware 9 stays
    // though no file knows it.
    EXPECT_EQ(offers, "4: 5 for 2, 1: 1 for 7.2, 9: 0 for 5, ");
    EXPECT_EQ(stall()[1].EndAt, end);
}

// What its scripts need, and somebody has taken out of a file or misspelt.
TEST(StandInFilesTest, FaultsAreNamedAndRefused) {
    AttractionPrepareApi stage;
    stage.Param.StageId = 105;
    stage.Param.CharaId = 1001;
    ScoreAttackPrepareApi scoreAttack;
    scoreAttack.Param.CharaIds = {1001, 1002, 1003, 1004, 1005};
    AttractionTopApi map;
    map.Param.GuideId = 1;
    // In each row, the first place of text in the file becomes change: a misspelt name, a list for
    // a number, or broken JSON. The call is one that needs the file.
    const struct {
        std::string file, text, change;
        Zelkor::Net::ApiCall call;
    } faults[] = {
        {"/records/puzzle_105.json", "\"items\"", "\"itms\"", stage.MakeCall()},
        {"/records/puzzle_105.json", "\"deckSize\": 5", "\"deckSize\": [5]", stage.MakeCall()},
        {"/records/puzzle_105.json", "{", "{{", stage.MakeCall()},
        {"/records/stage_900.json", "\"scoreAttack\"", "\"score\"", scoreAttack.MakeCall()},
        {"/records/map_1.json", "\"scoreAttack\"", "\"score\"", map.MakeCall()},
        {"/records/map_1.json", "\"scoreAttack\"", "\"score\"", ScoreAttackTopApi().MakeCall()},
        {"/api/user/login-bonus.json", "\"rewardList\"", "\"rewards\"", UserLoginBonusApi().MakeCall()},
    };
    for (const auto& [file, text, change, call] : faults) {
        SCOPED_TRACE(file + " for " + call.Path);
        World world;
        const TestFolder folder;
        std::vector<std::string> errors;
        const ErrorSink oldSink = SetErrorSink([&](const std::string& error) { errors.push_back(error); });
        StandIn& standIn = StandIn::I();
        const HttpRequest request{.url = call.Path + call.query, .body = call.body};

        // Spoils a copy, so the real answers stay whole for the next row.
        std::filesystem::copy(standIn.folder, folder.path + "/spoilt", std::filesystem::copy_options::recursive);
        standIn.folder = folder.path + "/spoilt";
        std::string content = Files::ReadText(standIn.folder + file).value();
        // If the text is no longer in the file, find yields npos and replace throws, so an
        // outdated row can't pass unnoticed.
        Files::Write(standIn.folder + file, content.replace(content.find(text), text.size(), change));
        EXPECT_EQ(standIn.Answer(request).status, 400);
        // Put back before the first ASSERT, which may leave the test while the sink still refers
        // to the local list.
        SetErrorSink(oldSink);
        ASSERT_EQ(errors.size(), 1u);
        EXPECT_NE(errors[0].find(file), std::string::npos) << errors[0];
    }
}

TEST_F(StandInTest, ReadsWhatAQuerySays) {
    BuyRequest seen;
    StandIn::I().On<PriceApi>([&](const BuyRequest& request, BuyResponse&) { seen = request; });
    PriceApi api;
    // A minus, a space, an ampersand and a list are what a query has to escape or repeat.
    // Comparing the packed forms covers all the fields at once.
    api.Param = {.Price = -3, .Item = "a b&c", .Amounts = {4, 5}};
    Get(api);
    EXPECT_EQ(seen.Pack(), api.Param.Pack());
}

TEST_F(StandInTest, GivesBundlesWithoutTheirStamp) {
    Device::I().packagePath = folder.path + "/package";
    // The first 32 bytes are the stamp, which has to be cut off. The address leads to the file by
    // what follows "/assets/03/", without the query.
    Files::Write(folder.path + "/package/a/one.ab", std::string(32, 'v') + "bundle");
    // An answer never comes at once, as it wouldn't from a real server. It takes frames to arrive.
    EXPECT_EQ(Http::I().Send({.url = "https://content.example/assets/03/a/one.ab?v=1"}).IsDone(), false);
    const HttpCall call = Http::I().Send({.url = "https://content.example/assets/03/a/one.ab?v=1"});
    Frames(2);
    EXPECT_EQ(std::string(call.Answer().body.begin(), call.Answer().body.end()), "bundle");
}

}
