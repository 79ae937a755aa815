#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct Stage;
}

class EffectControl;
class PommStand;

// The player's partner before a stage. It is downcast where its score falls short, and shows off the bonuses that it
// brings where it is expected.
class StagePartner : public Behaviour {
public:
    // Nothing happens for the one that is there.
    void Show(Shared<Net::Stage> newStage, int charaId, float delay = 0);
    void Refresh();  // it may have grown, and goes on with what it does, unless that cheers it up
    void Hide();
    void HideBonusEffect();
    bool IsLowScore() const { return isLowScore; }

    void PlayStart(Action<> onComplete);  // nothing, without a model

private:
    void ShowScore();
    Routine Arrive(float delay);
    Routine ShowBonusEffect();
    Routine GetReady(Action<> onComplete);

    Ref<PommStand> stand;
    Ref<Label> charaScoreText;
    Ref<GameObject> standbyCharaBaseEffect, lowScoreEffect;
    Ref<Image> charaBonusEffectImage;
    std::array<Ref<EffectControl>, 2> bonusEffectObjs;  // in turn

    Shared<Net::Stage> stage;
    int loadCharaId = 0;
    bool isLowScore = false;
    RoutineHandle motion, bonuses;

    REFLECT(StagePartner, Behaviour, stand, charaScoreText, standbyCharaBaseEffect, lowScoreEffect,
            charaBonusEffectImage, bonusEffectObjs)
};

}
