#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/teammatch/top/EventTeamMatchDialogBase.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Engine {
class LinearLayout;
}

namespace Orbwell {

class UIEventTeamMatchRankingListItem;

// All members of both teams as the server ranks them, with the player's own row first in view.
class UIEventTeamMatchRankingDialog : public EventTeamMatchDialogBase {
public:
    using Members = Net::TeamMatchEventTop::Users;

    Routine SetUp(UiEventNotification top, Members members, Action<> onClosing);
    void SetDay(int dayId);  // that has passed: nobody can be cheered any more. Before SetUp

private:
    Ref<Image> headerImage;
    Ref<Label> headerText;
    Ref<LinearLayout> listItemRoot;
    Template<UIEventTeamMatchRankingListItem> rowTemplate;

    bool isPast = false;

    REFLECT(UIEventTeamMatchRankingDialog, EventTeamMatchDialogBase, headerImage, headerText, listItemRoot, rowTemplate)
};

// The key on the top tells the player's rank. Meanwhile the balloons make room for the ranking.
class UIEventTeamMatchRankingParts : public UIEventOpenDialogButtonParts<UIEventTeamMatchRankingDialog> {
public:
    static constexpr const char* UpdateRankingButtonBadge = "UpdateRankingButtonBadge";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    Routine SetUpDialog(UiEventNotification notification) override;
    void OnOpenDialog() override;

    Ref<Label> rankingText;
    Ref<GameObject> badge;  // there are cheers left

    REFLECT(UIEventTeamMatchRankingParts, UIEventOpenDialogButtonParts, rankingText, badge)
};

// The ranking of a past day. With it the player leaves that day.
class UIEventTeamMatchRecordRankingParts : public UIEventOpenDialogButtonParts<UIEventTeamMatchRankingDialog> {
public:
    static constexpr const char* SetUsersEventKey = "SetUsersEvent";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;

private:
    bool IsPlayOpenSE() const override { return false; }
    Routine SetUpDialog(UiEventNotification notification) override;

    UIEventTeamMatchRankingDialog::Members users;
    int dayId = 0;

    REFLECT(UIEventTeamMatchRecordRankingParts, UIEventOpenDialogButtonParts)
};

}
