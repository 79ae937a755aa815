/*
 * Drives the pointers kept by TutorialCommonUIManager. Some instructions bring up a cursor, hand
 * or light; others change the cursor or light that is already there, and so belong later in a
 * script. Marker names are turned into transforms through CommonUIManager, and the camera is
 * chosen by where the target lives: hub, map, street or what has been picked up.
 * MarkerPointInstruction fixes the order of these steps, while its derived types replace the
 * precondition, the camera and the final adjustments. Where the marker, screen or pointer isn't
 * there, many of them pass without effect, but the light falls back on a screen position.
 */
#include "core/ui/CommonUIManager.h"
#include "engine/draw/Camera.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "town/street/StreetManager.h"
#include "town/view/TownCameraManager.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "tutorial/marker/MapMarkers.h"
#include "tutorial/ui/TutorialCommonUIManager.h"

// What points at something: arrow, hand and light. A place of the screen is told in the units of its design; else they
// follow what has a marker.
namespace Orbwell {

using Widgets = TutorialCommonUIManager;

// Without a name, none: some markers haven't got theirs yet.
static Ref<Transform> MarkedPlace(MarkerName name, int uniqueId) {
    // Undefined is answered before the lookup. A name that finds no marker gives null as well, so
    // callers test the result and needn't tell the two cases apart.
    if (name == MarkerName::Undefined) return nullptr;
    const auto marker = CommonUIManager::I()->GetMarker(name, uniqueId);
    return marker ? Ref<Transform>(marker->Object().Transform()) : nullptr;
}

// Null outside the hub; PointAt and CreateSubCursor are given it as it is.
static Ref<Camera> HubCamera() { return OutGameUI::IsValid() ? OutGameUI::I()->UiCamera() : nullptr; }

// Those that a script names for a pointer.
static void ApplyCameras(AssistantPointer& pointer, MarkerName drawing, MarkerName reference) {
    // A name that yields no camera leaves the pointer's present one in place. Callers therefore
    // set their own camera first and let the script's choice replace it here.
    if (const auto camera = Widgets::GetCameraFromMarker(drawing)) pointer.SetUICamera(camera);
    if (const auto camera = Widgets::GetCameraFromMarker(reference)) pointer.SetReferenceCamera(camera);
}

// ---- At a place of the screen

struct ShowCursorInstruction : TutorialInstruction {
    Vec2 position{0.5f};
    void Execute() override {
        // Placed before it is shown, so that it doesn't appear at its last position first.
        Widgets::I().PrepareCursor().SetScreenPosition(position);
        Widgets::I().ShowCursor(false);
    }
    REFLECT(ShowCursorInstruction, TutorialInstruction, position)
};

struct ShowCursorInstructionSetScale : ShowCursorInstruction {
    Vec3 scale{1}, eulerAngle{0};
    void Execute() override {
        // Must come first: it prepares the cursor that the next lines use without a test.
        ShowCursorInstruction::Execute();
        Widgets::I().Cursor()->SetScale(scale);
        Widgets::I().Cursor()->SetEulerAngle(eulerAngle);
    }
    REFLECT(ShowCursorInstructionSetScale, ShowCursorInstruction, scale, eulerAngle)
};

struct ShowDragCursorInstruction : ShowCursorInstruction {
    void Execute() override {
        ShowCursorInstruction::Execute();
        // The base has already placed and shown the cursor with false. This second call turns it
        // into the dragging one and leaves its position alone.
        Widgets::I().ShowCursor(true);
    }
    REFLECT(ShowDragCursorInstruction, ShowCursorInstruction)
};

struct ShowCursorHandInstruction : TutorialInstruction {
    Vec2 position{0.5f};
    Vec3 scale{1}, eulerAngle{0};
    void Execute() override {
        // The hand is an object of its own, apart from Cursor(), so the instructions below that
        // change the cursor don't reach it.
        UIAssistantCursorHand& hand = Widgets::I().ShowCursorHand();
        hand.SetScreenPosition(position);
        hand.SetScale(scale);
        hand.SetEulerAngle(eulerAngle);
    }
    REFLECT(ShowCursorHandInstruction, TutorialInstruction, position, scale, eulerAngle)
};

struct HideCursorInstruction : TutorialInstruction {
    // Deals with the main cursor; HideCursorClasterInstruction asks for the hiding of them all.
    void Execute() override { Widgets::I().HideCursor(); }
    REFLECT(HideCursorInstruction, TutorialInstruction)
};

// ---- At what has a marker

struct MarkerPointInstruction : TutorialInstruction {
    MarkerName marker{};
    int uniqueId = 0;
    Vec2 Offset{0.5f};

    void Execute() override {
        const auto place = MarkedPlace(marker, uniqueId);
        // The order matters. CanPoint is asked before SceneCamera, because overrides of
        // SceneCamera use the map or the street without a test. Adjust comes last and works on the
        // cursor that PointAt returns, so its settings prevail. If the place or the precondition
        // fails, an earlier cursor stays as it was.
        if (place && CanPoint()) Adjust(Widgets::I().PointAt(place, SceneCamera(), Offset));
    }
    // An override of SceneCamera that needs a screen must come with an override of this that makes
    // sure of it.
    virtual bool CanPoint() const { return true; }
    virtual Ref<Camera> SceneCamera() const { return HubCamera(); }
    virtual void Adjust(UIAssistantCursor&) {}

    REFLECT(MarkerPointInstruction, TutorialInstruction, Named("MarkerName", marker), uniqueId, Offset)
};

struct MapTrackShowCursorInstruction : MarkerPointInstruction {
    bool CanPoint() const override { return bool(OutGameUI::ShownMap()); }
    // Relies on CanPoint having found the map just before.
    Ref<Camera> SceneCamera() const override { return OutGameUI::ShownMap()->MapCamera(); }
    REFLECT(MapTrackShowCursorInstruction, MarkerPointInstruction)
};

struct MenuTrackShowCursorInstructionSetScale : MarkerPointInstruction {
    Vec3 scale{1}, eulerAngle{0};
    float z = 0;
    MarkerName UICameraMarkerName{}, RefCameraMarkerName{};
    void Adjust(UIAssistantCursor& cursor) override {
        cursor.SetScale(scale);
        cursor.SetEulerAngle(eulerAngle);
        cursor.SetZ(z);
        // Comes after PointAt has been given the scene's camera, so cameras named by the script
        // take precedence.
        ApplyCameras(cursor, UICameraMarkerName, RefCameraMarkerName);
    }
    // The spelling zPoition is the name by which the field is reflected, so it has to stay as
    // scripts write it.
    REFLECT(MenuTrackShowCursorInstructionSetScale, MarkerPointInstruction, scale, eulerAngle, Named("zPoition", z),
            UICameraMarkerName, RefCameraMarkerName)
};

struct MenuTrackShowCursorInstructionSetScaleInStreetObject : MenuTrackShowCursorInstructionSetScale {
    bool CanPoint() const override { return bool(StreetManager::I()); }
    Ref<Camera> SceneCamera() const override { return StreetManager::I()->Camera()->Main(); }
    void Adjust(UIAssistantCursor& cursor) override {
        // Drops the script's camera names, so that the base's Adjust has none to put in place of
        // the street's camera. The fields themselves are overwritten and stay so for a later run.
        UICameraMarkerName = RefCameraMarkerName = MarkerName::Undefined;
        MenuTrackShowCursorInstructionSetScale::Adjust(cursor);
    }
    REFLECT(MenuTrackShowCursorInstructionSetScaleInStreetObject, MenuTrackShowCursorInstructionSetScale)
};

// The stage that is to be played next.
struct ShowCursorNowStageIconInstruction : TutorialInstruction {
    Vec2 offset{0};
    void Execute() override {
        // Tested first because the map's camera is needed further down.
        if (!OutGameUI::ShownMap()) return;
        // Stops at the first icon whose stage isn't cleared, so the order of GetMarkers decides
        // between several. A marker of another type fails the conversion and is passed over. If
        // none fits, the cursor isn't touched.
        for (const Ref<Marker>& marker : CommonUIManager::I()->GetMarkers(MarkerName::StageIcon))
            if (const auto stage = Ref<StageIconMarker>::From(marker); stage && stage->CheckNonClearStageMarker())
                return void(
                    Widgets::I().PointAt(stage->Object().Transform(), OutGameUI::ShownMap()->MapCamera(), offset));
    }
    REFLECT(ShowCursorNowStageIconInstruction, TutorialInstruction, offset)
};

// ---- At everything that has it

struct MenuTrackSubCursorInstructionSetScale : TutorialInstruction {
    MarkerName marker{};
    Vec3 scale{1}, eulerAngle{0};
    Vec2 Offset{0.5f};
    MarkerName UICameraMarkerName{}, RefCameraMarkerName{};
    void Execute() override {
        // One sub cursor for each marker of that name: three markers give three, none gives none.
        // They are made beside the main cursor, which this doesn't move.
        for (const Ref<Marker>& one : CommonUIManager::I()->GetMarkers(marker)) {
            UIAssistantCursor& cursor = Widgets::I().CreateSubCursor(one->Object().Transform(), HubCamera(), Offset);
            cursor.SetScale(scale);
            cursor.SetEulerAngle(eulerAngle);
            // Applied per cursor, after the hub's camera has been given, for the same precedence
            // as with the main cursor.
            ApplyCameras(cursor, UICameraMarkerName, RefCameraMarkerName);
        }
    }
    REFLECT(MenuTrackSubCursorInstructionSetScale, TutorialInstruction, Named("MarkerName", marker), scale, eulerAngle,
            Offset, UICameraMarkerName, RefCameraMarkerName)
};

struct HideCursorClasterInstruction : TutorialInstruction {
    void Execute() override { Widgets::I().HideAllCursor(); }
    REFLECT(HideCursorClasterInstruction, TutorialInstruction)
};

// ---- The cursor that is there

struct CursorInstruction : TutorialInstruction {
    // Final, so that the test for a cursor can't be bypassed: Change gets a reference and needn't
    // check. Before a cursor exists the instruction passes without effect, and it doesn't create
    // one.
    void Execute() final {
        if (const auto cursor = Widgets::I().Cursor()) Change(*cursor);
    }
    virtual void Change(UIAssistantCursor& cursor) = 0;
    REFLECT(CursorInstruction, TutorialInstruction)
};

struct SetMarkerCursorTracking : CursorInstruction {
    MarkerName marker{};
    int uniqueId = 0;
    Vec2 Offset{0.5f};
    void Change(UIAssistantCursor& cursor) override {
        const auto place = MarkedPlace(marker, uniqueId);
        // A marker that isn't found leaves the old target and the old offset together, instead of
        // a new offset on the old target.
        if (!place) return;
        cursor.SetOffset(Offset);
        cursor.SetTrackTransform(place);
    }
    REFLECT(SetMarkerCursorTracking, CursorInstruction, Named("MarkerName", marker), uniqueId, Offset)
};

struct SetPickUpTransformTracking : CursorInstruction {
    Vec2 Offset{0.5f};
    void Change(UIAssistantCursor& cursor) override {
        // The target and its camera both come from TutorialManager, so something must have been
        // picked up earlier in the script. Changing the target alone would leave it measured by
        // the former target's camera.
        cursor.SetReferenceCamera(TutorialManager::I()->PickUpCamera());
        cursor.SetOffset(Offset);
        cursor.SetTrackTransform(TutorialManager::I()->pickUp);
    }
    REFLECT(SetPickUpTransformTracking, CursorInstruction, Offset)
};

struct SetCursorUIReferenceCamera : CursorInstruction {
    void Change(UIAssistantCursor& cursor) override { cursor.SetReferenceCamera(Widgets::GetUICamera()); }
    REFLECT(SetCursorUIReferenceCamera, CursorInstruction)
};

struct SetCursorUICameraOutGameFront : CursorInstruction {
    void Change(UIAssistantCursor& cursor) override {
        // Changes the camera that draws the cursor, not the reference camera through which its
        // target is seen. Without the hub it keeps the one it has.
        if (OutGameUI::IsValid()) cursor.SetUICamera(OutGameUI::I()->FrontUiCamera());
    }
    REFLECT(SetCursorUICameraOutGameFront, CursorInstruction)
};

struct ChangToNewMaterial : CursorInstruction {
    void Change(UIAssistantCursor& cursor) override { cursor.ChangeNewMaterial("outgame_change_arrow"); }
    REFLECT(ChangToNewMaterial, CursorInstruction)
};

struct PreviousMaterial : CursorInstruction {
    // Names a fixed material instead of remembering one, so it gives the same result whatever the
    // cursor wore before.
    void Change(UIAssistantCursor& cursor) override { cursor.ChangeNewMaterial("outgame_parts_tutorial_arrow"); }
    REFLECT(PreviousMaterial, CursorInstruction)
};

// ---- The light

struct ShowSpotLight : TutorialInstruction {
    // Sets the look first, then the cameras, then the target and the shape. The settings are made
    // anew on each run, so nothing of them is carried over from an earlier light.
    void Execute() override {
        UIAssistantSpotLight& light = Widgets::I().ShowAssistantSpotLight();
        light.SetSizeDelta(SizeDelta);
        light.SetEulerAngle(eulerAngle);
        light.SetHideAlpha(hidePlaneAlpha);
        light.SetOffset(Offset);
        const auto place = MarkedPlace(marker, uniqueId);
        // A light at a screen position has no scene to be measured by, so its reference camera is
        // cleared. Cameras named by the script are applied afterwards and may replace either
        // outcome.
        light.SetReferenceCamera(place ? SceneCamera(*place) : nullptr);
        ApplyCameras(light, UICameraMarkerName, RefCameraMarkerName);

        // Position counts both for an Undefined marker and for a named one that isn't found.
        if (place) light.SetTrackTransform(place);
        else light.SetScreenPosition(position);
        // Shape::Marker borrows the sprite of the marker's own image. Without a place or an Image
        // on it, the shape itself is passed on as for the other kinds.
        const auto image = place && shape == Shape::Marker ? place->Object().GetComponent<Image>() : nullptr;
        if (image) light.Shape().ChangeSprite(image->sprite);
        else light.Shape().ChangeSprite(shape);
    }
    // Asked only when a place was found, hence the reference. Derived types replace it if their
    // targets aren't seen by the front camera.
    virtual Ref<Camera> SceneCamera(const Transform& place) const { return Widgets::FrontCameraOf(place); }

protected:
    // Open to derived types, because the map's version has to clear them before the base runs.
    MarkerName UICameraMarkerName{}, RefCameraMarkerName{};

private:
    using Shape = SpotLightImage::PrimitiveLightType;

    MarkerName marker{};
    int uniqueId = 0;
    Shape shape{};
    Vec2 position{0.5f};
    Vec3 scale{1}, eulerAngle{0};  // scripts tell a scale, and it counts for nothing
    Vec2 Offset{0.5f}, SizeDelta{0.5f};
    float hidePlaneAlpha = 0.7f;

    REFLECT(ShowSpotLight, TutorialInstruction, Named("MarkerName : ※以Undefined直接指定坐标", marker), uniqueId,
            Named("SpotLightType", shape), position, scale, eulerAngle, Offset, SizeDelta, hidePlaneAlpha,
            UICameraMarkerName, RefCameraMarkerName)
};

struct MapTrackShowSpotLightInstruction : ShowSpotLight {
    void Execute() override {
        // Cleared so that the map's camera, chosen in SceneCamera, isn't displaced by one from the
        // script.
        UICameraMarkerName = RefCameraMarkerName = MarkerName::Undefined;
        // SceneCamera below uses the map without a test, so the base may run only while one is
        // shown. Otherwise no light appears.
        if (OutGameUI::ShownMap()) ShowSpotLight::Execute();
    }
    Ref<Camera> SceneCamera(const Transform&) const override { return OutGameUI::ShownMap()->MapCamera(); }
    REFLECT(MapTrackShowSpotLightInstruction, ShowSpotLight)
};

struct HideSpotLight : TutorialInstruction {
    void Execute() override { Widgets::I().CloseAssistantSpotLight(); }
    REFLECT(HideSpotLight, TutorialInstruction)
};

struct SpotLightTrackPickupTransform : TutorialInstruction {
    Vec2 offset{0.5f};
    void Execute() override {
        const auto light = Widgets::I().AssistantSpotLight();
        const auto tutorials = TutorialManager::I();
        // Both are needed: the light must have been shown and something picked up before.
        // Otherwise the light keeps its target.
        if (!light || !tutorials->pickUp) return;
        light->SetReferenceCamera(tutorials->PickUpCamera());
        light->SetOffset(offset);
        light->SetTrackTransform(tutorials->pickUp);
    }
    REFLECT(SpotLightTrackPickupTransform, TutorialInstruction, Named("Offset", offset))
};

struct SetSpotLightUICameraOutGameFront : TutorialInstruction {
    void Execute() override {
        const auto light = Widgets::I().AssistantSpotLight();
        // Affects how the light is drawn; its target and reference camera stay.
        if (light && OutGameUI::IsValid()) light->SetUICamera(OutGameUI::I()->FrontUiCamera());
    }
    REFLECT(SetSpotLightUICameraOutGameFront, TutorialInstruction)
};

}
