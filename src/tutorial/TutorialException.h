#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"

namespace Orbwell {

ENUM(TutorialExceptionType, int, MissionNoneClear, PresentNone, TutorialTreasureNone)
ENUM(DealTutorialExceptionType, int, None, ShowDebugLog, ForceEndTutorial, ForceEndTutorialWithDialog,
     ForceEndTutorialAndGoTitle, ForceEndTutorialAndGoTitleTreasure)

// Some steps can't be followed by everybody: there may be no mission to receive, or no bubble to open. A lesson says
// beforehand what is to be done then.
struct TutorialException {
    TutorialExceptionType type{};
    DealTutorialExceptionType dealType{};

    bool ExceptionCheck() const;
    std::string ExceptionLog() const;  // what the player is told
};

// Ends the lesson as it wants, if its case has come.
Routine ExceptionHandle(TutorialException exception);

}
