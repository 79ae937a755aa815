/*
 * Shows the cards of a campaign and, after a new release, a message about it. Load sends the
 * request, ShowCards keeps the answer in response and fills the dialog, and TakeNews then compares
 * the release times with the saved one. The list's items, the news and the banner read response
 * later, so ShowCards has to come first. A press on a card runs OpenDetail, one at a time.
 */
#include "social/friendmessage/card/VistaFriendCardListPresenter.h"
#include "assets/sprite/LoadingImage.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/FriendData.h"
#include "data/save/SaveData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/friendmessage/FriendMessage.h"
#include "model/friendmessage/UserFriendCard.h"
#include "model/social/Friend.h"
#include "outgame/web/UIWebView.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "social/friendmessage/card/VistaFriendCardListItem.h"
#include "social/friendmessage/card/VistaFriendCardListItemDetail.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

constexpr auto RELEASES = SaveData::Key::FriendMessage;
constexpr const char* NEXT_RELEASE = "LocalNextReleaseAt";

Routine VistaFriendCardListPresenter::Load() {
    Net::FriendMessageListApi api;
    api.Param.FriendMessageId = FriendMessageId;
    // The dialog may be gone by the end of the wait; this Ref tells, before a member is touched.
    const Ref<VistaFriendCardListPresenter> self = this;
    co_await OpenWith(api, {this, &VistaFriendCardListPresenter::ShowCards});
    if (!self) co_return;
    if (const std::string news = TakeNews(); !news.empty())
        MessageBox::Tell(news, {.sound = SE_ID::APPEAR_MENU_WINDOW, .buttons = Dialog::ButtonType::OK});
}

void VistaFriendCardListPresenter::ShowCards(const Net::FriendMessageListResponse& answer) {
    // A copy, because the items are filled from it after this call has ended.
    response = std::make_shared<Net::FriendMessageListResponse>(answer);
    Data<FriendData>().Save(response->Friends);
    FriendMessageMiniBanner::UpdateBadgeCount(
        int(std::ranges::count_if(response->UserFriendCards, [](const auto& card) { return card.IsNew; })));
    const bool isComplete = response->CurrentAmount >= response->CollectableAmount;
    amountContentRoot->SetActive(!isComplete);
    completeContentRoot->SetActive(isComplete);
    currentAmountLabel->text = std::to_string(response->CurrentAmount);
    collectableAmountLabel->text = Format(collectableAmountLabel->text, response->CollectableAmount);
    const DateTime end = response->FriendMessage->AccessEndAt;
    expireAtLabel->text = Format(expireAtLabel->text, end.Month(), end.Day(), end.Hour(), end.Minute());
    bannerImage->Load(response->FriendMessage->ListBannerAsset);

    cardList->Init(int(response->UserFriendCards.size()), [this](int index, VistaFriendCardListItem& item) {
        const auto card = response->UserFriendCards.Share(std::size_t(index));
        return item.Show(*card, {this, [=, this] {
                                     if (!detail.IsRunning()) detail = StartRoutine(OpenDetail(card));
                                 }});
    });
    cardList->ResetContentPosition();
}

// The save knows the release that was still to come at the last opening. After the last one, that is a moment which
// never brings anything.
std::string VistaFriendCardListPresenter::TakeNews() {
    const DateTime last = response->LastReleasedAt, next = response->NextReleasedAt;
    const auto expected = SaveData::GetData<std::int64_t>(RELEASES, NEXT_RELEASE);
    // With the last release at 1000 and the next at 2000, 2000 is saved, and openings before then
    // find 2000 > 1000: no news. Once last is 2000, the test fails and the news is told. If that
    // was the final release, 2001 is saved, which stays above 2000.
    auto coming = next == DateTime() ? last.UnixSeconds() + 1 : next.UnixSeconds();
    // Saved before the tests below, so that the same release isn't told again.
    SaveData::SetData(RELEASES, NEXT_RELEASE, coming);
    SaveData::Save();

    const Net::FriendMessage& campaign = *response->FriendMessage;
    if (expected > last.UnixSeconds() || GlobalDataManager::I()->Now() >= campaign.EndAt) return {};
    // A batch that came out at the very start of the campaign has a text of its own.
    return campaign.StartAt == last ? firstPopupBody : releasePopupBody;
}

Routine VistaFriendCardListPresenter::OpenDetail(Shared<Net::UserFriendCard> card) {
    const Ref<VistaFriendCardListItemDetail> dialog = &detailTemplate.Instantiate(*Object().Parent());
    dialog->FriendMessageLayoutId = card->FriendMessageLayoutId;
    co_await dialog->Load();
    // A Ref that has become empty here means that the dialog went away during the load; the card
    // then stays new.
    if (!dialog) co_return LogError("the card could not be loaded");
    card->IsNew = false;
}

void VistaFriendCardListPresenter::OnClickBanner() {
    PlayOpenSE();
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->EventNewsUrl(response->FriendMessage->NewsUrl), {},
                                          this);
}

}
