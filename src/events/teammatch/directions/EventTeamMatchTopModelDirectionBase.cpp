/*
 * Gives the sceneries of a match their sky, their riders and the rise of their points. Prepare
 * fetches the past day, if there is one. By it PrepareCharaIdsData fills the ten places and
 * OnSetUp sets up the balloons, so it has to run before both. The sky's height follows the time of
 * day, while the riders' moods follow the points on the boards. For a rise, both boards are first
 * put back with SetupUpPointAnimationParameter, then PlayUpPointPerform counts them up and moves
 * the balloons.
 */
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionBase.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/direction/EventTopBackGroundBase.h"
#include "events/teammatch/directions/EventTeamMatchBalloonsController.h"
#include "events/teammatch/top/EventTeamMatchTopModelManager.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "model/event/EventTop.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "model/player/User.h"
#include "result/SE_ID.h"

namespace Orbwell {

constexpr int TEAM_SEATS = 5;
constexpr float RISE_SECONDS = 1;  // of the points, and then of the balloons
constexpr float NEARLY = 0.001f;

// ---- The sky

std::string EventTeamMatchTopModelDirectionBase::BackGroundsAssetName() const {
    return Look() ? Look()->normalBackgroundAssetAbString : "";
}

// Follows both pointers without a check, so the response must be there and must hold a team match.
Net::TeamMatchEventTop& EventTeamMatchTopModelDirectionBase::Match() const {
    return *EventTopResponse()->TeamMatchEvent;
}

// Can be null, so code that reads from it tests it first.
Ref<EventTeamMatchOutGameData> EventTeamMatchTopModelDirectionBase::Look() const {
    return Ref<EventTeamMatchOutGameData>::From(EventTopResource());
}

// Where it can't be had, what should move with it has at least a place.
Transform& EventTeamMatchTopModelDirectionBase::Sky() const {
    // Inactive ones count too. Otherwise a sky that is switched off would be taken for missing and
    // get a second one beside it.
    const auto sky = Object().FindComponent<EventTopBackGroundBase>(Inactive::Include);
    return sky ? sky->Object().Transform()
               : Object().AddChild("Sky").AddComponent<EventTopBackGroundBase>().Object().Transform();
}

void EventTeamMatchTopModelDirectionBase::ShowScenery() {
    Show();
    ShowAllBg();
    AllBgControllerPlayAnimation("");
    AllLightControllerPlayAnimation("");
    AllOtherControllerPlayAnimation("");
}

UiEventNotification EventTeamMatchTopModelDirectionBase::Said(std::vector<Argument> args, std::string function) const {
    return {.sender = EventTeamMatchTopManager::I()->EventTopUiManager(),
            .functionName = std::move(function),
            .eventTopResponse = EventTopResponse(),
            .eventTopResource = EventTopResource(),
            .args = std::move(args)};
}

EventTeamMatchBalloonsController& EventTeamMatchTopModelDirectionBalloonBase::Balloons() const {
    return *balloonController;
}

// ---- Who rides

void EventTeamMatchTopModelDirectionBalloonBase::Prepare() {
    EventTeamMatchTopModelDirectionBase::Prepare();
    // Null means the match as it stands now. Riders, balloons and ShowsRecord() all go by this one
    // pointer, so they agree on the day.
    record = EventTeamMatchTopManager::I()->EventTopModelManager()->CahcedRecord;
}

void EventTeamMatchTopModelDirectionBalloonBase::PrepareCharaIdsData() {
    const auto users = record ? record->RankUsers : Match().RankUsers;
    // Fills all five places of a team, even if fewer ride. With three rivals, places 5 to 7 get
    // their pomms, and 8 and 9 get -1, which PlayRiders passes over.
    const auto seat = [this](int first, const Net::TeamMatchEventTop::Users& riders) {
        for (int i = 0; i < TEAM_SEATS; ++i)
            Cast(first + i, {std::size_t(i) < riders.size() ? riders[std::size_t(i)].DisplayCharaId() : -1});
    };
    seat(int(CharaEnum::MyChara), Match().GetMyTeamBalloonRideUsers(users));
    seat(int(CharaEnum::RivalTeamChara1), Match().GetRivalTeamBalloonRideUsers(users));
}

// The pomm with whom the player has scored stays.
void EventTeamMatchTopModelDirectionBalloonBase::OnUpdateCharacterId() {
    const auto player = Match().GetMyUser();
    if (player && Match().GetUserRankPoint(*player) == 0)
        Cast(int(CharaEnum::MyChara), {GlobalDataManager::I()->User().CharaId});
}

// ---- How high they are

Routine EventTeamMatchTopModelDirectionBalloonBase::OnSetUp() {
    const float height = GetBgHeightFromDateTime(GlobalDataManager::I()->Now());
    // The sky goes down as the height grows: at height 30 it lies at y = -30, and the balloons
    // seem to be that high.
    Sky().SetWorldPosition({0, -height, 0});
    // NEARLY makes a height that equals the limit but for rounding count as having reached it, so
    // there are no shadows then.
    if (Look()) Balloons().SetShadowsAlpha(height < Look()->showShadowHeight - NEARLY ? 1 : 0);
    co_await Balloons().Setup(EventTopResponse()->TeamMatchEvent, Look(), record);
}

float EventTeamMatchTopModelDirectionBalloonBase::GetBgHeightFromDateTime(DateTime time) const {
    if (!Look() || Look()->backgroundHeights.empty()) return 0;
    const auto& heights = Look()->backgroundHeights;
    // With four heights and a day of 24 hours, 15 hours after its start give 0.625 * 4 = 2.5, so
    // heights[2]. At the very end 1 * 4 would be one past the last, hence the min. Times outside
    // the day are clamped to its first or last height, and a day without length gets the first.
    const double day = (Match().DailyEndAt - Match().DailyStartAt).TotalSeconds();
    const double now = day > 0 ? std::clamp((time - Match().DailyStartAt).TotalSeconds() / day, 0., 1.) : 0;
    return heights[std::min(std::size_t(now * double(heights.size())), heights.size() - 1)];
}

Ref<Transform> EventTeamMatchTopModelDirectionBalloonBase::BalloonUIFollowTarget(int index) const {
    return Balloons().GetBalloon(index)->UIFollowPosition();
}

void EventTeamMatchTopModelDirectionBalloonBase::SetInputEnable(bool enabled) { Balloons().SetTapEnable(enabled); }

// ---- How they feel

Routine EventTeamMatchTopModelDirectionBalloonBase::PlayDirection() {
    ShowScenery();
    PlayRiders();
    return {};
}

void EventTeamMatchTopModelDirectionBalloonBase::PlayRiders() {
    using Situation = EventTeamMatchBalloonsController::LeadSituation;
    for (int i = 0; i < 2 * TEAM_SEATS; ++i) {
        // Places 0 to 4 give balloon 0, and 5 to 9 balloon 1. Lead and Pinch are also the names of
        // the animations, so they can't be renamed on one side alone.
        const Situation situation = Balloons().MoodOf(i / TEAM_SEATS);
        for (const auto& rider : CharaGroup(i))
            if (rider && rider->CharaID() >= 0)
                rider->PlayAnimation(situation == Situation::None ? "Idle" : std::string(NameOf(situation)), 0,
                                     Utility::NewRandom().Range(0.f, 1.f));
    }
}

// ---- The points rise

void EventTeamMatchTopModelDirectionBalloonBase::SetupUpPointAnimationParameter(int balloonIndex, int totalPoint,
                                                                                int prevTotalPoint) {
    // Needed for both balloons before PlayUpPointPerform: totalPoints starts at 0, and a board
    // that was left out would count to 0.
    totalPoints.at(std::size_t(balloonIndex)) = totalPoint;
    Balloons().GetBalloon(balloonIndex)->PointView()->UpdateTotalPointText(prevTotalPoint);
}

Routine EventTeamMatchTopModelDirectionBalloonBase::PlayUpPointPerform() {
    Guard ticking = PlayCountUpSound();
    Tween counting;
    for (int i = 0; i < int(totalPoints.size()); ++i) {
        const auto board = Balloons().GetBalloon(i)->PointView();
        // Each pass replaces the tween of the one before. Awaiting the last is enough, since all
        // of them take RISE_SECONDS.
        counting = TweenFromTo(board, board->TotalPoint(), totalPoints[std::size_t(i)], RISE_SECONDS,
                               [board](const int& now) { board->UpdateTotalPointText(now); });
    }
    co_await counting;
    // The ticking ends here and not with the routine, so that it doesn't go on under the final
    // sound and the balloons' move.
    ticking.GiveBack();
    PlaySE(SE_ID::RESULT_FINISH_SCORE_COUNT);
    // Started before the other is awaited, so that both balloons move at the same time.
    const Tween own = Balloons().MoveBalloonFromTotalPoint(0, RISE_SECONDS, Ease::Linear);
    co_await Balloons().MoveBalloonFromTotalPoint(1, RISE_SECONDS, Ease::Linear);
    co_await own;
}

}
