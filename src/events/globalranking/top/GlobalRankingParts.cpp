/*
 * Implements the parts of the ranking's top screen: the start of a stage, the display of score and
 * tier, and the buttons that open dialogs. A start passes up to three gates: the event must not
 * have expired, the player may be asked to change the leader, and there must be a deck for the
 * leader, which the deck part is asked to fetch if needed. Only then do the stage and its
 * characters go to the scene manager. The display parts read the event response at setup, while
 * the dialogs are filled from the notification that comes with the tap.
 */
#include "events/globalranking/top/GlobalRankingParts.h"
#include "core/scene/SceneManager.h"
#include "core/text/InChinese.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/scenes/EventStart.h"
#include "events/framework/top/EventTopDataBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/globalranking/top/UIEventGlobalRankingSubPommListParts.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "model/event/team/EventDeckChara.h"
#include "model/player/User.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"

namespace Orbwell {

// ---- The start

constexpr const char* WarrningMeesageTitle = "<size=24>使用其他噗噗游玩泡泡游戏吧</size>";
constexpr const char* WarrningMessage = "为了让别的噗噗乘上车，\n需要变更噗噗队长。\n\n是否就这样使用同样的噗噗队长？";
// Yes stands for changing the leader and No for starting, so the affirmative button is the one
// that does not start the stage.
constexpr const char* WarrningMeesageYesButton = "变更噗噗队长";
constexpr const char* WarrningMeesageNoButton = "开始";

// Only one pomm has a place in the car, and it would play again.
static bool IsLeaderTheOnlyOne(const Net::FixedTermRankingEventTop& event) {
    // The size is tested first, so an empty list is not indexed. With two or more pomms, or a
    // single one that is not the leader, the start goes on without a question.
    const auto best = event.TopScoreCharas();
    return best.size() == 1 && best[0].CharaId == GlobalDataManager::I()->User().CharaId;
}

void UIEventGlobalRankingStartGameParts::GameStart(const UiEventNotification& notification) {
    const Net::EventTopResponse& top = *notification.eventTopResponse;
    // Expiry is tested at the tap, since the event can run out while the player stays on this
    // screen.
    if (top.Event->IsExpire()) SceneManager::I()->Dispatch(SceneType::EventTop, "OpenExpireDialog");
    else if (IsLeaderTheOnlyOne(*top.FixedTermRankingEvent)) AskForOtherLeader(notification);
    else Begin(notification);
}

void UIEventGlobalRankingStartGameParts::AskForOtherLeader(const UiEventNotification& notification) {
    Dialog::Option option = CommonUIManager::I()->GetDialogOption();
    option.YesButtonText = WarrningMeesageYesButton;
    option.NoButtonText = WarrningMeesageNoButton;
    // The answer comes after this method has returned, so the lambda keeps its own copy of the
    // notification.
    const auto answer = [=, this](Dialog::Result result) {
        const bool changes = result == Dialog::Result::Yes;
        PlaySE(changes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_FOOTER_MENU);
        if (!changes) return Begin(notification);
        const auto hub = OutGameUI::I();
        // Changing the leader starts nothing: it presses the pomm key of the footer for the
        // player, provided the hub is there and the event is no team event.
        if (hub && !notification.eventTopResource->IsTeamEvent) hub->Footer()->OnClickPomm();
    };
    // Plays the closing sound and closes the dialog, without a start or a way to the footer.
    const auto onBackKey = [] {
        PlaySE(SE_ID::TAP_CLOSE);
        CommonUIManager::I()->CloseDialog();
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, WarrningMeesageTitle, WarrningMessage, {this, answer},
                                     {}, {}, {}, option, onBackKey);
}

// The server may have refused the leader's deck. Then it is asked again first.
void UIEventGlobalRankingStartGameParts::Begin(const UiEventNotification& notification) {
    const auto top = notification.eventTopResponse;
    // Looks into the response afresh at each call, because the deck part puts a fetched deck
    // there. The captured shared pointer keeps the response alive until the answer is in.
    const auto hasDeck = [top] {
        return top->FixedTermRankingEvent->HasDeckOf(GlobalDataManager::I()->User().CharaId);
    };
    if (hasDeck()) return Start(*top);
    UiEventNotification renewal{.functionName = UIEventGlobalRankingSubPommListParts::OnUpdateCharacterFuncName};
    // Runs when the deck part is done, with or without success. The second look at the deck keeps
    // a failed renewal from starting the stage, and as Begin is not called again, it cannot ask in
    // a loop.
    renewal.actionArray = {{this, [=, this] {
                                if (hasDeck()) Start(*top);
                            }}};
    UiEventNotificationCenter::I().Dispatch("SubPommList", renewal);
}

void UIEventGlobalRankingStartGameParts::Start(const Net::EventTopResponse& top) {
    const auto start = std::make_shared<EventStart>();
    // dailyIndex carries the stage id here, and the characters are added in the order of the deck.
    start->dailyIndex = top.FixedTermRankingEvent->StageId;
    for (const Net::EventDeckChara& chara : top.FixedTermRankingEvent->EventDeckCharas)
        start->charaIds.Add(chara.CharaId);
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnSelectStart", start);
}

// ---- How the player stands

constexpr const char* PositionFormat = "排名 {0}%内";

Routine UIEventGlobalRankingTotalScoreParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                   Ref<EventTopDataBase>) {
    const auto& event = *response->FixedTermRankingEvent;
    // Has to come before the status is dereferenced, as a player who has not taken part may have
    // none.
    if (event.IsEventNotPlayed()) {
        scoreText->text = "---";
        positionText->text = "未参加";
        return {};
    }
    const auto& status = *event.UserFixedTermRankingEventStatus;
    scoreText->text = status.FormattedTotalScore;
    // The score is shown in either case, the position only with a usable rate. A rate of 5 reads
    // "排名 5%内"; a rate of 0, or an aggregation still running, reads "统计中".
    const bool isKnown = !event.IsAggregating && status.RankRate > 0;
    positionText->text = isKnown ? Format(PositionFormat, status.RankRate) : "统计中";
    return {};
}

Routine UIEventGlobalRankingCurrentRankIconParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                        Ref<EventTopDataBase>) {
    const auto& event = *response->FixedTermRankingEvent;
    // Hidden until the player has taken part, and while scores are being aggregated. The rank is
    // tested on its own below, since a visible icon does not yet mean that there is one.
    Object().SetActive(!event.IsEventNotPlayed() && !event.IsAggregating);
    if (const auto rank = event.Rank())
        co_await EventUtilityBase::LoadSpriteToImage(rankIconBgImage, rank->IconBackgroundAsset);
}

void UIEventGlobalRankingCurrentRankIconParts::OnClick(const UiEventNotification& notification) {
    const auto end = notification.eventTopResponse->Event->EndAt;
    // Without an end date the final count cannot be told apart, and the tap does nothing.
    if (!end) return;
    // Outside the final count the base class opens the dialog. During it a message takes the
    // dialog's place.
    if (!notification.eventTopResponse->FixedTermRankingEvent->IsEventInEndAggregate(*end))
        return UIEventOpenDialogButtonParts::OnClick(notification);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, InChinese("集計中"), InChinese("現在集計中です"),
                                     [](Dialog::Result) { PlaySE(SE_ID::TAP_CLOSE); });
}

// ---- Dialogs

Routine UIEventGlobalRankingCurrentRankIconParts::SetUpDialog(UiEventNotification notification) {
    const auto& event = *notification.eventTopResponse->FixedTermRankingEvent;
    // Only the first text parameter is used. The test for an empty list keeps the index within
    // range.
    dialog->SetUp(event.UserFixedTermRankingEventStatus, event.Ranks, event.LastUpdatedAt,
                  event.StringParams.empty() ? "" : event.StringParams[0]);
    return {};
}

Routine UIEventGlobalRankingRewardListParts::SetUpDialog(UiEventNotification notification) {
    const Net::EventTopResponse& top = *notification.eventTopResponse;
    // The dialog gets the tiers together with the end date, which comes from the general event and
    // not from the ranking record.
    dialog->SetUp(top.FixedTermRankingEvent->Ranks, top.Event->EndAt);
    return {};
}

Routine UIEventGlobalRankingScoreInfoParts::SetUpDialog(UiEventNotification notification) {
    const auto& event = *notification.eventTopResponse->FixedTermRankingEvent;
    dialog->SetUp(event.AggregationCount, event.TopScoreCharas());
    return {};
}

// Without an answer nothing opens, and the next tap asks again.
Routine UIEventGlobalRankingTopRankingParts::SetUpDialog(UiEventNotification notification) {
    const Net::EventTopResponse& top = *notification.eventTopResponse;
    co_await dialog->LoadData(top.Event->Id, top.FixedTermRankingEvent->Ranks);
    // The dialog object exists before its data does, so after a failed load it is destroyed here
    // and not left behind empty.
    if (!dialog->HasData()) dialog->Object().Destroy();
}

}
