#pragma once
#include <string>
#include "engine/flow/Routine.h"
#include "engine/object/Shared.h"

namespace Orbwell {
struct InGameParam;
}

// Lessons in a stage. They end with it.
namespace Orbwell::StageTutorials {

Engine::Routine StartIngameTutorial(int tutorialId, std::string tutorialAssetName);  // before the start, which waits
void StartIngamePuzzleTutorial(int tutorialId);                                      // while it is being played
void OnSkillAvailable();
Engine::Routine OnTeamStageTakeOver();                               // ends with the lesson
Engine::Routine LoadAhead(Engine::Shared<const InGameParam> stage);  // all that it may teach

}
