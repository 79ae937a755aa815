/*
 * Declares the dialog in which the player picks a building or a decoration from his stock. The
 * base runs the list, the counter and the buttons, while a subclass supplies the records and fills
 * its own kind of detail panel. They meet only in an index, so a subclass must keep its records in
 * the order of the Stock it returns.
 */
#pragma once
#include "model/player/UserBuilding.h"
#include "town/street/dialogs/TownChoiceDialog.h"
#include "town/street/slot/StockScrollView.h"

namespace Orbwell {

class TownBuildingDetail;
class TownDecoDetail;

// The stock, to put something of it beside the road.
class UI_TownBuildBase : public TownChoiceDialog {
public:
    // Answers 0 when the dialog closes without a pick.
    Ask<std::uint64_t> SetUpOpen();  // the record that the player takes

    void NextSortMode();
    void OnBuildButton();

protected:
    struct Stock {
        std::vector<std::uint64_t> ids;
        std::vector<StockCard> cards;
    };
    // Called on each Fill, before any UpdateDetail, which relies on the records kept here.
    virtual Stock TakeStock() = 0;
    virtual void UpdateDetail(std::size_t index) = 0;

    // In the order in which the player has got them.
    template<class T>
    static Stock Sort(Zelkor::Net::List<T>& records);

private:
    void Fill();
    void SelectOnList(int index);

    Ref<StockScrollView> list;
    Ref<Label> stockCountFractionText;
    Ref<GameObject> detailRoot, noneText;

    Stock stock;
    // Index into stock.ids; it means something only while that isn't empty.
    int currentIdx = 0;

    REFLECT(UI_TownBuildBase, TownChoiceDialog, list, stockCountFractionText, detailRoot, noneText)
    METHODS(NextSortMode, OnBuildButton)
};

class UI_TownBuildBuilding : public UI_TownBuildBase {
    Stock TakeStock() override;
    void UpdateDetail(std::size_t index) override;

    Zelkor::Net::List<Net::UserBuilding> buildingStocks;
    Ref<TownBuildingDetail> detail;
    REFLECT(UI_TownBuildBuilding, UI_TownBuildBase, detail)
};

class UI_TownBuildDeco : public UI_TownBuildBase {
    Stock TakeStock() override;
    void UpdateDetail(std::size_t index) override;

    Zelkor::Net::List<Net::UserDeco> decoStocks;
    Ref<TownDecoDetail> detail;
    REFLECT(UI_TownBuildDeco, UI_TownBuildBase, detail)
};

}
