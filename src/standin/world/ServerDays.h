#pragma once
#include "engine/base/DateTime.h"

// The phone's clock may be wrong for a while, and when it falls back, nobody can tell at once which of the two was
// right. So the server counts days of its own, which go on from where they were. Where the clock comes back within a
// few days, they follow it as if nothing had been; after that, they stay with the other one.
namespace Orbwell::ServerDays {

int Today();  // never before what it was

// What the phone now calls a date that the server has noted, and the other way round.
Engine::DateTime OnPhone(Engine::DateTime noted);
Engine::DateTime ToNote(Engine::DateTime onPhone);

}
