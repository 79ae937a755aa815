#pragma once
#include "core/Game.h"

namespace Engine {
class RenderTexture;
class Texture;
}

namespace Orbwell::EventUtil {

// Pictures of rewards that the game draws itself. They are kept on the device, so that it draws each once.

std::string GetAchieveRenderTexturePath(int eventId, int rewardId);
void SaveAchieveTexture(const RenderTexture& picture, int eventId, int rewardId);
bool IsExistAchieveRenderTexture(int eventId, int rewardId);
std::unique_ptr<Texture> LoadAchieveRendererTexture(int eventId, int rewardId);  // none when it isn't there

}
