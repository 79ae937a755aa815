/*
 * Lists the presents, picks those that may be taken, asks the server for them and then brings the
 * list up to date. One handle covers opening and receiving, and receiving includes the message and
 * the refresh after it; until it ends, further requests are dropped and the close button does
 * nothing. The badge holds the server's count while userPresents holds the presents that were
 * sent, and RefreshListView compares the two to see whether it must ask again. What was received
 * is taken from the answer and not from what was asked for.
 */
#include "outgame/inbox/UIPresentWindow.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/ui/Label.h"
#include "model/player/Badge.h"
#include "model/player/UserUpdateResource.h"
#include "net/call/WaitForApi.h"
#include "outgame/inbox/PresentDontReceiveTreasureDialog.h"
#include "town/rooms/collection/CollectionRoomManager.h"
#include "town/street/StreetManager.h"
#include "tutorial/LocalTutorials.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

using Net::ItemType;

// A full shelf has its own dialog, which may lead away to the news.
void UIPresentWindow::OnInit() {
    ListDialogBase::OnInit();
    CommonUIManager::I()->Common<PresentDontReceiveTreasureDialog>().onToNews.Add({this, [this] { CloseAll(); }});
}

// ---- Opening

void UIPresentWindow::OpenPresentWindow(Ref<DialogBase> inPlaceOf) {
    if (IsClosed() && !request.IsRunning()) request = StartRoutine(RequestAndOpen(inPlaceOf));
}

// First about the box itself, and another time about a ticket in it that needs some words.
static void Teach(const ServerDataModel<Net::UserPresent, std::uint64_t>& presents) {
    constexpr std::string_view BOX_LESSON = "outgame_open_presentbox", TICKET_LESSON = "outgame_chara_plus_ticket";
    const bool hasTicket = std::ranges::count(presents, ItemType::CharaPlusTicket, &Net::UserPresent::Type) > 0;
    if (!LocalTutorials::CheckSaveData(BOX_LESSON)) LocalTutorials::LocalSaveTutorialInstructionBoot(BOX_LESSON);
    else if (hasTicket) LocalTutorials::LocalSaveTutorialInstructionBoot(TICKET_LESSON);
}

Routine UIPresentWindow::RequestAndOpen(Ref<DialogBase> inPlaceOf) {
    // The window opens even when this fails, with an empty list behind the error message.
    co_await RequestPresentList();
    ShowCount();
    presentList->Init(userPresents.Count(), [this](int index, UIPresentNode& row) { return UpdateView(index, row); });
    OpenPopUpInPlaceOf(inPlaceOf);
    if (!CommonUIManager::I()->IsOpenDialog()) Teach(userPresents);
}

// Without an answer the box is empty.
Routine UIPresentWindow::RequestPresentList() {
    // Emptied before the request, so that a failure doesn't leave old presents to be tapped.
    userPresents.Clear();
    Net::PresentListApi api;
    const auto answer = co_await WaitForApi(api, &Waiting::Covered);
    if (answer) {
        userPresents.Save(answer.value.Presents);
        Badges().SetUserPresentCount(answer.value.PresentCount);
    } else {
        MessageBox::Tell(TextOf(Message::PRESENT_REFRESH_ERROR), {.sound = 0});
    }
}

bool UIPresentWindow::UpdateView(int index, UIPresentNode& row) {
    const auto present = userPresents.GetByIndex(index);
    // The action holds a share of the present, which keeps it alive when the list is cleared.
    // False for an index that has no present.
    return present && row.SetUp(*present, {this, [this, present] { OnClickReceive(*present); }}, index);
}

void UIPresentWindow::ShowCount() {
    // The number comes from the badge and the empty notice from the list, so the number can be
    // higher than the rows there are.
    presentCountText->text = std::to_string(Badges().PresentCount);
    nonePresentRoot->SetActive(userPresents.empty());
}

void UIPresentWindow::OnClickClose() {
    if (!IsOpened() || request.IsRunning()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

// ---- One present

void UIPresentWindow::OnClickReceive(const Net::UserPresent& present) {
    PlayOpenSE();
    // Two cases are stopped before the server is asked: a treasure for a full shelf, and tickets
    // that would pass the limit. A ticket present is never split: were the limit 100, then 98 held
    // and 5 in the present would be refused.
    if (present.Type == ItemType::Treasure && Data<UserTreasureData>().HasMaxTreasure())
        CommonUIManager::I()->OpenPresentDontReceiveTreasureDialog(Dialog::ButtonType::OKAndCloseField, "",
                                                                   TextOf(Message::PRESENT_DONT_RECIEVE_TREASURE_RESET),
                                                                   [](Dialog::Result) { PlaySE(SE_ID::TAP_CLOSE); });
    else if (present.Type == ItemType::Ticket &&
             GlobalDataManager::I()->TicketCount() + present.Amount > Constant::EXTRA_MAX_TICKET_COUNT)
        MessageBox::Tell(TextOf(Message::TICKET_SCROUNGE_LIMIT_CANT_RECEIVE));
    else Receive({present.Id});
}

// ---- Several at once

void UIPresentWindow::OnClickReceiveMultiple(ReceiveMode mode) {
    PlayOpenSE();
    if (userPresents.empty()) return MessageBox::Tell(TextOf(Message::PRESENT_CANT_RECEIVE));

    // Those that expire first come first, so that no ticket is lost to one that could wait.
    std::vector<Shared<Net::UserPresent>> presents;
    for (int i = 0; i < userPresents.Count(); ++i) presents.push_back(userPresents.GetByIndex(i));
    // The other modes skip tickets, so their order doesn't decide what fits.
    if (mode == ReceiveMode::All)
        std::ranges::sort(presents, {}, [](const auto& present) {
            // A present without a limit counts as the very last, and the id settles ties.
            return std::pair(present->ExpireAt.value_or(DateTime::MAX), present->Id);
        });

    Ids ids, treasures;
    // Starts with the tickets he has and grows with each present chosen below, so the limit holds
    // for the whole choice and not just for one present.
    int tickets = GlobalDataManager::I()->TicketCount();
    bool hasTicketsLeft = false;
    for (const auto& present : presents) {
        const bool isTicket = present->Type == ItemType::Ticket;
        const bool isTreasure = present->Type == ItemType::Treasure;
        const bool isMoney = present->Type == ItemType::Coin || present->Type == ItemType::Gold;
        if (mode == ReceiveMode::AllCoinsAndGolds && !isMoney) continue;
        if (mode == ReceiveMode::AllWithoutTicketAndTreasure && (isTicket || isTreasure)) continue;
        // Skipped and not the end of the loop, as a smaller one may still fit. Were the limit 100,
        // with 90 held and presents of 8, 5 and 2, the 8 makes 98, the 5 is left, and the 2 makes
        // 100.
        if (isTicket && tickets + present->Amount > Constant::EXTRA_MAX_TICKET_COUNT) {
            hasTicketsLeft = true;
            continue;
        }
        if (isTicket) tickets += present->Amount;
        (isTreasure ? treasures : ids).push_back(present->Id);
    }

    // The server knows best which treasures still fit, unless there is nothing but treasures.
    const bool fitsTreasures = Data<UserTreasureData>().TreasureEmptyCount() >= int(treasures.size());
    // With room for 3, 5 treasures and one present of gold, all 6 are sent. The same 5 treasures
    // alone are not sent, and the message below names 5.
    if (!ids.empty() || fitsTreasures) std::ranges::copy(treasures, std::back_inserter(ids));
    if (!ids.empty()) return Receive(ids);
    // From here nothing is sent, and the first reason that holds is told: treasures without room,
    // then tickets over the limit, then no present that suits the mode.
    if (!fitsTreasures)
        MessageBox::Tell(TextOf(Message::PRESENT_LIMIT_CANT_RECEIVE) + "\n\n" +
                         TextOf(Message::PRESENT_TREASURE_NEED_POSITION, treasures.size()));
    else if (hasTicketsLeft) MessageBox::Tell(TextOf(Message::PRESENT_LIMIT_CANT_RECEIVE));
    else
        MessageBox::Tell(TextOf(mode == ReceiveMode::AllCoinsAndGolds
                                    ? Message::PRESENT_ALL_RECEIVED_WITHOUT_GOLDS_AND_COINS
                                    : Message::PRESENT_CANT_RECEIVE));
}

// ---- What the server gives

void UIPresentWindow::Receive(Ids ids) {
    if (!request.IsRunning()) request = StartRoutine(RequestReceive(std::move(ids)));
}

// The ids come by value because the routine outlives the call that started it; a reference could
// be dead after the first wait.
Routine UIPresentWindow::RequestReceive(Ids ids) {
    Net::PresentReceiveApi api;
    api.Param.Ids = ids;
    const auto answer = co_await WaitForApi(api, &Waiting::Covered);
    if (!answer) co_return;

    // The server may give fewer than were asked for, so the badge, the text, the sound and the
    // rows follow this list.
    const Ids received(answer.value.ReceivedIds.begin(), answer.value.ReceivedIds.end());
    const int count = int(received.size());
    // Must be lowered before RefreshListView, which takes it as the number still waiting on the
    // server.
    Badges().SetUserPresentCount(Badges().PresentCount - count);
    if (const auto resources = answer.value.UserUpdateResource) {
        resources->Save();
        // The street and the collection room are told only if they exist at the moment; the
        // resources are saved either way.
        if (const auto street = StreetManager::I()) street->UpdatedByPresentReceive(*resources);
        if (const auto room = CollectionRoomManager::I()) room->AddMedals(resources->UserMedals);
    }

    // The server's own words go first, then the count, then the text for none.
    const std::string text = !answer.value.ReceivedMessage.empty() ? answer.value.ReceivedMessage
                             : count > 0                           ? TextOf(Message::PRESENT_RECEIVE_NUM, count)
                                                                   : TextOf(Message::PRESENT_RECEIVE_NUM_ZERO);
    if (count > 0) PlaySE(SE_ID::PRESENT_RECEIVE);
    // The rows start to leave after the message has been closed, so that the player sees them go.
    co_await Ask<>([&](auto closed) { MessageBox::Tell(text, {.onClosed = closed}); });
    if (count > 0) co_await RefreshListView(received);
}

// One row leaves by itself. Of several, those that stay fade out, too, and all come in again, as they do where the
// server has sent a new list.
Routine UIPresentWindow::RefreshListView(Ids receivedIds) {
    // Held to the end of the routine, so the screen stays covered through the animations and a new
    // request.
    const Guard cover = Waiting::Covered();
    const bool isSingle = receivedIds.size() == 1;
    Tween last;
    // These are the rows of the pool; a received present that has no row there is removed without
    // an animation.
    for (const PoolItem& row : presentList->PoolItems()) {
        const bool isGot = std::ranges::find(receivedIds, row.Item->PresentID()) != receivedIds.end();
        if (isGot) last = row.Item->PlayRemoveAnimation();
        else if (!isSingle) last = row.Item->PlayFadeOutAnimation();
    }
    co_await last;

    const int before = userPresents.Count();
    const int left = before - int(receivedIds.size());
    // Enough when the list still has whatever the server has, or when one was taken from more than
    // a page. With 10 listed and 4 taken, 6 are left, enough for a badge of 6. With 10 listed, one
    // taken and a badge of 25, 9 are too few and the list is asked for again. With 30 listed and
    // one taken, 29 will do even for a badge of 49.
    const bool isEnough = left >= Badges().PresentCount || (isSingle && before > OnePagePresentCount);
    if (isEnough) userPresents.Removes(receivedIds);
    else co_await RequestPresentList();
    ShowCount();
    presentList->Refresh(userPresents.Count());
    // False just where a single row left and the others stayed as they were.
    const bool comesInAgain = !isSingle || !isEnough;
    // The count can stay nearly the same while the presents change: 10 before, 5 taken and 10 sent
    // anew differ by 0. The rows are then filled again explicitly, which also gives faded ones
    // their actions back.
    if (comesInAgain && std::abs(userPresents.Count() - before) <= 1) presentList->UpdateDisplayItems(false);
}

}
