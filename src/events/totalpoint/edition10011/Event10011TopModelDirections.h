#pragma once
#include "events/framework/direction/EventDirectionBase.h"
#include "events/totalpoint/edition10011/EventTotalPointTopManager10011.h"

// The house in its directions. The opening and the ending need only their templates.
namespace Orbwell {

// The shelf, on the background with the house, whose animator has a state for each count of snacks. Those of the others
// are the places: below "Root", by their numbers.
class Event10011SnackLocator : public Behaviour {
public:
    Routine Setup(int stage, int snacks);
    void Show();
    void PlayAnimation();  // those that have come since the last visit, one after the other

private:
    Routine Appear(int seen);

    std::vector<std::string> itemAssets;  // by the stage of the house
    float itemAnimationInterval = 0.3f;
    int itemProgressIndex = 0;

    REFLECT(Event10011SnackLocator, Behaviour, itemAssets, itemAnimationInterval)
};

// Before it are the player's pomm and a guest, another one at each stage. All that moves has a state "Idle".
class Event10011HouseDirection : public EventDirectionBase {
protected:
    enum CharaEnum { MyPomm, EventPomm };
    enum CharaState { Staying, Leaving };

    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    DirectionStateInfo PrepareStateData() const override { return {LeadsOn() ? Leaving : Staying, house.stage}; }
    Routine OnSetUp() override;

    bool LeadsOn() const { return NextDirectionEnumIndex() >= 0; }
    void ShowHouse();
    Routine LeadOn();  // behind a heart

    SnackHouse house;
    Ref<Event10011SnackLocator> snackLocator;

private:
    std::vector<int> eventCharaIds;  // of the guests

    REFLECT(Event10011HouseDirection, EventDirectionBase, eventCharaIds)
};

class Event10011TopModelDirection_Normal : public Event10011HouseDirection {
public:
    Routine PlayDirection() override;

private:
    void Prepare() override;

    float directionChangeDuration = 1;

    REFLECT(Event10011TopModelDirection_Normal, Event10011HouseDirection, directionChangeDuration)
};

// During a mission the pomms are dressed for work. Once that is over, they make the next house.
class Event10011TopModelDirection_Special : public Event10011HouseDirection {
public:
    Routine PlayDirection() override;

private:
    void Prepare() override;
    Routine OnSetUp() override;
    Routine Remodel();
    void HideBgOtherThanHouse();
    Routine PlayedMostly(std::string state);  // by the house, if it knows that

    float bgChangeTiming = 0.8f;  // of the motions before and after

    REFLECT(Event10011TopModelDirection_Special, Event10011HouseDirection, bgChangeTiming)
};

// All who have helped are there.
class Event10011TopModelDirection_Complete : public EventDirectionBase {
    Routine PlayDirection() override;

    REFLECT(Event10011TopModelDirection_Complete, EventDirectionBase)
};

}
