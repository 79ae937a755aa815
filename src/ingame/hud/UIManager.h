#pragma once
#include "core/util/Listeners.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class UIGameActive;
class UIGameStatic;
class UIPause;

// The door to the display of a stage. It keeps the score and combo that the player sees: they follow the stage's own,
// for what was won in the field flies to them first.
class UIManager : public Singleton<UIManager>, public IStagePart {
public:
    Routine PrepareStage(std::shared_ptr<InGameParam> param) override;

    Ref<UIGameStatic> GameStatic() const { return gameStatic; }
    Ref<UIGameActive> GameActive() const { return gameActive; }
    Ref<Camera> CameraUI() const;

    // ---- The score and combo that are shown

    int Score() const { return score; }
    void SetScore(int scoreCount);
    Event<int> onUpdateScore;
    LISTENERS(UpdateScore, score)

    int Combo() const { return combo; }

    // Older values that arrive late change nothing.
    void SetCombo(int setCombo, int comboSerialNumber);
    Event<int, int> onUpdateCombo;  // what is shown, and what was to be
    LISTENERS(UpdateCombo, combo, combo)

    // ---- Where things are that effects fly to; the middle of the world while there is none

    Ref<GameObject> scoreAnchor, comboAnchor, skillAnchor, restShootCountAnchor;
    static Vec3 PositionOf(const Ref<GameObject>& anchor) {
        return anchor ? anchor->Transform().WorldPosition() : Vec3(0);
    }

    // ---- Pause

    void OnClickPause();
    void OnClickBack();   // play goes on
    void OnClickRetry();  // the stage begins anew
    Ref<UIPause> Pause() const { return pause; }

protected:
    void Init() override;

private:
    void OnChangeCurrentMode(GameManager::Mode mode);
    void OnUpdateStageCombo(int currentCombo, int comboSerialNumber);
    void ShowSingleUnitScore(int unitScore, Vec3 position, float waitTime);
    void ShowComboEvaluation(const ComboEvaluation& evaluation);

    Ref<UIGameStatic> gameStatic;
    Ref<UIGameActive> gameActive;
    Ref<UIPause> pause;
    int score = 0;
    int combo = 0;
    int receivedComboSerialNumber = -1;

    REFLECT(UIManager, Behaviour)
};

}
