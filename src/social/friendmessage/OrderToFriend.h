#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "model/chara/CharaQuestFinishOrder.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// One of the player's pomms, who shall go to a friend.
struct PommForFriend {
    Shared<Net::Friend> receiver;
    Shared<Net::UserChara> pomm;
    Action<> onSent = {};  // before the form closes
};

// Sends him, with what he carries, if anything. When the answer is there, the game knows that he has gone.
Ask<Net::CharaQuestOrderToFriendResponse> OrderToFriend(const PommForFriend& sending,
                                                        Shared<Net::UserFriendMessageSubmit> message = {},
                                                        std::function<Guard()> wait = &Waiting::Shielded);

}
