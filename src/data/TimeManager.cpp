/*
 * Keeps the server's clock between answers, turns spans of time into texts, and runs what depends
 * on a date. The clock is the last server time plus what the device has counted since, and the
 * count-downs and expire actions are measured against it. Update drives both lists about once a
 * second: a count-down writes what is left into its label, while an expire action waits unseen
 * beside its object. Either kind runs its action at once when it is set up with a date already
 * past.
 */
#include "data/TimeManager.h"
#include "core/text/MessageManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr float TICK = 1;      // seconds
constexpr int OVER_DAYS = 10;  // longer ago is all the same
// Eight hours lie in the value itself, though its kind says UTC: GetCurrTime(0) gives 08:00 on 1
// January 1970.
const DateTime LOCAL_EPOCH(1970, 1, 1, 8, 0, 0, DateTime::Kind::Utc);

// ---- The clock

void TimeManager::SetServerTime(DateTime time) {
    if (time < DateTime::UNIX_EPOCH) return LogError("ServerTime is not received yet.");  // the answer lacked it
    // The two times belong together and must be set as a pair, as CurrentTime adds the device's
    // progress since the second to the first. If 12:00:00 arrives while the device shows 11:57:00,
    // then at 11:57:30 on the device it is 12:00:30.
    receivedServerTime = time.ToUtc();
    lastServetTimeReceivedTime = DateTime::UtcNow();
}

// Before the first answer both are the epoch, so that the device's clock holds. In UTC, so that what is left until a
// date is told rightly also where summer time begins or ends meanwhile.
DateTime TimeManager::CurrentTime() const {
    return receivedServerTime + (DateTime::UtcNow() - lastServetTimeReceivedTime);
}

void TimeManager::Update() {
    // Holds back the expire actions as well as the count-downs.
    if (IsStopCountDown) return;
    timeleft -= World::I().clock.Step();
    if (timeleft > 0) return;
    UpdateCountDowns();
    UpdateExpireActions();
    // Starts afresh instead of making up for the overshoot. With frames of 0.4 seconds the pass
    // comes on the third, after 1.2 seconds, and a long frame still brings just one. The texts
    // don't drift, since they are worked out from the date.
    timeleft = TICK;
}

// ---- Conversions

DateTime TimeManager::GetCurrTime(std::int64_t unixTime) {
    return LOCAL_EPOCH + TimeSpan{unixTime * TimeSpan::TICKS_PER_SECOND};
}

DateTime TimeManager::StringToDateTime(std::string_view timestamp) {
    // Empty text gives a default DateTime. Text that doesn't start with a number makes std::stoll
    // throw.
    if (timestamp.empty()) return {};
    return DateTime::FromUnixSeconds(std::stoll(std::string(timestamp))).ToLocal();
}

std::string TimeManager::DateTimeToString(DateTime time, std::string_view culture) {
    return time.ToText("MM月dd日 HH:mm", culture);
}

// ---- Texts

std::string TimeManager::SetRemainTime(TimeSpan span, bool isMinuteLessOnly, bool allowTimeout) {
    // Only a negative span counts as timed out; exactly zero goes on and is told as 0 seconds.
    if (span < TimeSpan()) return allowTimeout ? TextOf(Message::COMMON_TIME_OUT) : "";
    if (isMinuteLessOnly) {
        // Counts all the minutes, so two hours and five minutes are told as 125 minutes. Below one
        // minute it falls back to seconds.
        if (const int minutes = int(span.TotalMinutes())) return TextOf(Message::COMMON_TIME_MINUTE, minutes);
        return TextOf(Message::COMMON_TIME_SECOND, span.Seconds());
    }
    // Only the largest unit is told, the rest is cut off: 1 day and 5 hours become 1 day.
    if (span.Days()) return TextOf(Message::COMMON_TIME_DAY, span.Days());
    if (span.Hours()) return TextOf(Message::COMMON_TIME_HOUR, span.Hours());
    if (span.Minutes()) return TextOf(Message::COMMON_TIME_MINUTE, span.Minutes());
    return TextOf(Message::COMMON_TIME_SECOND, span.Seconds());
}

std::string TimeManager::GetRemainTimeText(DateTime until, bool isMinuteLessOnly, bool allowTimeout) const {
    return SetRemainTime(GetRemainingTime(until), isMinuteLessOnly, allowTimeout);
}

// Nothing has happened less than a second ago.
std::string TimeManager::SetElapseTime(TimeSpan span, bool isMinuteLessOnly) {
    // Twelve days are told as over 10. With isMinuteLessOnly there is no such limit, and they
    // become 17280 minutes.
    if (!isMinuteLessOnly && span.Days() >= OVER_DAYS) return TextOf(Message::COMMON_TIME_OVER_DAY, OVER_DAYS);
    return SetRemainTime(std::max(span, TimeSpan::FromSeconds(1)), isMinuteLessOnly);
}

std::string TimeManager::GetElapseTimeText(DateTime since, bool isMinuteLessOnly) const {
    return SetElapseTime(GetElapsedTime(since), isMinuteLessOnly);
}

std::string TimeManager::GetLastTimeString(DateTime until, bool showDay, bool showHour, bool showMin) const {
    const TimeSpan left = GetRemainingTime(until);
    // Here zero is already timed out, unlike in SetRemainTime.
    if (left <= TimeSpan()) return TextOf(Message::COMMON_TIME_OUT);
    std::string text;
    if (showDay && left.Days()) text += TextOf(Message::COMMON_TIME_DAY, left.Days());
    if (showHour && left.Hours()) text += TextOf(Message::COMMON_TIME_HOUR, left.Hours());
    if (showMin && left.Minutes()) text += TextOf(Message::COMMON_TIME_MINUTE, left.Minutes());
    // Units that are zero are skipped, so with less than a minute left the text is empty.
    return text;
}

// ---- Count-downs

CountDown::CountDown(const TimeManager& owner, Label& text) : owner(owner), text(text) {}

bool CountDown::IsExpire() const { return owner.GetRemainingTime(expireDate) <= TimeSpan(); }

Ref<CountDown> TimeManager::SetCountDown(Label& label, DateTime expireDate, Action<> onExpireAction, std::string prefix,
                                         std::string suffix, bool isMinuteLessOnly, bool allowTimeout) {
    // The action runs before this returns, and the caller gets an empty Ref. A date that is
    // exactly now still becomes a count-down and expires on the next pass.
    if (expireDate < CurrentTime()) {
        label.text.clear();
        onExpireAction();
        return {};
    }
    const Shared<CountDown> countDown(new CountDown(*this, label));
    countDown->Set(expireDate, std::move(onExpireAction), std::move(prefix), std::move(suffix), isMinuteLessOnly,
                   allowTimeout);
    // Fills the label now, as the next pass may be a second away.
    countDown->ShowRemaining();
    // The list owns the count-down, so letting go of the Ref doesn't end it; UnsetOnCountDown
    // does.
    countDowns.push_back(countDown);
    return countDown.get();
}

Ref<CountDown> TimeManager::SetCountDown(Label& label, std::string_view expireDate, Action<> onExpireAction,
                                         std::string prefix, std::string suffix, bool isMinuteLessOnly) {
    return SetCountDown(label, StringToDateTime(expireDate), std::move(onExpireAction), std::move(prefix),
                        std::move(suffix), isMinuteLessOnly);
}

void TimeManager::UnsetOnCountDown(Ref<CountDown> countDown) {
    // An action may take off its own count-down, because the pass walks a copy of the list that
    // keeps the object alive.
    std::erase_if(countDowns, [&](const auto& other) { return other.get() == countDown.Get(); });
}

void TimeManager::UpdateCountDowns() {
    // Goes first, since UpdateCount writes to the label without asking whether it is there.
    std::erase_if(countDowns, [](const auto& countDown) { return !countDown->Text(); });

    // Their actions may add some and take some off.
    for (const auto& countDown : std::vector(countDowns)) Protect("a count-down", [&] { countDown->UpdateCount(); });
}

void CountDown::UpdateCount() {
    // Being stopped goes before the date: while it lasts, the label stays blank and the action
    // doesn't run.
    if (isStop) text->text.clear();
    else if (IsExpire()) Expire();
    else ShowRemaining();
}

void CountDown::UpdateExpire(DateTime newExpireDate, Action<> newAction, std::string newPrefix, std::string newSuffix,
                             bool newIsMinuteLessOnly, bool newAllowTimeout) {
    // Must come before the check, which reads the new date, and before Expire, which runs the new
    // action.
    Set(newExpireDate, std::move(newAction), std::move(newPrefix), std::move(newSuffix), newIsMinuteLessOnly,
        newAllowTimeout);
    if (IsExpire()) return Expire();
    isStop = false;
    ShowRemaining();
}

void CountDown::Set(DateTime newExpireDate, Action<> newAction, std::string newPrefix, std::string newSuffix,
                    bool newIsMinuteLessOnly, bool newAllowTimeout) {
    // The label and isStop are left alone.
    expireDate = newExpireDate;
    onExpireAction = std::move(newAction);
    prefix = std::move(newPrefix);
    suffix = std::move(newSuffix);
    isMinuteLessOnly = newIsMinuteLessOnly;
    allowTimeout = newAllowTimeout;
}

void CountDown::ShowRemaining() {
    text->text = prefix + owner.GetRemainTimeText(expireDate, isMinuteLessOnly, allowTimeout) + suffix;
}

void CountDown::Expire() {
    // Cleared before the action runs, so that a text which the action puts there isn't wiped.
    text->text.clear();
    const Action<> action = onExpireAction;  // it may put another one in its place, or end this count-down
    action();
}

// ---- What happens at a date

void TimeManager::SetExpireAction(GameObject& object, DateTime expireDate, Action<> onExpireAction) {
    if (expireDate < CurrentTime()) onExpireAction();
    else expireActions.push_back({object, expireDate, std::move(onExpireAction)});
}

void TimeManager::UpdateExpireActions() {
    // Due entries leave the list before any action runs, because an action may call
    // SetExpireAction, which would change the list in the middle of the walk.
    std::vector<ExpireAction> due;
    std::erase_if(expireActions, [&](ExpireAction& action) {
        // Stays only while its object lives and time is left; an entry whose object is gone leaves
        // early.
        if (action.object && GetRemainingTime(action.expireDate) > TimeSpan()) return false;
        due.push_back(std::move(action));
        return true;
    });
    // The object is checked again, as an earlier action of this pass may have removed it.
    for (const ExpireAction& action : due)
        if (action.object) Protect("an expire action", action.onExpireAction);
}

}
