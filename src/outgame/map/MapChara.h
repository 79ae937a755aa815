#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class AnimatorController;
}

namespace Orbwell {

// The player's pomm on the map. Its model stands on this object, which its screen places, turns and scales.
class MapChara : public Behaviour {
public:
    // Ends when the model stands there and plays that state, or can't be had. Of several calls the latest one counts;
    // one for the pomm that is there or on its way does nothing.
    Routine Load(int charaId, std::string firstState);
    void Clear();

    int Id() const { return loadCharaId; }  // 0: none
    bool IsShown() const { return bool(charaObject); }

    void Play(const std::string& state);
    float StateLength() const;  // of what it plays, from the frame after Play on

private:
    void InstantiateChara(GameObject& model, AnimatorController& controller);

    int sortingOrder = 101;
    std::string motions;  // the name of its controller, where that isn't the map's

    int loadCharaId = 0;
    int request = 0;  // the number of the latest call
    Ref<GameObject> charaObject;
    Ref<Animator> charaAnimator;

    REFLECT(MapChara, Behaviour, sortingOrder, motions)
};

}
