#include "outgame/shop/content/ContentList.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr std::string_view LINE_BREAK = "\\n";  // as the server writes it

static std::string NameIn(const Net::Item& item) {
    std::string name = item.Name;
    for (std::size_t at; (at = name.find(LINE_BREAK)) != std::string::npos;) name.replace(at, LINE_BREAK.size(), "\n");
    return name;
}

Net::List<Net::Item> SumByName(const Net::List<Net::Item>& items) {
    Net::List<Net::Item> sums;
    for (const Net::Item& item : items) {
        const auto sum = std::ranges::find(sums, NameIn(item), &Net::Item::Name);
        if (sum != sums.end()) {
            sum->Amount += item.Amount;
            continue;
        }
        Net::Item first = item;
        first.Name = NameIn(item);
        sums.Add(first);
    }
    return sums;
}

bool ContentRow::Setup(const Net::Item& item, int times) {
    if (!icon) icon = ItemIcon::Create(*iconRoot);
    icon->SetItem(item, ItemIcon::DEFAULT_ICON_SIZE, false);
    nameText->text = item.Name;
    amountText->text = Format("×{0:#,0}", item.Amount * times);
    return true;
}

void ContentList::Show(const Net::List<Net::Item>& items, int times) {
    const auto sums = SumByName(items);
    Init(int(sums.size()), [=](int index, ContentRow& row) { return row.Setup(sums[std::size_t(index)], times); });
}

}
