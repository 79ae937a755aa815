/*
 * Builds one row for each stage with its reward, and sizes the window to them. Set throws the old
 * rows away, stacks new ones downwards by hand, and lines the back button up last.
 */
#include "outgame/map/reward/ChapterRewardDialog.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "model/stage/Stage.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float ROW_SPACING = 10;
constexpr int MOST_ROWS_SEEN = 3;
constexpr Vec2 WINDOW_WITHOUT_ROWS{619, 280};

void ChapterRewardItem::Set(const Net::Stage& stage) {
    m_Title->text = fmt::format("通关\n第{}关", stage.OrderId());
    m_RewardName->text = stage.StageReward->Name;
    // Adds a new icon on every call, so a row is to be set once, fresh from the template.
    ItemIcon::Create(*m_RewardIconRoot).SetItem(*stage.StageReward);
    m_Cover->SetActive(stage.IsClear());
}

void ChapterRewardDialog::Set(const Net::List<Net::Stage>& stages) {
    const float pitch = m_RewardItemResource->Rectangle().sizeDelta.y + ROW_SPACING;
    // The spacing lies between rows: three rows 90 high give 3 * 100 - 10 = 290.
    const auto heightOf = [=](int rows) { return pitch * float(rows) - ROW_SPACING; };

    Utility::DestroyChildren(m_RewardItemsRoot->Object());
    int rows = 0;
    for (const Net::Stage& stage : stages) {
        ChapterRewardItem& row = m_RewardItemResource.Instantiate(m_RewardItemsRoot->Object());
        row.Rectangle().SetAnchoredPosition({0, -pitch * float(rows++)});
        row.Set(stage);
    }
    m_RewardItemsRoot->sizeDelta = {0, heightOf(rows)};
    m_RewardItemsRoot->SetAnchoredPosition({0, 0});
    // Five such rows make the scrolled root 490 high, but the window stops at three: 280 + 290 =
    // 570.
    m_BgTransform->sizeDelta = WINDOW_WITHOUT_ROWS + Vec2(0, heightOf(std::min(rows, MOST_ROWS_SEEN)));
    SyncBackButton();
}

// The way back stays under the player's thumb.
void ChapterRewardDialog::SyncBackButton() {
    const auto map = Object().Parent()->Parent();
    // Where that button isn't found, this one keeps its place.
    if (const auto below = map ? map->Find("Stage/MapStage/Canvas/Button_Back") : nullptr)
        m_BackButtonTrans->position.y = below->Transform().position.y;
}

}
