#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "town/pomm/TownShopItem.h"
#include "town/pomm/state/TownPommState.h"

// By balloon.
namespace Orbwell {

constexpr Vec3 SKY{0, 9, 0};
constexpr Vec3 SINKING{0, -1.2f, 0};
constexpr float GRAVITY = -9.8f;
constexpr float BOUND_RATE = 0.5f;
constexpr float DROP_SOUND_TIME = 0.5f, RELEASE_TIME = 3;

constexpr Vec3 RISING{0.2f, 1.4f, 0};
constexpr float HEAD_START = 0.7f;  // seconds
constexpr float GONE = 10;          // the height at which nobody sees him any more

// Sinks to his place, falls the last piece when the balloon lets him go, and bounces once.
class TownPommStateDescend : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        const TownPommController::Range& range = Controller().range;
        const Point place = Manager().Grid().NearFree({range.minX, range.Random().y}, true, true);
        Owner().UpdatePoint(place);
        Owner().Object().Transform().position = Manager().Field().PointToPosition(place) + SKY;
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionCameBack);
        Owner().StartRoutine(Sink(std::static_pointer_cast<TownPommStateDescend>(shared_from_this())));
    }

    Shared<IState> Update() override {
        const float step = Time::DeltaTime();
        if (isReleased) speed.y += GRAVITY * step;
        Controller().MoveDelta(speed * step);
        float& height = Owner().Object().Transform().position.y;
        if (height > 0) return TownPommStateBase::Update();
        height = 0;
        if (hasBounced) return Create(Next(), Owner());
        hasBounced = true;
        speed = -speed * BOUND_RATE;
        PlaySE(SE_ID::TOWN_POMM_BOUND);
        Model().PlayMotion(TownMotion::MotionBound);
        return TownPommStateBase::Update();
    }

protected:
    virtual TownPommState Next() const { return TownPommState::QUEST_WALK; }

private:
    // Without a balloon he falls at once.
    static Routine Sink(Shared<TownPommStateDescend> self) {
        co_await self->Owner().Take(TownShopItem::BalloonTemplateID);
        self->speed = SINKING;
        co_await Seconds(DROP_SOUND_TIME);
        PlaySE(SE_ID::TOWN_POMM_COMEBACK_AIR_DROP);
        co_await Seconds(RELEASE_TIME - DROP_SOUND_TIME);
        self->Owner().ReleaseBalloon();
        PlaySE(SE_ID::TOWN_POMM_COMEBACK_RELEASE);
        self->isReleased = true;
        self->Model().PlayMotion(TownMotion::MotionFall);
    }

    Vec3 speed{0};
    bool isReleased = false;
    bool hasBounced = false;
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

class TownPommStateCameBackWalk : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().ShowEmotion(Owner().Wish(), true);
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionIdle);
        Model().ChangeFace(Net::CharaModelFaceType::Glad);
    }
    void OnTap() override { Owner().OnStrollTap(); }
};

// Floats away, to a friend or home.
class TownPommStateAscend : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().HideEmotion();
        Controller().RotationTo({1, 0});
        Model().PlayMotion(TownMotion::MotionFriendRequest);
        Controller().MoveDelta(RISING * HEAD_START);
        Owner().StartRoutine(Owner().Take(TownShopItem::BalloonTemplateID));
        PlaySE(SE_ID::TOWN_POMM_SEND_FLY);
    }
    Shared<IState> Update() override {
        Controller().MoveDelta(RISING * Time::DeltaTime());
        if (Owner().Object().Transform().position.y >= GONE) Owner().Leave();
        return TownPommStateBase::Update();
    }
};

static const TownPommStateBase::Entry<TownPommStateDescend> FRIEND_POMM_ENTER(TownPommState::FRIEND_POMM_ENTER);
static const TownPommStateBase::Entry<TownPommStateCameBack> CAME_BACK(TownPommState::CAME_BACK);
static const TownPommStateBase::Entry<TownPommStateCameBackWalk> CAME_BACK_WALK(TownPommState::CAME_BACK_WALK);
static const TownPommStateBase::Entry<TownPommStateAscend> VISIT_FRIEND(TownPommState::VISIT_FRIEND);
static const TownPommStateBase::Entry<TownPommStateAscend> LEAVES_BY_BALLOON(TownPommState::FRIEND_POMM_TIME_OUT_LEAVE);

}
