/*
 * Holds the menu state for the studio light: one HSV colour, a lamp object and the flags that say
 * whether the menu is open or its sliders are to be ignored. The three sliders for brightness, hue
 * and saturation meet in one method, which gets the part to change by reference. Both tab keys
 * likewise share one method and differ only in the flag they pass. Turning the light comes in
 * through the drag interface instead of a slider.
 */
#pragma once
#include "core/Game.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/RectTransform.h"
#include "ui/appearance/ColorHSV.h"

namespace Engine {
class Button;
class CanvasGroup;
class Slider;
}

namespace Orbwell {

// The light on the pomms: its colour, how strong it is, and where a small lamp sends it.
class PhotoStudioMenu : public UiBehaviour, public IPointerDrag {
public:
    void LoadAsset();  // the lamp

    void OpenMenu();
    void HideMenu();
    bool IsOpenMenu() const { return isOpenMenu; }

    void ColorReset();
    void SyncLightRotate();                  // the lamp stands as the light shines
    void SetLightModelActive(bool isShown);  // it stands before everything, also before a photo
    void SetIgnoreChangeValue(bool ignore);  // while two fingers are on the picture
    void OnMoveTouch();                      // lets the picture be seen
    void OnEndTouch();

    // ---- Its keys

    void OnTapMenu();
    void OnChangeTabColor() { SelectTab(true); }
    void OnChangeTabRotate() { SelectTab(false); }
    // The part goes by reference, so the shared method writes straight into photoColor. A slider
    // added for another part needs no state of its own.
    void OnChangeBrightness(float value) { ChangePhotoColor(photoColor.V, value); }
    void OnChangeColor(float value) { ChangePhotoColor(photoColor.H, value); }
    void OnChangeSaturation(float value) { ChangePhotoColor(photoColor.S, value); }
    void OnChangeLightStrangth(float value);
    void OnChangeColorNight();
    void OnChangeColorSettingSun();
    void OnChangeColorCloudy();
    void OnChangeFuorescentLight();
    void OnChangeIncandescentLight();
    void OnChangeColorReset();

    // The interface wants all three drag calls, but only the movement between press and release
    // matters here.
    void OnBeginDrag(Pointer&) override {}
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer&) override {}

private:
    void SelectTab(bool isColor);
    void Slide();
    void Show(bool isShown);
    void SetColor(ColorHSV color);
    void ChooseColor(ColorHSV color);
    void SetLamp(float strength, Vec3 direction);
    void ChangePhotoColor(float& part, float value);
    void ApplyColor();
    void SyncLightStorangth();

    Ref<CanvasGroup> group;
    Ref<Button> ColorTab, rotateTab;
    Ref<GameObject> colorRoot, rotateRoot;
    Ref<Slider> brightnessSlider, colorSlider, seturationSlider, lightStrengthSlider;
    Ref<Transform> lightModelRoot;

    // Hue and saturation start at 0 and V at 1, which in HSV is plain white at full brightness.
    ColorHSV photoColor{.V = 1};
    Ref<GameObject> lamp;
    Ref<GameObject> lightModelRay;
    bool isOpenMenu = false;
    bool isSettingPreset = false;
    bool isIgnoreChangeSliderVaule = false;

    REFLECT(PhotoStudioMenu, UiBehaviour, Own(group), ColorTab, rotateTab, colorRoot, rotateRoot, brightnessSlider,
            colorSlider, seturationSlider, lightStrengthSlider, lightModelRoot)
    METHODS(OnTapMenu, OnChangeTabColor, OnChangeTabRotate, OnChangeBrightness, OnChangeColor, OnChangeSaturation,
            OnChangeLightStrangth, OnChangeColorNight, OnChangeColorSettingSun, OnChangeColorCloudy,
            OnChangeFuorescentLight, OnChangeIncandescentLight, OnChangeColorReset)
};

}
