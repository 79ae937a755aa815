/*
 * Turns the begin and end of contacts into notices for both participants. Begin() and End() only
 * record the state and mark the pair as changed; Tell() later compares it with what each side was
 * last told and sends the difference, exits before entries. An entry stays until both sides know
 * of its end or are gone.
 */
#include "engine/physics/Touches.h"

namespace Engine {

void Touches::Begin(Participant& a, Participant& b, Vec2 relativeVelocity) {
    const bool isInOrder = a.number < b.number;
    // A pair that is still known keeps what its sides were told, so an end and a new beginning
    // between two calls of Tell() give no notice if the kind stays the same.
    Touch& touch = touches[KeyOf(a, b)];
    touch.sides[0].participant = (isInOrder ? a : b).shared_from_this();
    touch.sides[1].participant = (isInOrder ? b : a).shared_from_this();
    touch.relativeVelocity = isInOrder ? relativeVelocity : -relativeVelocity;
    touch.isNow = true;
    changed.insert(KeyOf(a, b));
}

void Touches::End(const Participant& a, const Participant& b) {
    const auto found = touches.find(KeyOf(a, b));
    if (found == touches.end()) return;
    found->second.isNow = false;
    changed.insert(found->first);
}

void Touches::EndAll() {
    for (auto& [key, touch] : touches) touch.isNow = false;
    ReviewAll();
}

bool Touches::AreTouching(const Participant& a, const Participant& b) const {
    const auto found = touches.find(KeyOf(a, b));
    return found != touches.end() && found->second.isNow;
}

void Touches::Tell() {
    if (std::exchange(mayAllHaveChanged, false))
        for (const auto& [key, touch] : touches) changed.insert(changed.end(), key);
    std::vector<Touch*> due;
    // The set is emptied before anyone is told, so what listeners change waits for the next call.
    for (const Key& key : std::exchange(changed, {}))
        if (const auto found = touches.find(key); found != touches.end()) due.push_back(&found->second);
    // A touch that turns from collision to trigger gets its exit here and its entry in the next
    // loop.
    for (Touch* touch : due)
        for (int side : {0, 1})
            if (touch->sides[side].told != KindOf(*touch)) TellSide(*touch, side, Kind::None);
    for (Touch* touch : due)
        for (int side : {0, 1}) TellSide(*touch, side, KindOf(*touch));
    for (const Touch* touch : due)
        if (IsOver(*touch)) touches.erase(KeyOf(*touch->sides[0].participant, *touch->sides[1].participant));
}

void Touches::TellEndOf(const Referable& collider) {
    for (auto& [key, touch] : touches)
        for (int side : {0, 1})
            if (touch.sides[1 - side].participant->colliderId == collider.InstanceId())
                TellSide(touch, side, Kind::None);
}

Touches::Kind Touches::KindOf(const Touch& touch) {
    const Participant& a = *touch.sides[0].participant;
    const Participant& b = *touch.sides[1].participant;
    if (!touch.isNow || (a.motion == Motion::Fixed && b.motion == Motion::Fixed)) return Kind::None;
    if (a.isTrigger || b.isTrigger) return Kind::Trigger;

    // It takes a free one to begin a collision, but not to keep it: a pause, which drives all bodies, ends none.
    const bool isFree = a.motion == Motion::Free || b.motion == Motion::Free;
    return isFree || touch.sides[0].told == Kind::Collision ? Kind::Collision : Kind::None;
}

bool Touches::IsOver(const Touch& touch) {
    return !touch.isNow && std::ranges::all_of(touch.sides, [](const Side& side) {
        return side.told == Kind::None || !side.participant->isPresent;
    });
}

void Touches::TellSide(Touch& touch, int index, Kind kind) {
    Side& side = touch.sides[index];
    // The state changes before the notice goes out, so a listener that leads back here doesn't set
    // off the same one again.
    const Kind before = std::exchange(side.told, kind);
    if (before == kind || !side.participant->isPresent) return;
    // On an exit the new kind is None, the lowest, so the maximum is the kind that ends.
    notify({*side.participant, *touch.sides[1 - index].participant, std::max(before, kind) == Kind::Trigger,
            kind != Kind::None, index == 0 ? touch.relativeVelocity : -touch.relativeVelocity});
}

}
