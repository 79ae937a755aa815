/*
 * Moves one bubble up through its parent's rectangle while it sways, with size, sway and starting
 * place drawn at random in OnWake. The height is the only thing that changes from frame to frame;
 * Place derives the sideways position from it.
 */
#include "ui/loading/screen/FloatingBubble.h"
#include "core/time/Time.h"
#include "engine/base/Random.h"

using namespace Engine;

namespace Orbwell {

static Vec2 AreaOf(const GameObject& object) { return RectOf(*object.Parent()).Size(); }

void FloatingBubble::OnWake() {
    Random& random = GameRandom();
    const Vec2 area = AreaOf(Object());
    const float size = random.Range(minSize, maxSize);
    Rectangle().sizeDelta = Vec2(size);
    // A size of 24 gives a speed of 44.4, one of 110 gives 96.
    speed = 30 + size * 0.6f;  // what is nearer moves faster
    swing = random.Range(5.f, 25.f);
    middle = random.Range(-area.x / 2, area.x / 2);
    Place(random.Range(-area.y / 2, area.y / 2));
}

void FloatingBubble::OnFrame() {
    // Half the area and half the bubble, so it turns round only when fully outside: an area 600
    // high and a bubble of 100 give 350.
    const float end = (AreaOf(Object()).y + Rectangle().sizeDelta.y) / 2;
    const float height = Rectangle().AnchoredPosition().y + speed * Time::DeltaTime();
    Place(height > end ? -end : height);
}

void FloatingBubble::Place(float height) {
    Rectangle().SetAnchoredPosition({middle + swing * std::sin(height / 70), height});
}

}
