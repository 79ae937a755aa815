#pragma once
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

// One of a row of buttons that share a name.
class IndexedButtonMarker : public ButtonMarker, public UniqueIdMarkerInterface {
public:
    void SetIndex(int value) { index = value; }
    int GetId() const override { return index; }

private:
    int index = 0;

    REFLECT(IndexedButtonMarker, ButtonMarker)
};

// A page of the guide list.
class GuideListMarker : public IndexedButtonMarker {
    REFLECT(GuideListMarker, IndexedButtonMarker)
};

// An item in the window of its category.
class SupportItemMarker : public IndexedButtonMarker {
    REFLECT(SupportItemMarker, IndexedButtonMarker)
};

// A pomm that a stage expects. The one of the tutorials has a name of its own.
class PickUpCharaButtonMarker : public ButtonMarker {
public:
    void SetId(int pommId);

    REFLECT(PickUpCharaButtonMarker, ButtonMarker)
};

// Tutorials see through it where the markers of the world are.
class CameraMarker : public Marker, public ICameraMarker {
public:
    Ref<Camera> MarkingCamera() const override;

    REFLECT(CameraMarker, Marker)
};

}
