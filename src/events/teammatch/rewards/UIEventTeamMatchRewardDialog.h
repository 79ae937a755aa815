#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/reward/UIEventRankingRewardListItem.h"
#include "events/teammatch/top/EventTeamMatchDialogBase.h"

namespace Orbwell {

namespace Net {
struct TeamMatchEventReward;
}

class WindowTab;

// What a day brings by its result, and what all event points together earn. There, what the player has reached blinks.
class UIEventTeamMatchRewardDialog : public EventTeamMatchDialogBase {
public:
    MEMBER_ENUM(TabType, int, DAILY_RESULT, TOTAL_POINT)

    void SetUp(Shared<Net::EventTopResponse> response);
    void OnClickTab(int tab);

private:
    struct Row {
        Shared<Net::TeamMatchEventReward> reward;
        std::string caption;  // else it shows some of the reward's items
        int number = 0;       // of the reward's rows
        bool isReached = false;
        bool isLast = false;  // of that reward
    };
    std::vector<Row> RowsOf(TabType tab) const;
    bool Fill(const Row& row, UIEventRankingRewardListItem& item) const;
    void SetTab(TabType tab);

    Ref<UIEventRankingRewardScrollView> scrollView;
    std::array<Ref<WindowTab>, 2> tabs;
    Ref<Label> criteriaText, endAtText, totalPointText, totalRewardDescriptionText;
    Ref<RectTransform> headerTotalPoint;  // takes its room from the list

    Shared<Net::EventTopResponse> top;
    float listHeight = 0;

    REFLECT(UIEventTeamMatchRewardDialog, EventTeamMatchDialogBase, scrollView, tabs, criteriaText, endAtText,
            totalPointText, totalRewardDescriptionText, headerTotalPoint)
    METHODS(OnClickTab)
};

class UIEventTeamMatchRewardParts : public UIEventOpenDialogButtonParts<UIEventTeamMatchRewardDialog> {
    bool IsPlayOpenSE() const override { return false; }  // its first tab sounds
    Routine SetUpDialog(UiEventNotification notification) override {
        dialog->SetUp(notification.eventTopResponse);
        return {};
    }

    REFLECT(UIEventTeamMatchRewardParts, UIEventOpenDialogButtonParts)
};

}
