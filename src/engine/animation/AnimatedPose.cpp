/*
 * Binds animation clips to the values they move on an object and below it, and samples them. Bind
 * comes first: it gives each track an index into one list of values, which clips share where they
 * move the same thing, and records what each value was. Sample then fills a caller's list by those
 * indices, Blend mixes two states of one entry, and Write puts an entry into its object. Restore
 * writes the recorded values back.
 */
#include "engine/animation/AnimatedPose.h"
#include "engine/animation/Animators.h"
#include "engine/object/Transform.h"

namespace Engine {

namespace {

constexpr std::string_view ANGLES = "Transform.angles.";

// Needs at least one key, with times in ascending order. With keys at 0, 1 and 3, time 1.5 finds
// next = 2 and a share of 0.5 / 2 = 0.25. Before the first key and from the last one on, that
// key's value holds.
template<class T>
T At(const JointKeys<T>& keys, float time) {
    const auto next = std::size_t(std::ranges::upper_bound(keys.times, time) - keys.times.begin());
    if (next == 0) return keys.values.front();
    if (next >= keys.values.size()) return keys.values.back();
    const float share = (time - keys.times[next - 1]) / (keys.times[next] - keys.times[next - 1]);
    if constexpr (std::is_same_v<T, Quat>) return glm::slerp(keys.values[next - 1], keys.values[next], share);
    else return glm::mix(keys.values[next - 1], keys.values[next], share);
}

// Whole numbers and switches keep each key's value until the next one.
float JumpingAt(const Curve& curve, float time) {
    const auto next = std::ranges::upper_bound(curve.keys, time, {}, &CurveKey::time);
    // With keys at 0 and 1, time 0.9 still gives the first value and time 1 the second.
    return next == curve.keys.begin() ? next->value : next[-1].value;
}

Ref<GameObject> ObjectAt(GameObject& top, const std::string& path) { return path.empty() ? top : top.Find(path); }

}

// ---- Finding the values

std::set<int> AnimatedPose::Bind(GameObject& object, Ref<AnimationClip> clip) {
    auto bound = std::ranges::find(clips, clip, &BoundClip::first);
    if (bound == clips.end()) {
        std::vector<Track> tracks;
        for (std::size_t i = 0; i < clip->tracks.size(); ++i) BindTrack(object, *clip, i, tracks);
        for (std::size_t i = 0; i < clip->joints.size(); ++i) BindJoint(object, clip->joints[i], i, tracks);
        bound = clips.insert(clips.end(), {clip, std::move(tracks)});
    }
    // A set, since the three angle tracks of one object share an index.
    std::set<int> moved;
    for (const Track& track : bound->second) moved.insert(track.value);
    return moved;
}

void AnimatedPose::BindTrack(GameObject& object, const AnimationClip& clip, std::size_t index,
                             std::vector<Track>& tracks) {
    const ClipTrack& track = clip.tracks[index];
    // Sampling reads a first key without asking, so a track without any is left out.
    if (track.curve.keys.empty()) return;
    const bool isAngle = track.field.starts_with(ANGLES);  // the three of them are one value
    // "Transform.angles.y" becomes "Transform.angles", with component 1 from 'y' - 'x'.
    const std::string field = isAngle ? track.field.substr(0, ANGLES.size() - 1) : track.field;
    try {
        const Ref<GameObject> target = ObjectAt(object, track.path);
        if (!target) throw std::invalid_argument("there is no such object");
        const int value = Keep(track.path + ":" + field, [&] { return AnimatedValue::Find(*target, field); });
        tracks.push_back({Track::Kind::Number, index, value, isAngle ? track.field.back() - 'x' : 0});
    } catch (const std::exception& exception) {
        // A track that fails is logged and left out, and the rest of the clip is still bound.
        Animators::I().LogOnce(clip.name + " can't move " + track.path + ":" + track.field + ": " + exception.what());
    }
}

// A model may well lack joints that clips for many models move.
void AnimatedPose::BindJoint(GameObject& object, const JointTrack& track, std::size_t index,
                             std::vector<Track>& tracks) {
    const Ref<GameObject> joint = ObjectAt(object, track.path);
    if (!joint) return;
    const auto add = [&](const auto& keys, Track::Kind kind, AnimatedValue (*find)(GameObject&), const char* name) {
        // At finds a place in times and uses it in values, so the two must be equally long.
        if (keys.values.empty() || keys.values.size() != keys.times.size()) return;
        tracks.push_back({kind, index, Keep(track.path + name, [&] { return find(*joint); })});
    };
    add(track.position, Track::Kind::Position, AnimatedValue::PositionOf, ":position");
    add(track.rotation, Track::Kind::Rotation, AnimatedValue::RotationOf, ":rotation");
    add(track.scale, Track::Kind::Scale, AnimatedValue::ScaleOf, ":scale");
}

int AnimatedPose::Keep(const std::string& name, const std::function<AnimatedValue()>& find) {
    // A value that an earlier clip bound keeps its index and first reading. Read again now, it
    // might give an animated state as the initial one.
    if (const auto known = places.find(name); known != places.end()) return known->second;
    all.push_back(find());
    initial.push_back(all.back().read());
    return places[name] = int(all.size()) - 1;
}

// ---- Using them

void AnimatedPose::Sample(Ref<AnimationClip> clip, float time, Values& values) const {
    const auto bound = std::ranges::find(clips, clip, &BoundClip::first);
    if (!clip || bound == clips.end()) return;
    for (const Track& track : bound->second) {
        // The list must reach every index of this clip, so one copied from Initial() before a
        // later Bind may be too short.
        Vec4& value = values[track.value];
        switch (track.kind) {
            case Track::Kind::Number: {
                const Curve& curve = clip->tracks[track.index].curve;
                const bool jumps = all[track.value].blending == AnimatedValue::Blending::Jumping;
                // Only one component is written: a clip that moves the y angle alone leaves x and
                // z as the caller's list had them.
                value[track.component] = jumps ? JumpingAt(curve, time) : curve.At(time);
                break;
            }
            case Track::Kind::Position: value = Vec4(At(clip->joints[track.index].position, time), 0); break;
            case Track::Kind::Rotation:
                value = AnimatedValue::From(At(clip->joints[track.index].rotation, time));
                break;
            case Track::Kind::Scale: value = Vec4(At(clip->joints[track.index].scale, time), 0); break;
        }
    }
}

Vec4 AnimatedPose::Blend(int index, const Vec4& from, const Vec4& to, float share) const {
    return all[index].Blend(from, to, share);
}

void AnimatedPose::Write(int index, const Vec4& value) const {
    const AnimatedValue& target = all[index];
    // The write functions of joints hold plain references to their Transform, so they must not run
    // once the owner is gone.
    if (target.owner) target.write(value);
}

void AnimatedPose::Restore() const {
    for (std::size_t i = 0; i < all.size(); ++i) Write(int(i), initial[i]);
}

}
