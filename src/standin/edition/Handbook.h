#pragma once

namespace Orbwell {

namespace Net {
struct YbThemeScorePlus;
}

// By the goals of his theme that have been paid.
Net::YbThemeScorePlus ThemeBonusFor(int charaId);

}
