/*
 * Takes the player from the map to the score attack screen and on into a game. OpenScoreAttack
 * runs a routine that fetches the top data, makes sure of a deck and fetches the ranking before
 * the screen is shown. The deck lies in the attraction save data: the deck request puts it there,
 * the start of a game reads it and a successful start clears it. A play tap passes the question
 * about bought effects, the skill check and the ticket check before the server is asked, and
 * friend training joins at the last step.
 */
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OrBack.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/AttractionSaveData.h"
#include "ingame/stage/InGameParam.h"
#include "model/map/OpeningDirection.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackLotDeckCharas.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/shop/LimitedTermItem.h"
#include "model/treasure/LotteryTreasureTransform.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/HeaderPlace.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/input/MapInput.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "ui/loading/Waiting.h"

// The way from the castle to its top screen, and from there into a game.
namespace Orbwell {

constexpr int NO_FRIEND = -1;
constexpr std::size_t DECK_SIZE = 5;

// ---- Into the castle

void MapManager::OpenScoreAttack() {
    ShowHeaderKeys(mapAttraction->IsOpen() ? HeaderPlace::CastleRoad : HeaderPlace::Elsewhere);
    // The routine is kept in scoreAttackLoad, so that LeaveScoreAttack can stop it while the
    // answers are still on their way.
    RestartRoutine(scoreAttackLoad,
                   OrBack(RequestScoreAttack(), {this, [this] { ChangeState(MapState::ATTRACTION_TOP); }}));
}

// Whatever keeps the player from it leaves him in the park. A stage's screens, from which a link may have led here,
// stay until there is a deck.
Routine MapManager::RequestScoreAttack() {
    const Guard dim = OutGameUI::I()->OutgameDialog()->HoldBlackFade();
    Guard stages({this, [this] {
                      if (MapStageSelect()->IsOpen()) CloseStageSelect();
                      mapStage->Hide();
                      LeaveGuideEvent();
                  }});
    const auto goBack = [&] {
        stages.GiveBack();
        ChangeState(MapState::ATTRACTION_TOP);
    };
    const auto all = GlobalDataManager::I();

    Net::ScoreAttackTopApi topApi;
    const auto top = co_await Net::WaitForApi(topApi, &Waiting::Shielded);
    if (!top) co_return goBack();
    if (top.value.Condition != Net::StageCondition::Open) {
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "",
                                         TextOf(Message::HIGHT_SCORE_NOT_OPEN));
        co_return goBack();
    }
    if (const auto castle = all->Data.ScoreAttack()) castle->HighScore = top.value.HighScore;
    if (!co_await RequestScoreAttackDeckCharas(all->User().CharaId)) co_return goBack();
    stages.GiveBack();

    Net::ScoreAttackFriendRankingApi rankingApi;
    rankingApi.Param.WeeklyId = top.value.EventId;
    const auto ranking = co_await Net::WaitForApi(rankingApi, &Waiting::Shielded);
    // The stage screens have been given back by now, so the state change is all that is left to do
    // of goBack.
    if (!ranking) co_return ChangeState(MapState::ATTRACTION_TOP);
    ShowScoreAttack(top.value, ranking.value.RankingUsers);
}

// Whatever else a save or an answer brings, the server would refuse to play with it.
static bool IsDeck(const Net::List<int>& deck, int partnerId) {
    // The size is tested first, so an empty deck never reaches deck[0]. With partner 7, {7, 1, 2,
    // 3, 4} passes, while {1, 7, 2, 3, 4} and {7, 1, 2, 3} do not.
    return deck.size() == DECK_SIZE && deck[0] == partnerId;
}

// A deck stays until it has been played, so that nobody can draw until he likes it.
Ask<> MapManager::RequestScoreAttackDeckCharas(int charaId) {
    return Ask<>([&](auto isThere) {
        const auto save = GlobalDataManager::I()->AttractionSaveData;
        if (IsDeck(save->GetDeckCharas(charaId), charaId)) return isThere();

        Net::ScoreAttackLotDeckCharasApi api;
        api.Param.MyCharaId = charaId;
        api.HoldWhileSent(&Waiting::Shielded);
        api.onSuccess.Add([=](Net::ScoreAttackLotDeckCharasResponse& response) {
            // Returns without isThere, so a wrong deck is neither saved nor played.
            if (!IsDeck(response.DeckCharaIds, charaId)) return;
            // Saved before the caller goes on, because StartAttackScoreGame takes the deck from
            // the save data and not from this answer.
            save->SetDeckCharas(charaId, response.DeckCharaIds, true);
            isThere();
        });
        Net::NetworkManager::I()->Request(api);
    });
}

// Fills the screen and sets its callbacks before opening it, and then turns off the map input and
// closes the attractions. LeaveScoreAttack undoes this, so a change on one side needs its match on
// the other.
void MapManager::ShowScoreAttack(const Net::ScoreAttackTopResponse& top, Net::List<Net::ScoreAttackRankingUser> users) {
    ShowHeaderKeys(HeaderPlace::Elsewhere);
    OutGameUI::I()->Footer()->HideAllButton();
    OutGameUI::I()->Footer()->Show();  // a guide event, from which a link may have led here, has none
    PlayBGM(Net::BgmType::CastleEntrance);

    const auto all = GlobalDataManager::I();
    UIMapScoreAttack& screen = *mapScoreAttack;
    screen.ShowLimitedTermItemEffectWidget(all->GetScoreAttackLimitedTermItem());
    screen.ShowLotteryTreasureTransformEffectWidget(all->GetScoreAttackLotteryTreasureTransform());
    screen.SetOnClickPlay({this, &MapManager::OnPlayScoreAttack});
    screen.SetOnClickBack({this, [this] {
                               PlaySE(SE_ID::TAP_CLOSE);
                               ChangeState(MapState::ATTRACTION_TOP);
                           }});
    screen.Set(top, std::move(users));
    screen.Open();

    mapInput->SetHandleEnable(false);
    mapAttraction->Close();
    screen.OpenLinkedTraining();
}

// Also where it never came up, or the map has begun there.
void MapManager::LeaveScoreAttack() {
    // Stopped first, or an answer still on its way could open the screen again after it has been
    // closed.
    scoreAttackLoad.Stop();
    param->scoreAttackSubUIParam = ScoreAttackSubUIParam::None;
    mapScoreAttack->Close();
    // A tween still running would move the camera away from the default position set next.
    KillTweens(CAMERA_TWEEN_ID);
    SetDefaultCameraPosition();
    mapAttraction->ShowAllAttractionParts();

    OutGameUI::I()->Header()->ShowMenuButton();
    OutGameUI::I()->Footer()->ShowAllButton();
    OutGameUI::I()->Footer()->Show();  // that hall may never have come up
    mapInput->SetHandleEnable(true);
    if (state != MapState::ATTRACTION_TOP) return;  // a link leads on
    ReturnToAttractions();
    ShowAttractionDirection();
}

// ---- Into a game

// What the player has bought for it is spent only where he has been asked.
void MapManager::OnPlayScoreAttack() {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    const auto item = GlobalDataManager::I()->GetScoreAttackLimitedTermItem();
    const auto transform = GlobalDataManager::I()->GetScoreAttackLotteryTreasureTransform();
    std::string message;
    // Takes the text of the first offer that is active and has one. The item comes before the
    // transform, so where both have a text, only the item's is shown.
    const auto tellOf = [&](const auto& offer) {
        if (message.empty() && offer && offer->IsActiveNow()) message = offer->DialogMessage;
    };
    tellOf(item);
    tellOf(transform);
    if (message.empty()) return StartAttackScoreGame({});

    Net::ScoreAttackPrepareRequest request;
    request.LimitedTermItemId = item ? item->Id : 0;
    request.LotteryTreasureTransformId = transform ? transform->Id : 0;
    const auto onAnswer = [this, request](Dialog::Result result) {
        PlaySE(result == Dialog::Result::Yes ? SE_ID::TAP_FOOTER_MENU : SE_ID::TAP_CLOSE);
        if (result == Dialog::Result::Yes) StartAttackScoreGame(request);
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, TextOf(Message::LIMITED_TERM_ITEM_EFFECT_TEXT), message,
                                     {this, onAnswer});
}

// Adds the partner's saved deck to the request, then runs the skill check and the ticket check one
// after the other. RequestScoreAttackStart follows only if the ticket check reports true.
void MapManager::StartAttackScoreGame(Net::ScoreAttackPrepareRequest request) {
    const int partner = GlobalDataManager::I()->User().CharaId;
    request.CharaIds = GlobalDataManager::I()->AttractionSaveData->GetDeckCharas(partner);
    if (!request.CharaIds) return LogError("Score Attack Deck Data is not defined");

    const Action<bool> onChecked(this, [this, request](bool hasTicket) {
        if (hasTicket) stageStart = StartRoutine(RequestScoreAttackStart(request));
    });
    CheckSkillVersion({this, [=, this] {
                           // This is a callback of the skill check, so things are tested again
                           // here: a start already under way, or a deck that the partner does not
                           // lead, ends the attempt.
                           if (stageStart.IsRunning() || request.CharaIds.empty() || request.CharaIds[0] != partner)
                               return;
                           OutGameUI::I()->Header()->CheckTicket(1, onChecked);
                       }});
}

// The ticket is thrown before the server is asked, so a failed answer has to go through
// CancelStart.
Routine MapManager::RequestScoreAttackStart(Net::ScoreAttackPrepareRequest request) {
    mapScoreAttack->BreakPlayButton();
    co_await ThrowTicket();

    Net::ScoreAttackPrepareApi api;
    api.Param = request;
    if (const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded))
        ChangeScoreAttackStart(answer.value, NO_FRIEND);
    else CancelStart();
}

// The ticket has been checked by whoever offers the training.
Routine MapManager::RequestFriendCharaTraining(int campaignId, int friendId, int charaId, Action<> onRefused) {
    Net::ScoreAttackPrepareApi api;
    api.Param.CampaignId = campaignId;
    api.Param.FriendUserId = friendId;
    api.Param.FriendCharaId = charaId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer) co_return onRefused();

    UIGlobalHeader& header = *OutGameUI::I()->Header();
    // The header uses up the ticket only after the server has agreed, so a refusal leaves the
    // count alone.
    header.UseTicket(1, header.TicketCount());
    ChangeScoreAttackStart(answer.value, friendId);
}

// Both ways into a game end here, after a successful answer. Clearing the save data makes the next
// visit draw a new deck, whereas a failed start keeps the old one.
void MapManager::ChangeScoreAttackStart(const Net::ScoreAttackPrepareResponse& response, int friendUserId) {
    mapScoreAttack->DeleteCharas();
    GlobalDataManager::I()->AttractionSaveData->ClearScoreAttackData();

    const auto stage = std::make_shared<InGameParam>();
    stage->SetStage(response);
    stage->friendUserId = friendUserId;
    EnterStage(stage);
}

}
