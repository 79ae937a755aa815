#pragma once
#include "events/framework/top/EventTopManagerBase.h"

namespace Orbwell {

namespace Net {
struct TeamMatchEventChallengeMission;
struct TeamMatchEventDailyRecord;
struct TeamMatchEventTop;
}

class EventTeamMatchTopModelManager;
class EventTeamMatchTopUiManager;

// The top of a match between two teams, whose balloons rise through the day. Scenery and layout follow the same state:
// the player has still to join a team, plays for it, sees what a play has changed, or the match is over.
class EventTeamMatchTopManager : public EventTopManagerBase {
public:
    static Ref<EventTeamMatchTopManager> I() { return Current<EventTeamMatchTopManager>(); }

    Net::TeamMatchEventTop& Match() const;
    Ref<EventTeamMatchTopUiManager> EventTopUiManager() const;
    Ref<EventTeamMatchTopModelManager> EventTopModelManager() const;
    int State() const { return state; }  // of both; -1 where nothing can be shown

    void SetInputEnabled(bool enabled) override;

    // A past day, with its balloons and its ranking. When the player has seen it, the top opens anew.
    void OpenRecordScene(Shared<Net::TeamMatchEventDailyRecord> record);

    // Somebody has cheered the player.
    static void OnReceivePushNotification();

    // ---- The challenges, watched each second. An end tells which one is to be shown next, if any

    Event<Shared<Net::TeamMatchEventChallengeMission>> onChallengeStart, onChallengeEnd;
    Event<> onTimeUpdate;

protected:
    Routine Prepare() override;
    Routine OnSetup() override;
    void OnClose() override;
    Routine EventTutorialProcess() override;

private:
    int NextState() const;
    Routine ChallengeMissionMonitor();
    Routine OpenRecordSceneAsync(Shared<Net::TeamMatchEventDailyRecord> record);

    int state = -1;
    RoutineHandle challengeMissionMonitor, recordScene;

    REFLECT(EventTeamMatchTopManager, EventTopManagerBase)
};

}
