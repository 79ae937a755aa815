#pragma once
#include <deque>
#include "ingame/skill/effect/SkillEffect.h"

namespace Orbwell {

class BubbleObject;

// The idle copies of one effect. It never runs dry.
class SkillEffectPool : public Referable {
public:
    static constexpr int MaxStoreCount = 100;

    SkillEffectPool(GameObject& pattern, std::string path, GameObject& parent)
        : pattern(pattern), skillEffectPath(std::move(path)), poolingEffectParent(parent) {}

    const std::string& SkillEffectPath() const { return skillEffectPath; }
    int PoolCount() const { return int(pool.size()); }
    void Store(int count);  // so many are idle afterwards, at least

    SkillEffect& Rent();
    void Return(SkillEffect& effect, bool reset);

    // Lends one to the bubble until it stops: after so many seconds, at 0 when its last particle is gone.
    void PlayOn(BubbleObject& bubble, float lifeTime = 0, Action<> onStopped = {});

private:
    SkillEffect& CreateSkillEffect() const;

    const Ref<GameObject> pattern;
    const std::string skillEffectPath;
    const Ref<GameObject> poolingEffectParent;
    std::deque<Ref<SkillEffect>> pool;
};

}
