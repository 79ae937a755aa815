#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {

class EventTopManagerBase;

// What the top of an event is made of: the main asset of its bundle. Kinds derive from it for what else they need.
class EventTopDataBase : public Asset {
public:
    // A bundle with the template that is named like it.
    struct DataWithKeyAndAssetPath {
        std::string key, data;
        FIELDS(key, data)
    };

    bool IsTeamEvent = false;
    bool IsPlayOpenning = true;
    bool IsPlayInvitationCard = false;
    int OpenningIndex = -1;  // of the direction that opens the event; none below 0
    Template<EventTopManagerBase> EventTopManager;

    // Parts by the names of their members; directions and layouts by the values, where the keys are only for readers.
    std::vector<DataWithKeyAndAssetPath> UiPartsAssetPathArray, ModelDirectionAssetPathArray, UiLayoutAssetPathArray;

    // Empty, where there is none.
    std::string GetOpeningAssetPath() const;
    std::string GetUiPartsAssetPath(std::string_view key) const;
    std::string GetModelDirectionAssetPath(int index) const;
    std::string GetUiLayoutAssetPath(int index) const;

    REFLECT(EventTopDataBase, Asset, IsTeamEvent, IsPlayOpenning, IsPlayInvitationCard, OpenningIndex,
            Optional(EventTopManager), UiPartsAssetPathArray, ModelDirectionAssetPathArray, UiLayoutAssetPathArray)
};

}
