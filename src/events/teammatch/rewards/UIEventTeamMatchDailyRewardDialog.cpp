/*
 * Shows how a day has ended, in two acts that a tap on OK parts. OnLoad() fetches the badge
 * pictures, SetImpl() and SetTeam() write the texts at their starting values, and Present() then
 * plays the teams' result, the rewards and, once isRewardVerified is set, the player's own points.
 * OnClickOk() sets that flag on the first tap and closes on the second. Sequences and routines
 * that are not awaited run beside the next step, so the waits between them keep the order.
 */
#include "events/teammatch/rewards/UIEventTeamMatchDailyRewardDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/result/RewardReveal.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/teammatch/TeamMatchEventDailyResult.h"
#include "model/event/teammatch/TeamMatchEventRankUser.h"
#include "model/player/Item.h"
#include "result/SE_ID.h"
#include "ui/number/CountUp.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using DayResult = Net::TeamMatchEventDailyResultType;

// The pause has to stay longer than the count: each sum starts 0.5 s after the last, which has
// then been still for 0.2 s.
constexpr float COUNT_UP_SECONDS = 0.3f, BETWEEN_COUNTS = 0.5f;
constexpr float FADE = 0.2f, DROP = -20;  // points come from above
constexpr float STAMP = 0.5f;             // the size at which the result rests
constexpr int CELLS_OF_A_ROW = 5;

// ---- What it says

Routine UIEventTeamMatchDailyRewardDialog::OnLoad(Net::TeamMatchEventReceivedDailyReward reward) {
    // SetTeam() and the badge turns read this. Without it the error is logged, the badges stay
    // hidden and the rest plays as usual.
    badgeData =
        (co_await EventUtilityBase::LoadAssetRecord<EventTeamMatchChallengeBadgeData>(reward.ChallengeBadgeAsset))
            .value;
    if (!badgeData) LogError("Cannot Download EventTeamMatchDataAsset = " + reward.ChallengeBadgeAsset);
}

void UIEventTeamMatchDailyRewardDialog::SetImpl(const Net::TeamMatchEventReceivedDailyReward& reward) {
    isWin = reward.ResultType == DayResult::Win;
    dayText->text = TextOf(Message::DAILY_RANKING_DAY_RESULT, reward.DayId);
    // The images stand in the order of the result's values, which start at 1: a value of 2 shows
    // the second image only, and one outside 1 to 3 shows none.
    for (int i = 0; i < int(resultImages.size()); ++i)
        resultImages[std::size_t(i)]->SetActive(int(reward.ResultType) == i + 1);
    // The two teams have the groups 0 and 1, so the rivals have whatever is left. Without a user
    // of his own the player's team takes 0. Another value would make cards.at() throw.
    const int group = reward.MyRankUser ? int(reward.MyRankUser->GroupType) : 0;
    SetTeam(teams[0], reward.MyTeamDailyResult, group);
    SetTeam(teams[1], reward.RivalTeamDailyResult, 1 - group);
    rewardsRoot->SetActive(bool(reward.Reward));
    if (reward.Reward) SetItems(reward.Reward->Items);

    // A record made just for this, as it knows how to split the point rewards into challenge,
    // result and rank.
    Net::TeamMatchEventDailyRecord day;
    day.EventPointRewards = reward.EventPointRewards;
    points = {day.ChallengeMissionPoint(), day.ResultPoint(), day.RankPoint()};
    dailyEventPointDetail->Setup(points, reward.MyRankUser ? reward.MyRankUser->Rank : 0);
    // PlayMyRecord() counts up from here.
    dailyPointText->text = "0";
}

void UIEventTeamMatchDailyRewardDialog::SetTeam(Team& team, Shared<Net::TeamMatchEventDailyResult> result, int group) {
    // An empty result stands in for a missing one, so that the code below and the animation
    // needn't ask for null.
    team.dailyResult = result ? result : std::make_shared<Net::TeamMatchEventDailyResult>();
    team.card->sprite = cards.at(std::size_t(group));
    team.challengePointText->text = fmt::format("{}点", team.dailyResult->ChallengePoint);
    team.highScorePointText->text = fmt::format("{}点", team.dailyResult->RankPoint);
    team.totalPointText->text = "0";
    for (const auto& badge : team.badgeImages) {
        // The bare badge, until TurnBadge() puts in the picture of the step that was reached.
        if (badgeData) badge->sprite = badgeData->GetBadgeBaseImage(group);
        badge->Object().SetActive(bool(badgeData));
    }
}

// Few things are large, and all fill the row.
void UIEventTeamMatchDailyRewardDialog::SetItems(const Zelkor::Net::List<Net::Item>& items) {
    // The gaps are meant to be half as wide as an item. With a cell of 100 the row is 500: two
    // items get 500 / 2.5 = 200 each and a gap of 100, three get 125 and 62.5. One item stops at
    // twice the cell. From four on the size stays at 100 and only the gap gives way: 33 for four,
    // 0 for five, and -20 for six, which then overlap.
    const float cell = rewardItems->cellSize.x, width = cell * CELLS_OF_A_ROW, count = float(items.size());
    const float size = std::clamp(width / (0.5f * (count - 1) + count), cell, 2 * cell);
    // This overwrites the cell that the sizes above are worked out from, so the method counts on
    // being called once for each dialog.
    rewardItems->cellSize = Vec2(size);
    // A single item has no gap, and would divide by zero here.
    if (count > 1) rewardItems->spacing.x = (width - size * count) / (count - 1);
    for (const Net::Item& item : items) ItemIcon::Create(rewardItems->Object().AddChild("Reward")).SetItem(item, size);
}

// ---- How it says that

void UIEventTeamMatchDailyRewardDialog::PlayAnimation() { StartRoutine(Present()); }

// Every label that is dropped in needs a CanvasGroup on its own object, as the result is used
// without a check.
static CanvasGroup& GroupOf(const Ref<Label>& text) { return *text->Object().GetComponent<CanvasGroup>(); }

static void Appear(CanvasGroup& part, bool isShown = true) { TweenField(part, part.alpha, isShown ? 1 : 0, FADE); }

// The sound of one sum, also where nothing is added.
static Routine Tick() {
    // The guard holds the sound for as long as this routine waits, and ends it on the way out.
    const Guard ticking = PlayCountUpSound();
    co_await Seconds(COUNT_UP_SECONDS);
}

static void CountTo(Ref<Label> text, int from, int to) {
    // A sum that doesn't grow keeps its text. The sound comes from Tick(), which is started once
    // even when both teams count.
    if (to > from) AnimCountUp(text, {.from = from, .to = to, .seconds = COUNT_UP_SECONDS, .tickingSEId = 0});
}

static void Drop(const Ref<Label>& text) {
    Sequence reveal;
    RevealAt(reveal, 0, GroupOf(text), 0.1f, DROP);
}

// Everything that is revealed later is first made invisible, by scale or by alpha, to match the
// way in which it will appear.
Routine UIEventTeamMatchDailyRewardDialog::Present() {
    Sequence title;
    RevealTitle(title, *titleCanvasGroup);
    for (const Team& team : teams)
        for (const auto& text : {team.challengePointText, team.highScorePointText}) GroupOf(text).alpha = 0;
    for (const auto& part : {teamResultCanvasGroup, rewardsCanvasGroup})
        part->Object().Transform().scale = Vec3(0, 0, 1);
    for (const auto& part : {myRecordCanvasGroup, buttonCanvasGroup}) part->alpha = 0;
    // OnClickOk() ignores taps in this state, so nothing can be skipped before the buttons are
    // revealed.
    buttonCanvasGroup->isInteractable = false;
    co_await PlayDailyResult();
    co_await PlayReward();
    // Set by the first tap on OK. Until then the result and the rewards stay on screen.
    co_await Until([this] { return isRewardVerified; });
    co_await PlayMyRecord();
}

Routine UIEventTeamMatchDailyRewardDialog::PlayDailyResult() {
    co_await Seconds(TITLE_AT + 0.55f);
    // Both calls come before the test, as && would otherwise leave out the rivals' badges when the
    // player's team has none to turn.
    const bool ownTurn = TurnBadges(teams[0]), rivalsTurn = TurnBadges(teams[1]);
    if (ownTurn && rivalsTurn) co_await Seconds(0.8f);

    // First the challenge points and then those for high scores, for both teams at once. With 3
    // and 2 points a total runs from 0 to 3 and then from 3 to 5, as totalPoint keeps where the
    // last count ended.
    for (const bool isChallenge : {true, false}) {
        for (Team& team : teams) {
            Drop(isChallenge ? team.challengePointText : team.highScorePointText);
            const int from = team.totalPoint;
            const int more = isChallenge ? team.dailyResult->ChallengePoint : team.dailyResult->RankPoint;
            team.totalPoint += more;
            CountTo(team.totalPointText, from, team.totalPoint);
        }
        StartRoutine(Tick());
        co_await Seconds(BETWEEN_COUNTS);
    }
    co_await Seconds(0.3f);

    // It swells to 0.6, shrinks to 0.4 and settles at 0.5, all within 0.75 s.
    Sequence stamp;
    Transform& result = teamResultCanvasGroup->Object().Transform();
    ScaleAt(stamp, 0, result, STAMP * 1.2f, 0.3f);
    ScaleAt(stamp, 0.5f, result, STAMP * 0.8f, 0.08f);
    ScaleAt(stamp, 0.58f, result, STAMP, 0.17f);
    co_await stamp;
    if (isWin)
        for (std::size_t i = 1; i < effects.size(); ++i) effects[i]->SetActive(true);  // the first one is for later
    co_await Seconds(0.2f);
    // The box is there only while it opens. PlayReward() then lets the items grow in.
    presentBoxAnimator->Object().SetActive(true);
    co_await presentBoxAnimator->PlayOnce("Open");
    presentBoxAnimator->Object().SetActive(false);
}

// False where there is none.
bool UIEventTeamMatchDailyRewardDialog::TurnBadges(const Team& team) {
    const auto& cleared = team.dailyResult->MissionSteps;
    bool turnsAny = false;
    // Without badge pictures nothing turns, and the shorter of the two lists sets the limit, as
    // the server's steps may not match the three images.
    for (std::size_t i = 0; badgeData && i < std::min(team.badgeImages.size(), cleared.size()); ++i) {
        // No step was cleared, so the badge stays bare.
        if (cleared[i] < 1) continue;
        StartRoutine(TurnBadge(team.badgeImages[i], cleared[i]));
        turnsAny = true;
    }
    return turnsAny;
}

// It grows and turns about itself, and has its picture when it comes round.
Routine UIEventTeamMatchDailyRewardDialog::TurnBadge(Ref<Image> badge, int step) {
    Transform& place = badge->Rectangle();
    Sequence size;
    ScaleAt(size, 0, place, 1.5f, 0.32f);
    ScaleAt(size, 0.52f, place, 0.8f, 0.08f);
    ScaleAt(size, 0.6f, place, 1, 0.17f);
    // After 270 degrees the badge is edge on and can't be seen, which hides the change of picture.
    // The last 90 complete the circle, and both turns together take the 0.32 s of the first
    // growth.
    co_await RotateThrough(place, {0, 270, 0}, 0.24f);
    badge->sprite = badgeData->GetBadgeImage(step);
    co_await RotateThrough(place, {0, 90, 0}, 0.08f);
}

Routine UIEventTeamMatchDailyRewardDialog::PlayReward() {
    Sequence reveal;
    Transform& row = rewardsCanvasGroup->Object().Transform();
    ScaleAt(reveal, 0, row, 1.2f, 0.3f);
    ScaleAt(reveal, 0.5f, row, 0.8f, 0.08f);
    ScaleAt(reveal, 0.58f, row, 1, 0.17f);
    // The row has settled after 0.75 s, and the buttons follow.
    RevealButtonsAt(reveal, 1.05f, *buttonCanvasGroup);
    co_await reveal;
}

Routine UIEventTeamMatchDailyRewardDialog::PlayMyRecord() {
    for (const auto& part : {buttonCanvasGroup, teamResultCanvasGroup, rewardsCanvasGroup}) Appear(*part, false);
    for (std::size_t i = 1; i < effects.size(); ++i) effects[i]->SetActive(false);
    const auto& detail = *dailyEventPointDetail;
    // In the order in which they are counted. With 10 for rank, 20 for challenges and 30 for the
    // team the sum runs 0, 10, 30, 60.
    const std::pair<Ref<Label>, int> bonuses[] = {{detail.rankBonusPointText, points.rankBonus},
                                                  {detail.charangeBonusPointText, points.challengeBonus},
                                                  {detail.teamBonusPointText, points.teamBonus}};
    // Hidden before their parent fades in, or they would show ahead of their turn.
    for (const auto& [text, bonus] : bonuses) GroupOf(text).alpha = 0;
    Appear(*myRecordCanvasGroup);
    int sum = 0;
    for (const auto& [text, bonus] : bonuses) {
        co_await Seconds(BETWEEN_COUNTS);
        Drop(text);
        CountTo(dailyPointText, sum, sum + bonus);
        StartRoutine(Tick());
        sum += bonus;
    }
    // Lets the last count end before the sum is made to jump.
    co_await Seconds(COUNT_UP_SECONDS);
    co_await ScaleTo(dailyPointText->Rectangle(), Vec3(1.5f, 1.5f, 1), 0.2f);
    PlaySE(SE_ID::RESULT_FINISH_SCORE_COUNT);
    co_await ScaleTo(dailyPointText->Rectangle(), Vec3(0.9f, 0.9f, 1), 0.2f);
    ScaleTo(dailyPointText->Rectangle(), Vec3(1), 0.1f);
    if (!effects.empty()) effects[0]->SetActive(true);
    Sequence button;
    RevealButtonsAt(button, 0.3f, *buttonCanvasGroup);
}

void UIEventTeamMatchDailyRewardDialog::OnClickOk() {
    if (!buttonCanvasGroup->isInteractable) return;
    // The first tap finds false and lets Present() go on to the player's own record. The second
    // finds true and closes.
    if (std::exchange(isRewardVerified, true)) return CloseOnce();
    // Locked until PlayMyRecord() reveals the button again, or a quick second tap would close the
    // dialog before the record is seen.
    buttonCanvasGroup->isInteractable = false;
    PlayOpenSE();
}

}
