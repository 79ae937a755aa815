/*
 * Makes the objects jump one after another in an endless loop. StartBound builds the sequence when
 * none is active and otherwise rewinds the one it has, so changed objects or settings wait for the
 * next build.
 */
#include "ui/motion/BoundObject.h"

namespace Orbwell {

void BoundObject::StartBound() {
    Object().SetActive(true);
    if (!floatSequence.IsActive()) Build();
    floatSequence.Restart();
}

static void SetHeight(Transform& object, float height) {
    const Vec3 place = object.LocalPosition();
    object.SetLocalPosition({place.x, height, place.z});
}

void BoundObject::Build() {
    Sequence sequence;
    for (const Ref<Transform>& object : objects) {
        if (!object) continue;
        SetHeight(*object, 0);
        // The ease with 2 goes up and down again within one charMoveTime. OnComplete then sets
        // exactly 0, so no remainder is left when the next object starts.
        sequence.Append(TweenFromTo(object, 0.f, charMoveOffset, charMoveTime,
                                    [object](float height) { SetHeight(*object, height); })
                            .SetEase(Ease::InOutFlash, 2)
                            .OnComplete([object] { SetHeight(*object, 0); }));
    }
    sequence.SetLoops(-1);
    floatSequence = sequence;
}

}
