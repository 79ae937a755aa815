/*
 * Gives the scenery the state that EventTeamMatchTopManager has worked out, so scenery and layout
 * rest on one decision.
 */
#pragma once
#include "events/framework/top/EventTopModelManagerBase.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"

namespace Orbwell {

class EventTeamMatchTopModelDirectionBase;

class EventTeamMatchTopModelManager : public EventTopModelManagerBase {
public:
    // The order must match TopUiLayoutState up to End, since both managers are handed the same
    // int.
    MEMBER_ENUM(DirectionState, int, Entry, Normal, Result, End)

    Ref<EventTeamMatchTopModelDirectionBase> CurrentDirection() const;

    bool IsAfterEntryScene = false;                       // the player has just joined his team
    Shared<Net::TeamMatchEventDailyRecord> CahcedRecord;  // while that day is being brought to the screen

protected:
    const EnumInfo& EventTopDirectionEnumType() const override { return InfoOf(DirectionState()); }
    int PrepareDirectionData() const override { return EventTeamMatchTopManager::I()->State(); }

private:
    REFLECT(EventTeamMatchTopModelManager, EventTopModelManagerBase)
};

}
