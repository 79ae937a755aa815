#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct TeamMatchEventChallengeMission;
}

class EventTeamMatchChallengeBadgeData;
class EventTeamMatchChallengeBoardData;

// The badge for the step on which a team works.
Ref<Sprite> NextBadge(const Ref<EventTeamMatchChallengeBadgeData>& badges,
                      const Net::TeamMatchEventChallengeMission& mission, int clearedSteps);
std::string TextOfChallenge(const Net::TeamMatchEventChallengeMission& mission);

// The challenge on which a team works, on the top and in the result: what is missing to the next step, and what that is
// worth. Pictures that can't be had are left out.
class UIEventTeamMatchChallengeBoard : public Behaviour {
public:
    using Mission = Shared<Net::TeamMatchEventChallengeMission>;

    Routine SetUp(Mission mission, std::string boardAsset, std::string badgeAsset);
    Routine SetUp(Mission mission, std::string boardAsset, Ref<EventTeamMatchChallengeBadgeData> badges);
    void UpdateRemainTime(const Net::TeamMatchEventChallengeMission& mission);
    void UpdateStandbyBonus(bool hasBonus) { standbyBonusObject->SetActive(hasBonus); }

private:
    Ref<Image> backgroundImage, titleLogoImage, badgeIcon;
    Ref<Label> missionText, missionRemainText, nextPointText, remainTimeText;
    Ref<GameObject> standbyBonusObject;

    REFLECT(UIEventTeamMatchChallengeBoard, Behaviour, backgroundImage, titleLogoImage, badgeIcon, missionText,
            missionRemainText, nextPointText, remainTimeText, standbyBonusObject)
};

}
