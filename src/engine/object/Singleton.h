#pragma once
#include "engine/object/Behaviour.h"
#include "engine/object/GameObject.h"

namespace Engine {

// A component that exists once: SoundManager::I()->Play(...). The first to wake is the one.
template<class T>
class Singleton : public Behaviour {
public:
    static Ref<T> I() { return instance; }
    static bool IsValid() { return bool(instance); }
    static void Release() {
        if (instance) instance->Object().Destroy();
    }

protected:
    // Only for the one, and I() already finds it.
    virtual void Init() {}

    // For every component of the class, and I() no longer finds it.
    virtual void OnRelease() {}

private:
    void OnWake() final {
        if (instance) return;
        instance = static_cast<T*>(this);
        Init();
    }
    void OnDestroy() final { OnRelease(); }

    inline static Ref<T> instance;
};

}
