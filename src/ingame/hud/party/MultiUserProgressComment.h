#pragma once
#include "ingame/hud/progress/TargetComment.h"

namespace Orbwell {

class CountingLabel;
class SlidingBanner;

// The next target of a party, what all have made, and what the player. At each star a banner tells that, too.
class MultiUserProgressComment : public Behaviour {
public:
    void Init(const Net::StageMissionInGame& mission);
    void Appear() { Object().SetActive(true); }
    void UpdateTargetComment(const StarScale& scale, int clearCount) { targetComment.Update(scale, clearCount); }
    void UpdateProgress();

private:
    TargetComment targetComment;
    Ref<Label> targetCommentComplete;
    Ref<CountingLabel> currentTeamValueText, currentPersonalValueText;
    Ref<CountingLabel> bannerTeamValueText, bannerPersonalValueText;
    Ref<SlidingBanner> banner;

    REFLECT(MultiUserProgressComment, Behaviour, targetComment, targetCommentComplete, currentTeamValueText,
            currentPersonalValueText, bannerTeamValueText, bannerPersonalValueText, banner)
};

}
