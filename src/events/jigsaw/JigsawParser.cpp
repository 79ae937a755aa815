#include "events/jigsaw/JigsawParser.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Text.h"
#include "model/event/adventure/AdventureEventBehaviour.h"

namespace Orbwell::JigsawParser {

using Behaviours = Net::List<Net::AdventureEventBehaviour>;

Shared<Net::Jigsaw> JigsawOf(int eventId, const Net::JigsawEventStageGroup& group,
                             const Net::UserJigsawEventStatus& status) {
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
    for (const Net::JigsawEventStageGroup& group : groups) Data().Jigsaw.Save(JigsawOf(eventId, group, status));
}

// Its first parameters are the picture's id and bundle.
void AddJigsawMaster(int eventId, const Behaviours& behaviours) {
    for (const Net::AdventureEventBehaviour& each : behaviours)
        if (each.BehaviourType == JigsawAsset && !each.IntParams.empty() && !each.StringParams.empty())
            Data().Jigsaw.Save(std::make_shared<Net::Jigsaw>(
                Net::Jigsaw{.EventId = eventId, .Id = each.IntParams[0], .Path = ToLower(each.StringParams[0])}));
}

Shared<Net::AdventureEventBehaviour> TryGet(const Behaviours& behaviours, int type) {
    return Find(behaviours, [=](const Net::AdventureEventBehaviour& each) { return each.BehaviourType == type; });
}

std::optional<UserJigsaw> TryConvert(const Behaviours& behaviours) {
    const auto status = TryGet(behaviours, JigsawStatus);
    if (!status || status->IntParams.size() < 2) return std::nullopt;
    return UserJigsaw{.Id = status->IntParams[0], .CurrentIndex = status->IntParams[1]};
}

}
