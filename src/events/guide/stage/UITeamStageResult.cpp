/*
 * Shows on the result screen what the latest turn added to a team's score. Setup draws everything
 * as it was before that turn and works out where the gauge starts and ends. ScoreCountUp then
 * counts up the numbers and fills the gauge, both under one tween id, by which WaitForTween can
 * wait for them or cut them short. Setup has to come first, as the routines use the owner and the
 * scores it sets.
 */
#include "events/guide/stage/UITeamStageResult.h"
#include <numeric>
#include "assets/AssetBundleLoader.h"
#include "core/sound/HoldSE.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
#include "data/cache/UserTeamData.h"
#include "data/save/SaveData.h"
#include "engine/ui/Label.h"
#include "events/guide/stage/UIPartsTeamStageProgress.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/stage/InGameEventParam.h"
#include "ingame/stage/InGameParam.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"
#include "outgame/map/MapFromAfar.h"
#include "result/SE_ID.h"
#include "result/UIResultControl.h"
#include "ui/message/MessageBox.h"
#include "ui/number/CountUp.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

constexpr const char* NoneScoreText = "--";
constexpr float AnimCountUpDuration = 0.8f;
constexpr float AnimGaugeDuration = 1;
constexpr float TICKING_FADE_SECONDS = 0.5f;

std::string UITeamStageResult::Points(int value) const { return Utility::FormatNumber(value) + unit; }
Ref<GameObject> UITeamStageResult::PartsProgress() const { return progress->Object(); }
void UITeamStageResult::HideMemberScore() { memberScoreRoot->SetActive(false); }

// ---- As it was before this turn

void UITeamStageResult::Setup(UIResultControl& screen) {
    owner = screen;
    const auto team = Data<UserTeamData>().GetLastUpdateTeam();
    const auto& data = screen.InGameData();
    // Without a team or a mission the layout stays as it is.
    if (!team || team->Members.empty() || !data || !data->ClearMission) return;
    const Net::StageClearMission& mission = *data->ClearMission;
    unit = mission.Mission ? mission.Mission->UnitText : "";
    currentIndex = team->CurrentIndexAddRetry();
    const auto& told = screen.SceneParam->TeamPoints;
    teamPoints.assign(told.begin(), told.end());
    // Filled up with zeros, so that there is an entry for each member and for the current turn.
    // Two told points, five members and index 2 make five entries.
    teamPoints.resize(std::max({teamPoints.size(), team->Members.size(), std::size_t(currentIndex) + 1}));
    currentScore = std::accumulate(teamPoints.begin(), teamPoints.end(), 0);
    // The sum already contains this turn: points of 30, 50 and 20 at index 2 give 100 now and 80
    // before.
    prevScore = currentScore - teamPoints[currentIndex];
    // The first call is made only for the end position. The second draws the state before this
    // turn and has to come last, or the gauge would start out full to its end. At index 0 it gets
    // -1 and shows no turn at all.
    endProgress = progress->SetupProgress(mission, teamPoints, currentIndex);
    startProgress = progress->SetupProgress(mission, teamPoints, currentIndex - 1);
    // The missing points matter only while the last target is open and somebody is still to play.
    scoreProgressRoot->SetActive(currentScore < mission.TargetValue3 && !team->IsFinalMember());

    std::vector<int> charaIds;
    for (const Net::EventTeamMember& member : team->Members) charaIds.push_back(int(member.CharaId));
    ShowMembers(charaIds);
    totalScoreText->text = Points(prevScore);
    comboText->text = Utility::FormatNumber(screen.SceneParam->MaxCombo);
    ShowExtraStage();
}

// Whoever is still to come is nobody yet.
void UITeamStageResult::ShowMembers(const std::vector<int>& charaIds) {
    // Rows beyond the team are hidden. The current member starts at 0 points, from where
    // ScoreCountUp counts, and those before him show their own.
    for (int i = 0; i < int(members.size()); ++i) {
        const Member& row = members[i];
        row.root->SetActive(i < int(charaIds.size()));
        if (i >= int(charaIds.size())) continue;
        row.charaIcon->Show(i <= currentIndex ? charaIds[i] : 0);
        row.unsetIcon->SetActive(i > currentIndex);
        row.score->text = i > currentIndex ? NoneScoreText : Points(i < currentIndex ? teamPoints[i] : 0);
    }
}

void UITeamStageResult::ShowExtraStage() {
    const auto scene = SceneInGame::Current();
    const auto stage = scene ? scene->ParamAs<InGameParam>() : nullptr;
    if (!stage || !stage->eventParam || !stage->eventParam->isExtraStage) return;
    totalCaption->text = exTotalCaptionText;
    memberCaption->text = exMemberCaptionText;
    const auto mission = Data<StageMissionData>().Get(stage->inGameData->ClearMission->MissionId);
    if (!mission) return;
    // The captions don't wait for the picture. It goes to the gauge by this callback, which also
    // makes it visible.
    const Action<Ref<Sprite>> show(progress.Get(), &UIPartsTeamStageProgress::SetStageTargetSprite);
    AssetBundleLoader::I()->Load<Sprite>(MapFromAfar::StageTargetPath(mission->OutGameAssetSuffix), show, {},
                                         {.isQuiet = true});
}

// ---- Counting up. A touch jumps to the end of what runs

Routine UITeamStageResult::LoadNeedSE() {
    return LoadSEsFor(sounds,
                      {SE_ID::RESULT_SCORE_OR_COIN_COUNT, SE_ID::RESULT_FINISH_SCORE_COUNT, progressStarGetSEId});
}

Routine UITeamStageResult::WaitForTween() {
    // An earlier touch must not end this step, and the one that ends it must not skip the next, so
    // the flag is cleared before and after.
    owner->SetSkip(false);
    co_await Until([this] { return !IsTweening(CountUpTweenId) || owner->IsSkip(); });
    KillTweens(CountUpTweenId, true);
    owner->SetSkip(false);
}

Routine UITeamStageResult::ScoreCountUp() {
    // A turn without points has nothing to count, so the finishing sound is left out too.
    if (prevScore >= currentScore) co_return;
    const std::string format = "{0:#,0}" + unit;
    // One ticking sound covers the numbers and the gauge. The counts themselves get sound id 0, so
    // that they don't add their own.
    Guard ticking = PlayCountUpSound(SE_ID::RESULT_SCORE_OR_COIN_COUNT, TICKING_FADE_SECONDS);
    // An index beyond the rows still lets the total count up.
    if (std::size_t(currentIndex) < members.size())
        AnimCountUp(
            members[currentIndex].score,
            {.to = teamPoints[currentIndex], .seconds = AnimCountUpDuration, .tickingSEId = 0, .format = format});
    AnimCountUp(
        totalScoreText,
        {.from = prevScore, .to = currentScore, .seconds = AnimCountUpDuration, .tickingSEId = 0, .format = format});
    co_await WaitForTween();

    // The -1 has the gauge work out the points from its position, so the missing points run along
    // with it. At the end the exact score is passed, as the derived value can be a point short.
    TweenFromTo(this, startProgress, endProgress, AnimGaugeDuration,
                [this](const float& value) { progress->UpdateProgress(currentIndex, value, -1, progressStarGetSEId); })
        .SetEase(Ease::Linear)
        .SetId(CountUpTweenId)
        .OnComplete(
            {this, [this] { progress->UpdateProgress(currentIndex, endProgress, currentScore, progressStarGetSEId); }});
    co_await WaitForTween();
    // The ticking is given back before the finishing sound starts.
    ticking.GiveBack();
    PlaySE(SE_ID::RESULT_FINISH_SCORE_COUNT);
}

// Shown once per event, which a saved flag under the event's id remembers. The flag is saved
// before the box opens, so closing the game meanwhile doesn't bring it up again. The routine goes
// on when the box is closed.
Routine UITeamStageResult::ShowSpRewardDescription() {
    const auto& event = owner->SceneParam->eventData;
    if (spRewardDescription.empty() || !event) co_return;
    const std::string key = std::to_string(event->Id);
    if (SaveData::GetInt(SaveData::Key::EventStage, key) > 0) co_return;
    SaveData::SetInt(SaveData::Key::EventStage, key, 1);
    SaveData::Save();
    co_await Ask<>([&](auto closed) {
        MessageBox::Tell(spRewardDescription, {.buttons = Dialog::ButtonType::OK, .onClosed = closed});
    });
}

}
