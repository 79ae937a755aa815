/*
 * Finds a camera by the way it faces, and shows one as a texture that takes its newest picture on
 * each onInput event.
 */
#include "engine/device/DeviceCamera.h"

namespace Engine {

const DeviceCamera* DeviceCameras::Find(bool isFront) const {
    const auto found = std::ranges::find(all, isFront, &DeviceCamera::isFront);
    return found != all.end() ? &*found : all.empty() ? nullptr : &all.front();
}

CameraTexture::CameraTexture(const DeviceCamera& camera) : camera(camera) {
    World::I().onInput.Add(this, &CameraTexture::Look);
}

void CameraTexture::Look() {
    if (!isPlaying) return;
    const auto latest = camera.look();
    // Compares pointers, so a picture is set once.
    if (latest && latest != std::exchange(shown, latest)) Set(*latest);
}

}
