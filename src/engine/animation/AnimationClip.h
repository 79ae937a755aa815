#pragma once
#include "engine/animation/Curve.h"
#include "engine/base/Math.h"
#include "engine/content/Assets.h"

namespace Engine {

// A call that a clip makes on the components of the animator's object, by the method's name. The method takes the
// number, the text, the whole event or nothing.
struct ClipEvent {
    float time = 0;
    std::string method;
    int number = 0;
    std::string text;
    FIELDS(time, method, number, text)
};

// What moves one number of one component, as path "Body/Arm", field "Transform.position.x". Further fields that clips
// know are "Transform.angles.z", in degrees, and "GameObject.active". Whole numbers and switches jump at the keys.
struct ClipTrack {
    std::string path;
    std::string field;
    Curve curve;
    FIELDS(path, field, curve)
};

// Values at times, in order and blended evenly.
template<class T>
struct JointKeys {
    std::vector<float> times;
    std::vector<T> values;
    FIELDS(times, values)
};

// How a model's file moves one of its joints. What has no keys stays as it is.
struct JointTrack {
    std::string path;
    JointKeys<Vec3> position;
    JointKeys<Quat> rotation;
    JointKeys<Vec3> scale;
    FIELDS(path, position, rotation, scale)
};

class AnimationClip : public Asset {
public:
    float length = 0;
    bool loops = false;
    std::vector<ClipTrack> tracks;
    std::vector<JointTrack> joints;
    std::vector<ClipEvent> events;

    REFLECT(AnimationClip, Asset, length, loops, tracks, joints, events)
};

}
