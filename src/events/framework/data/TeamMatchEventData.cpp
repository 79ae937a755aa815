/*
 * Loads the look of the team rows on demand.
 */
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/top/EventUtilityBase.h"

namespace Orbwell {

void EventTeamMatchOutGameData::LoadListItemData(Action<Ref<EventTeamMatchListItemData>> onLoaded) const {
    // Lowered first, so the data may write the name in any case.
    const std::string name = ToLower(listItemDataABString);
    AssetBundleLoader::I()->Load<EventTeamMatchListItemData>(name, onLoaded, {}, {.isOptional = true});
}

}
