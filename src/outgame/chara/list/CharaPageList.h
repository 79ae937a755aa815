#pragma once
#include "outgame/chara/list/CellPop.h"
#include "outgame/chara/list/CharaPages.h"

namespace Orbwell {

// Characters in pages: the list under every screen in which one is chosen. `Cell` shows one, of which the list is given
// an `Item`. Each kind says how one goes into the other:
//
//     class FriendPages : public CharaPageList<FriendCell, Shared<Net::Friend>> {
//         void SetCharaParam(FriendCell& cell, const Shared<Net::Friend>& item, const Loading&) override { ... }
//         REFLECT(FriendPages, CharaPageList)
//     };
//     list->Init();
//     list->RegistGetCharaListFunc([this] { return SortedFriends(); });
//     list->RegistCharaSelectAction({this, &FriendPicker::Select});
//     list->SetupCharaList();
//
// What gives the items is called as long as the list lives, so the list belongs below the screen that has them.
template<class Cell, class Item>
class CharaPageList : public CharaPages {
public:
    using Items = std::vector<Item>;

    void RegistGetCharaListFunc(std::function<Items()> get) { getCharaList = std::move(get); }
    void RegistCharaSelectAction(Action<int> action) { onSelectAction = std::move(action); }

    // For screens that tell more of each, or less.
    Action<Cell&, const Item&> onShowCell;

    // For one who has changed some of them, and reloads the page.
    void SetCurrentCharaData() {
        if (getCharaList) currentCharaDataList = getCharaList();
    }

    const std::vector<Ref<Cell>>& CharaList() const { return charaList; }  // those of both pages
    Cell& CellInView(int placeInPage) const { return *charaList[std::size_t(CellAt(placeInPage))]; }

protected:
    virtual void SetCharaParam(Cell& cell, const Item& item, const Loading& loading) = 0;
    virtual void ClearCell(Cell& cell) { cell.Object().SetActive(false); }

    const Items& CurrentCharaData() const { return currentCharaDataList; }
    int IndexOf(const Item& item) const { return int(&item - currentCharaDataList.data()); }  // of one that is given
    std::span<const Ref<Cell>> CellsOf(int page) const {
        const std::size_t count = std::size_t(CharaCountInPage());
        return std::span(charaList).subspan(std::size_t(page) * count, count);
    }

    // Those in view pop up from left to right, each with the picture behind it.
    void PopCells(const CellPop& pop) const {
        for (int i = 0; i < CharaCountInPage(); ++i) {
            const Cell& cell = CellInView(i);
            for (const Ref<Transform>& part : {Ref<Transform>(&cell.Object().Transform()), cell.BaseImageTrans()})
                if (part) pop.Play(part, i % CharaListColumns());
        }
    }

    Action<int> onSelectAction;  // hears what was tapped

private:
    GameObject& CellTemplate() const override { return listCharaTemplate->Object(); }
    // The pictures behind the cells lie below all of them, so that none covers its neighbour.
    void AddCell(GameObject& cell, int placeInPage) override {
        charaList.push_back(cell.GetComponent<Cell>());
        if (const Ref<Transform> picture = charaList.back()->BaseImageTrans()) {
            picture->Object().SetParent(*cell.Parent(), Keep::WorldPlacement);
            picture->Object().SetSiblingIndex(placeInPage);
        }
    }
    int FetchItems() override {
        SetCurrentCharaData();
        return int(currentCharaDataList.size());
    }
    void FillCell(int cell, int item, const Loading& loading) override {
        charaList[std::size_t(cell)]->Object().SetActive(true);
        SetCharaParam(*charaList[std::size_t(cell)], currentCharaDataList[std::size_t(item)], loading);
        onShowCell(*charaList[std::size_t(cell)], currentCharaDataList[std::size_t(item)]);
    }
    void EmptyCell(int cell) override { ClearCell(*charaList[std::size_t(cell)]); }

    Template<Cell> listCharaTemplate;
    std::vector<Ref<Cell>> charaList;
    Items currentCharaDataList;
    std::function<Items()> getCharaList;

    REFLECT(CharaPageList, CharaPages, listCharaTemplate)
};

}
