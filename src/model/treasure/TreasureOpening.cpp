/*
 * Ties the requests and answers for opening and deleting treasures to their fields, and sorts what
 * was opened by item type. The coin and ticket getters all go through AmountsOf, while GetChara
 * looks for the first pomm itself.
 */
#include "model/treasure/TreasureOpening.h"
#include <numeric>
#include "model/player/User.h"
#include "model/player/UserChara.h"

namespace Orbwell::Net {

// Even a request without fields needs its entry, since Api looks up the serializer of whatever it
// sends.
SERIALIZER(TreasureLotRequest, NowGold, UseGold, Token)
SERIALIZER(TreasureLotResponse, User, OpenTreasures, UserChara, TutorialTreasure)
SERIALIZER(TreasureLotForTicketRequest, UseTicket, Token)
SERIALIZER(TreasureLotForTicketResponse, User, OpenTreasures, UserCharas, UserTreasureTickets)
SERIALIZER(TreasureOpenAllRequest, NowGold, OpenCount, UseGold, Token)
SERIALIZER(TreasureOpenAllResponse, User, UserCharas, Coins, Tickets, OpenTreasures)
SERIALIZER(TreasureDeleteAllRequest)
SERIALIZER(TreasureDeleteAllResponse, IsDelete)
SERIALIZER(TreasureDeleteAnytimeRequest, NowGold, UseGold, Token)
SERIALIZER(TreasureDeleteAnytimeResponse, User, TreasureDeleteAnytime)

Shared<OpenTreasure> OpenedTreasures::GetChara() const {
    // Goes by index because Share needs one. The result is the list's own record, not a copy, and
    // any later pomm is passed over.
    for (std::size_t i = 0; i < OpenTreasures.size(); ++i)
        if (OpenTreasures[i].Type == ItemType::Chara) return OpenTreasures.Share(i);
    return nullptr;
}

float OpenedTreasures::GetCoin() const {
    const std::vector<int> coins = GetCoinTreasure();
    // The start value 0.0f makes the sum a float: 100 and 250 give 350.0, and no coins give 0.
    return std::accumulate(coins.begin(), coins.end(), 0.0f);
}

std::vector<int> OpenedTreasures::AmountsOf(ItemType type) const {
    std::vector<int> amounts;
    // One entry for each matching bubble, in list order and without merging equal amounts, so the
    // size of the result is also the number of bubbles.
    for (const OpenTreasure& opened : OpenTreasures)
        if (opened.Type == type) amounts.push_back(opened.Amount);
    return amounts;
}

}
