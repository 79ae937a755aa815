/*
 * Tells in steps how the play has moved the gauge. SetPoint shows whose turn it was; ShowPointUp
 * then presents the sources of the points and the team's bonuses, and after that fills the gauge.
 * ShowPoints may pass several rewards in a row, while ShowMission fills a single road up to its
 * goal. Both draw through ShowRoad, count through Charge and hand out rewards through
 * GiveRoadReward.
 */
#include "events/totalpoint/edition10006/UIEventResultGauge10006.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "events/framework/SE_ID.h"
#include "events/totalpoint/SE_ID.h"
#include "model/event/team/TeamBonus.h"
#include "model/event/team/UserEventTeam.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/player/User.h"
#include "result/UIResultControl.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* RoadRewardFormat = "ミッション{0}达成报酬";
constexpr float AFTER_SOURCE = 0.5f, AFTER_ROAD = 1, BEFORE_CART_GOES = 0.2f;

std::vector<std::uint32_t> UIEventResultGauge10006::UsedSE() const {
    return {SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE, SE_ID::EVENT_RESULT_POMM_SCORE_MAX, SE_ID::EVENT_RESULT_SHOW_DETAIL,
            SE_ID::EVENT_RESULT_DETAIL_SCORE};
}

void UIEventResultGauge10006::HideGauge() {
    normalGaugeRoot->SetActive(false);
    detailPanel->Hide();
    teamBonusPanel->Hide();
}

// Without a team it was the player's partner.
void UIEventResultGauge10006::SetPoint() {
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    // Places beyond the members give character 0. It reads team unchecked, so call it only when
    // there is one.
    const auto charaAt = [&](std::size_t i) { return i < team->Members.size() ? int(team->Members[i].CharaId) : 0; };
    const int turn = team ? team->CurrentIndexAddRetry() : -1;
    gaugePommImage->Show(team ? charaAt(std::size_t(turn)) : GlobalDataManager::I()->User().CharaId);
    // Without a team the turn is -1, which is no valid index, so the sign is hidden. The next line
    // relies on this: an active image means that the turn is in range.
    teamImage->Object().SetActive(HasIndex(teamSpriteResources, turn));
    if (teamImage->Object().IsActive()) teamImage->sprite = teamSpriteResources[std::size_t(turn)];
    for (std::size_t i = 0; i < teamCharaImages.size(); ++i) teamCharaImages[i]->Show(team ? charaAt(i) : 0);
}

Routine UIEventResultGauge10006::ShowPointUp() {
    // Either a list of sources or a bare total is enough to go on; with neither, nothing is shown.
    if (!Result().IsReward() || (Result().AcquiredPoints.empty() && Result().AcquirePoint == 0)) co_return;
    co_await ShowSources();
    const auto& rewards = Result().Rewards;
    // If no reward has the wanted id, next ends at the size of the list and the result is treated
    // as ordinary points.
    std::size_t next = 0;
    while (next < rewards.size() && rewards[next].Id != Result().NextRewardId) ++next;
    const bool isMission =
        next < rewards.size() && rewards[next].RewardType == Net::TotalPointEventRewardType::Challenge;
    co_await (isMission ? ShowMission(next) : ShowPoints());
    co_await Rest(BEFORE_CART_GOES);
    PlaySE(SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE);
}

// ---- Where the points come from

static Net::List<Net::TotalPointEventResultPointData> BonusesOf(const Net::TeamBonus& bonus) {
    // Reuses the window for point sources: the bonus becomes the points, and the member's base
    // points become the caption as text.
    Net::List<Net::TotalPointEventResultPointData> points;
    for (const Net::TeamMemberBonus& member : bonus.MemberBonuses)
        points.Add({.Point = member.BonusPoint, .Caption = std::to_string(member.BasePoint)});
    return points;
}

Routine UIEventResultGauge10006::ShowSources() {
    if (!Result().AcquiredPoints.empty()) {
        co_await Play(detailPanel->Play(Result().AcquiredPoints, CountUpDuration()), {}, false);
        co_await Rest(AFTER_SOURCE);
    }
    // Comes after the player's own points, and is passed over when no member has a bonus.
    if (const auto bonus = Result().TeamBonus; bonus && !bonus->MemberBonuses.empty()) {
        co_await Play(teamBonusPanel->Play(BonusesOf(*bonus), CountUpDuration()), {}, false);
        co_await Rest(AFTER_SOURCE);
    }
}

// ---- Along the road

void UIEventResultGauge10006::ShowRoad(const std::string& title, int filled, int width) {
    gaugeGetPtText->text = title;
    const auto turns = FilledByTurns(filled, Result().TeamPoints, gaugeFills.size());
    for (std::size_t i = 0; i < gaugeFills.size(); ++i)
        gaugeFills[i]->SetFillAmount(i < turns.size() && width > 0 ? float(turns[i]) / float(width) : 0);
    gauge->Show(filled, width);
    // Switched on last, when title, fills and gauge already hold the new values.
    normalGaugeRoot->SetActive(true);
}

Routine UIEventResultGauge10006::ShowPoints() {
    const auto ways = WalkPoints(Result());
    teamBonusPanel->CloseSoon();
    for (std::size_t i = 0; i < ways.size(); ++i) {
        const PointWalk way = ways[i];
        ShowRoad(Result().Rewards[std::size_t(way.row)].ActionTitleText, way.from, way.width);
        // The closing action puts the gauge at the end of this way and hides the breakdown, which
        // isn't needed for the ways that follow.
        co_await Play(Charge(way.from, way.to, way.width),
                      {this, [=, this] { gauge->Show(way.to, way.width), detailPanel->Hide(); }});
        // The two numbers differ: i counts the ways walked in this result, way.row is the reward's
        // place in the whole list.
        if (way.isReached) co_await GiveRoadReward(i, std::size_t(way.row));
        // The walk stops before a mission, even if more ways are left in the list.
        if (MissionBehind(way)) co_return;
    }
}

// The rock comes when the breakdown has been read. What the team has added stays beside it.
Routine UIEventResultGauge10006::ShowMission(std::size_t row) {
    // Points past the goal don't show: with Point 130 and NextPoint 100 the gauge ends at 100 and
    // the reward is given.
    const int from = Result().PreviousPoint, wanted = Result().NextPoint, to = std::min(Result().Point, wanted);
    co_await Play(detailPanel->CloseLater(), {}, false);
    ShowRoad(Result().Rewards[row].ActionTitleText, from, wanted);
    co_await Play(ChargeMission(from, to, wanted), {this, [=, this] { gauge->Show(to, wanted); }});
    if (to >= wanted) co_await GiveRoadReward(0, row);
}

Routine UIEventResultGauge10006::Charge(int from, int to, int width) {
    co_await CountAloud(SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE, from, to,
                        [=, this](double points) { gauge->Show(points, width); });
    // Heard just when the road is full, since a count may also end partway.
    if (to >= width) PlaySE(SE_ID::EVENT_RESULT_POMM_SCORE_MAX);
    co_await Seconds(AFTER_ROAD);
}

Routine UIEventResultGauge10006::ChargeMission(int from, int to, int width) {
    // Sets the skipping rule for a mission before its count begins; ShowPoints uses Charge
    // directly and leaves the rule as it is.
    SetCanSkip(true, CountUpDuration() / 2);
    co_await Charge(from, to, width);
}

Routine UIEventResultGauge10006::GiveRoadReward(std::size_t index, std::size_t row) {
    // Returns the routine of Play for the caller to await. The header counts from 1, so row 0 is
    // announced as mission 1.
    return Play(
        GiveReward(index, {.headerText = Format(InChinese(RoadRewardFormat), row + 1), .headerSprite = itemGetSprite}),
        {}, false);
}

}
