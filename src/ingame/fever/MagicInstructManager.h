#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class BubbleObject;
struct FlyOutInfo;

// A gauge that broken bubbles fill, layer upon layer, and the orders that the player pays for with it. All its numbers
// are constants of the edition.
class MagicInstructManager : public Singleton<MagicInstructManager> {
public:
    // Magic is no order of its own, but stands for the last three.
    MEMBER_ENUM(InstrcuType, int, Ferver, Magic, Fighting, Magic_Boom, Magic_Arrow, Magic_Empty)

    MEMBER_ENUM(State, int, None, Runing)

    static std::vector<std::string> Bundles();  // that orders open

    void PrepareStage();
    bool IsOpen() const;  // any order is unlocked in this stage

    // ---- The gauge

    int CurrentPoint() const { return currentPoint; }
    void AddPoint(int value, bool isChara);  // times what such a bubble is worth
    void AddContentPoint(int value);
    Event<int> onUpdatePoint;
    LISTENERS(UpdatePoint, currentPoint)

    static int LayerValue();
    static int MinCost();
    static int CostLayer(InstrcuType type) { return CostOf(type) / LayerValue(); }

    // ---- The orders

    bool CanRealese(InstrcuType type) const;
    void RealseOrder(InstrcuType type);  // pays for it and plays it, unless it can't be released
    Event<int> onUpdateLayerCount;       // that it has cost
    LISTENERS(UpdateLayerCount)
    Event<InstrcuType> onRealseOrderEvent;
    LISTENERS(RealseOrderEvent)
    State CurrentState() const { return currentState; }  // it runs while an order is announced, before that acts

private:
    static int CostOf(InstrcuType type);
    bool IsUnlocked(InstrcuType type) const;
    void SetCurrentPoint(int points);
    void OnBreakBubble(Ref<BubbleObject> bubble);
    void OnFlyOut(const FlyOutInfo& info);

    Routine Play(InstrcuType type);
    Routine PlayFightingOrder();
    Routine AddItemReady();
    Routine ShotBuffer();
    Routine BreakEmptyBubbles();

    State currentState = State::None;
    int currentPoint = 0;
    std::vector<RoutineHandle> orders;  // they may overlap

    REFLECT(MagicInstructManager, Behaviour)
};

}
