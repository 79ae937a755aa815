#pragma once
#include "core/util/Listeners.h"
#include "ingame/stage/GameManager.h"
#include "net/Model.h"

namespace Orbwell {

namespace Net {
struct AttractionFailed;
struct AttractionUserCharaExp;
}

class IngameStarAssetData;
class UIGameActive;
class UIGameStatic;
class UIPause;

// The door to the display of a stage. It keeps the score and combo that the player sees: they follow the stage's own,
// for what was won in the field flies to them first.
class UIManager : public Singleton<UIManager>, public IStagePart {
public:
    Routine PrepareCanvas();  // gives the frame its size, for those who measure by it
    Routine PrepareStage(Shared<InGameParam> param) override;
    Routine PostStage();

    Ref<UIGameStatic> GameStatic() const { return gameStatic; }
    Ref<UIGameActive> GameActive() const { return gameActive; }
    Ref<Camera> CameraUI() const { return cameraUI; }
    Ref<IngameStarAssetData> StarAsset() const;

    // ---- The score and combo that are shown

    int Score() const { return score; }
    void SetScore(int scoreCount);
    void AddScore(int points);  // that have arrived
    Event<int> onUpdateScore;
    LISTENERS(UpdateScore, score)

    int Combo() const { return combo; }

    // Older values that arrive late change nothing.
    void SetCombo(int setCombo, int comboSerialNumber);
    Event<int, int> onUpdateCombo;  // what is shown, and what was to be
    LISTENERS(UpdateCombo, combo, combo)

    // ---- What flies to them, after a wait

    void ShowSingleUnitScore(Vec3 factorPosition, int unitScore, float waitTime);
    void ShowComboEvaluation(Vec3 factorPosition, int combo, int comboSerialNumber, int chainCount,
                             bool isShowEvaluation, float waitTime);
    void ShowComboQuickBonus(Vec3 factorPosition, int combo, float waitTime);

    // ---- Where effects fly to. Widgets enter themselves; without one it is the middle of the world.

    Ref<Engine::Transform> ScoreTransform, ComboTransform, ComboExpireBarTransform, SkillTransform,
        RestShootCountTransform;

    Vec3 GetScorePosition() const { return PositionOf(ScoreTransform); }
    Vec3 GetComboPosition() const { return PositionOf(ComboTransform); }
    Vec3 GetComboExpireBarPosition() const { return PositionOf(ComboExpireBarTransform); }
    Vec3 GetSkilllPosition() const { return PositionOf(SkillTransform); }
    Vec3 GetRestShootCountPosition() const { return PositionOf(RestShootCountTransform); }

    // ---- What the stage waits for

    bool IsMoving() const;  // the bar of the stars
    bool ExistsMovingSingleUnitScore() const;
    bool BeforeFinishFailed() const;  // a star is still missing

    Routine ShowGameStartSignal();
    Routine ShowClearPerformance();
    Routine ShowFailedPerformance(Shared<Net::AttractionFailed> failed);
    Routine ShowFinishPerformance();
    void ShowCharaExp(std::vector<int> charaIds, Net::List<Net::AttractionUserCharaExp> charas, Action<> onComplete);

    // ---- Pause

    void OnClickPause();
    void OnClickBack();   // play goes on
    void OnClickRetry();  // the stage begins anew
    Ref<UIPause> Pause() const { return pause; }
    bool IsPauseOpen() const { return isPauseOpen; }  // the menu, or what it has led to

protected:
    void Init() override;

private:
    static Vec3 PositionOf(const Ref<Engine::Transform>& anchor) { return anchor ? anchor->WorldPosition() : Vec3(0); }

    void SetUiPosition();
    void OnChangeCurrentMode(GameManager::Mode mode);
    void OnUpdateCombo(int currentCombo, int comboSerialNumber);
    void OnBreakChain(const BrokenChain& chain);
    Routine OpenPauseMenu();

    Template<UIPause> pauseTemplate;
    Template<UIGameStatic> gameStaticTemplate;
    Template<UIGameActive> gameActiveTemplate;
    Template<GameObject> sideMarginTemplate;
    std::array<Template<GameObject>, 2> uiTemplates;  // the counters of score and combo, which stand in the world
    Ref<IngameStarAssetData> defaultStarAsset, defaultStarChallengeAsset;

    Ref<Camera> cameraUI;
    Ref<UIGameStatic> gameStatic;
    Ref<UIGameActive> gameActive;
    Ref<GameObject> sideMarginObject;
    std::vector<Ref<Engine::Transform>> uiTransforms;
    Ref<UIPause> pause;
    bool isPauseOpen = false;

    int score = 0;
    int combo = 0;
    int receivedComboSerialNumber = -1;

    REFLECT(UIManager, Behaviour, pauseTemplate, gameStaticTemplate, gameActiveTemplate, sideMarginTemplate,
            uiTemplates, defaultStarAsset, defaultStarChallengeAsset)
};

}
