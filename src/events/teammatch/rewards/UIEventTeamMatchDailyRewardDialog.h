#pragma once
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "events/teammatch/rewards/UIEventTeamMatchDailyEventPointDetail.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"

namespace Engine {
class Animator;
class GridLayout;
class Image;
}

namespace Orbwell {

class EventTeamMatchChallengeBadgeData;

// How a day has ended: first for both teams and, out of a box, with what that has brought; then for the player himself.
class UIEventTeamMatchDailyRewardDialog : public UIEventResultRewardDialogBase<Net::TeamMatchEventReceivedDailyReward> {
public:
    Routine OnLoad(Net::TeamMatchEventReceivedDailyReward reward) override;
    void OnClickOk() override;  // leads on, and closes in the end

private:
    struct Team {
        Ref<Image> card;
        std::array<Ref<Image>, 3> badgeImages;  // one for each challenge
        Ref<Label> challengePointText, highScorePointText, totalPointText;
        FIELDS(card, badgeImages, challengePointText, highScorePointText, totalPointText)

        Shared<Net::TeamMatchEventDailyResult> dailyResult;
        int totalPoint = 0;  // that has been counted
    };

    void SetImpl(const Net::TeamMatchEventReceivedDailyReward& reward) override;
    void SetTeam(Team& team, Shared<Net::TeamMatchEventDailyResult> result, int group);
    void SetItems(const Zelkor::Net::List<Net::Item>& items);

    void PlayAnimation() override;
    Routine Present();
    Routine PlayDailyResult();
    Routine PlayReward();
    Routine PlayMyRecord();
    bool TurnBadges(const Team& team);
    Routine TurnBadge(Ref<Image> badge, int step);

    Ref<Label> dayText, dailyPointText;
    std::array<Ref<GameObject>, 3> resultImages;  // a win, a loss and a draw
    std::array<Team, 2> teams;                    // the player's own first
    std::array<Ref<Sprite>, 2> cards;             // by the group that they are in that day
    Ref<UIEventTeamMatchDailyEventPointDetail> dailyEventPointDetail;
    Ref<CanvasGroup> titleCanvasGroup, teamResultCanvasGroup, rewardsCanvasGroup, myRecordCanvasGroup,
        buttonCanvasGroup;
    Ref<GridLayout> rewardItems;
    Ref<Animator> presentBoxAnimator;  // its state "Open"

    Ref<EventTeamMatchChallengeBadgeData> badgeData;
    UIEventTeamMatchDailyEventPointDetail::Points points;
    bool isWin = false;
    bool isRewardVerified = false;

    REFLECT(UIEventTeamMatchDailyRewardDialog, UIEventResultRewardDialog, dayText, dailyPointText, resultImages, teams,
            cards, dailyEventPointDetail, titleCanvasGroup, teamResultCanvasGroup, rewardsCanvasGroup,
            myRecordCanvasGroup, buttonCanvasGroup, rewardItems, presentBoxAnimator)
};

}
