#pragma once
#include "events/framework/top/EventTopManagerBase.h"

namespace Orbwell {

// The top of a total-point event or an adventure that is made of layouts. It keeps the sounds that the event's data
// name, and teaches what is new. An edition says which lessons it has; most need nothing else:
//
//     std::vector<Lesson> EventTotalPointTopManager10011::Lessons() const {
//         return {{"outgame_interval"}, {"outgame_special", IsInMission()}};
//     }
class EventTotalPointTopManagerBase : public EventTopManagerBase {
protected:
    struct Lesson {
        std::string name;  // as EventTutorial::Boot wants it
        bool isDue = true;
    };

    Routine OnSetup() override;  // editions await it last
    void OnClose() override;

    virtual std::vector<Lesson> Lessons() const { return {}; }  // each comes once, one after the other
    virtual bool IsReminding() const { return true; }           // of what waits on the map, behind them

private:
    Routine EventTutorialProcess() override;

    REFLECT(EventTotalPointTopManagerBase, EventTopManagerBase)
};

// What the player has seen last on the top of an event, on this device: by its number, or -1.
namespace EventTotalPointUtility {

int LoadProgress(int eventId, std::string_view name);
void SaveProgress(int eventId, std::string_view name, int index);

int LoadDirectionProgress(int eventId);
void SaveDirectionProgress(int eventId, int currentDirectionIndex);

}

}
