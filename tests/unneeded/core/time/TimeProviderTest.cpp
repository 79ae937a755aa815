/*
 * Checks a clock that is handed a starting time and goes on from it, by frames while the game runs
 * and by the device clock across a pause. Asking for the time before one is given throws. A second
 * test covers the change between dates and Unix seconds.
 */
#include "TestWorld.h"
#include "unneeded/core/time/DateTimeUtil.h"
#include "unneeded/core/time/TimeProvider.h"

using namespace Orbwell;

namespace {

class TimeProviderTest : public TestWorld {
protected:
    // Drops the clock that the test installs, because its lambda refers to a local variable of the
    // test body.
    ~TimeProviderTest() override { SetDeviceClock(nullptr); }
};

TEST_F(TimeProviderTest, GoesOnFromTheTimeItWasGiven) {
    EXPECT_THROW(TimeProvider::DefaultProvider(), std::logic_error);
    auto& provider = scene.AddChild("Time").AddComponent<TimeProvider>();
    EXPECT_THROW(provider.Time(), std::logic_error);

    const DateTime start(2020, 1, 31, 23, 59, 0);
    provider.timeScale = 2;
    provider.SetAuthorizedTime(start);
    Frames(30);
    // At 60 frames a second, 30 frames are half a second, which timeScale 2 turns into 1.
    EXPECT_NEAR(DateTimeUtil::GetElapsed(start).TotalSeconds(), 1, 0.01);

    DateTime now(2001, 1, 1);
    SetDeviceClock([&now] { return now; });
    world.onPause(true);
    now += TimeSpan::FromSeconds(125);
    world.onPause(false);
    // The 125 seconds of the pause are added unscaled to the 1 second from before: 126.
    EXPECT_NEAR(DateTimeUtil::GetElapsed(start).TotalSeconds(), 126, 0.01);
    EXPECT_EQ(DateTimeUtil::GetElapsed(DateTimeUtil::NotStarted).ticks, 0);
}

TEST(DateTimeUtil, CountsSecondsWhateverTheKind) {
    EXPECT_EQ(DateTimeUtil::ToUnixTimeStamp(DateTime(1970, 1, 2, 0, 0, 0, DateTime::Kind::Local)), 86400);
    EXPECT_EQ(DateTimeUtil::FromUnixTimeStamp(1.5), DateTime(1970, 1, 1, 0, 0, 1) + TimeSpan::FromSeconds(0.5));
    // The epoch itself counts as not set, just like an empty date.
    EXPECT_FALSE(DateTimeUtil::IsValid(DateTime(1970, 1, 1)));
    EXPECT_FALSE(DateTimeUtil::IsValid({}));
    EXPECT_TRUE(DateTimeUtil::IsValid(DateTimeUtil::Never));
}

}
