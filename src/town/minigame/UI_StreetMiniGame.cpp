/*
 * Leads one small game from the rule to the result. Play takes over music, view and town by
 * guards, then awaits the steps in order: load, rule, ready, the timed loop, finish and result.
 * The chosen StreetGame gets Begin, OnPlay once a frame and End from the loop, and CleanUp when
 * all is over; it reports points back through AddScore. The score goes to the server in Finish,
 * and the answer decides whether a result is shown.
 */
#include "town/minigame/UI_StreetMiniGame.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/device/Input.h"
#include "engine/ui/Label.h"
#include "model/town/StreetGame.h"
#include "town/SE_ID.h"
#include "town/minigame/MiniGameReport.h"
#include "town/minigame/StreetGame.h"
#include "town/pomm/TownCharaModel.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetPlayer.h"
#include "town/street/StreetView.h"
#include "town/street/background/StreetBackgroundManager.h"
#include "town/street/slot/StreetSlotRow.h"
#include "town/ui/WorldWidget.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr Vec3 FROM_THE_POMM{0, 1.4f, -14};
constexpr float ReadyTilt = 2, ResultTilt = 0;
constexpr float FocusPommTime = 0.6f, RESULT_FOCUS_TIME = 0.5f, TO_GAME_TIME = 0.5f;

constexpr float READY_MUSIC_TIME = 1.2f;
constexpr float SUSPENSE = 1;  // between ready and go
constexpr float FewTimeRate = 0.2f;
constexpr Color PLENTY_OF_TIME(0.2f, 0.53f, 0.89f, 1), LITTLE_TIME(0.92f, 0.3f, 0.36f, 1);

constexpr Vec3 JudgeShowOffset{0, 1, 0};
constexpr float JudgeShowTime = 0.5f;
constexpr float FINISH_TIME = 2.5f;
constexpr float RESULT_TIME = 3;  // before it can be left
constexpr float RESULT_HEIGHT = 0.3f;

StreetMiniGamePomm& StreetGame::Pomm() const { return screen->Pomm(); }

// Whatever ends the game, the street is given back.
Routine UI_StreetMiniGame::Play(Ref<StreetMiniGamePomm> newPomm) {
    pomm = newPomm;
    ChooseGame();
    const Ref<StreetManager> street = StreetManager::I();
    // The guards act when the routine ends, in reverse order: the screen closes first, then town
    // and view are given back, and the street's music comes last.
    const Guard music({street.Get(), [street] { SoundManager::I()->PlayBGM(street->BgmId()); }});
    const Guard taken = StreetView{.sharp = pomm->Object(), .blur = false, .touch = true}.TakeOver();
    const Guard town = TakeTown();
    const Guard closing({this, [this] { Close({this, [this] { Object().Destroy(); }}); }});
    Open();

    // Not awaited: the view travels to him while the game loads.
    LookAtPomm(ReadyTilt, FocusPommTime);
    co_await game->LoadResource();
    co_await ShowRule();
    co_await ReadyGo();
    co_await GameLoop();
    co_await Finish();
    // Without an answer there are no points to show, but the game still has to clean up.
    if (won) co_await ShowResult();
    game->CleanUp();
}

void UI_StreetMiniGame::ChooseGame() {
    // The order of games in the layout matters: the count game must be first, and every other type
    // takes the second.
    game = games.at(pomm->Game->Type == Net::MiniGameType::CountGame ? 0 : 1);
    game->SetUp(*this);
    score = 0;
    newHighScore = pomm->Game->HiScore;
    scoreType->text = resultScoreType->text = game->scoreType;
    // The size of the clock on the screen; it doesn't change how fast the time runs.
    timeRoot->Transform().scale = Vec3(game->timeScale);
    for (const auto& part : {scoreRoot, timeRoot, finishRoot, resultRoot}) part->SetActive(false);
    for (const auto& animation : {ruleAnimation, readyGoAnimation}) animation->Object().SetActive(false);
    for (const auto& each : games) each->rule->SetActive(each == game);
    HideJudge();
}

// Fingers reach the town, but only what belongs to the game.
Guard UI_StreetMiniGame::TakeTown() {
    const Ref<StreetManager> street = StreetManager::I();
    const auto enable = [street](bool enabled) {
        street->Player()->MoveEnable = enabled;
        street->Background()->CurrentBGGroup().SetActiveParticles(enabled);
        for (const auto& row : street->Object().FindComponents<StreetSlotRow>())
            row->SetObjectsColliderEnabled(enabled);
    };
    enable(false);
    return Guard({street.Get(), [enable] { enable(true); }});
}

void UI_StreetMiniGame::LookAtPomm(float tilt, float seconds) {
    StreetManager::I()->Player()->FixedMove(pomm->Object().Transform().WorldPosition() + FROM_THE_POMM,
                                            FromEuler({tilt, 0, 0}), seconds);
}

void UI_StreetMiniGame::OnDestroyAction() { ResourceManager::UnloadUnusedAssets(); }

// ---- Before it begins

Routine UI_StreetMiniGame::ShowRule() {
    // The icon is ready before the rule appears, so it doesn't pop in during the animation.
    co_await rulePommIcon->SetupAsync(pomm->CharaId());
    ruleAnimation->Object().SetActive(true);
    co_await ruleAnimation->PlayOnce("TownMiniGameRule");
    ruleAnimation->Object().SetActive(false);
    // Ends the fixed view from LookAtPomm and moves to the depth that the game wants. The wait
    // below lasts just as long, so ready comes when the view has arrived.
    StreetManager::I()->Player()->FixedMoveEnd(TO_GAME_TIME, Ease::InOutQuad, {}, game->firstDepth);
    co_await Seconds(TO_GAME_TIME);
}

Routine UI_StreetMiniGame::ReadyGo() {
    ShowScore();
    scoreRoot->SetActive(true);
    PlaySE(SE_ID::TOWN_MINI_GAME_READY);
    SoundManager::I()->StopBGM(READY_MUSIC_TIME);
    readyGoAnimation->Object().SetActive(true);
    co_await readyGoAnimation->PlayOnce("TownMiniGameReady");
    co_await Seconds(SUSPENSE);
    PlaySE(SE_ID::TOWN_MINI_GAME_GO);
    // Left running while the game already begins one frame later.
    readyGoAnimation->Play("TownMiniGameGo");
    co_await NextFrame();
}

// ---- While it is played

Routine UI_StreetMiniGame::GameLoop() {
    SoundManager::I()->PlayBGM(BGM_ID::TOWN_MINIGAME, SoundManager::DEFAULT_BGM_FADE_TIME, 0);
    timeRoot->SetActive(true);
    // Touches come through only while the loop runs; the guard is back as soon as the time is up.
    touchGuard->SetEnabled(false);
    game->Begin();
    // The time is taken off after the next frame has come, so OnPlay runs at least once for any
    // limit above 0. With a limit of 0 the loop is skipped, and ShowTime doesn't divide by it.
    for (float remainTime = game->timeLimit; remainTime > 0; remainTime -= Time::DeltaTime()) {
        ShowTime(remainTime);
        game->OnPlay();
        co_await NextFrame();
    }
    timeGauge->SetEnabled(false);
    timeText->SetEnabled(false);
    game->End();
    HideJudge();
    touchGuard->SetEnabled(true);
}

void UI_StreetMiniGame::ShowTime(float remainTime) {
    timeGauge->fillAmount = remainTime / game->timeLimit;
    // Rounded up, so the last second reads 1 and not 0.
    timeText->text = Format("{0}", int(std::ceil(remainTime)));
    // With a limit of 30 seconds the colour changes at about 6 seconds left.
    timeText->outlineColor = timeGauge->fillAmount <= FewTimeRate ? LITTLE_TIME : PLENTY_OF_TIME;
}

void UI_StreetMiniGame::AddScore() {
    // The score stops at the game's maximum, though taps and right answers may go on.
    score = std::min(score + 1, pomm->Game->MaxScore);
    newHighScore = std::max(newHighScore, score);
    ShowScore();
}

void UI_StreetMiniGame::ShowScore() {
    scoreText->text = Format("{0}", score);
    highScoreText->text = Format("{0}", newHighScore);
}

void UI_StreetMiniGame::ShowJudge(bool isCorrect, Ref<Transform> target) {
    // Also kills the pending call of the mark before, which would otherwise take the new one away
    // too early.
    HideJudge();
    (isCorrect ? correctMark : incorrectMark)->Follow(target, JudgeShowOffset);
    judgeEnd = Engine::CallLater(this, JudgeShowTime, {this, &UI_StreetMiniGame::HideJudge});
}

void UI_StreetMiniGame::HideJudge() {
    judgeEnd.Kill();
    correctMark->Release();
    incorrectMark->Release();
}

// ---- What it has brought

Routine UI_StreetMiniGame::Finish() {
    SoundManager::I()->StopBGM();
    PlaySE(SE_ID::TOWN_MINI_GAME_FINISH);
    // Sent now and awaited at the end, so the finish sign and the way of the view cover the time
    // that the server needs.
    auto report = ReportMiniGame(pomm->Game->Id, score, &Waiting::Plain);
    scoreRoot->SetActive(false);
    finishRoot->SetActive(true);
    co_await Seconds(FINISH_TIME);
    finishRoot->SetActive(false);
    timeRoot->SetActive(false);
    LookAtPomm(ResultTilt, RESULT_FOCUS_TIME);
    co_await Seconds(RESULT_FOCUS_TIME);
    won = co_await report;
}

Routine UI_StreetMiniGame::ShowResult() {
    SoundManager::I()->PlayBGM(BGM_ID::PUZZLE_CLEAR);
    // HiScore still holds the record from before the game. Equalling it is none: with 12 before,
    // 12 doesn't count and 13 does.
    const bool isRecord = newHighScore > pomm->Game->HiScore;
    newRecord->SetActive(isRecord);
    resultScoreText->text = Format("{0}", score);
    resultHighScoreText->text = Format("{0}", newHighScore);
    paradePointText->text = Format("+{0}", won.value.AddParadePoint);
    leaveHint->SetActive(false);
    resultRoot->SetActive(true);
    pomm->Model().PlayMotion(TownMotion::MotionMiniGameClear);
    pomm->Model().ChangeFace(Net::CharaModelFaceType::Glad);
    pomm->Object().Transform().position.y += RESULT_HEIGHT;

    // Taken before the points fly to the gauge, so their time counts towards the 3 seconds: after
    // 2 seconds of flight 1 remains, after 4 none.
    const double readyTime = Time::Now() + RESULT_TIME;
    co_await StreetManager::I()->ReceiveParadePointAtGauge(won.value);
    co_await Until([=] { return Time::Now() >= readyTime; });
    // A wish to leave from before the hint was shown doesn't count.
    isLeaving = false;
    leaveHint->SetActive(true);
    co_await Until([this] { return isLeaving || Input::I().IsPointerDown(); });
    resultRoot->SetActive(false);
    // Takes back the raise from above, so he leaves from the height at which he stood.
    pomm->Object().Transform().position.y -= RESULT_HEIGHT;
    pomm->Model().EndMiniGameClear();
}

}
