/*
 * Shows the result of one turn in a team stage and moves the team on to its next turn. Prepare
 * loads the panel by event id and shows it, and Proc counts the score, waits for a tap and puts up
 * the coins. On the final turn, if stars were earned, the charas drop first and a special reward
 * may follow. The turn is advanced in OnExit, after all that has been shown.
 */
#include "result/event/ResultState_TeamStageResult.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/ui/Label.h"
#include "model/event/team/UserEventTeam.h"
#include "model/stage/AttractionResult.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "result/event/EventResultParts.h"

namespace Orbwell {

constexpr float BEFORE_SCORE = 0.3f, BETWEEN_STARS = 0.5f, AFTER_STARS = 0.3f;
constexpr float BEFORE_LOOKING_FRONT = 0.5f, LOOK_FRONT_START = 0.3f;
// Indexed by the number of charas, with larger numbers treated as 3: one chara gets 164, two get
// 82, three or more get 0.
constexpr float FALL_X_BY_COUNT[] = {0, 164, 82, 0};  // so that they land around the middle

Routine ResultState_TeamStageResult::Prepare() {
    co_await LoadIntoPanel(fmt::format("uiteamstageresult_{}", EventId()));
    teamStageResult = FindInPanel<ITeamStageResult>();
    ShowPanel();
    if (teamStageResult) teamStageResult->Setup(Owner());
}

Routine ResultState_TeamStageResult::Proc() {
    UIResultControl& screen = Owner();
    co_await LoadSEs({SE_ID::EVENT_TEAM_RESULT_MEMBER_POMM});
    if (teamStageResult) {
        co_await teamStageResult->LoadNeedSE();
        co_await Seconds(BEFORE_SCORE);
        co_await teamStageResult->ScoreCountUp();
    }
    if (screen.IsTeamStageFinal() && screen.ClearStarAmount() > 0) {
        co_await DropCharas();
        if (Finish().RewardData) co_await ShowSpecialReward();
    }

    if (teamStageResult) {
        // A skip left over from the score count would end the wait below at once, so it is cleared
        // and a new one is needed.
        screen.SetSkip(false);
        co_await Until([&] { return screen.IsSkip(); });
        teamStageResult->HideMemberScore();
    }
    screen.teamStageResultParam.coinText->text = Utility::FormatNumber(Result().Coin);
    screen.teamStageResultParam.coinRoot->SetActive(true);
    if (const auto sounds = SoundManager::I()) sounds->UnloadSE(SE_ID::EVENT_TEAM_RESULT_MEMBER_POMM);
    screen.OnClickOk();
}

// A retry is the next one's turn. Once the stage is over, it begins anew with the first.
void ResultState_TeamStageResult::OnExit(IState*) {
    const auto team = Data<UserTeamData>().Get(std::uint32_t(EventId()));
    if (!team) return;
    // The count moves on at least once, even if the index is already 0. Before the final turn it
    // moves exactly once; after it, on until the index is back at 0.
    do team->AddRetryCount(true);
    while (Owner().IsTeamStageFinal() && team->CurrentIndexAddRetry() != 0);
}

Routine ResultState_TeamStageResult::DropCharas() {
    UIResultControl& screen = Owner();
    std::vector<ClearStar>& stars = screen.starResultParam.clearStars;
    const std::size_t charas = std::min(screen.charaResourceData.size(), stars.size());
    // Both numbers are capped by the stars there are, which keeps every index below within the
    // vector.
    const std::size_t lit = std::min(std::size_t(screen.ClearStarAmount()), stars.size());
    screen.StarCanvas()->SetEnabled(true);
    for (std::size_t i = 0; i < charas; ++i) {
        // Doubling avoids fractions. Three charas give places 1, 3, 5 against 3: left, middle,
        // right. Two give 1 and 3 against 2: left and right. A single one gives 1 against 1:
        // middle.
        const std::size_t place = 2 * i + 1;  // the middle is at `charas`
        stars[i].InstantiateChara(*screen.charaResourceData[i], place < charas    ? CharaPosition::Left
                                                                : place == charas ? CharaPosition::Middle
                                                                                  : CharaPosition::Right);
    }
    // Runs to the larger number, so that charas without a lit star fall too. With 1 lit star and 3
    // charas, the first falls with the star's sound and the other two with the pomm's.
    for (std::size_t i = 0; i < std::max(lit, charas); ++i) {
        if (i < lit) stars[i].SetClearStar(true, true, screen.ClearStarSE());
        else PlaySE(SE_ID::EVENT_TEAM_RESULT_MEMBER_POMM);
        stars[i].FallDown(FALL_X_BY_COUNT[std::min<std::size_t>(charas, 3)]);
        co_await Seconds(BETWEEN_STARS);
    }
    co_await Until([&] { return !screen.starResultParam.IsMoving(); });
    co_await Seconds(AFTER_STARS);
}

Routine ResultState_TeamStageResult::ShowSpecialReward() {
    std::vector<ClearStar>& stars = Owner().starResultParam.clearStars;
    // Refers to the owner's vector and not to a local one, so the copy kept in onPlayed does not
    // depend on this routine's frame.
    const auto all = [&stars](void (ClearStar::*act)() const) { std::ranges::for_each(stars, act); };
    all(&ClearStar::LookBack);
    // All stars were told to turn at the same moment, so the first one is watched for all of them.
    co_await Until([&] { return stars.front().IsBackOver(); });
    // The stars are hidden from the onPlayed callback and stay so through the reward's
    // description, until Show brings them back.
    co_await Owner().GetRewardEffect(Finish().RewardData, {.onPlayed = {this, [all] { all(&ClearStar::Hide); }}});
    if (teamStageResult) co_await teamStageResult->ShowSpRewardDescription();
    all(&ClearStar::Show);
    co_await Seconds(BEFORE_LOOKING_FRONT);
    all(&ClearStar::LookFront);
    co_await Seconds(LOOK_FRONT_START);
    co_await Until([&] { return stars.front().IsLookFrontOver(); });
}

}
