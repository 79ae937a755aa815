#pragma once

namespace Orbwell {

// What the header has only for the map: the stars, and the ways to missions, treasures and the other map. Scenes that
// take the map's place take these away, too.
void ShowMapButtons(bool shown);

}
