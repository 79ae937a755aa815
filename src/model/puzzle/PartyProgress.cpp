/*
 * Evaluates the progress of a party: its total, one member's entry, the best members and running
 * totals. Each answer is worked out afresh from the list, so nothing has to be kept in step with
 * it.
 */
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/InGameMissionProgress.h"

namespace Orbwell::Net {

SERIALIZER(PartyProgress, InGameMissionProgresses)

int PartyProgress::MissionValueSum() const {
    int sum = 0;
    for (const auto& member : InGameMissionProgresses) sum += member.MissionValue;
    return sum;
}

Shared<InGameMissionProgress> PartyProgress::FindTargetUsersMissionProgress(int userId) const {
    for (std::size_t i = 0; i < InGameMissionProgresses.size(); ++i)
        if (InGameMissionProgresses[i].UserId == userId) return InGameMissionProgresses.Share(i);
    // Null means that the user is not in the list.
    return nullptr;
}

std::vector<int> PartyProgress::MvpUserIds() const {
    // Starts at the lowest int, so that values of 0 or below can also be the greatest.
    int greatest = std::numeric_limits<int>::min();
    for (const auto& member : InGameMissionProgresses) greatest = std::max(greatest, member.MissionValue);
    std::vector<int> ids;
    // A second pass collects ties: values 5, 9 and 9 give two ids. An empty list gives none.
    for (const auto& member : InGameMissionProgresses)
        if (member.MissionValue == greatest) ids.push_back(member.UserId);
    return ids;
}

int PartyProgress::AccumulatedMissionValue(int userId) const {
    int sum = 0;
    for (const auto& member : InGameMissionProgresses) {
        sum += member.MissionValue;
        // Stops at the user, whose own value is included. With values 10, 20 and 30 the second
        // member gets 30, so the result depends on the order of the list.
        if (member.UserId == userId) return sum;
    }
    // A user who is not in the list gets 0, not the sum of all.
    return 0;
}

}
