/*
 * Drives a stage through its modes. StartStage starts PlayStartStage, which builds the field and
 * then starts PlayWave; that one sets the mode to playing, waits for JudgeFinish and hands over to
 * WaitForEndOfStage. RequestStart stores the token that the request at the end sends back. Pause
 * and Resume go through PauseManager, and a pause is refused outside of play.
 */
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/bubble/PhysicsObject.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/player/BallisticGuide.h"
#include "ingame/player/InputManager.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/map/AttractionPrepare.h"
#include "model/puzzle/InGameData.h"
#include "net/NetworkManager.h"

// A stage from its first bubbles to its last.
namespace Orbwell {

constexpr float SteadyCompleteTime = 0.5f;  // of rest
constexpr float AFTER_START_SIGNAL = 0.3f;

// False for an empty list, so without finishers or holders just time, shots and the field decide.
static bool AnyOf(const std::vector<std::function<bool()>>& conditions) {
    return std::ranges::any_of(conditions, [](const auto& holds) { return holds(); });
}

// ---- The start

// A stage that no server has opened is played all the same.
Routine GameManager::RequestStart() {
    const auto network = Net::NetworkManager::I();
    if (!network) co_return;
    Net::AttractionStartApi api;
    api.Param.StageId = StageId();
    api.Param.CharaId = myCharaData ? myCharaData->CharaId : 0;
    api.Param.IsRetry = param->isRetry;
    bool isRequestEnd = false;
    api.onSuccess.Add(this, [&](Net::AttractionStartResponse& response) {
        param->token = response.Token;
        isRequestEnd = true;
    });
    network->Request(api);
    co_await Until([&] { return isRequestEnd; });
}

void GameManager::StartStage() {
    if (const auto sound = SoundManager::I()) sound->ChangeMixer(AudioMixerControl::MIXER_TYPE::INGAME);
    PlayAttractionBGM();
    StartRoutine(PlayStartStage());
}

void GameManager::PlayAttractionBGM() {
    if (const auto sound = SoundManager::I())
        sound->PlayBGM(InGameData().BgmId, SoundManager::DEFAULT_BGM_FADE_TIME, 0);
}

Routine GameManager::PlayStartStage() {
    SetMode(Mode::PREPARE);
    StartComboMonitor();
    // WaitForEndOfStage takes this hook off again.
    PlayerManager::I()->GetCurrentLaunchPad()->Guide()->SetOnChangeShowing(this,
                                                                           &GameManager::OnChangeBallisticGuideShowing);
    co_await FieldManager::I()->CreateAllField();
    // Runs on the HUD by itself; this routine goes on after 0.3 s, whether or not the signal has
    // ended.
    if (const auto hud = UIManager::I()) hud->StartRoutine(hud->GameActive()->ShowGameStartSignal());
    co_await Seconds(AFTER_START_SIGNAL);

    PhysicsObjectManager::I()->SetIsInvokeMainUpdate(true);
    PlayerManager::I()->PrepareWave();
    SkillManager::I()->AddSkillPoint(InGameData().InitSkillPoint);
    StartRoutine(PlayWave());
}

Routine GameManager::PlayWave() {
    SetMode(Mode::PLAYING);
    // Taken here, so the building of the field doesn't count as elapsed time.
    startTime = Time::Now();
    co_await JudgeFinish();
    co_await WaitForEndOfStage();
}

// ---- The judgement

// Over is a stage whose missions are met, whose time is up, or that has come to rest without a shot left.
Routine GameManager::JudgeFinish() {
    // Rest has to last without a break: with frames of 0.25 s, two still ones make 0.5 and end the
    // loop, while a moving one between them sets the sum back to 0.
    for (float steadyTime = 0; steadyTime < SteadyCompleteTime;) {
        co_await NextFrame();
        // Asked before the mode, so time can run out in any mode; the finishers and the rest count
        // during play only.
        if (IsTimeOver()) break;
        if (!IsPlayingMode()) continue;
        if (AnyOf(finishers)) break;
        const bool isMoving = restShootCount > 0 || AnyOf(finishHolders) || !FieldManager::I()->IsSteady();
        steadyTime = isMoving ? 0 : steadyTime + Time::DeltaTime();
    }
}

// 0 before the wave, then between 0 and the limit, and it doesn't fall: with a limit of 60, a
// clock at 75 gives 60, and if it then went back to 50, the answer would still be 60.
float GameManager::ElapsedTime() {
    if (!startTime) return 0;
    const auto elapsed = float(std::max(0.0, Time::Now() - *startTime));
    return maxElapsedTime = std::max(maxElapsedTime, std::min(elapsed, InGameLimitTime));
}

// ---- Pause

bool GameManager::Pause() {
    // False tells the caller that nothing was paused.
    if (!IsPlayingMode() || IsTimeOver()) return false;
    PauseManager::I()->Pause();
    return true;
}

void GameManager::Resume() {
    recorder->ReceiveResumeInfo();
    PauseManager::I()->Resume();
}

}
