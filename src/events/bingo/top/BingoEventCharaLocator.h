#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class BingoEventOutGameData;
class EventPommController;

// Who stands behind the card: the player's partner and three others, before the background of the event.
class BingoEventCharaLocator : public Behaviour {
public:
    MEMBER_ENUM(BgState, int, Idle, Ending, Complete)  // the places of their names in the event's data

    Routine SetUp(Ref<BingoEventOutGameData> data);
    void SetBackground(Ref<GameObject> background);
    void OnUpdateMyChara(int charaId);

    void Play(const std::string& state) const;
    void PlayBackground(BgState state) const;
    Routine PlayEnding();
    Guard MakeRoom();  // for leaps below the card

private:
    std::vector<int> ChooseEventCharas(int partnerId) const;
    Routine PlaceEventCharas(int partnerId);
    std::vector<Ref<EventPommController>> Everybody() const;
    Routine PlayLater(Ref<GameObject> place, std::string state);
    void Raise(float by);

    std::vector<Ref<GameObject>> eventCharaRoots;
    Ref<GameObject> myCharaRoot;
    Ref<GameObject> view;         // their camera
    float rise = 0;               // with which it makes room
    std::optional<float> height;  // at which it stands else
    Tween rising;

    Ref<BingoEventOutGameData> look;
    Ref<Animator> background;
    std::vector<int> placed;
    RoutineHandle placing, changing;

    REFLECT(BingoEventCharaLocator, Behaviour, eventCharaRoots, myCharaRoot, view, rise)
};

}
