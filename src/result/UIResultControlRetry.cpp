/*
 * Plays the same stage again from the result screen, as far as event, tickets and server allow.
 * OnClickRetry opens the ticket dialog or, with no ticket left, starts RecoverTicket, which goes
 * on to RequestRetry once a ticket has come in. RequestRetry picks the request that fits the game,
 * and a complete answer is written into the shared `stage`. New data there is what it takes for
 * success, and Reload then prepares the host scene again. isCallRetry keeps a second request out
 * meanwhile.
 */
#include "core/resource/ResourceManager.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "events/party/top/EventPartyUtility.h"
#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/EventItemResult.h"
#include "model/event/EventPlay.h"
#include "model/event/EventPrepares.h"
#include "model/event/GameEvent.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/TicketRecovery.h"
#include "model/player/User.h"
#include "model/puzzle/InGameCharaInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/stage/AttractionPrepare.h"
#include "model/stage/AttractionResult.h"
#include "net/call/WaitForApi.h"
#include "outgame/map/MapFromAfar.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "result/UIResultControl.h"
#include "result/dialogs/UIRetryTicketRecoverDialog.h"
#include "result/dialogs/UseTicketDialog.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

// The same stage once more, without leaving its scene.
namespace Orbwell {

using Net::GameEventType;
using Type = Net::InGameType;

constexpr float COVER_SECONDS = 0.2f;
constexpr auto ONLY_OK = Dialog::ButtonType::OK;

static int MyCharaId() { return GlobalDataManager::I()->User().CharaId; }

// The last that fits counts.
void UIResultControl::SetDefaultCreateRetryOptionAction() {
    const auto& event = SceneParam->eventData;
    // isRetry is read now, as the screen opens, so it tells whether the play just finished was
    // itself a retry. Reload sets the flag for the next one.
    if (const auto team = event ? Data<UserTeamData>().Get(std::uint32_t(event->Id)) : nullptr)
        createRetryOptionAction = [team, isRetry = stage && stage->isRetry,
                                   hasStep = SceneParam->CheckEventType(GameEventType::Guide)](DizuDadDialog& dialog) {
            if (!hasStep) team->AddRetryCount(isRetry);  // else that has counted the turn
            dialog.CreateTeamInfoOnRetryButton();
        };

    const auto& eventResult = SceneParam->Result->EventResult;
    const auto battle = eventResult ? eventResult->BattleEventResult : nullptr;
    if (const auto status = battle ? battle->UserBattleEventStatus : nullptr; status && status->Rival)
        createRetryOptionAction = [status](DizuDadDialog& dialog) {
            dialog.CreateNextRivalInfoOnRetryButton(*status->Rival);
        };

    if (SceneParam->CheckEventType(GameEventType::Party))
        createRetryOptionAction = [](DizuDadDialog& dialog) { dialog.SetPartyRetryButtonImage(); };
}

// ---- Whether the player may

bool UIResultControl::IsUseTicketDialogOpen() const { return useTicketDialog->IsOpen(); }

void UIResultControl::OnClickRetry() {
    // True while the ticket amounts or a new stage are being asked for, so more taps do nothing.
    if (isCallRetry) return;
    if (RefuseExpiredEvent()) return PlaySE(SE_ID::TAP_FOOTER_MENU);
    // An event that has not expired can still refuse another play, as its result says. Games
    // without an event result skip this test.
    if (SceneParam->Result->HasEventResult() && !SceneParam->Result->CanRetry()) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        MessageBox::Tell(InChinese("イベントの期間が終了しています"),
                         {.sound = SE_ID::APPEAR_MENU_WINDOW, .buttons = ONLY_OK});
    } else if (GlobalDataManager::I()->TicketCount() < 1) {
        StartRoutine(RecoverTicket());
    } else {
        useTicketDialog->SetOverLayRenderMode();
        useTicketDialog->Open(TextOf(Message::STAGE_RETRY_CONFIRMATION), TextOf(Message::TICKET_USE_NOT_ENOUGH),
                              {this, &UIResultControl::Retry});
    }
}

bool UIResultControl::RefuseExpiredEvent() {
    if (!SceneParam->eventData || !SceneParam->eventData->IsExpire()) return false;
    // Read first, because the next call may change it. The line after that puts the OK button back
    // as it was.
    const bool wasOkShown = IsOkButtonActive();
    SetOkButtonActive(true, false);  // the last treasure has a retry button, too
    okButton->Object().SetActive(wasOkShown);
    MessageBox::Tell(InChinese("イベントは終了しました"), {.buttons = ONLY_OK});
    return true;
}

Routine UIResultControl::RecoverTicket() {
    Net::TicketAvailableAmountsApi api;
    api.Param.CheckType = int(Net::TicketCheckType::Result);
    isCallRetry = true;
    const auto available = co_await WaitForApi(api, &Waiting::Shielded);
    // Has to be down before RequestRetry, which would otherwise return at once. While the shop
    // dialog is open no request is running, so nothing needs the flag there.
    isCallRetry = false;
    if (!available) co_return;

    const Ref dialog = Instantiate<UIRetryTicketRecoverDialog>(Object());
    dialog->SetOnClosedOpenAction([dialog] { dialog->Object().Destroy(); });
    // The locals can be captured by reference because the coroutine's frame keeps them alive while
    // it waits for the reply.
    const auto hasTicket = co_await Ask<bool>(
        [&](Reply<bool> closed) { dialog->OpenTicketRecoverDialog(available.value.AdMission, closed); });
    if (hasTicket.value) co_await RequestRetry();
}

// ---- Asking for the stage

// Where nothing comes of it, the screen is as it was.
Routine UIResultControl::RequestRetry() {
    if (InGameType() == Type::PartyEvent) {  // a party has to gather anew
        SavePreviousPartyLobbyId();
        GoBackEventTop();
        co_return;
    }
    // The event is tested again here, since it may have expired while the ticket dialogs were
    // open.
    if (!stage || isCallRetry || RefuseExpiredEvent()) co_return;
    // Kept to compare with after the request. Holding the old data also keeps its address from
    // being used again, which could make new data look like the old.
    const auto played = stage->inGameData;
    const bool wasOkShown = IsOkButtonActive();
    okButton->Object().SetActive(false);
    isCallRetry = true;

    // The order matters: a normal stage played within an event has to go through the event's
    // request, not the plain one. If none of the three fits, nothing is sent and the screen comes
    // back as it was.
    if (InGameType() == Type::ScoreAttack) co_await RequestRetryScoreAttack();
    else if (SceneParam->eventData) co_await RequestRetryEvent();
    else if (InGameType() == Type::Normal && inGameData->Normal) co_await RequestRetryStage();

    // On success isCallRetry stays true and the OK button stays hidden, because this screen is
    // about to go and must not start anything else.
    if (stage->inGameData != played) co_return Reload();
    isCallRetry = false;
    okButton->Object().SetActive(wasOkShown);
}

// False, and the stage stays as it is, where the answer has none.
template<class Response>
static bool TakeStage(InGameParam& stage, const Answer<Response>& answer) {
    // Both parts are tested before SetStage touches the stage, so half an answer counts as none
    // and RequestRetry sees the old data.
    if (!answer || !answer.value.InGameData || !answer.value.Puzzle) return false;
    stage.SetStage(answer.value);
    return true;
}

Routine UIResultControl::RequestRetryStage() {
    // True while the request runs. The outcome then overwrites it, so a failed request leaves it
    // false.
    MapFromAfar::TongGuaning = true;
    Net::AttractionPrepareApi api;
    api.Param.StageId = inGameData->Normal->StageId;
    api.Param.CharaId = MyCharaId();
    MapFromAfar::TongGuaning = TakeStage(*stage, co_await WaitForApi(api, &Waiting::Shielded));
}

Routine UIResultControl::RequestRetryScoreAttack() {
    Net::ScoreAttackLotDeckCharasApi lot;
    lot.Param.MyCharaId = MyCharaId();
    const auto deck = co_await WaitForApi(lot, &Waiting::Shielded);
    // The prepare call needs the deck from this first answer. Without it the stage is untouched,
    // and RequestRetry gives the buttons back.
    if (!deck) co_return;
    Net::ScoreAttackPrepareApi api;
    api.Param.CharaIds = deck.value.DeckCharaIds;
    // Also after a training it is a game of the player's own.
    if (TakeStage(*stage, co_await WaitForApi(api, &Waiting::Shielded))) stage->friendUserId = 0;
}

// What the event's top chose for the play stays; all else is the answer's.
static Shared<InGameEventParam> RenewEvent(const InGameEventParam& old, const Net::EventPrepareResponse& response,
                                           const SceneInGameResultParam& finish) {
    const auto event = std::make_shared<InGameEventParam>();
    // Where the old parameters hold no event, that of the finished game takes its place.
    event->SetParam(response, old.gameEventData ? old.gameEventData : finish.eventData);
    event->dailyEventId = finish.dailyEventId;
    event->eventDailyIndex = old.eventDailyIndex;
    event->isExtraStage = old.isExtraStage;
    event->jigsawSupportUsers = old.jigsawSupportUsers;
    event->bingoCardDirectionData = old.bingoCardDirectionData;
    // The bingo data is carried over first and then brought up to date in place, if the answer has
    // any. Without one it stays as it was.
    if (event->bingoCardDirectionData && response.BingoEvent)
        event->bingoCardDirectionData->Renew(*response.BingoEvent);
    return event;
}

Routine UIResultControl::RequestRetryEvent() {
    // A copy made before the request, so RenewEvent can still read the old choices after TakeStage
    // has written to the stage.
    const InGameEventParam old = stage->eventParam ? *stage->eventParam : InGameEventParam();
    Net::EventPrepareApi api;
    api.Param.EventId = SceneParam->eventData->Id;
    api.Param.DailyEventId = SceneParam->dailyEventId;
    api.Param.CharaId = MyCharaId();
    if (InGameType() == Type::Normal && inGameData->Normal) api.Param.StageId = inGameData->Normal->StageId;
    // The same field means different things: the stage for a normal game, the day's index for a
    // fixed-term ranking. For other types it keeps its default.
    if (InGameType() == Type::FixedTermRankingEvent) api.Param.StageId = old.eventDailyIndex;
    if (InGameType() == Type::DailyRankingEvent) {
        Net::EventLotDeckCharasApi lot;
        lot.Param.EventId = api.Param.EventId;
        lot.Param.DailyEventId = api.Param.DailyEventId;
        lot.Param.MyCharaId = MyCharaId();
        const auto deck = co_await WaitForApi(lot, &Waiting::Shielded);
        // The daily ranking needs a deck drawn before the play is prepared, as in score attack,
        // and gives up here without one.
        if (!deck) co_return;
        api.Param.CharaIds = deck.value.GetDeckCharaIds();
    }
    const auto answer = co_await WaitForApi(api, &Waiting::Shielded);

    const GameEventType kind = SceneParam->eventData->EventType;
    const bool hasDays = kind == GameEventType::DailyRanking || kind == GameEventType::FixedTermRanking ||
                         kind == GameEventType::TeamMatch;
    // The day can be over although the event is not. The stage is left alone in that case, so
    // RequestRetry restores the screen behind the message, and OK leads to the event's top.
    if (hasDays && answer.value.EventCondition == Net::EventCondition::Reload)
        MessageBox::Tell(kind == GameEventType::TeamMatch
                             ? answer.value.EventConditionMsg
                             : InChinese("本日のランキングは終了しました\nエントリー画面に戻ります"),
                         {.sound = 0, .buttons = ONLY_OK, .onOk = {this, &UIResultControl::GoBackEventTop}});
    else if (TakeStage(*stage, answer)) stage->eventParam = RenewEvent(old, answer.value, *SceneParam);
}

void UIResultControl::SavePreviousPartyLobbyId() const {
    const auto& event = SceneParam->Result->EventResult;
    const auto party = event ? event->PartyEventResult : nullptr;
    // Kept per event, and only if the result knows its lobby. Otherwise an id kept earlier is not
    // touched from here.
    if (party && party->PartyLobbyInfo && SceneParam->eventData)
        EventPartyUtility::KeepRetryLobby(SceneParam->eventData->Id, party->PartyLobbyInfo->LobbyId);
}

// ---- Playing it

static Routine PrepareSync(Ref<SceneInGame> host) {
    co_await ResourceManager::UnloadUnusedAssetsAsync();
    // The cover has to be complete before the host prepares the stage, or the player would see the
    // scene change. HideFade lifts it only after that.
    co_await Ask<>([&](Reply<std::monostate> covered) { host->ShowFade(COVER_SECONDS, 0, 1, covered); });
    co_await host->PrepareSync();
    host->HideFade();
}

// On the host, for this screen goes on the way.
void UIResultControl::Reload() {
    SetOkButtonActive(false, false);
    // The next result screen reads this in SetDefaultCreateRetryOptionAction and passes it to the
    // team's retry count.
    stage->isRetry = true;
    const auto host = SceneInGame::Current();
    host->StartRoutine(PrepareSync(host));
}

}
