/*
 * Sends the player's partner to the parade sign, lets him call there for a while and then returns
 * him to QUEST_WALK. Start reserves the place and sets off, Update notices the arrival, and a tap
 * opens the street's offer.
 */
#include "town/parade/offer/PartnerAtSign.h"
#include "town/parade/offer/ParadeOffer.h"
#include "town/pomm/state/TownPommState.h"
#include "town/street/StreetManager.h"

namespace Orbwell {

constexpr double SIGN_PATIENCE = 30;

// A parade can begin: the player's partner goes to its sign and calls for it. A tap on him is one on the sign.
class TownMyPommStateParade : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().HideEmotion();
        const Point sign = PlaceAtSign(Manager().Grid());
        isGoing = Manager().Grid().Reserve(sign) && Controller().MoveToPoint(sign, false);
    }

    Shared<IState> Update() override {
        if (isGoing && Controller().MoveUpdate()) Call();
        // If the place can't be reserved or reached, isGoing is false and endTime still 0, so the
        // first Update already moves on to QUEST_WALK. Otherwise the 30 seconds count from his
        // arrival.
        if (isGoing || Time::Now() < endTime) return TownPommStateBase::Update();
        return Create(TownPommState::QUEST_WALK, Owner());
    }

    void OnTap() override {
        TownPommStateBase::OnTap();
        if (const auto offer = StreetManager::I()->Object().GetComponent<ParadeOffer>()) offer->Open();
    }

private:
    void Call() {
        isGoing = false;
        endTime = Time::Now() + SIGN_PATIENCE;
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionParadeSign);
    }

    bool isGoing = false;
    double endTime = 0;
};

static const TownPommStateBase::Entry<TownMyPommStateParade> MY_POMM_PARADE_STATE(TownPommState::MY_POMM_PARADE);

}
