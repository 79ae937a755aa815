#pragma once

namespace Orbwell {

constexpr int SkillButtonPositionLeft = -1, SkillButtonPositionRight = 1;

// Where the player wants the skill's button. The bench stands on the other side of the sling.
int SkillButtonSide();

}
