/*
 * Sets the header up and keeps its coins, tickets and badges in step with the player's data. Init
 * subscribes to the changes and then draws everything once, as the listeners only hear of later
 * ones. currentTmpCoin is the number the coin text is heading for; UpdateUserCoin and AddCoin
 * share it, so that a refresh doesn't cut off a count that is already right.
 */
#include "outgame/hub/header/UIGlobalHeader.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/ClearStarGauge.h"
#include "outgame/hub/header/ParadePointWidget.h"
#include "outgame/hub/header/TicketRow.h"

namespace Orbwell {

constexpr float COIN_COUNT_TIME = 0.5f;

void UIGlobalHeader::Init() {
    const float inset = Utility::SafeArea().top;
    InitBar(-inset, HidePositionY + inset);
    paradePointRoot->HideParadePoint();
    const auto all = GlobalDataManager::I();
    // Leaves before anything is subscribed; OnFrame and UpdateHeader use the manager without a
    // check.
    if (!all) return SetEnabled(false);

    ServerDataManager& data = all->Data;
    data.SetGoldText(*jewelText);
    data.onChangeUser.Add(this, &UIGlobalHeader::UpdateHeader);
    data.onChangeMenuBadge.Add(this, &UIGlobalHeader::UpdateMenuBadge);
    data.onChangeMissionBadge.Add({this, [this](int) { UpdateMissionBadge(); }});
    // The menu's badge depends on whether the present box is available, so it has to follow the
    // features, too.
    if (const auto hub = OutGameUI::I()) hub->features.onChange.Add(this, &UIGlobalHeader::UpdateMenuBadge);
    SetUpKeys();
    UpdateHeader();
}

void UIGlobalHeader::OnFrame() { campaignRoot->SetActive(GlobalDataManager::I()->IsNewBillingPackAvailable()); }

void UIGlobalHeader::UpdateHeader() {
    UpdateUserCoin();
    ticketRow->Refresh();
    UpdateMenuBadge();
    UpdateMissionBadge();
}

// ---- Coins

// A count that is on its way to the right number goes on.
void UIGlobalHeader::UpdateUserCoin() {
    const int coin = GlobalDataManager::I()->User().Coin;
    // If the data disagrees with the target, the count is stopped and the text jumps to the real
    // number.
    if (coinTween.IsActive() && coin == currentTmpCoin) return;
    coinTween.Kill();
    ShowCoin(currentTmpCoin = coin);
}

void UIGlobalHeader::AddCoin(int amount) {
    coinTween.Kill(true);
    // Starts from the former target: 50 added to 100 counts to 150, and 30 more on the way count
    // from 150 to 180. Only the display changes, not the player's coins.
    const int start = std::exchange(currentTmpCoin, currentTmpCoin + amount);
    coinTween = TweenFromTo(this, start, currentTmpCoin, COIN_COUNT_TIME, [this](const int& coin) { ShowCoin(coin); });
}

void UIGlobalHeader::ShowCoin(int amount) { coinText->text = Format("{0:#,0}", amount); }

void UIGlobalHeader::StartHighLightCoin(int order) {
    coinCanvas->overrideSorting = true;
    coinCanvas->sortingOrder = order;
}

void UIGlobalHeader::EndHighLightCoin() { coinCanvas->overrideSorting = false; }

// ---- The stars of the guide

void UIGlobalHeader::ShowClearStar() { starsKey->SetWanted(true); }
void UIGlobalHeader::HideClearStar() { starsKey->SetWanted(false); }
// Reads the object's own state, not the wish set on starsKey.
bool UIGlobalHeader::IsClearStarActive() const { return clearStarObj->Object().IsActive(); }
void UIGlobalHeader::SetGuideClearStar(const Net::Guide& guide) { clearStarObj->SetGuideClearStar(guide); }

}
