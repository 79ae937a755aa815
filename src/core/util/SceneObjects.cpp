/*
 * Helpers for trees of objects, for delayed calls and for curves kept as text. The tree functions
 * call themselves for each child. Delayed calls run as routines of the owner, and they take their
 * arguments by value because they outlive the call that starts them. Export and ImportCurve use
 * the same five fields per key, so a change to one needs the other.
 */
#include "core/util/SceneObjects.h"
#include "engine/base/Text.h"
#include "engine/object/Transform.h"

using namespace Engine;

namespace Orbwell {

// The first match in depth wins: a grandchild under the first child is found before a second child
// of the same name. A null object gives null.
Ref<GameObject> FindRecursively(Ref<GameObject> object, std::string_view name) {
    if (!object || object->name == name) return object;
    for (const Ref<GameObject>& child : object->Children())
        if (const auto found = FindRecursively(child, name)) return found;
    return nullptr;
}

// Sets the flag of each object itself, so children that were switched off one by one come back
// too.
void MySetActiveRecursively(GameObject& object, bool active) {
    for (const Ref<GameObject>& child : object.Children())
        if (child) MySetActiveRecursively(*child, active);
    object.SetActive(active);
}

void Initialize(Transform& transform) {
    transform.SetLocalPosition(Vec3(0));
    transform.rotation = Quat(1, 0, 0, 0);
    transform.scale = Vec3(1);
}

// ---- Later

static Routine AfterOneFrame(Action<> action) {
    co_await NextFrame();
    action();
}

static Routine AfterSeconds(float seconds, Action<> action) {
    co_await Seconds(seconds);
    action();
}

void CallWaitForOneFrame(Behaviour& owner, Action<> action) { owner.StartRoutine(AfterOneFrame(std::move(action))); }

void CallWaitForSeconds(Behaviour& owner, float seconds, Action<> action) {
    owner.StartRoutine(AfterSeconds(seconds, std::move(action)));
}

// ---- Curves

std::string Export(const Curve& curve) {
    // Still being empty marks the first key, which gets no comma before it.
    std::string text;
    for (const CurveKey& key : curve.keys)
        text += fmt::format("{}{}:{}:0:{}:{}", text.empty() ? "" : ",", key.time, key.value, key.inSlope, key.outSlope);
    return text;
}

// The third field says nothing, whatever stands there.
static std::optional<CurveKey> ReadKey(std::string_view text) {
    const std::vector<std::string> fields = Split(text, ':');
    // Fields after the fifth are ignored, but a key with fewer is refused.
    if (fields.size() < 5) return std::nullopt;
    const auto number = [&](std::size_t place) { return ReadNumber<float>(Trim(fields[place])); };
    const auto time = number(0), value = number(1), inSlope = number(3), outSlope = number(4);
    if (!time || !value || !inSlope || !outSlope) return std::nullopt;
    return CurveKey{*time, *value, *inSlope, *outSlope};
}

Curve ImportCurve(std::string_view text) {
    Curve curve;
    for (const std::string& piece : Split(text)) {
        const auto key = ReadKey(piece);
        // One bad key discards the whole curve, including the keys already read.
        if (!key) return {{{0, 1}, {360, 1}}};
        curve.keys.push_back(*key);
    }
    return curve;
}

}
