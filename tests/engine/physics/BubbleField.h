/*
 * Builds a walled shaft full of rising bubbles, a heavy load for the 2D physics. Each bubble is a
 * body with a solid circle and, on a child, a slightly larger trigger circle. When two triggers of
 * the same colour touch, OnTriggerEnter ties the bubbles with springs and merges their groups,
 * which members share through one pointer.
 */
#pragma once
#include "engine/base/Random.h"
#include "engine/object/Transform.h"
#include "engine/physics/Physics2D.h"

// The game's busiest physics: bubbles that float up, and tie themselves to neighbours of their colour by springs when
// the ranges around them touch.
class FieldBubble : public Engine::Behaviour, public Engine::ITrigger2D {
public:
    static constexpr int RANGE_LAYER = 10;
    static constexpr std::size_t MAX_GROUP = 3;

    int color = 0;

    void OnTriggerEnter(const Engine::Contact2D& contact) override {
        // The trigger sits on a child of the bubble, hence the step to the parent. Since ranges
        // meet only ranges, the other collider is built the same way.
        const auto other = contact.other->Object().Parent()->GetComponent<FieldBubble>();
        // Both bubbles may hear of the same contact. The second then finds the group already
        // shared and doesn't tie again.
        if (!other || other->color != color || group == other->group) return;
        // A single bubble may join a pair, as 1 + 2 = 3, but two pairs stay apart.
        if (group->size() + other->group->size() > MAX_GROUP) return;
        Tie(*other);
        other->Tie(*this);
        group->insert(group->end(), other->group->begin(), other->group->end());
        // Goes through a copy, because the loop replaces the pointer of the other bubble too and
        // may thereby free the old list.
        for (const auto& member : std::vector(*other->group)) member->group = group;
    }

private:
    void Tie(FieldBubble& other) {
        auto& spring = Object().AddComponent<Engine::SpringJoint2D>();
        spring.connectedBody = other.Object().GetComponent<Engine::Body2D>();
        spring.distance = 0.5f;
        spring.frequency = 0.7f;
        spring.dampingRatio = 1;
    }

    // Begins as a group of one that holds the bubble itself.
    std::shared_ptr<std::vector<Engine::Ref<FieldBubble>>> group =
        std::make_shared<std::vector<Engine::Ref<FieldBubble>>>(1, this);

    REFLECT(FieldBubble, Behaviour, color)
};

// Returns the bodies of the bubbles.
inline std::vector<Engine::Ref<Engine::Body2D>> MakeBubbleField(Engine::GameObject& parent, int count, int seed = 1) {
    using namespace Engine;
    // Ranges meet each other and nothing else, so they touch neither walls nor the solid circles.
    for (int layer = 0; layer < 32; ++layer)
        Physics2D::I().SetLayersMeet(FieldBubble::RANGE_LAYER, layer, layer == FieldBubble::RANGE_LAYER);

    GameObject& field = parent.AddChild("field");
    field.Transform().position = {-1000, 0, 0};
    // Two sides and a ceiling at y = 10, against which the bubbles gather. The bottom is open.
    for (const Rect& wall : {Rect{{-7, -60}, {-3.2f, 20}}, Rect{{3.2f, -60}, {7, 20}}, Rect{{-7, 10}, {7, 14}}}) {
        GameObject& object = field.AddChild("wall");
        object.Transform().position = {wall.Center(), 0};
        object.AddComponent<BoxCollider2D>().size = wall.Size();
    }
    Random random(seed);
    std::vector<Ref<Body2D>> bodies;
    for (int i = 0; i < count; ++i) {
        GameObject& object = field.AddChild("bubble");
        // Rows of eight, filled from the top down: number 9 is the second in the second row, at
        // (-2.0, 8.67).
        object.Transform().position = {-2.8f + 0.8f * float(i % 8), 9.5f - float(i / 8) * 0.83f, 0};
        auto& body = object.AddComponent<Body2D>();
        body.SetGravityScale(-0.2f);
        object.AddComponent<CircleCollider2D>().radius = 0.35f;
        GameObject& range = object.AddChild("range");
        range.layer = FieldBubble::RANGE_LAYER;
        auto& collider = range.AddComponent<CircleCollider2D>();
        // Ranges touch when the centres are 0.84 apart, so neighbours at 0.8 in a row and 0.83
        // between rows meet from the start, while the solid circles need 0.7.
        collider.radius = 0.42f;
        collider.isTrigger = true;
        object.AddComponent<FieldBubble>().color = random.Range(0, 5);
        bodies.push_back(body);
    }
    return bodies;
}
