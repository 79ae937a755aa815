#pragma once
#include "engine/tween/Tween.h"
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct ProgressValue;
struct TeamMatchEventChallengeMission;
struct TeamMatchEventTop;
}

class EventTeamMatchChallengeBadgeData;
class SlicedImageFillHorizon;

// A challenge that runs or is over, and how far both teams have come in it.
class UIEventTeamMatchChallengeMissionListItem : public UiBehaviour {
public:
    // For a player who is in that group today.
    void SetUp(const Net::TeamMatchEventChallengeMission& mission, int group,
               Ref<EventTeamMatchChallengeBadgeData> badges);

private:
    struct Step {
        Ref<RectTransform> badgeRoot;  // stands on the gauge where its target is
        Ref<Image> badgeImage;
        Ref<GameObject> getImage;
        FIELDS(badgeRoot, badgeImage, getImage)
    };
    struct TeamLook {
        Ref<Sprite> fill;
        Color ink = WHITE;
        FIELDS(fill, ink)
    };
    struct ProgressItem {
        Ref<Label> teamText;
        Ref<Image> fill;
        Ref<SlicedImageFillHorizon> acquiredGaugeAmount;
        Ref<RectTransform> gaugeMoveArea;
        Ref<Label> valueText;  // what is missing to the next step or, in the end, what has been reached
        std::array<Step, 3> steps;
        FIELDS(teamText, fill, acquiredGaugeAmount, gaugeMoveArea, valueText, steps)

        void SetUp(const Net::TeamMatchEventChallengeMission& mission, const Net::ProgressValue& progress,
                   int clearedSteps, const Ref<EventTeamMatchChallengeBadgeData>& badges);
    };

    Ref<Sprite> openedBackgroundSprite, closedBackgroundSprite;
    Ref<Image> backgroundImage, nextBadgeImage;
    Ref<Label> headerText, missionText, remainTimeText, myContributionText;
    std::array<ProgressItem, 2> progressItems;  // of the player's team first
    std::array<TeamLook, 2> teamLooks;          // by the group

    REFLECT(UIEventTeamMatchChallengeMissionListItem, UiBehaviour, openedBackgroundSprite, closedBackgroundSprite,
            backgroundImage, nextBadgeImage, headerText, missionText, remainTimeText, myContributionText, progressItems,
            teamLooks)
};

// When the challenges of the day begin, and those that have: the one that runs, and then the latest.
class UIEventTeamMatchChallengeMissionDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetUp(const Net::TeamMatchEventTop& match, Ref<EventTeamMatchChallengeBadgeData> badges);

protected:
    Vec2 ShowPos() const override { return {0, 40}; }  // over the board of the challenge that runs

private:
    std::array<Ref<Label>, 3> scheduleTexts;
    Color scheduleColor = WHITE, endScheduleColor = WHITE;
    Ref<GameObject> listItemRoot, notOpenText;
    Template<UIEventTeamMatchChallengeMissionListItem> listItem;

    REFLECT(UIEventTeamMatchChallengeMissionDialog, UIAutoDisplayFooterHeaderDialogBase, scheduleTexts, scheduleColor,
            endScheduleColor, listItemRoot, notOpenText, listItem)
};

// The key to it tells when the next challenge begins, unless one runs.
class UIEventTeamMatchChallengeMissionParts
    : public UIEventOpenDialogButtonParts<UIEventTeamMatchChallengeMissionDialog> {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) override;

private:
    using Mission = Shared<Net::TeamMatchEventChallengeMission>;

    Routine SetUpDialog(UiEventNotification notification) override;
    void OnChallengeMissionStart(Mission) { CountDownTo(nullptr); }
    void OnChallengeMissionEnd(Mission next) { CountDownTo(next); }
    void OnUpdateTime();
    void CountDownTo(Mission next);

    Ref<Image> buttonImage;
    Ref<Label> timeText;
    Ref<CanvasGroup> timeTextCanvasGroup;
    Tween fade;
    Mission nextMission;

    REFLECT(UIEventTeamMatchChallengeMissionParts, UIEventOpenDialogButtonParts, buttonImage, timeText,
            timeTextCanvasGroup)
};

}
