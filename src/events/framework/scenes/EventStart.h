#pragma once
#include "core/Game.h"
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct JigsawEventUser;
}
struct BingoEventBingoCardDirectionData;

// What a top says of the stage that it starts, with "OnSelectStart" or "OnStartAuto". Each kind fills in what is its
// own; most say nothing at all.
struct EventStart {
    int eventStageId = 0;             // the chosen stage of a total-point event
    int dailyEventId = 0;             // of a daily ranking
    int dailyIndex = -1;              // the stage of a global ranking
    Zelkor::Net::List<int> charaIds;  // a deck that the server has drawn
    Shared<BingoEventBingoCardDirectionData> bingoCard;
    Zelkor::Net::List<Net::JigsawEventUser> jigsawSupportUsers;
    Action<> onRefused;  // no stage follows: the server has refused it, or the player fetches a new version first
};

}
