#pragma once
#include "core/Game.h"

// The rewards for shares begin anew each day.
namespace Orbwell::ShareTools {

// Acts once on each day of the month that differs from the one of the last call, by the server's clock.
void CheckNowTime(const Action<>& nextDayAction);

// On a new day, asks the server whether the next share is the first.
void ResetAboutShare();

}
