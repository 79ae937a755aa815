#pragma once
#include "core/text/MessageManager.h"
#include "engine/device/DeviceCamera.h"
#include "platform/native/Native.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

// Whether the game may use a camera. Who has refused that is told what it is for, or led to the phone's settings.
inline void AskForCamera(const Action<bool>& onAnswer) {
    const auto answer = [onAnswer](bool isAllowed) {
        onAnswer(isAllowed);
        if (isAllowed) return;
        if (Native::CheckShouldShowCameraPermission())
            MessageBox::Tell(TextOf(Message::MYPOMM_POMM_NEED_AGREE_USE_CAMERA_ANDROID),
                             {.buttons = Dialog::ButtonType::OK});
        else
            MessageBox::Confirm(TextOf(Message::MYPOMM_CAMERA_AGREE_USE_ANDROID_OPEN_SETTING),
                                &Native::OpenApplicationSettings);
    };
    if (DeviceCameras::I().all.empty()) answer(false);
    else Native::CheckCameraPermission(answer);
}

}
