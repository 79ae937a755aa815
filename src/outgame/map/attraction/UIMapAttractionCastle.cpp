/*
 * Decides what a click on the castle does and fills in what is shown around it: score, rank,
 * campaign picture and offer banner. ShowScoreAttack refreshes these from the server data, and
 * stops early while the castle can't be played or its release has still to be shown. The rank is
 * compared with the one saved for the event, then saved in its place. The arrow's movement and the
 * campaign effect outlast a call, so a repeated call ends the one and reuses the other.
 */
#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/save/AttractionSaveData.h"
#include "engine/ui/Label.h"
#include "model/map/Position.h"
#include "model/ranking/ScoreAttack.h"
#include "model/shop/LimitedTermItem.h"
#include "model/treasure/LotteryTreasureTransform.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "outgame/stage/campaign/EffectWidgetDisplayers.h"

namespace Orbwell {

constexpr float ARROW_BOB = 5;
// For one way; there and back takes twice as long.
constexpr float ARROW_BOB_SECONDS = 0.5f;

// Links lead here, too, from any of the map's screens.
void UIMapAttraction::OnClickCastle() {
    // With the score attack screen already up there is no state to change to, so the linked
    // training is opened instead.
    if (mapManager->State() == MapState::SCORE_ATTACK_TOP) return mapManager->MapScoreAttack()->OpenLinkedTraining();
    PlayOpenSE();
    if (Data().CanPlayScoreAttack()) return mapManager->ChangeState(MapState::SCORE_ATTACK_TOP);
    // The castle stays shut, so the sub-screen that was asked for is dropped rather than kept for
    // a later visit.
    mapManager->SceneParameter()->scoreAttackSubUIParam = ScoreAttackSubUIParam::None;
    OutGameUI::I()->OutgameDialog()->OpenLockAttraction(nullptr);
}

// ---- Score and rank

bool UIMapAttraction::LooksCastleOpen() const { return !isOpenScoreAttack && Data().CanPlayScoreAttack(); }

void UIMapAttraction::ShowScoreAttack() {
    // Comes before the early return, so the offer is set up even while the castle looks closed.
    SetupScoreAttackMiniBanner();
    scoreAttackObj->SetActive(LooksCastleOpen());
    const auto scoreAttack = Data().ScoreAttack();
    if (!LooksCastleOpen() || !scoreAttack->ScorePosition) return;

    SetCastleCampaignImage();
    scoreAttackObj->Transform().SetLocalPosition(scoreAttack->ScorePosition->GetVector3());
    // A high score of 0 counts as not played and brings the challenge text in place of score and
    // rank.
    const bool hasPlayed = scoreAttack->HighScore > 0;
    scoreAttackActiveObj->SetActive(hasPlayed);
    scoreAttackInactiveText->text = hasPlayed ? "" : TextOf(Message::MAP_CASTLE_CHALLENGE);
    if (!hasPlayed) return;

    scoreAttackScoreText->text = Utility::FormatNumber(scoreAttack->HighScore);
    SetCastleRank(scoreAttack->Rank);
}

void UIMapAttraction::SetCastleRank(int rank) {
    // Ranks start at 1; anything below is neither shown nor saved.
    if (!LooksCastleOpen() || rank < 1) return;
    scoreAttackRankingObj->SetActive(true);
    scoreAttackRankText->text = fmt::format("第{}名", rank);

    const auto all = GlobalDataManager::I();
    const int eventId = all->Data.ScoreAttack()->EventId;
    // The old rank must be read before the new one replaces it. As the new one is saved at once, a
    // second call with the same rank finds no change and hides the arrow.
    const int before = all->AttractionSaveData->GetScoreAttackBeforeRank(eventId);
    all->AttractionSaveData->SetScoreAttackRank(eventId, rank);
    if (before < 1) return;

    // Puts the arrow of an earlier call back to rest first, since its position is read below as
    // the resting place.
    rankArrowBob.GiveBack();
    // A smaller number is the better rank: from 12 to 8 the up arrow shows, from 8 to 12 the down
    // arrow, and at an unchanged rank neither.
    scoreAttackUpRankingImage->SetEnabled(rank < before);
    scoreAttackDownRankingImage->SetEnabled(rank > before);
    if (rank == before) return;

    // It comes back to rest when it stops, or it would wander off a little each time.
    const Ref<Transform> arrow = (rank < before ? scoreAttackUpRankingImage : scoreAttackDownRankingImage)->Rectangle();
    const Vec3 rest = arrow->position;
    Tween bob = AnchoredMoveTo(arrow, Vec2(rest) + Vec2(0, rank < before ? ARROW_BOB : -ARROW_BOB), ARROW_BOB_SECONDS);
    bob.SetEase(Ease::InCubic).SetLoops(-1, Loop::Yoyo);
    rankArrowBob = Guard({arrow.Get(), [arrow, rest, bob]() mutable {
                              bob.Kill();
                              arrow->position = rest;
                          }});
}

// ---- Campaigns

void UIMapAttraction::SetCastleCampaignImage() {
    // Needs a score attack to exist. The picture stays off until its sprite arrives, so no earlier
    // one shows during the load.
    castleCampaignImage->SetEnabled(false);
    const auto scoreAttack = Data().ScoreAttack();
    if (!scoreAttack->isEnableCastleCampaign()) return;

    const auto show = [this, scoreAttack](Ref<Sprite> picture) {
        castleCampaignImage->sprite = picture;
        // Asked again on arrival, because the campaign may end while the picture loads.
        castleCampaignImage->SetEnabled(picture && scoreAttack->isEnableCastleCampaign());
    };
    AssetBundleLoader::I()->Load<Sprite>(MapManager::CastleTopPath(scoreAttack->CastleCampaignAssetSuffix),
                                         {this, show});

    // The effect hangs under the castle's icon, so it needs one; an effect that is already there
    // is used again.
    if (!castleCampaignEffectObject && eventAttractionIcon) {
        castleCampaignEffectObject = castleCampaignEffectResource.Instantiate(eventAttractionIcon->Object());
        castleCampaignEffectObject->Object().SetLayerOfAll(Constant::LAYER_MASK_MAP);
    }
    SetEnableScoreAttackCampaignEffect(true);

    const auto end = [this] {
        castleCampaignImage->SetEnabled(false);
        Utility::DestroySceneObject(castleCampaignEffectObject);
    };
    // At the campaign's end picture and effect go by themselves, without another ShowScoreAttack.
    GlobalDataManager::I()->Time.SetExpireAction(castleCampaignImage->Object(), *scoreAttack->CastleCampaignEndAt, end);
}

void UIMapAttraction::SetEnableScoreAttackCampaignEffect(bool enable) {
    Utility::SetActiveSceneObject(castleCampaignEffectObject, enable);
}

// ---- The mini banner of what the player has bought for the score attack

void UIMapAttraction::SetupScoreAttackMiniBanner() {
    // Generic, because the two offers are of different types with the same three fields.
    const auto show = [this](const auto& offer) {
        ShowScoreAttackMiniBanner(offer.AttractionTopAssetName, offer.ExpiredAt, offer.NextActiveAt);
    };
    const auto all = GlobalDataManager::I();
    // The limited-term item has precedence: when there is one, the treasure transform isn't even
    // asked for.
    if (const auto item = all->GetScoreAttackLimitedTermItem()) show(*item);
    else if (const auto transform = all->GetScoreAttackLotteryTreasureTransform()) show(*transform);
    else ShowScoreAttackMiniBanner("", {}, {});
}

void UIMapAttraction::ShowScoreAttackMiniBanner(const std::string& assetName, DateTime expiredAt,
                                                DateTime nextActiveAt) {
    scoreAttackMiniBanner->Display(assetName, expiredAt, nextActiveAt);
}

}
