/*
 * Keeps a label up to date each frame with the time of the partner's reward, and empties it
 * whenever there is none to wait for.
 */
#include "town/quest/CharaRewardTime.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/edition/YbUserShare.h"
#include "town/street/StreetManager.h"
#include "town/street/StreetMyPomm.h"
#include "town/street/StreetPommManager.h"

namespace Orbwell {

void CharaRewardTime::OnFrame() {
    const auto street = StreetManager::I();
    const auto partner = street ? street->Pomm()->MyPomm() : nullptr;
    const auto reward = GlobalDataManager::I()->ybUSerCharaReward;
    // The pointers are tested before what they lead to, so a missing street, partner or reward
    // just gives an empty label.
    const bool isCounting = partner && partner->Controller().IsState(TownPommState::QUEST) && reward &&
                            reward->Status == 1 && !reward->CanReceive();
    charaRewardTimeText->text = isCounting ? TextOf(Message::CHARAREWARD_TIME, reward->LastTimeStr()) : "";
}

}
