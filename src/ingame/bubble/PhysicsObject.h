#pragma once
#include "core/Game.h"
#include "engine/physics/Physics2D.h"

namespace Orbwell {

// The base of what moves, or could, in the field: bubbles and gimmicks.
class PhysicsObjectAbstract : public Behaviour {
public:
    Engine::Transform& CachedTransform() const { return Object().Transform(); }
    Ref<Body2D> CachedRigidbody2D() const { return cachedRigidbody2D; }
    bool IsPause() const { return isPause; }

    // Once a frame while the stage is played.
    virtual void UpdateAction() {}

protected:
    virtual void AwakeAction() {}
    virtual void OnDestroyAction() {}

    Ref<Collider2D> cachedCollider;
    Ref<Body2D> cachedRigidbody2D;
    bool isPause = false;

private:
    void OnWake() final;
    void OnDestroy() final;

    REFLECT(PhysicsObjectAbstract, Behaviour)
};

// Updates them one after the other, from the start of play on. Whatever is destroyed leaves by itself.
class PhysicsObjectManager : public Singleton<PhysicsObjectManager> {
public:
    void Register(Ref<PhysicsObjectAbstract> object) { physicsObjectList.push_back(object); }

    void SetIsInvokeMainUpdate(bool invokes) { isInvokeMainUpdate = invokes; }

protected:
    void OnFrame() override;

private:
    std::vector<Ref<PhysicsObjectAbstract>> physicsObjectList;
    bool isInvokeMainUpdate = false;

    REFLECT(PhysicsObjectManager, Behaviour)
};

}
