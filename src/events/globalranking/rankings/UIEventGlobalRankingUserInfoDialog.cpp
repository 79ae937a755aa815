/*
 * Fills a profile card with one ranked player's score details from the server and opens it. A
 * missing answer or profile leaves it closed.
 */
#include "events/globalranking/rankings/UIEventGlobalRankingUserInfoDialog.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/account/UserProfile.h"
#include "model/event/ranking/EventRankingApi.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"
#include "net/call/WaitForApi.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

Routine UIEventGlobalRankingUserInfoDialog::SetUp(int eventId, Shared<Net::FixedTermRankingEventUser> user) {
    // A card that isn't closed keeps its player, and nothing is asked.
    if (!IsClosed()) co_return;
    Net::EventUserScoreDetailApi api;
    api.Param.EventId = eventId;
    api.Param.UserId = user->UserId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
    if (!answer || !answer.value.Profile) co_return;

    const auto profile = answer.value.Profile;
    // Name and best friend mark come from the ranking entry and replace those in the answer.
    profile->Name = user->UserName;
    profile->IsBestFriend = user->IsBestFriend;
    pointRoot->SetActive(user->IsFriend);
    pointText->text = std::to_string(profile->FriendPoint);
    totalScoreText->text = answer.value.FormattedTotalScore;
    // The card can be set up again, so the rows of the last player go first.
    Utility::DestroyChildren(*scoreInfoRoot);
    const auto& charas = answer.value.TopScoreCharas;
    // Places count from 1, and the flag marks the last row: of three, the third.
    for (std::size_t i = 0; i < charas.size(); ++i)
        scoreInfoItemTemplate.Instantiate(*scoreInfoRoot).Set(charas[i], int(i) + 1, i + 1 == charas.size());
    Open(user->UserId, profile);
}

}
