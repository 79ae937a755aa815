#pragma once
#include "events/teammatch/top/EventTeamMatchFadingParts.h"

namespace Engine {
class Label;
}

// What the top tells of cheers.
namespace Orbwell {

namespace Net {
struct TeamMatchEventChallengeMission;
}

// Somebody has cheered the player.
class UIEventTeamMatchCheerNotificationParts : public EventTeamMatchFadingParts {
public:
    static constexpr const char* ShowKey = "UIEventTeamMatchCheerNotificationParts_Show";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

    REFLECT(UIEventTeamMatchCheerNotificationParts, EventTeamMatchFadingParts)
};

// The player's team has cleared the whole challenge, and everybody cheers until it ends.
class UIEventTeamMatchCheerFeverParts : public EventTeamMatchFadingParts {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    void OnChallengeMissionEnd(Shared<Net::TeamMatchEventChallengeMission>);
    void OnUpdateTime();

    Ref<Label> remainTimeText;
    Shared<Net::TeamMatchEventChallengeMission> challengeMission;

    REFLECT(UIEventTeamMatchCheerFeverParts, EventTeamMatchFadingParts, remainTimeText)
};

}
