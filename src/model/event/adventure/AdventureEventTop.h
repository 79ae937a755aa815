#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

enum class AdventureEventBehaviourType : int;
struct AdventureEventBehaviour;
struct AdventureEventCutScene;
struct AdventureEventStageInfo;
struct EventCommunicateInfo;

struct AdventureEventTop : Model<AdventureEventTop> {
    Shared<AdventureEventStageInfo> StageInfo;  // its stages and rewards, and how far the player is
    Shared<AdventureEventCutScene> CutScene;
    std::string CharaIntervalInfo;         // who rests, see UserEventTeam::SetBreakTimeParam
    int CharaIntervalResetCoinAmount = 0;  // what it costs to end that
    List<AdventureEventBehaviour> Behaviours;
    Shared<Net::EventCommunicateInfo> EventCommunicateInfo;  // what friends have sent

    bool HasPoint() const;    // the player has begun
    bool IsComplete() const;  // he is at the last stage, where there is nothing more to do
    Shared<AdventureEventBehaviour> GetBehaviour(AdventureEventBehaviourType type) const;  // the first one
};

// What the top is to show, and what it showed before the last play, if there is a change to be seen: the name of a
// direction, and how far its scenery has come.
struct AdventureEventCutScene : Model<AdventureEventCutScene> {
    List<std::string> BeforeParams;
    List<std::string> CurrentParams;
};

// Nobody sends it yet.
struct AdventureEventPlayLog : Model<AdventureEventPlayLog> {
    List<int> CollectItemCounts;
    List<int> IntParams;
    List<int> StringParams;
};

}
