/*
 * Plays two steps of the result screen: the swap of cards after overtaking a friend, and the offer
 * to share a score. Each shows its panel and, with nothing to do, calls OnClickOk itself so that
 * the screen moves on. After a swap the OK button appears and the step waits for the player, while
 * the share step goes on by itself once it has an answer.
 */
#include "result/scoreattack/ResultState_RankingUp.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "model/player/User.h"
#include "model/puzzle/InGameData.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "result/scoreattack/UIResultScoreAttackRanking.h"

namespace Orbwell {

constexpr float UNDER_RANK_POSITION_Y = -100, UPPER_RANK_POSITION_Y = 100;
constexpr float UNDER_RANK_SCALE = 1, UPPER_RANK_SCALE = 1.25f, RANK_UP_SCALE = 1.4f;
constexpr float BEFORE_SWAP = 1, SWAP_SECONDS = 0.3f, PULSE_SECONDS = 0.2f;

Routine ResultState_RankingUp::Proc() {
    ShowPanel();
    const auto result = Result().ScoreAttackResult;
    if (!result || !result->IsUpdateRanking()) {
        Owner().SetOkButtonActive(false, false);
        co_return Owner().OnClickOk();
    }
    Owner().SetFadeEnable(true);
    // Awaited, so the button doesn't appear before the cards have changed places.
    co_await ShowRankingUp(result->Ranking);
    Owner().ShowOkButton(false);
}

Routine ResultState_RankingUp::ShowRankingUp(Shared<Net::ScoreAttackResultRanking> ranking) {
    const Param& param = Owner().rankingUpParam;
    const Net::User& player = GlobalDataManager::I()->User();
    auto& friendRanking = param.ResultScoreAttackRankingResource.Instantiate(*param.RankingRoot);
    auto& userRanking = param.ResultScoreAttackRankingResource.Instantiate(*param.RankingRoot);
    // The player takes the friend's rank and the friend falls by one: if the friend was third, the
    // cards say 3 and 4.
    userRanking.Set(false, player.Name, ranking->FriendRanking, player.CharaId, Result().BaseScore);
    friendRanking.Set(true, ranking->FriendName, ranking->FriendRanking + 1, ranking->FriendCharaId,
                      ranking->FriendHighScore);

    Transform &rising = userRanking.Object().Transform(), &sinking = friendRanking.Object().Transform();
    // The cards already carry the new ranks but start in the old order, with the friend above and
    // enlarged.
    rising.position.y = UNDER_RANK_POSITION_Y;
    sinking.position.y = UPPER_RANK_POSITION_Y;
    sinking.scale = Vec3(UPPER_RANK_SCALE);
    co_await Seconds(BEFORE_SWAP);

    PlaySE(SE_ID::SCOREATTACK_RANKING_CHANGE);
    // The joined tweens run together with the first, so the whole swap takes 0.3 seconds. It is
    // awaited because the effect belongs on the card in its new place.
    co_await Sequence()
        .Append(LocalMoveTo(rising, {0, UPPER_RANK_POSITION_Y, 0}, SWAP_SECONDS))
        .Join(ScaleTo(rising, Vec3(UPPER_RANK_SCALE), SWAP_SECONDS))
        .Join(LocalMoveTo(sinking, {0, UNDER_RANK_POSITION_Y, 0}, SWAP_SECONDS))
        .Join(ScaleTo(sinking, Vec3(UNDER_RANK_SCALE), SWAP_SECONDS));

    const bool isEvent = Owner().InGameType() == Net::InGameType::DailyRankingEvent;
    (isEvent ? param.EventRankingUpEffectResource : param.RankingUpEffectResource).Instantiate(rising.Object());
    // Two yoyo loops go from 1.25 to 1.4 and back. Nothing awaits them, so the OK button may come
    // up while the card still pulses.
    ScaleTo(rising, Vec3(RANK_UP_SCALE), PULSE_SECONDS).SetLoops(2, Loop::Yoyo);
}

void ResultState_RankingUp::OnExit(IState*) {
    // Stopped first, so that the routine doesn't go on with panels that are being hidden.
    process.Stop();
    for (const auto panel : {ResultStateId::ScoreAttack, ResultStateId::RankingUp, ResultStateId::DailyRanking})
        Owner().SetActivePanel(panel, false);
    Owner().SetFadeEnable(false);
}

Routine ResultState_KoloShare::Proc() {
    ShowPanel();
    Owner().SetOkButtonActive(false, false);
    // KoloTimeLine is dereferenced only after CanShareOnKolo has accepted it. In other game types
    // the question is left out.
    if (Owner().InGameType() == Net::InGameType::ScoreAttack && CanShareOnKolo(Result().KoloTimeLine))
        co_await Ask<>([&](Reply<std::monostate> answered) {
            // The routine rests until the share step calls answered; only then does the screen
            // move on.
            ShareOnKolo(*Result().KoloTimeLine, TextOf(Message::SCORE_ATTACK_HIGHT_SCORE_SHARE), answered);
        });
    Owner().OnClickOk();
}

}
