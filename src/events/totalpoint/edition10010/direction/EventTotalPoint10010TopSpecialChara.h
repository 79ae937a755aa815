#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class AnimatorController;
class Camera;
}

// Pomms who stand along a street and do this and that. Each is a copy of one that the street has loaded.
namespace Orbwell {

// A motion, how probable it is, and how long one rests after it.
struct CrowdMotion {
    std::string StateName = "IdleB";
    float IntervalLowerLimit = 1, IntervalUpperLimit = 5;
    float Weight = 0;
    FIELDS(StateName, IntervalLowerLimit, IntervalUpperLimit, Weight)
};

// One of the things that a place or a group may show, and how probable it is.
struct CrowdScene {
    std::vector<CrowdMotion> state;
    float Weight = 1;
    FIELDS(state, Weight)
};

// The rest between two motions, which begins when the first one has ended.
class CrowdRest {
public:
    void Begin(float seconds) { interval = seconds, since = -1; }
    bool IsOver(bool hasEnded);

private:
    float interval = 0;
    double since = -1;
};

class EventTotalPoint10010TopSpecialChara : public Behaviour {
public:
    int CharaId() const { return charaId; }
    void Setup(int newCharaId, Ref<AnimatorController> motions);

    // One of them; tells how long to rest after it.
    float PlayMotion(const std::vector<CrowdMotion>& motions);
    bool HasEnded();  // and stands still again

    std::vector<CrowdMotion> playState;  // what he does by himself; nothing: somebody else tells him

private:
    void OnFrame() override;

    int charaId = 0;
    CrowdRest rest;

    REFLECT(EventTotalPoint10010TopSpecialChara, Behaviour, charaId)
};

using Crowd = std::vector<Ref<EventTotalPoint10010TopSpecialChara>>;

// A place for one of them, or for nobody.
class EventTotalPoint10010TopSpecialCharaPoint : public Behaviour {
public:
    bool Group = false;  // it belongs to one

    void Fill(const Crowd& crowd);
    EventTotalPoint10010TopSpecialChara& SetChara(EventTotalPoint10010TopSpecialChara& original);
    void Clear() const;
    Ref<EventTotalPoint10010TopSpecialChara> GetActiveChara() const;
    const std::vector<CrowdMotion>& Motions() const { return state; }

private:
    float weight = 0.5f;  // how often somebody is there
    std::vector<CrowdMotion> state;
    Crowd cacheCharas;  // who has been here before

    REFLECT(EventTotalPoint10010TopSpecialCharaPoint, Behaviour, Group, weight, state)
};

// Some who move at the same time, each with a motion of his own. Each time it is another of their scenes.
class EventTotalPoint10010TopSpecialCharaPointGroup : public Behaviour {
public:
    void Fill(const Crowd& crowd);
    void Clear() const;

private:
    void OnFrame() override;
    void Play(const CrowdScene* scene);

    bool syncMotion = true;     // else each goes on by himself
    bool overrideState = true;  // else each has the motions of his place
    std::vector<CrowdScene> data;
    std::vector<Ref<EventTotalPoint10010TopSpecialCharaPoint>> points;
    CrowdRest rest;

    REFLECT(EventTotalPoint10010TopSpecialCharaPointGroup, Behaviour, syncMotion, overrideState, data, points)
};

}
