/*
 * Shows the challenges of a team match in a dialog and, on the key that belongs to it, the time
 * until the next one. The dialog's SetUp writes the schedule and makes a row for each opened
 * challenge. Each row draws one gauge for the own team and one for the rivals through
 * ProgressItem. The parts class counts down on the manager's time updates and fills the dialog
 * from the response and resource that its notification carries.
 */
#include "events/teammatch/challenges/UIEventTeamMatchChallengeMissionDialog.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/teammatch/challenges/UIEventTeamMatchChallengeBoard.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/puzzle/StageMissionInGame.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;
using Challenge = Net::TeamMatchEventChallengeMission;

constexpr float TIME_FADE_SECONDS = 0.5f;

// ---- A challenge

static std::string WithUnit(const Challenge& mission, int value) {
    // A challenge without a stage mission has no unit, so the number stands alone.
    const std::string unit = mission.StageMission ? mission.StageMission->UnitText : "";
    return MessageManager::I()->GetSubMessage(MatchText::TEAM_MATCH_CHALLENGE_PROGRESS_VALUE,
                                              fmt::format("{}{}", value, unit));
}

void UIEventTeamMatchChallengeMissionListItem::SetUp(const Challenge& mission, int group,
                                                     Ref<EventTeamMatchChallengeBadgeData> badges) {
    const MessageManager& messages = *MessageManager::I();
    const bool isRunning = mission.IsOpening();
    backgroundImage->sprite = isRunning ? openedBackgroundSprite : closedBackgroundSprite;
    headerText->text = messages.GetSubMessage(
        isRunning ? MatchText::TEAM_MATCH_CHALLENGE_OPENING_TEXT : MatchText::TEAM_MATCH_CHALLENGE_LIST_HEADER_TEXT,
        mission.OrderNo);
    missionText->text = TextOfChallenge(mission);
    remainTimeText->text = isRunning ? EventTeamMatchUtility::TimeLeftText(mission.EndAt) : "";
    nextBadgeImage->sprite = NextBadge(badges, mission, mission.ClearedStepCount());
    // A closed challenge has no next badge to win, and without badge data there is no sprite, so
    // the image is hidden in both cases.
    nextBadgeImage->Object().SetActive(isRunning && nextBadgeImage->sprite);
    myContributionText->text =
        fmt::format("{} {}", messages.GetSubMessage(MatchText::TEAM_MATCH_CHALLENGE_YOUR_CONTRIBUTION),
                    WithUnit(mission, mission.MyMissionValue));
    for (std::size_t i = 0; i < progressItems.size(); ++i) {
        // The first gauge is the own team's and the other the rivals'. With group 1 they take
        // looks 1 and 0. The group must be 0 or 1, or 1 - group is no index.
        const TeamLook& look = teamLooks.at(i == 0 ? std::size_t(group) : 1 - std::size_t(group));
        progressItems[i].teamText->color = look.ink;
        progressItems[i].fill->sprite = look.fill;
    }
    // A team without progress yet gets a default value, so the gauge code needn't deal with null.
    const auto valueOf = [](const Shared<Net::ProgressValue>& progress) {
        return progress ? *progress : Net::ProgressValue();
    };
    progressItems[0].SetUp(mission, valueOf(mission.MyTeamProgressValue), mission.ClearedStepCount(), badges);
    progressItems[1].SetUp(mission, valueOf(mission.RivalTeamProgressValue), mission.RivalClearedStepCount(), badges);
}

void UIEventTeamMatchChallengeMissionListItem::ProgressItem::SetUp(
    const Challenge& mission, const Net::ProgressValue& progress, int clearedSteps,
    const Ref<EventTeamMatchChallengeBadgeData>& badges) {
    // Turns a value into a part of the gauge: 250 of 1000 gives 0.25, and anything past the
    // maximum stays at 1. A maximum of 0 gives 0 instead of a division by zero.
    const auto share = [&](int value) {
        return progress.MaxValue > 0 ? std::clamp(float(value) / float(progress.MaxValue), 0.f, 1.f) : 0;
    };
    acquiredGaugeAmount->SetFillAmount(share(progress.CurrentValue));
    for (std::size_t i = 0; i < steps.size(); ++i) {
        const Step& step = steps[i];
        step.badgeRoot->Object().SetActive(i < mission.MissionSteps.size());
        // The template has a fixed number of step marks. Those beyond the mission's steps are
        // hidden and must not read MissionSteps.
        if (i >= mission.MissionSteps.size()) continue;
        if (badges) step.badgeImage->sprite = badges->GetBadgeImage(int(i) + 1);
        // Steps are cleared in order, so a count of 2 marks indices 0 and 1 as won.
        step.getImage->SetActive(clearedSteps > int(i));
        // Uses the same scale as the fill, so the fill reaches a badge just when the target is
        // met: on an area 400 wide, a target of 250 out of 1000 stands at 100.
        step.badgeRoot->position.x = gaugeMoveArea->Size().x * share(mission.MissionSteps[i].TargetValue);
    }

    const MessageManager& messages = *MessageManager::I();
    const bool hasNext = clearedSteps < int(mission.MissionSteps.size());
    std::string caption, value;
    // A closed challenge shows the team's total, a running one what is missing to the next step.
    // With targets 100 and 300, one step cleared and a progress of 180, that is step 2 and 120. A
    // running challenge with all steps cleared leaves both strings empty, and hasNext keeps the
    // index within the list.
    if (!mission.IsOpening()) {
        caption = messages.GetSubMessage(MatchText::TEAM_MATCH_CHALLENGE_TEAM_TOTAL_TEXT);
        value = WithUnit(mission, progress.CurrentValue);
    } else if (hasNext) {
        caption = messages.GetSubMessage(MatchText::TEAM_MATCH_CHALLENGE_NEXT_STEP_CLEAR, clearedSteps + 1);
        value = WithUnit(mission, mission.MissionSteps[std::size_t(clearedSteps)].TargetValue - progress.CurrentValue);
    }
    valueText->text = fmt::format("{} {}", caption, value);
}

// ---- The dialog

static std::string ScheduleOf(const Challenge& mission) {
    const MessageManager& messages = *MessageManager::I();
    // The message is itself a time pattern: the order number is put in first, then ToText fills in
    // the local start time.
    const std::string pattern =
        messages.GetSubMessage(MatchText::TEAM_MATCH_CHALLENGE_OPEN_TIME_FORMAT, mission.OrderNo);
    return mission.StartAt.ToLocal().ToText(pattern) +
           (mission.IsEnded() ? messages.GetSubMessage(MatchText::TEAM_MATCH_CHALLENGE_EXPIRED) : "");
}

void UIEventTeamMatchChallengeMissionDialog::SetUp(const Net::TeamMatchEventTop& match,
                                                   Ref<EventTeamMatchChallengeBadgeData> badges) {
    // The schedule has fixed places. Those without a challenge are emptied, and ended challenges
    // get a colour of their own.
    for (std::size_t i = 0; i < scheduleTexts.size(); ++i) {
        const bool isKnown = i < match.ChallengeMissions.size();
        scheduleTexts[i]->text = isKnown ? ScheduleOf(match.ChallengeMissions[i]) : "";
        scheduleTexts[i]->color = isKnown && match.ChallengeMissions[i].IsEnded() ? endScheduleColor : scheduleColor;
    }
    auto missions = SharesOf(match.OpenedChallengeMissions());
    // Sorted from greatest to least: the running challenge comes first, then those that started
    // later. The order number is negated so that, at equal starts, 2 stands before 3.
    std::ranges::sort(missions, std::greater(), [](const auto& mission) {
        return std::tuple(mission->IsOpening(), mission->StartAt, -mission->OrderNo);
    });
    // Rows are added and none removed, so each call expects an empty list root.
    for (const auto& mission : missions)
        listItem.Instantiate(*listItemRoot).SetUp(*mission, int(match.GetMyTeamType()), badges);
    notOpenText->SetActive(missions.empty());
}

// ---- The key

Routine UIEventTeamMatchChallengeMissionParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                     Ref<EventTopDataBase> resource) {
    using This = UIEventTeamMatchChallengeMissionParts;
    const auto manager = EventTeamMatchTopManager::I();
    manager->onChallengeStart.Add(this, &This::OnChallengeMissionStart);
    manager->onChallengeEnd.Add(this, &This::OnChallengeMissionEnd);
    manager->onTimeUpdate.Add(this, &This::OnUpdateTime);
    const auto look = Ref<EventTeamMatchOutGameData>::From(resource);
    if (look && look->challengeButtonImage) buttonImage->sprite = look->challengeButtonImage;
    // CountDownTo fades from the present alpha, so starting at 0 makes the text fade in, or stay
    // unseen if no challenge is to come.
    timeTextCanvasGroup->alpha = 0;
    const Net::TeamMatchEventTop& match = *response->TeamMatchEvent;
    // While a challenge runs there is no countdown, even if another one is to follow.
    CountDownTo(match.CurrentChallengeMission() ? nullptr : match.NextChallengeMission());
    return {};
}

void UIEventTeamMatchChallengeMissionParts::CountDownTo(Mission next) {
    nextMission = std::move(next);
    // Writes the time at once, so the text doesn't appear empty or outdated until the next update.
    // With no next challenge it keeps the old text, which can then fade out.
    OnUpdateTime();
    // A fade still under way would go on writing the same alpha.
    fade.Kill();
    fade = TweenField(*timeTextCanvasGroup, timeTextCanvasGroup->alpha, nextMission ? 1 : 0, TIME_FADE_SECONDS);
}

void UIEventTeamMatchChallengeMissionParts::OnUpdateTime() {
    if (nextMission)
        timeText->text =
            MessageManager::I()->GetSubMessage(MatchText::TEAM_MATCH_TEAM_CHALLENGE_REMAIN_START,
                                               GlobalDataManager::I()->Time.GetRemainTimeText(nextMission->StartAt));
}

Routine UIEventTeamMatchChallengeMissionParts::SetUpDialog(UiEventNotification notification) {
    const auto look = Ref<EventTeamMatchOutGameData>::From(notification.eventTopResource);
    // Without a look the dialog gets no badge data; rows then hide the next badge and leave the
    // step pictures as they are.
    dialog->SetUp(*notification.eventTopResponse->TeamMatchEvent, look ? look->ChallengeBadgeData : nullptr);
    return {};
}

}
