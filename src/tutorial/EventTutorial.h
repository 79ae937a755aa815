#pragma once
#include "core/Game.h"
#include "engine/flow/Routine.h"
#include "net/List.h"

namespace Orbwell::Net {
enum class AttractionDifficulty : int;
struct EventTutorialFlag;
}

// Lessons that an event brings along, each shown once. Its content has a script "tutorial/event_ID_NAME" for each.
namespace Orbwell::EventTutorial {

inline constexpr std::string_view OutGameTopTips = "outgame_top_tips", SupportItem = "support_item";
std::string UnlockDifficultyTutorial(Net::AttractionDifficulty difficulty);

bool GetFlag(int eventId, std::string_view name);  // it has been shown
void SetFlag(int eventId, std::string_view name, bool flag = true, bool isSave = true);

// Ends with the lesson, however that ends. Behind a shield until it begins.
Routine Boot(int eventId, std::string name, bool isShieldFade = false, bool isShieldOverlay = false);

// ---- The server's copy

Zelkor::Net::List<Net::EventTutorialFlag> GetAllEventSaveData();
void Restore(const Zelkor::Net::List<Net::EventTutorialFlag>& events);  // what was seen here or there has been seen

}
