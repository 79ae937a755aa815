/*
 * Answers questions about a guide event's map from the lists the server sent. Star counts run from
 * the whole event through its difficulty groups down to single attractions, with the same filter
 * passed along at each level. The lookups go through Find and give null where nothing fits, which
 * callers have to check. Nothing is cached, so each call walks the lists again.
 */
#include "model/event/GuideEventTop.h"
#include <numeric>
#include "core/util/Collections.h"

namespace Orbwell::Net {

SERIALIZER(AttractionGroup, Difficulty, Attractions)
SERIALIZER(EventCurrentStage, StageId, InitScore, InitCombo, InitMissionValue)
SERIALIZER(FriendProgress, UserId, StageId)
SERIALIZER(GuideEventTop, SplitStageIds, AttractionGroups, FriendProgresses, StarName, CurrentClearStarAmount,
           TotalClearStarAmount, HelpUrl, EventCurrentStage, IntParams, StringParams)

template<class Records, class Count>
static int SumOf(const Records& records, Count count) {
    // The sum starts at 0, so an empty list of groups or attractions counts as 0 stars.
    return std::accumulate(records.begin(), records.end(), 0,
                           [&](int sum, const auto& record) { return sum + count(record); });
}

// ---- One difficulty

int AttractionGroup::GetClearStarAmount(int subClearStarId) const {
    // With 3 stars cleared on track 1 and 2 on track 2, an id of 0 gives 5, 1 gives 3, and 7 gives
    // 0.
    return SumOf(Attractions, [=](const Attraction& attraction) {
        return subClearStarId == 0 || subClearStarId == attraction.SubClearStarId ? attraction.GetClearStarAmount() : 0;
    });
}

int AttractionGroup::GetTotalStarAmount(int subClearStarId) const {
    return SumOf(Attractions, [=](const Attraction& attraction) {
        // The same filter as in GetClearStarAmount, so that cleared and total amounts for one id
        // cover the same attractions.
        const bool counts = subClearStarId == 0 || subClearStarId == attraction.SubClearStarId;
        return counts ? attraction.GetTotalClearStarAmount() : 0;
    });
}

Shared<AttractionGroup> AttractionGroupExtentions::GetAttractionGroup(const List<AttractionGroup>& groups,
                                                                      const Attraction& attraction) {
    return Find(groups, [&](const AttractionGroup& group) {
        // Attractions are compared by Id, so a copy of one finds its group as well.
        return bool(Find(group.Attractions, [&](const Attraction& each) { return each.Id == attraction.Id; }));
    });
}

Shared<Attraction> AttractionGroupExtentions::GetAttraction(const List<AttractionGroup>& groups, int locationId) {
    const auto isThere = [=](const Attraction& attraction) { return attraction.LocationId == locationId; };
    // Groups are searched in list order, and the first attraction with that location wins if
    // several share it.
    for (const AttractionGroup& group : groups)
        if (const auto found = Find(group.Attractions, isThere)) return found;
    return nullptr;
}

int EventCurrentStage::StageIdToLocationIndex() const {
    constexpr int FIRST_LONG_ID = 100'000'000;
    // Tested before the division, so that a missing stage doesn't pass for the place 0.
    if (StageId <= 0) return NoneIndex;
    // Short ids mean the first place. In a long id the digit of the thousands counts from 1:
    // 100002001 / 1000 is 100002, its last digit is 2, and the place is 1. A digit of 0 gives -1,
    // the same as NoneIndex.
    return StageId < FIRST_LONG_ID ? 0 : StageId / 1000 % 10 - 1;
}

// ---- All of them

Shared<AttractionGroup> GuideEventTop::FindAttractionGroup(int difficulty) const {
    return Find(AttractionGroups, [=](const AttractionGroup& group) { return group.Difficulty == difficulty; });
}

bool GuideEventTop::IsDifficultyOpen(int difficulty) const {
    const auto group = FindAttractionGroup(difficulty);
    // The group is checked first, so a difficulty that the event lacks counts as closed.
    return group && group->IsOpen();
}

std::vector<int> GuideEventTop::GetOpenedDifficulty() const {
    std::vector<int> open;
    // The result keeps the order of the groups and is empty where none is open.
    for (const AttractionGroup& group : AttractionGroups)
        if (group.IsOpen()) open.push_back(GetAttractionGroupIndex(group.AttractionDifficultyEnum()));
    return open;
}

int GuideEventTop::GetClearStarAmount(int subClearStarId) const {
    return SumOf(AttractionGroups, [=](const auto& group) { return group.GetClearStarAmount(subClearStarId); });
}

int GuideEventTop::GetTotalStarAmount(int subClearStarId) const {
    return SumOf(AttractionGroups, [=](const auto& group) { return group.GetTotalStarAmount(subClearStarId); });
}

}
