/*
 * Starts the lessons of a stage, loads them beforehand and ends them once the stage is no longer
 * being played. StartIngameTutorial runs one before the start and waits for it; during play,
 * PlayInStage and StartIngamePuzzleTutorial begin one or append it to the lesson that plays. For
 * those, EndWithStage keeps a single watcher in TutorialManager::checkIngameRoutine. The manager
 * also holds nowSkillAvailablePlaying, which keeps the skill lesson from being asked for twice.
 */
#include "tutorial/StageTutorials.h"
#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "engine/content/Bundle.h"
#include "ingame/stage/GameManager.h"
#include "ingame/stage/InGameParam.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"

namespace Orbwell {

// Each name is both the key in the save data and, behind "tutorial/", the path to load.
constexpr std::string_view SKILL_LESSON = "ingame_firstskillavailable", TEAM_LESSON = "ingame_teameventstagetakeover";

static std::string IngamePath(int tutorialId) { return fmt::format("tutorial/ingame_{}", tutorialId); }
static std::string LatePath(int tutorialId) { return fmt::format("tutorial/ingamepuzzle_{}", tutorialId); }

Routine StageTutorials::StartIngameTutorial(int tutorialId, std::string tutorialAssetName) {
    const auto tutorials = TutorialManager::I();
    if (!tutorials) co_return;
    // One of the map may still wait for him there, and would keep out those of the stage.
    if (tutorials->IsTutorialPlaying) tutorials->ForceFinishInstruction();
    // Checked after the forced end above, so a lesson of the map stops even if this stage has
    // none.
    if (tutorialId <= 0 && tutorialAssetName.empty()) co_return;
    // A positive number wins over the name: 3 gives "tutorial/ingame_3". The name is taken as a
    // whole path, with nothing put before it.
    tutorials->StartAssetInstruction(tutorialId > 0 ? IngamePath(tutorialId) : tutorialAssetName);
    co_await tutorials->WaitTutorialEnd();
}

// ---- The end of the stage

static bool IsBeingPlayed() {
    return SceneManager::IsValid() && SceneManager::I()->GetSubSceneType() == SceneType::InGamePuzzle &&
           GameManager::IsValid() && GameManager::I()->CurrentMode() != GameManager::Mode::GAME_OVER;
}

// Leaves the loop when the lesson or the stage is over; in the second case the lesson still plays
// and is ended by force.
static Routine CheckIngamePuzzleTutorial() {
    const auto tutorials = TutorialManager::I();
    while (tutorials->IsTutorialPlaying && IsBeingPlayed()) co_await NextFrame();
    if (tutorials->IsTutorialPlaying) tutorials->ForceFinishInstruction();
    tutorials->nowSkillAvailablePlaying = false;
}

static void EndWithStage() {
    const auto tutorials = TutorialManager::I();
    // A running watcher is kept: it looks at IsTutorialPlaying, not at a certain lesson, so it
    // also covers what was appended later.
    if (!tutorials->checkIngameRoutine.IsRunning())
        tutorials->RestartRoutine(tutorials->checkIngameRoutine, CheckIngamePuzzleTutorial());
}

// ---- While it is being played: behind the lesson that plays, or at once

void StageTutorials::StartIngamePuzzleTutorial(int tutorialId) {
    if (!TutorialManager::IsValid()) return;
    // Reset before the number is checked, so a call with 0 also frees the flag.
    TutorialManager::I()->nowSkillAvailablePlaying = false;
    if (tutorialId < 1) return;
    TutorialManager::I()->AddChainInstruction(LatePath(tutorialId));
    EndWithStage();
}

// EndWithStage is handed over in the second case, not called here: a watcher that starts while
// IsTutorialPlaying is still false would finish at once.
static void PlayInStage(std::string_view name, bool doSave) {
    if (TutorialManager::I()->IsTutorialPlaying) {
        LocalTutorials::AddLocalSaveTutorialInstructionBoot(name, doSave);
        EndWithStage();
    } else LocalTutorials::LocalSaveTutorialInstructionBoot(name, &EndWithStage, {}, doSave);
}

// The lesson itself says when it is learnt.
void StageTutorials::OnSkillAvailable() {
    const auto tutorials = TutorialManager::I();
    if (!tutorials || tutorials->nowSkillAvailablePlaying || LocalTutorials::CheckSaveData(SKILL_LESSON)) return;
    tutorials->nowSkillAvailablePlaying = true;
    PlayInStage(SKILL_LESSON, false);
}

Routine StageTutorials::OnTeamStageTakeOver() {
    if (!TutorialManager::IsValid() || LocalTutorials::CheckSaveData(TEAM_LESSON)) co_return;
    PlayInStage(TEAM_LESSON, true);
    co_await TutorialManager::I()->WaitTutorialEnd();
}

// ---- Ahead

static Routine LoadMovie(std::string path) {
    // A missing or unreadable script ends this quietly. Otherwise the first LoadCPKUIInstruction
    // is run ahead of its lesson and waited for; later ones are left alone.
    const auto asset = co_await LoadOptional<TextAsset>(TutorialManager::TutorialAssetBundleFormat(path));
    const auto script = asset ? ReadScript(path, asset.value) : std::nullopt;
    if (!script) co_return;
    for (const auto& entry : script->instructions) {
        const Shared<TutorialInstruction> instruction = entry.Get();
        if (instruction->Class().name != "LoadCPKUIInstruction") continue;
        instruction->Execute();
        co_await instruction->Wait();
        co_return;
    }
}

Routine StageTutorials::LoadAhead(Shared<const InGameParam> stage) {
    std::vector<std::string> paths;
    if (stage->tutorialId > 0) paths.push_back(IngamePath(stage->tutorialId));
    if (stage->lateTutorialId > 0) paths.push_back(LatePath(stage->lateTutorialId));
    if (!stage->tutorialAssetName.empty()) paths.push_back(stage->tutorialAssetName);
    if (!LocalTutorials::CheckSaveData(SKILL_LESSON)) paths.push_back(fmt::format("tutorial/{}", SKILL_LESSON));
    if (stage->eventParam && !LocalTutorials::CheckSaveData(TEAM_LESSON))
        paths.push_back(fmt::format("tutorial/{}", TEAM_LESSON));
    // One after the other. With tutorialId 3, no late number or name, the skill lesson learnt and
    // no eventParam, this loads just "tutorial/ingame_3", and then its movie.
    for (const std::string& path : paths) co_await TutorialManager::LoadAllAssetInInstruction(path);
    if (stage->tutorialId > 0) co_await LoadMovie(IngamePath(stage->tutorialId));
}

}
