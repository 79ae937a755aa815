/*
 * Shows how many team members are still to come in a balloon beside the current character on the
 * map. UpdateProgress picks the look for the current attraction, fills in the texts and leaves in
 * isShowStageProgress whether there is anything to show. UpdateProgressPosition reads that flag
 * and places the balloon, so a change of team or attraction shows only after UpdateProgress has
 * run again. Without data from SetupProgress the balloon stays hidden.
 */
#include "events/guide/top/StageProgressPanel.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "engine/base/Format.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "model/map/Attraction.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/stage/UIMapStage.h"

namespace Orbwell {

constexpr float FARTHEST_LEFT = -75;  // from where on it lies on the other side
constexpr float ASIDE = 120;
constexpr float TEXT_ASIDE = 7;
constexpr float EDGE = 10;

// An attraction may have one of its own.
static const MainEventStageSelectProgressPanelData& LookOf(const EventAttractionTopData& data, int attractionId) {
    const auto& own = data.subProgressPanelData;
    const auto found = std::ranges::find(own, attractionId, &EventStageSelectProgressPanelData::attractionId);
    // The result refers into data and must not outlive it.
    return found != own.end() ? *found : data.mainProgressPanelData;
}

void StageProgressPanel::UpdateProgress(const MapManager& map) {
    const auto& attraction = map.CurrentEventAttraction();
    const auto team = map.GameEventData() ? Data<UserTeamData>().Get(std::uint32_t(map.GameEventData()->Id)) : nullptr;
    // Cleared first, so that each early return below leaves the balloon hidden at the next
    // position update.
    isShowStageProgress = false;
    if (!data || !data->isShowStageProgressPanel || !attraction || !team || !team->EventTeam) return;
    const MainEventStageSelectProgressPanelData& look = LookOf(*data, attraction->Id);
    // With showStartAtMemberIndex 3, the indexes 0 to 2 show nothing and 3 is the first that does.
    if (look.showStartAtMemberIndex > team->CurrentIndex) return;
    if (!look.progressBg)
        return LogError(fmt::format("[StageProgressPanel] Data not set ! Attraction id is {}", attraction->Id));
    isShowStageProgress = true;
    progressPanelBg->sprite = look.progressBg;
    progressTitleText->SetEnabled(look.isShowTitle);
    progressTitleText->text = look.titleStr;
    progressTitleText->color = look.titleFontColor;
    progressTitleText->outlineColor = look.titleFontOutlineColor;
    // A MemberAmount of 10 and a CurrentIndex of 4 put 6 into the text.
    progressContentText->text = Format(look.contentStr, team->EventTeam->MemberAmount - team->CurrentIndex);
    progressContentText->topColor = look.contentFontGradientColor1;
    progressContentText->bottomColor = look.contentFontGradientColor2;
    progressContentText->outlineColor = look.contentFontOutlineColor;
}

void StageProgressPanel::UpdateProgressPosition(const MapManager& map) {
    UIMapStage& stage = *map.MapStage();
    const bool isShown = isShowStageProgress && stage.IsShowChara() && !stage.IsLoading();
    SetActiveCheck(progressPanelRoot, isShown);
    // Undone before the early return, so that friends hidden by an earlier call come back when the
    // balloon goes.
    stage.SetFriendsAtTeamHidden(false);
    if (!isShown) return;
    const RectTransform& area = RectOf(*progressPanelRoot->Parent());
    const Vec2 chara = ScreenToLocal(area, map.MapCamera()->WorldToScreen(stage.GetCurrentCharaPosition()));
    RectTransform& panel = RectOf(*progressPanelRoot);
    // How far the panel may be from the middle of the area: an area 640 wide and a panel 200 wide
    // give 210.
    const float room = (area.Size().x - panel.Size().x) / 2 - EDGE;
    // With a room of 210, a character at -100 would have the balloon at -220, which is too far, so
    // it flips to the right and lands at 20.
    float side = chara.x <= FARTHEST_LEFT ? -1 : 1;
    if (std::abs(chara.x + side * ASIDE) > room) {  // it never leaves the screen
        side = -side;
        stage.SetFriendsAtTeamHidden(true);  // they are on that side
    }
    panel.SetLocalPosition({chara.x + side * ASIDE, chara.y, 0});
    // A scale of -1 mirrors the background, and the texts shift to the same side.
    progressPanelBg->Rectangle().scale.x = side;
    for (const auto& text : {progressTitleText, progressContentText}) text->Rectangle().position.x = side * TEXT_ASIDE;
}

}
