/*
 * Keeps one position, counted in items, and reports its changes through UpdatePosition. OnDrag
 * moves it with the finger, PlayScroll moves it over a short time, and ToMoveIndex sets it at
 * once. OnFrame carries on a running scroll, measures the speed of a drag, or starts a scroll to a
 * whole item when the row is left between two. The ends of the row follow from dataCount, which
 * the owner has to set.
 */
#include "ui/paging/HorizontalCoverScrollController.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/object/World.h"
#include "engine/ui/Canvas.h"

namespace Orbwell {

constexpr float SCROLL_TIME = 0.1f;  // however far it is
constexpr float VELOCITY_GAIN = 10;

// ---- Positions

void HorizontalCoverScrollController::UpdatePosition(float position) {
    currentPosition = position;
    onUpdatePosition(position);
}

float HorizontalCoverScrollController::GetOffset(float position) const {
    if (movementType == MovementType::Free) return 0;
    if (position < 0) return -position;
    // With 10 items, 9.4 gives -0.4 and, by the line above, -0.3 gives 0.3; adding the result
    // leads back to the end.
    return dataCount > 0 ? std::min(float(dataCount - 1) - position, 0.f) : 0;
}

float HorizontalCoverScrollController::GetLoopPosition(float position, int length) {
    if (length <= 0) return position;
    // With 10 items, -3 becomes 9 + fmod(-2, 10) = 7, and 12.5 becomes 2.5 below.
    if (position < 0) return float(length - 1) + std::fmod(position + 1, float(length));
    return position > float(length - 1) ? std::fmod(position, float(length)) : position;
}

// On the same round as the present position.
float HorizontalCoverScrollController::CalculateClosestPosition(int index) const {
    // With 10 items and the row at 12, index 3 gives 3 - 2 + 12 = 13: one item on, not nine back.
    return GetLoopPosition(float(index), dataCount) - GetLoopPosition(currentPosition, dataCount) + currentPosition;
}

// ---- Scrolling by itself

void HorizontalCoverScrollController::SetOnSelectIndex(Action<int> action) {
    onSelectAction = std::move(action);
    // The action is stored first because this frame may finish a scroll and call it.
    OnFrame();
}

void HorizontalCoverScrollController::ScrollTo(int index, bool isOpen) {
    // The inner max keeps the range valid for an empty row, where the index becomes 0.
    index = std::clamp(index, 0, std::max(dataCount - 1, 0));
    // OnFrame takes a leftover velocity for unrest and would start yet another scroll.
    velocity = 0;
    isAutoScroll = true;
    autoScrollStartTime = World::I().clock.RealTime();
    dragStartPosition = currentPosition;
    autoScrollPosition = movementType == MovementType::Free ? CalculateClosestPosition(index) : float(index);
    if (!isOpen && dataCount > 0) PlaySE(SE_ID::SCROLL_MYPOMMU_LIST);
}

void HorizontalCoverScrollController::ToMoveIndex(int index) {
    isAutoScroll = false;
    UpdatePosition(movementType == MovementType::Free ? CalculateClosestPosition(index) : float(index));
    onSelectAction(index);
}

void HorizontalCoverScrollController::PlayScroll() {
    const float time = float(World::I().clock.RealTime() - autoScrollStartTime) / SCROLL_TIME;
    const float part = Utility::EaseInOutCubic(0, 1, std::clamp(time, 0.f, 1.f));
    UpdatePosition(glm::mix(dragStartPosition, autoScrollPosition, part));
    if (time < 0.999f) return;
    isAutoScroll = false;
    // Lands exactly on the target, since the test for rest in OnFrame compares with a whole
    // number.
    UpdatePosition(autoScrollPosition);
    if (movementType != MovementType::Free) onSelectAction(int(std::nearbyint(autoScrollPosition)));
}

void HorizontalCoverScrollController::OnFrame() {
    const float step = World::I().clock.UnscaledStep();
    if (isAutoScroll) {
        PlayScroll();
    } else if (!isDrag) {
        const float offset = GetOffset(currentPosition);
        const bool rests = velocity == 0 && currentPosition == std::nearbyint(currentPosition);
        // With 10 items, 2.4 goes to 2, and 9.2 has the offset -0.2 and goes to 9.
        if (offset != 0 || !rests) ScrollTo(int(std::nearbyint(currentPosition + offset)));
    } else if (step > 0) {
        const float speed = (currentPosition - prevScrollPosition) / step;
        // Smooths the speed: a step of 0.02 s gives the new value a weight of 0.2. The cap at 1
        // keeps a long frame from overshooting it.
        velocity = glm::mix(velocity, speed, std::min(step * VELOCITY_GAIN, 1.f));
    }
    prevScrollPosition = currentPosition;
}

// ---- Under the finger

float HorizontalCoverScrollController::PlaceOf(const Pointer& pointer) const {
    const RectTransform& view = viewRect ? *viewRect : Rectangle();
    return ScreenToLocal(view, pointer.position).x / std::max(view.Size().x, 1.f);
}

void HorizontalCoverScrollController::OnBeginDrag(Pointer& pointer) {
    dragTime = 0;
    dragStartX = dragX = PlaceOf(pointer);
    isDrag = true;
    dragStartPosition = currentPosition;
}

void HorizontalCoverScrollController::OnDrag(Pointer& pointer) {
    if (!isDrag) return;
    dragTime += 2 * World::I().clock.Step();
    dragX = PlaceOf(pointer);
    float position = dragStartPosition - (dragX - dragStartX) * scrollSensitivity;
    const float offset = GetOffset(position);
    position += offset;
    if (offset != 0 && movementType == MovementType::Elastic)
        position -= Utility::RubberDelta(offset, scrollSensitivity);
    UpdatePosition(position);
}

void HorizontalCoverScrollController::OnEndDrag(Pointer& pointer) {
    if (!isDrag) return;
    dragTime += World::I().clock.Step();
    dragX = PlaceOf(pointer);
    isDrag = false;
    if (scrollMode != ScrollMode::Drag && dragTime < FlickLimitTime) {
        // A flick moves one item from where the drag began, however far it went: from 4, a move to
        // the right leads to 3.
        if (dragX != dragStartX) ScrollTo(int(std::nearbyint(dragStartPosition)) + (dragX > dragStartX ? -1 : 1));
    } else if (scrollMode != ScrollMode::Flick && currentPosition == dragStartPosition) {
        ScrollTo(CurrentPos());
    }
}

}
