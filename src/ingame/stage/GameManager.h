#pragma once
#include <deque>
#include <optional>
#include "core/util/Listeners.h"
#include "ingame/stage/ComboInfo.h"
#include "ingame/stage/Pause.h"
#include "model/puzzle/BubbleCharaData.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
enum class InGameType : int;
struct InGameData;
struct PuzzleGimmick;
struct PuzzleItem;
struct PuzzlePlayLog;
struct StageClearMission;
}

class BubbleChara;
class Heartbeat;
class InGameRecorder;
struct InGameEventParam;
struct InGameParam;
struct SceneInGameResultParam;

// A part of the stage that is prepared in its turn, before play begins.
class IStagePart {
public:
    virtual ~IStagePart() = default;
    virtual Routine PrepareStage(Shared<InGameParam> param) = 0;
};

// What else a score is worth at the moment: a fever, an instruction.
class IScoreMultiplier {
public:
    virtual ~IScoreMultiplier() = default;
    virtual int MultiplyScore(int score) = 0;
};

// What a chain was worth, for whoever shows it.
struct BrokenChain {
    Vec3 position{0};
    int combo = 0;
    int comboSerialNumber = 0;
    int connectCount = 0;
    bool isEvaluationShown = false;  // "Good!" and better
    bool isQuick = false;            // right after the one before
};

// Runs one stage, and counts what happens in it.
class GameManager : public Singleton<GameManager>, public IPauser {
public:
    MEMBER_ENUM(Mode, int, NONE, PREPARE, PLAYING, GAME_OVER, PAUSE, RESULT)
    MEMBER_ENUM(OriginType, int, CENTER, BOTTOM, OTHER)

    static constexpr int BubbleCharaChainCount = 4;
    static constexpr int ScoreUpperLimit = 2'000'000'000;

    // ---- The stage

    // Takes over the stage and prepares all its parts, one after the other.
    Routine PrepareStage(Shared<InGameParam> param);

    // From the first bubbles to the end.
    void StartStage();

    InGameRecorder& Recorder() const { return *recorder; }

    // Any of these keeps a stage without shots from ending: a progress bar that moves, say.
    std::vector<std::function<bool()>> finishHolders;

    // And these also one that is complete: what the player has paid for is still to count.
    std::vector<std::function<bool()>> paidHolders;

    // The stage is over, and nothing can change its result any more.
    bool HasRecordFixed() const;

    // Plays at the end, before anything is said about the result.
    void SetGameEndPerformance(std::function<Routine()> performance);
    Event<> onPuzzleClear;
    LISTENERS(PuzzleClear)

    // The HUD has lit a star.
    void NotifyClearMission(int count) { onClearMission(count); }
    Event<int> onClearMission;
    LISTENERS(ClearMission)

    Shared<Net::PuzzlePlayLog> CreatePuzzlePlayLog() const;

    // What became of the offer to go on, as its dialog tells.
    bool IsSecond = false;      // it was taken, and the move that it brought is still to be made
    bool isClickClose = false;  // it was refused, or is the last

    void PlayAttractionBGM();

    // False when the stage can't be paused now.
    bool Pause();
    void Resume();

    // Seconds of play by the server's clock, pauses included. It never goes back, whatever that clock does.
    float ElapsedTime();
    float InGameLimitTime() const;  // only a party has one
    float InGameRestTime() { return InGameLimitTime() - ElapsedTime(); }
    bool IsTimeOver();

    Mode CurrentMode() const { return currentMode; }
    void SetMode(Mode mode);
    bool IsPlayingMode() const { return currentMode == Mode::PLAYING; }
    bool IsPauseMode() const { return currentMode == Mode::PAUSE; }
    Event<Mode> onChangeCurrentMode;
    LISTENERS(ChangeCurrentMode, currentMode)

    const Shared<InGameParam>& Param() const { return param; }
    const Net::InGameData& InGameData() const;
    Net::InGameType InGameType() const;
    const Shared<InGameEventParam>& EventParam() const;  // none for plain stages and the score attack
    Shared<const Net::PuzzleItem> FindPuzzleItem(int itemId) const;
    Shared<const Net::PuzzleGimmick> FindPuzzleGimmick(int gimmickId) const;

    // All characters, those in the deck, and its leader.
    const CharaList& CharaDataList() const { return charaDataList; }
    const CharaList& DeckCharaDataList() const { return deckCharaDataList; }
    const Shared<const BubbleCharaData>& MyCharaData() const { return myCharaData; }
    void AddMainCharaScore(int score);  // each of its pomms is worth that much more from now on

    int StageId() const;  // 0 where the stage is none of the map
    int StageOrderId() const { return StageId() % 100; }
    int LocationId() const;

    Ref<Camera> MainCamera() const { return mainCamera; }
    Ref<Camera> UICamera() const { return uiCamera; }
    Ref<Camera> Camera3D() const { return camera3D; }
    GameObject& ModelSpace3D() const { return *modelSpace3D; }

    // A place of its own in the field, for things of one kind.
    GameObject& CreateSpace(const std::string& name, OriginType type, Ref<GameObject> parent = nullptr);

    void OnPause() override;
    void OnResume() override;

    Event<> onBoostSkillGauge;
    Event<bool> onBoostComboGauge;  // for longer, or for less

    // ---- Shots

    int RestShootCount() const { return restShootCount; }
    void SetRestShootCount(int count);
    void AddRestShootCount(int count) { SetRestShootCount(std::max(0, restShootCount + count)); }
    void OnShotChara(Ref<BubbleChara> chara);
    bool IsShootable() const;
    int shotLocks = 0;  // of those who need the player's hands elsewhere
    Event<int> onUpdateRestShootCount;
    LISTENERS(UpdateRestShootCount, restShootCount)

    // ---- Score

    int Score() const { return score; }
    void AddScore(int addScore);
    int CalcBonusScore(int score) const;
    void SetScoreBonusPercentage(int percent) { scoreBonusPercentage = percent; }
    Event<int, int> onUpdateScore;  // what came, and the sum
    LISTENERS(UpdateScore, 0, score)

    // For whatever scores in the field: with the bonus and all multipliers, shown where it was won.
    // Gives what it came to.
    int AwardScore(int score, Vec3 position, float wait = 1);
    void AddScoreMultiplier(Ref<IScoreMultiplier> multiplier) { scoreMultipliers.push_back(multiplier); }
    Event<Vec3, int, float> onShowScore;  // where, how much, and for how long it waits

    // ---- Combo

    int CurrentCombo() const { return currentCombo; }
    void SetCurrentCombo(int combo);
    void AddCombo(int combo);
    void ResetCombo();
    int MaxCombo() const { return maxCombo; }
    int CurrentComboSerialNumber() const { return currentComboSerialNumber; }
    Event<int, int> onUpdateCombo;  // the combo, and its serial number
    LISTENERS(UpdateCombo, currentCombo, currentComboSerialNumber)

    void ReportCombo(const ComboInfo& info, const BrokenChain& evaluation);
    Event<const BrokenChain&> onEvaluateCombo;

    // ---- The time that a combo has left

    float MaxComboExpireTime = 3;
    float StartComboExpireTime = 3;  // more for what restarts an empty timer
    float RepairComboExpireTime = 0.22f;
    float RepairComboExpireTimeQuickBonus = 0.12f;
    int RepairComboExpireTimeChainBonusThreshold = 5;
    std::vector<float> RepairComboExpireTimeChainBonus{0.05f, 0.1f, 0.15f, 0.2f};
    float DecreaseComboExpireTimePerSecOnSelectChara = 0.55f;
    float MinDecreaseComboExpireTime = 0.9f;
    float ComboBonusExpireTime = 1.5f;

    float CurrentComboExpireTime() const { return currentComboExpireTime; }
    void SetCurrentComboExpireTime(float seconds);
    void SetComboExpireTimeFull() { SetCurrentComboExpireTime(MaxComboExpireTime); }
    void ExtendComboExpireTime(float repairTime);
    float CurrentComboGaugeFillRate() const { return currentComboExpireTime / MaxComboExpireTime; }
    bool IsComboBonusExpireTime() const { return currentComboBonusExpireTime > 0; }
    void OnChangeBallisticGuideShowing(bool isShow);
    Event<float> onUpdateComboExpireTime;
    LISTENERS(UpdateComboExpireTime, CurrentComboGaugeFillRate())

    // For the next shots only.
    float DecreaseComboExpireTimePerSecOnSelectCharaRate() const { return decreaseRate; }
    void ChangeDecreaseComboExpire(float perSecRate, float minRate, int shots);

    // What the drain asks before it takes anything: a fever and some instructions hold it.
    std::vector<std::function<bool()>> comboHolders;
    std::vector<std::function<bool()>> shotCostHolders;
    void StartComboMonitor() { RestartRoutine(comboMonitoringRoutine, ComboMonitor()); }
    void StopComboMonitor() { comboMonitoringRoutine.Stop(); }

    // ---- Skills and chains

    int SkillCount() const { return skillCount; }
    void AddSkillCount(int count);
    Event<int> onUseSkill;
    LISTENERS(UseSkill, skillCount)

    int MainCharaBreakCount = 0, SubCharaBreakCount = 0;  // for whoever counts them; no rule of the stage does

    int GetBubbleCharaChainCount(int index) const;
    void SetBubbleCharaChainCount(int index, int count);
    void ResetBubbleCharaChainCount();

    // ---- Only other editions call these

    CharaList ExtractCharaData(const std::vector<int>& excludeCharaIds) const;  // all but these

protected:
    void Init() override;

private:
    using StageResult = Shared<SceneInGameResultParam>;

    void SetInitStatus();
    void OnApplicationPause(bool isPause);

    // ---- Play: GameManagerFlow.cpp

    Routine PlayStartStage();
    Routine PlayWave();
    bool IsOutOfMoves() const;
    Routine JudgeFinishByNormal();
    Routine JudgeFinishByTimeLimit();
    bool MayOfferContinue() const;
    Routine GameFinishFailed();

    // ---- The end: GameManagerEnd.cpp

    Routine WaitForEndOfStage();
    Routine WaitForAllUserFinished();
    Routine PlayGameEndPerformance();
    Routine CompleteRequest(StageResult result);
    Routine GameOverPerformance(StageResult result);
    void PlayResultBGM(int otherwise) const;
    Routine ClearMissionPerformance();
    Routine PostStage(StageResult result);
    Routine DeactiveToResult();

    Routine ComboMonitor();
    void DrainCombo();
    void PayForShot();

    std::vector<Ref<GameObject>> managerTemplates;
    Ref<GameObject> bottomOrigin, centerOrigin, modelSpace3D;
    Ref<Camera> mainCamera, uiCamera, camera3D, waveCamera;  // the last is that of the scenery
    std::vector<Ref<GameObject>> resultUnuseTargets;
    Ref<Heartbeat> heartbeat;

    Mode currentMode = Mode::NONE;
    Mode resevedMode = Mode::NONE;  // to go back to after a pause
    Shared<InGameParam> param;
    CharaList charaDataList, deckCharaDataList;
    Shared<const BubbleCharaData> myCharaData;

    Shared<InGameRecorder> recorder;
    std::optional<double> startTime;
    float maxElapsedTime = 0;
    std::deque<std::function<Routine()>> gameEndPerformanceQueue;

    int restShootCount = 0;
    int skillCount = 0;
    std::vector<int> bubbleCharaChainCounts;

    int score = 0;
    int scoreBonusPercentage = 0;
    std::vector<Ref<IScoreMultiplier>> scoreMultipliers;

    int currentCombo = 0;
    int currentComboSerialNumber = 0;
    int maxCombo = 0;

    RoutineHandle comboMonitoringRoutine;
    float currentComboExpireTime = 0;
    float currentComboBonusExpireTime = 0;
    float recentElapseComboExpireTime = 0;  // drained by aiming since the last shot
    float minElapseComboExpireTime = 0;     // still owed for it
    float decreaseRate = 1;
    float minDecreaseRate = 1;
    int changedDecreaseShots = 0;
    bool isSelectChara = false;  // the player is aiming

    REFLECT(GameManager, Behaviour, Optional(managerTemplates), bottomOrigin, centerOrigin, modelSpace3D,
            Optional(mainCamera), Optional(uiCamera), Optional(camera3D), Optional(waveCamera),
            Optional(resultUnuseTargets))
};

}
