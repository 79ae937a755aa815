#pragma once
#include "core/text/Message.h"
#include "engine/base/Math.h"
#include "events/framework/data/EventResultDataBase.h"
#include "events/framework/top/EventTopDataBase.h"

// Events in which the points of all plays add up.
namespace Orbwell {

// The top of an edition that a class of its own leads.
class EventTotalPointOutGameData : public Asset {
public:
    std::string ViewModelName;  // of that class
    Template<Transform> EventTopUI, EventTopRewardListUI, StandByPommListItem, EventTopRewardListItemUI,
        RewardListDialog;
    Template<Transform> ShopDialog;       // none where there is no shop
    std::vector<std::uint32_t> audioIds;  // for the list of rewards to appear, and for its next one
    std::vector<Template<Transform>> effects;
    Message getRewardMessage{};

    REFLECT(EventTotalPointOutGameData, Asset, ViewModelName, EventTopUI, EventTopRewardListUI, StandByPommListItem,
            EventTopRewardListItemUI, RewardListDialog, ShopDialog, audioIds, effects, getRewardMessage)
};

// Tops that a manager leads.
class EventTotalPointSecOutGameData : public EventTopDataBase {
public:
    struct SeData {
        std::string Name;
        std::uint32_t SeId = 0;
        FIELDS(Name, SeId)
    };

    std::vector<std::uint32_t> SeIds() const;

    // ---- Only other editions call these

    std::uint32_t GetSeId(std::string_view name) const;  // 0 for a name that it doesn't know

private:
    std::vector<SeData> seData;

    REFLECT(EventTotalPointSecOutGameData, EventTopDataBase, seData)
};

class EventTotalPointPuzzleOutGameData : public EventTopDataBase {
    REFLECT(EventTotalPointPuzzleOutGameData, EventTopDataBase)
};

// A result that an edition's own step plays in its panel.
class EventTotalPointInGameData : public Asset {
public:
    std::string ResultStateType;  // the name of that step's class
    Template<Transform> UIResultPanel;

    REFLECT(EventTotalPointInGameData, Asset, ResultStateType, Optional(UIResultPanel))
};

// Results that are a graph of states.
class EventTotalPointSecInGameData : public EventResultDataBase {
    REFLECT(EventTotalPointSecInGameData, EventResultDataBase)
};

class EventTotalPointJigsawInGameData : public EventResultDataBase {
    REFLECT(EventTotalPointJigsawInGameData, EventResultDataBase)
};

}
