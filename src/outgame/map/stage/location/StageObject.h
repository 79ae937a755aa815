#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

class MapLocationControl;

// Something in a location that moves, makes sounds and, with a box collider, answers a tap.
class StageObject : public Behaviour {
public:
    // OneShot plays for the first tap only, EndRetry for each. ChangeAnimation moves all the time, and plays the state
    // `attribute` in between.
    MEMBER_ENUM(AnimationStatus, int, None = -1, OneShot = 1, EndRetry = 2, ChangeAnimation = 3)

    void OnTap();

    // ---- Sounds, which the events of its clips name by their numbers

    void SetMapLocationControl(MapLocationControl& control);
    std::vector<int> GetSEIds() const;
    void PlaySE(int id);
    void PlayLoopSE(int id);

    // ---- Only other editions call these

    bool IsPlayNextAnimation() const { return animationStatus == AnimationStatus::ChangeAnimation && IsPlaying(); }

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    bool IsPlaying() const { return play.IsRunning(); }
    Routine Play();
    Routine PlayNext();
    Routine PlayAnimation(int state);

    AnimationStatus animationStatus = AnimationStatus::None;
    std::string attribute;
    Ref<Animator> animator;

    int nameHash = 0;  // of its own state
    int playCount = 0;
    RoutineHandle play;
    Ref<MapLocationControl> mapLocation;

    REFLECT(StageObject, Behaviour, animationStatus, attribute, Own(animator))
    METHODS(OnTap, PlaySE, PlayLoopSE)
};

}
