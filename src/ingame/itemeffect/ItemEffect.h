#pragma once
#include "core/Game.h"
#include "engine/tween/Ease.h"
#include "ingame/item/PuzzleResources.h"
#include "ingame/target/SelectArea.h"

namespace Orbwell {

namespace Net {
enum class PuzzleEffectType : int;
}

class BubbleChara;
class BubbleObject;
class PhysicsObjectAbstract;
struct BubbleCharaData;
struct Damage;

// What an item or a gimmick does when it breaks. Each kind is a class of its own, which reads its parameters from a
// text and says at the end of its file that it is there: KNOWN_EFFECT(Bomb, ItemEffectBomb)
class ItemEffectAbstract : public Referable {
public:
    using ScoreAction = std::function<void(int)>;

    virtual void SetupParams(std::string_view) {}

    // The stage can't end before.
    virtual bool IsSteady() const { return true; }

    // A gimmick was hit by a shot.
    virtual void InvokeShotHitAction(BubbleChara&) {}

    // `damage` is what broke it, if anything did.
    virtual Routine InvokeBreakAction(Shared<const Damage> damage, ScoreAction onScoreAction);

    // In degrees, counter-clockwise from straight up.
    virtual void SetEulerAngle(float angle) { eulerAngleZ = angle; }
    float EulerAngleZ() const { return eulerAngleZ; }

protected:
    // A blast that hits all but its owner.
    Damage BlastOf(int value) const;

    Vec3 Position() const;
    Vec2 LocalPosition() const;
    void PlayEffect(int index, Vec3 position, float angle = 0) const;
    void PlaySE(int index) const;

    // Flies there from the owner. Without such an effect it takes as long.
    Routine EmitTrailTo(int index, Vec3 target, float duration, Ease ease = Ease::Linear);

    Template<ParticleEffect> EffectAt(int index) const;
    std::uint32_t SoundAt(int index) const;  // 0: none

    Ref<PhysicsObjectAbstract> owner;
    Ref<PuzzleEffectResource> resource;
    float eulerAngleZ = 0;

private:
    friend struct ItemEffectFactory;
};

struct ItemEffectFactory {
    using Maker = std::unique_ptr<ItemEffectAbstract> (*)();

    // None for what is no effect.
    static std::unique_ptr<ItemEffectAbstract> CreateItemEffect(Net::PuzzleEffectType type, std::string_view param,
                                                                Ref<PuzzleEffectResource> resource,
                                                                PhysicsObjectAbstract& owner);
    static bool Add(Net::PuzzleEffectType type, Maker maker);
};

#define KNOWN_EFFECT(Type, Class)                           \
    static const bool isKnown##Class =                      \
        ItemEffectFactory::Add(Net::PuzzleEffectType::Type, \
                               []() -> std::unique_ptr<ItemEffectAbstract> { return std::make_unique<Class>(); });

// A bubble that is to appear in the field.
struct NewChara {
    Shared<const BubbleCharaData> chara;
    Vec2 localPosition{0};
    int innerCount = 1;
    float skillPointRate = 1;
    Vec3 localEulerAngles{0};
    bool isSelected = false;  // from the first moment on, so that its flash shows while the field is dimmed

    // Where that one is, and as large.
    static NewChara InPlaceOf(const BubbleObject& bubble, Shared<const BubbleCharaData> chara, float skillPointRate);
};

namespace ItemEffectUtility {

Vec2 DirectionOf(float eulerAngleZ);

void PlayParticleOnFixedPosition(const Template<ParticleEffect>& effect, Vec3 position, float eulerAngleZ);
void PlayTrackingParticle(const Template<ParticleEffect>& effect, GameObject& parent);
void PlaySE(std::uint32_t seId);

// As one award, shown at that place. Nothing happens where nothing was earned.
void PayScore(int total, Vec3 position, const ItemEffectAbstract::ScoreAction& onScoreAction);

// The character that was shot at the owner of an effect, or any of the deck.
Shared<const BubbleCharaData> DecideGenerateCharaData(const Damage* damage);

// With an effect that rides on it.
BubbleChara& LightInChara(const NewChara& made, const Template<ParticleEffect>& effect = {});
void PunchCharaSprite(BubbleChara& chara, float totalDuration = 0.6f, float scaleRate = 1.2f);

bool IsChara(const BubbleObject& bubble);
bool IsEmptyItem(const BubbleObject& bubble);  // it can become something else
bool IsOfChara(const BubbleObject& bubble, const BubbleCharaData& chara);
bool CanBecome(const BubbleObject& bubble, const BubbleCharaData& chara);  // an empty item, or another pomm

// What is valid in the field and lies in the area around that place, in the field's order.
std::vector<Ref<BubbleObject>> SearchBubblesInRange(SelectArea& selectArea, Vec2 centerLocalPosition,
                                                    const std::function<bool(const BubbleObject&)>& condition = {});

}

}
