/*
 * Checks the game's clock: time counted on from the server's, texts for spans of time, count-downs
 * on labels and actions at a date. `clock` is what is tested and `now` is the device's time, which
 * the tests move by hand. Count-downs tick while frames run, so Seconds() lets time and frames
 * pass together, and `expired` counts the runs of the shared action. Time zone and steady clock
 * are set for the whole program, so guards put them back.
 */
#include "data/DataWorld.h"
#include "engine/base/DeviceRun.h"
#include "engine/ui/Label.h"

namespace Orbwell {

class TimeManagerTest : public DataWorld {
protected:
    TimeManagerTest() { ShowMessages(); }

    // Goes second by second, with enough frames for a tick in each. One jump over the whole span
    // would not give a tick for every second.
    void Seconds(int count) {
        while (count-- > 0) {
            now += TimeSpan::FromSeconds(1);
            Frames(61);
        }
    }

    Label& label = scene.AddChild("Label").AddComponent<Label>();
    int expired = 0;
    Action<> count = [this] { ++expired; };
};

TEST_F(TimeManagerTest, GoesOnFromTheServersTime) {
    EXPECT_EQ(clock.CurrentTime(), now);  // before the server has told one
    const DateTime served(2030, 1, 1, 0, 0, 0, DateTime::Kind::Utc);
    clock.SetServerTime(served);
    now = now.AddSeconds(90);
    // An empty time is reported and must not replace the one served before, from which 90 seconds
    // have passed.
    clock.SetServerTime({});
    EXPECT_EQ(TakeError(), "ServerTime is not received yet.");
    EXPECT_EQ(clock.CurrentTime(), served.AddSeconds(90));

    // Holds the steady clock at a copy of `now`, so that only the device's time goes back below.
    // The game's time must not follow it.
    SetSteadyClock([then = now] { return then; });
    const Guard going([] { SetSteadyClock({}); });
    now = now.AddHours(-1);  // the player sets his phone's clock
    EXPECT_EQ(clock.CurrentTime(), served.AddSeconds(90));
}

TEST_F(TimeManagerTest, TellsTheLargestUnit) {
    // The first row is 104400 seconds: one day as the largest unit, 1740 minutes when minutes are
    // the largest allowed. Elapsed time stops at "over 10 days" and is at least one second, while
    // remaining time may be 0 and has run out below that.
    const struct {
        double seconds;
        std::string remaining, remainingMinutes, elapsed;
    } CASES[] = {
        {86400 + 5 * 3600, "COMMON_TIME_DAY 1", "COMMON_TIME_MINUTE 1740", "COMMON_TIME_DAY 1"},
        {12 * 86400, "COMMON_TIME_DAY 12", "COMMON_TIME_MINUTE 17280", "COMMON_TIME_OVER_DAY 10"},
        {2 * 3600 + 180, "COMMON_TIME_HOUR 2", "COMMON_TIME_MINUTE 123", "COMMON_TIME_HOUR 2"},
        {59, "COMMON_TIME_SECOND 59", "COMMON_TIME_SECOND 59", "COMMON_TIME_SECOND 59"},
        {0, "COMMON_TIME_SECOND 0", "COMMON_TIME_SECOND 0", "COMMON_TIME_SECOND 1"},
        {-1, "COMMON_TIME_OUT {0}", "COMMON_TIME_OUT {0}", "COMMON_TIME_SECOND 1"},
    };
    for (const auto& c : CASES) {
        const TimeSpan span = TimeSpan::FromSeconds(c.seconds);
        EXPECT_EQ(TimeManager::SetRemainTime(span), c.remaining);
        EXPECT_EQ(TimeManager::SetRemainTime(span, true), c.remainingMinutes);
        EXPECT_EQ(TimeManager::SetElapseTime(span), c.elapsed);
    }
    EXPECT_EQ(TimeManager::SetRemainTime(TimeSpan::FromSeconds(-1), false, false), "");
    // 25 hours are told in two units here, one day and one hour.
    EXPECT_EQ(clock.GetLastTimeString(now.AddHours(25), true, true, false), "COMMON_TIME_DAY 1COMMON_TIME_HOUR 1");
    EXPECT_EQ(TimeManager::StringToDateTime(""), DateTime::MIN);
    EXPECT_EQ(TimeManager::StringToDateTime("86400").ToUtc(), DateTime(1970, 1, 2));
}

TEST_F(TimeManagerTest, WhatIsLeftIsTheSameWhereTheClocksAreChangedMeanwhile) {
    const DateTime change(2030, 3, 31, 1, 0, 0, DateTime::Kind::Utc);
    const Guard usual([] { SetTimeZone({}); });
    for (const int hours : {1, -1}) {
        // The offset is one hour before the change, and two hours or none from then on.
        SetTimeZone([=](DateTime utc) { return TimeSpan::FromHours(utc.Ticks() < change.Ticks() ? 1 : 1 + hours); });
        for (const int minutes : {-180, -30, 30}) {
            clock.SetServerTime(change.AddMinutes(minutes));
            // The end is passed as local time but the wait is real time: from 180 minutes before
            // the change to five hours after it are 480 minutes, whichever way the clocks go.
            EXPECT_EQ(clock.GetRemainingTime(change.AddHours(5).ToLocal()).TotalMinutes(), 300 - minutes) << hours;
        }
    }
}

TEST_F(TimeManagerTest, ACountDownGoesOnUntilItsLabelHasGone) {
    // For a date that has passed the action runs at once, and no count-down is made.
    EXPECT_FALSE(clock.SetCountDown(label, now.AddSeconds(-1), count));
    EXPECT_EQ(expired, 1);

    const Ref<CountDown> countDown = clock.SetCountDown(label, now.AddSeconds(2), count, "(", ")");
    EXPECT_EQ(label.text, "(COMMON_TIME_SECOND 2)");
    Seconds(1);
    EXPECT_EQ(label.text, "(COMMON_TIME_SECOND 1)");
    // The ticks at 0 and at -1 seconds both find the time expired, so `expired` goes from 1 to 3.
    Seconds(2);
    EXPECT_EQ(label.text, "");
    EXPECT_EQ(expired, 3);  // with each tick

    countDown->UpdateExpire(now.AddHours(1));
    // Leaves the label empty and ends the ticks. UpdateExpire() starts them again and writes at
    // once, now without the brackets.
    countDown->Stop();
    Seconds(1);
    EXPECT_EQ(label.text, "");
    countDown->UpdateExpire(now.AddHours(1));
    EXPECT_EQ(label.text, "COMMON_TIME_HOUR 1");

    label.Object().Destroy();
    Seconds(1);
    EXPECT_FALSE(countDown);
}

TEST_F(TimeManagerTest, ACountDownMayEndItself) {
    // Declared first, so that the action can refer to it. Without the unset the action would run
    // again with each tick.
    Ref<CountDown> countDown;
    countDown = clock.SetCountDown(label, now, [&] {
        clock.UnsetOnCountDown(countDown);
        ++expired;
    });
    Seconds(3);
    EXPECT_EQ(expired, 1);
}

TEST_F(TimeManagerTest, ActsOnceAtADateWhileItsObjectLives) {
    GameObject& gone = scene.AddChild("Gone");
    clock.SetExpireAction(scene, now.AddSeconds(2), count);
    clock.SetExpireAction(gone, now.AddSeconds(2), count);
    Seconds(1);
    gone.Destroy();
    EXPECT_EQ(expired, 0);
    // While this is set the date passes without effect. The action isn't lost: it runs once after
    // the flag is cleared, and the one of the destroyed object never does.
    clock.IsStopCountDown = true;
    Seconds(3);
    EXPECT_EQ(expired, 0);
    clock.IsStopCountDown = false;
    Seconds(3);
    EXPECT_EQ(expired, 1);
}

}
