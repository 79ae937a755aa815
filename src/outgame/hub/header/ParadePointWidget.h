#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Canvas;
class Image;
}

namespace Orbwell {

class EffectControl;

// The town's points towards a parade, in the header: a gauge that becomes the button that starts it.
class ParadePointWidget : public Behaviour {
public:
    void ShowParadePoint();
    void HideParadePoint();

    // Down from the hidden header into the view, and back.
    void AppearParadePoint(Action<> onComplete = {}, float offsetY = 0);
    void DisappearParadePoint(Action<> onComplete = {});

    void StartHighLightParadePoint(int order);
    void EndHighLightParadePoint();

    // Adds them to the player's. Where more come meanwhile, all hear of the end of the last.
    void UpdateParadePoint(int points, Action<> onComplete = {});
    void SetParadePointGauge(float rate);
    Vec2 CurrentParadePointPosition() const;  // where points fly to

    void ParadePointMaxSequence();
    bool IsParadePointGaugeMax() const { return playedParadePointMaxSequence; }
    bool IsParadeButtonReady() const { return paradeStartButton->IsActive(); }

    void OnClickParadePoint();  // the town hears whether the gauge is full

    // ---- Only other editions call these

    bool IsParadePointActive() const { return Object().IsActive(); }

private:
    void OnCollected();
    Routine PlayMax();

    Ref<Canvas> paradePointCanvas;
    Ref<GameObject> paradeGaugeObj, paradeGaugeButton, paradeStartButtonObj, paradeStartButton;
    Ref<Image> paradePointGauge;
    Ref<EffectControl> maxEffect, startButtonEffect;

    Vec2 paradePointRootOriginPosition{0};
    Tween paradePointCollectSequence;
    Event<> paradePointCollectSequenceCompleteActionList;
    bool playedParadePointMaxSequence = false;

    REFLECT(ParadePointWidget, Behaviour, paradePointCanvas, paradeGaugeObj, paradeGaugeButton, paradeStartButtonObj,
            paradeStartButton, paradePointGauge, maxEffect, startButtonEffect)
    METHODS(OnClickParadePoint)
};

}
