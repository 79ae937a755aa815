/*
 * Takes a bingo event's result from loading to its end. Prepare loads what the event's bundle
 * names and finds the panel, and Proc then counts up the numbers and, if there is a reward to
 * acquire, waits for the play button and plays the card. Each step is awaited before the next
 * begins, except for the removal of the logo, which runs on its own until a later step is reached.
 * Without a panel, Proc goes straight on to OnClickOk.
 */
#include "result/event/ResultState_Bingo.h"
#include "assets/AssetBundleLoader.h"
#include "core/text/MessageManager.h"
#include "engine/animation/Animator.h"
#include "engine/device/Input.h"
#include "events/framework/data/BingoEventData.h"
#include "model/event/EventItemResult.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/player/Item.h"
#include "model/player/ShareParam.h"
#include "model/stage/AttractionResult.h"
#include "result/UIResultControl.h"
#include "result/event/EventResultParts.h"

namespace Orbwell {

constexpr float AFTER_NUMBERS = 0.3f;
constexpr float ItemGetDialogPlaneDistance = 90;

Routine ResultState_Bingo::Prepare() {
    // The bundle is optional: without it nothing is loaded, but the panel is still looked for and
    // is set up with a null value.
    const auto data = co_await LoadOptional<BingoEventResultGameData>(EditionBundle("event_resultui", EventId()));
    if (data.value) {
        co_await LoadIntoPanel(data.value->bingoEventResultPanelAbString);
        co_await LoadSEs(data.value->audioIds);
    }
    panel = FindInPanel<IBingoEventResultPanel>();
    if (panel) panel->Setup(Owner(), data.value);
}

Shared<IState> ResultState_Bingo::Update() {
    const UIResultControl& screen = Owner();
    // The back key reaches the panel only while no ticket dialog, active OK button or retried call
    // stands in the way. The base update runs in either case.
    if (panel && Input::I().IsBackKeyDown() && !screen.IsUseTicketDialogOpen() && !screen.IsOkButtonActive() &&
        !screen.IsCallRetry())
        panel->KeyDownEscapeAction();
    return ResultState::Update();
}

Routine ResultState_Bingo::Proc() {
    if (!panel) co_return Owner().OnClickOk();
    ShowPanel();
    co_await CountUp();
    if (Result().CanAquireReward() && Result().EventResult->BingoEventResult) {
        panel->SetEnableOkButton(true);
        co_await Until([this] { return panel->IsClickPlayButton(); });
        co_await PlayCard(Result().EventResult->BingoEventResult);
        co_await LeaveCard();
    } else {
        panel->SetEnableEventFinishUI(false);
    }
    Owner().OnClickOk();
}

Routine ResultState_Bingo::CountUp() {
    co_await panel->ScoreCountup(0, Result().BaseScore);
    panel->StopSound();
    co_await panel->ComboCountup(0, Finish().MaxCombo);
    panel->StopSound();
    co_await panel->CoinCountup(0, Result().Coin);
    panel->StopSound();
    // Clears a skip asked for during the counts, so that it is not still set when the card's turn
    // comes.
    Owner().SetSkip(false);
    co_await Seconds(AFTER_NUMBERS);
}

// ---- The card

Routine ResultState_Bingo::PlayCard(Shared<Net::BingoEventResult> bingo) {
    // A missing part is replaced by a default one, so the checks below need no null test. The card
    // performance still gets the pointer itself, which may be null.
    const auto achieved = bingo->AchievedResult ? *bingo->AchievedResult : Net::BingoEventAchievedResult();
    const auto received = bingo->ReceivedReward ? *bingo->ReceivedReward : Net::BingoEventReceivedReward();

    co_await panel->PlayBingoCardPerformance(bingo->AchievedResult);
    // A bingo goes before a reach: if both hold, only the bingo is played.
    if (achieved.IsBingo()) co_await panel->PlayBingoPerformance(achieved.AchievedLines);
    else if (achieved.IsReach()) co_await panel->PlayReachPerformance();
    co_await GiveRewards(received.BingoRewards,
                         CreateKoloShareAction(bingo->BingoRowKoloTimeline, "50000_BINGO_EVENT_LINE_BINGO"));
    // The logo goes only after the line rewards have been given, so it stays in place while they
    // are shown.
    if (achieved.IsBingo()) panel->RemoveBingoLogo();

    if (achieved.IsComplete) co_await panel->PlayBingoCompletePerformance();
    co_await GiveRewards(received.CompleteRewards,
                         CreateKoloShareAction(bingo->CompleteSheetKoloTimeline, "50000_BINGO_EVENT_CARD_COMPLETE"));
    if (achieved.IsComplete) panel->PlayVanishAnimOfCompleteEffect();
    if (bingo->AchievedResult) co_await panel->PlayGoBackAnim();
}

// The offer to share comes with the very last item.
Routine ResultState_Bingo::GiveRewards(Net::List<Net::BingoEventReward> rewards, Action<Action<>> share) {
    // Indexes are used because the last item must be recognised. With two rewards of 2 and 1
    // items, only r = 1, i = 0 carries the share action. An empty list shows nothing and offers no
    // sharing.
    for (std::size_t r = 0; r < rewards.size(); ++r)
        for (std::size_t i = 0; i < rewards[r].Items.size(); ++i) {
            const bool isLast = r + 1 == rewards.size() && i + 1 == rewards[r].Items.size();
            co_await Owner().GetRewardEffect(
                rewards[r].Items[i], rewards[r].ResultRewardCharas,
                {.planeDistance = ItemGetDialogPlaneDistance, .onOk = isLast ? share : nullptr});
        }
}

// Gives an empty action if the post cannot be shared, so the last item is then confirmed like the
// others. The lambda copies what it needs, as it is called after this function has returned.
Action<Action<>> ResultState_Bingo::CreateKoloShareAction(Shared<Net::KoloTimeLine> post, std::string messageKey) {
    if (!CanShareOnKolo(post)) return {};
    return [=](Action<> onComplete) {
        const std::string first = post->TextParams.empty() ? "" : post->TextParams[0];
        ShareOnKolo(*post, MessageManager::I()->GetSubMessage(messageKey, first), onComplete);
    };
}

// It stays behind the rewards.
Routine ResultState_Bingo::LeaveCard() {
    // Started and not awaited: it waits for another step, which would hold up Proc before its
    // OnClickOk.
    Owner().StartRoutine(RemoveLogoBeforeTreasures());
    panel->SetEnableBingoMass(true);
    const auto tapConfirm = panel->CreateTapConfirmImage();
    panel->SetEnableAchievedEffect(true);
    if (const auto animator = tapConfirm ? tapConfirm->FindComponent<Animator>() : nullptr)
        co_await animator->OnePass();
}

Routine ResultState_Bingo::RemoveLogoBeforeTreasures() {
    co_await Until([this] { return Owner().CurrentStep() == ResultStateId::GetBubble; });
    panel->RemoveCompleteLogo();
}

}
