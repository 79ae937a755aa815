#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"

// Which lesson is due on the map and in the screens above it. Each routine ends when its lesson has begun, or none is
// due.
namespace Orbwell::OutgameTutorials {

ENUM(OutgameCallFrom, int, SceneMap, MapManager)

// The first that is due, of all.
Routine StartOutgameTutorial(OutgameCallFrom from);
Routine PreLoadInstruction();  // what comes next, so that it begins at once

Routine BootGachaTutorial();  // on the way into the draws
Routine BootTutorialTreasure(Action<> onComplete = {});
void TellOfCastle();                // if it is open, and he hasn't heard
Routine StartEventSceneTutorial();  // after rewards of an event

// On the top of an event. What waits on the map or the street is only told; `onLeave` is called when the player wants
// to go there. Most events leave out the shelf's lesson, which comes by itself after a stage.
Routine RemindOnEventTop(Action<> onLeave, bool alsoOfShelf = false);

void PlayDecoTutorial();              // for who owns a decoration, and has none on his street
void PlayDecoTutorialInTown();        // where neither rewards nor the shelf come before it
void CheckTrainingTutorilal();        // while the castle has its time of training
void OnOpenMyChara();                 // the partner's window has opened
void CheckPickUpPommTutorial();       // a stage shows the pomms that it expects
void ShowSupportItemTutorial();       // and the items that can be taken along
bool AvailableSupportItemTutorial();  // he has items, and no lesson about them or the pomms is left
Action<> SkillLevelLesson();          // for the first pomm that he gets once more. Empty when he needs it no more
bool IsShowHighPriorityInfo();        // rewards that come before any lesson

}
