/*
 * Plays the gauge on the result screen, either along the points or for a mission. ShowPointUp
 * chooses by the type of the next reward: ShowPoints fills the normal gauge from reward to reward,
 * while ShowMission fills the special one and goes on only if the goal is reached. Then the reward
 * is given, the leader's icon moves to its seat in the parade panel, and the last panel tells how
 * many missions remain. Steps are awaited one after another, and each gauge is set to its starting
 * value before it appears.
 */
#include "events/totalpoint/edition10010/result/UIEventResultGauge10010.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/framework/result/NextMember.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/EventItemResult.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr float BEFORE_POINTS = 0.3f, BEFORE_SOURCES = 0.3f, BEFORE_CHARGE = 0.2f, BEFORE_MISSION = 0.2f,
                PANEL_APPEARS_FOR = 0.4f;
constexpr float READING_POINTS = 1, READING_MISSION = 1, SETTING_OUT = 0.1f, INTO_PARADE = 0.5f, READING_PARADE = 0.65f,
                BEFORE_LEAVING = 0.2f;

std::vector<std::uint32_t> UIEventResultGauge10010::UsedSE() const {
    return {SE_ID::RESULT_RIDE_POMM0, SE_ID::EVENT_RESULT_DETAIL_SCORE, SE_ID::EVENT_RESULT_PARADE_CHARA_MOVE,
            SE_ID::EVENT_RESULT_DIALOG_CUT_IN1, SE_ID::EVENT_RESULT_DIALOG_CUT_IN2};
}

Routine UIEventResultGauge10010::PrepareSync() {
    expiredRoot->SetActive(!Stage().EventResult->CanAcquire);
    return {};
}

// The notice of expiry and both parade panels are not part of the base class's gauge, so they have
// to be hidden here as well.
void UIEventResultGauge10010::HideGauge() {
    UIEventResultMissionGauge::HideGauge();
    expiredRoot->SetActive(false);
    for (const auto& panel : {paradePanel, paradeInfoPanel}) panel->Object().SetActive(false);
}

Routine UIEventResultGauge10010::ShowPointUp() {
    // With rewards that can no longer be acquired, not even the next member is offered. A result
    // that is no reward still gets that offer, but no gauge.
    if (Result().IsReward() && !Stage().EventResult->CanAcquire) co_return;
    OfferNextMember(Owner(), Result().NextCharaId);
    if (!Result().IsReward()) co_return;
    const auto next = Find(Result().Rewards, [this](const auto& each) { return each.Id == Result().NextRewardId; });
    // If the next reward isn't in the list, this falls back to points. So ShowMission is only
    // called with a reward that was found.
    const auto type = next ? next->RewardType : Net::TotalPointEventRewardType::Point;
    if (type == Net::TotalPointEventRewardType::Challenge) co_await ShowMission(next);
    else co_await ShowPoints();
    co_await Rest(BEFORE_LEAVING);
}

// ---- From reward to reward

Routine UIEventResultGauge10010::ShowPoints() {
    const auto ways = WalkPoints(Result());
    if (ways.empty()) co_return;
    // The gauge gets its starting value while still out of sight, so that it doesn't appear with
    // another one.
    ShowCharge(ways[0], ways[0].from);
    co_await Rest(BEFORE_POINTS);
    ShowGauge(false);
    co_await Rest(PANEL_APPEARS_FOR + BEFORE_SOURCES);
    co_await Play(detailPanel->Play(Result().AcquiredPoints, CountUpDuration()), {}, false);  // also without any
    co_await Rest(READING_POINTS);
    for (std::size_t i = 0; i < ways.size(); ++i) {
        const PointWalk way = ways[i];
        // The closing step sets the gauge to the value at which Charge stops counting. The walk is
        // captured by value, so the callback doesn't depend on the loop's variable.
        co_await Play(Charge(way), {this, [=, this] { ShowCharge(way, way.to); }});
        if (way.isReached) co_await GivePointReward(i, "{0}pt达成报酬！");
    }
}

Routine UIEventResultGauge10010::Charge(PointWalk way) {
    co_await Seconds(BEFORE_CHARGE);
    co_await CountAloud(SE_ID::RESULT_SCORE_OR_COIN_COUNT, way.from, way.to,
                        [=, this](double points) { ShowCharge(way, points); });
}

void UIEventResultGauge10010::ShowCharge(const PointWalk& way, double points) { normalGauge->Show(points, way.width); }

// ---- A mission

Routine UIEventResultGauge10010::ShowMission(Shared<Net::TotalPointEventReward> mission) {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    // Without a team or members this passes -1, as JoinParade does for seats that nobody has
    // taken.
    leader->Show(team && !team->Members.empty() ? int(team->Members[0].CharaId) : -1);
    specialMissionText->text = mission->ActionTitleText;
    ShowMissionAt(Result().PreviousPoint);
    co_await Rest(BEFORE_MISSION);
    ShowGauge(true);
    co_await Rest(PANEL_APPEARS_FOR);
    co_await Play(FillMission(), {this, [this] { ShowMissionAt(Result().Point); }});
    // Short of the goal, the mission ends with its gauge: no reward, no parade and no count of
    // what is missing.
    if (Result().Point < Result().NextPoint) co_return;
    co_await Play(GiveReward(0, {}), {}, false);
    co_await Play(JoinParade(), {}, false);
    co_await Play(ShowWhatIsMissing(), {}, false);
}

Routine UIEventResultGauge10010::FillMission() {
    // From 3 to 12 points with a goal of 10, the count stops at 10.
    co_await CountChange(Result().PreviousPoint, std::min(Result().Point, Result().NextPoint),
                         [this](double points) { ShowMissionAt(points); });
    co_await Seconds(READING_MISSION);
}

void UIEventResultGauge10010::ShowMissionAt(double points) {
    // Capped here too, because the closing step in ShowMission passes the full points, which may
    // lie beyond the goal.
    specialGauge->Show(std::min(points, double(Result().NextPoint)), Result().NextPoint);
}

// ---- Who has cleared it rides along

Routine UIEventResultGauge10010::JoinParade() {
    const auto& joined = Result().IntParams;
    if (joined.empty() || paradeCharas.empty()) co_return;
    // The newest seat is kept for the leader's icon. With 2 joined and 3 seats, seat 0 shows the
    // first, seat 1 awaits the icon and seat 2 stays empty; with 5 joined it goes to seat 2. The
    // check for empty lists above keeps the subtraction from wrapping around.
    const std::size_t place = std::min(joined.size(), paradeCharas.size()) - 1;
    for (std::size_t i = 0; i < paradeCharas.size(); ++i) {
        paradeCharas[i].pomm->Show(i < place ? joined[i] : -1);
        paradeCharas[i].pommIconEffect->SetActive(i < place);
    }
    co_await paradePanel->Play(SE_ID::EVENT_RESULT_DIALOG_CUT_IN1);

    GameObject& own = leader->Object();
    GameObject& seat = paradeCharas[place].pomm->Object();
    // The scale at which the icon is as wide as its seat: 0.75 for a seat of 90 and an icon of
    // 120.
    const float size = RectOf(seat).Size().x / RectOf(own).Size().x;
    // The icon keeps its place on the screen as it changes parents, so it starts from where it
    // was. Moving it to local zero then brings it onto the seat.
    own.SetParent(seat, Keep::WorldPlacement);
    Guard moving = ShowEffect(pommIconMoveEffect, own);
    co_await Seconds(SETTING_OUT);
    PlaySE(SE_ID::EVENT_RESULT_PARADE_CHARA_MOVE);
    ScaleTo(own.Transform(), Vec3(size), INTO_PARADE).SetEase(Ease::InOutQuad);
    // Only the move is awaited. The scaling runs beside it for the same time, so the two durations
    // must stay equal.
    co_await LocalMoveTo(own.Transform(), Vec3(0), INTO_PARADE).SetEase(Ease::InOutQuad);
    moving.GiveBack();
    paradeCharas[place].pommIconEffect->SetActive(true);
    const Guard arrived = ShowEffect(pommPikaEffect, own);
    co_await Seconds(READING_PARADE);
}

// Those that follow at once are the parade's, too.
int UIEventResultGauge10010::MissionsAhead() const {
    const auto& rewards = Result().Rewards;
    std::size_t next = 0;
    while (next < rewards.size() && rewards[next].Id != Result().NextRewardId) ++next;
    // Stepping on first leaves out the mission just played. For mission, mission, mission, points
    // with the first as next, this counts 2. If the next reward isn't found, it gives 0.
    int count = 0;
    while (++next < rewards.size() && rewards[next].RewardType == Net::TotalPointEventRewardType::Challenge) ++count;
    return count;
}

Routine UIEventResultGauge10010::ShowWhatIsMissing() {
    const int missing = MissionsAhead();
    paradeProgressRoot->SetActive(missing > 0);
    paradePrepareRoot->SetActive(missing == 0);
    paradeProgressText->text = std::to_string(missing);
    co_await paradeInfoPanel->Play(SE_ID::EVENT_RESULT_DIALOG_CUT_IN2);
    co_await AskForOk(READING_PARADE);
    HideOkButton();
}

}
