/*
 * Keeps pictures of rewards as PNG files in the device's cache folder, one for each pair of event
 * and reward. Saving, checking and loading build the path with the same function, so they agree on
 * where a picture lies.
 */
#include "unneeded/events/framework/scenes/EventUtil.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/draw/Texture.h"

namespace Orbwell::EventUtil {

std::string GetAchieveRenderTexturePath(int eventId, int rewardId) {
    return fmt::format("{}/event_reward_texture_{}_{}.bytes", Device::I().cachePath, eventId, rewardId);
}

void SaveAchieveTexture(const RenderTexture& picture, int eventId, int rewardId) {
    Files::Write(GetAchieveRenderTexturePath(eventId, rewardId), picture.Read().ToPng());
}

bool IsExistAchieveRenderTexture(int eventId, int rewardId) {
    return Files::Exists(GetAchieveRenderTexturePath(eventId, rewardId));
}

std::unique_ptr<Texture> LoadAchieveRendererTexture(int eventId, int rewardId) {
    const auto bytes = Files::Read(GetAchieveRenderTexturePath(eventId, rewardId));
    // Callers must expect null here, when there are no bytes to read.
    if (!bytes) return nullptr;
    auto texture = std::make_unique<Texture>();
    Protect("a reward's picture", [&] { texture->Set(Picture::Decode(*bytes)); });
    return texture;
}

}
