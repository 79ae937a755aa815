#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "model/chara/CharaStackPlus.h"

// Pomm plus: copies of a pomm go onto the one that the player has, for gold or for tickets.
namespace Orbwell {

struct ExecutePommPlusParam {
    bool useTicket = false;
    int plusCount = 1;
    int requiredItemCount = 0;  // altogether
};

constexpr int TICKETS_FOR_A_STACK = 1;

// While the player waits. What the server answers is saved by then.
Ask<Net::CharaStackPlusResponse> RequestPommPlus(int charaId, const ExecutePommPlusParam& param);

}
