#pragma once
#include "core/text/MessageKeys.h"
#include "engine/template/Templates.h"
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct Item;
struct ShopItem;
struct ShopTopResponse;
struct UserEventItem;
}

class ItemIcon;

// How many of an item of the event the player has, or something costs.
class UIEventShopItem : public UiBehaviour {
public:
    void Set(int itemId, int amount, bool isEnough = true);

private:
    Ref<GameObject> itemRoot;
    Ref<Label> amountText;
    float iconSize = 60;

    Ref<ItemIcon> itemIcon;
    int itemId = 0;

    REFLECT(UIEventShopItem, UiBehaviour, itemRoot, amountText, iconSize)
};

// What can be had, and for what.
class UIEventShopListItem : public UiBehaviour {
public:
    // `heldOf` tells how many of an item the player has.
    bool Set(Shared<Net::ShopItem> newItem, const std::function<int(int)>& heldOf, Action<int> onExchange);
    void OnClickExchange();

private:
    bool ShowPrice(const std::function<int(int)>& heldOf);

    Ref<GameObject> itemIconRoot, hatchingImage;  // over what is sold out
    Ref<Button> exchangeButton;
    Ref<Label> itemNameText, exchangeLimiteText;
    std::vector<Ref<UIEventShopItem>> items;  // places for the price

    Ref<ItemIcon> itemIcon;
    Shared<Net::ShopItem> shopItem;
    Action<int> exchange;

    REFLECT(UIEventShopListItem, UiBehaviour, itemIconRoot, hatchingImage, exchangeButton, itemNameText,
            exchangeLimiteText, items)
    METHODS(OnClickExchange)
};

class UIEventShopScrollView : public ScrollViewBase<UIEventShopListItem> {
    REFLECT(UIEventShopScrollView, ScrollViewBase)
};

// Where the player exchanges what he has collected in an event. It is made for each opening, and shows what the server
// says then.
class UIEventShopDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    Routine OpenRequest(int shopId);  // before it opens. Without an answer it destroys itself

private:
    void Set(const Net::ShopTopResponse& response);
    void SortItems();
    void SetUserEventItem();
    int GetUserEventItemAmount(int itemId) const;
    bool IsShortageAmount(const Net::ShopItem& item) const;

    void OnClickExchange(int id);
    Routine Exchange(Shared<Net::ShopItem> item);

    std::vector<Ref<GameObject>> userEventItemRoots;  // rows of three
    Template<UIEventShopItem> userShopHeaderItemResource;
    Ref<UIEventShopScrollView> scrollView;
    std::string shortageMessage{Message_10002::NEW_YEAR_SHOP_SHORTAGE};
    std::string exchangeMessage{Message_10002::NEW_YEAR_SHOP_EXCHANGE};

    std::vector<Ref<UIEventShopItem>> eventShopItems;
    std::vector<Shared<Net::ShopItem>> shopItems;
    Zelkor::Net::List<Net::UserEventItem> userEventItems;
    RoutineHandle exchanging;

    REFLECT(UIEventShopDialog, UIAutoDisplayFooterHeaderDialogBase, userEventItemRoots, userShopHeaderItemResource,
            scrollView, shortageMessage, exchangeMessage)
};

}
