/*
 * Runs the friend window, whose pages are the values of one state. ChangeState dresses the window
 * for a page and, where the page has a list, RequestList fetches it, stores it in the page, sorts
 * it and fills the rows, which pass their taps back to that page. Openings, page changes, searches
 * and the camera question share one routine handle and don't begin while it is busy, so two of
 * them can't cross. The state, the sort order and the ticket counts are shared by all these steps.
 */
#include "social/friends/UIFriendWindow.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "data/save/SaveData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/InputField.h"
#include "model/account/TutorialDataSave.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "model/social/Friend.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "social/friends/UIFriendSortButton.h"
#include "social/friends/UIFriendTicketConfirmDialog.h"
#include "social/friends/qr/UIFriendQRView.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/StreetTutorials.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"
#include "ui/message/CameraPermission.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

using State = FriendWindowState;

constexpr Color SEARCH_TINT{0.66f, 0.8745f, 1, 1};
// With 12 friends of at most 50 this reads 12/50, the first number in size 26.
constexpr const char* FRIEND_COUNT = "<SIZE=26>{0:N0}</SIZE>/{1:N0}";

static Message NoneTextOf(State state) {
    switch (state) {
        case State::Pending: return Message::FRIEND_LIST_PENDING_NONE_TEXT;
        case State::Apply: return Message::FRIEND_LIST_APPLYING_NONE_TEXT;
        case State::SearchWindow: return Message::FRIEND_LIST_SEARCH_NOT_FIND;
        default: return Message::FRIEND_LIST_NONE_TEXT;
    }
}

void UIFriendWindow::OnInit() {
    ListDialogBase::OnInit();
    pages = MakeFriendPages(*this);
}

// Null where the state has no entry in pages. ChangeState takes that for a page without a list.
Ref<FriendPage> UIFriendWindow::Page() const {
    const auto page = pages.find(currentStateValue);
    return page == pages.end() ? nullptr : Ref<FriendPage>(*page->second);
}

// ---- Opening and closing

void UIFriendWindow::OpenFriendWindow(State page, Action<> onStartClose) {
    // These two states are let through by name, as they need no entry in pages. Anything else
    // unknown falls back to the friend list.
    const bool isPage = pages.contains(page) || page == State::FriendCreateWindow || page == State::QrWindow;
    if (!isPage) page = State::FriendListWindow;
    // A window that is open already only turns to the page, and this call's onStartClose is
    // dropped.
    if (IsOpened()) return ClickChangeState(page);
    if (!IsClosed() || change.IsRunning()) return;
    LoadUserSortType();
    change = StartRoutine(OpenOn(page, std::move(onStartClose)));
}

// He who has a best friend can win more of them.
static void TeachAboutBestFriends() {
    if (std::ranges::any_of(Data<FriendData>(), &Net::Friend::IsBestFriend))
        LocalTutorials::LocalSaveTutorialInstructionBoot(BEST_FRIEND_LESSON);
}

// Nothing begins while another lesson plays. One that has led him here tells the same, and notes that itself.
static void Teach() { LocalTutorials::LocalSaveTutorialInstructionBoot(FRIENDS_LESSON, {}, &TeachAboutBestFriends); }

Routine UIFriendWindow::OpenOn(State page, Action<> onStartClose) {
    // The list is fetched before the dialog shows, so the window opens filled or not at all.
    co_await ChangeState(page);
    if (hasContent) {
        if (OpenDialogPopUp(true, {}, {}, &Teach)) SetStartCloseAction(std::move(onStartClose));
    } else {
        // The window never opened, so no closing will follow: the state and the way back are
        // cleared here, and onStartClose is told at once.
        currentStateValue = State::None;
        SetPrevUI({});
        onStartClose();
    }
}

void UIFriendWindow::OnClickClose() {
    if (!IsOpened() || change.IsRunning()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

void UIFriendWindow::OnClose() {
    const int saved = SaveData::GetInt(SaveData::Key::FriendSortType);
    // The expiry order isn't saved, as it makes sense only while ticket requests are open. The
    // order saved before it stays for the next opening.
    if (saved != int(currentSortType) && currentSortType != FriendSortType::TicketExpire) {
        SaveData::SetInt(SaveData::Key::FriendSortType, {}, int(currentSortType));
        SaveData::Save();
    }
    sortButton->HideSortButton();
    friendQrView->CloseQrCodeView();
    // A RemoveRow that is still under way then finds that its page is no longer the current one,
    // and leaves the view alone.
    currentStateValue = State::None;
    OutGameUI::I()->Header()->UpdateHeader();
    OutGameUI::I()->Footer()->UpdateFriendBadge();
    // On the street, a first friend makes some lessons possible.
    TutorialManager::I()->StartRoutine(StreetTutorials::StartStreetFriendTutorial());
}

// ---- From page to page

void UIFriendWindow::ClickChangeState(State target) {
    if (target == currentStateValue || !IsOpened() || change.IsRunning()) return;
    PlayOpenSE();
    change = StartRoutine(ChangeState(target));
}

Routine UIFriendWindow::ChangeState(State next) {
    friendListScrollView->Object().SetActive(false);
    noneObject->SetActive(false);
    friendQrView->CloseQrCodeView();
    // Set before the rest, since Page() and RequestList go by it.
    currentStateValue = next;
    ShowLook(next);
    // A page without a list has its content at once. For the others RequestList decides, and
    // OpenOn and Search read the result.
    hasContent = !Page();
    if (Page()) co_await RequestList();
    UpdateTabBadge();
}

Routine UIFriendWindow::RequestList() {
    // Held across the wait, so that the answer is stored with the page that asked for it.
    const Ref<FriendPage> page = Page();
    const auto answer = co_await page->Request();
    hasContent = bool(answer);
    // Nothing more is shown without an answer: after ChangeState the list stays hidden, after a
    // search the former one stays in view.
    if (!answer) co_return;
    page->friends = answer.value;
    // Open ticket requests bring the expiry order back whenever the friend list is loaded,
    // whatever the player had picked, so that tickets about to run out come first.
    if (currentStateValue == State::FriendListWindow && Badges().TotalTicketRequestCount > 0)
        currentSortType = FriendSortType::TicketExpire;
    ShowFriends();
    page->OnList();
}

void UIFriendWindow::ShowLook(State state) {
    const bool isFriendList = state == State::FriendListWindow;
    const bool isCreate = state == State::FriendCreateWindow;
    const bool isSearch = state == State::SearchWindow;
    windowImage->color = isSearch ? SEARCH_TINT : Constant::COLOR_WHITE;
    friendListTab->Select(isFriendList);
    // The second tab stands for all pages but the friend list, so searching or reading codes
    // lights it too.
    friendCreateTab->Select(!isFriendList);
    friendBackButtonObject->SetActive(!isFriendList && !isCreate);
    isFriendList ? sortButton->ShowSortButton() : sortButton->HideSortButton();

    const auto release = GlobalDataManager::I()->ReleaseFlag;
    const bool isNewLayout = release && release->IsReleaseSimplicityFriend;
    friendCreateRoot->SetActive(isCreate);
    friendCreateNewLayout->SetActive(isNewLayout);
    friendCreateLegacyLayout->SetActive(!isNewLayout);

    searchObject->SetActive(isSearch);
    searchIconObject->SetActive(true);
    searchCancelIconObject->SetActive(false);
    // Emptied before the list is asked for, so that no old search text is there when the page
    // makes its request. OnClickSearchCancel relies on this.
    if (isSearch) inputField->SetText("");
    if (state == State::QrWindow) friendQrView->ShowQrCodeView();

    subTitleObject->SetActive(!isFriendList);
    subTitleFriendInfoObj->SetActive(isFriendList);
    subTitleClearStarText->text = std::to_string(GlobalDataManager::I()->User().ClearStarAmount);
    // The last choice also serves any state that isn't named here.
    const SubTitleInfo& subTitle = isCreate                   ? subTitleCreateFriend
                                   : isSearch                 ? subTitleSearch
                                   : state == State::Pending  ? subTitleApproval
                                   : state == State::QrWindow ? subTitleQR
                                                              : subTitleApplication;
    subTitleIconImage->sprite = subTitle.icon;
    subTitleNameText->text = subTitle.title;
}

void UIFriendWindow::OnClickBackToFriendCreate() {
    if (!Lessons::AreLocking()) return OnClickFriendCreateButton();
    PlayOpenSE();
    MessageBox::Tell("正在进行引导，无法返回", {.sound = 0, .buttons = Dialog::ButtonType::OK});
}

// ---- The camera, for the page that reads codes

void UIFriendWindow::OnClickFriendQrButton() {
    if (currentStateValue == State::QrWindow || !IsOpened() || change.IsRunning()) return;
    PlayOpenSE();
    change = StartRoutine(CheckCameraAccess());
}

Routine UIFriendWindow::CheckCameraAccess() {
    // The question itself counts as the running change, so the page buttons do nothing until it is
    // answered. After a refusal the current page stays untouched, as ChangeState hasn't begun.
    const auto allowed = co_await Ask<bool>([](Reply<bool> reply) { AskForCamera(reply); });
    if (allowed.value) co_await ChangeState(State::QrWindow);
}

// ---- Looking for strangers

const std::string& UIFriendWindow::SearchInputText() const { return inputField->Text(); }

void UIFriendWindow::OnClickSearch() {
    PlayOpenSE();
    if (!SearchInputText().empty() && !change.IsRunning()) change = StartRoutine(Search());
}

Routine UIFriendWindow::Search() {
    // Goes past ChangeState on purpose, since ShowLook would empty the very text that is searched
    // for. The icon turns to cancelling only when an answer has come.
    co_await RequestList();
    if (!hasContent) co_return;
    searchIconObject->SetActive(false);
    searchCancelIconObject->SetActive(true);
}

// Back to those whom the server recommends.
void UIFriendWindow::OnClickSearchCancel() {
    if (change.IsRunning()) return;
    PlayOpenSE();
    change = StartRoutine(ChangeState(State::SearchWindow));
}

// ---- The list

void UIFriendWindow::ShowFriends() {
    Sort();
    ShowCounts();
    friendListScrollView->Object().SetActive(true);
    friendListScrollView->ResetContentPosition();
    friendListScrollView->Init(int(Page()->friends.size()),
                               [this](int index, UIFriendListItem& row) { return UpdateFriendListView(index, row); });
    // Set anew with each list that is shown, so scrolling comes back with the first one after the
    // lesson has let go.
    friendListScrollView->ScrollRect()->isVertical = !Lessons::AreLocking();
    noneText->text = TextOf(NoneTextOf(currentStateValue));
}

bool UIFriendWindow::UpdateFriendListView(int index, UIFriendListItem& row) {
    const Ref<FriendPage> page = Page();
    if (!page) return false;
    // The actions below hold the record and not the index, so a tap still means this friend after
    // the list was sorted again or has grown shorter.
    const Shared<Net::Friend> user = page->friends[std::size_t(index)];
    const auto tell = [=](void (FriendPage::*click)(Shared<Net::Friend>)) {
        return Action<>(page.Get(), [=] { ((*page).*click)(user); });
    };
    const auto showCard = [=, this] {
        PlayOpenSE();
        OutGameUI::I()->OutgameDialog()->OpenProfileDialog(
            user->UserId, {.state = currentStateValue, .onButton = tell(&FriendPage::OnClickProfileDialogButton)});
    };
    return row.Setup(user, currentStateValue,
                     {.positive = tell(&FriendPage::OnClickPositiveButton),
                      .negative = tell(&FriendPage::OnClickNegativeButton),
                      .info = {this, showCard},
                      .ticketReceive = tell(&FriendPage::OnClickTicketReceiveButton),
                      .ticketAccept = tell(&FriendPage::OnClickTicketAcceptButton)});
}

void UIFriendWindow::Remove(FriendPage& page, Shared<Net::Friend> user) {
    StartRoutine(RemoveRow(page, std::move(user)));
}

// A row that is out of the view has no way to go. Until it has gone, the list still counts him.
Routine UIFriendWindow::RemoveRow(Ref<FriendPage> page, Shared<Net::Friend> user) {
    const Guard cover = Waiting::Covered();
    // Compares ids, as a list that was loaded anew may hold another record of the same person. A
    // pooled row that hasn't been filled yet has no friend, hence the check for null.
    const auto isHis = [id = user->UserId](const Shared<Net::Friend>& each) { return each && each->UserId == id; };
    const auto rows = friendListScrollView->PoolItems();
    const auto row = std::ranges::find_if(rows, [&](const PoolItem& each) { return isHis(each.Item->Friend()); });
    if (row != rows.end()) co_await row->Item->PlayRemoveAnimation();
    std::erase_if(page->friends, isHis);
    page->OnList();
    // The player may have left the page during the animation. Then only its data changes, and the
    // rows of the other page stay as they are.
    if (page == Page()) Refresh();
}

void UIFriendWindow::Refresh() {
    if (!Page()) return;
    Sort();
    ShowCounts();
    friendListScrollView->Refresh(int(Page()->friends.size()));
}

void UIFriendWindow::ShowCounts() {
    const FriendList& friends = Page()->friends;
    noneObject->SetActive(friends.empty());
    if (currentStateValue != State::FriendListWindow) return;
    subTitleFriendText->text = Format(FRIEND_COUNT, friends.size(), GlobalDataManager::I()->User().MaxFollowableCount);
    subTitleBestFriendText->text = std::to_string(
        std::ranges::count_if(friends, [](const Shared<Net::Friend>& user) { return user->IsBestFriend; }));
}

// ---- Its order

void UIFriendWindow::LoadUserSortType() {
    currentSortType = FriendSortType(SaveData::GetInt(SaveData::Key::FriendSortType));
    // The expiry order needs at least one open ticket request, and OnClickSortButton leaves it out
    // without one too.
    if (currentSortType == FriendSortType::TicketExpire && Badges().TotalTicketRequestCount < 1)
        currentSortType = FriendSortType::LatestFriendTime;
}

void UIFriendWindow::Sort() {
    FriendsComparer::SortBy(Page()->friends, currentSortType);
    sortButton->SetSortType(currentSortType);
}

// A list that is still on its way is put in order when it comes.
void UIFriendWindow::OnClickSortButton() {
    // TicketExpire is the last value before Max, so one less takes it out of the round. With open
    // requests the order runs from 0 to 4 and back to 0, without them from 0 to 3.
    const int orders = int(FriendSortType::Max) - (Badges().TotalTicketRequestCount > 0 ? 0 : 1);
    currentSortType = FriendSortType((int(currentSortType) + 1) % orders);
    PlaySE(SE_ID::SORT_MYPOMMU);
    if (change.IsRunning()) sortButton->SetSortType(currentSortType);
    else Refresh();
}

void UIFriendWindow::LeaveTicketOrder() {
    // When the last ticket request is gone, the expiry order gives way to the saved one. Any other
    // order is the player's choice and stays.
    if (Badges().TotalTicketRequestCount > 0 || currentSortType != FriendSortType::TicketExpire) return;
    LoadUserSortType();
    Refresh();
}

// ---- Tickets that friends ask for, and have granted

// Who has asked the player and then been asked by him is a friend, and his request is no longer open.
void UIFriendWindow::SetCounts(const Net::Badge& badge) {
    // The badges aren't drawn again here. ChangeState does that at its end through UpdateTabBadge.
    Badges().FriendRequestCount = badge.FriendRequestCount;
    Badges().TotalTicketRequestCount = badge.TotalTicketRequestCount;
    receivedTicketCount = badge.TicketRequestReceivedCount;
    acceptedTicketCount = badge.TicketRequestAcceptedCount;
}

void UIFriendWindow::SubTicketCounts(int received, int accepted) {
    // The shared total and the window's own two counts must fall together: from a total of 5, one
    // received and two accepted leave 2.
    Badges().TotalTicketRequestCount -= received + accepted;
    receivedTicketCount -= received;
    acceptedTicketCount -= accepted;
    UpdateTabBadge();
}

void UIFriendWindow::UpdateTabBadge() {
    for (const auto& badge : pendingBadges) badge->Show(Badges().FriendRequestCount);
    // SubTicketCounts has no lower limit, so a count may drop below zero. The badge then gets 0.
    receivedTicketBadge->Show(std::max(receivedTicketCount, 0));
    acceptedTicketBadge->Show(std::max(acceptedTicketCount, 0));
}

void UIFriendWindow::OpenTicketConfirmDialog(const Net::Friend& user, int prevFriendPoint, int prevTicketCount,
                                             bool isSendTicket, Action<> onClosed) {
    OutGameUI::I()->OutgameDialog()->Kept<UIFriendTicketConfirmDialog>().OpenFriendTicketConfirmDialog(
        user, prevFriendPoint, prevTicketCount, isSendTicket, std::move(onClosed));
}

}
