/*
 * Declares the score attack screen and the state it keeps between the server's answer and the
 * player's taps. Set and the two actions for back and play are to be given before the screen
 * opens; Init, OnOpen and OnClose are overrides that the base class calls. The tap methods change
 * the view, open a dialog or hand over to the stored actions. The deck, the title and the tweens
 * are kept as handles, because a new start has to replace a run that is still going.
 */
#pragma once

#include "net/Model.h"
#include "outgame/map/UIMapAbstract.h"

namespace Engine {
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct FriendCharaTrainingInfo;
struct LimitedTermItem;
struct LotteryTreasureTransform;
struct ScoreAttackRankingUser;
struct ScoreAttackTitle;
struct ScoreAttackTopResponse;
}

class CastleTitleIconWidget;
class DeckChara;
class LimitedTermItemEffectWidgetDisplayer;
class LoadingImage;
class LotteryTreasureTransformEffectWidgetDisplayer;
class ScoreAttackFriendRankingList;
class UIFooterButton;
class WindowTab;

// The hall of the castle: the player's best score of the week and his title, how his friends stand, and the five pomms
// that the server has drawn for his next game. Starting that is the map's business.
class UIMapScoreAttack : public UIMapAbstract {
public:
    // ---- Before each opening

    void Set(const Net::ScoreAttackTopResponse& top, Net::List<Net::ScoreAttackRankingUser> ranking);
    // Called by OnClickBack, also on the escape key, and only while the screen is opened.
    void SetOnClickBack(Action<> action) { onClickBack = std::move(action); }
    // Called by OnClickPlay once a deck is stored for the partner; otherwise the tap asks for the
    // deck instead.
    void SetOnClickPlay(Action<> action) { onClickPlay = std::move(action); }

    // What the player has bought for the score attack, or none.
    void ShowLimitedTermItemEffectWidget(Shared<Net::LimitedTermItem> item);
    void ShowLotteryTreasureTransformEffectWidget(Shared<Net::LotteryTreasureTransform> transform);
    // Uses a second displayer of the same type as the effect widget, so the two can show an item
    // independently.
    void SetLimitedTermItemMessageDisplay(Shared<Net::LimitedTermItem> item);

    // Where a link has asked for that, too.
    void OpenLinkedTraining();

    // ---- The game begins

    void BreakPlayButton();
    // Stops the building of the deck and clears each slot. It may be called repeatedly, and Init,
    // OnClose and a change of partner use it too.
    void DeleteCharas();

    // ---- Taps

    void OnClickBack();
    void OnClickPlay();
    void OnClickTitle();
    void OnClickReward();
    void OnClickShare();
    void OnClickNews();
    void OnClickCharaDetail();
    void OnClickPommFriendRanking();
    void OnClickKoloFriendRanking();
    void OnClickFriendCharaTraining();
    void EscapeClose() override { OnClickBack(); }

protected:
    void Init() override;
    void OnOpen() override;
    void OnClose() override;

private:
    // The values are also what the server answers with: LoadKoloRanking casts its number to this
    // type, so the order can't be changed on this side alone.
    MEMBER_ENUM(RankingViewState, int, POMM_RANKING, KOLO_RANKING, KOLO_LOGIN, KOLO_INVITE)

    void SetTitle(Shared<Net::ScoreAttackTitle> title);
    void OpenTraining();
    void SetFriendCharaTraining(const Shared<Net::FriendCharaTrainingInfo>& info);
    // Draws the list for the present rankingView; ShowRanking has to set that first.
    void SetFriendRanking();
    void ShowRanking(RankingViewState view);
    // Switches the tab only after a successful answer.
    Routine LoadKoloRanking();
    void SetShare(bool hasScore);
    void ShowShareTip();
    void ShowCampaign();
    void Reveal();
    void SetListening(bool listens);

    // The canvas is switched off while the footer's character view is open. The screen itself
    // stays open, with its deck and subscriptions.
    void OpenMyChara() { CachedCanvas()->SetEnabled(false); }
    void CloseMyChara() { CachedCanvas()->SetEnabled(true); }
    void UpdataMyChara(int charaId);
    void RefreshDeck();
    // The guard is given back when the deck is known, before the characters load. The default
    // holds nothing, so an opening or a retry shows no waiting cover of its own.
    Routine CreateDeckCharas(int partnerId, Guard untilKnown = {});
    void SetCharaDetailEnable(bool isShown);

    Ref<CanvasGroup> ScoreAttackCanvasGroup;  // the panels, which give way to the details of the pomms
    // The first three slide in on each opening; the footer is moved once, in Init, for the safe
    // area.
    Ref<RectTransform> scoreTrans, friendRankingTrans, charaRootTrans, footerTrans;
    Ref<Label> highScoreText, titleText, rankingRestTimeText;
    Ref<CastleTitleIconWidget> castleTitleIcon;
    Ref<GameObject> shareButton, shareTip;
    Ref<Label> shareTextCount;
    Ref<ScoreAttackFriendRankingList> friendRankingScrollView;
    // Shown when the game's own ranking is empty, but not for the messaging service's views.
    Ref<GameObject> nonRankingData;
    Ref<GameObject> tabRoot, newsButton;  // not shown in this edition
    Ref<WindowTab> friendRankingTab, koloRankingTab;
    Ref<GameObject> koloLogin, koloInvite;
    // The time given with the messaging service's ranking; hidden in the game's own view.
    Ref<Label> createdAt;
    Ref<GameObject> trainingButton, trainingBadge;
    std::vector<Ref<Sprite>> rankingSprites;  // medals, from the first place on
    std::vector<Ref<DeckChara>> deckCharas;   // the partner first
    Ref<UIFooterButton> playButton;
    Ref<LoadingImage> campaignImage;
    Ref<LimitedTermItemEffectWidgetDisplayer> limitedTermItemEffectWidgetDisplayer, limitedTermItemMessageCanvas;
    Ref<LotteryTreasureTransformEffectWidgetDisplayer> lotteryTreasureTransformEffectWidgetDisplayer;

    // OnClickBack and OnClickPlay call these without a check of their own, so both should be set
    // before the first tap.
    Action<> onClickBack, onClickPlay;
    // Kept apart, so going back to the first tab needs no request. Set replaces the first list,
    // and each successful load the second.
    Net::List<Net::ScoreAttackRankingUser> users, koloUsers;
    RankingViewState rankingView = RankingViewState::POMM_RANKING;
    // Sent with the request for the messaging service's ranking and passed on to the reward
    // dialog.
    int eventId = 0;
    bool isReleaseKoloRanking = false;
    std::string newsUrl;
    bool isShowCharaDeital = false;
    // The slide is ended before a new one is measured, and the fade before another begins on the
    // same alpha.
    Tween slideIn, panelFade;
    // Whether deck is running also tells OnClickPlay if it may ask again.
    RoutineHandle deck, titleLoad;

    REFLECT(UIMapScoreAttack, UIMapAbstract, ScoreAttackCanvasGroup, scoreTrans, friendRankingTrans, charaRootTrans,
            footerTrans, highScoreText, titleText, rankingRestTimeText, castleTitleIcon, shareButton, shareTip,
            shareTextCount, friendRankingScrollView, nonRankingData, tabRoot, newsButton, friendRankingTab,
            koloRankingTab, koloLogin, koloInvite, createdAt, trainingButton, trainingBadge, rankingSprites, deckCharas,
            playButton, campaignImage, limitedTermItemEffectWidgetDisplayer, limitedTermItemMessageCanvas,
            lotteryTreasureTransformEffectWidgetDisplayer)
    METHODS(OnClickBack, OnClickPlay, OnClickTitle, OnClickReward, OnClickShare, OnClickNews, OnClickCharaDetail,
            OnClickPommFriendRanking, OnClickKoloFriendRanking, OnClickFriendCharaTraining)
};

}
