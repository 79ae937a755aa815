/*
 * Merges items that share a name, and fills a row for each item with its amount times the number
 * of packs.
 */
#include "outgame/shop/content/ContentList.h"
#include "core/text/Amount.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

Net::List<Net::Item> SumByName(const Net::List<Net::Item>& items) {
    Net::List<Net::Item> sums;
    for (Net::Item item : items) {
        // The name is broken into lines before the search, as sums holds names in that form.
        // Amounts 3 and 2 under one name become a single entry of 5.
        item.Name = WithLineBreaks(item.Name);
        const auto sum = std::ranges::find(sums, item.Name, &Net::Item::Name);
        if (sum == sums.end()) sums.Add(item);
        else sum->Amount += item.Amount;
    }
    return sums;
}

bool ContentRow::Setup(const Net::Item& item, int times) {
    if (!icon) icon = ItemIcon::Create(*iconRoot);
    icon->SetItem(item, ItemIcon::DEFAULT_ICON_SIZE, false);
    nameText->text = WithLineBreaks(item.Name);
    amountText->text = AmountText(item.Amount * times);
    return true;
}

void ContentList::Show(const Net::List<Net::Item>& items, int times) {
    // The callback holds its own copies of items and times, so it doesn't depend on the caller's
    // list after Show returns.
    Init(int(items.size()), [=](int index, ContentRow& row) { return row.Setup(items[std::size_t(index)], times); });
}

}
