/*
 * Carries pomms into and out of the street by balloon. The way down is one routine: wait for a
 * free cell, hang above it, take the balloon, sink, let go, fall. Update only watches whether that
 * routine still runs and then asks Next() for the state that follows, which is what the returning
 * pomm overrides. On the way up Update does the moving itself, frame by frame, while the balloon
 * is fetched in a routine beside it, and the owner is told to leave at a fixed height.
 */
#include "engine/tween/Tween.h"
#include "town/SE_ID.h"
#include "town/pomm/TownFall.h"
#include "town/pomm/TownShopItem.h"
#include "town/pomm/state/TownPommState.h"
#include "town/street/StreetSounds.h"

// By balloon.
namespace Orbwell {

constexpr Vec3 SKY{0, 9, 0};
// Over the 3 seconds before the release he sinks 3.6 units, from 9 above his cell to 5.4. The rest
// is left to the fall.
constexpr Vec3 SINKING{0, -1.2f, 0};
constexpr float DROP_SOUND_TIME = 0.5f, RELEASE_TIME = 3;

constexpr Vec3 RISING{0.2f, 1.4f, 0};
constexpr float HEAD_START = 0.7f;  // seconds
constexpr float GONE = 10;          // the height at which nobody sees him any more

// Sinks to his place, falls the last piece when the balloon lets him go, and bounces once.
class TownPommStateDescend : public TownPommStateBase, public Referable {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionCameBack);
        descent = Owner().StartRoutine(Descend());
    }
    Shared<IState> Update() override {
        return descent.IsRunning() ? TownPommStateBase::Update() : Create(Next(), Owner());
    }
    // He can be called away in mid-air. The tween moves him independently of the routine, so
    // stopping the routine alone would let him sink on in the next state.
    void OnExit(IState*) override {
        descent.Stop();
        sinking.Kill();
    }

protected:
    // Asked once the descent is over. A derived state changes only where he goes from there, not
    // how he comes down.
    virtual TownPommState Next() const { return TownPommState::QUEST_WALK; }

private:
    Point FreeCell() const {
        const TownPommController::Range& range = Controller().range;
        // Column minX of his range, with a row drawn at random. The loop in Descend calls this
        // once a frame, so each try may start from another row.
        return Manager().Grid().NearFree({range.minX, range.Random().y}, true, true);
    }

    // Where all is taken he waits outside.
    Routine Descend() {
        Point cell = FreeCell();
        for (; cell == Point::None; cell = FreeCell()) co_await NextFrame();
        Owner().UpdatePoint(cell);
        Transform& place = Owner().Object().Transform();
        place.position = Manager().Field().PointToPosition(cell) + SKY;

        // Awaited, so he does not begin to sink before the balloon has been taken.
        co_await Owner().Take(TownShopItem::BalloonTemplateID);
        sinking = LocalMoveTo(place, place.position + SINKING * RELEASE_TIME, RELEASE_TIME).SetEase(Ease::Linear);
        co_await Seconds(DROP_SOUND_TIME);
        // Half a second into the sinking. The wait for the tween below then covers the remaining
        // 2.5 seconds.
        PlayOnStreet(SE_ID::TOWN_POMM_COMEBACK_AIR_DROP);
        co_await sinking;
        Owner().ReleaseBalloon();
        PlayOnStreet(SE_ID::TOWN_POMM_COMEBACK_RELEASE);
        // The fall is handed the speed he was sinking at, -1.2.
        co_await FallAndBounce(place, Model(), {SINKING.y});
    }

    RoutineHandle descent;
    Tween sinking;
};

// Somebody who comes home is glad, and waits to be greeted.
class TownPommStateCameBack : public TownPommStateDescend {
public:
    using TownPommStateDescend::TownPommStateDescend;

    void Start() override {
        TownPommStateDescend::Start();
        Model().ChangeFace(Net::CharaModelFaceType::Glad);
    }

private:
    TownPommState Next() const override { return TownPommState::CAME_BACK_WALK; }
};

// Nothing here moves him or ends the state: he stands facing the camera with his wish shown, and a
// tap goes to the owner.
class TownPommStateCameBackWalk : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Owner().CreateGoodEffect();
        Emotion().ShowEmotion(Owner().Wish(), true);
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionIdle);
        Model().ChangeFace(Net::CharaModelFaceType::Glad);
    }
    void OnTap() override { Owner().OnStrollTap(); }
};

// Floats away.
class TownPommStateAscend : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().HideEmotion();
        Controller().RotationTo({1, 0});
        Model().PlayMotion(TownMotion::MotionFriendRequest);
        // Not awaited, and the handle is not kept: he rises from the first frame, whether or not
        // the balloon is there yet.
        Owner().StartRoutine(Owner().Take(TownShopItem::BalloonTemplateID));
    }
    Shared<IState> Update() override {
        Controller().MoveDelta(RISING * Time::DeltaTime());
        // From the ground at 1.4 units a second this takes about 7 seconds, in which he drifts
        // some 1.4 units sideways.
        if (Owner().Object().Transform().position.y >= GONE) Owner().Leave();
        return TownPommStateBase::Update();
    }
};

// The player has sent him to a friend, so he hops off at once.
class TownPommStateVisitFriend : public TownPommStateAscend {
public:
    using TownPommStateAscend::TownPommStateAscend;

    void Start() override {
        TownPommStateAscend::Start();
        // Done in one step, on top of the steady rise: 0.7 seconds' worth is 0.98 up and 0.14
        // aside.
        Controller().MoveDelta(RISING * HEAD_START);
        PlayOnStreet(SE_ID::TOWN_POMM_SEND_FLY);
    }
};

static const TownPommStateBase::Entry<TownPommStateDescend> FRIEND_POMM_ENTER_STATE(TownPommState::FRIEND_POMM_ENTER);
static const TownPommStateBase::Entry<TownPommStateCameBack> CAME_BACK_STATE(TownPommState::CAME_BACK);
static const TownPommStateBase::Entry<TownPommStateCameBackWalk> CAME_BACK_WALK_STATE(TownPommState::CAME_BACK_WALK);
static const TownPommStateBase::Entry<TownPommStateVisitFriend> VISIT_FRIEND_STATE(TownPommState::VISIT_FRIEND);
static const TownPommStateBase::Entry<TownPommStateAscend> LEAVES_BY_BALLOON_STATE(
    TownPommState::FRIEND_POMM_TIME_OUT_LEAVE);

}
