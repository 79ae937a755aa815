#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

namespace Net {
enum class TotalPointEventRewardType : int;
}

class EventPommController;
class EventTopBackGroundBase;

// The team on its cart: one stands in front, and the others push the lever in turns. A mission lies in its way. There
// are several roads, each with a look of its own.
class EventTopBackGroundManager10006 : public Behaviour {
public:
    void StartBGLoopAnimation(bool isOver, Net::TotalPointEventRewardType next);
    void SetDrivingFlag(bool driving) { isDriving = driving; }
    Routine PlayStart(Net::TotalPointEventRewardType next);
    Routine PlayRewardComplete();
    void GivePickel();  // to the one in front

    int RoadCount() const { return int(roads.size()); }
    void ShowRoad(int road);
    Routine ChangeRoad(int road);

private:
    void OnFrame() override;
    Ref<EventPommController> MemberAt(std::size_t place) const;
    Routine PlayTogether(std::string motion);
    void SetSpeed(float speed);

    std::vector<Ref<GameObject>> teamCharacterPlaces;
    Ref<GameObject> pickelObject;
    std::vector<Ref<EventTopBackGroundBase>> roads;
    std::vector<Ref<Animator>> bgAnimators;
    Ref<Animator> leverAnimator, startAnimator;
    Ref<GameObject> missionObject, completeObject;

    bool isDriving = true;
    int currentIndex = 0;  // of the one who pushes next
    int currentRoad = 0;

    REFLECT(EventTopBackGroundManager10006, Behaviour, teamCharacterPlaces, Optional(pickelObject), roads, bgAnimators,
            leverAnimator, startAnimator, Optional(missionObject), Optional(completeObject))
};

}
