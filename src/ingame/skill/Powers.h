#pragma once
#include "core/Game.h"

// What skills, instruction items and magic orders all do to the stage.
namespace Orbwell::Powers {

// What takes a while may find the stage over, and then can't count any more.
bool IsStageOver();

// Step by step, each shown at once. A combo that begins here gets its time first.
void AddCombo(int count);

// Just so many points, whatever multiplies others. Shown at once.
void AddScore(int points);

// Where the finger is, in the world.
Vec2 TouchedPlace();

// From the next frame on, for a finger that is down outside a pause, or for the end of the stage. Then TouchedPlace
// tells where.
Routine WaitTap();

// An item pops up at that place of the world, and goes off when it has come to rest.
Routine SetOffItem(int itemId, Vec2 place);

// So many of the items with that id, by chance. Their own effects don't run. With the name of a pool, each breaks when
// an effect of that has played on it, and this lasts until then.
Routine BreakItems(int itemId, int count, std::string poolName);
int CountItems(int itemId);

// Music that cuts off what is playing.
void PlayMusic(int bgmId);
void PlayStageMusic();

GameObject& ShowOverlay(GameObject& pattern);  // over the HUD
Guard HoldOverlay(GameObject& overlay);        // it is gone with this

// Nothing can be shot while this is kept.
Guard LockShots();

}
