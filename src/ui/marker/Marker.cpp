/*
 * Keeps a marker registered with the common UI from waking to destruction. If that UI isn't there
 * yet, registering does nothing and a routine repeats it later.
 */
#include "ui/marker/Marker.h"
#include "core/ui/CommonUIManager.h"

namespace Orbwell {

void Marker::OnWake() {
    Register();
    Initialize();
}

// The common UI may come later than the first screens.
void Marker::OnEnable() {
    if (!CommonUIManager::IsValid()) StartRoutine(WaitForCommonUI());
}

Routine Marker::WaitForCommonUI() {
    co_await Until([] { return CommonUIManager::IsValid(); });
    Register();
}

void Marker::Register() {
    if (const auto common = CommonUIManager::I()) common->AddMarker(*this);
}

void Marker::RemoveMarker() {
    if (const auto common = CommonUIManager::I()) common->RemoveMarker(*this);
}

void Marker::ChangeMarkerName(Orbwell::MarkerName name) {
    // Called by class name to pass over overrides: LockableMarker's would also give up a lock.
    Marker::RemoveMarker();
    markerName = name;
    Register();
}

Vec3 Marker::GetWorldPosition() const { return Object().Transform().WorldPosition(); }

}
