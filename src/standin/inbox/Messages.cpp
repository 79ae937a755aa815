/*
 * Keeps the player's letters in one record, the one kept as "messages", and answers the menu's
 * requests from it. SendLetter changes the same list that the handlers read, so a new letter
 * appears in the next listing and in the badge's unread count. Listing leaves the flags alone;
 * opening a letter is what marks it as read.
 */
#include "model/inbox/MessageSummary.h"
#include "model/player/Badge.h"
#include "standin/StandIn.h"
#include "standin/inbox/Letters.h"
#include "standin/world/Kept.h"

// What the operators write to the player. It starts as content/server/records/messages.json.
namespace Orbwell {

struct Letter : Net::Model<Letter> {
    int Id = 0;
    std::string Title;
    bool UnReadFlag = true;
    DateTime CreatedAt;
    std::string Body;
    std::string Url;
};

struct Letters : Net::Model<Letters> {
    static Letters& I() { return StandIn::I().Kept<Letters>("messages"); }
    Net::List<Letter> All;
};

SERIALIZER(Letter, Id, Title, UnReadFlag, CreatedAt, Body, Url)
SERIALIZER(Letters, All)

void SendLetter(const std::string& title, const std::string& body) {
    auto& all = Letters::I().All;
    all.RemoveIf([&](const Letter& letter) { return letter.Title == title; });
    int last = 0;
    for (const Letter& letter : all) last = std::max(last, letter.Id);
    // One more than the highest id left: 3 and 7 give 8, and an empty list gives 1. The flag isn't
    // named here, so the letter starts as unread by its default.
    all.Add(Letter{.Id = last + 1, .Title = title, .CreatedAt = DateTime::UtcNow(), .Body = body});
}

// The latest first.
static void ListLetters(const Net::MessageListRequest&, Net::MessageListResponse& response) {
    std::vector<Shared<Letter>> letters = SharesOf(Letters::I().All);
    // Sorts shares, so the kept list stays in its own order. Of two letters with the same time,
    // the higher id comes first.
    std::ranges::sort(letters, std::greater{},
                      [](const auto& letter) { return std::pair(letter->CreatedAt, letter->Id); });
    for (const auto& letter : letters)
        response.MessageSummaries.Add({.Id = letter->Id,
                                       .Title = letter->Title,
                                       .UnReadFlag = letter->UnReadFlag,
                                       .CreatedAt = letter->CreatedAt});
}

static void OpenLetter(const Net::MessageOpenRequest& request, Net::MessageOpenResponse& response) {
    const auto letter = FindKept(Letters::I().All, std::uint64_t(request.MessageId));
    letter->UnReadFlag = false;
    response.MessageBody = letter->Body;
    response.Url = letter->Url;
}

static const StandIn::Scripts MESSAGES_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::MessageListApi>(&ListLetters);
    standIn.On<Net::MessageOpenApi>(&OpenLetter);
    standIn.OnCount([](Net::Badge& badge) {
        badge.UnreadMessageCount = int(std::ranges::count_if(Letters::I().All, &Letter::UnReadFlag));
    });
});

}
