#pragma once
#include "core/Game.h"

namespace Orbwell::Net {
struct GameEvent;
struct OpeningDirection;
}

// What the screens of all events share.
namespace Orbwell::EventUtil {

// ---- How an event opens: a short scene that each player sees once

Shared<Net::OpeningDirection> GetChachedEventOpeningDirection(const Shared<Net::GameEvent>& event);
bool IsOpenEventStartEffect(const Shared<Net::GameEvent>& event);  // still has to be shown

// Waits until nothing else is open.
Routine EventStartEffectRoutine(Shared<Net::GameEvent> event, bool isShowWebNews = true);

void OpenNewsPage(const Net::GameEvent& event);  // if it has one

// ---- Whether the player may enter one. If not, he is told why: a notice, news of the event, or that his version is
// old.

bool TellWhyClosed(const Net::GameEvent& event);

}
