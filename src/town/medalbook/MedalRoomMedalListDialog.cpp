/*
 * Lays medals out in pages and turns them with an animated blank sheet. OnInit makes the places of
 * one page, which serve all pages. Arrows, drags and the opening go through TurnTo, which checks
 * the range and restarts the turning routine. The page number changes at once, while the medals
 * follow in the middle of the animation.
 */
#include "town/medalbook/MedalRoomMedalListDialog.h"
#include "core/sound/PlaySE.h"
#include "engine/animation/Animator.h"
#include "model/player/UserMedal.h"
#include "outgame/hub/OutGameUI.h"
#include "town/SE_ID.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

constexpr float fadeDuration = 0.2f;
constexpr float dragThreshold = 8;  // pixels

void MedalRoomMedalListItem::Show(Shared<Net::UserMedal> medal, Action<const Net::UserMedal&> select) {
    // Places past the last medal are shown with null.
    newLogo->SetActive(medal && medal->IsNew);
    Setup(std::move(medal), std::move(select));
}

void MedalRoomMedalListDialog::OnInit() {
    for (int i = 0; i < itemCountPerPage; ++i) items.push_back(itemTemplate.Instantiate(itemRoot->Object()));
}

void MedalRoomMedalListDialog::OpenDialog(Medals medals, Action<const Net::UserMedal&> select, Action<> onClose) {
    if (!IsClosed()) return;
    userMedals = std::move(medals);
    onSelect = std::move(select);
    page = 0;
    // Both start unseen. TurnTo(0) then goes from page 0 to page 0, which turns no sheet and just
    // fades the medals in.
    itemRoot->alpha = sheetLook->alpha = 0;
    onCloseAction = std::move(onClose);
    ClosableDialog::OpenDialog();
    TurnTo(0);
}

void MedalRoomMedalListDialog::OnClose() {
    ClosableDialog::OnClose();
    std::exchange(onCloseAction, {})();
}

// ---- Its pages

int MedalRoomMedalListDialog::PageNum() const { return std::max(int(userMedals.size()) - 1, 0) / itemCountPerPage + 1; }

void MedalRoomMedalListDialog::OnClickPrevious() {
    PlaySE(SE_ID::MEDAL_ROOM_PAGE_ARROW);
    TurnTo(page - 1);
}

void MedalRoomMedalListDialog::OnClickNext() {
    PlaySE(SE_ID::MEDAL_ROOM_PAGE_ARROW);
    TurnTo(page + 1);
}

// A finger that goes on turns further pages.
void MedalRoomMedalListDialog::OnDrag(Pointer& pointer) {
    const float way = pointer.position.x - pointer.pressPosition.x;
    // A finger to the right goes back a page. Without the check for a running turn, each further
    // event past the threshold would restart it.
    if (!turning.IsRunning() && std::abs(way) > dragThreshold) TurnTo(page + (way > 0 ? -1 : 1));
}

void MedalRoomMedalListDialog::TurnTo(int newPage) {
    // PageNum() is at least 1, so page 0 passes even without medals. At 9 a page, 9 medals give 8
    // / 9 + 1 = 1 page, and 10 give 2.
    if (newPage < 0 || newPage >= PageNum()) return;
    RestartRoutine(turning, TurnPage(std::exchange(page, newPage), newPage));
}

// A blank sheet lies down on the page, and turns with it. Backwards it comes over from the other side.
Routine MedalRoomMedalListDialog::TurnPage(int from, int to) {
    // Lives as long as the routine, so the shield is held up to the end of the last fade.
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    const char* turn = to > from ? "Next" : "Previous";
    // Sheet and medals fade against each other: 0 for the medals takes the sheet to 1. Each starts
    // from its present alpha, so a turn that was cut short goes on without a jump. Only the
    // medals' fade is waited for, as both take equally long.
    const auto fade = [&](float icons) {
        if (from != to) TweenField(*sheetLook, sheetLook->alpha, 1 - icons, fadeDuration);
        return TweenField(*itemRoot, itemRoot->alpha, icons, fadeDuration);
    };
    if (from != to) sheet->Play(turn);
    // Holds the sheet at the start of its turn while it fades in over the old medals.
    sheet->speed = 0;
    co_await fade(0);
    // The medals change while their alpha is 0, so nobody sees it.
    ShowPage();
    sheet->speed = 1;
    if (from != to) co_await sheet->PlayOnce(turn);
    co_await fade(1);
}

void MedalRoomMedalListDialog::ShowPage() {
    previousButton->SetActive(page > 0);
    nextButton->SetActive(page < PageNum() - 1);
    for (int i = 0; i < itemCountPerPage; ++i) {
        // At 9 a page, page 2 begins with medal 18.
        const std::size_t medal = std::size_t(page * itemCountPerPage + i);
        items[std::size_t(i)]->Show(medal < userMedals.size() ? userMedals[medal] : nullptr, onSelect);
    }
}

}
