#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/teammatch/top/EventTeamMatchDialogBase.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Engine {
class ScrollView;
}

namespace Orbwell {

class EventTeamMatchListItemData;
class UIEventTeamMatchRankingListItem;

// How a play has changed the ranking: the rows of both teams come in from their sides, and whoever has another place
// now glides there. The scenery leads through it, and the key at its end lets that go on.
class UIEventTeamMatchResultRankingDialog : public EventTeamMatchDialogBase {
public:
    static constexpr const char *ShowRankingKey = "ShowRankingKey", *ShowOKButtonKey = "ShowOKButtonKey";

    Routine SetUp(UiEventNotification top);

    void OnClickOk();
    void EscapeClose() override { OnClickOk(); }

private:
    using Members = Net::TeamMatchEventTop::Users;

    // Of a member whose place has changed. Who has come or gone has only one of them.
    struct Move {
        Ref<RectTransform> before, now;
    };

    RectTransform& AddRow(const Members& ranking, int place);
    float HeightOf(int place) const;  // of the middle of its row, below the upper edge
    float ScrollTo(int place) const;

    Routine ShowRanking(UiEventNotification notification);
    void SlideIn(RectTransform& row);
    void Highlight(RectTransform& row);
    void ShowOKButton(const UiEventNotification& notification);

    Template<UIEventTeamMatchRankingListItem> rowTemplate;
    Template<Transform> highlightEffect;
    Ref<ScrollView> scrollRect;
    Ref<GameObject> okButton;
    float moveDuration = 0.2f, updateDuration = 1, pickUpDuration = 0.8f, rankFixedDuration = 0.5f;
    float moveDistance = 250, space = 10;

    Shared<Net::TeamMatchEventTop> match;
    Ref<EventTeamMatchListItemData> look;
    std::vector<Ref<RectTransform>> rows;  // of the ranking with which it begins
    std::vector<Move> moves;
    int placeBefore = 0, placeNow = 0;  // of the player
    Action<> onOk;

    REFLECT(UIEventTeamMatchResultRankingDialog, EventTeamMatchDialogBase, rowTemplate, highlightEffect, scrollRect,
            okButton, moveDuration, updateDuration, pickUpDuration, rankFixedDuration, moveDistance, space)
    METHODS(OnClickOk)
};

class UIEventTeamMatchResultRankingParts : public UIEventOpenDialogButtonParts<UIEventTeamMatchResultRankingDialog> {
public:
    std::vector<std::uint32_t> UseSeArray() const override;

private:
    bool IsPlayOpenSE() const override { return false; }
    void OnClick(const UiEventNotification& notification) override;
    Routine SetUpDialog(UiEventNotification notification) override { return dialog->SetUp(notification); }
    void OnOpenDialog() override { std::exchange(onOpen, {})(); }

    Action<> onOpen;

    REFLECT(UIEventTeamMatchResultRankingParts, UIEventOpenDialogButtonParts)
};

}
