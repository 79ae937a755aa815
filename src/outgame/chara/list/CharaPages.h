#pragma once
#include "core/Game.h"
#include "core/sound/SE_ID.h"
#include "engine/template/Templates.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/RectTransform.h"
#include "ui/paging/UIPageSliderBase.h"

namespace Orbwell {

// All of CharaPageList that doesn't depend on what its cells show: two pages, one of which is seen. The other one is
// filled and slides in when the player turns the page by an arrow, with a finger or by the slider.
class CharaPages : public UiBehaviour, public IPointerDrag {
public:
    void Init();  // once, before the first list

    // Shows the data as they are now. A page that is turning, or several, stop for it.
    void SetupCharaList(Action<> onComplete = {}, int page = 0);
    void ReloadCurrentPage() { UpdateNextPageChara(currentPage, {}); }

    int CurrentPage() const { return currentPage; }
    int PageOf(int index) const { return std::max(index, 0) / CharaCountInPage(); }
    int CharaCountInPage() const { return CharaListColumns() * CharaListLines(); }

    // ---- Turning. At either end the page only gives way a little

    void NextPage(std::uint32_t sound = SE_ID::SCROLL_MYPOMMU_LIST) { TurnPage(1, sound); }
    void PrevPage(std::uint32_t sound = SE_ID::SCROLL_MYPOMMU_LIST) { TurnPage(-1, sound); }
    void MovePage(std::uint32_t sound = SE_ID::SCROLL_MYPOMMU_LIST);  // to where the slider is
    void OnClickArrowRight() { NextPage(); }
    void OnClickArrowLeft() { PrevPage(); }

    Event<bool> shieldAction;  // whether the pages are on their way

    void OnBeginDrag(Pointer&) override {}
    void OnDrag(Pointer&) override {}
    void OnEndDrag(Pointer& pointer) override;

protected:
    // Whatever is still on its way to a page holds this, such as a face. The page is complete when nobody does.
    using Loading = Shared<int>;

    virtual float CharaIntervalX() const { return 140; }
    virtual float CharaIntervalY() const { return 150; }
    virtual int CharaListColumns() const { return 4; }
    virtual int CharaListLines() const { return 2; }

    // Both get the page's place, 0 or 1: that of the one that leaves, and of the one that is seen then.
    virtual void OnPagingStartAction(int) { SetActiveSliderShield(true); }
    virtual void OnPagingCompleteAction(int) { SetActiveSliderShield(false); }

    virtual GameObject& CellTemplate() const = 0;
    virtual void AddCell(GameObject& cell, int placeInPage) = 0;
    virtual int FetchItems() = 0;  // tells how many there are
    virtual void OnLoadPage() {}
    virtual void FillCell(int cell, int item, const Loading& loading) = 0;
    virtual void EmptyCell(int cell) = 0;

    // Of the one that is chosen. It lies on the cell's page, with which it moves, and behind everything there.
    void PlaceCursor(const Component& cell);
    void HideCursor();

    int CellAt(int placeInPage) const { return (currentPage * CharaCountInPage() + placeInPage) % CellCount(); }
    int CellCount() const { return PAGES * CharaCountInPage(); }

private:
    static constexpr int PAGES = 2;

    void CreateCharaList();
    void CreatePageSlider();
    void UpdateNextPageChara(int page, Action<> onComplete);
    Routine LoadChara(int page, Action<> onComplete);

    void TurnPage(int direction, std::uint32_t sound);
    void Bounce(int direction);
    void PagingTween(std::function<void(float)> step, Action<> onComplete);
    void PlacePage(int page, float x) const;
    std::string PagingTweenId() const;  // one page of the list turns at a time
    void ShowArrows();
    Routine MovePages(int distance, std::uint32_t sound);
    void SetActiveSliderShield(bool active);

    Ref<Button> listArrowLeft, listArrowRight;
    std::vector<Ref<Transform>> listPageObjs;
    Ref<GameObject> dotListRoot;
    Template<UICharaListPageSlider> pageSliderTemplate;
    Ref<Image> pageSliderShield;
    Ref<RectTransform> selectCursorRect;

    Ref<UICharaListPageSlider> pageSlider;
    int itemCount = 0;
    int currentPage = 0;
    int maxPage = 1;
    RoutineHandle pageMoveRoutine;

    REFLECT(CharaPages, UiBehaviour, listArrowLeft, listArrowRight, listPageObjs, dotListRoot, pageSliderTemplate,
            Optional(pageSliderShield), Optional(selectCursorRect))
    METHODS(OnClickArrowRight, OnClickArrowLeft)
};

}
