#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Orbwell {

// What a pomm of an event wears and holds: one set of things at a time, each at a joint of its model.
class EventPommEquipmentController : public Behaviour {
public:
    struct PommEquipment {
        std::string EquipmentAbString;  // its bundle; none for an object that is there already
        std::string EquipmentRootPath;  // the joint, as in "Spine1Bottom/Head"
        Vec3 LocalPositionOffset{0};
        Quat LocalRotation{1, 0, 0, 0};
        Vec3 LocalScale{1};
        Ref<GameObject> equipmentObject;
        FIELDS(EquipmentAbString, EquipmentRootPath, LocalPositionOffset, LocalRotation, LocalScale)
    };

    struct PommEquipmentSet {
        bool LoadAtStart = false;
        std::vector<PommEquipment> pommEquipments;
        bool IsCustomEquipmentSet = false;  // lasts only while it is worn
        FIELDS(LoadAtStart, pommEquipments)
    };

    // These end when all is on. What can't be had is left out.
    Routine SetUp();                         // the first set that is meant for the start
    Routine ChangePommEquipment(int index);  // -1: takes it off; nothing happens where there is no such set
    void ChangePommEquipmentByMotion(int index);

    void ChangeToCustomEquipment(std::vector<PommEquipment> pieces);
    void ReleaseCurrentEquipment(bool destroysObjects);
    void KeepEquipmentFromOldChara(EventPommEquipmentController& old);

    // ---- Only other editions call these

    const std::vector<PommEquipmentSet>& PommEquipmentSets() const { return pommEquipmentSets; }
    int CurrentPommEquipmentIndex() const { return currentIndex; }  // -1: it wears nothing

private:
    Routine PutOn();
    void Attach(const PommEquipment& piece);

    std::vector<PommEquipmentSet> pommEquipmentSets;
    int currentIndex = -1;
    int changes = 0;

    REFLECT(EventPommEquipmentController, Behaviour, pommEquipmentSets)
    METHODS(ChangePommEquipmentByMotion)
};

}
