/*
 * Runs the message campaigns, one after the other in a circle. PassCampaign is called as time goes
 * by and moves Running on when the term is over. LetBring puts a new message into Received, and
 * reading it takes its mark away, which the badge on the banner follows. The campaign that
 * Cards.cpp looks after uses the same messages, but takes its contents and its badge from
 * FriendCards.
 */
#include "standin/friendmessage/Messages.h"
#include "core/util/Collections.h"
#include "model/social/Friend.h"
#include "model/town/StreetTop.h"
#include "standin/StandIn.h"
#include "standin/friendmessage/Cards.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"
#include "standin/world/Roster.h"
#include "standin/world/Terms.h"

namespace Orbwell {

using namespace Net;

constexpr double HOURS_BETWEEN_MESSAGES = 6;
constexpr int DAYS_OF_CAMPAIGN = 9;  // after which the player can read what has come
// Longer than DAYS_OF_CAMPAIGN: LetBring stops after day 9, and until day 16 the messages can
// still be read.
static const Term CAMPAIGN_TERM{.name = "friendmessages", .days = 16};

SERIALIZER(FriendMessages, Running, Campaigns, Layouts, Phrases, Received, NextAt)

FriendMessages& FriendMessages::I() { return StandIn::I().Kept<FriendMessages>("friendmessages"); }

// When one campaign is over, the next begins.
static void PassCampaign() {
    FriendMessages& all = FriendMessages::I();
    if (!all.Running) return;
    if (CAMPAIGN_TERM.Passed()) {
        const int last = all.Running;
        // Set aside before the rest begins anew and put back afterwards, so that messages outlast
        // the change. Only those of the campaign that has just ended are dropped then.
        auto received = std::move(all.Received);  // those of the file are for the first time
        BeginAnew(all, "friendmessages", CAMPAIGN_TERM.BeganAt());
        // Goes round: of three campaigns, 1 is followed by 2, 2 by 3, and 3 by 1, as 3 % 3 + 1 is
        // 1. This needs ids that run from 1 without a gap.
        all.Running = last % int(all.Campaigns.size()) + 1;
        if (all.Running == FriendCards::I().CampaignId) FriendCards::I().ReleaseFrom(CAMPAIGN_TERM.BeganAt());
        all.Received = std::move(received);
        all.Received.RemoveIf([=](const UserFriendMessage& message) { return message.FriendMessageId == last; });
    }
    // Done at each call and not just at a change, so the dates always follow the present term.
    for (FriendMessage& campaign : all.Campaigns) {
        campaign.EndAt = CAMPAIGN_TERM.BeganAt().AddDays(DAYS_OF_CAMPAIGN);
        campaign.AccessEndAt = CAMPAIGN_TERM.EndAt();
    }
}

Shared<FriendMessage> FriendMessages::Campaign(int id) const { return FindKept(Campaigns, std::uint64_t(id)); }

Shared<MiniBanner> FriendMessages::Banner() const {
    if (!Running) return nullptr;
    const auto banner = std::make_shared<MiniBanner>();
    banner->FriendMessage = Campaign(Running);
    banner->AssetName = "friend_message_banner";
    for (const UserFriendMessage& message : Received)
        banner->BadgeCount += message.FriendMessageId == Running && message.IsNewItem;
    // Replaces the count of messages: a card message is gone once it's read, while its card stays
    // new until the player looks at it.
    if (Running == FriendCards::I().CampaignId) banner->BadgeCount = FriendCards::I().NewCount();
    return banner;
}

// LetBring asks this too, so a friend has at most one unread message of the running campaign
// waiting.
Shared<UserFriendMessage> FriendMessages::BroughtFrom(int friendId) const {
    return Find(Received, [&](const UserFriendMessage& message) {
        return message.FriendMessageId == Running && message.IsNewItem && message.FromUserId == friendId;
    });
}

void FriendMessages::LetBring(int friendId) {
    const DateTime now = DateTime::UtcNow();
    const OtherPlayer* const sender = Roster::I().Find(friendId);
    // The order matters. Running is tested before its campaign is looked up, and TakeDue comes
    // last, so that it's reached only when nothing else stands against a message.
    if (!sender || !Running || Campaign(Running)->EndAt.ToUtc() <= now || BroughtFrom(friendId) || !TakeDue(NextAt))
        return;
    // One time for all friends together: when one has brought something, the others wait six hours
    // as well.
    NextAt = now.AddHours(HOURS_BETWEEN_MESSAGES);
    UserFriendMessage news{.Id = int(ThePlayer().NewId()),
                           .FriendMessageId = Running,
                           .IsNewItem = true,
                           .FromUserId = friendId,
                           .CharaId = sender->Who->CharaId};
    if (Running == FriendCards::I().CampaignId) {
        const auto card = FriendCards::I().NextToCome();
        news.FriendMessageLayoutId = card->FriendMessageLayoutId;
        news.BackgroundAssetName = card->AssetName;
    } else {
        // The number of messages received picks both parts. The layout changes with each message,
        // the phrase after a full round of layouts: with 4 layouts and 3 phrases, 9 messages give
        // layout index 1 and phrase index 2.
        const FriendMessageLayout& layout = Layouts[Received.size() % Layouts.size()];
        const FriendMessagePhrase& phrase = Phrases[Received.size() / Layouts.size() % Phrases.size()];
        news.FriendMessageLayoutId = layout.Id;
        news.BackgroundAssetName = layout.BackgroundAssetName;
        news.FriendMessagePhraseId = phrase.Id;
        news.MessageAsset = phrase.MessageAsset;
    }
    Received.Add(news);
}

static void ListMessages(const FriendMessageListRequest& request, FriendMessageListResponse& response) {
    response.FriendMessage = FriendMessages::I().Campaign(request.FriendMessageId);
    response.Friends = Roster::I().Friends();
    // Messages of other campaigns may be in Received too, so the list is made from those that
    // match the request.
    response.UserFriendMessages = {};
    for (const UserFriendMessage& message : FriendMessages::I().Received)
        if (message.FriendMessageId == request.FriendMessageId) response.UserFriendMessages.Add(message);
}

static void ReadMessage(const FriendMessageReadRequest& request, FriendMessageReadResponse& response) {
    response.UserFriendMessage = FindKept(FriendMessages::I().Received, std::uint64_t(request.UserFriendMessageId));
    // Has to come before the banner is made, or the badge would still count this message.
    response.UserFriendMessage->IsNewItem = false;
    response.FriendMessageMiniBanner = FriendMessages::I().Banner();
}

static void OfferTemplates(const FriendMessageTemplatesRequest& request, FriendMessageTemplatesResponse& response) {
    const OtherPlayer* const receiver = Roster::I().Find(request.ToUserId);
    // An unknown receiver isn't refused here, he just counts as no best friend.
    response.IsBestFreind = receiver && receiver->Who->IsBestFriend;
    response.FriendMessageLayouts = FriendMessages::I().Layouts;
    response.FriendMessagePhrases = FriendMessages::I().Phrases;
}

static const StandIn::Scripts FRIEND_MESSAGE_SCRIPTS([](StandIn& standIn) {
    standIn.OnTime(&PassCampaign);
    // Cards.cpp adds to the responses of these three requests and relies on what is put into them
    // here.
    standIn.On<FriendMessageListApi>(&ListMessages);
    standIn.On<FriendMessageReadApi>(&ReadMessage);
    standIn.On<FriendMessageTemplatesApi>(&OfferTemplates);
    standIn.Also<StreetTopApi>([](const auto&, StreetTopResponse& response) {
        response.FriendMessageMiniBanner = FriendMessages::I().Banner();
    });
});

}
