#include <glm/gtc/constants.hpp>
#include "engine/tween/TweenState.h"

// What tweens can move, and how.
namespace Engine {

namespace {

// ---- Between two values

template<class T>
T Sum(const T& a, const T& b) {
    return a + b;
}
Quat Sum(const Quat& a, const Quat& b) { return a * b; }

template<class T>
T Blend(const T& a, const T& b, float share) {
    if constexpr (std::is_integral_v<T>) return a + T(std::nearbyint((double(b) - double(a)) * double(share)));
    else if constexpr (std::is_same_v<T, double>) return a + (b - a) * double(share);
    else return a + (b - a) * share;
}
Quat Blend(const Quat& a, const Quat& b, float share) { return glm::slerp(a, b, share); }

template<class T>
struct ValueState : Tween::State {
    ValueState(RefBase owner, std::function<T()> get, std::function<void(const T&)> set, T end, float seconds)
        : State(owner, seconds), get(std::move(get)), set(std::move(set)), end(end) {}

    std::function<T()> get;
    std::function<void(const T&)> set;
    T start{};
    T end;
    bool isRelative = false;

    void CountFromStart() override {
        isRelative = true;
        if (!knowsStart) return;
        start = Sum(end, start);  // it starts at the end already
        Show(0, 0);
    }

    void StartAtEnd() override {
        Try([this] {
            const T present = get();
            start = isRelative ? Sum(present, end) : end;
            end = present;
            knowsStart = true;
            Show(0, 0);
        });
    }

    void ReadStart() override {
        start = get();
        if (isRelative) end = Sum(start, end);
    }

    void Show(int inPass, double placeInPass) override {
        float share = EasedAt(inPass, placeInPass);
        if (loop == Loop::Incremental) share += float(inPass);
        set(share == 1 ? end : share == 0 ? start : Blend(start, end, share));
    }
};

// ---- Along a way that depends on where it starts

template<class T>
struct WayState : Tween::State {
    using Way = std::function<T(const T& start, float share)>;
    WayState(Ref<Transform> target, T (*get)(const Transform&), void (*set)(Transform&, const T&), Way way,
             float seconds)
        : State(target, seconds), target(target), get(get), set(set), way(std::move(way)) {}

    Ref<Transform> target;
    T (*get)(const Transform&);
    void (*set)(Transform&, const T&);
    Way way;
    T start{};

    void ReadStart() override { start = get(*target); }
    void Show(int inPass, double placeInPass) override { set(*target, way(start, EasedAt(inPass, placeInPass))); }
};

Vec3 GetPosition(const Transform& target) { return target.LocalPosition(); }
void SetPosition(Transform& target, const Vec3& value) { target.SetLocalPosition(value); }
Vec3 GetScale(const Transform& target) { return target.scale; }
void SetScale(Transform& target, const Vec3& value) { target.scale = value; }
Quat GetRotation(const Transform& target) { return target.rotation; }
void SetRotation(Transform& target, const Quat& value) { target.rotation = value; }

Tween MovePosition(Ref<Transform> target, std::function<Vec3(const Vec3&, float)> way, float seconds) {
    return Tween(Tweens::I().Add(std::make_shared<WayState<Vec3>>(target, GetPosition, SetPosition, way, seconds)));
}
Tween MoveScale(Ref<Transform> target, std::function<Vec3(const Vec3&, float)> way, float seconds) {
    return Tween(Tweens::I().Add(std::make_shared<WayState<Vec3>>(target, GetScale, SetScale, way, seconds)));
}
Tween MoveRotation(Ref<Transform> target, std::function<Quat(const Quat&, float)> way, float seconds) {
    return Tween(Tweens::I().Add(std::make_shared<WayState<Quat>>(target, GetRotation, SetRotation, way, seconds)));
}

}

template<class T>
Tween TweenValue(RefBase owner, std::function<T()> get, std::function<void(const T&)> set, T end, float seconds) {
    return Tween(Tweens::I().Add(std::make_shared<ValueState<T>>(owner, std::move(get), std::move(set), end, seconds)));
}
template Tween TweenValue(RefBase, std::function<float()>, std::function<void(const float&)>, float, float);
template Tween TweenValue(RefBase, std::function<double()>, std::function<void(const double&)>, double, float);
template Tween TweenValue(RefBase, std::function<int()>, std::function<void(const int&)>, int, float);
template Tween TweenValue(RefBase, std::function<std::int64_t()>, std::function<void(const std::int64_t&)>,
                          std::int64_t, float);
template Tween TweenValue(RefBase, std::function<Vec2()>, std::function<void(const Vec2&)>, Vec2, float);
template Tween TweenValue(RefBase, std::function<Vec3()>, std::function<void(const Vec3&)>, Vec3, float);
template Tween TweenValue(RefBase, std::function<Vec4()>, std::function<void(const Vec4&)>, Vec4, float);
template Tween TweenValue(RefBase, std::function<Quat()>, std::function<void(const Quat&)>, Quat, float);

// ---- Transforms

Tween MoveTo(Ref<Transform> target, Vec3 worldPosition, float seconds) {
    return TweenValue<Vec3>(
        target, [target] { return target->WorldPosition(); },
        [target](const Vec3& place) { target->SetWorldPosition(place); }, worldPosition, seconds);
}

Tween LocalMoveTo(Ref<Transform> target, Vec3 localPosition, float seconds) {
    return TweenValue<Vec3>(
        target, [target] { return target->LocalPosition(); },
        [target](const Vec3& place) { target->SetLocalPosition(place); }, localPosition, seconds);
}

Tween AnchoredMoveTo(Ref<Transform> target, Vec2 position, float seconds) {
    return TweenValue<Vec2>(
        target, [target] { return Vec2(target->position); },
        [target](const Vec2& place) { target->position = Vec3(place, target->position.z); }, position, seconds);
}

Tween ScaleTo(Ref<Transform> target, Vec3 scale, float seconds) {
    return TweenField(*target, target->scale, scale, seconds);
}

Tween RotateTo(Ref<Transform> target, Vec3 degrees, float seconds) {
    return TweenField(*target, target->rotation, FromEuler(degrees), seconds);
}

Tween RotateThrough(Ref<Transform> target, Vec3 degrees, float seconds) {
    return MoveRotation(
        target, [degrees](const Quat& start, float share) { return start * FromEuler(degrees * share); }, seconds);
}

// ---- Paths and jumps

namespace {

constexpr int PIECES_OF_CURVE = 16;

// Through p1 and p2, coming from p0 and going on to p3.
Vec3 OnCurve(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
    return 0.5f * (2.f * p1 + (p2 - p0) * t + (2.f * p0 - 5.f * p1 + 4.f * p2 - p3) * t * t +
                   (3.f * p1 - p0 - 3.f * p2 + p3) * t * t * t);
}

std::vector<Vec3> Curved(const std::vector<Vec3>& points) {
    std::vector<Vec3> pieces{points.front()};
    for (std::size_t i = 0; i + 1 < points.size(); ++i)
        for (int piece = 1; piece <= PIECES_OF_CURVE; ++piece)
            pieces.push_back(OnCurve(points[i == 0 ? 0 : i - 1], points[i], points[i + 1],
                                     points[std::min(i + 2, points.size() - 1)], float(piece) / PIECES_OF_CURVE));
    return pieces;
}

// The point where this share of the whole length lies behind.
Vec3 Along(const std::vector<Vec3>& points, float share) {
    float length = 0;
    for (std::size_t i = 1; i < points.size(); ++i) length += glm::distance(points[i - 1], points[i]);
    float rest = share * length;
    for (std::size_t i = 1; i < points.size(); ++i) {
        const float piece = glm::distance(points[i - 1], points[i]);
        if (piece > 0 && (rest <= piece || i + 1 == points.size()))
            return glm::mix(points[i - 1], points[i], rest / piece);
        rest -= piece;
    }
    return points.back();
}

}

Tween PathTo(Ref<Transform> target, std::vector<Vec3> localPoints, float seconds, bool isCurved, float lookAhead) {
    std::vector<Vec3> way;
    return MovePosition(
        target,
        [=, localPoints = std::move(localPoints)](const Vec3& start, float share) mutable {
            if (way.empty()) {
                way = localPoints;
                way.insert(way.begin(), start);
                if (isCurved) way = Curved(way);
            }
            const Vec3 place = share == 1 ? way.back() : Along(way, share);
            if (lookAhead > 0)
                if (const Vec3 ahead = Along(way, std::min(share + lookAhead, 1.f)) - place; glm::length(ahead) > 1e-5f)
                    target->rotation = LookRotation(ahead);
            return place;
        },
        seconds);
}

Tween JumpTo(Ref<Transform> target, Vec3 localPosition, float height, int jumps, float seconds) {
    return MovePosition(
               target,
               [=](const Vec3& start, float share) {
                   if (share == 1) return localPosition;
                   const float inJump = share * float(jumps) - std::floor(share * float(jumps));
                   const Vec3 up{0, height * 4 * inJump * (1 - inJump), 0};
                   return glm::mix(start, localPosition, share) + up;
               },
               seconds)
        .SetEase(Ease::Linear);
}

// ---- Punches and shakes end where they started

namespace {

int Swings(int vibrato, float seconds) { return std::max(1, int(std::round(float(vibrato) * seconds)) - 1); }

using Offset = std::function<Vec3(float share)>;

// All the way out and back, then to the other side and back, less each time.
Offset Punch(Vec3 punch, float seconds, int vibrato, float elasticity) {
    return [=, swings = Swings(vibrato, seconds)](float share) {
        if (share >= 1) return Vec3(0);
        const float place = share * float(swings);
        const int swing = std::min(int(place), swings - 1);
        const float width = (1 - float(swing) / float(swings)) * (swing % 2 == 1 ? -elasticity : 1);
        return punch * width * std::sin((place - float(swing)) * glm::pi<float>());
    };
}

// Through random points, ever nearer to the middle.
Offset Shake(Vec3 strength, float seconds, int vibrato) {
    std::vector<Vec3> points(std::size_t(Swings(vibrato, seconds) + 2), Vec3(0));
    Random& random = Tweens::I().random;
    for (std::size_t i = 1; i + 1 < points.size(); ++i) {
        const float width = (1 - float(i - 1) / float(points.size() - 1)) * (i % 2 == 0 ? -1.f : 1.f);
        for (int axis = 0; axis < 3; ++axis) points[i][axis] = strength[axis] * width * random.Range(0.4f, 1.f);
    }
    return [points = std::move(points)](float share) {
        const float place = std::clamp(share, 0.f, 1.f) * float(points.size() - 1);
        const std::size_t i = std::min(std::size_t(place), points.size() - 2);
        return glm::mix(points[i], points[i + 1], Eased(Ease::InOutSine, place - float(i)));
    };
}

Tween OffsetPosition(Ref<Transform> target, Offset offset, float seconds) {
    return MovePosition(target, [offset](const Vec3& start, float share) { return start + offset(share); }, seconds);
}
Tween OffsetScale(Ref<Transform> target, Offset offset, float seconds) {
    return MoveScale(target, [offset](const Vec3& start, float share) { return start + offset(share); }, seconds);
}
Tween OffsetRotation(Ref<Transform> target, Offset offset, float seconds) {
    return MoveRotation(
        target, [offset](const Quat& start, float share) { return start * FromEuler(offset(share)); }, seconds);
}

}

Tween PunchPosition(Ref<Transform> target, Vec3 punch, float seconds, int vibrato, float elasticity) {
    return OffsetPosition(target, Punch(punch, seconds, vibrato, elasticity), seconds);
}
Tween PunchScale(Ref<Transform> target, Vec3 punch, float seconds, int vibrato, float elasticity) {
    return OffsetScale(target, Punch(punch, seconds, vibrato, elasticity), seconds);
}
Tween PunchRotation(Ref<Transform> target, Vec3 punch, float seconds, int vibrato, float elasticity) {
    return OffsetRotation(target, Punch(punch, seconds, vibrato, elasticity), seconds);
}
Tween ShakePosition(Ref<Transform> target, Vec3 strength, float seconds, int vibrato) {
    return OffsetPosition(target, Shake(strength, seconds, vibrato), seconds);
}
Tween ShakeScale(Ref<Transform> target, Vec3 strength, float seconds, int vibrato) {
    return OffsetScale(target, Shake(strength, seconds, vibrato), seconds);
}

// ---- Others

Tween FadeTo(Color& color, const Referable& owner, float alpha, float seconds) {
    return TweenField(owner, color.a, alpha, seconds);
}

namespace {

struct CallState : Tween::State {
    CallState(RefBase owner, Action<> action) : State(owner, 0), action(std::move(action)) {}

    Action<> action;
    bool isCalled = false;

    void Show(int, double) override {}
    void PlayPass(double) override {
        if (!std::exchange(isCalled, true)) action();
    }
    void Rewind() override { isCalled = false; }
    void BeginNextPass() override { isCalled = false; }
    void Release() override {
        State::Release();
        action = {};
    }
};

}

Tween CallLater(RefBase owner, float seconds, Action<> action) {
    return Tween(Tweens::I().Add(std::make_shared<CallState>(owner, std::move(action)))).SetDelay(seconds);
}

}
