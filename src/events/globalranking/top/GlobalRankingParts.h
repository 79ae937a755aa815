/*
 * Declares the parts that the global ranking adds to an event's top screen: the start button, the
 * score display and four buttons that open a dialog. Those four share one base, which provides the
 * dialog, and fill it in SetUpDialog from the event response in the notification. The rank icon
 * goes further, as it also draws itself and can answer a tap with a message instead. All of them
 * count on a ranking record being present in the response.
 */
#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "events/globalranking/rankings/UIEventGlobalRankingTopRankingDialog.h"
#include "events/globalranking/rewards/UIEventGlobalRankingRankInfoDialog.h"
#include "events/globalranking/rewards/UIEventGlobalRankingRewardListDialog.h"
#include "events/globalranking/rewards/UIEventGlobalRankingScoreInfoDialog.h"

// What the top of the global ranking has beside the parts of every event.
namespace Orbwell {

// Starts the stage with the deck that was drawn. While the player chooses support items it lies over their dialog.
class UIEventGlobalRankingStartGameParts : public UIEventStartGameParts {
protected:
    // Entry of the chain: it leads to AskForOtherLeader or Begin, and Begin to Start, at once or
    // after a new deck has come.
    void GameStart(const UiEventNotification& notification) override;

private:
    void AskForOtherLeader(const UiEventNotification& notification);
    void Begin(const UiEventNotification& notification);
    void Start(const Net::EventTopResponse& top);

    REFLECT(UIEventGlobalRankingStartGameParts, UIEventStartGameParts)
};

class UIEventGlobalRankingTotalScoreParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    // Both are written in SetUp only, so a new score shows after the next SetUp.
    Ref<Label> scoreText, positionText;

    REFLECT(UIEventGlobalRankingTotalScoreParts, EventTopUiPartsBase, scoreText, positionText)
};

// ---- Keys that lead to a dialog

// The player's tier, as long as it is known.
class UIEventGlobalRankingCurrentRankIconParts
    : public UIEventOpenDialogButtonParts<UIEventGlobalRankingRankInfoDialog> {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    // Looks at the end of the event before the base class gets the tap.
    void OnClick(const UiEventNotification& notification) override;
    Routine SetUpDialog(UiEventNotification notification) override;

    Ref<Image> rankIconBgImage;

    REFLECT(UIEventGlobalRankingCurrentRankIconParts, UIEventOpenDialogButtonParts, rankIconBgImage)
};

class UIEventGlobalRankingRewardListParts : public UIEventOpenDialogButtonParts<UIEventGlobalRankingRewardListDialog> {
    Routine SetUpDialog(UiEventNotification notification) override;
    REFLECT(UIEventGlobalRankingRewardListParts, UIEventOpenDialogButtonParts)
};

class UIEventGlobalRankingScoreInfoParts : public UIEventOpenDialogButtonParts<UIEventGlobalRankingScoreInfoDialog> {
    Routine SetUpDialog(UiEventNotification notification) override;
    REFLECT(UIEventGlobalRankingScoreInfoParts, UIEventOpenDialogButtonParts)
};

class UIEventGlobalRankingTopRankingParts : public UIEventOpenDialogButtonParts<UIEventGlobalRankingTopRankingDialog> {
    // Waits for data to load, unlike the other three, which find all they pass on in the response.
    Routine SetUpDialog(UiEventNotification notification) override;
    REFLECT(UIEventGlobalRankingTopRankingParts, UIEventOpenDialogButtonParts)
};

}
