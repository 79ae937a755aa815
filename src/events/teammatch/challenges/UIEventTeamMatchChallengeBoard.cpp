/*
 * Fills the board of a challenge: pictures from loaded assets, texts from the mission. The first
 * SetUp loads the badges by name and hands them to the second, which loads the board's look and
 * does the rest. Missing assets leave out only what depends on them. NextBadge and TextOfChallenge
 * are free functions, as other views of a challenge use them too.
 */
#include "events/teammatch/challenges/UIEventTeamMatchChallengeBoard.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/StageData.h"
#include "engine/ui/Label.h"
#include "events/framework/data/TeamMatchEventData.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/teammatch/TeamMatchEventChallengeMission.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;
using Challenge = Net::TeamMatchEventChallengeMission;

Ref<Sprite> NextBadge(const Ref<EventTeamMatchChallengeBadgeData>& badges, const Challenge& mission, int clearedSteps) {
    // Badges count from 1. With three steps and one cleared this asks for badge 2; with all three
    // cleared the limit keeps it at 3.
    return badges ? badges->GetBadgeImage(std::min(clearedSteps + 1, int(mission.MissionSteps.size()))) : nullptr;
}

std::string TextOfChallenge(const Challenge& mission) {
    if (!mission.StageMission) return "";
    // The text in the stage mission data goes first; the mission's own short text serves if the id
    // isn't found there.
    const auto known = Data<StageMissionData>().Get(mission.StageMission->Id);
    return known ? known->OutGameText : mission.StageMission->ShortText;
}

Routine UIEventTeamMatchChallengeBoard::SetUp(Mission mission, std::string boardAsset, std::string badgeAsset) {
    co_await SetUp(mission, boardAsset,
                   (co_await EventUtilityBase::LoadAssetRecord<EventTeamMatchChallengeBadgeData>(badgeAsset)).value);
}

Routine UIEventTeamMatchChallengeBoard::SetUp(Mission mission, std::string boardAsset,
                                              Ref<EventTeamMatchChallengeBadgeData> badges) {
    const auto look = (co_await EventUtilityBase::LoadAssetRecord<EventTeamMatchChallengeBoardData>(boardAsset)).value;
    if (!look) LogError("Cannot Download EventTeamMatchDataAsset = " + boardAsset);
    const MessageManager& messages = *MessageManager::I();
    badgeIcon->sprite = NextBadge(badges, *mission, mission->ClearedStepCount());
    if (look) {
        const auto& logos = look->titleLogoSprites;
        backgroundImage->sprite = look->backgroundSprite;
        // Order numbers count from 1, and those past the last logo reuse it: with four logos,
        // order 6 takes index 3. An empty list must be kept out, since clamp needs its lower bound
        // to be no greater than the upper.
        if (!logos.empty())
            titleLogoImage->sprite = logos[std::size_t(std::clamp(mission->OrderNo, 1, int(logos.size())) - 1)];
        missionText->color = look->missionTextColor;
    }
    missionText->text =
        messages.GetSubMessage(MatchText::TEAM_MATCH_CHALLENGE_MISSION_TEXT_PREFIX) + TextOfChallenge(*mission);
    // Without a current step, the two texts on what is missing and what it is worth stay as they
    // are.
    if (const auto step = mission->CurrentMissionStep()) {
        if (look)
            missionRemainText->text =
                Format(look->missionRemainTextFormat, step->TargetValue - mission->MyTeamProgressValue->CurrentValue,
                       mission->StageMission ? mission->StageMission->UnitText : "");
        // Shows only the points still to be won: a step worth 100 of which the team already has 30
        // gives +70.
        nextPointText->text = fmt::format("+{}{}", step->TeamPoint - mission->MyTeamAcquiredTeamPoint(),
                                          messages.GetSubMessage(MatchText::TEAM_MATCH_TEAM_POINT_SUFFIX));
    }
    UpdateRemainTime(*mission);
    // The bonus mark starts off; a caller that knows the partner must set it after this routine
    // has finished.
    UpdateStandbyBonus(false);
}

void UIEventTeamMatchChallengeBoard::UpdateRemainTime(const Challenge& mission) {
    remainTimeText->text = EventTeamMatchUtility::TimeLeftText(mission.EndAt);
}

}
