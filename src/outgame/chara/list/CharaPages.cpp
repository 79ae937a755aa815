/*
 * Shows a long row of pages with a few page objects that take turns: page n lies on object n %
 * PAGES. A setup fetches the items, places the pages and fills the current one; a turn slides two
 * pages by a tween while a routine fills the coming one. The slider goes through several pages by
 * turning them one after the other. currentPage changes as soon as a turn starts, so it already
 * names the coming page while the tween runs. Init has to run before SetupCharaList, which needs
 * the slider.
 */
#include "outgame/chara/list/CharaPages.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr float PAGE_WIDTH = 800;
constexpr float PAGING_TIME = 0.5f;
constexpr float BOUNCE_WIDTH = PAGE_WIDTH / 5;
constexpr float SHORTEST_SWIPE = 50;

// The instance id keeps lists apart, so ending the tween of one leaves the others running.
std::string CharaPages::PagingTweenId() const { return fmt::format("CharaPageList_paging_{}", InstanceId()); }

// ---- Making the cells

void CharaPages::Init() {
    // The slider also tells that the cells exist; without this check a second call would make them
    // twice.
    if (pageSlider) return;
    pageSlider = pageSliderTemplate.Instantiate(*dotListRoot);
    CreateCharaList();
}

void CharaPages::CreateCharaList() {
    const int columns = CharaListColumns(), lines = CharaListLines();
    for (int i = 0; i < CellCount(); ++i) {
        const int place = i % CharaCountInPage(), column = place % columns, line = place / columns;
        GameObject& cell = Copy(CellTemplate(), listPageObjs[i / CharaCountInPage()]->Object());
        cell.name = fmt::format("{}_{:02}_{:02}", CellTemplate().name, i, place);
        cell.Transform().position = {CharaIntervalX() * (float(column) - float(columns - 1) / 2),
                                     CharaIntervalY() * float(lines / 2 - line), 0};
        AddCell(cell, place);
    }
}

// ---- Filling them

void CharaPages::SetupCharaList(Action<> onComplete, int page) {
    // An older tween or run of turns would go on moving pages that are placed anew here.
    KillTweens(PagingTweenId());
    pageMoveRoutine.Stop();
    itemCount = FetchItems();
    maxPage = PageOf(itemCount - 1) + 1;
    currentPage = std::clamp(page, 0, maxPage - 1);
    PlacePage(currentPage, 0);
    PlacePage(currentPage + 1, PAGE_WIDTH);
    ShowArrows();
    CreatePageSlider();
    // The page may have been turned again by the time its pictures are there, so the number of its
    // page object is kept now.
    UpdateNextPageChara(currentPage, {this, [this, onComplete, shown = currentPage % PAGES] {
                                          onComplete();
                                          OnPagingCompleteAction(shown);
                                      }});
}

void CharaPages::CreatePageSlider() {
    // A setup may have stopped MovePages before it took the shield down.
    SetActiveSliderShield(false);
    pageSlider->Setup(maxPage, {this, [this](float) {
                                    // Show sets the slider as well; only a value that differs from
                                    // its current page starts a move.
                                    if (pageSlider->SliderValue() != pageSlider->CurrentSelectIndex())
                                        MovePage(SE_ID::SLIDE_MYPOMM_LIST);
                                }});
    pageSlider->Show(currentPage);
}

void CharaPages::UpdateNextPageChara(int page, Action<> onComplete) {
    StartRoutine(LoadChara(page, std::move(onComplete)));
}

Routine CharaPages::LoadChara(int page, Action<> onComplete) {
    OnLoadPage();
    // Only its use count matters: whoever still loads a picture holds a copy, and the page is
    // ready once this routine has the last one.
    const Loading loading = std::make_shared<int>();
    for (int i = 0; i < CharaCountInPage(); ++i) {
        // With 10 to a page and 20 cells, place 3 of page 3 is item 33 and goes into cell 13.
        // Cells past the last item are emptied, as they may still show an earlier page.
        const int item = page * CharaCountInPage() + i, cell = item % CellCount();
        if (item < itemCount) FillCell(cell, item, loading);
        else EmptyCell(cell);
    }
    while (loading.use_count() > 1) co_await NextFrame();
    onComplete();
}

// ---- The one that is chosen

void CharaPages::PlaceCursor(const Component& cell) {
    if (!selectCursorRect) return;
    GameObject& cursor = selectCursorRect->Object();
    // As the first child of the cell's page, the frame lies behind the cells and slides along with
    // them. Sharing the cell's parent, it can take over its position as it is.
    cursor.SetParent(*cell.Object().Parent(), Keep::LocalValues);
    cursor.SetAsFirstSibling();
    cursor.SetActive(true);
    selectCursorRect->position = cell.Object().Transform().position;
}

void CharaPages::HideCursor() { Utility::SetActiveSceneObject(selectCursorRect, false); }

// ---- Turning the page

void CharaPages::TurnPage(int direction, std::uint32_t sound) {
    const Ref<Button> arrow = direction > 0 ? listArrowRight : listArrowLeft;
    // Swipes and the slider obey the arrow too: if it can't be used, the page doesn't turn.
    if (!arrow->isInteractable || !arrow->IsEnabled()) return;
    PlaySE(sound);
    OnPagingStartAction(currentPage % PAGES);
    const int leaving = currentPage, coming = currentPage + direction;
    if (coming < 0 || coming >= maxPage) return Bounce(direction);

    // Forwards, the leaving page goes from 0 to -800 and the coming one from 800 to 0, so they
    // stay edge to edge; backwards it is mirrored. Both numbers are copied, since currentPage
    // changes below.
    const auto step = [=, this, way = float(direction) * PAGE_WIDTH](float part) {
        PlacePage(leaving, -way * part);
        PlacePage(coming, way * (1 - part));
    };
    // Puts the coming page at its start at once, not only with the first step of the tween.
    step(0);
    PagingTween(step, {this, [=, this] { OnPagingCompleteAction(coming % PAGES); }});
    currentPage = coming;
    pageSlider->Show(currentPage);
    UpdateNextPageChara(currentPage, {});
    ShowArrows();
}

// The page swings out and returns: the factor grows from 0 to 1 at half way and falls back to 0.
// At a part of 0.25 it is 0.5, which is 80 of the 160.
void CharaPages::Bounce(int direction) {
    const int page = currentPage;
    PlacePage(page + 1, PAGE_WIDTH);
    PagingTween(
        [=, this](float part) { PlacePage(page, -float(direction) * BOUNCE_WIDTH * (1 - std::abs(2 * part - 1))); },
        {this, [=, this] { OnPagingCompleteAction(page % PAGES); }});
}

void CharaPages::PagingTween(std::function<void(float)> step, Action<> onComplete) {
    KillTweens(PagingTweenId());
    TweenFromTo(this, 0.f, 1.f, PAGING_TIME, step)
        .SetEase(Ease::OutCubic)
        .SetId(PagingTweenId())
        .OnComplete(std::move(onComplete));
}

void CharaPages::PlacePage(int page, float x) const { listPageObjs[page % PAGES]->position = {x, 0, 0}; }

void CharaPages::ShowArrows() {
    listArrowLeft->Object().SetActive(currentPage > 0);
    listArrowRight->Object().SetActive(currentPage < maxPage - 1);
}

// ---- By finger, and by the slider

void CharaPages::OnEndDrag(Pointer& pointer) {
    const Vec2 way = ScreenToLocal(Rectangle(), pointer.position) - ScreenToLocal(Rectangle(), pointer.pressPosition);
    // The way must be longer than 50 and longer sideways than up or down: 60 across and 40 up
    // turns the page, 60 across and 70 up doesn't.
    if (std::abs(way.x) <= std::max(std::abs(way.y), SHORTEST_SWIPE)) return;
    if (way.x < 0) NextPage();
    else PrevPage();
}

// Each step sets the slider back to its page, so the distance is told once.
void CharaPages::MovePage(std::uint32_t sound) {
    RestartRoutine(pageMoveRoutine, MovePages(pageSlider->SliderValue() - currentPage, sound));
}

Routine CharaPages::MovePages(int distance, std::uint32_t sound) {
    if (distance == 0) co_return;
    SetActiveSliderShield(true);
    for (int i = 0; i < std::abs(distance); ++i) {
        TurnPage(distance > 0 ? 1 : -1, sound);
        co_await NextFrame();
    }
    // Lets the last page finish its slide before the slider can be used again.
    co_await Seconds(PAGING_TIME);
    SetActiveSliderShield(false);
}

void CharaPages::SetActiveSliderShield(bool active) {
    if (!pageSliderShield) return;
    pageSliderShield->SetEnabled(active);
    shieldAction(active);
}

}
