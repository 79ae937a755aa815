/*
 * Declares the view for best friend codes, whose mode follows from what it holds: a camera texture
 * while reading, and a QRCodeState for the code being shown. ShowQrCodeView has to come first,
 * since neither the camera nor the frame handler works before it. CloseQrCodeView ends both sides.
 */
#pragma once
#include "engine/base/DateTime.h"
#include "engine/device/DeviceCamera.h"
#include "outgame/hub/UIOutGameDialog.h"

namespace Engine {
class RawImage;
}

namespace Orbwell {

class LoadingImage;
class UIFriendCampaignCount;

inline constexpr const char* BEST_FRIEND_LESSON = "outgame_bestfriend";  // about the codes

// How two players who meet become best friends: one shows a code, which lives for a short while, and the other's camera
// reads it.
class UIFriendQRView : public Behaviour {
public:
    // With the camera on.
    void ShowQrCodeView();
    void CloseQrCodeView();
    // Also false after a code has been read, though the camera's page is still showing.
    bool IsQrCameraMode() const { return bool(webCameraTexture); }

    void OnClickGenerateQRCode();
    void OnClickCameraMode();
    void OnClickShowQrCodeButton();
    void OnClickRealFriendCampaign();

private:
    MEMBER_ENUM(QRCodeState, int, Disabled, Generating, Generated)

    void OnWake() override;
    void OnFrame() override;
    void ShowCameraModeUI();

    void StartWebCamera();
    void StopWebCamera();
    void ReadQrCode();
    Routine Register(std::string code);

    Routine Generate();
    void ExpireQrCode();
    void ShowCodeState(QRCodeState state);

    void SetupRealFriendCampaign();

    Ref<GameObject> qrRootObject, qrReceiveModeRootObject, qrCameraModeRootObject;
    Ref<GameObject> qrGenerateGroup, qrGeneratedGroup;
    Ref<RawImage> qrCodeImage, qrCameraImage;
    Ref<LoadingImage> realFriendCampaignImage;
    Ref<UIFriendCampaignCount> realFriendCampaignCount;

    bool isShowQrCodeView = false;
    QRCodeState qrCodeState{};
    // Filled when the server has answered, and sent back to it on expiry.
    std::string qrCode;
    DateTime qrCodeExpireAt;
    Shared<Texture> codeTexture;
    // Empty whenever the camera is off.
    Shared<CameraTexture> webCameraTexture;
    // Time of the last try, or 0 to allow the next one at once.
    double qrCodeReadAtTime = 0;
    // While registration runs, no further code is read.
    RoutineHandle generating, registration;

    REFLECT(UIFriendQRView, Behaviour, qrRootObject, qrReceiveModeRootObject, qrCameraModeRootObject, qrGenerateGroup,
            qrGeneratedGroup, qrCodeImage, qrCameraImage, realFriendCampaignImage, realFriendCampaignCount)
    METHODS(OnClickGenerateQRCode, OnClickCameraMode, OnClickShowQrCodeButton, OnClickRealFriendCampaign)
};

}
