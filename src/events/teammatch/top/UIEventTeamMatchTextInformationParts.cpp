/*
 * Compares the ranking in the response with what was saved at the last visit and plays a ribbon
 * for each difference worth telling. PerformInformation gathers the views of two creators into a
 * map sorted by priority and gives it to PerformInformationAsync, which shows them one by one.
 * Gathering isn't free of effects: CreateHighScoreView also removes cheered members from the saved
 * data, so calling it again for the same ranking can give other texts.
 */
#include "events/teammatch/top/UIEventTeamMatchTextInformationParts.h"
#include "core/text/Colored.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "data/save/SaveData.h"
#include "engine/animation/Animator.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"

namespace Orbwell {

using NewsText = Message_TeamMatchEventCommon;

// Views sorts with std::greater, so 30 is played before 20 and 20 before 10.
constexpr int OF_CHEERED = 30, OF_OTHERS = 20, OF_CLOSE_RACES = 10;  // the higher first

Routine UIEventTeamMatchTextInformationParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>,
                                                    Ref<EventTopDataBase> resource) {
    look = Ref<EventTeamMatchOutGameData>::From(resource);
    ribbon->SetActive(false);
    UiEventNotificationCenter::I().AddEventListener(PerformHighScoreKey,
                                                    {this, &UIEventTeamMatchTextInformationParts::PerformInformation});
    return {};
}

// Nothing is new on a first visit. The screen tells the news: this part sleeps while a dialog hides it.
void UIEventTeamMatchTextInformationParts::PerformInformation(const UiEventNotification& notification) {
    const auto visits = Ref<EventTeamMatchTopUiManager>::From(notification.sender);
    const Net::TeamMatchEventTop& event = *notification.eventTopResponse->TeamMatchEvent;
    // Both creators use the player's user and look without a check of their own, so this has to
    // stay ahead of them.
    if (!visits || !visits->HasPrevSaveData() || !look || !event.GetMyUser()) return;
    Views views;  // equal ones stay in their order
    for (const auto& view : CreateHighScoreView(event, *visits)) views.emplace(view.Priority, view);
    for (const auto& view : CreateCloseScoreUserView(event, *visits)) views.emplace(view.Priority, view);
    // There is one ribbon for all the news, so an earlier run must end before another begins to
    // fill it.
    performing.Stop();
    // The routine belongs to the sender but uses members of this part, which is why OnDestroy has
    // to stop it.
    if (!views.empty()) performing = visits->StartRoutine(PerformInformationAsync(std::move(views)));
}

std::string UIEventTeamMatchTextInformationParts::ColoredName(const Net::TeamMatchEventRankUser& user) const {
    // The name is escaped before it is coloured, so tags in a player's name appear as text while
    // those of the colour still work.
    return Colored(look->highScoreUserNameColors.at(std::size_t(user.GroupType)), EscapeTags(user.Name));
}

// Makes a view for each member other than the player whose score is now above the one remembered.
// It reads the cheer before deleting it, as the prefix, icon and priority depend on it.
std::vector<UIEventTeamMatchTextInformationParts::TextInformationView>
UIEventTeamMatchTextInformationParts::CreateHighScoreView(const Net::TeamMatchEventTop& event,
                                                          EventTeamMatchTopUiManager& visits) const {
    const MessageManager& texts = *MessageManager::I();
    const auto player = event.GetMyUser();
    std::vector<TextInformationView> views;
    for (const Net::TeamMatchEventRankUser& user : event.RankUsers) {
        // An equal score is no news; it has to be higher.
        if (user.MemberId == player->MemberId || user.Score <= visits.GetPreviousHighScore(user.MemberId)) continue;
        // With the switch off, a cheered member is announced like the others, by team, yet the
        // cheer is still used up below.
        const bool isCheered = enableCheeredMemberHighScore && visits.IsCheeredMember(user.MemberId);
        const std::string_view who = isCheered                             ? NewsText::TEAM_MATCH_CHEERED_PREFIX
                                     : user.GroupType == player->GroupType ? NewsText::TEAM_MATCH_MY_TEAM_MEMBER
                                                                           : NewsText::TEAM_MATCH_RIVAL_TEAM_MEMBER;
        views.push_back({.Text = texts.GetSubMessage(NewsText::TEAM_MATCH_TEAM_HIGHSCORE_UPDATE,
                                                     texts.GetSubMessage(who), ColoredName(user)),
                         .BackgroundSprite = look->textPerformRibbons.at(std::size_t(user.GroupType)),
                         .IconEnum = isCheered ? IconType::Cheered : IconType::None,
                         .Priority = isCheered ? OF_CHEERED : OF_OTHERS});
        // A cheer counts for one new high score; without this the same member would come first
        // again at the next one.
        visits.DeleteCheeredMemberIdWithSave(user.MemberId);
    }
    // Once after the loop rather than for each member.
    SaveData::Save();
    return views;
}

// Unless the two were neighbours before.
std::vector<UIEventTeamMatchTextInformationParts::TextInformationView>
UIEventTeamMatchTextInformationParts::CreateCloseScoreUserView(const Net::TeamMatchEventTop& event,
                                                               const EventTeamMatchTopUiManager& visits) const {
    const auto player = event.GetMyUser();
    std::vector<TextInformationView> views;
    // Starts at the second user, so that i - 1 is valid; a list of one or none gives no views.
    // Pairs are neighbours in RankUsers, so the list has to be in order of rank.
    for (std::size_t i = 1; i < event.RankUsers.size(); ++i) {
        const auto &upper = event.RankUsers[i - 1], &below = event.RankUsers[i];
        // Former ranks 4 and 5 give 4 + 1 == 5 and are skipped. Former ranks 4 and 7, or 5 and 4
        // after the two have changed places, still count as news.
        if (!EventTeamMatchUtility::IsUserHot(upper, below, *player, look->closeScoreThreshold) ||
            visits.GetPreviousRank(upper.MemberId) + 1 == visits.GetPreviousRank(below.MemberId))
            continue;
        views.push_back(
            {.Text = MessageManager::I()->GetSubMessage(NewsText::TEAM_MATCH_CLOSE_SCORE, ColoredName(below)),
             .BackgroundSprite = look->textPerformRibbons.at(std::size_t(below.GroupType)),
             .IconEnum = IconType::Hot,
             .Priority = OF_CLOSE_RACES});
    }
    return views;
}

// Takes the views by value, so that they live in the routine for as long as it waits between
// ribbons.
Routine UIEventTeamMatchTextInformationParts::PerformInformationAsync(Views views) {
    // The wait comes before each ribbon is filled in, so news that falls into a time when this
    // part is hidden is held back rather than lost.
    for (const auto& [priority, view] : views) {
        while (!Object().IsActiveInHierarchy()) co_await NextFrame();
        ribbonImage->sprite = view.BackgroundSprite;
        ribbonText->text = view.Text;
        // The icon's number is its index, and the loop also turns off the icon of the ribbon
        // before.
        for (int i = 0; i < int(iconObjects.size()); ++i)
            iconObjects[std::size_t(i)]->SetActive(i == int(view.IconEnum));
        // Shown after sprite, text and icon are set, so the content of the last ribbon doesn't
        // flash up. It then stays active until the last view has been played.
        ribbon->SetActive(true);
        co_await ribbonAnimator->PlayOnce("Perform");
    }
    ribbon->SetActive(false);
}

}
