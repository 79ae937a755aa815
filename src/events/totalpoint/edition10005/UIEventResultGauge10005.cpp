/*
 * Plays the gauge part of the result screen in one of two ways. ShowPointUp picks the branch: a
 * challenge mission lights its stars one at a time, while other results with points and a reward
 * count up towards a gate. Both fill the mission panel before fading it in, then count, and where
 * the goal is reached play a character in charaRoot and hand over to GiveReward. PrepareSync loads
 * the character that DirectionCharaId names, and the later steps ask it again for the one to play.
 */
#include "events/totalpoint/edition10005/UIEventResultGauge10005.h"
#include "core/sound/PlaySE.h"
#include "engine/base/Text.h"
#include "events/totalpoint/SE_ID.h"
#include "events/totalpoint/edition10005/UIEventMission10005.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/event/totalpoint/TotalPointEventResult.h"
#include "model/player/Item.h"
#include "model/stage/StageClearMission.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float FACE_APPEARS_FOR = 0.3f;
constexpr float AFTER_GATE = 1, AFTER_STAR = 0.25f, AFTER_STARS = 1;
constexpr int MOST_STARS = 3;

std::vector<std::uint32_t> UIEventResultGauge10005::UsedSE() const {
    return {SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE, SE_ID::RESULT_BRAVE_STAR, SE_ID::RESULT_CHARA_CORVIN,
            SE_ID::RESULT_CHARA_GRIMHELDA};
}

// Whoever the mission is about, or the next reward.
int UIEventResultGauge10005::DirectionCharaId() const {
    // A mission text that isn't a number gives 0 here and doesn't fall through to the rewards
    // below.
    if (const auto mission = Result().ChallengeClearMission;
        Result().ChallengeMission && mission && !mission->DirectionAttribute.empty())
        return ReadNumber<int>(mission->DirectionAttribute).value_or(0);
    // A negative index becomes a huge size_t, so it fails the bound check and ends as 0.
    const auto row = std::size_t(Result().GetRewardIndex(Result().PreviousPoint, true));
    return row < Result().Rewards.size() ? Result().Rewards[row].DirectionCharaId() : 0;
}

Routine UIEventResultGauge10005::PrepareSync() { return charaRoot->Load({DirectionCharaId()}); }

void UIEventResultGauge10005::HideGauge() {
    uiEventMission->Hide();
    charaRoot->Hide();
}

Routine UIEventResultGauge10005::ShowPointUp() {
    if (Result().ChallengeMission) co_await ShowMission();
    else if (Result().IsReward() && !Result().AcquiredPoints.empty()) co_await ShowPoints();
}

Routine UIEventResultGauge10005::FadeIn() {
    uiEventMission->SetCanvasAlpha(0);
    co_await Play(
        RunNumber(this, 0, 1, FACE_APPEARS_FOR, [this](double alpha) { uiEventMission->SetCanvasAlpha(float(alpha)); }),
        {this, [this] { uiEventMission->SetCanvasAlpha(1); }});
}

// ---- To the next gate

Routine UIEventResultGauge10005::ShowPoints() {
    const auto ways = WalkPoints(Result());
    if (ways.empty()) co_return;
    // The reward index 0 passed to GiveReward below belongs to this first way.
    const PointWalk way = ways[0];
    uiEventMission->SetNormalMission(Result().Rewards[std::size_t(way.row)]);
    uiEventMission->SetPoints(way.from, way.width);
    co_await FadeIn();
    co_await Play(Charge(way), {}, false);
    if (way.isReached) co_await Play(GiveReward(0, {}), {}, false);
}

Routine UIEventResultGauge10005::Charge(PointWalk way) {
    co_await CountAloud(SE_ID::EVENT_RESULT_POMM_SCORE_CHARGE, way.from, way.to,
                        [=, this](double points) { uiEventMission->SetPoints(points, way.width); });
    // This pause stands in for the character's motion, so a gate that wasn't reached ends without
    // sound or motion.
    if (!way.isReached) co_return co_await Seconds(AFTER_GATE);
    PlaySE(SE_ID::RESULT_CHARA_CORVIN);
    co_await charaRoot->Play(DirectionCharaId(), "Corvin");
}

// ---- A mission

Routine UIEventResultGauge10005::ShowMission() {
    const int stars = std::min(Result().AcquirePoint, MOST_STARS);
    // Kept within the gauge: with Point 7 and NextPoint 6 it shows 6, and the mission counts as
    // reached.
    const int reached = std::min(Result().Point, Result().NextPoint);
    uiEventMission->SetSpecialMission("", Result().ChallengeMission, Result().ChallengeClearMission);
    uiEventMission->SetPoints(Result().PreviousPoint, Result().NextPoint);
    co_await FadeIn();
    co_await Play(LightStars(), {}, false);
    // Sets the end state outright, because LightStars may stop short of it: with PreviousPoint 0
    // and AcquirePoint 5 it shows 1, 2, 3, and the line below moves the gauge on to the real
    // total.
    uiEventMission->SetClearStars(stars);
    uiEventMission->SetPoints(reached, Result().NextPoint);
    if (reached < Result().NextPoint) co_return co_await Rest(AFTER_STARS);
    PlaySE(SE_ID::RESULT_CHARA_GRIMHELDA);
    co_await Play(charaRoot->Play(DirectionCharaId(), "Grimhelda"), {}, false);
    co_await Rest(AFTER_STARS);
    co_await Play(GiveReward(0, {}), {}, false);
}

Routine UIEventResultGauge10005::LightStars() {
    for (int star = 0; star < std::min(Result().AcquirePoint, MOST_STARS); ++star) {
        // One point for each star, held at the goal: from PreviousPoint 4 with NextPoint 6, three
        // stars show 5, 6 and 6.
        uiEventMission->SetPoints(std::min(Result().PreviousPoint + star + 1, Result().NextPoint), Result().NextPoint);
        PlaySE(SE_ID::RESULT_BRAVE_STAR);
        uiEventMission->PlayClearStar(star);
        co_await Seconds(AFTER_STAR);
    }
}

}
