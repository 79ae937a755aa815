/*
 * Keeps idle copies of an effect for reuse. GetEffect takes the one stored last, and makes a new
 * batch if none is idle; ReleaseEffect puts it back. Effects that are lent out aren't tracked, so
 * callers must return each one once per loan: a second release would store it twice.
 */
#pragma once
#include "core/Game.h"

namespace Orbwell {

// Copies of one effect, lent out and taken back.
template<class T>
class EffectList {
public:
    EffectList(T& originTemplate, GameObject& parent, int capacity, Action<T&> onCreate = {}, Action<T&> onRelease = {})
        : originTemplate(originTemplate),
          parentTrans(parent),
          capacity(std::max(capacity, 1)),
          onCreateAction(std::move(onCreate)),
          onReleaseAction(std::move(onRelease)) {}

    const std::vector<Ref<T>>& EffectStorage() const { return effectStorage; }  // those that are idle
    int Capacity() const { return capacity; }

    void Create(int count) { CreateStorage(count, *originTemplate, *parentTrans, onCreateAction); }

    void CreateStorage(int count, T& pattern, GameObject& parent, const Action<T&>& onCreate) {
        while (count-- > 0) {
            T& effect = *Copy(pattern.Object(), parent).template GetComponent<T>();
            effect.Object().Transform().SetWorldPose(Vec3(0), Quat(1, 0, 0, 0));
            // Stored before onCreate runs, so the callback already finds the copy among the idle
            // ones.
            effectStorage.push_back(effect);
            onCreate(effect);
        }
    }

    T& GetEffect() {
        // Capacity is at least 1, so there is an effect to take afterwards.
        if (effectStorage.empty()) Create(capacity);
        T& effect = *effectStorage.back();
        effectStorage.pop_back();
        return effect;
    }

    void ReleaseEffect(Ref<T> effect) {
        if (!effect) return;
        // Runs before the effect changes its parent, so the callback still sees where it was used.
        onReleaseAction(*effect);
        effect->Object().SetParent(*parentTrans, Keep::WorldPlacement);
        effectStorage.push_back(effect);
    }

private:
    Ref<T> originTemplate;
    Ref<GameObject> parentTrans;
    int capacity;  // how many are made when none is idle
    Action<T&> onCreateAction;
    Action<T&> onReleaseAction;
    std::vector<Ref<T>> effectStorage;
};

}
