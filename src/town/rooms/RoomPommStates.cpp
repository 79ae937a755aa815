/*
 * Tells how a pomm in a room behaves, frame by frame and when tapped. One state watches the
 * displays and greets on a tap; the other faces the camera and asks again and again until a tap
 * fulfils the wish. Both keep time by comparing the clock with stored moments, where infinity
 * means that the thing won't happen by itself. The static entries at the end tie these two classes
 * to the state values of the rooms.
 */
#include "town/rooms/RoomPommStates.h"
#include "core/sound/PlaySE.h"
#include "engine/base/Random.h"
#include "town/SE_ID.h"

namespace Orbwell {

constexpr double GREETING_TIME = 2;
constexpr float SHORTEST_WISH = 2, LONGEST_WISH = 3;  // from one time that he asks to the next

// ---- Watching

void RoomPommStateWatch::Start() {
    Who().FaceShow();
    // A random point in the motion keeps pomms that start together out of step.
    Watch(GameRandom().Range(0.f, 1.f));
}

void RoomPommStateWatch::Watch(float normalizedTime) {
    Model().PlayMotion(TownMotion::MotionDecoWatching, normalizedTime);
    // The motion needs no restart until a walk or a greeting interrupts it, and both of these set
    // a new time.
    nextAnimationTime = NEVER;
    nextTapTime = Time::Now();
}

Shared<IState> RoomPommStateWatch::Update() {
    // MoveUpdate is called only while he has somewhere to go, and its true result counts as
    // arrival, so he already stands in that same frame.
    if (Controller().IsMove() && !Controller().MoveUpdate()) Walk();
    else Stand();
    return TownPommStateBase::Update();
}

void RoomPommStateWatch::Walk() {
    // Set anew in each walking frame, so that he begins to watch in the first later frame in which
    // he stands. Until then taps bring only the sound.
    nextAnimationTime = Time::Now();
    nextTapTime = NEVER;
}

void RoomPommStateWatch::Stand() {
    Who().FaceShow();
    if (Time::Now() > nextAnimationTime) Watch(0);
}

void RoomPommStateWatch::OnTap() {
    PlaySE(SE_ID::POMM_FOOTSTEP);
    if (Time::Now() <= nextTapTime) return;
    Model().PlayMotion(Who().TapMotion());
    // Both times are the same: after a tap at 10 he greets until 12, further taps only sound, and
    // the first standing frame after 12 starts the watching motion, which lets him feel taps
    // again.
    nextAnimationTime = nextTapTime = Time::Now() + GREETING_TIME;
}

// ---- Wishing: he faces the player, and asks again and again

class RoomPommStateReward : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    Shared<IState> Update() override {
        const double now = Time::Now();
        if (Controller().IsMove() && !Controller().MoveUpdate()) {
            // The wish is due as soon as he arrives, because the check below also accepts an equal
            // time.
            nextAnimationTime = now;
            return TownPommStateBase::Update();
        }
        Controller().FaceCamera();
        if (now >= nextAnimationTime) {
            Model().PlayMotion(TownMotion::MotionDecoWant);
            nextAnimationTime = now + GameRandom().Range(SHORTEST_WISH, LONGEST_WISH);
        }
        return TownPommStateBase::Update();
    }

    void OnTap() override {
        PlaySE(SE_ID::COLLECTION_ROOM_POMM_REWARD);
        Model().PlayMotion(TownMotion::MotionDecoGlad);
        // Stops the asking, which would otherwise cut off the glad motion after at most three
        // seconds.
        nextAnimationTime = std::numeric_limits<double>::infinity();
        Owner().DoQuest();
    }

private:
    double nextAnimationTime = 0;
};

// ---- The same in all rooms

using Watching = TownPommStateBase::Entry<RoomPommStateWatch>;
using Wishing = TownPommStateBase::Entry<RoomPommStateReward>;
static const Watching COLLECTION_WATCH(TownPommState::COLLECTION_ROOM_WATCH);
static const Wishing COLLECTION_REWARD(TownPommState::COLLECTION_ROOM_REWARD);
// Those whose wish comes later only watch; a tap on them greets and starts no quest.
static const Watching COLLECTION_NEXT_REWARD(TownPommState::COLLECTION_ROOM_NEXT_REWARD);
static const Watching VIEWER_WATCH(TownPommState::DECO_VIEWER_WATCH);
static const Wishing VIEWER_REWARD(TownPommState::DECO_VIEWER_REWARD);
static const Watching VIEWER_NEXT_REWARD(TownPommState::DECO_VIEWER_NEXT_REWARD);
static const Watching MEDAL_WATCH(TownPommState::MEDAL_ROOM_WATCH);

}
