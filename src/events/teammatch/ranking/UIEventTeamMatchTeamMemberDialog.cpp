/*
 * Lists the members of the team whose balloon was chosen, best first. The part hands the balloon's
 * notification to OnClick, and SetUp reads the team from its first argument: 0 is the player's
 * own, anything else the opponent.
 */
#include "events/teammatch/ranking/UIEventTeamMatchTeamMemberDialog.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingListItem.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell {

// When it closes, the scenery goes back.
Routine UIEventTeamMatchTeamMemberDialog::SetUp(UiEventNotification balloon) {
    SetStartCloseAction([balloon] { balloon.Done(); });
    const int index = balloon.args.at(0).As<int>();
    for (int i = 0; i < int(captions.size()); ++i) captions[std::size_t(i)]->SetActive(i == index);
    const auto look = (co_await LoadRowLook(balloon.eventTopResource)).value;

    const Net::TeamMatchEventTop& match = *balloon.eventTopResponse->TeamMatchEvent;
    const auto own = match.GetMyTeamType();
    auto members = SharesOf(match.GetTeamUsers(index == 0 ? own : match.GetOpponentTeamType(own)));
    // Sorted downwards by points, then by the negated rank. With equal points, ranks 3 and 5
    // become -3 and -5, so rank 3 comes first.
    std::ranges::sort(members, std::greater(),
                      [&](const auto& user) { return std::pair(match.GetUserRankPoint(*user), -user->Rank); });
    for (const auto& member : members) {
        UIEventTeamMatchRankingListItemBuilder row{*member};
        if (look) row.SetLook(*look);
        row.SetScores(match);
        // Opponents get no cheer button from this, only the mark that they are playing.
        row.SetTeamwork(match, match.GetMyUser());
        rowTemplate.Instantiate(*listItemRoot).SetUp(row);
    }
}

Routine UIEventTeamMatchTeamOpenMemberParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>,
                                                   Ref<EventTopDataBase>) {
    UiEventNotificationCenter::I().AddEventListener(
        OpenMemberView, {this, [this](const UiEventNotification& balloon) { OnClick(balloon); }});
    return {};
}

}
