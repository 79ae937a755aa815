#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Engine {
class Animator;
class Image;
}

namespace Orbwell {

namespace Net {
struct FixedTermRankingEventRank;
struct UserFixedTermRankingEventStatus;
}

// A needle that points at the player's tier.
class UIEventGlobalRankingRankGauge : public Behaviour {
public:
    void SetUp(const Shared<Net::UserFixedTermRankingEventStatus>& status,
               const Zelkor::Net::List<Net::FixedTermRankingEventRank>& ranks, bool isAggregate);
    void SetAggregate(bool isAggregate);  // while nobody knows the tiers

    // The climb from one tier to a better one. Anything else plays nothing.
    Routine RankupProc(Net::FixedTermRankingEventRank before, Net::FixedTermRankingEventRank after);
    static std::string RankupStateName(const Net::FixedTermRankingEventRank& before,
                                       const Net::FixedTermRankingEventRank& after);

private:
    float needleStartRotationZ = 150, needleEndRotationZ = 30;  // at the lowest tier, and at the best
    Ref<Transform> needleRectTrans;
    Ref<Animator> rankupAnimator;
    std::vector<Ref<GameObject>> gaugeAreaObjects;  // in the order of the tiers
    Ref<GameObject> aggregateObj, letters;
    Ref<Image> normalBgImage;

    REFLECT(UIEventGlobalRankingRankGauge, Behaviour, needleStartRotationZ, needleEndRotationZ, needleRectTrans,
            Optional(rankupAnimator), gaugeAreaObjects, Optional(aggregateObj), Optional(normalBgImage),
            Optional(letters))
};

}
