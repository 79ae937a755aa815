#include "data/DataWorld.h"
#include "data/cache/CharaData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserCharaData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/ui/Label.h"
#include "model/account/UserRegister.h"
#include "model/account/UserTop.h"
#include "model/chara/CharaQuest.h"
#include "model/player/User.h"
#include "model/player/UserUpdateResource.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "standin/world/Player.h"

namespace Orbwell {

using LogInTest = DataWorld;

TEST_F(LogInTest, FillsTheData) {
    // The label is handed over before the login, so its text shows that new gold reaches labels
    // that are already known.
    Label& gold = scene.AddChild("Gold").AddComponent<Label>();
    data.SetGoldText(gold);
    LogIn();
    EXPECT_EQ(all.User().Name, "小云");
    EXPECT_EQ(gold.text, "320");
    EXPECT_EQ(data.UserChara.GetAllUserCharaIds(), (std::vector{1001, 1002, 1003, 1004}));
    EXPECT_EQ(all.User().MyChara()->SelfChara()->AssetSuffix, "plum");
    EXPECT_EQ(data.UserChara.Get(1001)->CharaQuest->IntervalStartTime, now.UnixSeconds());
    EXPECT_EQ(data.UserBuilding.GetBuildBuildings().size(), 2u);
    EXPECT_EQ(data.UserTreasure.GetAvailableCount(), 12);
    EXPECT_EQ(data.UserCharaPlusTicket.GetEnableCount(), 2);  // one has expired
    EXPECT_TRUE(data.UserSupportItemData.HasEnabledCategoryItem(1));
    EXPECT_EQ(data.SupportList, (std::vector{1002, 1003, -1}));  // by a request of its own
    EXPECT_EQ(all.TicketCount(), 3);
    // Nothing is requested here, yet the count goes from 3 to 4: it is worked out from the clock
    // when asked for.
    now = now.AddHours(0.5);
    EXPECT_EQ(all.TicketCount(), 4);
}

TEST_F(LogInTest, NothingOfThePlayerBeforeIsLeft) {
    LogIn();
    // The player's own records go as soon as the request is made, before any frame has run; those
    // in data.Chara stay.
    data.UserTopApi();
    EXPECT_EQ(data.UserChara.Count(), 0);
    EXPECT_NE(data.Chara.Count(), 0);
    Frames(10);
    EXPECT_EQ(data.UserChara.Count(), 4);
}

TEST_F(LogInTest, WithoutAPlayerItFails) {
    LogIn();
    StandIn::I().Also<Net::UserTopApi>([](const auto&, auto& response) { response.User = ThePlayer().User = nullptr; });
    data.UserTopApi([](auto&) { FAIL(); });
    Frames(10);
    EXPECT_EQ(TakeError(), "the server lets nobody in: its answer has no player");
    EXPECT_EQ(all.User().Gold, 320);

    // A User that exists but holds only defaults counts as no player, too. Nothing of it may be
    // taken over, so the gold stays at 320.
    Net::UserUpdateResource{.User = std::make_shared<Net::User>()}.Save();  // as a nil reads
    EXPECT_EQ(TakeError(), "an answer has no player");
    EXPECT_EQ(all.User().Gold, 320);
}

TEST_F(LogInTest, ANewPlayerGetsNameAndToken) {
    std::string name;
    data.UserRegisterApi("阿云", [&](auto& response) { name = response.User->Name; });
    // No LogIn() comes before this: registering alone has to authenticate the network and load the
    // four characters.
    Frames(10);
    EXPECT_EQ(name, "阿云");
    EXPECT_TRUE(network->IsAuthenticated());
    EXPECT_EQ(data.UserChara.Count(), 4);
}

TEST_F(LogInTest, AnswersChangeWhatTheyName) {
    LogIn();
    Net::UserUpdateResource delta;
    delta.User = std::make_shared<Net::User>(all.User());
    delta.User->Coin = 7;
    // 1001 is already held and gets its new level; 1005 is new and makes four characters into
    // five. Buildings aren't named in the answer, so all three stay.
    delta.UserCharas = {{.Id = 1, .CharaId = 1001, .Level = 13}, {.Id = 5, .CharaId = 1005}};
    delta.Save();
    EXPECT_EQ(all.User().Coin, 7);
    EXPECT_EQ(data.UserChara.Get(1001)->Level, 13);
    EXPECT_EQ(data.UserChara.Count(), 5);
    EXPECT_EQ(data.UserBuilding.Count(), 3);
}

TEST_F(LogInTest, MissingCharactersComeFromTheServer) {
    std::string name = "nobody yet";
    const auto take = [&](Shared<Net::Chara> chara) { name = chara ? chara->Name : "nobody"; };
    // 1005 isn't held yet, so the callback waits for the answer. The second call finds the record
    // and calls back before it returns.
    data.Chara.GetOrRequest(1005, take);
    EXPECT_EQ(name, "nobody yet");
    Frames(10);
    EXPECT_EQ(name, "珊珊");
    name.clear();
    data.Chara.GetOrRequest(1005, take);
    EXPECT_EQ(name, "珊珊");

    // An id that the server doesn't know still ends in a callback, with null.
    data.Chara.GetOrRequest(77, take);
    Frames(10);
    EXPECT_EQ(name, "nobody");

    // Whoever waits hears it, too, when no answer comes any more.
    name.clear();
    data.Chara.GetOrRequest(8, take);
    network->Reset();
    EXPECT_EQ(name, "nobody");
}

}
