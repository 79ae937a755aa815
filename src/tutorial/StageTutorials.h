#pragma once
#include <string>
#include "engine/flow/Routine.h"

// Lessons in a stage. They end with it.
namespace Orbwell::StageTutorials {

Engine::Routine StartIngameTutorial(int tutorialId, std::string tutorialAssetName);  // before the start, which waits
void StartIngamePuzzleTutorial(int tutorialId);                                      // while it is being played
void OnSkillAvailable();
Engine::Routine OnTeamStageTakeOver();                    // ends with the lesson
Engine::Routine CheckLoadCpkInstruction(int tutorialId);  // fetches the movie of the first kind

}
