/*
 * Shows a party's result in two phases. Prepare loads the layout that the result names,
 * instantiates it and has Setup fill it behind a hidden root. Play then runs the shared gauge, the
 * judging effect, the members' rows and, after a click, the points the player has earned. Setup
 * keeps the result that Play reads later, so it has to be over before Play starts.
 */
#include "events/party/PartyEventResultSequence.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/device/Input.h"
#include "engine/ui/control/Selectable.h"
#include "events/party/EarnedEventPointWidget.h"
#include "events/party/PartyMembers.h"
#include "events/party/TotalResultGauge.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/player/User.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/StageMissionInGame.h"
#include "result/LoadQuietly.h"

namespace Orbwell {

Routine PartyEventResultSequence::Prepare(Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen) {
    // The later steps dereference all three without asking again. Where one is missing, resultUI
    // stays null and PlayResultSequence hands back an empty routine.
    if (!result->PartyProgress || !result->PartyLobbyInfo || !result->PartyLobbyInfo->PartyEventMission) co_return;
    const auto layout = co_await LoadQuietly<UIPartyEventResult>(result->UiLayoutAssetName);
    if (!layout.value) co_return;
    resultUI = Utility::Instantiate(*layout.value, Object());
    co_await resultUI->Setup(result, screen);
}

// ---- Getting ready

Routine UIPartyEventResult::Setup(Shared<Net::PartyEventResult> gameResult, Ref<UIResultControl> screen) {
    result = std::move(gameResult);
    // The avatars load one after another across several suspensions, and until the last is there
    // the layout would show half filled.
    uiRoot->SetActive(false);
    const auto& members = result->PartyLobbyInfo->PartyEventUsers;
    // A seat beyond the members gets null, which hides its avatar. PlayerColors needs an entry for
    // each avatar, as at() throws otherwise.
    for (std::size_t seat = 0; seat < avatars.size(); ++seat)
        co_await avatars[seat]->Prepare(seat < members.size() ? members.Share(seat) : nullptr, PlayerColors.at(seat));
    totalResultWidget->Prepare(*result, PlayerColors);
    PrepareRows();
    earnedEventPointWidget->Prepare(result, screen);
    uiRoot->SetActive(true);
}

void UIPartyEventResult::PrepareRows() {
    const Net::PartyLobbyInfo& lobby = *result->PartyLobbyInfo;
    std::vector<std::pair<std::size_t, Shared<Net::InGameMissionProgress>>> seats;
    // Members beyond the last colour or without progress get no row, so seats may be shorter than
    // the party.
    for (std::size_t seat = 0; seat < std::min(lobby.PartyEventUsers.size(), PlayerColors.size()); ++seat)
        if (const auto own = result->PartyProgress->FindTargetUsersMissionProgress(lobby.PartyEventUsers[seat].UserId))
            seats.emplace_back(seat, own);
    // The negated value puts the highest first, and the lower seat wins a tie: 30, 50 and 50 in
    // seats 0, 1 and 2 give the order 1, 2, 0.
    std::ranges::sort(seats, {}, [](const auto& seat) { return std::pair(-seat.second->MissionValue, seat.first); });

    const auto& mission = lobby.PartyEventMission->StageMission;
    for (std::size_t row = 0; row < widgetItems.size(); ++row) {
        widgetItems[row]->Object().SetActive(row < seats.size());
        if (row >= seats.size()) continue;
        const auto& [seat, progress] = seats[row];
        // Whoever equals the first row's value is marked as MVP, so a tie marks several rows.
        widgetItems[row]->Prepare(lobby.PartyEventUsers[seat], PlayerColors[seat], *progress,
                                  mission ? mission->UnitText : "",
                                  progress->MissionValue == seats.front().second->MissionValue);
    }
}

// ---- One thing after the other

Routine UIPartyEventResult::Play() {
    for (const auto& avatar : avatars) avatar->PlayAnimation("PoseStart");
    co_await totalResultWidget->Progress();
    co_await PerformResultJudge();

    eachUserResultWidget->SetActive(true);
    Applaud(result->PartyProgress->MvpUserIds(), true);
    co_await WaitForGoToButtonClick();

    eachUserResultWidget->SetActive(false);
    earnedEventPointWidget->Object().SetActive(true);
    // From here the applause is for the player, whoever was best. MVP signs shown before stay as
    // they are.
    Applaud({GlobalDataManager::I()->User().Id}, false);
    co_await earnedEventPointWidget->Perform();
}

Routine UIPartyEventResult::PerformResultJudge() {
    // A step past the last effect stays on the last: with 4 effects, step 5 gives grade 3. There
    // has to be at least one effect, since clamp needs an upper bound that is not below 0.
    const int grade = std::clamp(int(result->GetMissionStep()), 0, int(judgeEffects.size()) - 1);
    for (const auto& avatar : avatars) avatar->PlayAnimation(fmt::format("SuccessGrade{}", grade));
    const Ref<GameObject> effect = judgeEffects[std::size_t(grade)];
    effect->SetActive(true);
    if (grade > 0) PlaySE(SE_ID::SCOREATTACK_RESULT_HIGHSCORE);
    co_await Seconds(performanceDuration);
    effect->SetActive(false);
}

void UIPartyEventResult::Applaud(const std::vector<int>& userIds, bool isMvp) {
    for (const auto& avatar : avatars) {
        const bool isMeant = std::ranges::count(userIds, avatar->UserId()) > 0;
        avatar->PlayAnimation(isMeant ? "Reward" : "ApplauseMyPomm");
        if (isMeant && isMvp) avatar->ShowMvp();
    }
}

Routine UIPartyEventResult::WaitForGoToButtonClick() {
    // The handler holds its own share of the flag, which make_shared starts as false.
    const auto isClicked = std::make_shared<bool>();
    goToNextButton->Object().SetActive(true);
    goToNextButton->onClick.Add([isClicked] { *isClicked = true; });
    co_await Until([&] { return *isClicked || Input::I().IsBackKeyDown(); });
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    goToNextButton->onClick.RemoveAll();
    goToNextButton->Object().SetActive(false);
}

}
