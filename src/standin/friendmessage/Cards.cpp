/*
 * Keeps the player's collection of cards and answers the requests about it. A card turns from
 * NotReleased to NotPossessed when its date comes, and to Possessed when a message that brings it
 * is read. All of this is kept in one FriendCards, reached through I(). The list, template, read
 * and send handlers do nothing for a campaign other than CampaignId, and the first three complete
 * a response that Messages.cpp has begun.
 */
#include "standin/friendmessage/Cards.h"
#include "core/util/Collections.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "standin/StandIn.h"
#include "standin/friendmessage/Messages.h"
#include "standin/world/Newcomer.h"

namespace Orbwell {

using namespace Net;
using enum UserFriendCardStatus;

SERIALIZER(FriendCards, CampaignId, Cards, Sent)

FriendCards& FriendCards::I() {
    // Cards come out here, on access, so no timer is needed and no caller sees a card still locked
    // after its date.
    FriendCards& all = StandIn::I().Kept<FriendCards>("friendcards");
    for (UserFriendCard& card : all.Cards)
        if (card.Status == NotReleased && card.ReleaseAt <= DateTime::Now()) card.Status = NotPossessed;
    return all;
}

// Callers change the card through the result, so it has to be the kept one. An unknown id ends in
// a refusal and not in null.
Shared<UserFriendCard> FriendCards::Find(int layoutId) const {
    for (std::size_t i = 0; i < Cards.size(); ++i)
        if (Cards[i].FriendMessageLayoutId == layoutId) return Cards.Share(i);
    throw StandIn::Refusal{.message = "没有这张卡片"};
}

void FriendCards::ReleaseFrom(DateTime campaign) {
    FriendCards file;
    StandIn::I().ReadFile("/records/friendcards", file, campaign);
    // Leaves only the cards that the file itself holds back; all others keep their present status.
    file.Cards.RemoveIf([](const UserFriendCard& card) { return card.Status != NotReleased; });
    for (UserFriendCard& own : Cards)
        for (const UserFriendCard& later : file.Cards)
            if (own.FriendMessageLayoutId == later.FriendMessageLayoutId && own.Status != Possessed) {
                // Cards that the player has stay his. One that he lacks is locked again until its
                // new date, and if that has passed already, the next call of I() opens it.
                own.Status = NotReleased;
                own.ReleaseAt = later.ReleaseAt;
            }
}

int FriendCards::NewCount() const {
    return int(std::ranges::count_if(Cards, [](const auto& card) { return card.IsNew; }));
}

// The released card with the smallest Amount, and on a tie the first in the list, as the
// comparison is strict: amounts of 2, 0, 0 give the second card.
Shared<UserFriendCard> FriendCards::NextToCome() const {
    Shared<UserFriendCard> next;
    for (const auto& card : SharesOf(Cards))
        if (card->Status != NotReleased && (!next || card->Amount < next->Amount)) next = card;
    return next;
}

static void ListCards(const FriendMessageListRequest& request, FriendMessageListResponse& response) {
    const FriendCards& all = FriendCards::I();
    if (request.FriendMessageId != all.CampaignId) return;
    response.UserFriendCards = all.Cards;
    response.CollectableAmount = int(all.Cards.size());
    // FriendMessage has been filled in by ListMessages, so that handler must run first.
    response.LastReleasedAt = response.FriendMessage->StartAt;
    for (const UserFriendCard& card : all.Cards) {
        response.CurrentAmount += card.Status == Possessed;
        // The earliest date among the locked cards. A default DateTime means that none has been
        // found so far, and it stays when all are out.
        DateTime& next = response.NextReleasedAt;
        if (card.Status != NotReleased) response.LastReleasedAt = std::max(response.LastReleasedAt, card.ReleaseAt);
        else if (next == DateTime() || card.ReleaseAt < next) next = card.ReleaseAt;
    }
}

static void ShowCard(const FriendMessageShowRequest& request, FriendMessageShowResponse& response) {
    response.UserFriendCard = FriendCards::I().Find(request.FriendMessageLayoutId);
    // Set before the banner is made, since its badge counts the cards that are still new.
    response.UserFriendCard->IsNew = false;
    response.FriendMessageMiniBanner = FriendMessages::I().Banner();
}

// What a pomm has brought goes into the collection, once.
static void TakeCard(const FriendMessageReadRequest&, FriendMessageReadResponse& response) {
    // A copy, because the message itself is removed from Received below.
    const UserFriendMessage brought = *response.UserFriendMessage;
    if (brought.FriendMessageId != FriendCards::I().CampaignId) return;
    FriendMessages::I().Received.RemoveIf([&](const UserFriendMessage& message) { return message.Id == brought.Id; });
    const auto card = FriendCards::I().Find(brought.FriendMessageLayoutId);
    response.UserFriendMessage = std::make_shared<UserFriendMessage>(brought);
    // The exchange yields the status from before, so a duplicate isn't a first one and only raises
    // the amounts.
    const bool isFirst = std::exchange(card->Status, Possessed) != Possessed;
    response.UserFriendMessage->IsNewItem = isFirst;
    // A duplicate doesn't take the mark from a card that hasn't been looked at yet.
    card->IsNew = card->IsNew || isFirst;
    ++card->Amount;
    for (CardSender& sender : card->CardSenders)
        if (sender.UserId == brought.FromUserId) return void(++sender.Amount);
    card->CardSenders.Add({.UserId = brought.FromUserId, .Amount = 1});
}

static void SendCard(const CharaQuestOrderToFriendRequest& request, CharaQuestOrderToFriendResponse&) {
    const auto sent = request.UserFriendMessageSubmit;
    if (sent && sent->FriendMessageId == FriendCards::I().CampaignId) FriendCards::I().Sent.Add(*sent);
}

// Each friend has about half of those that are out, and what the player has sent him.
static void OfferCards(const FriendMessageTemplatesRequest& request, FriendMessageTemplatesResponse& response) {
    if (request.FriendMessageId != FriendCards::I().CampaignId) return;
    response.UserFriendCards = {};
    // Copied, since the friend's status is written over the player's own.
    for (UserFriendCard card : FriendCards::I().Cards) {
        // The sum of both ids decides: friend 10 has the cards with even layout ids, friend 11
        // those with odd ones.
        const bool isHis =
            (card.FriendMessageLayoutId + request.ToUserId) % 2 == 0 ||
            std::ranges::any_of(FriendCards::I().Sent, [&](const UserFriendMessageSubmit& sent) {
                return sent.ToUserId == request.ToUserId && sent.FriendMessageLayoutId == card.FriendMessageLayoutId;
            });
        if (card.Status != NotReleased) card.Status = isHis ? Possessed : NotPossessed;
        response.UserFriendCards.Add(card);
    }
}

static void BeginCollection() {
    for (UserFriendCard& card : FriendCards::I().Cards) {
        // Locked cards keep their status, so they still come out on their dates.
        if (card.Status == Possessed) card.Status = NotPossessed;
        card.IsNew = false;
        card.Amount = 0;
        card.CardSenders = {};
    }
}

static const StandIn::Scripts CARD_SCRIPTS([](StandIn& standIn) {
    ForNewcomers(standIn, &BeginCollection);
    standIn.Also<FriendMessageListApi>(&ListCards);
    standIn.On<FriendMessageShowApi>(&ShowCard);
    standIn.Also<FriendMessageTemplatesApi>(&OfferCards);
    standIn.Also<FriendMessageReadApi>(&TakeCard);
    standIn.Also<CharaQuestOrderToFriendApi>(&SendCard);
});

}
