#pragma once
#include "events/framework/direction/EventDirectionBase.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// A short show, such as the opening of an event, which then leads on to another direction by itself.
class EventPerformanceDirectionBase : public EventDirectionBase {
public:
    MEMBER_ENUM(PerformanceMode, int, TimeLimit, AnimationLimit)

    struct AnimationLimitInfo {
        Ref<Animator> targetLimitAnimator;
        std::string targetLimitAnimatorStateName;
        float targetLimitAnimatorStatePlayLength = 1;  // of the state's own
        FIELDS(Optional(targetLimitAnimator), targetLimitAnimatorStateName, targetLimitAnimatorStatePlayLength)
    };

    Routine PlayDirection() override;

protected:
    virtual void OnPlayDirection();
    virtual Routine Perform() { return {}; }  // what has to happen before its time begins to count
    virtual Routine ChangeToNextDirection();

private:
    bool IsAnimationOver() const;

    PerformanceMode performanceMode = PerformanceMode::TimeLimit;
    float timeLimit = 0;
    AnimationLimitInfo animationLimitInfo;
    int changeDirectionFadeType = -1;  // of the top's masks, in place of the color
    Color changeDirectionFadeColor{0, 0, 0, 1};

    REFLECT(EventPerformanceDirectionBase, EventDirectionBase, performanceMode, timeLimit, animationLimitInfo,
            changeDirectionFadeType, changeDirectionFadeColor)
};

}
