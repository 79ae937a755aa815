#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class TimeManager;

// A label that shows the time left until a date.
class CountDown : public Referable {
public:
    // Keeps the label empty.
    void Stop() { isStop = true; }

    Ref<Label> Text() const { return text; }
    bool IsExpire() const;

    // ---- Only other editions call these

    // Starts again with another date, also after Stop.
    void UpdateExpire(DateTime expireDate, Action<> onExpireAction = {}, std::string prefix = {},
                      std::string suffix = {}, bool isMinuteLessOnly = false, bool allowTimeout = true);

private:
    friend class TimeManager;
    CountDown(const TimeManager& owner, Label& text);
    void Set(DateTime expireDate, Action<> onExpireAction, std::string prefix, std::string suffix,
             bool isMinuteLessOnly, bool allowTimeout);
    void UpdateCount();
    void ShowRemaining();
    void Expire();

    const TimeManager& owner;
    const Ref<Label> text;
    DateTime expireDate;
    Action<> onExpireAction;
    std::string prefix;
    std::string suffix;
    bool isMinuteLessOnly = false;
    bool allowTimeout = true;
    bool isStop = false;
};

// The clock of the server, which decides about all dates of the game. It goes on from the last time that the server
// told and ticks once a second of play: then count-downs show what is left, and what has expired acts.
class TimeManager {
public:
    void Update();  // each frame

    void SetServerTime(DateTime time);
    bool IsStopCountDown = false;  // while the server is asked for the time

    // The device's, until the server has told one. Who sets the device's clock while the game runs doesn't change it:
    // see DateTime::UtcNow.
    DateTime CurrentTime() const;
    std::int64_t CurrentUnixTime() const { return CurrentTime().UnixSeconds(); }

    TimeSpan GetRemainingTime(DateTime until) const { return until - CurrentTime(); }
    TimeSpan GetElapsedTime(DateTime since) const { return CurrentTime() - since; }

    // ---- Conversions

    static DateTime StringToDateTime(std::string_view timestamp);  // Unix seconds; throws when they aren't a number
    static std::string DateTimeToString(DateTime time, std::string_view culture = "zh-CHS");

    // ---- Texts of the largest unit alone: "3 days". `isMinuteLessOnly` leaves out days and hours: "180 minutes"

    // What has run out is told as such, or with `allowTimeout` off is empty.
    static std::string SetRemainTime(TimeSpan span, bool isMinuteLessOnly = false, bool allowTimeout = true);
    std::string GetRemainTimeText(DateTime until, bool isMinuteLessOnly = false, bool allowTimeout = true) const;

    static std::string SetElapseTime(TimeSpan span, bool isMinuteLessOnly = false);
    std::string GetElapseTimeText(DateTime since, bool isMinuteLessOnly = false) const;

    // In all units that are asked for.
    std::string GetLastTimeString(DateTime until, bool showDay = true, bool showHour = true, bool showMin = true) const;

    // ---- Count-downs and what happens at a date

    // When the date comes the label is empty, and the action runs with every tick from then on. What has already passed
    // acts at once and gives no count-down. One that is kept in `Ref` can start again and ends with its label.
    Ref<CountDown> SetCountDown(Label& label, DateTime expireDate, Action<> onExpireAction = {},
                                std::string prefix = {}, std::string suffix = {}, bool isMinuteLessOnly = false,
                                bool allowTimeout = true);
    Ref<CountDown> SetCountDown(Label& label, std::string_view expireDate, Action<> onExpireAction = {},
                                std::string prefix = {}, std::string suffix = {}, bool isMinuteLessOnly = false);
    void UnsetOnCountDown(Ref<CountDown> countDown);

    // Runs once, unless the object has gone by then.
    void SetExpireAction(GameObject& object, DateTime expireDate, Action<> onExpireAction);

    // ---- Only other editions call these

    std::int64_t oneGameUnixTime() const { return lastServetTimeReceivedTime.UnixSeconds(); }
    static std::int64_t GetCurrentUnixTime(DateTime time) { return time.UnixSeconds(); }
    static DateTime GetCurrTime(std::int64_t unixTime);  // what clocks in the publisher's country show then

private:
    struct ExpireAction {
        Ref<GameObject> object;
        DateTime expireDate;
        Action<> onExpireAction;
    };
    void UpdateCountDowns();
    void UpdateExpireActions();

    DateTime receivedServerTime = DateTime::UNIX_EPOCH;
    DateTime lastServetTimeReceivedTime = DateTime::UNIX_EPOCH;  // by UtcNow
    float timeleft = 1;                                          // until the next tick
    std::vector<Shared<CountDown>> countDowns;
    std::vector<ExpireAction> expireActions;
};

}
