/*
 * Shows the ranking of an event in two lists, that of the top and that of the player's friends,
 * and opens a user's details on a tap. LoadData fetches both lists and picks the first tab. From
 * there SelectTab decides what is visible and calls ShowRanking, which hands a stretch of the
 * current list to ShowPart. The paging dialog replaces ShowRanking alone: it cuts the top list
 * into pages and shows one of them through the same ShowPart.
 */
#include "events/globalranking/rankings/UIEventGlobalRankingTopRankingDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/ScrollView.h"
#include "events/globalranking/rankings/UIEventGlobalRankingUserInfoDialog.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "platform/kolo/KoloManager.h"
#include "ui/select/WindowTab.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* CurrentTimeFormat = "{0}時点";
constexpr const char* PageIndexTextFormat = "{0}〜";
constexpr float buttonSpaceHeight = 68;
constexpr float NARROWEST_BUTTON = 50, SCROLLED_BUTTON = 92;  // where they would get narrower, their row scrolls
constexpr int BEST_PLACES = 3;

static bool IsSelf(const Net::FixedTermRankingEventUser& user) {
    return user.UserId == GlobalDataManager::I()->User().Id;
}

// Gives the index in the list, from 0, or -1 if the player isn't in it.
static int PlaceOfSelf(const Net::List<Net::FixedTermRankingEventUser>& users) {
    for (std::size_t i = 0; i < users.size(); ++i)
        if (IsSelf(users[i])) return int(i);
    return -1;
}

// An empty list and one with only the player both count as having no others.
static bool HasOthers(const Net::List<Net::FixedTermRankingEventUser>& users) {
    return !std::ranges::all_of(users, &IsSelf);
}

// ---- A row

bool UIEventGlobalRankingTopRankingItem::Set(int newIndex, const Net::FixedTermRankingEventUser& user,
                                             std::optional<std::string> tierAsset, Action<int> onClick) {
    // The scroll view may ask for the same entry again, which then costs nothing and gives false.
    // The tier is compared too, since the same user at the same index has one in the friends' list
    // and none in the top list.
    if (index == newIndex && currentUserId == user.UserId && currentTier == tierAsset) return false;
    index = newIndex;
    currentUserId = user.UserId;
    currentTier = tierAsset;
    onClickAction = std::move(onClick);
    // The first match wins: the player's own row is Self whatever the friend flags say, and a best
    // friend comes before a friend. The value is also the index into looks.
    const auto look = IsSelf(user)        ? RankingItemType::Self
                      : user.IsBestFriend ? RankingItemType::BestFriend
                      : user.IsFriend     ? RankingItemType::Friend
                                          : RankingItemType::Normal;
    itemBG->sprite = looks.at(std::size_t(look));
    rankingText->text = std::to_string(index + 1);
    // Only a row with a tier from the fourth place on, index 3, gets rankColor0. The first three
    // places and rows without a tier get rankColor1.
    rankingText->color = tierAsset && index >= BEST_PLACES ? rankColor0 : rankColor1;
    nameText->text = user.UserName;
    scoreText->text = user.FormattedTotalScore;
    rankingImage->Load(tierAsset.value_or(""), {}, {}, false, true);
    koloIcon->SetActive(!user.KoloId.empty() && KoloManager::IsLinked());
    // The row may have shown another user before, so the load of the face starts over under the
    // same handle.
    RestartRoutine(faceLoad, pommIcon->SetupAsync(user.CharaId, user.CharaLevel));
    return true;
}

void UIEventGlobalRankingTopRankingItem::OnClick() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickAction(index);
}

// ---- The lists

Routine UIEventGlobalRankingTopRankingDialog::LoadData(int id, Net::List<Net::FixedTermRankingEventRank> tiers) {
    eventId = id;
    ranks = std::move(tiers);
    Net::EventTopRankingApi api;
    api.Param.EventId = id;
    const auto answer = co_await Net::WaitForApi(api);
    // On a failed answer no tab is selected and hasData isn't set, though the event and its tiers
    // are already stored.
    if (!answer) co_return;
    hasData = true;
    rankingTopUserDataArray = answer.value.RankingUsers;
    rankingFriendUserDataArray = answer.value.FriendRankingUsers;
    updateTimeText->SetEnabled(answer.value.LastUpdatedAt.has_value());
    if (const auto time = answer.value.LastUpdatedAt)
        updateTimeText->text = Format(InChinese(CurrentTimeFormat), TimeManager::DateTimeToString(*time));
    // The friends come first only if the list has someone besides the player and the player isn't
    // in the top list. Both lists must be stored before this.
    const bool isAmongFriends = HasOthers(rankingFriendUserDataArray) && PlaceOfSelf(rankingTopUserDataArray) < 0;
    SelectTab(isAmongFriends ? Tab::Friend : Tab::Top);
}

const Net::List<Net::FixedTermRankingEventUser>& UIEventGlobalRankingTopRankingDialog::RankingUserDataArray() const {
    return IsTab(Tab::Friend) ? rankingFriendUserDataArray : rankingTopUserDataArray;
}

void UIEventGlobalRankingTopRankingDialog::SelectTab(Tab tab) {
    // Has to be set before the rest, since the choice of the list and of its tiers depends on the
    // tab.
    selectedTab = tab;
    for (int i = 0; i < int(tabs.size()); ++i) tabs[std::size_t(i)]->Select(i == int(tab));
    // The top list decides for both tabs: if it is empty, the tabs and the friends' list are
    // hidden as well.
    const bool hasRanking = !rankingTopUserDataArray.empty();
    emptyRoot->SetActive(!hasRanking);
    tabRoot->SetActive(hasRanking);
    topRankingScrollView->Object().SetActive(hasRanking);
    noFriendsRoot->SetActive(hasRanking && IsTab(Tab::Friend) && !HasOthers(rankingFriendUserDataArray));
    if (hasRanking) ShowRanking();
}

void UIEventGlobalRankingTopRankingDialog::OnClickTab(int tab) {
    if (IsTab(Tab(tab))) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SelectTab(Tab(tab));
}

void UIEventGlobalRankingTopRankingDialog::ShowRanking() { ShowPart(0, int(RankingUserDataArray().size())); }

// Shows count entries from first on. Rows are numbered from 0 within the part, but Set gets the
// index in the whole list, so that the place shown and the tap are right on later pages: row 3 of
// a part from 100 is entry 103, shown as 104.
void UIEventGlobalRankingTopRankingDialog::ShowPart(int first, int count) {
    topRankingScrollView->Init(count, [=, this](int index, UIEventGlobalRankingTopRankingItem& item) {
        const Net::FixedTermRankingEventUser& user = RankingUserDataArray()[std::size_t(first + index)];
        const auto tier = IsTab(Tab::Friend) ? std::optional(TierAssetOf(user.RankId)) : std::nullopt;
        return item.Set(first + index, user, tier, {this, &UIEventGlobalRankingTopRankingDialog::OnClickItem});
    });
    // Scrolls to the player if the part has them: place 73 in a part of 50 from 50 on is row 23.
    // If absent, or on another page, the number falls outside the part and the list starts at its
    // top.
    const int own = PlaceOfSelf(RankingUserDataArray()) - first;
    topRankingScrollView->SetContentPositionByIndex(own >= 0 && own < count ? own : 0);
}

std::string UIEventGlobalRankingTopRankingDialog::TierAssetOf(int rankId) const {
    const auto tier = Find(ranks, [=](const auto& rank) { return rank.RankId == rankId; });
    return tier ? tier->MiniIconAsset : "";
}

static Routine ShowDetails(int eventId, Shared<Net::FixedTermRankingEventUser> user) {
    const auto card =
        co_await OutGameUI::I()->OutgameDialog()->Brought<UIEventGlobalRankingUserInfoDialog>("globalranking_dialogs");
    if (card.value) co_await card.value->SetUp(eventId, user);
}

void UIEventGlobalRankingTopRankingDialog::OnClickItem(int index) {
    // Runs on the hub, not on this dialog, so that the card can still come when the dialog closes.
    // The entry is shared, since the routine needs it after a wait.
    if (const auto hub = OutGameUI::I())
        hub->StartRoutine(ShowDetails(eventId, RankingUserDataArray().Share(std::size_t(index))));
}

// ---- Pages

void UIEventGlobalRankingTopRankingPageButton::Init(int firstPlace, Action<> onClick) {
    pageIndexText->text = Format(PageIndexTextFormat, firstPlace);
    onClickAction = std::move(onClick);
}

void UIEventGlobalRankingTopRankingPageButton::SetActive(bool active) { activeImage->SetEnabled(active); }

// That on which the player stands comes first.
void UIEventGlobalRankingTopRankingPagingDialog::ShowRanking() {
    const int count = int(RankingUserDataArray().size());
    // Rounds up, so that a partly filled page counts: 120 entries at 50 a page make 169 / 50 = 3
    // pages. The friends have one page.
    const int pages = IsTab(Tab::Top) ? (count + displayItemCount - 1) / displayItemCount : 1;
    // The full height is remembered the first time. Each later call subtracts from that, or the
    // list would shrink with every change of tab.
    if (!listHeight) listHeight = listRect->sizeDelta.y;
    listRect->sizeDelta.y = *listHeight - (pages > 1 ? buttonSpaceHeight : 0);
    buttonsRoot->Object().SetActive(pages > 1);
    if (pages < 2) return UIEventGlobalRankingTopRankingDialog::ShowRanking();
    SetPageButton(pages);
    // Entry 73 at 50 a page is on page 1, counted from 0. A player who isn't in the list gets page
    // 0.
    ShowPage(std::max(PlaceOfSelf(RankingUserDataArray()), 0) / displayItemCount);
}

void UIEventGlobalRankingTopRankingPagingDialog::SetPageButton(int pages) {
    const float room = buttonsRoot->viewport->Size().x;
    // With a room of 400, eight pages get 50 each and fit. Nine would get about 44, so the row
    // scrolls and its content becomes 9 * 92 = 828 wide.
    const bool scrolls = room / float(pages) < NARROWEST_BUTTON;
    buttonsRoot->isHorizontal = scrolls;
    buttonsRoot->content->sizeDelta.x = scrolls ? float(pages) * SCROLLED_BUTTON : room;
    // Runs again whenever the tab is chosen, so it makes only the buttons that are still lacking.
    // Page 2 at 50 a page is labelled with place 101.
    for (int page = int(pageButtonList.size()); page < pages; ++page) {
        pageButtonList.push_back(pageButtonTemplate.Instantiate(buttonsRoot->content->Object()));
        pageButtonList.back()->Init(page * displayItemCount + 1, {this, [=, this] {
                                                                      if (page == nowPageIndex) return;
                                                                      PlaySE(SE_ID::APPEAR_MENU_WINDOW);
                                                                      ShowPage(page);
                                                                  }});
    }
}

void UIEventGlobalRankingTopRankingPagingDialog::ShowPage(int page) {
    nowPageIndex = page;
    for (int i = 0; i < int(pageButtonList.size()); ++i) pageButtonList[std::size_t(i)]->SetActive(i == page);
    // At least 1, so that a single button doesn't divide by zero. Of five buttons, page 2 puts the
    // row at 2 / 4 = 0.5.
    const float last = float(std::max(int(pageButtonList.size()) - 1, 1));
    buttonsRoot->SetNormalizedPosition({float(page) / last, 0});
    const int first = page * displayItemCount;
    // The last page may be shorter: of 120 entries at 50 a page, page 2 starts at 100 and has 20.
    ShowPart(first, std::min(displayItemCount, int(RankingUserDataArray().size()) - first));
}

}
