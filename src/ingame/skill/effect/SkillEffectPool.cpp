/*
 * Keeps idle copies of one effect under a common parent and lends them out. Rent takes from the
 * front and Return adds at the back.
 */
#include "ingame/skill/effect/SkillEffectPool.h"
#include "ingame/bubble/BubbleObject.h"

namespace Orbwell {

static void Reset(Transform& transform) {
    transform.SetLocalPosition(Vec3(0));
    transform.scale = Vec3(1);
}

SkillEffect& SkillEffectPool::CreateSkillEffect() const {
    SkillEffect& effect = Copy(*pattern, *poolingEffectParent).AddComponent<SkillEffect>();
    effect.Path = skillEffectPath;
    effect.Clean();
    Reset(effect.Object().Transform());
    return effect;
}

// A count of 150 stops at 100. The limit holds only for copies made ahead: Return doesn't look at
// it, and Rent makes a copy whenever none is idle.
void SkillEffectPool::Store(int count) {
    while (PoolCount() < std::min(count, MaxStoreCount)) pool.push_back(CreateSkillEffect());
}

SkillEffect& SkillEffectPool::Rent() {
    Store(1);
    SkillEffect& effect = *pool.front();
    pool.pop_front();
    effect.Object().SetActive(true);  // its last user may have hidden it
    effect.Clean();
    return effect;
}

void SkillEffectPool::Return(SkillEffect& effect, bool reset) {
    effect.CleanLocalEffects();  // they would come along
    effect.Object().SetParent(*poolingEffectParent, Keep::LocalValues);
    if (reset) Reset(effect.Object().Transform());
    pool.push_back(effect);
}

void SkillEffectPool::PlayOn(BubbleObject& bubble, float lifeTime, Action<> onStopped) {
    const Ref<SkillEffect> effect = Rent();
    bubble.AttachSkillEffect(effect);
    // The effect leaves its carrier before it goes back to the pool, and onStopped comes last, so
    // that a callback which rents again already finds it idle.
    effect->Play(lifeTime, {this, [this, effect, carrier = Ref(bubble), onStopped] {
                                carrier->DetachSkillEffect(effect);
                                Return(*effect, true);
                                onStopped();
                            }});
}

}
