/*
 * Fades two cheer displays in and out on the event top. Each SetUp decides from the response
 * whether its part starts visible; after that one part waits for the notification under ShowKey,
 * the other for the challenge and time events of the top manager.
 */
#include "events/teammatch/cheers/TeamMatchCheerParts.h"
#include "engine/ui/Label.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/EventCommunicate.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell {

Routine UIEventTeamMatchCheerNotificationParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                      Ref<EventTopDataBase>) {
    const auto cheers = response->TeamMatchEvent->EventCommunicateInfo;
    Show(cheers && !cheers->EventCommunicates.empty());
    UiEventNotificationCenter::I().AddEventListener(ShowKey, {this, [this](const UiEventNotification&) { FadeIn(); }});
    return {};
}

Routine UIEventTeamMatchCheerFeverParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                               Ref<EventTopDataBase>) {
    const auto top = EventTeamMatchTopManager::I();
    top->onChallengeEnd.Add(this, &UIEventTeamMatchCheerFeverParts::OnChallengeMissionEnd);
    top->onTimeUpdate.Add(this, &UIEventTeamMatchCheerFeverParts::OnUpdateTime);
    challengeMission = response->TeamMatchEvent->CurrentChallengeMission();
    // A challenge that still has a current step is not wholly cleared, so it is dropped here. From
    // then on a null challengeMission means hidden, and both handlers below do nothing.
    if (challengeMission && challengeMission->CurrentMissionStep()) challengeMission = nullptr;
    Show(bool(challengeMission));
    OnUpdateTime();
    return {};
}

void UIEventTeamMatchCheerFeverParts::OnChallengeMissionEnd(Shared<Net::TeamMatchEventChallengeMission>) {
    // The exchange lets the part fade out once at most, and not at all if it was never shown.
    if (std::exchange(challengeMission, nullptr)) FadeOut();
}

void UIEventTeamMatchCheerFeverParts::OnUpdateTime() {
    if (challengeMission) remainTimeText->text = EventTeamMatchUtility::TimeLeftText(challengeMission->EndAt);
}

}
