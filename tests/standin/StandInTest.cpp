#include "engine/device/Files.h"
#include "model/account/TimeTopApi.h"
#include "net/NetworkWorld.h"
#include "net/call/WaitForApi.h"
#include "standin/StandIn.h"

namespace Orbwell::Net {

struct BuyRequest : Model<BuyRequest> {
    int Price = 0;
    std::optional<std::string> Item;
    List<int> Amounts;
};
struct BuyResponse : Model<BuyResponse> {
    int Coin = 0;
    std::optional<std::string> Thanks;
};
SERIALIZER(BuyRequest, Price, Item, Amounts)
SERIALIZER(BuyResponse, Coin, Thanks)
ENDPOINT(BuyApi, BuyRequest, BuyResponse, Post, "/api/buy")
ENDPOINT(PriceApi, BuyRequest, BuyResponse, Get, "/api/price")

class StandInTest : public NetworkWorld {
protected:
    StandInTest() {
        StandIn::I().folder = folder.path + "/answers";
        StandIn::I().Serve(ADDRESS, "https://content.example");
        StandIn::I().On<BuyApi>([](const BuyRequest& request, BuyResponse& response) {
            auto& purse = StandIn::I().Kept<BuyResponse>("purse");
            if (purse.Coin < request.Price) throw StandIn::Refusal{.message = "no coins"};
            purse.Coin -= request.Price;
            response.Coin = purse.Coin;
        });
    }

    template<class Endpoint>
    typename Endpoint::Response Get(Endpoint api) {
        std::optional<typename Endpoint::Response> received;
        api.onSuccess.Add([&](typename Endpoint::Response& response) { received = response; });
        network->Request(api);
        Frames(10);
        return received.value();
    }

    void WriteAnswer(const std::string& path, std::string_view text) {
        Files::Write(StandIn::I().folder + path + ".json", text);
    }
};

TEST_F(StandInTest, AnswersFromFiles) {
    WriteAnswer("/api/time/top", "{\"time\": \"now-2h\"}  // a comment");
    const TimeSpan age = DateTime::UtcNow() - Get(TimeTopApi()).Time.ToUtc();
    EXPECT_NEAR(age.TotalHours(), 2, 0.01);

    network->Request(PriceApi());
    Frames(10);
    EXPECT_TRUE(ErrorShown().ends_with("/answers/api/price.json"));
    EXPECT_EQ(StandIn::I().Answer({.url = "/../../secret"}).status, 400);
}

TEST_F(StandInTest, ScriptsCompleteFilesAndRemember) {
    WriteAnswer("/records/purse", "{\"coin\": 100}");
    WriteAnswer("/api/buy", "{\"thanks\": \"thank you\"}");
    BuyApi api;
    api.Param.Price = 30;
    EXPECT_EQ(Get(api).Coin, 70);
    const BuyResponse response = Get(api);
    EXPECT_EQ(response.Coin, 40);
    EXPECT_EQ(response.Thanks, "thank you");
    BuyResponse saved;
    saved.Unpack(*Files::Read(folder.path + "/server/purse"));
    EXPECT_EQ(saved.Coin, 40);

    api.Param.Price = 50;
    network->Request(api);
    Frames(10);
    EXPECT_EQ(ErrorShown(), "no coins");
}

TEST_F(StandInTest, ReadsWhatAQuerySays) {
    BuyRequest seen;
    StandIn::I().On<PriceApi>([&](const BuyRequest& request, BuyResponse&) { seen = request; });
    PriceApi api;
    api.Param = {.Price = -3, .Item = "a b&c", .Amounts = {4, 5}};
    Get(api);
    EXPECT_EQ(seen.Pack(), api.Param.Pack());
}

TEST_F(StandInTest, GivesBundlesWithoutTheirStamp) {
    Device::I().packagePath = folder.path + "/package";
    Files::Write(folder.path + "/package/a/one.ab", std::string(32, 'v') + "bundle");
    EXPECT_EQ(Http::I().Send({.url = "https://content.example/assets/03/a/one.ab?v=1"}).IsDone(), false);
    const HttpCall call = Http::I().Send({.url = "https://content.example/assets/03/a/one.ab?v=1"});
    Frames(2);
    EXPECT_EQ(std::string(call.Answer().body.begin(), call.Answer().body.end()), "bundle");
}

}
