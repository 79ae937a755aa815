/*
 * Drives the campaign banner in the header and the balloon beside a friend. The banner's static
 * functions look it up anew each time and do nothing where there is none. Show stores the campaign
 * that a later tap opens, and the guard it returns hides the banner again.
 */
#include "social/friendmessage/FriendMessageSigns.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "engine/ui/Label.h"
#include "model/banner/MiniBanner.h"
#include "model/friendmessage/FriendMessage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "social/friendmessage/FriendMessageCampaign.h"

namespace Orbwell {

constexpr int MESSAGE_CAMPAIGN = 1;
constexpr int CARD_CAMPAIGN = 2;

// ---- The banner

static Ref<FriendMessageMiniBanner> BannerOfHeader() {
    if (!OutGameUI::IsValid()) return nullptr;
    // The banner is inactive while nobody holds its guard, so a search among active objects alone
    // would not let Show find it.
    return OutGameUI::I()->Header()->Object().FindComponent<FriendMessageMiniBanner>(Inactive::Include);
}

Guard FriendMessageMiniBanner::Show(Shared<Net::MiniBanner> banner) {
    const auto shown = BannerOfHeader();
    if (!shown || !banner || !banner->FriendMessage) return {};
    shown->campaign = banner->FriendMessage;
    shown->buttonImage->Load(banner->AssetName);
    shown->badge->Show(banner->BadgeCount);
    shown->Object().SetActive(true);
    return Guard({shown.Get(), [shown] { shown->Object().SetActive(false); }});
}

void FriendMessageMiniBanner::UpdateBadgeCount(const Shared<Net::MiniBanner>& banner) {
    if (banner) UpdateBadgeCount(banner->BadgeCount);
}

void FriendMessageMiniBanner::UpdateBadgeCount(int count) {
    if (const auto shown = BannerOfHeader()) shown->badge->Show(count);
}

void FriendMessageMiniBanner::OnClick() {
    // The routine runs until the player has left the list, so further taps can't open a second
    // one.
    if (list.IsRunning()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The out-game dialog runs the routine, as the banner may be hidden while the list is open.
    list = OutGameUI::I()->OutgameDialog()->StartRoutine(OpenFriendMessageList(campaign));
}

// ---- The balloon

// Messages are never asked for, cards are.
void FriendMessageStatusBalloon::ChangeState(const Shared<Net::FriendMessage>& campaign, Net::FriendMessageStatus state,
                                             bool canSend) {
    const bool isKnown = campaign && (campaign->Type == MESSAGE_CAMPAIGN || campaign->Type == CARD_CAMPAIGN);
    root->SetActive(isKnown && canSend && state != Net::FriendMessageStatus::None);
    // Past this line the campaign can't be null, which the next one relies on.
    if (!root->IsActive()) return;
    // A card campaign in the state Wanted shows wantedLabel. The same state in a message campaign
    // shows notWantedLabel, as does any other state but None in either.
    const bool isWanted = campaign->Type == CARD_CAMPAIGN && state == Net::FriendMessageStatus::Wanted;
    wantedLabel->Object().SetActive(isWanted);
    notWantedLabel->Object().SetActive(!isWanted);
}

}
