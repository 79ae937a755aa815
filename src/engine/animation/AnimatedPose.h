#pragma once
#include <set>
#include "engine/animation/AnimatedValue.h"
#include "engine/animation/AnimationClip.h"

namespace Engine {

// All that a set of clips moves on and below one object.
class AnimatedPose {
public:
    using Values = std::vector<Vec4>;

    // Finds what the clip moves, and gives its places among the values.
    std::set<int> Bind(GameObject& object, Ref<AnimationClip> clip);

    // Everything as it was before.
    const Values& Initial() const { return initial; }
    void Restore() const;

    void Sample(Ref<AnimationClip> clip, float time, Values& values) const;
    Vec4 Blend(int index, const Vec4& from, const Vec4& to, float share) const;
    void Write(int index, const Vec4& value) const;

private:
    struct Track {
        enum class Kind { Number, Position, Rotation, Scale };
        Kind kind;
        std::size_t index;  // in the clip
        int value;
        int component = 0;
    };

    using BoundClip = std::pair<Ref<AnimationClip>, std::vector<Track>>;

    void BindTrack(GameObject& object, const AnimationClip& clip, std::size_t index, std::vector<Track>& tracks);
    void BindJoint(GameObject& object, const JointTrack& track, std::size_t index, std::vector<Track>& tracks);
    int Keep(const std::string& name, const std::function<AnimatedValue()>& find);

    std::vector<AnimatedValue> all;
    std::map<std::string, int> places;  // in all, by path and field
    Values initial;
    std::vector<BoundClip> clips;
};

}
