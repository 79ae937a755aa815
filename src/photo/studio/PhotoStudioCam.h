#pragma once
#include "core/Game.h"
#include "engine/device/DeviceCamera.h"
#include "engine/ui/Graphic.h"

namespace Orbwell {

// What a camera of the phone sees, over the whole screen.
class PhotoStudioCam : public UiBehaviour {
public:
    void SetUp(bool isFront);
    void Release();
    void Play() { SetPlaying(true); }
    void Pause() { SetPlaying(false); }  // the picture freezes

    // To the one that looks the other way.
    void SwitchCamera() { SetUp(!isFront); }
    static bool IsSwitchableCamera();

private:
    void SetPlaying(bool isPlaying);
    void OnFrame() override;

    Ref<RawImage> panel;

    bool isFront = false;
    Shared<CameraTexture> view;

    REFLECT(PhotoStudioCam, UiBehaviour, Own(panel))
};

}
