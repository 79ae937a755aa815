#pragma once
#include "engine/object/Behaviour.h"
#include "engine/object/GameObject.h"

namespace Engine {

// A component that exists once: SoundManager::I()->Play(...). The first to wake is the one.
// It may have a base of its own: class StreetManager : public Singleton<StreetManager, TownSceneManager>.
template<class T, class Base = Behaviour>
class Singleton : public Base {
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
        Base::OnWake();
        if (instance) return;
        instance = static_cast<T*>(this);
        Init();
    }
    void OnDestroy() final {
        OnRelease();
        Base::OnDestroy();
    }

    inline static Ref<T> instance;
};

}
