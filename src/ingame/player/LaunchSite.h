#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class AttractionPuzzleStage;
class BallisticGuide;
class BenchChara;
class LaunchPad;
class SlimeController;

// The place of the launch pad, with all that helps to aim. Gives the pad the next character whenever a shot can be
// taken.
class LaunchSite : public Behaviour {
public:
    void Init(const AttractionPuzzleStage& stage);

    Ref<LaunchPad> GetLaunchPad() const { return launchPad; }
    Ref<Orbwell::BallisticGuide> BallisticGuide() const { return ballisticGuide; }
    Ref<BenchChara> Bench() const { return benchChara; }

    // The jelly between the character and the finger.
    void ShowPullControl(Vec2 position, Vec2 tipPosition, float length, float angle);
    void HidePullControl();

    // ---- Only other editions call these

    Ref<SlimeController> PullControl() const { return pullControl; }

private:
    void OnChangeMode(GameManager::Mode mode);
    Routine CharaFeed();

    Ref<LaunchPad> launchPad;
    Ref<Orbwell::BallisticGuide> ballisticGuide;
    Ref<SlimeController> pullControl;
    Ref<BenchChara> benchChara;
    RoutineHandle feedRoutine;

    REFLECT(LaunchSite, Behaviour, launchPad, ballisticGuide, pullControl, benchChara)
};

}
