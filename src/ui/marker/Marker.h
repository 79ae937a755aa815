#pragma once
#include "core/Game.h"
#include "core/ui/MarkerName.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

// What a marker can be asked, beside its name. Others test for these interfaces.

// Whether its element has been clicked.
struct CheckClickInterface {
    virtual bool CheckOnClick() = 0;  // once for each click
    virtual void ResetOnClick() = 0;
    virtual bool CheckEnable() const = 0;     // there is an element
    virtual bool CheckClickable() const = 0;  // it would take a click now
};

// Which one it is of several with the same name.
struct UniqueIdMarkerInterface {
    virtual int GetId() const = 0;
};

struct ICameraMarker {
    virtual Ref<Camera> MarkingCamera() const = 0;
};

// Gives an element of a screen or a scene a name, by which tutorials find it.
class Marker : public Behaviour {
public:
    Orbwell::MarkerName MarkerName() const { return markerName; }

    // For rows that learn late what they show. What is locked by that name locks this one, too.
    void ChangeMarkerName(Orbwell::MarkerName name);

    virtual Vec3 GetWorldPosition() const;

protected:
    virtual void Initialize() {}  // once, when it wakes
    virtual void RemoveMarker();

    Orbwell::MarkerName markerName = Orbwell::MarkerName::Undefined;

private:
    void OnWake() final;
    void OnEnable() final;
    void OnDestroy() final { RemoveMarker(); }
    Routine WaitForCommonUI();
    void Register();

    REFLECT(Marker, Behaviour, markerName)
};

}
