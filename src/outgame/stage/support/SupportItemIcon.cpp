/*
 * Draws support items as a category's slot, as a plain icon of an item in use, and as an entry to
 * choose from. The slot and the entry each reduce their data to one DispType, and Draw turns that
 * into sprites, mask, mark, count and whether a tap is taken. A chosen item counts as already
 * spent, so its number is shown one lower while the stored amount stays as it is. The slot also
 * drops a stored choice whose category has ended.
 */
#include "outgame/stage/support/SupportItemIcon.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/base/Format.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "tutorial/marker/ElementMarkers.h"

namespace Orbwell {

constexpr float CHANGE_TIME = 0.5f;

using DispType = SupportItemIcon::DispType;

std::string SupportItemIcon::IconOf(int itemId) { return Format("support_item_icon_{0}", itemId); }

void SupportItemIcon::Draw(DispType type, const std::string& iconName, std::optional<int> count) {
    // Stored before anything else, because IsEmpty and IsSelected are asked below without being
    // handed the new type.
    dispType = type;
    baseImage->sprite = IsEmpty() ? emptyBaseSprite : IsSelected() ? selectBaseSprite : noneSelectBaseSprite;
    noneReleaseImage->SetEnabled(IsEmpty());
    bgMaskImage->SetEnabled(type == DispType::Disable);
    // A chosen icon can still be tapped; an empty or disabled one can't.
    button->isInteractable = type == DispType::NoneSelect || IsSelected();
    if (selectMark) selectMark->SetActive(IsSelected());
    ShowCount(count);
    iconImage->Load(IsEmpty() ? "" : iconName, {}, [] {}, false, true);
}

void SupportItemIcon::ShowCount(std::optional<int> count) {
    // No count hides the number, while a count of 0 is shown as "0".
    countRoot->SetActive(count.has_value());
    countText->text = std::to_string(count.value_or(0));
}

void SupportItemIcon::OnClickIcon() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickIcon();
}

// ---- A category

static MarkerName MarkerOf(DispType type, bool isGuideEvent) {
    using enum MarkerName;
    if (type == DispType::Select)
        return isGuideEvent ? GuideEventSelectedSupportItemSelectNode : SelectedSupportItemSelectNode;
    if (type == DispType::NoneSelect) return isGuideEvent ? GuideEventSupportItemSelectNode : SupportItemSelectNode;
    // An empty slot shares the marker of a disabled one.
    return isGuideEvent ? GuideEventDisableSupportItemSelectNode : DisableSupportItemSelectNode;
}

void UIMapStageSelectSupportItem::SetCategoryData(Shared<Net::SupportItemCategory> category) {
    UserSupportItemData& items = Data<UserSupportItemData>();
    categoryData = std::move(category);
    // Without a category the id is 0, and the slot is drawn empty.
    const int id = categoryData ? categoryData->Id : 0;
    const bool isLive = categoryData && !items.IsExpiredCategory(id);
    // The choice has to leave the shared data as well, or an item of an ended category would stay
    // chosen behind an empty slot.
    if (!isLive) items.RemoveSelectIdByCategry(id);

    const auto selected = isLive ? items.GetSelectCategoryItem(id) : nullptr;
    // The first case that fits wins. A live category with nothing chosen and nothing usable is
    // disabled, but in a guide event it can still be tapped.
    const DispType type = !isLive                                   ? DispType::Empty
                          : selected                                ? DispType::Select
                          : isGuideEvent || items.GetUsableItem(id) ? DispType::NoneSelect
                                                                    : DispType::Disable;
    // A chosen item shows its own icon and what is left after using one, 2 out of 3. Otherwise the
    // category's icon stands without a number.
    if (selected) Draw(type, IconOf(selected->ItemId), selected->Amount - 1);
    else Draw(type, Format("support_item_category_icon_{0}", id), {});
    if (marker) marker->ChangeMarkerName(MarkerOf(type, isGuideEvent));
}

void UIMapStageSelectUseItemIcon::Show(int itemId) {
    Object().SetActive(true);
    iconImage->Load(SupportItemIcon::IconOf(itemId), {}, [] {}, false, true);
}

// ---- An item

void UISupportItemSelectNode::SetItemData(Shared<Net::UserSupportItem> item, bool isSelected) {
    userItemData = item;
    if (!item) return Draw(DispType::Empty, {}, {});
    // Being chosen is tested before the amount, so the last one of an item stays selected although
    // its count now reads 0. An item that isn't chosen and has run out is disabled.
    const DispType type = isSelected ? DispType::Select : item->Amount > 0 ? DispType::NoneSelect : DispType::Disable;
    // The bool takes off 1 when chosen: an amount of 5 reads 4, and 5 again once it is let go.
    Draw(type, IconOf(item->ItemId), item->Amount - isSelected);
}

// 0 stands for a node without an item.
std::uint64_t UISupportItemSelectNode::userItemId() const { return userItemData ? userItemData->Id : 0; }

void UISupportItemSelectNode::MarkerInit(int position) {
    if (const auto own = Object().GetComponent<SupportItemMarker>()) own->SetIndex(position);
}

void UISupportItemSelectNode::PlayUseSupportItemEffect() {
    // Changes only the number on show. The amount in the data is left alone, so drawing the node
    // again goes by that.
    if (userItemData) ShowCount(userItemData->Amount - 1);
}

void UISupportItemSelectNode::PlayChangeAnimation(Action<> onComplete) {
    // Calls onComplete after half a second in unscaled time, so a slowed or halted game clock
    // doesn't hold it up.
    Engine::CallLater(this, CHANGE_TIME, std::move(onComplete)).SetUnscaled();
}

}
