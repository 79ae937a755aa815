/*
 * Shows one friend in a list row, with either an open button to send a pomm or the time until that
 * friend can be visited again. Setup takes the running interval from the StreetManager, and
 * ShowWay chooses between the two looks by whether there is one. While it runs, OnFrame renews the
 * text, and when it has run out the row opens itself without a new Setup.
 */
#include "town/outing/UI_StreetQuestRequestFriendListItem.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/MarkerName.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/FriendData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/banner/MiniBanner.h"
#include "model/chara/CharaQuest.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"
#include "social/friendmessage/FriendMessageSigns.h"
#include "town/quest/QuestRecords.h"
#include "town/street/StreetManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/marker/ButtonMarker.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

bool UI_StreetQuestRequestFriendListItem::Setup(Shared<Net::Friend> user, Action<> whenGo) {
    const auto rest = StreetManager::I()->IntervalFriends.Get(user->UserId);
    // Compares the shared pointers, not their contents. On a match whenGo is dropped too, and the
    // row keeps the action it had.
    if (shown == user && interval == rest) return false;
    shown = std::move(user);
    interval = rest;
    onButton = std::move(whenGo);
    plate->Show(*shown);
    normalPointText->text = std::to_string(shown->FriendPoint);
    marker->ChangeMarkerName(shown->UserId == FRIEND_OF_LESSONS ? MarkerName::PommFriendQuestGoingOutTutorialFriend
                                                                : MarkerName::PommFriendQuestGoingOutFriend);
    ShowWay();
    return true;
}

// ---- The way there

static bool IsRewarded(const Net::Friend& user) {
    // The mark needs a best friend, an open campaign and this friend among its targets; without
    // campaign data there is none.
    const auto campaign = Data<FriendCampaignData>().Get(int(Net::FriendCampaignType::RealFriendFirstOrderQuest));
    return user.IsBestFriend && campaign && campaign->IsOpeningCampain() &&
           campaign->IsFriendCampainTarget(user.UserId);
}

void UI_StreetQuestRequestFriendListItem::ShowWay() {
    const bool isOpen = !interval;
    goButton->isInteractable = isOpen;
    firstTimeGo->SetActive(isOpen && IsRewarded(*shown));
    const auto& banner = StreetManager::I()->Top().FriendMessageMiniBanner;
    friendMessageStatus->ChangeState(banner ? banner->FriendMessage : nullptr, shown->FriendMessageStatus,
                                     isOpen && !TutorialManager::I()->IsTutorialPlaying);
    // An interval that has already run out leads through UpdateExpiredText back into ShowWay. That
    // ends after one round, because interval is null by then.
    if (isOpen) goButtonText->text = Format("<size=20>{0}</size>", TextOf(Message::TOWN_FRIEND_SEND_POMM));
    else UpdateExpiredText();
}

void UI_StreetQuestRequestFriendListItem::OnFrame() {
    const auto street = StreetManager::I();
    if (interval && street && !street->StreetTimeCheckStop) UpdateExpiredText();
}

void UI_StreetQuestRequestFriendListItem::UpdateExpiredText() {
    if (const int rest = interval->RemainInterval()) {
        goButtonText->text =
            TextOf(Message::COMMON_TIME_WAIT,
                   Format("<size=22>{0}</size>", TimeManager::SetRemainTime(TimeSpan::FromSeconds(rest))));
        return;
    }
    // Taken out of the shared store as well, or the next Setup would find the old interval there
    // again. It must happen before ShowWay, which looks only at this row's own pointer.
    StreetManager::I()->IntervalFriends.Remove(shown->UserId);
    interval = nullptr;
    ShowWay();
}

void UI_StreetQuestRequestFriendListItem::OnClickButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onButton();
}

}
