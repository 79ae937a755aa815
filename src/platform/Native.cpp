/*
 * Passes questions about the photo library to the device's own hook, and writes pictures as PNG
 * under the game's data folder, telling each outcome through a callback.
 */
#include "platform/Native.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/draw/Picture.h"

namespace Orbwell {

// Where there is no phone that could ask, nothing is forbidden.
static void Ask(const std::string& permission, Action<bool> callback) {
    if (const auto& ask = Device::I().askPermission) ask(permission, std::move(callback));
    else callback(true);
}

void Native::CheckAccessPhotoLibraryPermission(Action<bool> callback) { Ask("WritePhotos", std::move(callback)); }
void Native::CheckReadPhotoLibraryPermission(Action<bool> callback) { Ask("ReadPhotos", std::move(callback)); }

void Native::SaveTexture(const Picture& picture, const std::string& name, Action<std::string> callback) {
    const std::string path = Device::I().dataPath + "/photos/" + name + ".png";
    // An unsafe name is turned away before anything is written. That and a failed write both end
    // in the empty text.
    callback(Files::IsSafeName(name) && Files::Write(path, picture.ToPng()) ? path : std::string());
}

}
