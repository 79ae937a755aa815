/*
 * Shows the levels of the pass, each with a standard and a luxury reward, and a preview of the
 * next outstanding level. Setting up a row also updates the preview, which therefore follows the
 * scrolling. A tap on a cell hands its reward to the dialog, which marks it as received and calls
 * Refresh to redraw the rows.
 */
#include "outgame/shop/pass/PassportRewards.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/player/Item.h"
#include "ui/widget/ItemAmount.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float TEXT_ABOVE_BUTTON = 24;
constexpr int ROWS_AHEAD = 2;  // the next reward changes when its row has come into view

// ---- A reward

void PassportRewardCell::Show(Shared<Net::PassSimpleLevel> newReward) { Show(std::move(newReward), true, false, {}); }

void PassportRewardCell::Show(Shared<Net::PassSimpleLevel> newReward, bool isOpen, bool isReached,
                              OnReceive onReceive) {
    reward = std::move(newReward);
    onClickReceive = std::move(onReceive);
    // At level 7 the reward of level 5 can be received, that of level 8 can't. A luxury reward
    // needs a paid pass as well.
    const bool canReceive = isOpen && isReached && !reward->IsReceived;
    // Tests the member, since the parameter has been moved from. The preview passes no action and
    // so is never covered. A closed track is covered without the mark, a received reward with it.
    cover->SetActive(onClickReceive && (!isOpen || reward->IsReceived));
    receivedMark->SetActive(isOpen);
    receiveButton->Object().SetActive(canReceive);
    receiveButton->isInteractable = true;

    description->text = reward->Description;
    RectTransform& place = description->Rectangle();
    place.SetAnchoredPosition({place.AnchoredPosition().x, canReceive ? TEXT_ABOVE_BUTTON : 0});
    // Made once for each cell and used again for later rewards.
    if (!icon) icon = ItemIcon::Create(*iconParent);
    icon->Object().SetActive(bool(reward->RewardItem));
    if (const auto& item = reward->RewardItem) icon->SetItem(*item, ItemIcon::DEFAULT_ICON_SIZE, ShowsAmountOf(*item));
}

void PassportRewardCell::OnClickReceive() {
    // Stays off until Show is called again, so one tap sends one request.
    receiveButton->isInteractable = false;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickReceive(reward);
}

void PassportRewardItem::Setup(const Net::YbBattlePassListResponse& season, const Net::PassLevel& level,
                               const PassportRewardCell::OnReceive& onReceive) {
    const bool isReached = level.Level <= season.PassManage->LevelNumUser;
    m_LevelNum->text = std::to_string(level.Level);
    reached->SetActive(isReached);
    standard->Show(level.PassNormalLevel, true, isReached, onReceive);
    luxury->Show(level.PassLuxuryLevel, season.IsPaid(), isReached, onReceive);
}

// ---- All of them

void PassportRewardManager::Init(Shared<Net::YbBattlePassListResponse> newSeason,
                                 PassportRewardCell::OnReceive onClickReceive) {
    season = std::move(newSeason);
    m_OnClickReceive = std::move(onClickReceive);
    // The levels found for the old season mustn't outlive it; the next row set up collects them
    // anew.
    m_PriorityLevels.clear();
    m_ScrollView->Init(int(season->PassLevels.size()), [this](int index, PassportRewardItem& row) {
        UpdateNextPassLevel(index);
        row.Setup(*season, season->PassLevels[std::size_t(index)], m_OnClickReceive);
        return rowsSlide;
    });
}

void PassportRewardManager::Refresh(bool isOneTaken) {
    // Set before the redraw, as the row callback returns it to the scroll view.
    rowsSlide = !isOneTaken;
    m_ScrollView->UpdateDisplayItems();
}

void PassportRewardManager::UpdateNextPassLevel(int index) {
    const auto next = FindNextPassLevel(index);
    // Beyond the last such level there is nothing to preview, and the whole block is hidden.
    m_NextRewardRoot->SetActive(bool(next));
    if (!next) return;
    m_NextRewardLevel->text = std::to_string(next->Level);
    nextStandard->Show(next->PassNormalLevel);
    nextLuxury->Show(next->PassLuxuryLevel);
}

Shared<Net::PassLevel> PassportRewardManager::FindNextPassLevel(int index) {
    if (m_PriorityLevels.empty())
        for (std::size_t i = 0; i < season->PassLevels.size(); ++i)
            if (season->PassLevels[i].DisplayPriority == 1) m_PriorityLevels.push_back(season->PassLevels.Share(i));
    // With levels 10 and 20 marked, index 12 still gives 10, as 12 - 2 is 10, and index 13 gives
    // 20. The first match is the nearest only if the season lists its levels in ascending order.
    const auto next =
        std::ranges::find_if(m_PriorityLevels, [&](const auto& level) { return level->Level >= index - ROWS_AHEAD; });
    return next == m_PriorityLevels.end() ? nullptr : *next;
}

}
