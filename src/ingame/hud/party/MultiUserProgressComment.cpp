/*
 * Shows a party's next target and counts the team's and the player's values, on the panel and on
 * the banner alike. Init hides the panel, Appear shows it.
 */
#include "ingame/hud/party/MultiUserProgressComment.h"
#include "core/resource/ResourceManager.h"
#include "ingame/hud/party/CountingLabel.h"
#include "ingame/hud/party/SlidingBanner.h"
#include "ingame/mission/MissionManager.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

void MultiUserProgressComment::Init(const Net::StageMissionInGame& mission) {
    targetComment.SetMission(mission);
    // A target that is a character gets its face as icon. The face comes by callback, so the
    // comment may show before it.
    if (mission.Type == Net::PuzzleTargetType::CharaIndex && !mission.TargetIds.empty())
        ResourceManager::I()->CharaSpriteHolder.LoadAndCache(
            mission.TargetIds[0], {this, [this](Ref<Sprite> face) { targetComment.SetIcon(face); }});
    targetCommentComplete->text = mission.ShortText;
    GameManager::I()->SetOnClearMission(banner.Get(), &SlidingBanner::Request);
    Object().SetActive(false);
}

void MultiUserProgressComment::UpdateProgress() {
    const ProgressRecorder& recorder = MissionManager::I()->ProgressRecorder();
    for (const auto& text : {currentTeamValueText, bannerTeamValueText})
        text->CountTo(recorder.CurrentTotalMissionValue());
    for (const auto& text : {currentPersonalValueText, bannerPersonalValueText})
        text->CountTo(recorder.CurrentMyMissionValue());
}

}
