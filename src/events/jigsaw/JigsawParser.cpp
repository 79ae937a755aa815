/*
 * Turns what the server tells about jigsaw events and adventures into Net::Jigsaw records and
 * saves them in the JigsawData cache. For a jigsaw event, each group's number is compared with the
 * player's current StageGroup. An adventure carries its pictures, and the player's place in them,
 * as behaviours whose parameters have a meaning by position.
 */
#include "events/jigsaw/JigsawParser.h"
#include "data/GlobalDataManager.h"
#include "data/cache/JigsawData.h"
#include "engine/base/Text.h"
#include "model/event/adventure/AdventureEventBehaviour.h"
#include "model/event/adventure/AdventureEventTop.h"

namespace Orbwell::JigsawParser {

using BehaviourType = Net::AdventureEventBehaviourType;

Shared<Net::Jigsaw> JigsawOf(int eventId, const Net::JigsawEventStageGroup& group,
                             const Net::UserJigsawEventStatus& status) {
    // With StageGroup 3 in an event that isn't complete, groups 1 and 2 are completed, 3 is
    // reached but not completed, and 4 is neither. A complete event makes all of them both.
    const bool isReached = status.IsComplete || group.Group <= status.StageGroup;
    return std::make_shared<Net::Jigsaw>(
        Net::Jigsaw{.EventId = eventId,
                    .Id = group.Id,
                    .Path = ToLower(group.JigsawAsset),
                    .IsCompleted = status.IsComplete || group.Group < status.StageGroup,
                    .IsSharable = isReached && group.CanShareIfCompleted,
                    .ShareParam = group.ShareParam,
                    .shareCampaignBalloonAssetName = group.ShareBalloonAsset});
}

void AddJigsawMaster(int eventId, const Net::List<Net::JigsawEventStageGroup>& groups,
                     const Net::UserJigsawEventStatus& status) {
    for (const Net::JigsawEventStageGroup& group : groups) Data<JigsawData>().Save(JigsawOf(eventId, group, status));
}

// Its first parameters are the picture's id and bundle.
void AddJigsawMaster(int eventId, const Net::AdventureEventTop& adventure) {
    // Both lists are checked because element 0 of each is read.
    for (const Net::AdventureEventBehaviour& each : adventure.Behaviours)
        if (each.BehaviourType == BehaviourType::JigsawAsset && !each.IntParams.empty() && !each.StringParams.empty())
            Data<JigsawData>().Save(std::make_shared<Net::Jigsaw>(
                Net::Jigsaw{.EventId = eventId, .Id = each.IntParams[0], .Path = ToLower(each.StringParams[0])}));
}

std::optional<UserJigsaw> TryConvert(const Net::AdventureEventTop& adventure) {
    const auto status = adventure.GetBehaviour(BehaviourType::JigsawStatus);
    // The picture's id and the current index are both needed; with fewer numbers there is no
    // status.
    if (!status || status->IntParams.size() < 2) return std::nullopt;
    return UserJigsaw{.Id = status->IntParams[0], .CurrentIndex = status->IntParams[1]};
}

}
