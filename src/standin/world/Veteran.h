#pragma once

// Players who needn't begin at the title, for whoever wants to look around and for tests.
namespace Orbwell {

// Whoever registers now has had all lessons.
void TeachPlayer();

// He has agreed, registered and played on this device before, and no lesson is due any more.
void KnowPlayer();

// He has come as far as the first lessons lead, to the castle. Those of the events are still to come.
void MakeBeginner();

// A known player who has seen it all: every stage is won, and he owns some of everything that the stand-in knows. It
// may be done again at any time, and adds what has come since.
void MakeVeteran();

}
