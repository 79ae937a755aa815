/*
 * Works out what the player's record leaves to the client: the favourite character, the limit of
 * recovering tickets and the time left of a raise. It also compares version texts. A raise counts
 * only while it runs, so the limit depends on the clock of GlobalDataManager.
 */
#include "model/player/User.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"

namespace Orbwell::Net {

SERIALIZER(User, Id, Coin, Gold, TicketRecoverInterval, TicketRemaining, TicketRecoveryStartedAt, RecoverableTicket,
           TicketRequestSendableAt, Name, CharaId, Introduction, ClearStarAmount, MaxFollowableCount, PassLevel,
           PassScore)
SERIALIZER(UserRecoverableTicket, StartAt, EndAt, Amount)
SERIALIZER(PlayableVersion, IosVersion, AndroidVersion)

constexpr int MAX_RECOVERABLE_TICKETS = 5;

Shared<UserChara> User::MyChara() const { return Data<UserCharaData>().Get(CharaId); }

// The order matters: the ticket and the manager are checked before they are read. At the very
// moment of EndAt the raise is over.
bool User::IsActiveRecoverableTicket() const {
    return RecoverableTicket && GlobalDataManager::IsValid() &&
           RecoverableTicket->EndAt > GlobalDataManager::I()->Now();
}

int User::GetMaxRecoverableTicketCount() const {
    // With an Amount of 3 the limit is 8 while the raise runs, and 5 otherwise.
    return MAX_RECOVERABLE_TICKETS + (IsActiveRecoverableTicket() ? RecoverableTicket->Amount : 0);
}

std::string UserRecoverableTicket::GetRemainTimeText() const {
    return GlobalDataManager::IsValid() ? GlobalDataManager::I()->Time.GetRemainTimeText(EndAt) : "";
}

// Compares as 1.9 < 1.10 < 1.10.0.
static std::vector<int> ReadVersion(std::string_view text) {
    // The text "1.10" becomes {1, 10}, so the parts compare as numbers and 10 beats 9.
    std::vector<int> numbers;
    while (!text.empty()) numbers.push_back(LeadingNumber(CutItem(text, '.')));
    return numbers;
}

bool PlayableVersion::CheckVersion(std::string_view targetVersion) {
    // Equal versions pass. An empty target gives an empty list, which no version falls short of.
    return ReadVersion(Device::I().appVersion) >= ReadVersion(targetVersion);
}

}
