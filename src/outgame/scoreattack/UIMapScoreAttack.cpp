/*
 * Fills and runs the score attack screen: the week's score and title, the friend rankings and the
 * deck of characters. Set stores the server's answer and draws the panels; OnOpen then slides them
 * in, changes the light, subscribes to the footer and starts the deck, and OnClose takes the last
 * three back. A single routine handle covers the building of the deck, so a change of partner, a
 * closing and a retry all act on the same run. The ranking view is changed through ShowRanking,
 * which has SetFriendRanking draw the matching list.
 */
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "core/ui/Lessons.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/social/Friend.h"
#include "model/social/FriendCharaTraining.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/scoreattack/DeckChara.h"
#include "outgame/scoreattack/SE_ID.h"
#include "outgame/scoreattack/ScoreAttackFriendRankingItem.h"
#include "outgame/scoreattack/ScoreAttackTitleDialog.h"
#include "outgame/scoreattack/ScoreAttackWeeklyRewardDialog.h"
#include "outgame/stage/campaign/EffectWidgetDisplayers.h"
#include "outgame/web/UIWebView.h"
#include "platform/share/ShareManager.h"
#include "ui/effect/UIFooterButton.h"
#include "ui/loading/Waiting.h"
#include "ui/select/WindowTab.h"
#include "ui/widget/CastleTitleIconWidget.h"

namespace Orbwell {

// Shared by the slide of the panels and by their fade, so that both end together on opening.
constexpr float fadeTime = 0.5f;
constexpr float uiFadeMoveOffsetY = 100;

// The deck, in seconds
constexpr float UNTIL_LANDING = 0.55f;
// Counted from the landing, not from the start of the drop: the first score comes 0.55 + 0.2 =
// 0.75 seconds after the characters appear.
constexpr float UNTIL_SCORES = 0.2f;
constexpr float BETWEEN_SCORES = 0.1f;

constexpr float WAITING_ALPHA = 0.3f;  // while another partner's deck is asked for

static UIOutGameDialog& Dialogs() { return *OutGameUI::I()->OutgameDialog(); }

void UIMapScoreAttack::Init() {
    // Added to the laid-out position, so this must run once per instance; a second run would lift
    // the footer again.
    footerTrans->position.y += Utility::SafeArea().bottom;
    DeleteCharas();
}

// ---- The week

void UIMapScoreAttack::Set(const Net::ScoreAttackTopResponse& top, Net::List<Net::ScoreAttackRankingUser> ranking) {
    // Stored before ShowRanking at the end, which draws from this list.
    users = std::move(ranking);
    eventId = top.EventId;
    isReleaseKoloRanking = top.IsReleaseKoloRanking;
    newsUrl = top.NewsUrl;
    // Assigns from right to left: the formatted text goes into the shared data first and then into
    // the label, so both show the same string.
    highScoreText->text = Data().highScore = Utility::FormatNumber(top.HighScore);
    rankingRestTimeText->text = TimeManager::DateTimeToString(top.EndAt) + "为止";
    SetTitle(top.ScoreAttackTitle);
    SetFriendCharaTraining(top.FriendCharaTrainingInfo);
    SetShare(top.HighScore > 0);
    tabRoot->SetActive(false);
    newsButton->SetActive(false);
    // Also takes back a login, invite or other ranking view left from an earlier opening.
    ShowRanking(RankingViewState::POMM_RANKING);
}

void UIMapScoreAttack::SetTitle(Shared<Net::ScoreAttackTitle> title) {
    titleText->text = title ? title->Name : "没有称号";
    // The title may be null: the label then shows a fixed text, and the icon is still set up with
    // the null so that it doesn't keep a former title.
    RestartRoutine(titleLoad, castleTitleIcon->SetupAsync(title));
}

void UIMapScoreAttack::SetFriendCharaTraining(const Shared<Net::FriendCharaTrainingInfo>& info) {
    // Without info both the button and its badge are hidden.
    trainingButton->SetActive(info && info->IsAccessable);
    trainingBadge->SetActive(info && info->NeedNotification);
}

// With the player's own row in the middle. The castle on the map shows his rank, too.
void UIMapScoreAttack::SetFriendRanking() {
    const bool isOfGame = rankingView == RankingViewState::POMM_RANKING;
    // A copy, which the row callback captures too, so the rows keep their data when users or
    // koloUsers are replaced. In the login and invite views it is empty.
    const auto shown = isOfGame                                        ? users
                       : rankingView == RankingViewState::KOLO_RANKING ? koloUsers
                                                                       : Net::List<Net::ScoreAttackRankingUser>();
    nonRankingData->SetActive(isOfGame && shown.empty());
    friendRankingScrollView->Init(int(shown.size()), [=, this](int index, ScoreAttackFriendRankingItem& row) {
        // Ranks count from 1 and sprites from 0, so rank 1 takes sprite 0. A rank past the last
        // sprite gets none.
        const int place = shown[index].Rank - 1;
        return row.Set(shown[index], HasIndex(rankingSprites, place) ? rankingSprites[place] : nullptr, !isOfGame);
    });

    const auto all = GlobalDataManager::I();
    for (std::size_t i = 0; i < shown.size(); ++i) {
        // Entries without a user are skipped before the id is read. The first entry with the
        // player's id ends the search.
        if (!shown[i].User || shown[i].User->UserId != all->User().Id) continue;
        friendRankingScrollView->SetContentPositionByIndex(int(i), 0, 0, ScrollList::PositionType::CENTER);
        // A rank among the messaging service's friends must not overwrite the one stored for the
        // game and shown on the castle.
        if (!isOfGame) return;
        all->Data.rank = shown[i].Rank;
        if (const auto castle = all->Data.ScoreAttack()) castle->Rank = shown[i].Rank;
        mapManager->MapAttraction()->SetCastleRank(shown[i].Rank);
        return;
    }
    // Reached when the player isn't in the list, or the list is empty. The stored rank then stays
    // as it was.
    friendRankingScrollView->ResetContentPosition();
}

// ---- The friends at the messaging service have a ranking of their own

void UIMapScoreAttack::ShowRanking(RankingViewState view) {
    // Set before SetFriendRanking, which chooses its list by this field.
    rankingView = view;
    const bool isOfGame = view == RankingViewState::POMM_RANKING;
    friendRankingTab->Select(isOfGame);
    // Login and invite belong to the second tab as well, so it is selected for each view but the
    // game's own.
    koloRankingTab->Select(!isOfGame);
    koloLogin->SetActive(view == RankingViewState::KOLO_LOGIN);
    koloInvite->SetActive(view == RankingViewState::KOLO_INVITE);
    createdAt->Object().SetActive(!isOfGame);
    SetFriendRanking();
}

void UIMapScoreAttack::OnClickPommFriendRanking() {
    PlayOpenSE();
    ShowRanking(RankingViewState::POMM_RANKING);
}

void UIMapScoreAttack::OnClickKoloFriendRanking() {
    PlayOpenSE();
    StartRoutine(LoadKoloRanking());
}

// The server says which of the views it shall be.
Routine UIMapScoreAttack::LoadKoloRanking() {
    Net::ScoreAttackExternalFriendRankingApi api;
    api.Param.WeeklyId = eventId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    // On failure the former view and its tab stay as they are, because nothing has been switched
    // yet.
    if (!answer) co_return;
    koloUsers = answer.value.RankingUsers;
    createdAt->text = answer.value.CreatedAt;
    // The number from the server is cast straight to the enum, so the enum's values must agree
    // with what it sends. The users have to be stored by now, as this draws them.
    ShowRanking(RankingViewState(answer.value.DisplayType));
}

void UIMapScoreAttack::SetShare(bool hasScore) {
    shareButton->SetActive(hasScore && ShareManager::IsOffered());
    ShowShareTip();
}

// How many more shares are rewarded.
void UIMapScoreAttack::ShowShareTip() {
    // Read anew on each call, since this also runs as the callback that OnClickShare registers.
    const int left = Data().RemainShareCount;
    shareTip->SetActive(left > 0);
    shareTextCount->text = std::to_string(left);
}

void UIMapScoreAttack::ShowCampaign() {
    // The former picture goes first, also when no campaign is on.
    campaignImage->Unload();
    const auto castle = Data().ScoreAttack();
    const bool isOn = castle && castle->isEnableCastleCampaign();
    campaignImage->Object().SetActive(isOn);
    if (!isOn) return;
    campaignImage->Load(MapManager::CastleButtonPath(castle->CastleCampaignAssetSuffix), {}, {}, false, true);
    // Hides the badge when the campaign ends while the screen is still open. The callback holds
    // its own reference to the image and doesn't need this object.
    GlobalDataManager::I()->Time.SetExpireAction(campaignImage->Object(), *castle->CastleCampaignEndAt,
                                                 [badge = campaignImage] { badge->Object().SetActive(false); });
}

void UIMapScoreAttack::ShowLimitedTermItemEffectWidget(Shared<Net::LimitedTermItem> item) {
    limitedTermItemEffectWidgetDisplayer->Display(std::move(item));
}

void UIMapScoreAttack::ShowLotteryTreasureTransformEffectWidget(Shared<Net::LotteryTreasureTransform> transform) {
    lotteryTreasureTransformEffectWidgetDisplayer->Display(std::move(transform));
}

void UIMapScoreAttack::SetLimitedTermItemMessageDisplay(Shared<Net::LimitedTermItem> item) {
    limitedTermItemMessageCanvas->Display(std::move(item));
}

// ---- Opening and closing

void UIMapScoreAttack::OnOpen() {
    // Must come before SetCharaDetailEnable, which fades from the current alpha to 1. It also
    // gives the panels back their input if the details were shown at the last closing.
    ScoreAttackCanvasGroup->alpha = 0;
    SetCharaDetailEnable(false);

    // A slide still running is ended before the resting places are read below. Read in mid-slide,
    // a shifted position would become the new goal.
    slideIn.Kill(true);
    Sequence slides;
    for (const auto& panel : {scoreTrans, friendRankingTrans, charaRootTrans}) {
        const Vec2 rest = panel->AnchoredPosition();
        // The characters start 100 below their resting y value and the two other panels 100 above
        // theirs; all three reach it in half a second.
        panel->position.y += panel == charaRootTrans ? -uiFadeMoveOffsetY : uiFadeMoveOffsetY;
        slides.Insert(0, AnchoredMoveTo(panel, rest, fadeTime).SetEase(Ease::OutCubic));
    }
    slideIn = slides;

    // The current light is pushed before it is changed, and OnClose pops it. The two calls have to
    // stay in pairs.
    LightManager::I()->PushCurrentLightType();
    LightManager::I()->ChangeSceneLight(SceneLightType::ScoreAttack);
    mapManager->SetScoreAttackObjectEnable(true);
    // While the treasure is still showing, the fade-in and the button's effect wait until it has
    // closed.
    if (OutGameUI::I()->IsClosedTreasure()) Reveal();
    else OutGameUI::I()->AddCloseTreasureAction({this, &UIMapScoreAttack::Reveal});

    SetListening(true);
    RestartRoutine(deck, CreateDeckCharas(GlobalDataManager::I()->User().CharaId));
    ShowCampaign();
    mapManager->ShowInfo();
}

void UIMapScoreAttack::Reveal() {
    FadeIn();
    playButton->PlayCreateEffect();
}

void UIMapScoreAttack::OnClose() {
    SetListening(false);
    // Stops the deck routine too, so it can't go on filling slots after the closing.
    DeleteCharas();
    playButton->HideEffect();
    mapManager->SetScoreAttackObjectEnable(false);
    LightManager::I()->ChangeSceneLight(LightManager::I()->PopLightType());
}

void UIMapScoreAttack::SetListening(bool listens) {
    UIFooterControl& footer = *OutGameUI::I()->Footer();
    const auto set = [&](auto& event, auto method) {
        // Removed first in either case, so subscribing twice still leaves one handler for each
        // event.
        event.Remove(this, method);
        if (listens) event.Add(this, method);
    };
    set(footer.onOpenMyChara, &UIMapScoreAttack::OpenMyChara);
    set(footer.onCloseMyChara, &UIMapScoreAttack::CloseMyChara);
    set(footer.onUpdateMyChara, &UIMapScoreAttack::UpdataMyChara);
    set(Data().onChangeUser, &UIMapScoreAttack::RefreshDeck);
}

// ---- The deck

void UIMapScoreAttack::UpdataMyChara(int charaId) {
    // The stored entries are changed as well as the visible rows, so a ranking drawn later from
    // this list shows the new partner, too.
    for (const Net::ScoreAttackRankingUser& entry : users)
        if (entry.User && entry.User->UserId == GlobalDataManager::I()->User().Id) entry.User->CharaId = charaId;
    for (const auto& row : friendRankingScrollView->PoolItems()) row.Item->OnUpdateMyPomm(charaId);

    // Clears the old deck at once; the new one comes when the server has answered.
    DeleteCharas();
    RestartRoutine(deck, CreateDeckCharas(charaId, Waiting::Dimmed(WAITING_ALPHA)));
}

// All five drop together, and then tell their scores one after the other.
Routine UIMapScoreAttack::CreateDeckCharas(int partnerId, Guard untilKnown) {
    // A refusal leaves the slots as they are and ends the routine, after which OnClickPlay can
    // start it again.
    if (!co_await mapManager->RequestScoreAttackDeckCharas(partnerId)) co_return;
    untilKnown.GiveBack();
    const auto ids = GlobalDataManager::I()->AttractionSaveData->GetDeckCharas(partnerId);
    // Neither a short answer nor a short list of slots is read past its end.
    const std::size_t count = std::min(ids.size(), deckCharas.size());

    // Loading is finished for every slot before the first one appears; in a single loop each drop
    // would wait for the next load. The clip names run by letter: slot 0 takes A, slot 1 takes B.
    for (std::size_t i = 0; i < count; ++i) co_await deckCharas[i]->Load(ids[i]);
    for (std::size_t i = 0; i < count; ++i)
        deckCharas[i]->Appear(fmt::format("Com_ScoreAttack{}_appear", char('A' + i)));
    co_await Seconds(UNTIL_LANDING);
    // Asked at the moment of landing, so the sound is left out while the treasure still covers the
    // scene.
    if (OutGameUI::I()->IsClosedTreasure()) PlaySE(SE_ID::SCOREATTACK_POMM_DROP);

    co_await Seconds(UNTIL_SCORES);
    for (std::size_t i = 0; i < count; ++i) {
        co_await deckCharas[i]->ShowStatus(ids[i]);
        co_await Seconds(BETWEEN_SCORES);
    }
}

void UIMapScoreAttack::RefreshDeck() {
    for (const auto& slot : deckCharas) slot->Refresh();
}

void UIMapScoreAttack::DeleteCharas() {
    // Stopped before the slots are cleared, or the routine could load a character into a slot just
    // emptied.
    deck.Stop();
    for (const auto& slot : deckCharas) slot->Clear();
}

void UIMapScoreAttack::OnClickCharaDetail() {
    PlayOpenSE();
    SetCharaDetailEnable(!isShowCharaDeital);
}

void UIMapScoreAttack::SetCharaDetailEnable(bool isShown) {
    isShowCharaDeital = isShown;
    CanvasGroup& panels = *ScoreAttackCanvasGroup;
    // Both flags take the same value: with the details shown, the faded panels neither react nor
    // catch touches meant for what lies behind.
    panels.isInteractable = panels.blocksTouches = !isShown;
    trainingButton->GetComponent<Button>()->isInteractable = !isShown;
    panelFade.Kill();
    // Starts from the present alpha, not from 0 or 1, so a second tap in mid-fade turns back
    // without a jump.
    panelFade = TweenField(panels, panels.alpha, isShown ? 0 : 1, fadeTime);
    for (const auto& slot : deckCharas) slot->SetDetailEnable(isShown);
}

// ---- Taps

void UIMapScoreAttack::OnClickBack() {
    if (IsOpened()) onClickBack();
}

// Where the server has refused to draw a deck, this asks for it again.
void UIMapScoreAttack::OnClickPlay() {
    if (!IsOpened()) return;
    const int partnerId = GlobalDataManager::I()->User().CharaId;
    // The game starts only with a deck stored for the present partner.
    if (GlobalDataManager::I()->AttractionSaveData->IsContainDeckCharas(partnerId)) return onClickPlay();
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // Repeated taps don't start a second request while one is running.
    if (!deck.IsRunning()) deck = StartRoutine(CreateDeckCharas(partnerId));
}

void UIMapScoreAttack::BreakPlayButton() { playButton->PlayBreakEffect(false); }

void UIMapScoreAttack::OnClickTitle() {
    PlayOpenSE();
    StartRoutine(Dialogs().Kept<ScoreAttackTitleDialog>().OpenRequest());
}

void UIMapScoreAttack::OnClickReward() {
    PlayOpenSE();
    auto& rewards = Dialogs().Kept<ScoreAttackWeeklyRewardDialog>();
    // The weekly id must be set before OpenReward, which sends it. The end date is taken from the
    // label as it stands, with its suffix.
    rewards.Set(eventId, rankingRestTimeText->text, isReleaseKoloRanking);
    StartRoutine(rewards.OpenReward());
}

void UIMapScoreAttack::OnClickFriendCharaTraining() {
    PlayOpenSE();
    OpenTraining();
}

void UIMapScoreAttack::OpenTraining() {
    // The callback lets the dialog switch the badge on this screen without asking the server for
    // the training info again.
    Dialogs().OpenFriendCharaTraining({this, [this](bool hasNews) { trainingBadge->SetActive(hasNews); }});
}

// Before the hall has opened, the wish waits for that.
void UIMapScoreAttack::OpenLinkedTraining() {
    if (!IsOpen()) return;
    // The wish is taken out and reset before it is checked, so it is used once, even if the button
    // is hidden or a lesson prevents the opening.
    const auto next = std::exchange(mapManager->SceneParameter()->scoreAttackSubUIParam, ScoreAttackSubUIParam::None);
    if (next == ScoreAttackSubUIParam::FriendCharaTraining && trainingButton->IsActive() && !Lessons::ArePlaying())
        OpenTraining();
}

void UIMapScoreAttack::OnClickNews() {
    PlayOpenSE();
    if (!newsUrl.empty()) CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->Page(newsUrl));
}

void UIMapScoreAttack::OnClickShare() {
    PlayOpenSE();
    ShareManager& share = *ShareManager::Instance();
    // Registered before the sharing begins, so the count can be drawn again once a share is
    // rewarded.
    share.SetRewardedShare({this, &UIMapScoreAttack::ShowShareTip});
    share.OpenScoreAttrack();
    share.ScoreAttrack();
}

}
