/*
 * Turns the player's stock into cards and shows them in a scrolling list. CardsOf reduces each
 * record to a sprite path and a mark for new ones; the view's Set makes the cells and hands each
 * its card. A card's size depends on its picture and on the ratio given while scrolling, so both a
 * finished load and UpdateScale lead to UpdateDeltaSize. OnSelectIndex sets the arrows and passes
 * the index on to the owner's action.
 */
#include "town/street/slot/StockScrollView.h"
#include "assets/sprite/BuildingSprites.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "model/player/UserBuilding.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "ui/appearance/ParentRectClip.h"

namespace Orbwell {

constexpr Vec2 CARD_SIZE{400, 198};
constexpr float ABOVE_PICTURE = 20;

std::vector<StockCard> CardsOf(const Zelkor::Net::List<Net::UserBuilding>& buildings) {
    std::vector<StockCard> cards;
    // A record without Now gets the picture of EvolveId 1.
    for (const Net::UserBuilding& building : buildings)
        cards.push_back(
            {BuildingSprites::CreateSpritePath(building.BuildingId, building.Now ? building.Now->EvolveId : 1),
             building.IsNew});
    return cards;
}

std::vector<StockCard> CardsOf(const Zelkor::Net::List<Net::UserDeco>& decos) {
    std::vector<StockCard> cards;
    for (const Net::UserDeco& deco : decos)
        cards.push_back(
            {BuildingSprites::CreateDecoSpritePath(deco.DecoId, deco.Now ? deco.Now->EvolveId : 1), deco.IsNew});
    return cards;
}

// ---- A card

void StockScrollItem::OnCreate() {
    for (const auto& clip : Object().FindComponents<ParentRectClip>(Inactive::Include))
        clip->Parent = Object().Parent()->GetComponent<RectTransform>();
}

void StockScrollItem::Set(const StockCard& card, float newLimitHeight, float newScaleRatio) {
    isNew = card.isNew;
    limitHeight = newLimitHeight;
    customScaleRatio = newScaleRatio;
    // The callback sizes the card again once the picture is loaded; the direct call after it gives
    // the card a size for the meantime.
    picture->Load(card.picture, {this, &StockScrollItem::UpdateDeltaSize}, [] {}, false, true);
    UpdateDeltaSize();
}

void StockScrollItem::UpdateScale(float ratio) {
    positionRatio = ratio;
    UpdateDeltaSize();
}

void StockScrollItem::UpdateDeltaSize() {
    const Vec2 baseSize = picture->sprite ? picture->sprite->size : Vec2(100);
    // The sixth power makes cards shrink fast: with a custom scale of 1, a ratio of 0.9 gives
    // about 0.53 and 0.5 only about 0.016. A height limit of 90 would hold a picture 200 high to
    // 0.45 even in the middle.
    float scale = std::pow(positionRatio, 6.f) * customScaleRatio;
    if (limitHeight > 0) scale = std::min(scale, limitHeight / baseSize.y);
    scalingTrans->SetSize(CARD_SIZE * scale);
    picture->Rectangle().SetSize(baseSize * scale);
    newRoot->position = {0, baseSize.y * scale + ABOVE_PICTURE, 0};
    // The width is compared after scaling, so the mark goes as the card shrinks and comes back as
    // it grows. Without a sprite it stays off, whatever the placeholder size.
    SetActiveCheck(newRoot->Object(), isNew && picture->sprite && baseSize.x * scale >= displayNewLogoThresholdSize);
}

// ---- The list

void StockScrollView::Set(const std::vector<StockCard>& cards, float itemLimitHeight, float customScaleRatio) {
    count = int(cards.size());
    // This class overrides OnAwake with nothing, so the base sets itself up only here, when count
    // is known.
    HorizontalCoverScrollViewBase::OnAwake();
    for (int i = 0; i < count; ++i) CellItem(i).Set(cards[std::size_t(i)], itemLimitHeight, customScaleRatio);
    // With no cards, ResetListIndex is skipped and both arrows stay hidden.
    SetActiveCheck(leftArrow, false);
    SetActiveCheck(rightArrow, false);
    if (count > 0) ResetListIndex();
}

void StockScrollView::OnSelectIndex(int index) {
    SetActiveCheck(leftArrow, wraps ? count > 1 : index > 0);
    SetActiveCheck(rightArrow, wraps ? count > 1 : index < count - 1);
    onSelectIndexAction(index);
}

void StockScrollView::Step(int way) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    int next = controller->CurrentPos() + way;
    // Adding count keeps the remainder from being negative: with 5 cards, a step of -1 from index
    // 0 gives 4. Without wrapping, the range check below drops a step past either end.
    if (wraps) next = (next + count) % count;
    if (next >= 0 && next < count) ScrollTo(next);
}

}
