/*
 * Holds the states in which a pomm stays on his spot. Idle and quest set the motion once and have
 * no end of their own, so somebody else must change them. The reaction to a tap lasts 2 seconds by
 * the clock, however long its motion is, and then leads to RANDOM_WALK.
 */
#include "town/pomm/state/TownPommState.h"

// Those who only stand there.
namespace Orbwell {

constexpr double REACTION_TIME = 2;

class TownPommStateIdle : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().HideEmotion();
        Model().PlayMotion(TownMotion::MotionIdle);
    }
};

// Until the screen about him has closed.
class TownPommStateQuest : public TownPommStateIdle {
public:
    using TownPommStateIdle::TownPommStateIdle;
};

class TownPommStateReaction : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionGladTap);
        endTime = Time::Now() + REACTION_TIME;
    }
    Shared<IState> Update() override {
        // Compared with a fixed end time, so the length does not depend on the frame rate.
        if (Time::Now() < endTime) return TownPommStateBase::Update();
        return Create(TownPommState::RANDOM_WALK, Owner());
    }

private:
    double endTime = 0;
};

static const TownPommStateBase::Entry<TownPommStateIdle> IDLE_STATE(TownPommState::IDLE);
// Behaves like IDLE but has an id of its own, by which CharaRewardTime recognises the partner.
static const TownPommStateBase::Entry<TownPommStateQuest> QUEST_STATE(TownPommState::QUEST);
static const TownPommStateBase::Entry<TownPommStateReaction> REACTION_STATE(TownPommState::REACTION);

}
