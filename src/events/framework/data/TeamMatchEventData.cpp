#include "events/framework/data/TeamMatchEventData.h"
#include "assets/AssetBundleLoader.h"

namespace Orbwell {

void EventTeamMatchOutGameData::LoadListItemData(Action<Ref<EventTeamMatchListItemData>> onLoaded) const {
    AssetBundleLoader::I()->Load<EventTeamMatchListItemData>(listItemDataABString, onLoaded);
}

}
