#include "engine/ui/control/ScrollView.h"
#include "engine/object/GameObject.h"
#include "engine/object/World.h"
#include "engine/ui/Canvas.h"

namespace Engine {

constexpr float PULL = 0.55f;             // how much of a pull past the end is followed at first
constexpr float VELOCITY_MEMORY = 0.04f;  // seconds of a finger's way that make the speed of a throw
constexpr float SLOWEST = 1;              // UI units a second; slower ones rest
constexpr float CATCHING = 100;           // a finger that stops a faster list wants to press nothing

// ---- Where the content is

// In the space of the view. Never smaller than the view, so that little content rests where its pivot holds it.
Rect ScrollView::ContentRect() const {
    const Rect view = View().LocalRect();
    const Placement place = content->PlacementWithin(View().Object());
    const Rect own = content->LocalRect();
    Rect rect{place.At(Vec3(own.min, 0)), place.At(Vec3(own.max, 0))};
    const Vec2 missing = glm::max(view.Size() - rect.Size(), Vec2(0));
    rect.min -= missing * content->pivot;
    rect.max += missing * (Vec2(1) - content->pivot);
    return rect;
}

Vec2 ScrollView::NormalizedPosition() const {
    if (!content) return Vec2(0);
    const Rect view = View().LocalRect();
    const Rect all = ContentRect();
    const Vec2 hidden = all.Size() - view.Size();
    Vec2 position = view.min - all.min;
    for (const int axis : {0, 1}) {
        if (hidden[axis] > 0.01f) position[axis] /= hidden[axis];
        else position[axis] = position[axis] > 0 ? 1 : 0;
    }
    return position;
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    if (!content) return;
    const Rect view = View().LocalRect();
    const Rect all = ContentRect();
    MoveTo(content->AnchoredPosition() + view.min - all.min - position * (all.Size() - view.Size()));
}

// From where the content would be after a move to where nothing but content shows.
Vec2 ScrollView::WayBack(Vec2 move) const {
    if (movement == Movement::Free) return Vec2(0);
    const Rect view = View().LocalRect();
    const Rect all = ContentRect();
    const Vec2 room = glm::min(view.min - all.min - move, Vec2(0)) + glm::max(view.max - all.max - move, Vec2(0));
    return {isHorizontal ? room.x : 0, isVertical ? room.y : 0};
}

void ScrollView::MoveTo(Vec2 place) {
    const Vec2 now = content->AnchoredPosition();
    place = {isHorizontal ? place.x : now.x, isVertical ? place.y : now.y};
    if (place != now) content->SetAnchoredPosition(place);
}

// ---- Under the finger

void ScrollView::OnPress(Pointer& pointer) {
    if (glm::length(velocity) > CATCHING) pointer.canClick = false;
    StopMovement();
}

void ScrollView::OnBeginDrag(Pointer& pointer) {
    if (!content) return;
    isDragged = true;
    dragStart = ScreenToLocal(View(), pointer.position);
    contentStart = content->AnchoredPosition();
}

void ScrollView::OnDrag(Pointer& pointer) {
    if (!isDragged || !content) return;
    const Vec2 wanted = contentStart + ScreenToLocal(View(), pointer.position) - dragStart;
    const Vec2 back = WayBack(wanted - content->AnchoredPosition());
    Vec2 pull(0);
    if (movement == Movement::Elastic) {
        const Vec2 room = glm::max(View().Size(), Vec2(1));
        pull = (Vec2(1) - Vec2(1) / (glm::abs(back) * PULL / room + Vec2(1))) * room * -glm::sign(back);
    }
    MoveTo(wanted + back + pull);
}

// Of the frame in which it lets go, a finger has moved through a part: that may make a throw faster, but not slower.
void ScrollView::OnEndDrag(Pointer&) {
    if (!std::exchange(isDragged, false) || !content) return;
    const Vec2 last = VelocityOfFinger();
    if (glm::length(last) > glm::length(velocity)) velocity = last;
}

Vec2 ScrollView::VelocityOfFinger() const {
    const float seconds = World::I().clock.UnscaledStep();
    if (!hasInertia || seconds <= 0) return velocity;
    const Vec2 speed = (content->AnchoredPosition() - previous) / seconds;
    return glm::mix(speed, velocity, std::exp(-seconds / VELOCITY_MEMORY));
}

void ScrollView::OnPointerScroll(Pointer& pointer) {
    if (!content) return;
    StopMovement();
    const Vec2 turn =
        isVertical ? Vec2(pointer.scroll.x, -pointer.scroll.y) : Vec2(pointer.scroll.x + pointer.scroll.y, 0);
    const Vec2 move = turn * wheelStep;
    MoveTo(content->AnchoredPosition() + move + WayBack(move));
}

// ---- On its own

// As a spring that never swings: it takes about `time` to get there, and the speed is kept between calls.
static float Approach(float from, float to, float& speed, float time, float seconds) {
    const float stiffness = 2 / std::max(time, 0.0001f);
    const float fading = std::exp(-stiffness * seconds);
    const float distance = from - to;
    const float push = (speed + stiffness * distance) * seconds;
    speed = (speed - stiffness * push) * fading;
    return to + (distance + push) * fading;
}

void ScrollView::Glide(float seconds) {
    Vec2 place = content->AnchoredPosition();
    const Vec2 back = WayBack(Vec2(0));
    for (const int axis : {0, 1}) {
        // Thrown back in, faster than the spring ever gets: it goes on into the list.
        const bool isThrownIn =
            velocity[axis] * back[axis] > 0 && std::abs(velocity[axis]) * elasticity > std::abs(back[axis]) * 2.5f;
        if (movement == Movement::Elastic && std::abs(back[axis]) > 0.01f && !isThrownIn) {
            place[axis] = Approach(place[axis], place[axis] + back[axis], velocity[axis], elasticity, seconds);
        } else if (hasInertia) {
            velocity[axis] *= std::pow(deceleration, seconds);
            place[axis] += velocity[axis] * seconds;
        } else {
            velocity[axis] = 0;
        }
        if (std::abs(velocity[axis]) < SLOWEST) velocity[axis] = 0;
    }
    if (movement == Movement::Clamped) place += WayBack(place - content->AnchoredPosition());
    MoveTo(place);
}

void ScrollView::OnLateFrame() {
    if (!content) return;
    if (isDragged) velocity = VelocityOfFinger();
    else Glide(World::I().clock.UnscaledStep());
    const bool hasMoved = std::exchange(previous, content->AnchoredPosition()) != content->AnchoredPosition();
    UpdateBars();
    if (hasMoved) onValueChanged(NormalizedPosition());
}

// ---- Bars

void ScrollView::OnEnable() {
    if (content) previous = content->AnchoredPosition();
    for (const auto& bar : {horizontalBar, verticalBar})
        if (bar) bar->onValueChanged.Add(this, &ScrollView::FollowBars);
}

void ScrollView::OnDisable() {
    isDragged = false;
    StopMovement();
    for (const auto& bar : {horizontalBar, verticalBar})
        if (bar) bar->onValueChanged.Remove(this, &ScrollView::FollowBars);
}

void ScrollView::UpdateBars() {
    if (!horizontalBar && !verticalBar) return;
    isUpdatingBars = true;
    const Vec2 position = NormalizedPosition();
    const Vec2 part = View().Size() / glm::max(ContentRect().Size(), Vec2(1));
    if (horizontalBar) horizontalBar->SetSize(part.x), horizontalBar->SetValue(position.x);
    if (verticalBar) verticalBar->SetSize(part.y), verticalBar->SetValue(position.y);
    isUpdatingBars = false;
}

void ScrollView::FollowBars(float) {
    if (isUpdatingBars) return;
    const Vec2 now = NormalizedPosition();
    StopMovement();
    SetNormalizedPosition({horizontalBar ? horizontalBar->Value() : now.x, verticalBar ? verticalBar->Value() : now.y});
}

}
