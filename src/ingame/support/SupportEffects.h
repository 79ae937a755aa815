#pragma once
#include "core/sound/HoldSE.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/support/ParticleEffectPoolController.h"

namespace Orbwell {

namespace Net {
struct PuzzleSupportEffect;
}

class PuzzleSupportEffectData;

// What support does to the field, in the look of one record. Friends, the pomm of a party and the trickster all act
// through this.
class SupportEffects : public Referable {
public:
    explicit SupportEffects(PuzzleSupportEffectData& data);  // once the stage is prepared

    // What the effect makes, with all particles; a switch sets out from that place in the world. Nothing, and a line in
    // the log, where the effect doesn't say what.
    std::optional<BubbleChange> ChangeFor(const Net::PuzzleSupportEffect& effect, Vec3 start = Vec3(0));

    Routine SpawnBubble(BubbleChange change, int amount);    // they rise from the bottom
    Routine AppearBubbles(BubbleChange change, int amount);  // at places in the field
    Routine ChangeToMyChara(int count);                      // empty bubbles become the player's leader

private:
    Ref<BubbleObject> MakeBubble(const BubbleChange& change, int amount) const;
    Vec2 RandomPlace() const;
    void FlyIn(BubbleObject& bubble, Vec2 place);
    void ShowAppearing(Ref<BubbleObject> bubble);

    Ref<PuzzleSupportEffectData> data;
    ParticleEffectPoolController appear, trail, switchSelect, switchStart, switchOver;
    std::array<HeldSE, 2> sounds;
};

}
