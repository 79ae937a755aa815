#pragma once

namespace Orbwell {

// What has nothing in it bursts. Pops that follow each other closely go up a scale.
void PlayPop();

}
