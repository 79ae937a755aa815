#pragma once
#include "net/List.h"
#include "ui/list/ScrollViewBase.h"

namespace Orbwell {

namespace Net {
struct Item;
}

class ItemIcon;

// Each thing once, with all that there is of it, in the order in which it first comes: for what is counted in packs.
Zelkor::Net::List<Net::Item> SumByName(const Zelkor::Net::List<Net::Item>& items);

// A thing in a pack.
class ContentRow : public UiBehaviour {
public:
    bool Setup(const Net::Item& item, int times);

private:
    Ref<GameObject> iconRoot;
    Ref<Label> nameText, amountText;
    Ref<ItemIcon> icon;

    REFLECT(ContentRow, UiBehaviour, iconRoot, nameText, amountText)
};

// What is in so many packs, a row for each entry.
class ContentList : public ScrollViewBase<ContentRow> {
public:
    void Show(const Zelkor::Net::List<Net::Item>& items, int times = 1);

    REFLECT(ContentList, ScrollViewBase)
};

}
