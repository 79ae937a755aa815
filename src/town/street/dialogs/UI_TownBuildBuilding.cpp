/*
 * Shows the player's stock as a list of cards with details of the selected one, and answers with
 * the record id he decides to build. Fill has the subclass take the stock, hands the cards to the
 * list and selects the first; each later selection comes back through SelectOnList. The ids, the
 * cards and the subclass's records share one order, so a single index serves all three.
 */
#include "town/street/dialogs/UI_TownBuildBuilding.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/ui/Label.h"
#include "town/street/dialogs/TownDetails.h"

namespace Orbwell {

constexpr float PICTURE_HEIGHT = 350;

Ask<std::uint64_t> UI_TownBuildBase::SetUpOpen() {
    list->onSelectIndexAction = {this, &UI_TownBuildBase::SelectOnList};
    Fill();
    return OpenForChoice();
}

void UI_TownBuildBase::Fill() {
    stock = TakeStock();
    const bool hasAny = !stock.ids.empty();
    detailRoot->SetActive(hasAny);
    noneText->SetActive(!hasAny);
    list->Set(stock.cards, PICTURE_HEIGHT);
    SelectOnList(0);
}

void UI_TownBuildBase::SelectOnList(int index) {
    // An empty stock ends here even for index 0, so UpdateDetail never gets an index without a
    // record.
    if (index < 0 || index >= int(stock.ids.size())) return;
    currentIdx = index;
    stockCountFractionText->text = fmt::format("{}/{}", index + 1, stock.ids.size());
    UpdateDetail(std::size_t(index));
}

// There is one order so far: it begins anew.
void UI_TownBuildBase::NextSortMode() {
    if (TakeTap()) Fill();
}

// currentIdx may be left from an earlier stock, hence the test for an empty one before it is used.
void UI_TownBuildBase::OnBuildButton() {
    if (!stock.ids.empty() && TakeTap()) Choose(stock.ids[std::size_t(currentIdx)]);
}

template<class T>
UI_TownBuildBase::Stock UI_TownBuildBase::Sort(Zelkor::Net::List<T>& records) {
    // Sorted by Id, then put back into the same list, because UpdateDetail looks records up there
    // by position: Ids 7, 3, 5 become 3, 5, 7, and index 0 means 3 everywhere.
    auto sorted = SharesOf(records);
    std::ranges::sort(sorted, {}, [](const auto& record) { return record->Id; });
    records = {};
    Stock stock;
    for (const auto& record : sorted) {
        records.Add(record);
        stock.ids.push_back(record->Id);
    }
    stock.cards = CardsOf(records);
    return stock;
}

// ---- Of both kinds

UI_TownBuildBase::Stock UI_TownBuildBuilding::TakeStock() {
    buildingStocks = Data<UserBuildingData>().GetStocks();
    return Sort(buildingStocks);
}
void UI_TownBuildBuilding::UpdateDetail(std::size_t index) { detail->SetUp(buildingStocks[index]); }

UI_TownBuildBase::Stock UI_TownBuildDeco::TakeStock() {
    decoStocks = Data<UserDecoData>().GetStocks();
    return Sort(decoStocks);
}
void UI_TownBuildDeco::UpdateDetail(std::size_t index) { detail->SetUp(decoStocks[index]); }

}
