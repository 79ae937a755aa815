#pragma once
#include "ingame/stage/GameManager.h"

namespace Engine {
class Animator;
class FontMaterial;
class RichLabel;
class SpriteRenderer;
}

namespace Orbwell {

class AttractionPuzzleStage;

// Where the next pomm waits. It tells how many shots are left, and a tap on it swaps that pomm with the sling's.
class BenchChara : public Behaviour {
public:
    void Init(const AttractionPuzzleStage& stage);
    Vec3 SeatPosition() const { return seat->WorldPosition(); }
    bool StandOnSide(int side);  // of the sling, -1 or 1; true if it had to move
    void PlayChangeIconAnimation();

private:
    void SetRestShootCount(int count);
    void OnChangeCurrentMode(GameManager::Mode mode);

    Ref<GameObject> display;  // all that is gone when the stage is over
    Ref<RichLabel> restShootCountText, restShootCountCaption;
    Ref<Animator> restShootCountAnimation;
    std::vector<Ref<FontMaterial>> fontMaterials;  // for plenty of shots, for few, and for very few
    Ref<SpriteRenderer> changeIconSprite, standRenderer;
    Ref<Engine::Transform> seat;
    int restShootCount = 0;

    REFLECT(BenchChara, Behaviour, display, restShootCountText, restShootCountCaption, restShootCountAnimation,
            fontMaterials, changeIconSprite, standRenderer, seat)
};

}
