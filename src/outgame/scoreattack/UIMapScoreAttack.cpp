#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttack.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/ranking/ScoreAttackTop.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/scoreattack/DeckChara.h"
#include "outgame/scoreattack/ScoreAttackFriendRankingItem.h"
#include "outgame/scoreattack/ScoreAttackTitleDialog.h"
#include "outgame/scoreattack/ScoreAttackWeeklyRewardDialog.h"
#include "outgame/stage/campaign/EffectWidgetDisplayers.h"
#include "platform/share/ShareManager.h"
#include "ui/effect/UIFooterButton.h"
#include "ui/widget/CastleTitleIconWidget.h"

namespace Orbwell {

constexpr float fadeTime = 0.5f;
constexpr float uiFadeMoveOffsetY = 100;

// The deck, in seconds
constexpr float UNTIL_LANDING = 0.55f;
constexpr float UNTIL_SCORES = 0.2f;
constexpr float BETWEEN_SCORES = 0.1f;

static UIOutGameDialog& Dialogs() { return *OutGameUI::I()->OutgameDialog(); }

void UIMapScoreAttack::Init() {
    footerTrans->position.y += Utility::SafeArea().bottom;
    DeleteCharas();
}

// ---- The week

void UIMapScoreAttack::Set(const Net::ScoreAttackTopResponse& top, Net::List<Net::ScoreAttackRankingUser> ranking) {
    users = std::move(ranking);
    eventId = top.EventId;
    highScoreText->text = GlobalDataManager::I()->Data.highScore = Utility::FormatNumber(top.HighScore);
    rankingRestTimeText->text = TimeManager::DateTimeToString(top.EndAt) + "为止";
    SetTitle(top.ScoreAttackTitle);
    SetShare(top.HighScore > 0);
    SetFriendRanking();
}

void UIMapScoreAttack::SetTitle(Shared<Net::ScoreAttackTitle> title) {
    titleText->text = title ? title->Name : "没有称号";
    RestartRoutine(titleLoad, castleTitleIcon->SetupAsync(title));
}

// With the player's own row in the middle. The castle on the map shows his rank, too.
void UIMapScoreAttack::SetFriendRanking() {
    nonRankingData->SetActive(users.empty());
    friendRankingScrollView->Init(int(users.size()), [this](int index, ScoreAttackFriendRankingItem& row) {
        const int place = users[index].Rank - 1;
        return row.Set(users[index], HasIndex(rankingSprites, place) ? rankingSprites[place] : nullptr);
    });

    const auto all = GlobalDataManager::I();
    for (std::size_t i = 0; i < users.size(); ++i) {
        if (!users[i].User || users[i].User->UserId != all->User().Id) continue;
        friendRankingScrollView->SetContentPositionByIndex(int(i), 0, 0, ScrollList::PositionType::CENTER);
        all->Data.rank = users[i].Rank;
        if (const auto castle = all->Data.ScoreAttack()) castle->Rank = users[i].Rank;
        return;
    }
    friendRankingScrollView->ResetContentPosition();
}

void UIMapScoreAttack::SetShare(bool hasScore) {
    shareButton->SetActive(hasScore && ShareManager::IsOffered());
    ShowShareTip();
}

// How many more shares are rewarded.
void UIMapScoreAttack::ShowShareTip() {
    const int left = GlobalDataManager::I()->Data.RemainShareCount;
    shareTip->SetActive(left > 0);
    shareTextCount->text = std::to_string(left);
}

void UIMapScoreAttack::ShowCampaign() {
    campaignImage->Unload();
    const auto castle = GlobalDataManager::I()->Data.ScoreAttack();
    const bool isOn = castle && castle->isEnableCastleCampaign();
    campaignImage->Object().SetActive(isOn);
    if (!isOn) return;
    campaignImage->Load(MapManager::CastleButtonPath(castle->CastleCampaignAssetSuffix), {}, {}, false, true);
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
    ScoreAttackCanvasGroup->alpha = 0;
    SetCharaDetailEnable(false);

    slideIn.Kill(true);
    Sequence slides;
    for (const auto& panel : {scoreTrans, friendRankingTrans, charaRootTrans}) {
        const Vec2 rest = panel->AnchoredPosition();
        panel->position.y += panel == charaRootTrans ? -uiFadeMoveOffsetY : uiFadeMoveOffsetY;
        slides.Insert(0, AnchoredMoveTo(panel, rest, fadeTime).SetEase(Ease::OutCubic));
    }
    slideIn = slides;

    LightManager::I()->PushCurrentLightType();
    LightManager::I()->ChangeSceneLight(SceneLightType::ScoreAttack);
    mapManager->SetScoreAttackObjectEnable(true);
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
    DeleteCharas();
    playButton->HideEffect();
    mapManager->SetScoreAttackObjectEnable(false);
    LightManager::I()->ChangeSceneLight(LightManager::I()->PopLightType());
}

void UIMapScoreAttack::SetListening(bool listens) {
    UIFooterControl& footer = *OutGameUI::I()->Footer();
    const auto set = [&](auto& event, auto method) {
        event.Remove(this, method);
        if (listens) event.Add(this, method);
    };
    set(footer.onOpenMyChara, &UIMapScoreAttack::OpenMyChara);
    set(footer.onCloseMyChara, &UIMapScoreAttack::CloseMyChara);
    set(footer.onUpdateMyChara, &UIMapScoreAttack::UpdataMyChara);
}

// ---- The deck

void UIMapScoreAttack::UpdataMyChara(int charaId) {
    for (const Net::ScoreAttackRankingUser& entry : users)
        if (entry.User && entry.User->UserId == GlobalDataManager::I()->User().Id) entry.User->CharaId = charaId;
    for (const auto& row : friendRankingScrollView->PoolItems()) row.Item->OnUpdateMyPomm(charaId);

    DeleteCharas();
    RestartRoutine(deck, CreateDeckCharas(charaId));
}

// All five drop together, and then tell their scores one after the other.
Routine UIMapScoreAttack::CreateDeckCharas(int partnerId) {
    if (!co_await mapManager->RequestScoreAttackDeckCharas(partnerId)) co_return;
    const auto ids = GlobalDataManager::I()->AttractionSaveData->GetDeckCharas(partnerId);
    const std::size_t count = std::min(ids.size(), deckCharas.size());

    for (std::size_t i = 0; i < count; ++i) co_await deckCharas[i]->Load(ids[i]);
    for (std::size_t i = 0; i < count; ++i)
        deckCharas[i]->Appear(fmt::format("Com_ScoreAttack{}_appear", char('A' + i)));
    co_await Seconds(UNTIL_LANDING);
    if (OutGameUI::I()->IsClosedTreasure()) PlaySE(SE_ID::SCOREATTACK_POMM_DROP);

    co_await Seconds(UNTIL_SCORES);
    for (std::size_t i = 0; i < count; ++i) {
        co_await deckCharas[i]->ShowStatus(ids[i]);
        co_await Seconds(BETWEEN_SCORES);
    }
}

void UIMapScoreAttack::DeleteCharas() {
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
    panels.isInteractable = panels.blocksTouches = !isShown;
    panelFade.Kill();
    panelFade = TweenField(panels, panels.alpha, isShown ? 0 : 1, fadeTime);
    for (const auto& slot : deckCharas) slot->SetDetailEnable(isShown);
}

// ---- Taps

void UIMapScoreAttack::OnClickBack() {
    if (IsOpened()) onClickBack();
}

void UIMapScoreAttack::OnClickPlay() {
    if (IsOpened()) onClickPlay();
}

void UIMapScoreAttack::BreakPlayButton() { playButton->PlayBreakEffect(false); }

void UIMapScoreAttack::OnClickTitle() {
    PlayOpenSE();
    StartRoutine(Dialogs().Kept<ScoreAttackTitleDialog>().OpenRequest());
}

void UIMapScoreAttack::OnClickReward() {
    PlayOpenSE();
    auto& rewards = Dialogs().Kept<ScoreAttackWeeklyRewardDialog>();
    rewards.Set(eventId, rankingRestTimeText->text);
    StartRoutine(rewards.OpenReward());
}

void UIMapScoreAttack::OnClickShare() {
    const auto onShared = [this](const std::string&) {
        --GlobalDataManager::I()->Data.RemainShareCount;
        ShowShareTip();
    };
    const auto onFailed = [] { CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "分享", "分享失败"); };

    PlayOpenSE();
    ShareManager& share = *ShareManager::Instance();
    share.SetShareSucceed({this, onShared}, onFailed);
    share.OpenScoreAttrack();
    share.ScoreAttrack();
}

}
