#pragma once

namespace Orbwell {

int ThemeBonusFor(int charaId);  // as the leader, by the goals of his theme that have been paid

}
