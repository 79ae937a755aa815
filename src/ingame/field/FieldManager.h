#pragma once
#include "core/Game.h"

namespace Orbwell {

class BubbleObject;

// The field of a stage and what floats in it.
class FieldManager : public Singleton<FieldManager> {
public:
    // Where bubbles are in play, and where the others wait, out of sight.
    Engine::Transform& CharaSpaceTrans() const { return charaSpace->Transform(); }
    Engine::Transform& CharaPoolTrans() const { return charaPool->Transform(); }

    void Register(Ref<BubbleObject> bubble) { bubbles.push_back(bubble); }
    void Unregister(Ref<BubbleObject> bubble);
    const std::vector<Ref<BubbleObject>>& Bubbles() const { return bubbles; }

private:
    Ref<GameObject> charaSpace;
    Ref<GameObject> charaPool;
    std::vector<Ref<BubbleObject>> bubbles;

    REFLECT(FieldManager, Behaviour, charaSpace, charaPool)
};

}
