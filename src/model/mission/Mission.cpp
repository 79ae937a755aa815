/*
 * Serializes missions and their groups, works out when one expires and puts lists of them in
 * order. The sorts all pass through CompareSort, which turns a three-way comparer into the strict
 * order that std::ranges::sort needs. The comparers build on one another: achieved falls back to
 * priority, and priority to the id. Sorting moves the shared pointers, which must not be null.
 */
#include "model/mission/Mission.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Text.h"

namespace Orbwell::Net {

SERIALIZER(Mission, Id, EventId, Name, Type, CurrentCount, RequiredCount, Category, State, RewardItem, DisplayPriority,
           ExpireTimestamp, BackgroundAssetName, Action)
SERIALIZER(MissionAction, ButtonText, ButtonColor)
SERIALIZER(GameMissionGroup, EventId, BannerAsset, Missions)
SERIALIZER(GameMissionEventSpecialGroup, EventId, Missions)
SERIALIZER(WeekMission, Week, Missions)

constexpr std::int64_t LAST_UNIX_SECOND = 253'402'300'799;  // of the year 9999, the calendar's last

std::optional<DateTime> Mission::ExpireDate() const {
    const auto seconds = ReadNumber<std::int64_t>(ExpireTimestamp);
    // Capped, so that a huge timestamp still gives a date within the calendar.
    return seconds ? std::optional(DateTime::FromUnixSeconds(std::min(*seconds, LAST_UNIX_SECOND)).ToLocal())
                   : std::nullopt;
}

bool Mission::IsExpire() const {
    const auto end = ExpireDate();
    // Without a date a mission never expires, and at the exact moment of its end it still stands.
    return end && *end < GlobalDataManager::I()->Now();
}

// An action whose button has no text counts as none.
bool Mission::HasUrlAction() const { return Action && !Action->ButtonText.empty(); }

// ---- Orders

std::strong_ordering MissionExtension::ComparerId(const Mission& x, const Mission& y) { return x.Id <=> y.Id; }

std::strong_ordering MissionExtension::ComparerPriority(const Mission& x, const Mission& y) {
    if (x.DisplayPriority != y.DisplayPriority) return x.DisplayPriority <=> y.DisplayPriority;
    // Swapped, so that of equal priorities the lower id ranks higher: with UP, ids 3 and 7 come as
    // 3, 7.
    return ComparerId(y, x);
}

std::strong_ordering MissionExtension::ComparerAchieved(const Mission& x, const Mission& y) {
    const bool isXAchieved = x.State == MissionState::Achieved;
    const bool isYAchieved = y.State == MissionState::Achieved;
    // False is less than true, so an achieved mission ranks above the others and leads with UP.
    return isXAchieved != isYAchieved ? isXAchieved <=> isYAchieved : ComparerPriority(x, y);
}

void MissionExtension::CompareSort(Missions& missions, SortOrderType order, Comparer comparer) {
    std::ranges::sort(missions, [&](const auto& x, const auto& y) {
        // UP puts the greatest first and DOWN the least: by id, 1, 2, 3 become 3, 2, 1 with UP.
        return order == SortOrderType::UP ? comparer(*y, *x) < 0 : comparer(*x, *y) < 0;
    });
}

void MissionExtension::SortByOrder(Missions& missions, SortOrderType order, SortType type) {
    // Indexed by SortType, so both must keep the same order.
    static constexpr Comparer COMPARERS[] = {&ComparerAchieved, &ComparerPriority, &ComparerId};
    // A negative type becomes a huge number in the cast, so it fails this test as well, and the
    // list stays as it was.
    if (std::size_t(type) < std::size(COMPARERS)) CompareSort(missions, order, COMPARERS[std::size_t(type)]);
}

// A state that we don't know comes last.
static std::ptrdiff_t RankOf(MissionState state) {
    static constexpr MissionState STATES[] = {MissionState::Achieved, MissionState::NotAchieved,
                                              MissionState::Received};
    // Achieved gives 0, NotAchieved 1 and Received 2; a state that isn't found gives 3, the
    // distance to the end.
    return std::ranges::find(STATES, state) - STATES;
}

void MissionExtension::SortForEventMissions(Missions& missions) {
    CompareSort(missions, SortOrderType::DOWN, [](const Mission& x, const Mission& y) {
        // DOWN puts the lowest rank first, so the priorities are compared the other way round to
        // bring the highest first within a state.
        return x.State != y.State ? RankOf(x.State) <=> RankOf(y.State) : ComparerPriority(y, x);
    });
}

}
