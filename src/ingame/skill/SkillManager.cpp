/*
 * Fills the skill gauge, starts the leader's skill when it is full and tells listeners how it
 * goes. PrepareStage reads the leader's costs and loads the skill. Points then come in through
 * AddSkillPoint or SetSkillReady, and DoSkill spends them, hands the sequence to the player and
 * waits in a routine for it to end. isPlaying spans that time: it blocks input, a second use and
 * the finish of the stage.
 */
#include "ingame/skill/SkillManager.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "engine/draw/Camera.h"
#include "ingame/SE_ID.h"
#include "ingame/hud/UIGameStatic.h"
#include "ingame/hud/UIManager.h"
#include "ingame/player/InputManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/resource/InGameResourceManager.h"
#include "ingame/skill/SkillMovie.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

namespace Orbwell {

constexpr float SECONDS_OF_CHANCE = 5;  // to use a skill that was filled after the last shot

void SkillManager::Init() {
    skillPlayer = Object().AddComponent<Skill::Player>();
    // The player stands disabled until a skill is played, which is also how WaitForEndOfSkill
    // tells that one has ended.
    skillPlayer->SetEnabled(false);
    Object().AddComponent<SkillEffects>();
    GameManager& game = *GameManager::I();
    game.onChangeCurrentMode.Add(this, &SkillManager::OnChangeCurrentMode);
    // Holds back the finish while a skill plays, and during the seconds of chance as long as the
    // skill can be used. Using it ends the second reason and begins the first.
    game.finishHolders.push_back([this] { return isPlaying || (chance.IsRunning() && IsAvailableSkill()); });
}

Routine SkillManager::PrepareStage(Shared<InGameParam>) {
    PauseManager::I()->AddPauser(Ref<IPauser>(this));
    InputManager::I()->blockers.push_back([this] { return isPlaying; });
    SkillEffects::I()->PrepareStage();
    const auto& leader = GameManager::I()->MyCharaData();
    if (!leader) co_return;
    requiredSkillPoint = leader->RequiredSkillPoint;
    requiredVariableSkillPoint = leader->RequiredVariableSkillPoint;
    // Comes after the cost is set, because the listeners are told a fill rate that is worked out
    // from it.
    SetSkillPoint(0);
    co_await LoadSkill(leader);
}

Routine SkillManager::LoadSkill(Shared<const BubbleCharaData> leader) {
    skillSequence = Assets::I().Find<Skill::Sequence>(std::string(Skill::Sequence::AssetBundleNamePrefix) +
                                                      leader->CharaAssetSuffix);
    // Without a sequence IsAvailableSkill stays false, so the gauge may fill but DoSkill does
    // nothing.
    if (!skillSequence) co_return;
    skillSequence->Decode(leader->SkillLevel, leader->SkillEffectAssetPath);
    skillPlayer->movie = Instantiate<SkillMovie>(GameManager::I()->UICamera()->Object());
    if (const auto resources = InGameResourceManager::I())
        skillPlayer->movie->Prepare(resources->SkillFileBinder(), leader->SkillMoviePath);
    SkillEffects::I()->LoadSkillEffect(*skillSequence);
    std::vector<RoutineHandle> loads;
    // All loads are started before the first is awaited, so they run side by side and not one
    // after the other.
    for (const Skill::Note& note : skillSequence->notes) loads.push_back(StartRoutine(note.action->LoadAsset()));
    for (const RoutineHandle& load : loads) co_await load;
}

// ---- The gauge

void SkillManager::SetSkillPoint(float points) {
    skillPoint = points;
    onUpdateSkillPoint(FillRate());
}

// It doesn't run out during a pause, nor while another use of the skill still plays.
Routine SkillManager::Chance() {
    for (float left = SECONDS_OF_CHANCE; left > 0; co_await NextFrame())
        if (!isPlaying && GameManager::I()->IsPlayingMode()) left -= Time::DeltaTime();
}

void SkillManager::SetSkillReady() {
    SetSkillPoint(requiredSkillPoint);
    RestartRoutine(chance, Chance());
}

void SkillManager::AddSkillPoint(float points) {
    // A negative cost means that there is no gauge to fill. After a game over it stays at the 0
    // that OnChangeCurrentMode has set.
    if (GameManager::I()->CurrentMode() == GameManager::Mode::GAME_OVER || requiredSkillPoint < 0) return;
    // Recorded before the check for a full gauge, so the recorder also hears of points that have
    // no effect.
    GameManager::I()->Recorder().ReceiveGainSkillPointInfo(skillPoint, points);
    if (IsFullSkillPoint()) return;
    // Cut off at the cost: 95 and 10 of 100 give 100. The sound follows once, as a full gauge has
    // returned above.
    SetSkillPoint(std::min(skillPoint + points, requiredSkillPoint));
    if (IsFullSkillPoint()) PlaySE(SE_ID::FULL_SKILL_GAUGE);
}

// Points are sums of fractions, which needn't come out even.
bool SkillManager::IsFullSkillPoint() const { return std::lrint((requiredSkillPoint - skillPoint) * 1000) < 1; }

float SkillManager::FillRate() const {
    if (requiredSkillPoint < 0) return 0;
    // What counts as full gives exactly 1: 99.9997 of 100 does, 99.99 does not. A cost of 0 is
    // full at 0 points and so isn't divided by.
    return IsFullSkillPoint() ? 1 : skillPoint / requiredSkillPoint;
}

void SkillManager::OnChangeCurrentMode(GameManager::Mode mode) {
    if (mode == GameManager::Mode::GAME_OVER) SetSkillPoint(0);
}

// ---- Its use

bool SkillManager::IsAvailableSkill() const {
    return skillSequence && requiredSkillPoint >= 0 && IsFullSkillPoint() && !isPlaying &&
           !GameManager::I()->IsTimeOver();
}

void SkillManager::DoSkill() {
    if (!IsAvailableSkill()) return;
    GameManager& game = *GameManager::I();
    // The recorder needs the points and the cost of this use, so it is told before both change.
    game.Recorder().ReceiveSkillInvokeInfo(requiredSkillPoint, skillPoint);
    SetSkillPoint(0);
    // Each use makes the next one dearer: with 100 and 20 the second costs 120.
    requiredSkillPoint += requiredVariableSkillPoint;
    SetIsPlaying(true);
    onUseSkill();
    game.AddSkillCount(1);
    // The player must be enabled before the wait below starts, or that would take the skill as
    // ended at once.
    skillPlayer->Play(skillSequence);
    StartRoutine(WaitForEndOfSkill());
}

Routine SkillManager::WaitForEndOfSkill() {
    co_await Until([this] { return !skillPlayer->IsEnabled(); });
    SetIsPlaying(false);
    UIManager::I()->GameStatic()->EndSkill();
}

void SkillManager::SetIsPlaying(bool playing) {
    isPlaying = playing;
    onSkillPlaying(playing);
}

// Speaks of the movie alone: it can be true while the notes of the skill still play.
bool SkillManager::isFinishedPlaying() const { return !skillPlayer->movie || !skillPlayer->movie->IsPlaying(); }

void SkillManager::StopMovie() {
    if (skillPlayer->movie) skillPlayer->movie->Stop();
}

void SkillManager::OnPause() { skillPlayer->Pause(true); }
void SkillManager::OnResume() { skillPlayer->Pause(false); }

}
