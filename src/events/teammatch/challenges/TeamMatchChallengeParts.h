/*
 * Declares the two parts of the team match top that follow a challenge, one for the own team and
 * one for the rivals. Both learn of starts and ends through handlers that their SetUp registers,
 * so neither reacts before SetUp has run. The own part remembers its mission between calls, while
 * the rival part takes what it needs from the mission handed to it.
 */
#pragma once
#include "events/teammatch/top/EventTeamMatchFadingParts.h"

namespace Engine {
class Image;
}

// What the top tells of a challenge while it runs.
namespace Orbwell {

namespace Net {
struct TeamMatchEventChallengeMission;
}

class EventTeamMatchOutGameData;
class UIEventTeamMatchChallengeBoard;
class UIFollowTransformObject;

// What the player's team has still to do.
class UIEventTeamMatchChallengeInformationParts : public EventTeamMatchFadingParts {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) override;
    void OnUpdateChara();  // the player has another partner, who may bring a bonus

private:
    using Mission = Shared<Net::TeamMatchEventChallengeMission>;

    // The manager runs this routine, so it has to be stopped here or it could go on using a
    // destroyed part.
    void OnDestroy() override { showing.Stop(); }
    void OnChallengeMissionStart(Mission mission);
    void OnChallengeMissionEnd(Mission);
    void OnUpdateTime();
    Routine ShowNew(Mission started);
    Routine FillBoard();

    Ref<UIEventTeamMatchChallengeBoard> challengeBoard;
    // Kept because OnUpdateChara looks up the bonus and the standby charas again at each change of
    // partner.
    Shared<Net::EventTopResponse> top;
    Ref<EventTeamMatchOutGameData> look;
    // Null while there is no challenge with a current step. ShowNew compares it after loading to
    // notice an end.
    Mission challengeMission;
    RoutineHandle showing;

    REFLECT(UIEventTeamMatchChallengeInformationParts, EventTeamMatchFadingParts, challengeBoard)
};

// How far the rivals are, over their balloon.
class UIEventTeamMatchRivalChallengeInformationParts : public EventTeamMatchFadingParts {
public:
    static constexpr const char* SetFollowObjectKey = "UIEventTeamMatchRivalChallengeInformationParts_SetFollowObject";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) override;

private:
    void OnChallengeMissionStart(Shared<Net::TeamMatchEventChallengeMission> mission);
    void OnChallengeMissionEnd(Shared<Net::TeamMatchEventChallengeMission>) { FadeOut(); }
    void ShowBadge(const Net::TeamMatchEventChallengeMission& mission);

    Ref<UIFollowTransformObject> followObjectController;
    Ref<Image> badgeImage;
    Ref<EventTeamMatchOutGameData> look;

    REFLECT(UIEventTeamMatchRivalChallengeInformationParts, EventTeamMatchFadingParts, followObjectController,
            badgeImage)
};

}
