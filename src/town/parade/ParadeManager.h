#pragma once
#include "engine/flow/Event.h"
#include "town/scene/SceneStreet.h"

namespace Orbwell {

class ParadeBgManager;
class ParadeBubbleManager;
class ParadeFloatManager;
class ParadePommManager;
class TownCameraManager;
class TownInputManager;
class TownPlayer;
class UI_ParadeStart;

// A parade, from its first float to the way back to the street. It was paid on the street, and the answer has given the
// player all that its bubbles show: whatever ends it early costs him nothing.
class ParadeManager : public Singleton<ParadeManager, TownSceneManager>, public INeedsBundles {
public:
    static constexpr const char* INSTRUCTION_NAME = "outgame_street_inparade";

    std::vector<std::string> Needs(const Shared<SceneParam>& param) const override;
    Routine Prepare(Shared<SceneParam> param) override;
    Guard BlockInput() override;
    Routine PlayEntry() override;  // which nobody waits for

    Ref<TownCameraManager> Camera() const { return camera; }
    Ref<TownPlayer> Player() const { return player; }
    Ref<ParadeBubbleManager> Bubble() const { return bubbles; }

    bool CanSkip() const;
    void Skip();

    Event<> OnStartEffectComplete, OnBeforeResult;

    // How many bubbles fly in the three shots of a round, so that all have flown after as many rounds as there is time
    // for.
    static const std::array<int, 3>& ShootBubbleInLength(int bubbles, int floats);

protected:
    void OnFrame() override;

private:
    Routine UpdateParadeWithCamera();
    Routine ShowParadeStart();
    Routine MoveBack(float seconds);
    Routine ShootFromFloats();
    Routine BlinkBubble();
    Routine PlaySkip();
    Routine Finish();
    void Celebrate(bool loops);
    void LoadStreet();
    void PutAway();

    Ref<TownPlayer> player;
    Ref<TownCameraManager> camera;
    Ref<TownInputManager> input;
    Ref<ParadePommManager> pomm;
    Ref<ParadeBgManager> background;

    // From their bundle.
    Ref<ParadeFloatManager> floats;
    Ref<ParadeBubbleManager> bubbles;
    Ref<UI_ParadeStart> logo;

    Shared<SceneParade::Param> paradeParam;
    bool isTutorialCompleted = false;  // before this one
    bool isUpdate = false;
    RoutineHandle show, blink;
    Guard light, fireworkSound;

    REFLECT(ParadeManager, TownSceneManager, player, camera, input, pomm, background)
};

}
