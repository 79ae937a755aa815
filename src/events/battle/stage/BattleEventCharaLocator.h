#pragma once
#include "core/Game.h"

namespace Orbwell {

// Where pomms stand on the top of the league: the player's and the rival's, each on a stand, and those who have come to
// watch while the player wins.
class BattleEventCharaLocator : public Behaviour {
public:
    Routine CreateCharaStands(std::string bundle);
    Routine SetMyChara(int charaId);
    Routine SetRivalChara(int charaId);  // ends when he has made his entrance
    Routine SetWatcherCharas(std::vector<int> charaIds);
    int MostWatchers() const { return int(watcherCharaRoots.size()); }

private:
    void OnFrame() override;

    Ref<GameObject> myCharaRoot, rivalCharaRoot, myCharaStandRoot, rivalCharaStandRoot;
    std::vector<Ref<GameObject>> watcherCharaRoots;

    float myCharaAnimInterval = 0, rivalCharaAnimInterval = 0;  // since the last motion, and at rest

    REFLECT(BattleEventCharaLocator, Behaviour, myCharaRoot, rivalCharaRoot, myCharaStandRoot, rivalCharaStandRoot,
            watcherCharaRoots)
};

// The same place when the event is over: the pomms that it was about.
class BattleEventCharaLocatorExpiredEvent : public Behaviour {
public:
    Routine SetEventCharas(std::vector<int> charaIds);

private:
    std::vector<Ref<GameObject>> eventCharaRoots;

    REFLECT(BattleEventCharaLocatorExpiredEvent, Behaviour, eventCharaRoots)
};

}
