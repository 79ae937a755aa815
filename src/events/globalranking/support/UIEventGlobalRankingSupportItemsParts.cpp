/*
 * Shows the support items chosen for the next stage on the top of the ranking event and lets the
 * player choose them, through a dialog or directly on icons when there is a single category.
 * Neither part keeps the choice itself: both work on the shared UserSupportItemData, and clear the
 * selection there at setup and again when destroyed. SetUp has to run first, as it also loads the
 * categories that later redraws look up. The start button is reached through the notification
 * center, by event name.
 */
#include "events/globalranking/support/UIEventGlobalRankingSupportItemsParts.h"
#include "assets/sprite/LoadingImage.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "events/globalranking/top/GlobalRankingParts.h"
#include "model/account/TutorialDataSave.h"
#include "model/event/EventTop.h"
#include "model/event/ranking/FixedTermRankingEventTop.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/stage/support/SupportItemIcon.h"

namespace Orbwell {

// Added to the sorting order of the dialog's canvas. With that canvas at 100 the start button is
// asked to go to 110.
constexpr int START_ABOVE_DIALOG = 10;

static UserSupportItemData& Stock() { return Data<UserSupportItemData>(); }

// Clears the choice before the categories go in, so nothing picked at an earlier visit stays
// selected. The data is prepared even when the release flag is off; the result only tells whether
// the part is shown.
static bool BeginWith(const Net::EventTopResponse& top) {
    Stock().ResetSelectIds();
    Stock().InitCategoryData(top.FixedTermRankingEvent->SupportItemCategories);
    return GlobalDataManager::I()->ReleaseFlag->IsReleaseSupportItem;
}

static void TakeNothingAlong() {
    // Destruction can also come while the whole game is torn down, and then the manager behind
    // Stock() may be gone already.
    if (GlobalDataManager::IsValid()) Stock().ResetSelectIds();
}

// ---- The way to all of them

Routine UIEventGlobalRankingSupportItemsParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                     Ref<EventTopDataBase>) {
    Object().SetActive(BeginWith(*response));
    ShowSelected();
    // The dialog is there only after a tap has opened it, so the header's signal can arrive with
    // nothing to close.
    const auto close = [this] {
        if (dialog) dialog->CloseDialog();
    };
    OutGameUI::I()->Header()->onLeaveForTickets.Add({this, close});
    return {};
}

Routine UIEventGlobalRankingSupportItemsParts::SetUpDialog(UiEventNotification notification) {
    const auto& event = *notification.eventTopResponse->FixedTermRankingEvent;
    // The second argument holds only with a rank and while no scores are being aggregated. The two
    // callbacks keep the icons and the start button in step with the dialog.
    dialog->SetUp(notification.sender, event.Rank() && !event.IsAggregating,
                  {this, &UIEventGlobalRankingSupportItemsParts::ShowSelected},
                  {this, &UIEventGlobalRankingSupportItemsParts::LiftStart});
    return {};
}

// The stage can be started from the dialog.
void UIEventGlobalRankingSupportItemsParts::LiftStart(bool isDialogShown) {
    auto& bus = UiEventNotificationCenter::I();
    // A missing dialog counts as a closed one. The order is read from the canvas at this moment,
    // so the start button lands above the dialog wherever that was placed.
    if (!isDialogShown || !dialog) bus.Dispatch(UIEventGlobalRankingStartGameParts::DishighLightGameStartEventName, {});
    else
        bus.Dispatch(UIEventGlobalRankingStartGameParts::HighLightGameStartEventName,
                     {.args = {dialog->CachedCanvas()->sortingOrder + START_ABOVE_DIALOG}});
}

void UIEventGlobalRankingSupportItemsParts::ShowSelected() {
    std::vector<int> ids = Stock().GetSelectItemIdes();
    // Sorts a copy, so the icons keep their order whatever the order of the taps. With 7, 3 and 5
    // chosen they appear as 3, 5, 7 on the background for four, as three is more than two. One or
    // two items take the smaller background, and none hides it.
    std::ranges::sort(ids);
    supportItemButtonImage->sprite = ids.empty() ? spriteItemSelect_Off : spriteItemSelect_On;
    supportItemSelectedBgImage->Object().SetActive(!ids.empty());
    supportItemSelectedBgImage->sprite = ids.size() > 2 ? spriteItemSupportLimit4 : spriteItemSupportLimit2;
    // The old icons go first, since this runs again after a change and would otherwise add to
    // them.
    Utility::DestroyChildren(*supportItemSelectedContentRoot);
    for (const int id : ids)
        supportItemSubImage.Instantiate(*supportItemSelectedContentRoot).Load(Format("support_item_icon_{0}", id));
}

void UIEventGlobalRankingSupportItemsParts::OnDestroy() {
    UIEventOpenDialogButtonParts::OnDestroy();
    TakeNothingAlong();
}

// ---- A single category

Routine UIEventGlobalRankingSupportItemSingleParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                          Ref<EventTopDataBase>) {
    Object().SetActive(BeginWith(*response));
    // A part that stays hidden needs neither the listener nor the taps.
    if (!Object().IsActive()) return {};
    Stock().updateUserSupportItem.Add(this, &UIEventGlobalRankingSupportItemSingleParts::SetSupportItem);
    for (int i = 0; i < int(supportItemIcons.size()); ++i) {
        const auto icon = supportItemIcons[std::size_t(i)];
        icon->MarkerInit(i);
        // Keeps the icon and asks for its item at the time of the tap, because SetSupportItem
        // gives the icon new data on each redraw.
        icon->SetOnCkickAction({this, [this, icon] { OnClickSupportItem(*icon->UserItem()); }});
    }
    SetSupportItem();
    return {};
}

void UIEventGlobalRankingSupportItemSingleParts::SetSupportItem() {
    const auto category = Stock().GetCategoryItemByIndex(0);
    for (std::size_t i = 0; i < supportItemIcons.size(); ++i) {
        // Only the first category counts. With three icons and two items the third icon is
        // emptied, and without a category all of them are.
        if (!category || i >= category->SupportItems.size()) {
            supportItemIcons[i]->SetItemData(nullptr, false);
            continue;
        }
        const int itemId = category->SupportItems[i].Id;
        auto own = Find(Stock().GetUserItemsByCategoryId(category->Id),
                        [=](const Net::UserSupportItem& item) { return item.ItemId == itemId; });
        // An item the player does not own gets a bare record with its item id, so the icon still
        // knows what to show.
        if (!own) own = std::make_shared<Net::UserSupportItem>(Net::UserSupportItem{.ItemId = itemId});
        // An item that has run out loses its mark, even if its id is still among the selected
        // ones.
        supportItemIcons[i]->SetItemData(own, own->Amount > 0 && Stock().IsSelect(own->Id));
    }
}

void UIEventGlobalRankingSupportItemSingleParts::OnClickSupportItem(const Net::UserSupportItem& item) {
    // exchange returns the old flag, so the first tap binds and later ones find it set. Without it
    // the callback would be handed over again at each tap.
    if (!std::exchange(isBindStartEvent, true)) BindToStartGameEvent();
    // A tap on a chosen item takes it back.
    if (Stock().IsSelect(item.Id)) Stock().RemoveSelectId(item.Id);
    else Stock().SetSelectIdAndRemoveSameCategry(item.Id);
    SetSupportItem();
}

// What is taken along leaves the stock as the stage begins.
void UIEventGlobalRankingSupportItemSingleParts::BindToStartGameEvent() {
    // Looks at the icons when it is called, not when it is bound, so a single binding serves
    // whatever is selected by then. It only plays effects and changes no stock itself.
    const auto use = [this] {
        for (const auto& icon : supportItemIcons)
            if (icon->IsSelected()) icon->PlayUseSupportItemEffect();
    };
    UiEventNotificationCenter::I().Dispatch(UIEventStartGameParts::BindGameStartEventName,
                                            {.actionArray = {{this, use}}});
}

void UIEventGlobalRankingSupportItemSingleParts::OnDestroy() { TakeNothingAlong(); }

}
