#pragma once
#include "outgame/profile/ProfileCard.h"

namespace Orbwell {

// The card of somebody in a ranking.
class UIEventRankProfileDialog : public ProfileCard {
public:
    void OpenRequest(int userId);  // it opens when the server has told about him

private:
    REFLECT(UIEventRankProfileDialog, ProfileCard)
};

}
