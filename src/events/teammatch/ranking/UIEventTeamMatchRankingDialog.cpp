/*
 * Fills the ranking dialog with one row for each member and scrolls to the player's row. Two parts
 * open it. Today's passes on the members of the current response, spreads the balloons on opening
 * and brings them back on closing. That of a past day shows members and a day id which an event
 * has delivered earlier, and reloads the top on closing. SetDay has to run before SetUp, because
 * the rows are built with the flag that it sets.
 */
#include "events/teammatch/ranking/UIEventTeamMatchRankingDialog.h"
#include "core/text/InChinese.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionCommon_Normal.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingListItem.h"
#include "events/teammatch/top/EventTeamMatchTopModelManager.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;

// ---- The dialog

Routine UIEventTeamMatchRankingDialog::SetUp(UiEventNotification top, Members members, Action<> onClosing) {
    SetStartCloseAction(std::move(onClosing));
    const auto data = Ref<EventTeamMatchOutGameData>::From(top.eventTopResource);
    if (data && data->rankingHeaderSprite) headerImage->sprite = data->rankingHeaderSprite;
    // Without a look the rows keep the builder's default colours and the template's pictures.
    const auto look = (co_await LoadRowLook(top.eventTopResource)).value;

    const Net::TeamMatchEventTop& match = *top.eventTopResponse->TeamMatchEvent;
    const auto player = match.GetMyUser(members);
    const auto visits = EventTeamMatchTopManager::I()->EventTopUiManager();
    int placeOfPlayer = 0;
    for (std::size_t i = 0; i < members.size(); ++i) {
        UIEventTeamMatchRankingListItemBuilder row{members[i]};
        if (look) row.SetLook(*look);
        row.SetScores(match);
        row.SetTeamwork(match, player);
        // Has to follow SetTeamwork, which would otherwise offer the cheer again.
        if (isPast) row.cheer.reset();
        // SetScores leaves the rank empty for a member without points, so such a row shows no
        // change. Neither does one whose earlier rank isn't above 0.
        if (const int before = visits->GetPreviousRank(row.user.MemberId); row.rank && before > 0)
            row.SetRankChange(before);
        // The race is measured against the member directly above, so the first row can't be hot.
        row.isHot = data && player && i > 0 &&
                    EventTeamMatchUtility::IsUserHot(members[i - 1], row.user, *player, data->closeScoreThreshold);
        rowTemplate.Instantiate(listItemRoot->Object()).SetUp(row);
        // If the player isn't among the members, this stays 0 and the list starts at its top.
        if (row.user.IsPlayer()) placeOfPlayer = int(i);
    }
    RectTransform& list = listItemRoot->Rectangle();
    // Measured after the loop, since the length depends on the rows that have been added.
    list.sizeDelta.y = listItemRoot->PreferredLength(1);
    const float row = RectOf(rowTemplate->Object()).sizeDelta.y + listItemRoot->spacing;
    const float most = std::max(list.sizeDelta.y - RectOf(*list.Object().Parent()).Size().y, 0.f);
    // With a row step of 100, a list of 2000 and a view of 600, the limit is 1400. Place 5 scrolls
    // to 500, while place 18 stops at 1400 instead of 1800. A list shorter than its view has the
    // limit 0 and stays put.
    list.position.y = std::min(row * float(placeOfPlayer), most);
}

// Where the logo would be, each balloon tells how that day has ended.
void UIEventTeamMatchRankingDialog::SetDay(int dayId) {
    isPast = true;
    headerText->text = Format(InChinese("{0}日目の結果"), dayId);
    headerImage->Object().SetActive(false);
}

// ---- Today's

Routine UIEventTeamMatchRankingParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                            Ref<EventTopDataBase>) {
    const MessageManager& messages = *MessageManager::I();
    const Net::TeamMatchEventTop& match = *response->TeamMatchEvent;
    const auto player = match.GetMyUser();
    rankingText->text = player && !player->IsEventNotPlayed()
                            ? messages.GetSubMessage(MatchText::TEAM_MATCH_TEAM_CULLENT_MY_RANK, player->Rank)
                            : messages.GetSubMessage(MatchText::TEAM_MATCH_NO_PLAY);
    // A team of one has nobody to cheer, even with cheers left. Later changes come through the
    // event below, which a row sends with false once the last cheer is used.
    badge->SetActive(match.SupportCnt > 0 && match.GetMyTeamUsers().size() > 1);
    const auto update = [this](const UiEventNotification& said) { badge->SetActive(said.args.at(0).As<bool>()); };
    UiEventNotificationCenter::I().AddEventListener(UpdateRankingButtonBadge, {this, update});
    return {};
}

// Looked up anew at each use, as the current direction may have changed or be of another kind.
// Callers test for null before they move anything.
static Ref<EventTeamMatchTopModelDirectionCommon_Normal> Flight() {
    return Ref<EventTeamMatchTopModelDirectionCommon_Normal>::From(
        EventTeamMatchTopManager::I()->EventTopModelManager()->CurrentDirection());
}

Routine UIEventTeamMatchRankingParts::SetUpDialog(UiEventNotification notification) {
    return dialog->SetUp(notification, notification.eventTopResponse->TeamMatchEvent->RankUsers, [] {
        if (!Flight()) return;
        Flight()->MoveDefaultBalloons();
        Flight()->ZoomInDefaultPosition();
    });
}

void UIEventTeamMatchRankingParts::OnOpenDialog() {
    if (!Flight()) return;
    Flight()->SpreadBalloons();
    Flight()->ZoomOutToRankingPosition();
}

// ---- That of a past day

Routine UIEventTeamMatchRecordRankingParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>,
                                                  Ref<EventTopDataBase>) {
    // The sender must give the members first and the day id second, and do so before the dialog
    // opens. Until then the list is empty and the day is 0.
    const auto keep = [this](const UiEventNotification& said) {
        users = said.args.at(0).As<UIEventTeamMatchRankingDialog::Members>();
        dayId = said.args.at(1).As<int>();
    };
    UiEventNotificationCenter::I().AddEventListener(SetUsersEventKey, {this, keep});
    return {};
}

Routine UIEventTeamMatchRecordRankingParts::SetUpDialog(UiEventNotification notification) {
    // Worked out now and captured by value, so that closing needs nothing more from the
    // notification.
    const bool isAccessible = !notification.eventTopResponse->Event->IsAccessExpire();
    dialog->SetDay(dayId);
    return dialog->SetUp(notification, users,
                         [isAccessible] { EventTeamMatchTopManager::I()->ReloadAll(isAccessible); });
}

}
