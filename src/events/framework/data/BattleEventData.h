#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Engine {
class Sprite;
}

// The battle league.
namespace Orbwell {

class BattleEventOutGameData : public Asset {
public:
    static std::string OpeningDirectionPath(int eventId) { return fmt::format("battle_event_op_{}.ab", eventId); }

    std::string eventTopPrefabPath;
    std::string eventTopAbString = "uibattleeventtop";
    Template<Transform> EventCharaLocator, EventCharaLocatorExpiredEvent;  // where its pomms stand, now and afterwards
    Ref<Sprite> vsSprite;
    std::vector<std::uint32_t> audioIds;
    bool IsShowOP = false;
    std::vector<int> EventCharaIds;

    REFLECT(BattleEventOutGameData, Asset, eventTopPrefabPath, eventTopAbString, EventCharaLocator, vsSprite, audioIds,
            IsShowOP, EventCharaLocatorExpiredEvent, EventCharaIds)
};

class EventBattleResultUIData : public Asset {
public:
    std::string BattleEventResultPanelAbString;

    REFLECT(EventBattleResultUIData, Asset, BattleEventResultPanelAbString)
};

}
