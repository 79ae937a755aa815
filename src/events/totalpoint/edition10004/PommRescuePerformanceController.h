#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct TotalPointEventReward;
}

// The pomms that the player has freed stand on each other's heads, with his own on top. Whoever is freed next runs in
// below them. Before a mission the uppermost one carries a basket.
class PommRescuePerformanceController : public Behaviour {
public:
    using Rewards = Zelkor::Net::List<Net::TotalPointEventReward>;

    // Who stands, from the bottom up, and who comes behind them: as it is now, or as it was before that reward.
    struct Stack {
        std::vector<int> standing, coming;
    };
    static Stack SpecifyStackAndRescueCharaIds(const Rewards& rewards, int myCharaId, int firstNewId = 0);

    // As they stand now, or as they stood before that reward.
    Routine ShowStackChara(Rewards rewards, int myCharaId, int firstNewId = 0);
    Routine PlayRescueAnimation();  // of those who have been freed since
    void PlayRewardCompleteAnimation();
    Routine ChangeMyChara(int charaId);
    Ref<Transform> GetTopStackCharaLocater() const;  // where the player's own stands. None when nobody does

private:
    Routine Rescue(int charaId);
    void MoveUp(std::size_t place);
    void Fit(float seconds);
    void FollowCharaShadow() const;
    Routine CreateStackCharaBasket();
    void PlayTogether(const char* state) const;

    std::vector<Ref<GameObject>> stackCharaLocaters;  // from the bottom up
    Ref<GameObject> rescueCharaLocater;
    float mostHeight = 3.4f;  // a higher stack is shown smaller

    std::vector<Ref<GameObject>> stackCharas;  // null where a model can't be had
    std::vector<int> rescued;
    bool isSpecialMission = false;

    REFLECT(PommRescuePerformanceController, Behaviour, stackCharaLocaters, rescueCharaLocater, mostHeight)
};

}
