#pragma once
#include "events/framework/direction/EventDirectionBase.h"

namespace Engine {
class Animator;
}

namespace Orbwell {

// A short show, such as the opening or the ending of an event, which then leads on to another direction by itself. Most
// need only their template.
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

    std::string performanceStateName;  // that everything plays; none: what each begins with
    int bgmId = 0;                     // its own music, which ends with it
    bool isEnding = false;             // that of the event, which is shown once
    int followingDirection = -1;       // in place of the one that the top has chosen

    PerformanceMode performanceMode = PerformanceMode::TimeLimit;
    float timeLimit = 0;
    AnimationLimitInfo animationLimitInfo;
    int changeDirectionFadeType = -1;  // of the top's masks, in place of the color
    Color changeDirectionFadeColor{0, 0, 0, 1};

    REFLECT(EventPerformanceDirectionBase, EventDirectionBase, performanceStateName, bgmId, isEnding,
            followingDirection, performanceMode, timeLimit, animationLimitInfo, changeDirectionFadeType,
            changeDirectionFadeColor)
};

}
