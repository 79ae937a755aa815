#pragma once

namespace Orbwell {

// What the header's icon leads to, by its state: the week's tasks, the treasure that they have opened, or a page about
// the next one.
namespace WeekIcon {
enum State { TASKS, TREASURE, TRAILER };
}

void OpenWeekTreasures(int state);

}
