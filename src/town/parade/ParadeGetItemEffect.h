#pragma once
#include "town/parade/ParadeBubble.h"

namespace Orbwell {

// What was in a bubble flies up to the player. It is free again when its object is inactive.
class ParadeGetItemEffect : public Behaviour {
public:
    // Takes a copy of the picture along, and hides it where it was.
    void Show(BubbleItemData::Type type, GameObject& picture, Vec3 place);

private:
    Routine Play();

    Ref<Animator> animator;
    Ref<GameObject> item;
    Ref<SpriteRenderer> gokou;  // the light behind it
    std::vector<Color> lights;  // by type, like the trails
    std::vector<Ref<GameObject>> trails;
    Ref<GameObject> bubbleItem;

    REFLECT(ParadeGetItemEffect, Behaviour, animator, item, gokou, lights, trails)
};

}
