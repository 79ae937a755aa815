#include "core/sound/SoundManager.h"
#include "engine/device/Device.h"
#include "model/stage/Stage.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/input/MapInput.h"
#include "outgame/map/stage/StageIcon.h"
#include "outgame/map/stage/UIMapStage.h"

// The background moves, and the camera stands still. So the highest position shows the location's lower end.
namespace Orbwell {

constexpr float MAP_PLANE_Z = 10;
constexpr float STAGE_BELOW_MIDDLE = 0.4f;  // of half the view: where the stage stands that is scrolled to
constexpr float SPLIT_LEAD = 5;             // so much higher the last stage before a closed part stays

constexpr float ScrollIgnoreOffset = 0.4f;  // a location hardly taller than the view stands still
constexpr float DragToVelocity = 1.5f;
constexpr float FlickJudgeTime = 0.2f;  // shorter drags glide on
constexpr float VelocityAttenuation = 0.82f;
constexpr float LEAST_VELOCITY = 0.001f;

void UIMapStage::StartScrolling(float backgroundHeight) {
    minY = mapManager->GetCameraUnderPosition();
    const float highest = backgroundHeight / 2 - minY;
    scrollAreaY = std::abs(highest);
    backgroundRoot->position = {backgroundRoot->position.x, highest, MAP_PLANE_Z};
    velocity = 0;
    isDrag = false;

    MapInput& input = *mapManager->MapInput();
    input.onUpdateBeginDrag.Add(this, &UIMapStage::OnBeginDrag);
    input.onUpdateDrag.Add(this, &UIMapStage::OnUpdateDrag);
    input.onUpdateEndDrag.Add(this, &UIMapStage::OnEndDrag);
}

void UIMapStage::StopScrolling() {
    MapInput& input = *mapManager->MapInput();
    input.onUpdateBeginDrag.Remove(this, &UIMapStage::OnBeginDrag);
    input.onUpdateDrag.Remove(this, &UIMapStage::OnUpdateDrag);
    input.onUpdateEndDrag.Remove(this, &UIMapStage::OnEndDrag);
}

float UIMapStage::ScrollPosition() const { return backgroundRoot->position.y; }

// ---- To a stage. A location may be split into parts, of which the player sees none beyond the one that he is in.

// With `limit` that of the stage which ends its part.
float UIMapStage::GetIconPositionY(int stageId, bool limit) const {
    if (limit)
        for (const int split : attraction->SplitStageIds)
            for (const auto& icon : stageIcons)
                if (icon->StageId() >= stageId && icon->Stage()->OrderId() == split && !icon->Stage()->IsClear())
                    return icon->CachedTransform().position.y;
    const auto icon = GetStageIconByStageId(stageId);
    return icon ? icon->CachedTransform().position.y : 0;
}

float UIMapStage::GetStageScrollPosition(int stageId, bool limit) const {
    float position = -STAGE_BELOW_MIDDLE * minY - GetIconPositionY(stageId, limit);
    if (limit) {
        const auto icon = GetStageIconByStageId(stageId);
        const auto& splits = attraction->SplitStageIds;
        const int beyond = icon && !splits.empty() ? icon->Stage()->OrderId() - splits[splits.size() - 1] : -1;
        if (beyond > 0) return -scrollAreaY;
        if (beyond < 0 || !icon->Stage()->IsClear()) position += SPLIT_LEAD;
    }
    return std::clamp(position, -scrollAreaY, scrollAreaY);
}

void UIMapStage::SetLimitScrollPosition() {
    const bool isSplit = !attraction->SplitStageIds.empty();
    limitScrollPositionY = isSplit ? GetStageScrollPosition(GetUnClearStageId(), true) : -scrollAreaY;
}

void UIMapStage::SetScrollPosition(int stageId) {
    backgroundRoot->position.y = std::max(GetStageScrollPosition(stageId), limitScrollPositionY);
    if (attraction->OutGameSubBgmId < 1) return;
    SoundManager::I()->PlaySubBGM(attraction->OutGameSubBgmId);
    SoundManager::I()->SetSubBGMFadeInVolume(SubBgmVolume());
}

// A second piece of music swells on the way up.
float UIMapStage::SubBgmVolume() const {
    return scrollAreaY > 0 ? (scrollAreaY - ScrollPosition()) / (2 * scrollAreaY) : 0;
}

// ---- Under the finger

void UIMapStage::OnBeginDrag(Vec2) {
    velocity = 0;
    dragTime = World::I().clock.Time();
    isDrag = true;
}

void UIMapStage::OnUpdateDrag(Vec2 movement) {
    if (scrollAreaY <= ScrollIgnoreOffset) return;
    const float step = movement.y * 2 * minY / Device::I().screenSize.y;
    velocity += step * DragToVelocity;
    DoScroll(step);
}

void UIMapStage::OnEndDrag(Vec2) {
    if (World::I().clock.Time() >= dragTime + FlickJudgeTime) velocity = 0;
    isDrag = false;
}

void UIMapStage::UpdateScroll() {
    velocity *= VelocityAttenuation;
    if (!isDrag && std::abs(velocity) > LEAST_VELOCITY) DoScroll(velocity);
}

void UIMapStage::DoScroll(float step) {
    const float wanted = ScrollPosition() + step;
    backgroundRoot->position.y = std::max(std::min(wanted, scrollAreaY), limitScrollPositionY);
    if (ScrollPosition() != wanted) velocity = 0;
    if (SoundManager::I()->IsPlayingSubBGM()) SoundManager::I()->SetSubBGMVolume(SubBgmVolume());
}

}
