#pragma once
#include "core/Game.h"

namespace Engine {
class RenderTexture;
class Texture;
}

namespace Orbwell::Net {
struct GameEvent;
struct OpeningDirection;
}

// What the screens of all events share.
namespace Orbwell::EventUtil {

// ---- How an event opens: a short scene that each player sees once

Shared<Net::OpeningDirection> GetChachedEventOpeningDirection(const Shared<Net::GameEvent>& event);
bool IsOpenEventStartEffect(const Shared<Net::GameEvent>& event);  // still has to be shown

// Waits until nothing else is open.
Routine EventStartEffectRoutine(Shared<Net::GameEvent> event, bool isShowWebNews = true);

// ---- Whether the player may enter one. If not, he is told why: a notice, news of the event, or that his version is
// old.

bool TellWhyClosed(const Net::GameEvent& event);

// ---- Pictures of rewards that the game draws itself. They are kept on the device, so that it draws each once.

std::string GetAchieveRenderTexturePath(int eventId, int rewardId);
void SaveAchieveTexture(const RenderTexture& picture, int eventId, int rewardId);
bool IsExistAchieveRenderTexture(int eventId, int rewardId);
std::unique_ptr<Texture> LoadAchieveRendererTexture(int eventId, int rewardId);  // none when it isn't there

}
