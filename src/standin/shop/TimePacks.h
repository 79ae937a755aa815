#pragma once

namespace Orbwell {

// The player has been shown them all, so they don't open by themselves any more.
void SkipTimePacks();

}
