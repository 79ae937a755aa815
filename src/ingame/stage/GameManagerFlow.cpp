#include "core/scene/SceneManager.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/UserTeamData.h"
#include "ingame/bubble/PhysicsObject.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIGameActive.h"
#include "ingame/hud/UIManager.h"
#include "ingame/mission/MissionManager.h"
#include "ingame/player/BallisticGuide.h"
#include "ingame/player/InputManager.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/skill/SkillManager.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "ingame/stage/StageRequest.h"
#include "model/account/TimeTopApi.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/team/UserEventTeam.h"
#include "model/puzzle/InGameData.h"
#include "net/NetworkManager.h"
#include "outgame/map/MapFromAfar.h"
#include "result/dialogs/UIStepOutDialog.h"
#include "tutorial/StageTutorials.h"
#include "tutorial/TutorialManager.h"

// A stage from its first bubbles to its last.
namespace Orbwell {

constexpr float SteadyCompleteTime = 0.5f;  // of rest
constexpr float AFTER_START_SIGNAL = 0.3f;
constexpr float guaranteedTimeAfterInvokingSkill = 1;  // so that what it has broken still counts
constexpr int MOST_REFUSED_OFFERS = 1000;

// In seconds. Without a server the game's own time will do.
static double ServerClock() {
    const auto data = GlobalDataManager::I();
    return data ? (data->Now() - DateTime::UNIX_EPOCH).TotalSeconds() : Time::Now();
}

// ---- The start

static bool DirectionsHoldMusic() {
    const auto resources = InGameResourceManager::I();
    return resources && resources->startDirections.WaitPlayBgm();
}

void GameManager::StartStage() {
    if (const auto sound = SoundManager::I()) sound->ChangeMixer(AudioMixerControl::MIXER_TYPE::INGAME);
    if (!DirectionsHoldMusic()) PlayAttractionBGM();
    StartRoutine(PlayStartStage());
}

void GameManager::PlayAttractionBGM() {
    const auto sound = SoundManager::I();
    if (!sound) return;
    sound->FadeBgmVolume(1, 0);  // who begins anew during a skill keeps the tune, which that has lowered
    sound->PlayBGM(InGameData().BgmId, SoundManager::DEFAULT_BGM_FADE_TIME, 0);
}

static bool IsTakenOver(const Net::InGameData& data, const Shared<InGameEventParam>& event) {
    if ((data.InitCombo < 1 && data.InitScore < 1) || !event || !event->Is(Net::GameEventType::Guide)) return false;
    const auto team = Data<UserTeamData>().Get(std::uint32_t(event->eventId));
    return team && team->CurrentIndexAddRetry() > 0;
}

// The lessons of the stage come here and not before, as the first of them ends any that still waits on the map.
Routine GameManager::PlayStartStage() {
    SetMode(Mode::PREPARE);
    StartComboMonitor();
    PlayerManager::I()->GetCurrentLaunchPad()->Guide()->SetOnChangeShowing(this,
                                                                           &GameManager::OnChangeBallisticGuideShowing);
    co_await FieldManager::I()->CreateAllField();
    co_await StageTutorials::StartIngameTutorial(param->tutorialId, param->tutorialAssetName);
    if (IsTakenOver(InGameData(), EventParam())) co_await StageTutorials::OnTeamStageTakeOver();
    UIManager& hud = *UIManager::I();
    co_await hud.GameActive()->WaitIngameDirection();
    if (DirectionsHoldMusic()) PlayAttractionBGM();
    const RoutineHandle signal = hud.StartRoutine(hud.ShowGameStartSignal());
    if (InGameData().Rule() == Net::InGameData::InGameRule::TimeLimit) co_await signal;
    else co_await Seconds(AFTER_START_SIGNAL);

    PhysicsObjectManager::I()->SetIsInvokeMainUpdate(true);
    PlayerManager::I()->PrepareWave();
    SkillManager::I()->AddSkillPoint(InGameData().InitSkillPoint);
    StartRoutine(PlayWave());
}

Routine GameManager::PlayWave() {
    SetMode(Mode::PLAYING);
    StageTutorials::StartIngamePuzzleTutorial(param->lateTutorialId);
    startTime = ServerClock();
    if (InGameData().Rule() == Net::InGameData::InGameRule::TimeLimit) co_await JudgeFinishByTimeLimit();
    else co_await JudgeFinishByNormal();
    co_await WaitForEndOfStage();
}

// ---- The judgement

static bool IsHeld(const std::vector<std::function<bool()>>& holders) {
    return std::ranges::any_of(holders, [](const auto& holds) { return holds(); });
}

bool GameManager::IsOutOfMoves() const {
    return restShootCount < 1 && FieldManager::I()->IsSteady() && !IsHeld(finishHolders) && !IsHeld(paidHolders);
}

// Over is a stage whose last star is won, or that has come to rest without a shot left and isn't continued. Bubbles
// also stand still for a moment before they chain, so nobody is asked to go on before that rest, either.
Routine GameManager::JudgeFinishByNormal() {
    for (float steadyTime = 0;;) {
        co_await NextFrame();
        if (!IsPlayingMode()) continue;
        const bool isSkillPlaying = SkillManager::I()->IsPlaying();
        if (!isSkillPlaying && MissionManager::I()->IsCompleteStage() && !IsHeld(paidHolders)) break;
        if (isSkillPlaying || restShootCount > 0) IsSecond = false;  // else a continue has brought only a skill
        const bool isAtRest = !isSkillPlaying && !IsSecond && IsOutOfMoves();
        steadyTime = isAtRest ? steadyTime + Time::DeltaTime() : 0;
        if (steadyTime < SteadyCompleteTime) continue;
        if (!MayOfferContinue()) break;
        co_await GameFinishFailed();
        steadyTime = 0;
    }
}

// A party plays on beyond its last star.
Routine GameManager::JudgeFinishByTimeLimit() {
    double lastSkillFinishedTime = ServerClock();
    for (float steadyTime = 0; steadyTime < SteadyCompleteTime;) {
        co_await NextFrame();
        if (SkillManager::I()->IsPlaying()) lastSkillFinishedTime = ServerClock();
        else if (IsTimeOver()) break;
        else steadyTime = !IsPauseMode() && IsOutOfMoves() ? steadyTime + Time::DeltaTime() : 0;
    }
    while (ServerClock() - lastSkillFinishedTime <= guaranteedTimeAfterInvokingSkill) co_await NextFrame();
}

// ---- The offer to go on

// Only the map's own stages can be continued: the server asks which one it is.
bool GameManager::MayOfferContinue() const {
    const auto data = GlobalDataManager::I();
    return data && data->StepDialogCloseTimes < MOST_REFUSED_OFFERS && MapFromAfar::TongGuaning &&
           InGameData().Normal && !EventParam() && !isClickClose;
}

static bool IsBeingLeft() {
    const auto scenes = SceneManager::I();
    return UIManager::I()->IsPauseOpen() || (scenes && scenes->IsSceneChangeWorking());
}

static Routine AskToGoOn() {
    co_await Ask<bool>([](Reply<bool> closed) { CommonUIManager::I()->StepOutDialogDialog(closed); });
}

// What still drifts, or a skill while the server was slow, may win the stage after all: then there is nothing to sell.
// The dialog belongs to no scene, so it is closed here, also where the stage ends otherwise.
static Routine OfferToGoOn() {
    const auto isWon = [] { return MissionManager::I()->IsCompleteStage(); };
    co_await Until([] { return !IsBeingLeft(); });
    if (isWon()) co_return;
    UIStepOutDialog& dialog = CommonUIManager::I()->Common<UIStepOutDialog>();
    const Guard closes({&dialog, [&dialog] { dialog.CloseDialog(); }});
    const RoutineHandle question = GameManager::I()->StartRoutine(AskToGoOn());
    co_await Until([&] { return !question.IsRunning() || (dialog.IsOpened() && isWon()); });
}

Routine GameManager::GameFinishFailed() {
    co_await NextFrame();
    if (!UIManager::I()->BeforeFinishFailed() || !co_await RequestFailureOptions(*param)) isClickClose = true;
    else co_await OfferToGoOn();
}

// ---- The clock

float GameManager::ElapsedTime() {
    if (!startTime) return 0;
    return maxElapsedTime = std::max(maxElapsedTime, std::min(float(ServerClock() - *startTime), InGameLimitTime()));
}

float GameManager::InGameLimitTime() const {
    const auto party = param && EventParam() ? EventParam()->PartyMission() : nullptr;
    return party ? float(party->Time) : std::numeric_limits<float>::max();
}

bool GameManager::IsTimeOver() {
    return startTime && InGameData().Rule() == Net::InGameData::InGameRule::TimeLimit && InGameRestTime() <= 0;
}

// ---- Pause

bool GameManager::Pause() {
    const auto tutorial = TutorialManager::I();
    if (!IsPlayingMode() || IsTimeOver() || (tutorial && tutorial->IsTutorialPlaying)) return false;
    PauseManager::I()->Pause();
    return true;
}

void GameManager::Resume() {
    recorder->ReceiveResumeInfo();
    PauseManager::I()->Resume();
}

// A pause that the player has asked for outlasts the time in the background.
void GameManager::OnApplicationPause(bool isPause) {
    if (isPause) return void(Pause());
    if (const auto network = Net::NetworkManager::I()) {
        Net::TimeTopApi api;
        api.comesAgain = true;  // the clock goes on without it, too
        api.onSuccess.Add(
            [](Net::TimeTopResponse& response) { GlobalDataManager::I()->Time.SetServerTime(response.Time); });
        network->Request(api);
    }
    const auto resources = InGameResourceManager::I();
    const auto common = CommonUIManager::I();
    const bool isHeld = UIManager::I()->IsPauseOpen() || (common && common->IsOpenGuideDialog()) ||
                        (resources && resources->startDirections.IsAnyPausingGame());
    if (IsPauseMode() && !isHeld) Resume();
}

}
