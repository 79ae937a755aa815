#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Cheers an attraction that the player has completed, and closes by itself. It is good for one time.
class AttractionCelebration : public DialogBase {
public:
    void Open(Vec3 position, Action<> onClosed);
    void EscapeClose() override {}

private:
    void MoveRootToShow(float value) override { hideObjRoot->scale = {value, value, 1}; }
    void MoveRootToHide(float value) override { MoveRootToShow(value); }
    Routine PlayLogo();

    Ref<Transform> hideObjRoot;  // what shines over the attraction
    Ref<Transform> effectRoot;
    Template<Transform> logoTemplate;

    REFLECT(AttractionCelebration, DialogBase, hideObjRoot, effectRoot, logoTemplate)
};

}
