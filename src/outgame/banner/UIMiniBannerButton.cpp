/*
 * Decides where a click on a mini banner leads and when the banner has nothing left to offer.
 * Create picks one of three kinds from what the banner carries, and each kind asks its own model
 * object whether it has expired. Clicks check this again, since a banner may expire between two of
 * the owner's checks.
 */
#include "outgame/banner/UIMiniBannerButton.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "events/framework/scenes/EventUtil.h"
#include "model/banner/MiniBanner.h"
#include "model/event/GameEvent.h"
#include "model/social/FriendCharaTraining.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/map/attraction/UIMapAttraction.h"

namespace Orbwell {

// The first target found wins: a banner with both an event and a portal leads to the event. With
// none of the three the result is null, which the caller must expect.
std::unique_ptr<UIMiniBannerButtonBase> UIMiniBannerButtonBase::Create(const Net::MiniBanner& banner) {
    if (banner.GameEvent) return std::make_unique<UIEventMiniBannerButton>(banner.GameEvent);
    if (banner.Portal) return std::make_unique<UIPortalMiniBannerButton>(banner.Portal);
    if (banner.FriendCharaTraining)
        return std::make_unique<UIFriendCharaTrainingMiniBannerButton>(banner.FriendCharaTraining);
    return nullptr;
}

// ---- To an event

bool UIEventMiniBannerButton::ShouldHide() const { return gameEvent->IsAccessExpire(); }

bool UIEventMiniBannerButton::NeedShowGateEffect() const {
    return gameEvent->IsEventValid() && gameEvent->NeedShowEventGateEffect();
}

void UIEventMiniBannerButton::OnClick() const {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (gameEvent->IsAccessExpire()) return;
    // The list opens only if TellWhyClosed returns false.
    if (!EventUtil::TellWhyClosed(*gameEvent)) EventGate::OpenEventList(gameEvent->Id);
}

// ---- To a portal

bool UIPortalMiniBannerButton::ShouldHide() const { return portal->IsExpire(); }

void UIPortalMiniBannerButton::OnClick() const {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (!portal->IsExpire()) OutGameUI::I()->OutgameDialog()->OpenPortalDialog(portal->Id);
}

// ---- To the training with a friend, which the score attack offers

bool UIFriendCharaTrainingMiniBannerButton::ShouldHide() const { return friendCharaTraining->IsExpire(); }

void UIFriendCharaTrainingMiniBannerButton::OnClick() const {
    const auto map = OutGameUI::ShownMap();
    if (!map || friendCharaTraining->IsExpire()) return;
    // The parameter has to be in place before OnClickCastle, which starts the way into the castle.
    map->SceneParameter()->scoreAttackSubUIParam = ScoreAttackSubUIParam::FriendCharaTraining;
    map->MapAttraction()->OnClickCastle();
}

}
