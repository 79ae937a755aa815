#pragma once

namespace Engine {

// Draws one of everything where nobody sees it. The graphics library builds a program when it is first drawn with, and
// anew for each kind of texture and mask: that takes up to a tenth of a second each, and is best done before the game
// moves.
void WarmUpGraphics();

}
