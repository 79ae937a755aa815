/*
 * Keeps two parts of the team match top in step with the running challenge: the own team's board
 * and the rivals' badge. Each SetUp registers handlers with the manager, then shows or hides its
 * part for the challenge in the response. Later starts and ends arrive through those handlers. The
 * own part fills its board asynchronously, so it checks its mission again after loading; the rival
 * part only swaps a sprite and needs no wait.
 */
#include "events/teammatch/challenges/TeamMatchChallengeParts.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Graphic.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/teammatch/challenges/UIEventTeamMatchChallengeBoard.h"
#include "events/teammatch/top/EventTeamMatchTopManager.h"
#include "events/teammatch/top/TeamMatchSaveData.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/map/StandbyBonus.h"
#include "model/player/User.h"

namespace Orbwell {

// ---- The own team

Routine UIEventTeamMatchChallengeInformationParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                         Ref<EventTopDataBase> resource) {
    using This = UIEventTeamMatchChallengeInformationParts;
    // The handlers are added before the first wait, so a challenge that starts or ends while the
    // board loads isn't missed.
    const auto manager = EventTeamMatchTopManager::I();
    manager->onChallengeStart.Add(this, &This::OnChallengeMissionStart);
    manager->onChallengeEnd.Add(this, &This::OnChallengeMissionEnd);
    manager->onTimeUpdate.Add(this, &This::OnUpdateTime);
    top = response;
    look = Ref<EventTeamMatchOutGameData>::From(resource);
    challengeMission = top->TeamMatchEvent->CurrentChallengeMission();
    // A challenge without a current step has nothing left to show, so it is treated as if there
    // were none.
    if (challengeMission && !challengeMission->CurrentMissionStep()) challengeMission = nullptr;
    if (challengeMission) co_await FillBoard();
    // The member is read again after the wait: if the challenge ended while the board was loading,
    // it is null by now and the part stays hidden.
    Show(bool(challengeMission));
}

Routine UIEventTeamMatchChallengeInformationParts::FillBoard() {
    if (!look) co_return;
    co_await challengeBoard->SetUp(challengeMission, look->challengeBoardDataABString, look->ChallengeBadgeData);
    // Has to follow the board's SetUp, which ends by switching the bonus mark off.
    OnUpdateChara();
}

// The mark is on if the current partner is among the standby charas and carries the challenge's
// bonus id. With partner 7 and bonus 40, a chara 7 without 40 doesn't count, nor does a chara 8
// with it. Needs the response that SetUp stores.
void UIEventTeamMatchChallengeInformationParts::OnUpdateChara() {
    const int partner = GlobalDataManager::I()->User().CharaId;
    const int bonus = top->TeamMatchEvent->ChallengeStandbyBonusId;
    challengeBoard->UpdateStandbyBonus(std::ranges::any_of(top->StandbyCharas, [=](const Net::StandbyChara& chara) {
        return chara.CharaId == partner &&
               std::ranges::count(chara.StandyBonusParams, bonus, &Net::StandbyBonusParam::Id);
    }));
}

void UIEventTeamMatchChallengeInformationParts::OnUpdateTime() {
    if (challengeMission) challengeBoard->UpdateRemainTime(*challengeMission);
}

// This part may sleep while a dialog hides it, so the manager runs what takes time.
void UIEventTeamMatchChallengeInformationParts::OnChallengeMissionStart(Mission mission) {
    // Ends an earlier ShowNew that may still be loading, so that two routines don't fill the same
    // board.
    showing.Stop();
    showing = EventTeamMatchTopManager::I()->StartRoutine(ShowNew(mission));
}

Routine UIEventTeamMatchChallengeInformationParts::ShowNew(Mission started) {
    challengeMission = started->CurrentMissionStep() ? started : nullptr;
    // Hides the part at once, so the previous challenge isn't seen while the board is being
    // filled.
    Show(false);
    if (!challengeMission) co_return;
    co_await FillBoard();
    // OnChallengeMissionEnd may have cleared the member during the wait. Then nothing fades in and
    // no progress is saved for a challenge that was never shown.
    if (challengeMission != started) co_return;
    FadeIn();
    TeamMatchSaveData::SaveChallengeMissionProgress(started->OrderNo, started->ClearedStepCount());
    SaveData::Save();
}

void UIEventTeamMatchChallengeInformationParts::OnChallengeMissionEnd(Mission) {
    // Clearing the member also tells a ShowNew that is still loading to give up. Without a
    // challenge there is nothing to fade out.
    if (std::exchange(challengeMission, nullptr)) FadeOut();
}

// ---- The rivals

Routine UIEventTeamMatchRivalChallengeInformationParts::SetUp(Ref<RectTransform>,
                                                              Shared<Net::EventTopResponse> response,
                                                              Ref<EventTopDataBase> resource) {
    using This = UIEventTeamMatchRivalChallengeInformationParts;
    const auto manager = EventTeamMatchTopManager::I();
    manager->onChallengeStart.Add(this, &This::OnChallengeMissionStart);
    manager->onChallengeEnd.Add(this, &This::OnChallengeMissionEnd);
    // The event brings the transform first and the camera second, while SetUpFollowObject takes
    // them the other way round.
    const auto follow = [this](const UiEventNotification& said) {
        followObjectController->SetUpFollowObject(said.args.at(1).As<Ref<Camera>>(),
                                                  said.args.at(0).As<Ref<Transform>>());
    };
    UiEventNotificationCenter::I().AddEventListener(SetFollowObjectKey, {this, follow});
    look = Ref<EventTeamMatchOutGameData>::From(resource);
    const auto mission = response->TeamMatchEvent->CurrentChallengeMission();
    // Here the rivals' own step decides, so this part can be shown when the own team's part isn't,
    // and the reverse.
    const bool isShown = mission && mission->RivalCurrentMissionStep();
    if (isShown) ShowBadge(*mission);
    Show(isShown);
    return {};
}

void UIEventTeamMatchRivalChallengeInformationParts::ShowBadge(const Net::TeamMatchEventChallengeMission& mission) {
    // Without a look, the badge keeps the sprite it has.
    if (look) badgeImage->sprite = NextBadge(look->ChallengeBadgeData, mission, mission.RivalClearedStepCount());
}

void UIEventTeamMatchRivalChallengeInformationParts::OnChallengeMissionStart(
    Shared<Net::TeamMatchEventChallengeMission> mission) {
    if (!mission->CurrentMissionStep()) return Show(false);
    // The sprite is set before the fade begins, so the old badge doesn't show through.
    ShowBadge(*mission);
    FadeIn();
}

}
