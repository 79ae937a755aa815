#pragma once
#include <algorithm>
#include <cmath>
#include "engine/base/DateTime.h"
#include "net/Model.h"
#include "standin/StandIn.h"
#include "standin/world/ServerClock.h"

// For what the stand-in for the server keeps: lists of presents, missions, orders and tickets, and what each day
// renews.
namespace Orbwell {

inline int SecondsUntil(const Engine::DateTime& end) {
    return std::max(0, int(std::ceil((end.ToUtc() - Engine::DateTime::UtcNow()).TotalSeconds())));
}

// What is left until then, and no more.
inline std::string TimeLeft(const Engine::DateTime& end) {
    const Engine::TimeSpan left = end.ToUtc() - Engine::DateTime::UtcNow();
    if (left.Days() > 0) return fmt::format("{}天", left.Days());
    return left.Hours() > 0 ? fmt::format("{}小时", left.Hours()) : fmt::format("{}分钟", std::max(left.Minutes(), 1));
}

// Days begin at midnight where the player is, and none comes twice, however he sets his clock.
inline Engine::DateTime NextMidnight() { return ServerClock::MidnightOf(ServerClock::Today() + 1).ToLocal(); }
inline bool HasDayBegun(const Engine::DateTime& midnight) {
    return ServerClock::DayOf(midnight) <= ServerClock::Today();
}

// Whether the next day has come. The coming midnight takes its place, also in another time zone.
inline bool BeginsDay(Engine::DateTime& next) { return HasDayBegun(std::exchange(next, NextMidnight())); }

// After what is over comes the next, as the file says. Its dates count from now, or from when that has begun.
template<class Record>
void BeginAnew(Record& record, const std::string& name, std::optional<Engine::DateTime> since = {}) {
    record = {};
    StandIn::I().ReadFile("/records/" + name, record, since);
}

// Both refuse the request that is being answered, where it has gone.
template<class T>
Shared<T> FindKept(const Net::List<T>& list, std::uint64_t id) {
    for (std::size_t i = 0; i < list.size(); ++i)
        if (std::uint64_t(list[i].Id) == id) return list.Share(i);
    throw StandIn::Refusal{.message = "已经不存在了"};
}

template<class T>
Shared<T> TakeKept(Net::List<T>& list, std::uint64_t id) {
    const Shared<T> taken = FindKept(list, id);
    list.RemoveIf([&](const T& record) { return &record == taken.get(); });
    return taken;
}

// Something that is to happen once: true when its time has come, and then it is forgotten.
inline bool TakeDue(Engine::DateTime& at) {
    if (at == Engine::DateTime() || at.ToUtc() > Engine::DateTime::UtcNow()) return false;
    at = {};
    return true;
}

// Tickets with a date, those first that expire first. Gives what was taken, which may be less.
template<class T>
Net::List<T> TakeSoonest(Net::List<T>& tickets, std::size_t count) {
    Net::List<T> taken;
    while (taken.size() < count) {
        Shared<T> next;
        for (std::size_t i = 0; i < tickets.size(); ++i)
            if (tickets[i].ExpireAt.ToUtc() > Engine::DateTime::UtcNow() &&
                (!next || tickets[i].ExpireAt < next->ExpireAt))
                next = tickets.Share(i);
        if (!next) break;
        taken.Add(next);
        tickets.RemoveIf([&](const T& ticket) { return &ticket == next.get(); });
    }
    return taken;
}

}
