#pragma once
#include "core/Game.h"

namespace Orbwell::Net {
struct CharaQuestAddExp;
struct UserChara;
struct UserParadePoint;
}

// What pomms get from the player's shops, whoever asks for it.
namespace Orbwell {

using WishedGoods = std::array<int, 3>;

// Unless the park gives them to him, the player pays, or the request is refused. What was wished for brings more
// experience, and so does friendship; the pomm doesn't have it yet.
Shared<Net::CharaQuestAddExp> BuyGoods(const Net::UserChara& pomm, int buildingId, int count, const WishedGoods& wishes,
                                       int friendPercent = 0, bool isPresent = false);
void Teach(Net::UserChara& pomm, const Net::CharaQuestAddExp& learned);

Shared<Net::UserParadePoint> GiveParadePoints(int points);  // tells how many there are

}
