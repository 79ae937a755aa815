/*
 * Checks how a binder hands its profiles to the names that ask, and what the local api counts.
 */
#include "TestWorld.h"
#include "unneeded/local/LocalJsonKoloApi.h"

using namespace Orbwell;

namespace {

using LocalKoloTest = TestWorld;

TEST_F(LocalKoloTest, ADevelopersProfilesAreGivenOutOnceEach) {
    using namespace Orbwell::Kolo::Local;
    const auto anna = std::make_shared<KoloProfile>(KoloProfile{"Anna", ""});
    const auto ben = std::make_shared<KoloProfile>(KoloProfile{"Ben", ""});
    KoloProfileBinder binder({anna, ben});
    // Profiles go out in the order of asking, not by name: "b" comes first and gets Anna. Asking
    // again gives the same one, and "c" gets null because both are taken.
    EXPECT_EQ(binder.Get("b"), anna);
    EXPECT_EQ(binder.Get("a"), ben);
    EXPECT_EQ(binder.Get("b"), anna);
    EXPECT_EQ(binder.Get("c"), nullptr);
    EXPECT_EQ(binder.Profiles().size(), 2);

    LocalJsonKoloApi api;
    api.SetGameFriendsCount(5);
    EXPECT_EQ(api.GameFriendsCount(), 0);
    EXPECT_EQ(api.NonGameFriendsCount(), -1);
}

}
