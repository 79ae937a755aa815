#pragma once
#include "events/globalranking/rewards/UIEventGlobalRankingScoreInfoDialog.h"
#include "outgame/profile/ProfileCard.h"

namespace Orbwell {

namespace Net {
struct FixedTermRankingEventUser;
}

// The card of a player in the ranking, with the pomms that have brought him there.
class UIEventGlobalRankingUserInfoDialog : public ProfileCard {
public:
    Routine SetUp(int eventId, Shared<Net::FixedTermRankingEventUser> user);  // opens, if the server tells of him

private:
    Ref<GameObject> pointRoot;  // friends have points
    Ref<Label> pointText, totalScoreText;
    Ref<GameObject> scoreInfoRoot;
    Template<UIEventGlobalRankingScoreInfoItem> scoreInfoItemTemplate;

    REFLECT(UIEventGlobalRankingUserInfoDialog, ProfileCard, pointRoot, pointText, totalScoreText, scoreInfoRoot,
            scoreInfoItemTemplate)
};

}
