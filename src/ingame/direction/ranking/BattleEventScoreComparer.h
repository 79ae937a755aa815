#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class Graphic;
}

namespace Orbwell {

namespace Net {
struct BattleEventPrepare;
}

// Tells how the player stands against what the rival had after as many shots. For the last shots it keeps that secret.
class BattleEventScoreComparer : public Behaviour {
public:
    MEMBER_ENUM(Situation, int, None = -1, Behind, NicePlay, Lead, LargeLead)

    void SetRival(const Net::BattleEventPrepare& prepare, Ref<Animator> animator);
    Situation CurrentSituation() const { return currentSituation; }
    void CloseTheBlind() { InitializeBulloons(true); }

protected:
    void OnEnable() override;
    void OnDisable() override { watching.Stop(); }

private:
    struct Balloon {
        Ref<Graphic> icon, quote;
        FIELDS(icon, quote)
    };

    void UpdateScore(int);
    Routine WatchScoreQueue();
    Situation GetSituation(int selfScore, int rivalScore) const;
    void Compare(int selfScore, int rivalScore);
    void InitializeBulloons(bool showsBlind);
    void Show(Situation situation, bool showsBlind);

    Ref<Graphic> bgBalloon, imageBlind;
    std::array<Balloon, 4> balloonSituation;

    std::vector<int> rivalScoreParams;  // after so many shots
    std::vector<float> leadRate;        // of the rival's score, from which on the next situation holds
    Ref<Animator> animator;
    int currentScore = 0;
    Situation currentSituation = Situation::None;
    RoutineHandle watching;

    REFLECT(BattleEventScoreComparer, Behaviour, bgBalloon, imageBlind, balloonSituation)
    METHODS(CloseTheBlind)
};

}
