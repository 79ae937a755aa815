#pragma once
#include "core/Game.h"

// What the party's top keeps from visit to visit.
namespace Orbwell::EventPartyUtility {

// The scenery that the player has seen last. Empty, while he has seen none.
std::string GetLastBackGroundAsset(int eventId);
void SetBackGroundAsset(int eventId, const std::string& asset);

// The lobby of a play that he wants to repeat: 0 without one, and after it has been taken.
void KeepRetryLobby(int eventId, std::int64_t lobbyId);
std::int64_t TakeRetryLobby(int eventId);

// The pomms of those with whom he has played last.
void SetLastPlayCharaIDs(const std::vector<int>& charaIds);

// ---- Only other editions call these

std::vector<int> GetLastPlayCharaIDs();
void ResetLastPlayCharaIDs();

}
