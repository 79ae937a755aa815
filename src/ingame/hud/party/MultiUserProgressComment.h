#pragma once
#include "ingame/hud/progress/TargetComment.h"

namespace Orbwell {

class CountingLabel;
class SlidingBanner;

// The next target of a party. At each star a banner tells what all have made, and what the player.
class MultiUserProgressComment : public Behaviour {
public:
    void Init(const Net::StageMissionInGame& mission);
    void Appear();
    void UpdateTargetComment(const StarScale& scale, int clearCount) { targetComment.Update(scale, clearCount); }
    void UpdateProgress();

private:
    TargetComment targetComment;
    Ref<GameObject> briefing;  // stands in its place until the start
    Ref<Label> targetCommentComplete;
    Ref<CountingLabel> currentTeamValueText, currentPersonalValueText;
    Ref<SlidingBanner> banner;

    REFLECT(MultiUserProgressComment, Behaviour, targetComment, briefing, targetCommentComplete, currentTeamValueText,
            currentPersonalValueText, banner)
};

}
